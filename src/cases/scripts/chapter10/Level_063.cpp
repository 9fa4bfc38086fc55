/*
 * Joins three games in one level: the dog's run, left to DogRunner, a drone that switches beams
 * off, and dials that turn distant twins. OnUpdate drives the run and the flight and keeps the
 * pictures of both rooms in step, while touches go to the runner as long as it moves and otherwise
 * to dials and arrows. Progress is kept in the numbers of triggers, such as those of the dials and
 * the beams' switches. Death and a turning dial both lock their buttons and free them in a later
 * callback.
 */
#include <algorithm>
#include <array>
#include <cmath>
#include <map>
#include <utility>

#include "cases/engine/records/DecodeClipData.h"
#include "cases/engine/scripts/ActionMessageBase.h"
#include "cases/engine/scripts/IActionEvent.h"
#include "cases/engine/triggers/JqTrigger.h"
#include "cases/engine/walk/PlayerCtrl.h"
#include "cases/engine/walk/SupportCtrl.h"
#include "cases/kit/DogRunner.h"
#include "cases/kit/LvDetectiveDie.h"
#include "cases/kit/LvUtils.h"
#include "framework/base/ModuleType.h"
#include "framework/base/Utils.h"
#include "framework/player/AudioManager.h"

namespace cases {

// The Tower Stairs: the dog runs through a duct, then steers a drone that puts out the beam beneath it while the detective
// crosses the landing. There three blank dials turn their twins in the dog's room.
class Level_063 : public DecodeLevelBase, public IActionEvent<std::string> {
    enum class UAVMove { None, Left, Right };
    struct Beam {
        Ref<JqTrigger> switchPosition;  // its number is 1 while the drone holds the beam off
        Ref<Node> block, onLanding, onScreen;
        Ref<Node> beyond;  // lies in the beam, and answers the taps that would send the detective through it

        // Switches the obstacle and both pictures of the beam together, so that what is seen on
        // the landing and on the screen agrees with what bars the way.
        void Show(bool on) const {
            for (const Ref<Node>& part : {block, onLanding, onScreen}) part->SetActive(on);
        }
    };

    struct Work {
        std::string at;
        Vec2 from;  // where the figure stands at it
    };

    JqTrigger* Find(const std::string& key) const { return adapter->GetTriggerScriptBySearchKey(key); }

    void Init(IJqTriggerAdapter* window) override {
        DecodeLevelBase::Init(window);
        // Dial and twin are matched by index alone, so both lists must be filled in the same
        // order.
        for (std::string letter : {"d", "c", "b"}) {
            tB2Suos.push_back(Find("tB2_suo_" + letter));
            tC4Suos.push_back(Find("tC3_suo_" + letter));
        }
        arrows_ = {Find("c2_anniu_l"), Find("c2_anniu_r")};
        tC2_wurenji = Find("tC2_wurenji")->node;
        sub1_wurenji = Find("sub1_wurenji")->node;
        // The two widths turn a place on the drone's screen into one on the landing and back.
        c2_changjing_width = Find("tC2_changjing")->node->Width();
        sub1_changjing_width = Find("sub1_wurenji_changjing")->node->Width();
        sub1 = Find("sub1");
        sub2 = Find("sub2");
        sub1_Cover = Find("sub1_Cover");
        Door1_1 = Find("Door1_1");
        tC2 = Find("tC2");
        thought_ = Find("thought")->node;
        shownDetective_ = Find("shown_detective")->node;
        for (std::string letter : {"A", "B", "C"}) {
            beams_.push_back({Find("C2_check_jiguan_" + letter), Find("Block_jiguang_" + letter)->node,
                              Find("sub1_jiguang_" + letter)->node, Find("C2_jiguang_" + letter)->node, Find("beyond_" + letter)->node});
        }
        detectiveDie_ = adapter->GetTriggerScriptBySearchKey<LvDetectiveDie>("LvDetectiveDie");
        auto audios = adapter->GetObjInHelpCtrl<SoundClip>("audios", 0);
        audio_jianzhi = audios.at(0);
        audio_uav = audios.at(1);
        runner_.Init(window,
                     {.prefix = "a4_", .roadblocks = "abc", .musicAfter = AudioCommon::Case_master_harror, .audio_jump = audios.at(2)});
    }

    void InvokeAction(JqTrigger*, const std::vector<std::string>& words) override {
        std::string key = words.empty() ? "" : words[0];
        if (key == "enter_a4_game") {
            runner_.Enter();
        } else if (key == "a4GameSkip") {
            runner_.Skip();
        } else if (key == "c2_game_skip") {
            // Fly stops before its beam check once this number is 1, so the drone cannot bring
            // back the beams put out here.
            tC2->stateValue = 1;
            for (const Beam& beam : beams_) beam.Show(false);
        }
    }

    void OnUpdate() override {
        runner_.OnUpdate();
        if (uavMove != UAVMove::None) Fly();
        if (sub1->node->IsActive()) GuardTheFarSides();
        if (sub2->node->IsActive()) ShowDetective();
        TakeUpWork();
    }

    // Whoever comes back to a figure still finds it at the drone or the dials.
    void TakeUpWork() {
        const TargetCtrl* figure = adapter->targetCtrl();
        if (std::exchange(played_, figure) == figure) return;
        auto work = work_.find(figure);
        if (work != work_.end() && work->second.from == figure->node->AnchoredPosition()) adapter->Arrived(Find(work->second.at));
    }

    // Records the current figure as the played one too, so that the next TakeUpWork sees no change
    // and does not report an arrival at what is already open. A figure has one entry, and the
    // newest replaces the last.
    void WorksAt(const std::string& thing) {
        played_ = adapter->targetCtrl();
        work_[played_] = {thing, played_->node->AnchoredPosition()};
    }

    void GuardTheFarSides() {
        const Node& detective = *adapter->playerCtrl()->node;
        // The thought follows him to the left without limit, but stops at 20 on the right.
        thought_->SetAnchoredX(std::min(detective.AnchoredPosition().x, RIGHTMOST_THOUGHT));
        for (const Beam& beam : beams_) {
            // The absolute value keeps the distance the same however often the side changes.
            float reach = std::abs(beam.beyond->AnchoredPosition().x);
            // Puts the node on the side he is not on: left of the beam he finds it at +reach,
            // otherwise at -reach.
            beam.beyond->SetAnchoredX(detective.Position().x < beam.block->Position().x ? reach : -reach);
        }
    }

    void OnFocusShow(const std::string& focusKey) override {
        // RestDials puts the dials straight and unlocks them, or reports them solved, before the
        // place of work is noted.
        if (focusKey == "tB2") RestDials(), WorksAt("dials");
        else if (focusKey == "tC2") Enable(arrows_, true), WorksAt("console");
    }

    // Nobody sees the dog run any more.
    void OnFocusHide(const std::string&) override {
        // IsOn is asked first, because this is called for the hiding of any focus, also when no
        // run is under way.
        if (runner_.IsOn()) runner_.Skip();
    }

    bool IsDetectiveOnLanding() const { return adapter->GetSeatInfo(CurTargetType::Player)->sceneID == 1; }

    void ShowDetective() {
        // Measures his place from the parent of the landing's drone, so that the scaling below is
        // the reverse of the one in Fly. Were the landing 1000 wide and the screen 500, his 200
        // would become 100.
        float x = adapter->playerCtrl()->node->AnchoredPosition().x - sub1_wurenji->Parent()->AnchoredPosition().x;
        shownDetective_->SetAnchoredX(x / sub1_changjing_width * c2_changjing_width);
        // He has a place in the seat data wherever he is; the picture shows him only in scene 1,
        // the landing.
        shownDetective_->SetActive(IsDetectiveOnLanding());
    }

    void OnPointerDown(const TouchEvent& touch) override {
        JqTrigger* pressed = touch.pressed->Get<JqTrigger>();
        // During the run every touch belongs to the dog, so no dial or arrow answers.
        if (runner_.IsMoving()) return runner_.OnPointerDown(pressed);
        for (size_t dial = 0; dial < tB2Suos.size(); ++dial)
            if (pressed == tB2Suos[dial].Get()) Turn(*pressed, *tC4Suos[dial]);
        // While one arrow is held the other is ignored, so the direction cannot flip and the sound
        // is not started twice.
        if (uavMove != UAVMove::None || Steering(pressed) == UAVMove::None) return;
        uavMove = Steering(pressed);
        adapter->PlaySound(audio_uav, true, 1);
    }

    void OnPointerUp(const TouchEvent& touch) override {
        JqTrigger* pressed = touch.pressed->Get<JqTrigger>();
        if (runner_.IsMoving()) return runner_.OnPointerUp(pressed);
        if (Steering(pressed) == UAVMove::None) return;
        uavMove = UAVMove::None;
        adapter->StopSound(audio_uav);
    }

    void Enable(const std::vector<Ref<JqTrigger>>& buttons, bool on) { LvUtils::JqTriggerSetEnabled(adapter.Get(), buttons, on); }

    // ---- the drone ----

    UAVMove Steering(const JqTrigger* pressed) const {
        return pressed == arrows_[0].Get() ? UAVMove::Left : pressed == arrows_[1].Get() ? UAVMove::Right : UAVMove::None;
    }

    void Fly() {
        float step = uavMove == UAVMove::Left ? -UAV_MOVE_SPEED : UAV_MOVE_SPEED;
        // The drone stays between -220 and 220: a step right from 219 ends at 220.
        float x = std::clamp(tC2_wurenji->AnchoredPosition().x + step, -UAV_MOVE_RANGE, UAV_MOVE_RANGE);
        tC2_wurenji->SetAnchoredX(x);
        // The drone on the screen leads, and the one over the landing is worked out from it, so
        // the two cannot drift apart.
        sub1_wurenji->SetAnchoredX(x / c2_changjing_width * sub1_changjing_width);
        if (tC2->stateValue == 1) return;
        for (const Beam& beam : beams_) {
            bool off = Utils::OverlapsInTheHorizontal(beam.switchPosition->node, tC2_wurenji.Get());
            // Only a change goes further. Without this the beams would be switched every frame,
            // and the deadly test below is meant for the moment a beam comes back.
            if (beam.switchPosition->stateValue == off) continue;
            beam.switchPosition->stateValue = off;
            beam.Show(!off);
            // A returning beam kills only if he is on the landing and overlaps it sideways. One
            // who stands in another room at the same x is spared by the first test.
            if (!off && IsDetectiveOnLanding() && Utils::OverlapsInTheHorizontal(adapter->playerCtrl()->node, beam.block.Get())) Die();
        }
    }

    void Die() {
        // Stops the flight although the arrow may still be held, so the drone does not move during
        // the scene.
        uavMove = UAVMove::None;
        // The landing has to be shown first, as the death takes place there and not in the room
        // with the screen.
        LookAtLanding(true);
        tC2->HideItem();
        adapter->DisplayCtrlFadeImg(false);
        zhentanDieSeq.Kill();
        zhentanDieSeq = Tween::Delay(this, 1).SetModuleType(ModuleType::Decode).OnComplete({this, [this] {
            detectiveDie_->Play(adapter->playerCtrl(), {this, [this] {
                // He is moved to the door while the landing is still shown; only then does the
                // view return to the dog's room and the arrows wake.
                LvUtils::MoveTargetToDoor(adapter.Get(), adapter->playerCtrl(), sub1.Get(), Door1_1.Get(), SceneTargetDir::Right);
                LookAtLanding(false);
            }});
        }});
    }

    // Shows exactly one of the two rooms, and lets the arrows work only while the landing is not
    // looked at.
    void LookAtLanding(bool look) {
        Enable(arrows_, !look);
        sub1->node->SetActive(look);
        sub2->node->SetActive(!look);
        if (look) sub1_Cover->ShowItem();
        else sub1_Cover->HideItem();
    }

    // ---- the dials ----

    void Turn(JqTrigger& dial, JqTrigger& twin) {
        // Locks all three dials until Turned, so that no second turn begins during the spin.
        Enable(tB2Suos, false);
        adapter->PlaySound(audio_jianzhi, false, 1);
        Tween::KillAll(&dial);
        // Both numbers change at once, before the spin is seen, and 3 goes back to 0. AreSet below
        // reads the twins, so it already knows the result of this turn.
        twin.stateValue = dial.stateValue = dial.stateValue >= 3 ? 0 : dial.stateValue + 1;
        twin.node->SetAngle(C4_SUO_ANGLE.at(twin.stateValue));
        adapter->SwitchPlayerMove(!AreSet(), false);  // only who stays sees what the last one sets off
        Tween::Spin(dial.node, -90, 0.5f).SetModuleType(ModuleType::Decode).OnComplete({this, [this] { Turned(); }});
    }

    // Solved dials stay locked. RestDials comes through here as well, so opening solved dials
    // reports them complete again.
    void Turned() {
        if (AreSet()) Find("b2_complete")->ShowItem();
        else Enable(tB2Suos, true);
    }

    // Solved means that all three twins have the number 0, which is also the angle 0.
    bool AreSet() const {
        return std::ranges::all_of(tC4Suos, [](auto& twin) { return twin->stateValue == 0; });
    }

    // A save may have caught one in mid-turn.
    void RestDials() {
        // The number is the truth and the angle follows it: a dial with the number 1 is set to
        // 270, wherever its spin stopped.
        for (auto& dial : tB2Suos) dial->node->SetAngle(C4_SUO_ANGLE.at(dial->stateValue));
        Turned();
    }

    static constexpr float UAV_MOVE_RANGE = 220, UAV_MOVE_SPEED = 2;  // the speed is per frame
    // Indexed by a dial's number. A step is a quarter turn of -90, so 1 is 270, the same direction
    // as -90.
    static constexpr std::array<float, 4> C4_SUO_ANGLE{0, 270, 180, 90};
    static constexpr float RIGHTMOST_THOUGHT = 20;  // from there its bubble still fits the room

    DogRunner runner_;
    std::vector<Beam> beams_;
    Ref<Node> thought_, shownDetective_;
    std::vector<Ref<JqTrigger>> tB2Suos, tC4Suos;  // the dials, and their twins
    std::vector<Ref<JqTrigger>> arrows_;           // left, right
    Ref<JqTrigger> sub1, sub2, sub1_Cover, Door1_1, tC2;
    Ref<Node> tC2_wurenji, sub1_wurenji;  // the drone on the screen, and over the landing
    float c2_changjing_width = 0, sub1_changjing_width = 0;
    Ref<LvDetectiveDie> detectiveDie_;
    SoundClip audio_jianzhi, audio_uav;
    UAVMove uavMove = UAVMove::None;
    // The figure played in the last frame, kept only to notice a change.
    const TargetCtrl* played_ = nullptr;
    std::map<const TargetCtrl*, Work> work_;
    Tween zhentanDieSeq;
};
CASE_SCRIPT(decode, "063", Level_063)

}  // namespace cases
