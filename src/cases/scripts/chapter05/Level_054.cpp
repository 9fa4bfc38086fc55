/*
 * Works out which wires carry power after a junction is turned, and switches a horse and a lamp by
 * the result. A touch reaches Turn, which clears the wires, lets HandleT1Game trace the power from
 * junction 0 and then checks both goals. The lasting state is in the triggers' numbers, which Init
 * reads back; the JSON tables say which wires a position joins and which junctions a wire joins.
 * Both tables are looked up by index, so their order matters.
 */
#include "cases/engine/scripts/ActionMessageBase.h"
#include "cases/engine/scripts/IActionEvent.h"
#include "cases/engine/triggers/JqTrigger.h"
#include "cases/scripts/chapter05/WireModels.h"

namespace cases {

namespace {
// Both are in the order of their indexes. The junctions lie like this, joined by the wires in brackets:
//
//     1 -(2)- 2 -(4)- horse -(10)- 6
//    (1)     (3)                  (8)
//     0 -(0)- 3 -------(5)-------- 5
//     |      (6)                  (9)
//   source    4 -(7)- lamp --(11)- 7
constexpr const char* T1_BTN_CONFIG = R"([
    {"index": 0, "infos": [{"stateValue": 0, "wires": [0, 1]}, {"stateValue": 1, "wires": [0]}]},
    {"index": 1, "infos": [{"stateValue": 0, "wires": [2]}, {"stateValue": 1, "wires": [1, 2]},
                           {"stateValue": 2, "wires": [1]}]},
    {"index": 2, "infos": [{"stateValue": 0, "wires": [4]}, {"stateValue": 1, "wires": [3, 4]},
                           {"stateValue": 2, "wires": [2, 3]}, {"stateValue": 3, "wires": [2]}]},
    {"index": 3, "infos": [{"stateValue": 0, "wires": [0, 3, 6]}, {"stateValue": 1, "wires": [0, 3, 5]},
                           {"stateValue": 2, "wires": [3, 5, 6]}, {"stateValue": 3, "wires": [0, 5, 6]}]},
    {"index": 4, "infos": [{"stateValue": 0, "wires": [6, 7]}, {"stateValue": 1, "wires": [7]},
                           {"stateValue": 3, "wires": [6]}]},
    {"index": 5, "infos": [{"stateValue": 0, "wires": [8]}, {"stateValue": 1, "wires": [9]},
                           {"stateValue": 2, "wires": [5, 9]}, {"stateValue": 3, "wires": [5, 8]}]},
    {"index": 6, "infos": [{"stateValue": 1, "wires": [8]}, {"stateValue": 2, "wires": [8, 10]},
                           {"stateValue": 3, "wires": [10]}]},
    {"index": 7, "infos": [{"stateValue": 0, "wires": [9]}, {"stateValue": 2, "wires": [11]},
                           {"stateValue": 3, "wires": [9, 11]}]}])";
// Wires 4, 7, 10 and 11 name a single junction, because their other end is the horse or the lamp.
constexpr const char* T1_WIRE_CONFIG = R"([
    {"index": 0, "btns": [0, 3]}, {"index": 1, "btns": [0, 1]}, {"index": 2, "btns": [1, 2]}, {"index": 3, "btns": [2, 3]},
    {"index": 4, "btns": [2]}, {"index": 5, "btns": [3, 5]}, {"index": 6, "btns": [3, 4]}, {"index": 7, "btns": [4]},
    {"index": 8, "btns": [5, 6]}, {"index": 9, "btns": [5, 7]}, {"index": 10, "btns": [6]}, {"index": 11, "btns": [7]}])";

// By the tables, the horse needs junctions 0, 3, 2, 5 and 6 at 1, 1, 1, 3 and 2, and the lamp
// needs 0, 3, 4, 5 and 7 at 1, 3, 0, 2 and 3. Junction 3 can't stand at 1 and 3 at once, so they
// don't get power together.
constexpr int T1_MUMA_WIRE_INDEX_A = 4, T1_MUMA_WIRE_INDEX_B = 10, T1_LU_DENG_WIRE_INDEX_A = 7, T1_LU_DENG_WIRE_INDEX_B = 11;
constexpr int T1_HIDDEN_BTN_INDEX = 7, SOURCE_BTN = 0, SOURCE_POSITION = 1, POSITIONS = 4;
constexpr const char *TIPS_CONNECT_MUMA = "connectCircuit1", *TIPS_CONNECT_LUDENG = "connectCircuit2";

void Show(JqTrigger& thing, bool shown) { shown ? thing.ShowItem() : thing.HideItem(); }
}  // namespace

// Hoofprints: eight junctions that turn lead power to a wooden horse or to a street lamp.
// A junction's number is its position; a wire's is 1 while it carries power.
class Level_054 : public DecodeLevelBase, public IActionEvent<std::string> {
    // What has power when both of its wires have.
    struct Goal {
        int wireA = 0, wireB = 0;
        const char* tipMark = "";
        Ref<JqTrigger> mark;  // its number tells whether it has
        Ref<JqTrigger> flicker;
        Ref<JqTrigger> served;  // once this has a number, hints no longer lead back to the goal
    };

    void Init(IJqTriggerAdapter* window) override {
        DecodeLevelBase::Init(window);
        auto group = [this](const char* key) {
            auto triggers = adapter->GetObjInHelpCtrl<JqTrigger*>(key, 0);
            return std::vector<Ref<JqTrigger>>(triggers.begin(), triggers.end());
        };
        t1Wires_ = group("t1Wires");
        t1Btns_ = group("t1Btns");
        auto marks = group("t1Mark"), flickers = group("t1Flickers"), served = group("texie"), horse = group("mumaPowerOn");
        muma_ = {T1_MUMA_WIRE_INDEX_A, T1_MUMA_WIRE_INDEX_B, TIPS_CONNECT_MUMA, marks.at(0), flickers.at(0), served.at(0)};
        ludeng_ = {T1_LU_DENG_WIRE_INDEX_A, T1_LU_DENG_WIRE_INDEX_B, TIPS_CONNECT_LUDENG, marks.at(1), flickers.at(1), served.at(1)};
        t2_ = horse.at(0);
        mumaPowerOn_ = horse.at(1);
        mumaPowerOff_ = horse.at(2);
        audio_Ding_ = adapter->GetObjInHelpCtrl<SoundClip>("audio", 0).at(0);

        JsonUtils::ToObject(T1_BTN_CONFIG, btnModels_);
        JsonUtils::ToObject(T1_WIRE_CONFIG, wireModels_);
        // Has to follow ToObject, which fills btnModels_. The third mark belongs to the hidden
        // junction, the first two to horse and lamp.
        btnModels_.at(T1_HIDDEN_BTN_INDEX).Pass = marks.at(2)->stateValue == 1;
        for (Ref<JqTrigger>& wire : t1Wires_) SetPower(*wire, wire->stateValue == 1);  // a save keeps only their numbers
    }

    void InvokeAction(JqTrigger*, const std::vector<std::string>& keys) override {
        if (keys.empty()) return;
        // Opens junction 7 for the next trace; the wires don't change until a junction is turned.
        if (keys[0] == "t1CollectHiddenBtn") btnModels_.at(T1_HIDDEN_BTN_INDEX).Pass = true;
        else if (keys[0] == "mumaPowerOn") RunHorse();
    }

    void OnPointerDown(const TouchEvent& touch) override {
        for (Ref<JqTrigger>& junction : t1Btns_)
            if (junction->node == touch.pressed.Get()) return Turn(*junction);
    }

    void Turn(JqTrigger& junction) {
        // Position 3 is followed by 0, and each position is a quarter turn: 1 stands at -90
        // degrees, 3 at -270.
        junction.stateValue = (junction.stateValue + 1) % POSITIONS;
        junction.node->SetAngle(-90 * static_cast<float>(junction.stateValue));
        // HandleT1Game skips wires that have power, so those of the last trace have to be off
        // first.
        for (Ref<JqTrigger>& wire : t1Wires_) SetPower(*wire, false);
        HandleT1Game(SOURCE_BTN, -1);
        CheckT1SwitchOpen(muma_);
        // Reads the number that the check of muma_ has just stored, so it can't come earlier.
        RunHorse();
        CheckT1SwitchOpen(ludeng_);
    }

    void HandleT1Game(int btn, int entryWire) {
        int position = t1Btns_.at(btn)->stateValue;
        // The trace starts at this junction, so in its other three positions the wires stay dark.
        if (btn == SOURCE_BTN && position != SOURCE_POSITION) return;
        for (int wire : btnModels_.at(btn).GetReferenceWireIndexs(position, entryWire)) {
            // Power also marks a wire as visited, which ends the trace in a ring of junctions.
            if (HasPower(wire)) continue;
            SetPower(*t1Wires_[wire], true);
            // From the source, wire 0 leads from junction 0 to 3, and the next call enters there
            // by wire 0. A result of -1 means there is no further junction.
            int next = wireModels_.at(wire).GetBtnIndex(btn);
            // The wire is lit before Pass is asked, so wire 9 can carry power up to junction 7
            // while that is still closed.
            if (next != -1 && btnModels_.at(next).Pass) HandleT1Game(next, wire);
        }
    }

    void CheckT1SwitchOpen(const Goal& goal) {
        bool connected = HasPower(goal.wireA) && HasPower(goal.wireB);
        goal.mark->stateValue = connected;
        if (connected) {
            adapter->TipMark(goal.tipMark);
            adapter->PlaySound(audio_Ding_, false, 1);
        } else if (goal.served->stateValue == 0) {
            adapter->RemoveTipMark(goal.tipMark);
        }
        Show(*goal.flicker, connected);
        // Comes after the number is set, so whatever ShowItem starts finds the new value.
        goal.mark->ShowItem();
    }

    void RunHorse() {
        // This also runs on a message of its own, because the number of t2_ is changed outside
        // this class.
        bool runs = muma_.mark->stateValue == 1 && t2_->stateValue == 1;
        Show(*mumaPowerOn_, runs);
        Show(*mumaPowerOff_, !runs);
    }

    bool HasPower(int wire) const { return t1Wires_.at(wire)->stateValue == 1; }
    static void SetPower(JqTrigger& wire, bool on) {
        // The number is what a save keeps; the first child is shown without power, the second with
        // it.
        wire.stateValue = on;
        wire.node->Children().at(0)->SetActive(!on);
        wire.node->Children().at(1)->SetActive(on);
    }

    std::vector<Ref<JqTrigger>> t1Wires_, t1Btns_;
    std::vector<WireBtnModel> btnModels_;
    std::vector<WireModel> wireModels_;
    Goal muma_, ludeng_;  // horse and lamp
    Ref<JqTrigger> t2_;   // its number is 1 once the ride is paid for
    Ref<JqTrigger> mumaPowerOn_, mumaPowerOff_;
    SoundClip audio_Ding_;
};
CASE_SCRIPT(decode, "054", Level_054)

}  // namespace cases
