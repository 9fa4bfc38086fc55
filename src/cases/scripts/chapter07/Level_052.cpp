/*
 * Runs a crossing of four rows, in which a tap on the next row either carries the detective on or
 * sends him back. Step() is the shared state: it names the row to be tapped, picks the right tile
 * and decides which tiles take touches. A tap locks all tiles, then StepOn or Crack builds a
 * sequence that ends by opening a row again or by reporting the crossing. Hop moves two doubles in
 * place of the player, who stays transparent until StandOutside brings him back.
 */
#include <algorithm>
#include <array>

#include "cases/engine/scripts/ActionMessageBase.h"
#include "cases/engine/scripts/IActionEvent.h"
#include "cases/engine/triggers/JqTrigger.h"
#include "cases/engine/triggers/Passage.h"
#include "cases/engine/walk/PlayerCtrl.h"
#include "cases/kit/LvDetectiveDie.h"
#include "cases/kit/LvUtils.h"
#include "framework/base/ModuleType.h"

namespace cases {

// The Pharaoh's Curse: four rows of floor tiles, of which one in each bears. The detective hops across, and the view follows him
// to the far door.
class Level_052 : public DecodeLevelBase, public IActionEvent<std::string> {
    void Init(IJqTriggerAdapter* window) override {
        DecodeLevelBase::Init(window);
        t6DizhuanBtns_ = window->GetObjInHelpCtrl<JqTrigger*>("t6DizhuanBtns", 1);
        t6DoorCompleteCb_ = window->GetTriggerScriptBySearchKey("t6DoorComplete");
        curDizhuanIndex_ = window->GetTriggerScriptBySearchKey("curDizhuanIndex");
        t6DizhuanCompleteCb_ = window->GetTriggerScriptBySearchKey("t6DizhuanComplete");
        t6Content_ = window->GetTriggerScriptBySearchKey("t6Content")->node;
        detectiveDie_ = window->GetObjInHelpCtrl<LvDetectiveDie*>("die", 0).at(0);
        auto sounds = window->GetObjInHelpCtrl<SoundClip>("audio", 2);
        audio_switch_ = sounds.at(0), audio_error_ = sounds.at(1);
    }

    void InvokeAction(JqTrigger*, const std::vector<std::string>& keys) override {
        if (keys.empty()) return;
        if (keys[0] == "focusT6") Focus();
        else if (keys[0] == "skipT6Game") Skip();
        else if (keys[0] == "goIn") Hop(ROWS + 1, ROWS + 1);
        else if (keys[0] == "isIn") StandOutside();
        else if (keys[0] == "zhentanDie") {
            // The player has to be visible again before the death scene plays on him.
            StandOutside();
            detectiveDie_->Play(adapter->playerCtrl(), {this, [this] { adapter->RestartLevel(); }});
        }
    }

    void OnFocusHide(const std::string&) override { StandOutside(); }

    JqTrigger* PressedTile(const TouchEvent& touch) const {
        auto* pressed = touch.pressed->Get<JqTrigger>();
        return std::ranges::count(t6DizhuanBtns_, pressed) ? pressed : nullptr;
    }
    void OnPointerDown(const TouchEvent& touch) override {
        JqTrigger* tile = PressedTile(touch);
        if (!tile) return;
        tile->node->SetScale(0.8f);
        // Locked before the tap is judged, so that no second tile can be tapped while the sequence
        // runs; its end opens the tiles again, unless the floor is crossed.
        LockTiles();
        tile->stateValue == T6_DI_ZHUAN_CORRECT_PWD.at(Step()) ? StepOn(tile) : Crack(tile);
    }
    void OnPointerUp(const TouchEvent& touch) override {
        if (JqTrigger* tile = PressedTile(touch)) tile->node->SetScale(1);
    }

    // ---- the way across ----

    int& Step() { return curDizhuanIndex_->stateValue; }

    void Focus() {
        // While the door is shut, each new look starts from the first row. Tiles are laid afresh
        // only if the floor was not crossed yet; after a crossing the bare path stays.
        if (t6DoorCompleteCb_->stateValue == 0) {
            t6ContentSeq_.Kill();
            Step() = 0;
            if (t6DizhuanCompleteCb_->stateValue == 0) T6ResetAllDizhuan();
            t6Content_->SetAnchoredPosition({0, T6_CONTENT_Y.front()});
        }
        T6SetDizhuangEnabled();
    }

    void StepOn(JqTrigger* tile) {
        adapter->PlaySound(audio_switch_, false, 1);
        // From here on Step() is already the next row, while row is the one just tapped.
        int row = Step()++;
        KeepOnlyThePath(row);
        bool crossed = Step() == ROWS;
        // The last row adds a second hop, from the tile to the far side.
        Hop(row, crossed ? ROWS : row);
        // Set before the sequence has ended, so a Focus in the meantime does not lay the tiles
        // afresh.
        if (crossed) t6DizhuanCompleteCb_->stateValue = 1;
        // Row 0 needs no time, as the content already stands at its height. Rows 1 and 2 take 0.2
        // each, and the long way from 80 to -500 after the last row takes 2.
        float seconds = crossed ? T6_FEIWU_MOVE_DUA : row == 0 ? 0 : T6_CONTENT_MOVE_DUA;
        NewSequence().AppendPause(STEP_WAIT).Append(Scroll(row, seconds)).OnComplete({this, [this, tile, crossed] {
            tile->node->SetScale(1);
            crossed ? t6DizhuanCompleteCb_->ShowItem() : T6SetDizhuangEnabled();
        }});
    }

    void Crack(JqTrigger* tile) {
        adapter->PlaySound(audio_error_, false, 1);
        Look(*tile, T6_DIZHUAN_LIEKAI);
        // The exchange runs while the chain is being built, not when the scroll begins: Step() is
        // 0 at once, and its old value sets the scroll's length. A miss on row 3 scrolls back for
        // 3 * 0.2 = 0.6.
        NewSequence()
            .AppendPause(CRACK_WAIT)
            .AppendCall({this, &Level_052::StandOutside})
            .AppendCall({this, &Level_052::T6ResetAllDizhuan})
            .Append(Scroll(0, static_cast<float>(std::exchange(Step(), 0)) * T6_CONTENT_MOVE_DUA))
            .OnComplete({this, &Level_052::T6SetDizhuangEnabled});
    }

    void Skip() {
        LockTiles();
        t6DizhuanCompleteCb_->stateValue = 1;
        adapter->SwitchPlayerMove(false, false);
        for (int row = 0; row < ROWS; ++row) KeepOnlyThePath(row);
        Hop(Step(), ROWS);
        // The time follows the rows still ahead: from row 1 it is (4 - 1 - 1) * 0.2 + 2 = 2.4.
        float seconds = static_cast<float>(ROWS - 1 - Step()) * T6_CONTENT_MOVE_DUA + T6_FEIWU_MOVE_DUA;
        NewSequence().Append(Scroll(ROWS - 1, seconds)).OnComplete({this, [this] {
            adapter->SwitchPlayerMove(true, false);
            t6DizhuanCompleteCb_->ShowItem();
        }});
    }

    // Stops the sequence before it and keeps a handle to the new one, so that only one at a time
    // moves the content and Focus can stop it.
    Sequence NewSequence() {
        t6ContentSeq_.Kill();
        Sequence sequence;
        t6ContentSeq_ = sequence.SetModuleType(ModuleType::Decode);
        return sequence;
    }
    Tween Scroll(int row, float seconds) { return Tween::AnchoredMoveY(t6Content_.Get(), T6_CONTENT_Y.at(row), seconds); }

    // ---- the detective on the tiles: near in the close-up, and small at the end of the passage ----

    // From tile to tile; behind the last row is the far side, and behind that the door.
    void Hop(int first, int last) {
        auto doubles = adapter->GetObjInHelpCtrl<Node*>("doubles", 0);
        adapter->playerCtrl()->node->SetOpacity(0);  // still there, so that a tap in the room calls him back
        hops_ = {};
        for (size_t i = 0; i < doubles.size(); ++i) {
            Node* figure = doubles[i];
            // The copies are made at the first hop and then stay under their doubles, which are
            // only switched on and off.
            if (!figure->ChildCount()) {
                TargetCtrl* copy = LvUtils::CopyDetective(adapter.Get(), figure);
                copy->node->SetLocalPosition({});
                copy->node->SetOpacity(1);
                copy->PlayAnimation(PlayerState::back_idle, false);
            }
            Sequence hops;
            // An inactive double comes from outside: it is put at the start of its way, and the
            // far one shrinks from 1 to 0.34. An active one goes on from where it stands.
            if (!figure->IsActive()) {
                figure->SetLocalPosition(WAY.at(i).front());
                figure->SetActive(true);
                hops.Insert(0, Tween::Scale(figure, SCALE_OUTSIDE.at(i), SCALE_INSIDE.at(i), STEP_WAIT));
            }
            Vec2 from = figure->LocalPosition();
            for (int row = first; row <= last; ++row) {
                // Place 0 of the way is the start, so row r lies at r + 1; ROWS gives the far side
                // at 5 and ROWS + 1 the door at 6.
                Vec2 to = WAY[i].at(static_cast<size_t>(row) + 1);
                // The top lies halfway across and a quarter of the climb above the higher end.
                // From (0, -700) to (260, -490) it is (130, -437.5).
                Vec2 top{(from.x + to.x) / 2, std::max(from.y, to.y) + (to.y - from.y) / 4};
                hops.Append(Tween::Path(figure, {from, top, to}, STEP_WAIT, {.smooth = true, .space = PathOptions::Space::local}));
                from = to;
            }
            hops_[i] = hops.SetModuleType(ModuleType::Decode);
        }
    }

    void StandOutside() {
        auto doubles = adapter->GetObjInHelpCtrl<Node*>("doubles", 0);
        // Both doubles are switched together, so the first tells for both. This makes repeated
        // calls harmless, such as a crack followed by the hiding of the close-up.
        if (!doubles.at(0)->IsActive()) return;
        for (Tween& hop : hops_) hop.Kill();
        for (Node* figure : doubles) figure->SetActive(false);
        adapter->playerCtrl()->node->SetOpacity(1);
    }

    // ---- the tiles ----

    static void Look(const JqTrigger& tile, std::string_view look) {
        Passage::Dissolve(*tile.node);
        for (std::string_view child : {T6_DIZHUAN_NORMAL, T6_DIZHUAN_HL, T6_DIZHUAN_LIEKAI})
            tile.node->Child(child)->SetActive(child == look);
    }

    void KeepOnlyThePath(int row) {
        for (size_t i = 0; i < ROW_OF_TILE.size(); ++i) {
            JqTrigger* tile = t6DizhuanBtns_.at(i);
            if (ROW_OF_TILE[i] != row) continue;
            // The row comes from the tile's place in the list, but whether it is right from its
            // own number; a change to the floor must keep the two in agreement.
            tile->stateValue == T6_DI_ZHUAN_CORRECT_PWD.at(row) ? Look(*tile, T6_DIZHUAN_HL) : tile->HideItem();
        }
    }

    void T6ResetAllDizhuan() {
        for (JqTrigger* tile : t6DizhuanBtns_) {
            tile->ShowItem();
            Look(*tile, T6_DIZHUAN_NORMAL);
            tile->node->SetScale(1);
        }
    }

    void LockTiles() {
        for (JqTrigger* tile : t6DizhuanBtns_) tile->ChangeRaycast(false);
    }
    // Only the row that comes next takes taps.
    void T6SetDizhuangEnabled() {
        // After a full crossing Step() is 4, which matches no row, so all tiles stay locked. Only
        // then does it go back to 0; the other way round, the first row would open.
        for (size_t i = 0; i < ROW_OF_TILE.size(); ++i) t6DizhuanBtns_.at(i)->ChangeRaycast(ROW_OF_TILE[i] == Step());
        if (Step() >= ROWS) Step() = 0;
    }

    static constexpr int ROWS = 4;
    static constexpr std::array ROW_OF_TILE{0, 1, 1, 1, 2, 2, 3, 3, 3};
    static constexpr std::array<int, ROWS> T6_DI_ZHUAN_CORRECT_PWD{0, 3, 4, 7};  // sun, boat, fish, bed
    static constexpr std::array<float, ROWS> T6_CONTENT_Y{500, 290, 80, -500};
    // STEP_WAIT is the length of one hop as well as the pause before the scroll, so a change moves
    // both.
    static constexpr float T6_CONTENT_MOVE_DUA = 0.2f, T6_FEIWU_MOVE_DUA = 2, STEP_WAIT = 0.3f, CRACK_WAIT = 0.8f;
    static constexpr std::string_view T6_DIZHUAN_NORMAL = "normal", T6_DIZHUAN_HL = "hl", T6_DIZHUAN_LIEKAI = "liekai";

    // Of each double: where it comes from, the right tile of each row, the far side, the door.
    static constexpr std::array<std::array<Vec2, ROWS + 3>, 2> WAY{
        {{{{0, -960}, {0, -700}, {260, -490}, {130, -280}, {0, -70}, {270, 240}, {60, 290}}},
         {{{-200, -250}, {0, -150}, {55, -108}, {20, -78}, {0, -58}, {40, -48}, {0, -44}}}}};
    static constexpr std::array SCALE_OUTSIDE{0.5f, 1.0f}, SCALE_INSIDE{0.5f, 0.34f};

    std::vector<JqTrigger*> t6DizhuanBtns_;
    Ref<JqTrigger> curDizhuanIndex_;                         // its number counts the right steps
    Ref<JqTrigger> t6DizhuanCompleteCb_, t6DoorCompleteCb_;  // 1 once the floor is crossed, and the door open
    Ref<Node> t6Content_;
    Tween t6ContentSeq_;
    std::array<Tween, WAY.size()> hops_;
    Ref<LvDetectiveDie> detectiveDie_;
    SoundClip audio_switch_, audio_error_;
};
CASE_SCRIPT(decode, "052", Level_052)

}  // namespace cases
