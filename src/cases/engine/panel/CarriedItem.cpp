/*
 * Carries an item from the inventory to the thing it is dropped on and shows what comes of it.
 * Follow takes the picture out of its cell and moves it with one finger, and Drop replaces it by a
 * likeness and asks the thing below for its answer. Depending on that answer the likeness flies to
 * where something happens, goes to the figure who was sent on an errand, or is destroyed. If the
 * thing merely leads to a close-up where something awaits the item, a routine waits for the figure
 * to arrive and drops it there again. Deliver is the last step of an errand and shows the item
 * once more.
 */
#include "cases/engine/panel/CarriedItem.h"

#include <algorithm>
#include <functional>

#include "cases/engine/panel/CasePanels.h"
#include "cases/engine/panel/DecodeCtrl.h"
#include "cases/engine/panel/DecodePanel.h"
#include "cases/engine/records/DecodeCommon.h"
#include "cases/engine/triggers/Consequences.h"
#include "cases/engine/triggers/JqTrigger.h"
#include "cases/engine/triggers/Passage.h"
#include "engine/base/Session.h"
#include "engine/draw/Likeness.h"
#include "engine/touch/Input.h"

namespace cases {

namespace {

std::vector<JqTrigger*> AwaitingIn(const JqTrigger& closeUp, const std::string& item) {
    std::vector<JqTrigger*> things = closeUp.node->AllInTree<JqTrigger>();
    std::erase_if(things, [&](JqTrigger* thing) {
        // Climbs towards the close-up and stops early at a node that is switched off. Whatever
        // does not get as far as the close-up is hidden and drops out; whether the close-up itself
        // is active is not asked here.
        const Node* at = thing->node;
        while (at != closeUp.node && at->IsActive()) at = at->Parent();
        return at != closeUp.node || !thing->Awaits(item);
    });
    return things;
}

// The one of which they are parts; nullptr when they lie side by side.
const JqTrigger* WithAllOthersOnIt(const std::vector<JqTrigger*>& things) {
    // The rectangle has to contain the middle of each thing, its own included. An empty list gives
    // nullptr, and of several that fit the first in the list is taken.
    auto whole = std::ranges::find_if(things, [&](const JqTrigger* thing) {
        return std::ranges::all_of(things, [place = thing->node->WorldRect()](const JqTrigger* part) {
            return place.Contains(part->GetPicCenterWorldPosition());
        });
    });
    return whole == things.end() ? nullptr : *whole;
}

}  // namespace

void CarriedItem::Follow(const TouchEvent& touch) {
    // The same touch that takes the item also moves it, so the picture is under the finger at
    // once. While one is carried, other fingers neither take a second nor move the first.
    if (!curSelectPckItem) Take(touch);
    if (curSelectPckItem && touch.id == finger_) curSelectPckItem->node->SetPosition(touch.position);
}

void CarriedItem::Take(const TouchEvent& touch) {
    auto* cell = touch.pressed ? touch.pressed->GetInParents<InventoryCell>() : nullptr;
    bool risen = touch.position.y - touch.pressPosition.y > DecodeCommon::PCK_ITEM_SELECT_LIMIT_Y;
    if (!risen || !cell || cell->Value.empty() || cell->curPckType != PckItemType::usable || !cell->curPckItem) return;
    // An item taken by hand ends a pass to a close-up that is still waiting, which would otherwise
    // drop something by itself in the meantime.
    passing_.Stop();
    ctrl_.DecodePanel->PckOptionView->CloseTips();
    cell->ChangeMask(true);
    curSelectPckGridOption = cell;
    curSelectPckItem = cell->curPckItem;
    curSelectPckItem->Value = cell->Value;
    // From here on the picture hangs on the panel and not on its cell, so that Drop or SceneEnds
    // has to see to it.
    curSelectPckItem->node->SetParent(ctrl_.DecodePanel->node);
    curSelectPckItem->node->SetScale(1);
    finger_ = touch.id;
    ctrl_.SoundTouch(curSelectPckItem->node);
}

void CarriedItem::Drop(const TouchEvent& touch) {
    if (!curSelectPckItem || touch.id != finger_) return;
    // The name and the likeness are taken while the picture is still at hand. Both fields are
    // cleared before DropAt, so whatever the drop sets off finds nothing carried.
    std::string item = curSelectPckItem->Value;
    Ref<Likeness> dropped = Likeness::Of(*curSelectPckItem->node);
    curSelectPckItem = nullptr;
    if (curSelectPckGridOption) curSelectPckGridOption->RecoveItem();
    curSelectPckGridOption = nullptr;
    DropAt(touch.position, item, dropped.Get());
}

void CarriedItem::DropAt(Vec2 point, const std::string& item, Likeness* picture) {
    // Held as a Ref because the answer of the thing may end the scene and the picture with it; the
    // Ref is asked again before anything is destroyed.
    Ref<Likeness> dropped = picture;
    auto* target = Session::Get<Input>().HitComponent<JqTrigger>(point);
    bool isSeen = target && Give(item, *target, point, picture);
    if (dropped && !isSeen) dropped->node->Destroy();
}

// Whether the dropped picture goes on.
bool CarriedItem::Give(const std::string& item, JqTrigger& target, Vec2 point, Likeness* dropped) {
    Consequences consequences(ofDrop_);
    // Noted before the thing answers, as a different errand afterwards is the sign that this drop
    // has sent the figure off.
    auto earlier = ctrl_.CurErrand();
    ItemAnswer answer = target.CheckAction_PckItem(item);
    // The answer may have ended the scene, so nothing of it is touched after that.
    if (!ctrl_.IsHere()) return false;
    ctrl_.SoundTouch(target.node);
    if (answer.isUsed) ctrl_.UsePckItem(item);
    if (dropped && (answer.isUsed || !answer.does.empty())) {
        bool isInRoom = target.node->IsBelow(ctrl_.sceneRect.Get());  // at a close-up he is there already
        auto errand = isInRoom && ctrl_.CurErrand() != earlier ? ctrl_.CurErrand() : nullptr;
        if (errand) {
            // Two pictures serve an errand: the dropped one flies to the figure's hands, and a
            // hidden second one waits for Deliver to show it at the goal.
            errand->brings = Likeness::Of(*dropped->node);
            if (errand->brings) errand->brings->node->SetActive(false);
            errand->flies = dropped;
            dropped->node->SetParent(ctrl_.GetCurTarget()->node);  // he has set off already
        }
        Passage::GoOn(*dropped->node, errand ? Hands() : PlaceFor(target, point, consequences), answer.does);
        return true;
    }
    consequences.AreSeenAtOnce();
    // Used without a picture to show, or given back: either way the thing has answered, and no
    // refusal is due.
    if (answer.isUsed || answer.isGivenBack) return false;
    // The refusal is left out only if the thing opens a close-up in which something visible awaits
    // the item.
    if (!target.focusTrigger || AwaitingIn(*target.focusTrigger, item).empty()) return Refuse(), false;
    Ref<JqTrigger> closeUp = target.focusTrigger.Get();
    ctrl_.WalkTo(point, &target);
    // The close-up is passed as a Ref, since it may be gone by the time the walk ends.
    passing_ = Run(ctrl_.node, PassOn(item, closeUp));
    return false;
}

// Dropped on a thing in the room, it goes on by itself to what awaits it in the close-up, unless the player has a choice there.
Routine CarriedItem::PassOn(std::string item, Ref<JqTrigger> closeUp) {
    // The item comes by value because the routine lives on after Give has returned.
    constexpr float TO_LOOK_AROUND = 0.4f;
    co_await Until([this] { return !ctrl_.IsWalking(); });
    co_await Seconds(TO_LOOK_AROUND);
    // The player may have left during the walk or the pause.
    if (!closeUp || !closeUp->node->IsActiveInTree()) co_return;
    std::vector<JqTrigger*> awaiting = AwaitingIn(*closeUp, item);
    auto mayUse = [&](JqTrigger* thing) { return thing->MayUse(item); };
    // Things that may use the item now take precedence. If there are none, all that await it stay
    // in the choice, so that one of them can still give its answer.
    if (std::ranges::any_of(awaiting, mayUse)) std::erase_if(awaiting, std::not_fn(mayUse));
    const JqTrigger* whole = WithAllOthersOnIt(awaiting);
    if (!whole) co_return;
    Vec2 point = whole->GetPicCenterWorldPosition();
    // The topmost thing at that point need not be the whole, as a part may lie over it; one of
    // those awaiting is enough.
    if (!std::ranges::count(awaiting, Session::Get<Input>().HitComponent<JqTrigger>(point))) co_return;  // it is covered
    for (auto* cell : ctrl_.DecodePanel->PckOptionView->node->AllInTree<InventoryCell>()) {
        if (cell->Value != item || !cell->curPckItem) continue;
        // A likeness flies while the cell keeps its own picture. If no cell holds the item any
        // more, the loop ends without a drop.
        Likeness* picture = Likeness::Of(*cell->curPckItem->node);
        if (picture) picture->node->SetParent(ctrl_.DecodePanel->node);
        co_return DropAt(point, item, picture);
    }
}

// The offset is in the figure's own units, so the point follows its place and scale. There must be
// a figure.
Vec2 CarriedItem::Hands() const { return ctrl_.GetCurTarget()->node->ToWorld({0, 130}); }

void CarriedItem::Deliver(const Errand& errand) {
    Likeness* item = errand.brings.Get();
    if (!item) return errand.shown->ShowItem();
    Consequences consequences(ofDrop_);
    errand.shown->ShowItem();
    // Asked only after ShowItem, which may bring the scene to its end.
    auto place = ctrl_.IsHere() ? consequences.Nearest(Hands(), *ctrl_.sceneRect) : std::nullopt;
    if (!place) return consequences.AreSeenAtOnce(), item->node->Destroy();
    item->node->SetActive(true);
    // Goes on from where the flying picture is now, so its position has to be read before it is
    // destroyed.
    item->node->SetPosition(errand.flies ? errand.flies->node->Position() : Hands());
    if (errand.flies) errand.flies->node->Destroy();
    Passage::GoOn(*item->node, *place, {});
}

// Where it does something.
Vec2 CarriedItem::PlaceFor(const JqTrigger& target, Vec2 point, const Consequences& consequences) const {
    constexpr float SMALL = 350;
    // The search stays within the view that holds the thing: the close-up or the room.
    const Node& area = target.node->IsBelow(ctrl_.ctrlRect.Get()) ? *ctrl_.ctrlRect : *ctrl_.sceneRect;
    if (auto place = consequences.Nearest(point, area)) return *place;
    // If nothing visible happens, a small thing draws the item to its middle and a large one
    // leaves it where it was dropped. At 200 by 340 it is the middle, at 200 by 350 the point.
    return std::max(target.node->Width(), target.node->Height()) < SMALL ? target.GetPicCenterWorldPosition() : point;
}

// For all that a case has no answer of its own to.
void CarriedItem::Refuse() {
    // The count runs through the texts in turn: refusals 0, 1 and 2 give the first, second and
    // third, and 3 the first again.
    static constexpr const char* WORDS[] = {"Case_text_refused1", "Case_text_refused2", "Case_text_refused3"};
    if (TargetCtrl* figure = ctrl_.GetCurTarget()) figure->Shrug();
    ShowCaseTip(WORDS[refusals_++ % std::size(WORDS)], TipsMode::decode);
}

void CarriedItem::SceneEnds() {
    // Take has hung the picture on the panel, so it is removed here by hand.
    if (curSelectPckItem) curSelectPckItem->node->Destroy();
}

}  // namespace cases
