#include <gtest/gtest.h>

#include "CaseTexts.h"
#include "cases/engine/triggers/JqTrigger.h"
#include "cases/engine/triggers/ReadingTime.h"
#include "cases/screens/talk/DialogCtrl.h"
#include "cases/screens/talk/MonologCtrl.h"
#include "cases/screens/talk/Speaks.h"
#include "doors/Decode.h"
#include "engine/draw/Image.h"
#include "engine/draw/Mask.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Template.h"
#include "engine/touch/Input.h"
#include "framework/modules/ModuleManager.h"

using namespace cases;

namespace {

class Host : public CtrlPanelBase {
public:
    void DialogFocusChanged() override { ++told; }
    void DialogEffectEnd(const std::string& key) override { ended += key + ";"; }
    int told = 0;
    std::string ended;
    FIELDS(Host)
};

class TalkTest : public testing::Test {
protected:
    TalkTest() {
        UseCaseTexts({{"ten", "Ten things"},
                      {"short", "No."},
                      {"long", std::string(300, 'a') + " " + std::string(300, 'b')},
                      {"Suspect_name_butler", "James"},
                      {"Suspect_detail_butler", "Old.#Tired."}});
        host = top.AddChild()->Add<Host>();
    }
    template <class View>
    View* Make(const std::string& name) {
        return Session::Get<Templates>().Get("cases/views/" + name).Make(&top)->Get<View>();
    }
    void Pass(float seconds) {
        for (int i = 0; i < std::lround(seconds * 60); ++i) session.Step();
    }

    void Tap(Node* node) {
        Vec2 middle = node->WorldRect().Center();
        Session::Get<Input>().Press(0, middle);
        Session::Get<Input>().Release(0);
        Pass(0.05);
    }

    Session session{{.contentFolder = "build/content", .testClock = true, .silent = true}};
    Node& top = Session::Get<Scene>().On(Layer::center);
    Host* host;
};

// ---- dialogues ----

class DialogTest : public TalkTest {
protected:
    void Open(std::vector<DialogModel> bubbles) {
        auto asset = std::make_shared<DialogAsset>(DialogAsset{"greeting", std::move(bubbles)});
        view->Init(asset, *host);
    }
    std::vector<Dialog*> Bubbles() const { return view->node->Child("scrollRect/content")->AllInTree<Dialog>(); }

    DialogCtrl* view = Make<DialogCtrl>("DialogCtrl");
    std::string& ended = host->ended;
};

TEST_F(DialogTest, ABubbleThatTheEdgeWouldCutIsLeftOutUntilOneScrollsBack) {
    Node* pane = top.AddChild();
    pane->SetSize({982, 592});
    view->node->SetParent(pane, Node::Keep::LocalValues);
    view->node->Stretch();
    Open({{.keys = {"ten"}}, {.keys = {"ten"}}, {.keys = {"ten"}}});
    Pass(0.2);
    Tap(view->node);
    EXPECT_EQ(Bubbles()[0]->node->Opacity(), 1);
    Tap(view->node);
    EXPECT_EQ(Bubbles()[0]->node->Opacity(), 0);
    EXPECT_EQ(Bubbles()[1]->node->Opacity(), 1);

    view->node->Child("scrollRect")->Get<ScrollView>()->SetNormalizedPosition({0, 0.5f});
    Pass(0.05);
    EXPECT_EQ(Bubbles()[0]->node->Opacity(), 1);
}

TEST_F(DialogTest, WhoeverSpeaksIsSeenAtHisSideTheRightWayRound) {
    for (auto [side, isLeft] : {std::pair{DialogSide::Left, true}, {DialogSide::Right, false}}) {
        Open({{.side = side, .keys = {"ten"}}});
        Pass(0.2);
        const Node &portrait = *Bubbles()[0]->node->FindBelow("headRect"), &words = *Bubbles()[0]->node->FindBelow("lines");
        EXPECT_EQ(portrait.Position().x < words.Position().x, isLeft);
        EXPECT_GT(portrait.World().xx, 0);
        EXPECT_GT(words.World().xx, 0);
    }
}

TEST_F(DialogTest, ATapBringsTheNextBubbleAndTheEndIsToldOnce) {
    Open({{.keys = {"ten"}}, {.side = DialogSide::Right, .keys = {"ten", "short"}}, {.keys = {"ten"}}});
    EXPECT_EQ(Bubbles().size(), 1u);
    Pass(0.2);
    Tap(view->node);
    EXPECT_TRUE(view->node->Child("more")->IsActive());
    Tap(view->node);
    EXPECT_FALSE(view->node->Child("more")->IsActive());
    EXPECT_EQ(Bubbles().size(), 3u);
    EXPECT_EQ(host->told, 3);
    Pass(0.4);
    EXPECT_EQ(ended, "");
    Pass(0.5);
    EXPECT_EQ(ended, "greeting;");
    Tap(view->node);
    Pass(1);
    EXPECT_EQ(ended, "greeting;");

    Open({{.keys = {"short"}}});  // another one takes its place
    EXPECT_EQ(Bubbles().size(), 1u);
    Tap(view->node);
    Pass(0.1);
    EXPECT_EQ(ended, "greeting;greeting;");
}

TEST_F(DialogTest, TheStoryDoesntWaitForATalkThatAnotherInterrupts) {
    std::vector<DialogModel> bubbles{{.keys = {"ten"}}, {.keys = {"ten"}}};
    auto story = std::make_shared<DialogAsset>(DialogAsset{"story", bubbles});
    auto remark = std::make_shared<DialogAsset>(DialogAsset{"remark", bubbles});
    view->Init(story, *host);
    view->Init(remark, *host);
    EXPECT_EQ(ended, "story;");
    view->Init(remark, *host);  // begun anew
    view->Hide();               // he has walked away from it, and may come back
    view->Init(story, *host);
    EXPECT_EQ(ended, "story;");
}

TEST_F(DialogTest, PutAwayItStaysUntilItsLastLineWasRead) {
    Open({{.keys = {"ten"}}});
    Pass(0.2);
    view->PutAway();
    Pass(2.5);
    EXPECT_TRUE(view->node->IsActive());
    Pass(1);
    EXPECT_FALSE(view->node->IsActive());

    Open({{.keys = {"ten"}}});
    Pass(0.2);
    Tap(view->node);  // to see all letters
    view->PutAway();
    Pass(2);
    EXPECT_TRUE(view->node->IsActive());

    Open({{.keys = {"ten"}}});
    Pass(0.2);
    Session::Get<Input>().Press(0, {-2000, 0});  // who does something else has read enough
    Session::Get<Input>().Release(0);
    Pass(0.05);
    view->PutAway();
    Pass(0.1);
    EXPECT_FALSE(view->node->IsActive());
    EXPECT_EQ(ended, "greeting;greeting;greeting;");
}

TEST_F(DialogTest, ABubbleWithoutTextsCountsAsRead) {
    Open({{.keys = {"p_unknown"}}});
    EXPECT_EQ(ended, "");  // its trigger isn't waiting for that yet
    Pass(0.05);
    EXPECT_EQ(ended, "greeting;");
}

TEST_F(DialogTest, LongTextsWrapAndReadTheRightWayOnBothSides) {
    Open({{.keys = {"long"}}, {.side = DialogSide::Right, .keys = {"long"}}});
    Tap(view->node);
    for (Dialog* bubble : Bubbles()) {
        Node* frame = bubble->node->Child("body/frameImg");
        EXPECT_FLOAT_EQ(frame->Width(), bubble->node->Width() - 400);
        EXPECT_GT(frame->GetInTree<TextBlend>(Node::Which::Active)->node->World().xx, 0);
    }
    Node* content = view->node->Child("scrollRect/content");
    EXPECT_GT(content->Height(), view->node->Height());
    EXPECT_NEAR(content->WorldRect().y, view->node->Child("scrollRect")->WorldRect().y, 1);  // the last one is in view
}

// ---- monologues ----

class MonologTest : public TalkTest {
protected:
    MonologTest() { at->monologOffSet = {10, 20}; }
    void Think(MonologAsset asset) {
        view->Hide();  // or the same one would go on
        view->Init(at, std::make_shared<MonologAsset>(std::move(asset)), {host, [this] { ++taken; }});
    }
    bool Shows(const std::string& name) const { return view->node->FindBelow(name)->IsActiveInTree(); }
    void Press(const std::string& name) { Tap(view->node->FindBelow(name)); }
    size_t LettersShown() const {
        return view->node->FindBelow("lines")->GetInTree<TextBlend>(Node::Which::Active)->CurrentMesh().vertices.size() / 4;
    }

    JqTrigger* at = top.AddChild()->Add<JqTrigger>();
    MonologCtrl* view = Make<MonologCtrl>("MonologCtrl");
    int taken = 0;
};

TEST_F(MonologTest, ThoughtsOpenByThemselvesLetterByLetter) {
    Think({.keys = {"ten"}});
    EXPECT_EQ(view->node->Position(), at->node->Position() + (Vec2{10, 20}));
    EXPECT_TRUE(Shows("logContent"));
    EXPECT_FALSE(Shows("logBtn"));
    EXPECT_EQ(view->node->FindBelow("logContent")->Height(), 143);
    Pass(0.2);
    size_t some = LettersShown();
    EXPECT_LT(some, 5u);
    Press("logContent");
    EXPECT_EQ(LettersShown(), 9u);

    Pass(0.2);
    Press("logContent");  // it may hide what the player wants to touch
    EXPECT_FALSE(Shows("logContent"));
    Press("logBtn");
    EXPECT_TRUE(Shows("logContent"));

    Node* newcomer = top.AddChild();
    Pass(0.1);
    EXPECT_GT(view->node->SiblingIndex(), newcomer->SiblingIndex());
    at->node->SetActive(false);
    Pass(0.1);
    EXPECT_FALSE(view->node->IsActive());
}

TEST_F(MonologTest, TheSameThoughtAgainIsSaidToItsEndAndThenStirs) {
    auto think = [&] {
        view->Init(at, std::make_shared<MonologAsset>(MonologAsset{.keys = {"ten"}}), {});
        Pass(0.1);
    };
    think();
    think();
    EXPECT_EQ(LettersShown(), 9u);
    EXPECT_EQ(view->node->FindBelow("logContent")->Scale().x, 1);
    think();
    EXPECT_GT(view->node->FindBelow("logContent")->Scale().x, 1);
    Pass(0.4);
    EXPECT_EQ(view->node->FindBelow("logContent")->Scale().x, 1);
}

TEST_F(MonologTest, ATouchBesideItShowsAllLettersAndLeavesThemToBeRead) {
    Think({.keys = {"ten"}});
    Pass(0.2);
    Session::Get<Input>().Press(0, {-2000, 0});
    Pass(0.05);
    EXPECT_EQ(LettersShown(), 9u);
    EXPECT_TRUE(ReadingTime::I().IsBeingRead());
    Session::Get<Input>().Release(0);
    Pass(0.3);
    Session::Get<Input>().Press(0, {-2000, 0});
    Pass(0.05);
    EXPECT_FALSE(ReadingTime::I().IsBeingRead());
}

TEST_F(MonologTest, SpeechHasASpikeAndThoughtsHaveDots) {
    Think({.keys = {"ten"}});
    EXPECT_TRUE(Shows("tail") && !Shows("spike"));
    at->node->Add<Speaks>();
    Think({.keys = {"ten"}});
    EXPECT_TRUE(Shows("spike") && !Shows("tail"));
}

TEST_F(MonologTest, TenLettersTakeTheirTime) {
    Think({.keys = {"ten"}});
    auto* lines = view->node->FindBelow("lines")->Get<SpokenLines>();
    Pass(0.7);
    EXPECT_EQ(LettersShown(), 8u);  // and a blank
    Pass(0.04);
    EXPECT_EQ(LettersShown(), 9u);
    Pass(0.05);
    EXPECT_TRUE(lines->IsAppearing());
    Pass(0.04);
    EXPECT_FALSE(lines->IsAppearing());
}

TEST_F(MonologTest, WhoeverIsOutOfSightForAWhileGoesOnWhereHeStopped) {
    at->node->SetParent(top.AddChild());
    Think({.keys = {"ten"}});
    Pass(0.2);
    size_t some = LettersShown();
    at->node->Parent()->SetActive(false);
    Pass(1);
    at->node->Parent()->SetActive(true);
    Pass(0.05);
    EXPECT_GE(LettersShown(), some);
    EXPECT_LT(LettersShown(), 9u);
    Pass(0.8);
    EXPECT_EQ(LettersShown(), 9u);
    EXPECT_FALSE(view->node->FindBelow("lines")->Get<SpokenLines>()->IsAppearing());
}

TEST_F(MonologTest, ASuspectIsTakenWithHisButton) {
    Think({.isSuspect = true, .suspectKey = "butler"});
    EXPECT_TRUE(Shows("suspectBtn"));
    EXPECT_FALSE(Shows("logBtn"));
    EXPECT_FALSE(Shows("logContent"));
    Press("suspectBtn");
    EXPECT_EQ(taken, 1);
    EXPECT_EQ(view->node->FindBelow("lines")->GetInTree<TextBlend>(Node::Which::Active)->text, "<size=42>James</size>\nOld.\nTired.");
    Press("logCloseBtn");
    EXPECT_TRUE(Shows("suspectBtn"));
}

TEST_F(MonologTest, ASuspectsButtonKeepsItsPlaceWhereverABubbleHadToMove) {
    Node* room = top.AddChild();
    room->SetSize({600, 600});
    room->Add<Mask>();
    at->node->SetParent(room);
    at->node->SetLocalPosition({200, 200});
    auto buttonPlace = [&] {
        Pass(0.1);
        return view->node->FindBelow("suspectBtn")->Position();
    };
    Think({.isSuspect = true, .suspectKey = "butler"});
    Vec2 first = buttonPlace();

    Press("suspectBtn");
    Press("logCloseBtn");
    EXPECT_EQ(buttonPlace(), first);

    Think({.keys = {"ten"}});
    Think({.isSuspect = true, .suspectKey = "butler"});
    EXPECT_EQ(buttonPlace(), first);
}

TEST_F(MonologTest, TheBubbleStaysInTheRoom) {
    Node* room = top.AddChild();
    room->SetSize({600, 600});
    room->Add<Mask>();
    room->SetTag(DecodeCommon::SCENE_TAG);
    at->node->SetParent(room);
    for (Vec2 corner : {Vec2{290, 290}, Vec2{-290, -290}, Vec2{-290, 290}, Vec2{-350, -350}}) {
        at->node->SetLocalPosition(corner);
        Think({.keys = {"ten"}});
        Rect seen = room->WorldRect(), bubble = view->node->FindBelow("logContent")->WorldRect();
        EXPECT_GE(bubble.x, seen.x - 0.01f);
        EXPECT_GE(bubble.y, seen.y - 0.01f);
        EXPECT_LE(bubble.Max().x, seen.Max().x + 0.01f);
        Rect tail = view->node->FindBelow("small")->WorldRect();
        EXPECT_GE(tail.x, seen.x);
        EXPECT_GE(tail.y, seen.y);
        float skipButton = corner.x > 0 ? 100 : 0;
        EXPECT_LE(bubble.Max().y, seen.Max().y - skipButton + 0.01f);
    }

    room->SetTag(DecodeCommon::CTRL_TAG);  // a close-up has no button there
    at->node->SetLocalPosition({290, 290});
    Think({.keys = {"ten"}});
    EXPECT_GT(view->node->FindBelow("logContent")->WorldRect().Max().y, room->WorldRect().Max().y - 50);
}

TEST_F(MonologTest, TheBubbleComesBackFromTheRoomsEdgeWithWhoThinks) {
    Node* room = top.AddChild();
    room->SetSize({982, 926});
    room->Add<Mask>();
    at->node->SetParent(room);
    at->node->SetLocalPosition({-100, 0});
    Think({.keys = {"ten"}});
    Vec2 usual = view->Bubble().Center();
    at->node->SetLocalPosition({450, 0});
    Think({.keys = {"ten"}});
    EXPECT_LT(view->Bubble().Max().x, room->WorldRect().Max().x);
    at->node->SetLocalPosition({-100, 0});
    Pass(0.05);
    EXPECT_EQ(view->Bubble().Center(), usual);
}

TEST_F(MonologTest, TheBubbleStaysInTheRoomWithWhoeverIsCarriedToItsEdge) {
    Node* room = top.AddChild();
    room->SetSize({982, 926});
    room->Add<Mask>();
    Node* carrier = room->AddChild();
    at->node->SetParent(carrier);
    at->node->SetLocalPosition({});
    Think({.keys = {"ten"}});
    carrier->SetLocalPosition({450, 0});
    Pass(0.05);
    EXPECT_LT(view->Bubble().Max().x, room->WorldRect().Max().x);
}

TEST_F(MonologTest, TheBubbleLeavesFreeWhatAnswersATouch) {
    Node* room = top.AddChild();
    room->SetSize({982, 592});
    room->Add<Mask>();
    at->node->SetParent(room);
    at->node->SetLocalPosition({0, -200});
    Think({.keys = {"ten"}});
    Rect usual = view->Bubble();

    auto* thing = room->AddChild()->Add<JqTrigger>();
    thing->node->Add<Image>();
    thing->node->SetSize({120, 120});
    thing->node->SetPosition(usual.Center());
    Think({.keys = {"short"}});
    EXPECT_TRUE(view->Bubble().Overlaps(thing->node->WorldRect()));
    thing->packItem = true;
    Think({.keys = {"ten"}});
    EXPECT_LT(view->Bubble().Common(thing->node->WorldRect()).h, 20);
}

TEST_F(MonologTest, TheBubbleMakesWayForThePiggyBankWhileThatIsShown) {
    struct CaseScreen : IModule {
        explicit CaseScreen(Node* button) {
            On(MSG_Decode_GetFirstPayBtn, {this, [button] { return button; }});
        }
    };
    Node *room = top.AddChild(), *piggy = top.AddChild();
    room->SetSize({982, 926});
    room->Add<Mask>();
    at->node->SetParent(room);
    at->node->SetLocalPosition({400, 160});
    piggy->SetSize({96, 96});
    piggy->SetLocalPosition({440, 270});
    ModuleManager::I().AddModule(ModuleType::Decode, std::make_shared<CaseScreen>(piggy));

    for (bool shown : {true, false}) {
        piggy->SetActive(shown);
        Think({.keys = {"ten"}});
        EXPECT_EQ(view->node->FindBelow("logContent")->WorldRect().Overlaps(piggy->WorldRect()), !shown);
    }
}

TEST_F(MonologTest, AtTheRightItIsMirroredButForItsWordsAndTick) {
    Think({.side = MonologSide::Right, .keys = {"ten"}});
    EXPECT_LT(view->node->World().xx, 0);
    EXPECT_GT(view->node->FindBelow("lines")->World().xx, 0);
    EXPECT_GT(view->node->FindBelow("noted")->World().xx, 0);
    Think({.side = MonologSide::Up, .keys = {"ten"}});  // as the last one
    EXPECT_LT(view->node->World().xx, 0);
    Think({.side = MonologSide::Left, .keys = {"ten"}});
    EXPECT_GT(view->node->World().xx, 0);
}

}  // namespace
