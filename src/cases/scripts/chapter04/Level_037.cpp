/*
 * Drives a whack-a-mole game through two tween sequences, one for the mole and one for the hammer.
 * The first list call stores the scene's parts, and each such call puts the mole back underground.
 * OnUpdate waits, then sends him up, and a tap either hits him or swings at the last touch. Both
 * ways down end in Gone, which starts the next wait. The hit count lives in moleDeadBody_'s
 * number, from which the speed and the win follow.
 */
#include "cases/engine/scripts/ActionMessageBase.h"
#include "cases/engine/scripts/IActionEvent.h"
#include "cases/engine/triggers/JqTrigger.h"
#include "cases/kit/KeyedCall.h"
#include "engine/base/Clock.h"
#include "engine/base/Random.h"
#include "engine/base/Session.h"
#include "engine/motion/Tween.h"
#include "engine/skeleton/Skeleton.h"
#include "framework/base/ModuleType.h"

namespace cases {

// The Laughing Lawn: a mole comes up in one hole after another, quicker after each hit, until he has had five.
// A hole's number is 1 while he can be hit there.
class Level_037 : public DecodeLevelBase, public IActionEvent<Value>, public IActionEvent<> {
    static constexpr int HOLES = 9, HITS_TO_WIN = 5;
    static constexpr float WAITING_Y = -250, UP_Y = -90, DOWN_Y = -270, SNIGGER_INTERVAL = 3;
    static constexpr float SWING = 0.1f, REST = 0.45f, SWING_BACK = 0.25f, DIZZY_SINKING = 0.55f;
    static constexpr Vec2 HAMMER_OFFSET{30, 30}, HAMMER_HOME{300, 100};

    void InvokeAction(JqTrigger*, const std::vector<Value>& lists) override {
        if (!moleT_) Store(KeyedCall(lists).objects);
        // Hits reads a stored trigger, so this has to follow Store.
        if (Hits() >= HITS_TO_WIN) Win();
        // A save may have caught him above the ground.
        moveMole_.Kill();
        moleT_->node->SetAnchoredY(DOWN_Y);
        for (auto& hole : knockList_) hole->stateValue = 0;
        changePlaceTimer_ = 0;
        Gone();
    }

    void InvokeAction(JqTrigger* tapped) override {
        if (!moleT_) return;
        if (tapped->node->Name() == "HintSkip") Win();
        else if (tapped->stateValue == 1) Hit(*tapped);
        else Swing(pointer_);
    }

    void OnPointerDown(const TouchEvent& touch) override { pointer_ = touch.position; }

    void OnUpdate() override {
        if (!moleT_ || win_) return;
        float seconds = Session::Get<Clock>().Delta();
        // The timer runs only while he is away. The wait is 2 seconds at no hits and 0.4 at four.
        if (changeMolePlace_ && (changePlaceTimer_ += seconds) > Quickened(2, 0.4f)) ComeUp();
        if ((moleCTimer_ += seconds) < SNIGGER_INTERVAL) return;
        moleCTimer_ = 0;
        Snigger(*moleC_);
    }

    void Store(const std::vector<EngineObject>& objects) {
        // The list is read strictly in the order of the takes below, so a new part must be added
        // at the same place in both.
        size_t next = 0;
        auto take = [&]() -> const EngineObject& { return objects.at(next++); };
        chuizi_ = take().As<Node*>();
        for (auto* figure : {&moleC_, &moleT_, &yun_}) *figure = take().As<Skeleton*>();
        moleDeadBody_ = take().As<JqTrigger*>();
        for (auto& hole : knockList_) hole = take().As<JqTrigger*>();
        for (auto& anchor : showList_) anchor = take().As<Node*>();
        for (auto& mark : moleDeadBodyList_) mark = take().As<Node*>();
        dayun_ = take().As<SoundClip>();
        smail_ = take().As<SoundClip>();
    }

    void ComeUp() {
        changeMolePlace_ = false;
        changePlaceTimer_ = 0;
        int seat = Session::Get<Random>().Range(0, HOLES - 1);  // he shuns the last one
        Ref<JqTrigger> hole = knockList_[seat];
        hole->stateValue = 1;
        Node* mole = moleT_->node;
        // Local values are kept, so he takes his place relative to the new hole's anchor.
        mole->SetParent(showList_[seat].Get(), Node::Keep::LocalValues);
        mole->SetAnchoredPosition({0, WAITING_Y});
        // He must be active before PlayAnim, which skips figures that are not active in the tree.
        mole->SetActive(true);
        PlayAnim(*moleT_, "idle");

        // The rise takes 0.2 seconds at no hits and 0.04 at four, and the pause above ground
        // shrinks from 1 to 0.48.
        float upDownTime = Quickened(0.2f, 0.04f);
        moveMole_ = Sequence()
                        .Append(Tween::AnchoredMoveY(mole, UP_Y, upDownTime))
                        .AppendCall({this, [this] { Snigger(*moleT_), adapter->PlaySound(smail_, false, 1); }})
                        .AppendPause(Quickened(1, 0.13f))
                        .AppendCall({this, [hole] { hole->stateValue = 0; }})
                        .Append(Tween::AnchoredMoveY(mole, DOWN_Y, upDownTime))
                        .OnComplete({this, [this] {
            Gone();
        }}).SetModuleType(ModuleType::Decode);
    }

    // What follows belongs to the mole's sequence: the hammer's ends with the next tap.
    void Hit(JqTrigger& hole) {
        // This also drops the old sequence's remaining calls, so the hole's number is cleared here
        // and Gone is called by the new sequence.
        moveMole_.Kill();
        moleT_->node->SetAnchoredY(UP_Y);
        // Cleared at once, so a second tap during the swing can't count the same mole twice.
        hole.stateValue = 0;
        yun_->node->SetActive(true);
        Swing(hole.node->Position());
        moveMole_ = Sequence()
                        .InsertCall(SWING, {this, [this] { CountHit(); }})
                        .Insert(SWING + REST, Tween::AnchoredMoveY(moleT_->node, DOWN_Y, DIZZY_SINKING))
                        .OnComplete({this, [this] {
            Gone();
        }}).SetModuleType(ModuleType::Decode);
    }

    void CountHit() {
        adapter->StopSound(smail_);
        adapter->PlaySound(dayun_, false, 1);
        PlayAnim(*moleT_, "yun");
        PlayAnim(*yun_, "yun");
        ++moleDeadBody_->stateValue;
        // All marks up to the count are lit, which also brings back those of a saved game. The
        // limit keeps the index within the five marks.
        for (int i = 0; i < std::min(Hits(), HITS_TO_WIN); ++i) moleDeadBodyList_[i]->SetActive(true);
        if (Hits() >= HITS_TO_WIN) Win();
    }

    void Swing(Vec2 at) {
        chuiziSeq_.Kill();
        // A swing cut short may have left the hammer turned.
        chuizi_->SetAngle(0);
        chuizi_->SetPosition(at);
        // The position is set in the scene first, and the offset is then added in anchored
        // coordinates.
        chuizi_->SetAnchoredPosition(chuizi_->AnchoredPosition() + HAMMER_OFFSET);
        chuiziSeq_ = Sequence()
                         .Append(Tween::Rotate(chuizi_.Get(), 120, SWING))
                         .AppendPause(REST)
                         .Append(Tween::Rotate(chuizi_.Get(), 0, SWING_BACK))
                         .OnComplete({this, [this] {
            chuizi_->SetAnchoredPosition(HAMMER_HOME);
        }}).SetModuleType(ModuleType::Decode);
    }

    void Gone() {
        yun_->node->SetActive(false);
        changeMolePlace_ = true;
    }

    void Win() {
        moleC_->node->SetActive(false);
        // OnUpdate stops at this flag, so no mole comes up even after the last one's sequence
        // calls Gone.
        win_ = true;
    }

    int Hits() const { return moleDeadBody_->stateValue; }
    // Meant for fewer than five hits: the 2 second wait loses 0.4 for each and reaches zero at the
    // fifth.
    float Quickened(float seconds, float lessForEachHit) const { return seconds - lessForEachHit * static_cast<float>(Hits()); }

    static void PlayAnim(Skeleton& figure, const std::string& name) {
        if (figure.node->IsActiveInTree()) figure.Play(name, true);
    }
    static void Snigger(Skeleton& mole) {
        if (!mole.node->IsActiveInTree()) return;
        mole.Play("touxiao", false);
        mole.Queue("idle", true);
    }

    Ref<Skeleton> moleC_, moleT_, yun_;  // on his hill, in the holes, and the stars round his head
    Ref<Node> chuizi_, showList_[HOLES], moleDeadBodyList_[HITS_TO_WIN];
    Ref<JqTrigger> knockList_[HOLES], moleDeadBody_;
    SoundClip dayun_, smail_;
    Tween chuiziSeq_, moveMole_;
    Vec2 pointer_;
    float changePlaceTimer_ = 0, moleCTimer_ = 0;
    bool changeMolePlace_ = false, win_ = false;
};
CASE_SCRIPT(decode, "037", Level_037)

}  // namespace cases
