#include <gtest/gtest.h>

#include <fstream>
#include <random>

#include "app/Sight.h"
#include "cases/engine/panel/DecodeCtrl.h"
#include "cases/engine/panel/DecodePanel.h"
#include "cases/engine/records/DecodeLevelSaveData.h"
#include "cases/engine/records/LevelListData.h"
#include "cases/engine/results/FigureResults.h"
#include "cases/engine/triggers/JqTrigger.h"
#include "engine/base/Session.h"
#include "engine/store/Store.h"
#include "engine/touch/Input.h"
#include "framework/panels/UIPanelManager.h"
#include "helpers/Soak.h"
#include "helpers/WholeStory.h"

namespace cases {
namespace {

// fromAfar: the touch itself, while he is on his way out. comeBack: the game is closed before the last words are said; later he
// touches something else while they stand there.
enum class Next { leave, change, kill, fromAfar, comeBack };

struct QuickTouch {
    std::string key;
    size_t touch;  // the line of the case's play script after which the finger is quick
    Next next;
    double after;
    friend void PrintTo(const QuickTouch& quick, std::ostream* out) {
        *out << quick.key << ", touch " << quick.touch << ", then " << static_cast<int>(quick.next) << " after " << quick.after << " s";
    }
};

constexpr size_t FIRST_TOUCH = 4;  // after the goal's card
constexpr size_t CHAT_START = 2;

// What the script's fingers do, with its included files and blocks written out. What is done only at times has its
// condition in front, on a line of its own.
std::vector<std::string> Fingers(const std::filesystem::path& file, const std::string& word) {
    constexpr int OFTEN = 12;
    std::ifstream script(file);
    std::vector<std::string> lines, repeated;
    std::string condition;
    int times = 0;
    for (std::string line; std::getline(script, line);) {
        line.erase(0, line.find_first_not_of(' '));
        if (line.empty() || line[0] == '#' || line.starts_with("expect") || line.starts_with("shot") || line.starts_with("film")) continue;
        if (size_t at = line.find("$1"); at != line.npos) line.replace(at, 2, word);
        std::istringstream words(line);
        std::string command, first, second;
        words >> command >> first >> second;
        if (command == "repeat") {
            times = std::stoi(first);
        } else if (command == "if" || command == "while") {
            times = command == "if" ? 1 : OFTEN;
            condition = "if" + line.substr(command.size()) + "\n";
        } else if (command == "end") {
            for (; times; --times) lines.insert(lines.end(), repeated.begin(), repeated.end());
            repeated.clear();
            condition.clear();
        } else if (command == "include") {
            std::vector<std::string> included = Fingers(file.parent_path() / first, second);
            lines.insert(lines.end(), included.begin(), included.end());
        } else {
            if (command == "case" && !second.empty()) line = "case " + first + " " + Quoted(file.parent_path() / second);
            (times ? repeated : lines).push_back(condition + line);
        }
    }
    return lines;
}

std::vector<std::string> LinesOf(const std::string& key) {
    return Fingers(std::filesystem::absolute("tests/play/cases/" + key + ".play"), "");
}

bool IsTouch(const std::string& line) { return line.starts_with("tap ") || line.starts_with("drag ") || line.starts_with("hold "); }

// A finger that is quicker than the story. Whatever it does right after a touch, the case can still be solved.
class QuickFinger : public testing::TestWithParam<QuickTouch> {
protected:
    // ---- where he is ----
    static DecodeCtrl* Scene() {
        auto* panel = static_cast<DecodePanel*>(UIPanelManager::I().Live("DecodePanel"));
        return panel ? panel->Scene().Get() : nullptr;
    }
    static int Room() { return Scene() ? Scene()->CurLevelSaveData->curSubIndex : -1; }
    static bool IsSolved() {
        return std::ranges::any_of(std::array{"WinPanel", "MultiRewardPanel"}, [](const char* panel) {
            return std::ranges::any_of(Sight::Named(panel), [](Node* node) { return Sight::IsVisible(*node); });
        });
    }
    // Closed after that, he finds the case solved, and no ending.
    static bool WasPaid(const std::string& key) { return std::ranges::count(LevelRecords::I().list->rewardLvs, key) > 0; }
    // A door to that room; to any other one, when there is none.
    static std::optional<Vec2> WayOut(int to) {
        std::optional<Vec2> way;
        if (!Scene()) return way;
        for (JqTrigger* trigger : Scene()->node->AllInTree<JqTrigger>(Node::Which::Active)) {
            Vec2 at = trigger->GetPicCenterWorldPosition();
            if (!trigger->sceneTrigger || Session::Get<Input>().HitComponent<JqTrigger>(at) != trigger) continue;
            if (trigger->door && !way) way = at;  // it may lead on only under a condition
            for (Clause& clause : trigger->clauses)
                for (JqEvent& event : clause.events)
                    for (auto& result : event.results)
                        if (auto* leads = result.As<results::SwitchLevels>(); leads && (!way || leads->switchLevelID == to)) way = at;
        }
        return way;
    }
    void GoOut(int to = -1) {
        if (auto way = WayOut(to)) Try(fmt::format("tap {} {}", way->x, way->y));
    }
    void GoTo(int room) {
        for (int tries = 0; tries < 3 && Room() != room && !IsSolved(); ++tries) GoOut(room), Try("wait 5");
    }

    // ---- what he does ----
    bool Holds(const std::string& condition) {
        if (condition.starts_with("not ")) return !Holds(condition.substr(4));
        try {
            game.Play("expect " + condition);
            return true;
        } catch (const std::exception&) {
            return false;
        }
    }
    // What that line waits for.
    bool IsThere(const std::string& until) { return Holds(until.substr(6, until.find(' ', 6) - 6)); }
    void Play(const std::string& line) {
        size_t end = line.starts_with("if ") ? line.find('\n') : line.npos;
        if (end == line.npos) game.Play(line);
        else if (Holds(line.substr(3, end - 3))) game.Play(line.substr(end + 1));
    }
    // He may have come away from the room or the close-up in which that lies.
    bool GoBackTo(const std::string& line) {
        std::istringstream words(line);
        for (std::string word; Scene() && words >> word;)
            for (Node* node : Sight::Named(word)) {
                if (GoToRoomOf(*node, IsTouch(line))) return true;
                for (JqTrigger* way : Scene()->node->AllInTree<JqTrigger>(Node::Which::Active)) {
                    Vec2 at = way->GetPicCenterWorldPosition();
                    if (!way->focusTrigger || way->focusTrigger->node->IsActive() || !node->IsBelow(way->focusTrigger->node)) continue;
                    if (Session::Get<Input>().HitComponent<JqTrigger>(at) != way) continue;
                    game.Play(fmt::format("tap {} {}\nwait 3", at.x, at.y));
                    return true;
                }
            }
        return false;
    }
    bool GoToRoomOf(const Node& thing, bool alsoForWhatLiesThere) {
        std::vector<Node*> rooms = Scene()->sceneRect->Children();
        auto room =
            std::ranges::find_if(rooms, [&](Node* each) { return &thing == each || (alsoForWhatLiesThere && thing.IsBelow(each)); });
        int index = static_cast<int>(room - rooms.begin());
        if (room == rooms.end() || index == Room()) return false;
        GoTo(index);
        return Room() == index;
    }
    // A line that can't be played any more was done already.
    bool Try(std::string line, bool mayGoBack = true) {
        if (line.starts_with("until ") && !line.starts_with("until WinPanel")) line = line.substr(0, line.find(' ', 6)) + " 12";
        try {
            Play(line);
            return true;
        } catch (const std::exception&) {
            return mayGoBack && GoBackTo(line) && Try(line, false);
        }
    }
    void PlayOn(size_t from) {
        for (size_t i = from; i < lines.size() && !IsSolved(); ++i) {
            for (int taps = 0; taps < 12 && lines[i].starts_with("until WinPanel"); ++taps) Try("tap DialogCtrl"), Try("wait 1.5");
            if (lines[i] == "restart" || lines[i] == "kill") continue;  // it must do without
            if (lines[i] == "key back" && !Holds("popup")) continue;    // he would pause, or leave
            if (lines[i].ends_with("tap tipBtn")) continue;             // he may have none left
            Try(lines[i]);
        }
    }
    // The last close-up or room that the script had opened.
    size_t LastVisit(size_t touch) const {
        size_t visit = std::min(touch + 1, lines.size() - 1);  // the touch itself may have opened it
        while (visit > 0 && !(lines[visit].starts_with("until ") && lines[visit - 1].starts_with("tap "))) --visit;
        return visit;
    }
    void VisitAgain(size_t visit) {
        if (visit > 0 && !IsThere(lines[visit])) Try(lines[visit - 1]), Try(lines[visit]), Try("wait 1");
    }
    // Each of these answers from where the script is to go on.
    size_t Disturb(const QuickTouch& quick) {
        int room = Room();
        size_t visit = LastVisit(quick.touch);
        std::string wait = fmt::format("wait {}", quick.after);
        if (quick.next == Next::fromAfar) {
            GoOut();
            Try(wait);
            std::istringstream words(lines[quick.touch]);
            std::string drag, item, place;
            words >> drag >> item >> place;
            std::vector<Node*> targets = Sight::Named(place);
            bool isInRoom = !targets.empty() && targets[0]->IsBelow(Scene()->sceneRect.Get());
            Try("drag " + item + " " + (isInRoom ? place : lines[visit - 1].substr(4)) + " 0.1");
        } else {
            Try(lines[quick.touch]);
            Try(wait);
        }
        bool hasChanged = quick.next == Next::change && Try("tap switchRoleBtn");
        if (quick.next == Next::leave) GoOut();
        Try("wait 5");
        if (hasChanged) Try("tap switchRoleBtn");
        if (Scene() && quick.next != Next::change) GoTo(room);
        Try("wait 1");
        if (Scene()) VisitAgain(visit);
        return quick.next == Next::fromAfar ? quick.touch : quick.touch + 1;  // what was dropped from afar may have come back
    }
    size_t Kill(const QuickTouch& quick) {
        auto saved = [&] { return Session::Get<Store>().GetText(DecodeUtils::KeyOf(quick.key)); };
        if (Scene()) Scene()->SaveLevelProgress();
        auto before = saved();
        Session::Get<Store>().Flush();
        Try(lines[quick.touch]);
        Try(fmt::format("wait {}", quick.after));
        Try("kill\nwait 0.1");
        size_t next = saved() == before ? quick.touch : quick.touch + 1;  // he may have been too quick for the save
        Try("wait 6");
        if (!Scene()) return CHAT_START;  // it begins anew
        size_t visit = LastVisit(next - 1);
        VisitAgain(visit);
        while (next < lines.size() && !IsTouch(lines[next])) Try(lines[next++]);
        return next < lines.size() && !Try(lines[next]) ? visit + 1 : next + 1;  // a screen that lay over the case is closed
    }
    size_t ComeBack(const QuickTouch& quick) {
        std::string closed = scratch / "closed.json";
        Try(lines[quick.touch]);
        for (int waits = 0; waits == 0 || (waits < 600 && !Holds("DialogCtrl") && !WasPaid(quick.key)); ++waits) {
            Scene()->SaveLevelProgress();
            Try("keep " + closed + "\nwait 0.1");
        }
        Try("case " + quick.key + " " + closed);
        Try("until DialogCtrl");
        bool wereSaid = Holds("DialogCtrl");
        TouchSomethingElse();
        if (wereSaid) {
            EXPECT_TRUE(Holds("DialogCtrl")) << "He could walk away from the last words";
            EXPECT_TRUE(Try("restart\nuntil DialogCtrl")) << "The last words don't come back";
        }
        return lines.size() - 1;  // until he has won
    }
    void TouchSomethingElse() {
        Try("tap switchRoleBtn");
        std::vector<Vec2> places{Scene()->sceneRect->ToWorld({-250, -350}), Scene()->sceneRect->ToWorld({250, -350})};
        for (JqTrigger* thing : Scene()->sceneRect->AllInTree<JqTrigger>(Node::Which::Active))
            if (thing->sceneTrigger) places.push_back(thing->GetPicCenterWorldPosition());
        for (Vec2 at : places) Try(fmt::format("tap {} {}\nwait 0.3", at.x, at.y));
    }
    void Solve(const QuickTouch& quick) {
        lines = LinesOf(quick.key);
        for (size_t i = 0; i < quick.touch; ++i) Play(lines.at(i));
        size_t next = quick.next == Next::kill ? Kill(quick) : quick.next == Next::comeBack ? ComeBack(quick) : Disturb(quick);
        if (quick.next == Next::kill && WasPaid(quick.key)) return;
        PlayOn(next);
        for (int round = 0; round < 4 && !IsSolved(); ++round) {  // what was done is skipped
            if (round == 1) Try("tap switchRoleBtn");             // the other figure may be wanted
            if (Holds("popup")) Try("key back");
            PlayOn(FIRST_TOUCH);
        }
        EXPECT_TRUE(IsSolved()) << lines[quick.touch] << ", in room " << Room();
        if (!IsSolved()) game.Play(fmt::format("shot {}-{}.png", quick.key, quick.touch));  // where CASE_PICTURES says
        game.Play("expect errors 0");
    }

    WholeStory game;
    TestFolder scratch;
    std::vector<std::string> lines;
};

TEST_P(QuickFinger, IsNotLockedIn) { Solve(GetParam()); }

size_t LastLine(const std::string& key, const std::string& text) {
    std::vector<std::string> lines = LinesOf(key);
    return lines.rend() - std::find(lines.rbegin(), lines.rend(), text) - 1;
}

// The last touch of a case, and what would keep him from its ending.
std::vector<QuickTouch> Endings() {
    return {
        {"046", LastLine("046", "drag contentTop/p_gherkin greenMouth"), Next::fromAfar, 0.05},
        {"063", LastLine("063", "tap dial2"), Next::change, 0.2},
        {"064", LastLine("064", "tap shoot"), Next::leave, 0.05},
    };
}

// The last touch that isn't about the talk at the end.
std::vector<QuickTouch> LastScenes() {
    std::vector<QuickTouch> all;
    std::set<std::filesystem::path> folders(std::filesystem::directory_iterator("content/cases"), {});
    for (const auto& folder : folders) {
        std::string key = folder.filename();
        std::vector<std::string> lines = LinesOf(key);
        if (lines.empty() || !exists(folder / "CtrlPanel.xml") || !lines.back().starts_with("until WinPanel")) continue;
        auto watches = [](const std::string& line) {
            std::string does = line.substr(line.find('\n') + 1);  // without its condition
            return does.starts_with("wait ") || does.starts_with("until ") || does.ends_with("tap DialogCtrl");
        };
        size_t last = lines.rend() - std::find_if_not(lines.rbegin(), lines.rend(), watches) - 1;
        all.push_back({key, last, Next::comeBack, 0});
    }
    return all;
}

// Not what takes eyes to make up for: the way back from the maze, the claw above the prize, the runner in the sights.
bool IsBlindlyPlayed(const std::string& key, const std::string& line) {
    return IsTouch(line) && key != "040" && line != "tap stopKey" && line != "tap shoot";
}

// SOAK=n: n moments of each case.
std::vector<QuickTouch> AnyTouches() {
    std::vector<QuickTouch> all;
    if (!std::getenv("SOAK")) return all;
    std::mt19937 luck(1);
    std::set<std::filesystem::path> folders(std::filesystem::directory_iterator("content/cases"), {});
    for (const auto& folder : folders) {
        std::string key = folder.filename();
        std::vector<std::string> lines = LinesOf(key);
        std::vector<size_t> touches;
        for (size_t i = FIRST_TOUCH; i < lines.size(); ++i)
            if (IsBlindlyPlayed(key, lines[i])) touches.push_back(i);
        bool hasTwo = std::ranges::count(lines, "tap switchRoleBtn") > 0;
        for (int i = 0; i < Soak() && !touches.empty(); ++i) {
            size_t touch = touches[luck() % touches.size()];
            std::vector<Next> ways{Next::leave, Next::kill};
            if (hasTwo) ways.push_back(Next::change);
            if (lines[touch].starts_with("drag contentTop/")) ways.push_back(Next::fromAfar);
            all.push_back({key, touch, ways[luck() % ways.size()], 0.02 + static_cast<double>(luck() % 128) / 100});
        }
    }
    return all;
}

INSTANTIATE_TEST_SUITE_P(AtTheEnd, QuickFinger, testing::ValuesIn(Endings()));
INSTANTIATE_TEST_SUITE_P(InTheLastScene, QuickFinger, testing::ValuesIn(LastScenes()),
                         [](auto& quick) { return "Case" + quick.param.key; });
INSTANTIATE_TEST_SUITE_P(AtAnyTouch, QuickFinger, testing::ValuesIn(AnyTouches()));
GTEST_ALLOW_UNINSTANTIATED_PARAMETERIZED_TEST(QuickFinger);

}  // namespace
}  // namespace cases
