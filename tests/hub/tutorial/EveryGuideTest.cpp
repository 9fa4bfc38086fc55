/*
 * Walks the tutorial panel through its guides with four plain buttons as targets, and checks after
 * each step which of them a tap still reaches and what the save then holds. The table WALKS is the
 * script: one test plays its rows from first step to last, the other kills the game after one
 * step, then after two and so on, and expects the level screen to be free again. Both hand a step
 * to Send, which opens the panel or notifies it, and then look at the outcome with Touchable and
 * ExpectStored. They share the running game and the buttons, which have to be put up again after a
 * kill.
 */
#include <gtest/gtest.h>

#include <set>

#include "doors/TutorialPanel.h"
#include "engine/base/Session.h"
#include "engine/scene/Template.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/widgets/ButtonPro.h"
#include "helpers/WholeStory.h"

namespace hub {
namespace {

// A step is written "what its feature sends>what can be touched then". Sent are the things a to d, _ for no thing, * for a scale,
// ! for an action and #name for a stage. Touched are things, or "end" once the guide has closed.
struct Walk {
    TutMode mode;
    // Spaces part the steps, so no step may hold one. "a>a >end" is two steps: the first opens the
    // guide with button a and leaves only a touchable, the second sends the mode alone and finds
    // the panel closed.
    const char* steps;
    // Several names are parted by spaces. Without a name no flag is checked.
    const char* flags = "";  // stored by its last step, and by none before
};

using enum TutMode;
constexpr const char* ONE_TAP = "a>a >end";
// A row that doesn't finish with "end" leaves its guide open, and the next row's first step then
// opens the panel over it.
constexpr Walk WALKS[] = {
    {none, ">"},
    {winPanel, ">abcd"},
    {tips, "abc>a >b >c >end", "decodeLevel_tips"},
    {openMap, ONE_TAP, "decodeLevel_map"},
    {capture, ONE_TAP, "decodeLevel_capture"},
    {clueTarget, ONE_TAP, "decodeLevel_clueTarget"},
    {suspectCapture, ONE_TAP, "decodeLevel_suspectCapture"},
    {suspectTarget, ONE_TAP, "decodeLevel_suspectTarget"},
    {clueReady, ONE_TAP, "decodeLevel_clueReady"},
    {clueSortDetil, ONE_TAP, "decodeLevel_clueSortDetail"},
    {interrogate, ONE_TAP, "decodeLevel_inter"},
    {interClue, ONE_TAP, "decodeLevel_interClue"},
    {decode_apGuide, ONE_TAP, "decodeLevel_apGuide"},
    {tavg_normal_option, ONE_TAP, "tavg_normal_option"},
    {tavg_special_option, "ab>a cd>c >end", "tavg_special_option"},
    {murder, "abcd>a >b >c >d >end", "decodeLevel_murder"},
    {murder_clueDetail, ONE_TAP, "decodeLevel_murder_clue_detail"},
    {murder_question, "abc>a >c >abcd >end", "decodeLevel_murder_question"},

    {hotel_enter, "a>abcd >end"},
    {hotel_unlockRoom_Mask, ">"},
    {hotel_unlockRoom, "ab*>b"},
    {hotel_unlockRoom2, "ab*>b"},
    {hotel_unlockFurniture, "ab*>b >end", "hotel_unlockFurniture"},
    {hotel_unlockFurniture2, ONE_TAP, "hotel_unlockFurniture2"},
    {hotel_demand, "ab*>b > c>c ad*>d >end"},
    {hotel_demand_plant, "ab*>b > c>c > ad*>d b>b ac*>c > a>a b>b c>c ad*>d b>b > c>c ad*>d >end"},
    {hotel_offline, "ab*>ab >end"},
    {hotel_waiter, "a*>a >end"},
    {hotel_publicity_click, ONE_TAP},
    {hotel_publicity_click2, "a>a b>b >end"},
    {hotel_task, "a>abcd >end"},
    {hotel_display, "a>a b*>b c>c >end"},
    {hotel_decodeEnter, ONE_TAP},
    {hotel_serviceCar, "ab*>a c>c d>d >end", "hotel_serviceCar"},
    {hotel_themeBtn, ONE_TAP},
    {hotel_diaryBubble, "a*>a"},
    {hotel_diaryBubble2, "a>a b>b c>c d>d a>a >end"},
    {hotel_diaryBook, "a>a b>b >end"},
    {newHotelDiaryPopTut, "a>a b>b c>c d>d >end"},

    {travel_enter, ONE_TAP},
    {travel_goTravel, ONE_TAP, "travel_goTravel"},
    {travel_photo, ONE_TAP},
    {travel_firstToLogin, ONE_TAP},
    {travel_roomInfo, ">abcd >end"},
    {travel_roomInfoOrFriend, ONE_TAP},
    {travel_friend, ONE_TAP},

    {skin_enter_store, ONE_TAP, "skin_enter_store"},
    {skin_wear, "ab>a >b >end", "skin_wear skin_buy_notfree"},
    {skin_store_mine, ONE_TAP, "skin_store_mine"},
    {skin_store_face, ONE_TAP, "skin_store_face"},

    {garden_enter, "a!>a >end"},
    {garden_goflowerroom, "a!>a >end"},
    {garden_plant, "a>a b#plant_2>b _#plant_3> c#plant_4>c _#plant_5> d#plant_6>d >end", "garden_plant"},
    {garden_build, ">abcd"},
    {garden_order, "a>a b#order_2>b c#order_3>c"},
    {garden_orderOver, ">abcd"},
};
// These ask the garden for their targets, so only its own tests can follow them.
constexpr TutMode AMONG_THE_CARDS[] = {garden_getfeiliao, garden_getseed, garden_get};

// Splits at white space. An empty text gives no words, so a walk without flags skips the loop over
// them.
std::vector<std::string> Words(const char* text) {
    std::istringstream words(text);
    return {std::istream_iterator<std::string>(words), {}};
}

// Every guide, with four buttons in the place of what its feature would point at.
class EveryGuide : public testing::Test {
protected:
    void SetUp() override {
        game.Start({});
        game.Play("wait 2");
        PutUpThings();
    }
    void TearDown() override { game.Play("expect errors 0"); }

    // Runs again after each kill, because template and buttons belong to the session that is
    // running then.
    void PutUpThings() {
        auto& templates = Session::Get<Templates>();
        templates.Add("Thing", R"(<Image size="160 160"><Button/></Image>)");
        for (char name : std::string("abcd")) {
            Ref<Node>& thing = things[name] = templates.Get("Thing").Make(UIPanelManager::I().LayerNode(PanelLayer::center));
            // The buttons stand at x 200, 420, 640 and 860. Being 160 wide they leave gaps of 60,
            // so a tap on one can't hit its neighbour.
            thing->SetPosition({200 + 220.f * (name - 'a'), 1000});  // in one row, so that the words cover none
            thing->Get<Button>()->onClick.Add({thing.Get(), [this, name] { tapped = name; }});
        }
    }

    // Turns the part before ">" into the panel's arguments, with the mode first. "b#plant_2>b"
    // sends the mode, button b and the text "plant_2"; ">end" sends the mode alone.
    void Send(TutMode mode, const std::string& step, bool opens) {
        std::string sent = step.substr(0, step.find('>'));
        size_t stage = sent.find('#');
        Args args{mode};
        // Without a "#" the stage is npos, and substr then takes the whole text. For "_" the map
        // makes an empty entry, whose null goes out as the missing target; Touchable never looks
        // at that entry, as it goes through the letters a to d.
        for (char sign : sent.substr(0, stage))
            if (sign == '*') args.Add(0.8f);
            else if (sign == '!') args.Add(Action<>([] {}));
            else args.Add(things[sign].Get());
        if (stage != std::string::npos) args.Add(sent.substr(stage + 1));
        if (opens) UIPanelManager::I().ShowPanel(TUTORIAL_PANEL, args);
        else UIPanelManager::I().Notification(Tutorial_nextStep, args);
        game.Play("wait 0.05");
    }

    // Taps the four buttons one after the other and returns the letters of those that were hit, in
    // the order a to d. A click only notes the button's name, so the taps send no step themselves.
    std::string Touchable() {
        std::string reached;
        for (char name : std::string("abcd")) {
            // Reset before each tap, or a blocked tap could be taken for the hit before it.
            tapped = 0;
            game.Play(fmt::format("tap {} {}", things[name]->Position().x, things[name]->Position().y));
            if (tapped == name) reached += name;
        }
        return reached;
    }

    void ExpectStored(const Walk& walk, size_t stepsTaken) {
        // A flag has to be false until the last step. The guide tips has four steps, so its flag
        // is expected false after one, two and three of them and true after the fourth.
        for (const std::string& flag : Words(walk.flags))
            game.Play(fmt::format("expect save TutorialData.{} {}", flag, stepsTaken == Words(walk.steps).size()));
        // These two guides store their progress as a number: after the third step the save has to
        // say 3.
        if (CountsItsSteps(walk)) game.Play(fmt::format("expect save TutorialData.hotel_demandStep {}", stepsTaken));
        // This value is there from the first step on, so it doesn't depend on how many were taken.
        if (walk.mode == travel_roomInfoOrFriend) game.Play("expect save TutorialData.travel_roomInfoOrFriend 3");
    }
    static bool CountsItsSteps(const Walk& walk) { return walk.mode == hotel_demand || walk.mode == hotel_demand_plant; }
    static std::string_view NameOf(TutMode mode) { return TypeOf<TutMode>().EnumNameOf(static_cast<int>(mode)); }

    WholeStory game;
    // Declared after the game, so these references are let go before the game is destroyed.
    std::map<char, Ref<Node>> things;
    char tapped = 0;
};

TEST_F(EveryGuide, LeadsThroughItsStepsAndStoresItsEnd) {
    // Begins with the modes that have no walk here, so that the count at the end covers them too.
    std::set<TutMode> modes(std::begin(AMONG_THE_CARDS), std::end(AMONG_THE_CARDS));
    for (const Walk& walk : WALKS) {
        modes.insert(walk.mode);
        size_t taken = 0;
        for (const std::string& step : Words(walk.steps)) {
            SCOPED_TRACE(fmt::format("{}, step {}", NameOf(walk.mode), taken + 1));
            // The counter is still 0 for the first step only, which therefore opens the panel.
            // Afterwards it holds the number of steps sent, as ExpectStored needs it.
            Send(walk.mode, step, taken++ == 0);
            // The panel is asked first, because with the guide closed all four buttons could be
            // tapped. That would look the same as an open guide that leaves everything free,
            // written ">abcd".
            EXPECT_EQ(UIPanelManager::I().CheckPanelShow(TUTORIAL_PANEL) ? Touchable() : "end", step.substr(step.find('>') + 1));
            ExpectStored(walk, taken);
        }
    }
    // A set counts a mode once, so a row that is there twice can't make up for one that is absent.
    EXPECT_EQ(modes.size(), 59u);
}

// A start is slow: without SOAK=1 only those are killed that players meet and that store something before their end.
TEST_F(EveryGuide, KilledAtAnyStepLeavesWhatItStoredAndAFreeScreen) {
    for (const Walk& walk : WALKS) {
        bool storesOnItsWay = walk.mode == hotel_demand || walk.mode == travel_roomInfoOrFriend;
        if (!storesOnItsWay && !std::getenv("SOAK")) continue;
        std::vector<std::string> steps = Words(walk.steps);
        // The number of steps goes up, so the full walk comes last. The save outlives the kill,
        // and a flag stored by a full walk would still be set when a shorter one expects it to be
        // false.
        for (size_t taken = 1; taken <= steps.size(); ++taken) {
            SCOPED_TRACE(fmt::format("{}, step {}", NameOf(walk.mode), taken));
            // A kill closes the guide, so each round begins at the first step again. A guide of
            // five steps is killed five times and gets 15 steps in all.
            for (size_t step = 0; step < taken; ++step) Send(walk.mode, steps[step], step == 0);
            game.Play("wait 1.1");  // until then the save may still be on its way
            // The button has to be reachable as well: a veil left behind would block it even with
            // no panel to be found.
            game.Play("kill \n until LevelPanel 20 \n wait 0.5 \n expect no TutorialPanel \n expect reach settingBtn");
            ExpectStored(walk, taken);
            PutUpThings();
        }
    }
}

}  // namespace
}  // namespace hub
