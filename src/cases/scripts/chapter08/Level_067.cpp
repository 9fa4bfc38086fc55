/*
 * Maps the text keys of the scene to two minigames, the doors between three rooms, a flickering
 * light, a dial and the rescue of the dog. What has been achieved is held in the stateValue of
 * triggers that are looked up by search key, not in members here. Each step shows and hides its
 * own nodes, and OnLevelCompleted reads three of those numbers to decide whether the case is over.
 * The minigames keep their own state and are only started, steered or skipped from here.
 */
#include <algorithm>
#include <map>

#include "cases/engine/scripts/ActionMessageBase.h"
#include "cases/engine/scripts/IActionEvent.h"
#include "cases/engine/triggers/JqTrigger.h"
#include "cases/scripts/chapter08/MazeChase.h"
#include "cases/scripts/chapter08/NoughtsAndCrosses.h"
#include "engine/base/Log.h"

namespace cases {

namespace {

const std::map<std::string, MazeChase::Dir> MAZE_KEYS = {
    {"UP", MazeChase::Dir::UP}, {"DOWN", MazeChase::Dir::Down}, {"LEFT", MazeChase::Dir::Left}, {"RIGHT", MazeChase::Dir::Right}};

// Of the two entrances of the next room: the one that the detective comes in by, and the other.
const std::map<std::string, std::pair<std::string, std::string>> PASSAGES = {
    {"Scene1ToScene2", {"Scene2Come1", "Scene2Come2"}}, {"Scene3ToScene2", {"Scene2Come2", "Scene2Come1"}},
    {"Scene2ToScene1", {"Scene1Come2", "Scene1Come1"}}, {"Scene3ToScene1", {"Scene1Come1", "Scene1Come2"}},
    {"Scene1ToScene3", {"Scene3Come1", "Scene3Come2"}}, {"Scene2ToScene3", {"Scene3Come2", "Scene3Come1"}},
};

}  // namespace

// The Evening Ferry: a crab's game opens the hatch, a maze gives the stone that powers the doors, a dial frees the pepper,
// and the pepper frees the dog from the sea snake. Scenes 1 to 3 are the saloon, the hold and the engine room.
class Level_067 : public DecodeLevelBase, public IActionEvent<std::string> {
    void Init(IJqTriggerAdapter* window) override {
        DecodeLevelBase::Init(window);
        // PlayerWinGame1 is handed over as the action for a win; Skip runs the same action, so
        // both ways open the hatch.
        game1_.Init(&Find("Game1Map"), {this, &Level_067::PlayerWinGame1});
        game2_.Init(window);
        if (Find("SceneDog").stateValue != 1) window->DisplaySwitchRoleBtn(false);
    }

    void InvokeAction(JqTrigger* trigger, const std::vector<std::string>& keys) override {
        if (keys.empty()) return;
        const std::string& key = keys[0];
        // The two tables are tried before the single keys. A key that matches nothing is ignored.
        if (auto way = MAZE_KEYS.find(key); way != MAZE_KEYS.end()) game2_.ChangePos(way->second);
        else if (auto passage = PASSAGES.find(key); passage != PASSAGES.end()) SceneChange(passage->second.second, passage->second.first);
        else if (key == "Game1") game1_.OnClickGame1Box(trigger);
        else if (key == "SkipGame1") game1_.Skip();
        else if (key == "Game2Init") game2_.InitGame2();
        else if (key == "OnSkipMiGongGame") game2_.Win();
        else if (key == "OnSkipWindow") FreeLid(*Find("T10RoObj").node);
        else if (key == "StartCoroutine") StartFlicker();
        else if (key == "StopAllCoroutines") StopFlicker();
        else if (key == "CheckDoor") CheckDoor();
        else if (key == "CheckHaiShe") CheckHaiShe(*trigger);
        else if (key == "OpenSupports") OpenSupports();
        else if (key == "OnLevelCompleted") OnLevelCompleted();
    }

    void OnFocusShow(const std::string&) override { game1_.Resume(); }

    JqTrigger& Find(const std::string& key) const {
        JqTrigger* found = adapter->GetTriggerScriptBySearchKey(key);
        // Throwing here lets the callers use the result without a null test. A key that the scene
        // lacks stops the running action at that point, with the steps before it already done.
        if (!found) throw std::logic_error("Case 067 has nothing with the search key " + key);
        return *found;
    }
    // Without their Show and Hide events.
    void SetShown(bool shown, std::initializer_list<const char*> keys) const {
        for (const char* key : keys) Find(key).node->SetActive(shown);
    }

    // ---- the ways between the rooms ----

    void SceneChange(const std::string& close, const std::string& open) {
        // For "Scene1ToScene2" this opens "Scene2Come1" and closes "Scene2Come2", so one entrance
        // of the next room is marked as the door in use and not both.
        Find(open).door = true;
        Find(close).door = false;
    }

    void SupportSceneChange(const std::string& close, const std::string& open) {
        Find(open).supportDoor = true;
        Find(close).supportDoor = false;
    }

    void PlayerWinGame1() {
        SetShown(true, {"JingGaiOpen", "JingGaiOpen2"});
        SetShown(false, {"Game1Map", "jingGaiClose2"});
        Find("Scene2ToScene3Trigger").ChangeRaycast(true);
        for (const char* mark : {"Scnene2DoorIconUp", "Scnene3DoorIconDown"}) adapter->DoorMarkCtrl(&Find(mark), true);
        adapter->TipMark("winGame");
    }

    void CheckDoor() {
        SetShown(true, {"SceneSOpen", "Scene1TOpen", "Scene1ToScene3Trigger", "Scene3ToScene1Trigger", "Scene3TOpen"});
        // SetShown switches nodes and leaves their numbers alone, so the number is set by hand. It
        // has to be set before OnLevelCompleted below reads it.
        Find("Scene3TOpen").stateValue = 1;
        adapter->TipMark("openDoor");
        SetShown(false, {"SceneSClose", "Scene1TClose", "Scene3TClose"});
        for (const char* mark : {"Scnene1DoorIcon", "Scnene3DoorIconUp"}) adapter->DoorMarkCtrl(&Find(mark), true);
        OnLevelCompleted();
    }

    // ---- the red power ----

    void StartFlicker() {
        SetShown(true, {"InvokeRepeating"});
        // The routine is bound to this node, which is how StopFlicker can end it without keeping a
        // handle.
        Run(Find("InvokeRepeating").node, FlickerRedPower());
    }

    void StopFlicker() {
        Log::Info("取消红电闪烁");
        StopRoutines(Find("InvokeRepeating").node);
    }

    Routine FlickerRedPower() {
        // The flicker ends by itself once the power is on; the condition is read once a second,
        // before each wait.
        while (!Find("T4HasPower").node->IsActive()) {
            co_await Seconds(1);
            Log::Info("IEnumerator FlickerRedPower()");
            // Each light is reversed from its own present state, so two lights that start alike
            // stay alike, and two that start opposite take turns.
            for (const char* light : {"T4RedPower", "T11RedPower"}) SetShown(!Find(light).node->IsActive(), {light});
        }
    }

    // ---- the dial ----

    void OnDrag(const TouchEvent& touch) override {
        Node* dial = touch.pressed.Get();
        if (!dial || dial->Name() != "RoObj") return;
        // Dragging to the right lowers the angle, ten degrees for each unit of the axis. From 255,
        // a movement of 0.8 gives 247 and frees the lid.
        dial->SetAngle(dial->Angle() + touch.Axes().x * -10);
        // Both limits are excluded, and only the angle after the movement is tested. One large
        // step from 255 to 235 passes over the range without freeing anything.
        if (dial->Angle() > 240 && dial->Angle() < 250) FreeLid(*dial);
    }

    void FreeLid(Node& dial) {
        // Hiding the dial also ends the dragging. A skip comes through here as well, so both ways
        // leave the lid touchable and the hint step done.
        dial.SetActive(false);
        Find("Gai").ChangeRaycast(true);
        adapter->TipMarkStep("067_hint_13", 1);
    }

    // ---- the snake and the dog ----

    void CheckHaiShe(const JqTrigger& pinchesOfPepper) {
        // The third pinch is the first one that has an effect; with two the snake stays as it is.
        if (pinchesOfPepper.stateValue <= 2) return;
        // The snake appears under two search keys, and both nodes have to change together: the
        // first child goes and the second takes its place.
        for (const char* snake : {"scene2HaiShe", "T5HaiShe"}) {
            Find(snake).node->Child(size_t{0})->SetActive(false);
            Find(snake).node->Child(size_t{1})->SetActive(true);
        }
        SetShown(true, {"SceneDog", "TDog"});
    }

    void OpenSupports() {
        Find("supportScene1Come2").supportDoor = true;
        adapter->SupportComeIn(1, SceneTargetDir::Down, Color{});
        adapter->TipMark("spitDog");
        OnLevelCompleted();
    }

    void OnLevelCompleted() {
        // The three goals can be reached in any order, so this test runs after several events and
        // does nothing until the last number is 1.
        auto isDone = [this](const char* key) { return Find(key).stateValue == 1; };
        if (std::ranges::all_of(std::array{"TDog", "TargetItem", "Scene3TOpen"}, isDone)) adapter->LevelCompleted();
    }

    NoughtsAndCrosses game1_;
    MazeChase game2_;
};
CASE_SCRIPT(decode, "067", Level_067)

}  // namespace cases
