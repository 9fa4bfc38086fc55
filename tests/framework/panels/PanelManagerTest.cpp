/*
 * Panels are built from templates, shown on layers, stacked for the back key and queued as
 * pop-ups, all through one manager. Test panels write their hooks into a shared story or keep the
 * arguments they were shown with, and the tests step the session to let animations and touches
 * happen. A long random run compares the manager with a second, much simpler model of the same
 * rules after each step. Later tests cover taps, the store, tips, loading and screen insets.
 */
#include <gtest/gtest.h>

#include "engine/base/Random.h"
#include "engine/base/Session.h"
#include "engine/scene/Template.h"
#include "engine/touch/Button.h"
#include "engine/touch/Input.h"
#include "framework/base/ABTestManager.h"
#include "framework/modules/ModuleManager.h"
#include "framework/panels/UIPanelManager.h"

// Tells what happens to it; "Stay" in its name makes it answer the back key.
class TellingPanel : public UIPanelBase {
public:
    static inline std::string story;  // what all panels told, in order
    void Tell(const std::string& what) { story += PanelName() + "." + what + " "; }

    void OnStart() override { Tell("start"); }
    void OnUpdate() override { Tell("tick"); }
    void UpdateText() override { Tell("text"); }
    void OnHide() override { Tell("hidden"); }
    bool Escape() override { return PanelName().find("Stay") != std::string::npos; }
    void Show(const Args& args) override {
        // Kept before the base class runs, so a test can read the arguments right after ShowPanel.
        shown = args;
        UIPanelBase::Show(args);
    }
    void EnterAnimation() override { EnterByScale(); }
    Args shown;

    FIELDS(TellingPanel)
};
COMPONENT(TellingPanel)

namespace {

class PanelTest : public testing::Test {
protected:
    void SetUp() override {
        for (const char* name : {"A", "B", "StayPanel", "MainPanel", "SignInPanel", "SignInTwoPanel", "RewardPanel", "APGuidePanel",
                                 "PureStorePanel", "TipsPanel"})
            Session::Get<Templates>().Add(std::string("UIPanel/") + name,
                                          R"(<TellingPanel level="popup" TweenTarget="body"><Node name="body"/></TellingPanel>)");
        // The story is static and outlives the session, so the last test's rest must go.
        TellingPanel::story.clear();
    }
    std::string Told() { return std::exchange(TellingPanel::story, ""); }
    void Frames(int count) {
        while (count--) session.Step();
    }
    void Back() {
        // The key is only noted here; the step after it lets the frame's handlers act on it.
        Session::Get<Input>().Key("back");
        session.Step();
    }
    // The cast isn't checked, so this is only for panels whose template names TellingPanel or a
    // class derived from it.
    TellingPanel* Live(const char* name) { return static_cast<TellingPanel*>(panels.Live(name)); }

    Session session{{.testClock = true}};
    UIPanelManager& panels = UIPanelManager::I();
};

TEST_F(PanelTest, LivesThroughItsHooksInOrder) {
    int shownEvents = 0, hiddenEvents = 0;
    panels.onDepth.Add({&panels, [&](const std::string&, PanelLevel, bool shown) { ++(shown ? shownEvents : hiddenEvents); }});
    panels.ShowPanel("A");
    EXPECT_EQ(Told(), "A.text ");
    Frames(10);
    // Ten frames bring the start but no tick yet; ticks are expected only after 15 more.
    EXPECT_EQ(Told(), "A.start ");
    panels.ShowPanel("A");  // a refresh, without another enter animation
    EXPECT_EQ(Told(), "A.text ");
    Frames(15);
    EXPECT_NE(Told().find("A.tick"), std::string::npos);

    panels.HidePanel("A");
    EXPECT_EQ(Told(), "A.hidden ");
    Frames(3);
    EXPECT_EQ(Told(), "");
    // Hiding without the second argument keeps the object for the next show; with true it is gone
    // at once.
    EXPECT_TRUE(panels.Live("A"));
    EXPECT_FALSE(panels.CheckPanelShow("A"));
    panels.ShowPanel("A");
    panels.HidePanel("A", true);
    EXPECT_FALSE(panels.Live("A"));
    // The refresh of a visible panel counts as shown too, which makes three shows against two
    // hides.
    EXPECT_EQ(shownEvents, 3);
    EXPECT_EQ(hiddenEvents, 2);
    Frames(30);
}

TEST_F(PanelTest, MissingTemplatesRaiseWithTheirName) {
    try {
        panels.ShowPanel("Nowhere");
        FAIL();
    } catch (const std::logic_error& error) {
        EXPECT_STREQ(error.what(), "Nowhere不存在");
    }
    // Messages to a panel that isn't there are dropped, and a question gets an empty value; only
    // showing it throws.
    panels.Notification("Nowhere", 1);
    EXPECT_TRUE(panels.NotificationFunc("Nowhere", 1).IsNone());
}

TEST_F(PanelTest, TheBackKeyWalksTheStackFromTheTop) {
    panels.AddPanelStackBase("MainPanel");
    // The manager's update isn't part of the session by itself in this test, so it is hooked to
    // the frame; the back key depends on it.
    session.Each(Phase::Frame, {&panels, [this] { panels.OnUpdate(); }});
    panels.ShowPanel("A");
    panels.ShowPanel("B");
    panels.ShowPanel("MainPanel");
    panels.ShowPanel("StayPanel");
    panels.ShowPanel("A");
    panels.ShowPanel("StayPanel");
    // Showing the base cleared A and B from the stack. The second show of StayPanel doesn't move
    // it, so A is on top.
    EXPECT_EQ(panels.Stack(), (std::vector<std::string>{"MainPanel", "StayPanel", "A"}));
    Back();
    EXPECT_EQ(panels.Stack(), (std::vector<std::string>{"MainPanel", "StayPanel"}));
    // A doesn't answer the key, so it only loses its place on the stack and stays visible;
    // StayPanel answers and ends the walk.
    EXPECT_TRUE(panels.CheckPanelShow("A"));
}

TEST_F(PanelTest, PopUpsWaitForEachOther) {
    panels.SetPopWindow("SignInPanel");
    panels.SetPopWindow("SignInTwoPanel");
    panels.EnqueuePanelPop("SignInPanel");
    panels.EnqueuePanelPop("SignInTwoPanel", {7});
    EXPECT_FALSE(panels.CheckPanelShow("SignInTwoPanel"));
    panels.HidePanel("SignInPanel");
    EXPECT_EQ(Live("SignInTwoPanel")->shown.Get<int>(0), 7);
    // The queue holds only what still waits, so it is clear although the second window is open.
    EXPECT_TRUE(panels.PopQueueIsClear());

    panels.EnqueueRewardPop({.type = IncentiveType::ap, .goods = GoodsEnum::ap_30});
    panels.EnqueueRewardPop({.type = IncentiveType::coin, .goods = GoodsEnum::coins_1});
    EXPECT_EQ(Live("RewardPanel")->shown.Get<RewardPopData>(0).para.As<int>(), 30);
    panels.HidePanel("RewardPanel");
    // Unlike the windows above, the next reward is fetched by an explicit call after the panel was
    // hidden.
    panels.DequeueRewardPop();
    EXPECT_EQ(Live("RewardPanel")->shown.Get<RewardPopData>(0).para.As<int>(), 2400);
}

// Shows another from inside its own Show, and takes its time to leave.
struct BusyPanel : TellingPanel {
    std::string alsoShows;
    void UpdatePanel() override {
        // The name is taken out before the nested call, so showing this panel again doesn't repeat
        // it.
        if (!alsoShows.empty()) UIPanelManager::I().ShowPanel(std::exchange(alsoShows, ""));
    }
    void QuitAnimation(bool destroy, bool force) override {
        if (force) return UIPanelBase::QuitAnimation(destroy, force);
        // An unforced exit lasts 0.1 seconds, about 6 frames, in which the panel is hidden by the
        // rules but still there; other calls can fall into that gap.
        Tweener_ = Tween::Delay(this, 0.1f).OnComplete({this, [this, destroy] { UIPanelBase::QuitAnimation(destroy, false); }});
    }
    FIELDS(BusyPanel)
};
COMPONENT(BusyPanel)

// The rules once more, on plain lists. Panel N lies on layer N % 4; 0 is a stack base, and 1 to 9 are pop-up windows.
struct Rules {
    static std::string Name(int panel) { return "Busy" + std::to_string(panel); }
    static bool IsWindow(int panel) { return panel >= 1 && panel <= 9; }

    void Show(int panel) {
        if (panel == 0) stack.clear();
        // A panel already on the stack keeps its place there, but on its layer it moves to the
        // end, which is the top.
        if (std::ranges::find(stack, Name(panel)) == stack.end()) stack.push_back(Name(panel));
        std::erase(layers[panel % 4], Name(panel));
        layers[panel % 4].push_back(Name(panel));
    }
    void Hide(int panel, bool besideAWindow) {
        std::erase(stack, Name(panel));
        std::erase(layers[panel % 4], Name(panel));
        // The next window comes only when none is left showing; otherwise it would open over the
        // other one.
        if (IsWindow(panel) && !besideAWindow) ShowWaiting();
    }
    void ShowWaiting() {
        if (waiting.empty()) return;
        Show(waiting.front());
        waiting.pop_front();
    }

    std::vector<std::string> stack, layers[4];
    std::deque<int> waiting;
};

TEST_F(PanelTest, FiftyPanelsInAnyOrderKeepTheRules) {
    auto& random = Session::Get<Random>();
    for (int i = 0; i < 50; ++i) {
        std::string layer(TypeOf<PanelLayer>().EnumNameOf(i % 4));
        Session::Get<Templates>().Add("UIPanel/" + Rules::Name(i),
                                      "<BusyPanel layer='" + layer + "' TweenTarget='body'><Node name='body'/></BusyPanel>");
        if (Rules::IsWindow(i)) panels.SetPopWindow(Rules::Name(i));
    }
    panels.AddPanelStackBase(Rules::Name(0));
    auto shownOn = [&](int layer) {
        std::vector<std::string> names;
        // Children are in drawing order, so the names compare directly with the model's lists.
        // Panels on their way out are still active nodes and are filtered by IsShown.
        for (Node* node : panels.LayerNode(PanelLayer(layer))->Children())
            if (node->IsActive() && node->Get<UIPanelBase>()->IsShown()) names.push_back(node->Name());
        return names;
    };
    auto aWindowShows = [&](int except) {  // also one that is still leaving
        bool shows = false;
        for (int i = 1; i <= 9; ++i) shows |= i != except && panels.CheckPanelShow(Rules::Name(i));
        return shows;
    };
    Rules rules;
    int atOnce = 0, waited = 0;
    for (int step = 0; step < 4000; ++step) {
        // The upper bound is exclusive: panels 0 to 49, windows 1 to 9. Of 20 choices 4 show a
        // panel, 1 queues a window, 12 hide and 3 let frames pass.
        int panel = random.Range(0, 50), other = random.Range(0, 50), window = random.Range(1, 10), what = random.Range(0, 20);
        auto* live = static_cast<BusyPanel*>(panels.Live(Rules::Name(panel)));
        if (what < 4) {
            rules.Show(panel);
            // The model shows the other panel second, because the real one is opened from inside
            // the first one's Show. This needs an existing object to carry the name.
            if (what < 2 && live && panel != other) live->alsoShows = Rules::Name(other), rules.Show(other);
            panels.ShowPanel(Rules::Name(panel));
        } else if (what < 5) {
            // Must be asked before the call below, which may itself open a window. With 0 no
            // window is left out, since windows start at 1.
            bool covered = aWindowShows(0);
            ++(covered ? waited : atOnce);
            rules.waiting.push_back(window);
            if (!covered) rules.ShowWaiting();
            panels.EnqueuePanelPop(Rules::Name(window));
        } else if (what < 17) {
            // Hiding a panel that doesn't exist changes nothing, so the model skips it. The panel
            // itself is left out of the question whether a window still shows.
            if (live) rules.Hide(panel, aWindowShows(panel));
            panels.HidePanel(Rules::Name(panel), random.Range(0, 4) == 0, random.Range(0, 2));
        } else {
            Frames(random.Range(0, 6));
        }
        ASSERT_EQ(panels.Stack(), rules.stack) << "step " << step;
        ASSERT_EQ(panels.PopQueueIsClear(), rules.waiting.empty()) << "step " << step;
        for (int layer = 0; layer < 4; ++layer) ASSERT_EQ(shownOn(layer), rules.layers[layer]) << "step " << step;
    }
    // Guards the run itself: both ways through the pop-up queue must have been taken.
    EXPECT_TRUE(atOnce > 0 && waited > 0);
    // Long enough for the exits of 0.1 seconds to end. Then no node may be active without being
    // shown, and each one must be the object the manager knows under its name.
    Frames(30);
    for (int layer = 0; layer < 4; ++layer)
        for (Node* node : panels.LayerNode(PanelLayer(layer))->Children()) {
            EXPECT_EQ(node->IsActive(), node->Get<UIPanelBase>()->IsShown()) << node->Name();
            EXPECT_EQ(node->Get<UIPanelBase>(), panels.Live(node->Name())) << node->Name() << " was left behind";
        }
}

TEST_F(PanelTest, TheSecondOfTwoQuickTapsReachesNoOtherWindow) {
    Session::Get<Templates>().Add("UIPanel/Shop", R"(<TellingPanel><Image name="body" size="500 500"><Button/></Image></TellingPanel>)");
    Session::Get<Templates>().Add("UIPanel/Offer",
                                  R"(<TellingPanel layer="overlay"><Image name="body" size="500 500"><Button/></Image></TellingPanel>)");
    Session::Get<Templates>().Add("UIPanel/Note", R"(<TellingPanel layer="overlay"><Image at="60 0" size="40 40"/></TellingPanel>)");
    int opened = 0, taken = 0;
    auto body = [this](const char* panel) { return Live(panel)->node->Child("body"); };
    panels.ShowPanel("Shop");
    body("Shop")->Get<Button>()->onClick.Add({&panels, [&] {
        ++opened;
        panels.ShowPanel("Offer");
        body("Offer")->Get<Button>()->onClick.Add({&panels, [&] {
            ++taken;
            panels.HidePanel("Offer");
        }});
    }});
    auto tap = [&](Vec2 off = {}) {
        Session::Get<Input>().Press(0, body("Shop")->Position() + off);
        Session::Get<Input>().Release(0);
        // 12 frames are 0.2 seconds, so two taps in a row count as quick, and another 12 frames in
        // between make the next one deliberate.
        Frames(12);
    };
    tap();
    tap();
    EXPECT_EQ(taken, 0);  // what the first one has opened
    Frames(12);
    tap();
    EXPECT_EQ(taken, 1);
    tap();
    EXPECT_EQ(opened, 1);  // what it has uncovered
    tap({200, 0});
    EXPECT_EQ(opened, 2);  // another place is meant

    panels.HidePanel("Offer");
    panels.ShowPanel("Note");
    Frames(40);
    // The note covers 40 to 80 right of the middle, so this tap lands on it and the next one, 60
    // away, on the shop's button.
    tap({60, 0});
    tap();
    EXPECT_EQ(opened, 3);  // what was there all the time, beside a near miss
}

TEST_F(PanelTest, QuickTapsOnTwoCardsBothCountUnderANotice) {
    Session::Get<Templates>().Add("UIPanel/Cards", R"(<TellingPanel>
        <Image at="-35 0" size="60 60"><Button/></Image><Image at="35 0" size="60 60"><Button/></Image></TellingPanel>)");
    // Not touchable, so although the first tap opens it above the cards, the second tap has to
    // pass through to the other card.
    Session::Get<Templates>().Add("UIPanel/Notice", R"(<TellingPanel layer="overlay" touchable="false"/>)");
    panels.ShowPanel("Cards");
    int turned = 0;
    auto cards = Live("Cards")->node->AllInTree<Button>();
    for (Button* card : cards)
        card->onClick.Add({&panels, [&] {
            ++turned;
            panels.ShowPanel("Notice");
        }});
    for (Button* card : cards) {
        Session::Get<Input>().Press(0, card->node->Position());
        Session::Get<Input>().Release(0);
        // Only 0.1 seconds lie between the taps, but the cards' middles are 70 apart, so the
        // second isn't taken for a repeat of the first.
        Frames(6);
    }
    EXPECT_EQ(turned, 2);
}

TEST_F(PanelTest, TheEnergyShortcutIsForVariantAOnly) {
    panels.ShowStorePanel(StoreType::Ap, true, true);
    EXPECT_TRUE(panels.CheckPanelShow("APGuidePanel"));
    ABTestManager::SetVariant(ABType_RES::B);
    // Under variant B the same request opens the store itself, with the store type as its first
    // argument and the last flag as its fourth.
    panels.ShowStorePanel(StoreType::Ap, true, true, {}, true);
    EXPECT_EQ(Live("PureStorePanel")->shown.Get<StoreType>(0), StoreType::Ap);
    EXPECT_TRUE(Live("PureStorePanel")->shown.Get<bool>(3));
}

TEST_F(PanelTest, TipsBelongToTheForeground) {
    // No module was entered, so a tip for Hotel is dropped, while one without a module is shown.
    panels.ShowTips("no", TipsMode::normal, ModuleType::Hotel);
    EXPECT_FALSE(panels.Live("TipsPanel"));
    panels.ShowTips("yes");
    EXPECT_EQ(Live("TipsPanel")->shown.Get<std::string>(0), "yes");
}

TEST_F(PanelTest, TheLoadingScreenGoesWhenNothingIsLoadedAnyMore) {
    Session::Get<Templates>().Add("UIPanel/LoadingPanel",
                                  R"(<LoadingPanel><Node name="spotLightRect"/><Image name="fillImg"/></LoadingPanel>)");
    panels.ShowLoading();
    // The loading screen must go even if the callback throws, or it would cover the game for good.
    panels.EndLoading({&panels, [] { throw std::runtime_error("the next screen is broken"); }});
    Frames(20);
    EXPECT_FALSE(panels.Live("LoadingPanel"));

    panels.ShowLoading();
    // Here the callback starts loading anew, so the end of the first loading mustn't take the
    // second one's screen away.
    panels.EndLoading({&panels, [&] { panels.ShowLoading(); }});
    Frames(20);
    EXPECT_TRUE(panels.CheckPanelShow("LoadingPanel"));
}

TEST_F(PanelTest, InsetsFollowThePhone) {
    EXPECT_EQ(panels.GetSafeAreaTop(), -1);
    Session::Get<Scene>().SetWindowShape(1080, 2400);
    panels.InitCanvas(SaveArea{128, 60}, 2400);
    // The top inset is 28 less than the 128 given, while the usable height loses both in full:
    // 2400 - 128 - 60 = 2212. With an inset of 0 the result stops at 0 instead of -28.
    EXPECT_FLOAT_EQ(panels.GetSafeAreaTop(), 100);
    EXPECT_FLOAT_EQ(panels.GetSafeAreaBottom(), 60);
    EXPECT_FLOAT_EQ(panels.MAIN_BOTTOM_HEIGHT(), 218);
    EXPECT_EQ(panels.SaveArea(), (Vec2{1080, 2212}));
    EXPECT_EQ(panels.RealCanvasSize(), (Vec2{1080, 2400}));
    panels.InitCanvas(SaveArea{0, 0}, 2400);
    EXPECT_FLOAT_EQ(panels.GetSafeAreaTop(), 0) << "bars never rise over the edge";
}

}  // namespace
