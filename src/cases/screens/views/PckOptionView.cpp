/*
 * Keeps a shelf of cells in step with what the player holds. Refresh takes a command that fills
 * the shelf, adds an item or removes one, and ArrangeCells then lays the rows out anew. Cells with
 * items sit in PckOptionPair and fillers in optionList; both come from optionPool, which Init
 * creates, so Init must run before Refresh. FlyIn carries a found thing to its cell and then runs
 * the command's callback.
 */
#include "cases/screens/views/PckOptionView.h"

#include <algorithm>

#include "cases/engine/records/DecodeCommon.h"
#include "cases/engine/triggers/GameUtility.h"
#include "cases/engine/triggers/JqTrigger.h"
#include "cases/screens/views/ItemPictures.h"
#include "framework/player/AudioManager.h"

namespace cases {

void PckOptionView::OnStart() { openBtn->onClick.Add({this, &PckOptionView::OpenBtnClick}); }

void PckOptionView::Init(Component& touched) {
    scroll->eventHelper = &touched;
    if (!optionPool) optionPool = std::make_unique<ObjPool<PckGridOption>>(cell->node, tempTran.Get());
    while (!PckOptionPair.empty()) Remove(std::string(PckOptionPair.begin()->first));
    if (isOpen) OpenBtnClick();
    ArrangeCells();
    detail->HideAtOnce();
}

// Closing an open shelf hides the detail as well, since OpenBtnClick does so.
void PckOptionView::CloseTips() { isOpen ? OpenBtnClick() : detail->Hide(); }

void PckOptionView::Fit(float heightOff) {
    bannerOFF = heightOff;
    shelf->SetOffsets({0, bannerOFF}, {});
    FitHeight();
}

Node* PckOptionView::GetFirstGridOption() { return PckOptionPair.empty() ? nullptr : PckOptionPair.begin()->second->node; }

void PckOptionView::OnDestrory() {
    for (auto& thing : std::exchange(gcList, {}))
        if (thing) thing->Destroy();
}

// ---- what is in it ----

void PckOptionView::Refresh(const PckItemCommand& command) {
    // A filling command may repeat tags that are already there; these keep their cells.
    if (command.initGrid) {
        for (const std::string& tag : command.tagList)
            if (!PckOptionPair.contains(tag)) AddCell(tag);
        ArrangeCells();
    } else if (command.ctrlType == PckItemCtrlType::add) {
        Add(command);
    } else if (std::find(command.tagList.begin(), command.tagList.end(), command.tag) == command.tagList.end()) {
        Remove(command.tag);  // the last of its kind
        ArrangeCells();
    }
}

void PckOptionView::Add(const PckItemCommand& command) {
    AudioManager::PlayOnce(SoundClip::Find("hse_finditem"), AudioType::decode);
    // After the flight the thing stays under this node, hidden, until OnDestrory destroys it.
    if (command.trigger && command.itemType == PckItemType::usable) gcList.push_back(command.trigger->node);
    auto* known = PckOptionPair.Get(command.tag);
    PckGridOption* target = known ? known->Get() : AddCell(command.tag);
    ArrangeCells();
    // A new cell stays blank while the thing is on its way, and FlyIn shows the picture on
    // arrival.
    if (!known) target->ShowPckItem(false);
    if (!known || (command.trigger && command.trigger->reuseItem)) FlyIn(command, target);
}

PckGridOption* PckOptionView::AddCell(const std::string& tag) {
    PckGridOption* added = optionPool->PopOne();
    PckOptionPair[tag] = added;
    added->Init(tag, MakeItemPicture(tag, added->node));
    return added;
}

void PckOptionView::Remove(const std::string& tag) {
    auto* known = PckOptionPair.Get(tag);
    if (!known) return;
    // The picture is released before the cell goes to the pool, from where it may return with
    // another tag or as a filler.
    RemoveItemPicture((*known)->curPckItem);
    Park(known->Get());
    PckOptionPair.erase(tag);
}

void PckOptionView::Park(PckGridOption* idle) {
    idle->node->SetParent(tempTran.Get());
    optionPool->PushOne(idle);
}

int PckOptionView::Columns() const {
    const GridGroup& grid = *contentTop;
    // A row of n cells has only n - 1 gaps, so one gap is added to the room before dividing. Width
    // 700, paddings of 20, gap 10 and cells of 120 give 670 / 130, so 5 columns.
    float room = node->Width() - grid.padding.left - grid.padding.right + grid.gap.x;
    // At least 1, because ArrangeCells divides by it.
    return std::max(1, static_cast<int>(room / (grid.gap.x + grid.cell.x)));
}

// Items in the order in which they were found, then empty cells up to the end of the row.
void PckOptionView::ArrangeCells() {
    // Fillers go back first, so the loop below can draw the same cells again.
    for (auto& filler : std::exchange(optionList, {})) Park(filler.Get());
    auto put = [this](PckGridOption* shown) {
        shown->node->SetParent(contentTop->node);
        shown->node->SetAsLast();
        shown->node->SetScale(1);
        shown->node->SetTag(DecodeCommon::PCK_ITEM_TAG);
    };
    for (auto& [tag, shown] : PckOptionPair) put(shown.Get());
    // Rounds up: 7 items in 5 columns make 2 rows and 3 fillers. Without items one row of fillers
    // remains.
    int columns = Columns(), items = static_cast<int>(PckOptionPair.size()), rows = std::max(1, (items + columns - 1) / columns);
    for (int i = items; i < columns * rows; ++i) {
        optionList.push_back(optionPool->PopOne());
        optionList.back()->Init("", nullptr);
        put(optionList.back().Get());
    }
    numObj->SetActive(items > 0);
    numText->SetText(std::to_string(items));
    openBtn->node->SetActive(items > columns);
}

// ---- flights ----

void PckOptionView::FlyIn(const PckItemCommand& command, PckGridOption* target) {
    constexpr float SECONDS = 0.5f;
    // With no thing in the scene or no picture to aim at, nothing flies, but the callback must
    // still run.
    if (!command.trigger || !target->curPckItem) {
        target->ShowPckItem(true);
        return command.animationCallBack();
    }
    Node* thing = command.trigger->node;
    // Noted before the flight changes it, so that PutBack can restore it.
    Vec2 before = thing->Scale();
    thing->SetParent(node);
    // The thing ends as wide as the picture in the cell: a picture 232 wide at scale 0.5 measures
    // 116, so a thing 58 wide grows to scale 2.
    float scale = target->curPckItem->node->Scale().x * target->curPckItem->node->Width() / thing->Width();
    Run(node, GameUtility::MoveTo(thing, target->node, {scale, scale}, SECONDS,
                                  {target, [target, before, trigger = command.trigger, arrived = command.animationCallBack] {
        // Hidden before PutBack, which switches a reusable thing on again.
        trigger->node->SetActive(false);
        target->ShowPckItem(true);
        if (trigger->reuseItem) PutBack(*trigger, before);
        arrived();
    }}));
}

// It can be taken once more.
void PckOptionView::PutBack(JqTrigger& trigger, Vec2 scale) {
    Node& thing = *trigger.node;
    trigger.found = false;
    // The parent comes first, since the sibling index counts among its children.
    thing.SetParent(trigger.packItemOriParent.Get());
    thing.SetPosition({trigger.packItemOriPos.x, trigger.packItemOriPos.y});
    thing.SetSiblingIndex(static_cast<size_t>(trigger.packItemOriIndex));
    thing.SetScale(scale);
    thing.SetActive(true);
    trigger.ChangeRaycast(trigger.packItemRaycastTarget);
}

// ---- a closer look ----

void PckOptionView::ShowTips(const std::string& tag) {
    auto* shown = tag.empty() ? nullptr : PckOptionPair.Get(tag);
    if (!shown) return;
    int place = 0;
    for (auto& [other, option] : PckOptionPair) {
        if (other == tag) break;
        ++place;
    }
    // The last two columns open to the left. With 5 columns, places 0 to 2 open to the right, 3
    // and 4 to the left, and place 5 starts the next row as 0.
    detail->Show((*shown)->node->Position(), place % Columns() < Columns() - 2, tag);
}

// ---- opened and closed ----

void PckOptionView::OpenBtnClick() {
    isOpen = !isOpen;
    detail->Hide();
    arrow->SetScale({1, isOpen ? -1.0f : 1.0f});
    FitHeight();
}

void PckOptionView::FitHeight() {
    constexpr float AROUND_THE_CELLS = 99;
    // Closed, the shelf is one cell high however many rows there are.
    float cells = isOpen ? contentTop->PreferredHeight() : contentTop->cell.y;
    node->SetHeight(bannerOFF + AROUND_THE_CELLS + cells);
}

COMPONENT(PckOptionView)

}  // namespace cases
