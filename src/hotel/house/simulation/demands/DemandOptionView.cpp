/*
 * Keeps one pooled entry for each room and seat with an open demand, and makes the list as tall as
 * its entries. Messages reach the methods through Invoke; Add takes an entry from the pool, and
 * Remove or Clear parks it under tempTran for a later demand. A tap on an entry sends its demand
 * on as Hotel_serviceMode. The guide bubble of the first alarm goes with a tap or when an entry is
 * removed.
 */
#include "hotel/house/simulation/demands/DemandOptionView.h"

#include "doors/HotelPanel.h"
#include "engine/scene/LayoutGroup.h"
#include "engine/touch/ScrollView.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/TutorialManager.h"
#include "framework/widgets/TextBlend.h"
#include "hotel/economy/HotelResources.h"
#include "hotel/house/simulation/Commands.h"
#include "hotel/house/simulation/demands/DemandOption.h"
#include "hotel/house/simulation/figures/Walk.h"
#include "hotel/records/ModuleCommand.h"
#include "platform/language/I18n.h"

namespace hotel {

COMPONENT(DemandOptionView)

constexpr float OPTION_SIZE = 166, ATTENT_WIDHT = 480;
constexpr Vec2 ATTENT_MARGIN{60, 50};
constexpr size_t OPTIONS_IN_VIEW = 3;

void DemandOptionView::Init(const Args&) {
    attentShow = false;
    attentGuideObj->SetActive(false);
    Clear();
}

void DemandOptionView::Invoke(int id, const Args& args) {
    switch (id) {
        case ModuleCommand::Demand_View_add:
            if (args[0].Is<std::shared_ptr<DemandCommand>>()) Add(args[0].As<std::shared_ptr<DemandCommand>>());
            return;
        case ModuleCommand::Demand_View_remove: return Remove(args.Get<int>(0), args.Get(1, NO_SEAT));
        case ModuleCommand::Demand_View_refresh:
            return Refresh(args.Get<int>(0), args.Get<int>(1), *args.Get<std::shared_ptr<ServiceData>>(2));
        case ModuleCommand::Demand_View_attent: return Attent(args.Get<int>(0), args.Get<int>(1), args.Get<bool>(2));
    }
}

void DemandOptionView::Add(const std::shared_ptr<DemandCommand>& demand) {
    if (!demand) return;
    // A second demand for the same seat adds no entry; Refresh is the way to change what an entry
    // shows.
    if (!Find(demand->roomID, demand->seatIndex)) {
        if (!optionPool) optionPool.emplace(&*optionPrefab, &*tempTran);
        DemandOption* option = optionPool->PopOne();
        PutUnder(option->node, &*viewScrllRect->content);
        option->Init(*demand->data, HotelResources::I().GetVisitorDisplayData(demand->visitorID).get());
        // Replaces the callback from the entry's former use, which would still lead to the earlier
        // demand.
        option->ClickCall = {this, [this, demand] {
            HideAttent();
            UIPanelManager::I().Notification(Hotel_serviceMode, demand);
        }};
        optionPair[{demand->roomID, demand->seatIndex}] = option;
    }
    FixContentSize();
}

void DemandOptionView::Remove(int room, int seat) {
    DemandOption* option = Find(room, seat);
    if (!option) return;
    Park(*option);
    optionPair.erase({room, seat});
    FixContentSize();
    HideAttent();
}

void DemandOptionView::Refresh(int room, int seat, const ServiceData& service) {
    if (DemandOption* option = Find(room, seat)) option->RefreshServiceData(service);
}

void DemandOptionView::Attent(int room, int seat, bool value) {
    if (DemandOption* option = Find(room, seat)) option->Attent(value);
    if (!TutorialManager::FirstTime(&TutorialData::hotel_demandAttent)) return;
    attentShow = true;
    attentGuideObj->SetActive(true);
    OnRefreshText();
}

void DemandOptionView::OnRefreshText() {
    if (!attentShow) return;
    attentGuideText->SetText(I18n::GetText("Guide_taobao_02"));
    // The layout must come first, as the bubble's size is taken from the text's node.
    attentGuideText->SetLayoutWithFixed(TextBlend::Axis::Horizontal, ATTENT_WIDHT);
    attentRect->SetSize(attentGuideText->node->Size() + ATTENT_MARGIN);
}

void DemandOptionView::HideAttent() {
    attentShow = false;
    attentGuideObj->SetActive(false);
}

void DemandOptionView::Clear() {
    for (auto& [seat, option] : optionPair) Park(*option);
    optionPair.clear();
    FixContentSize();
}

void DemandOptionView::DeleCache() {
    Clear();
    // Clear has just parked the shown entries here, so they go with the spare ones. The next Add
    // builds a new pool.
    tempTran->DestroyChildren();
    optionPool.reset();
}

DemandOption* DemandOptionView::Find(int room, int seat) const {
    auto found = optionPair.find({room, seat});
    return found == optionPair.end() ? nullptr : found->second.Get();
}

// Needs the pool, which exists whenever there is an entry, since only Add makes them. The alarm
// ends here, so no endless tween runs on a parked entry.
void DemandOptionView::Park(DemandOption& option) {
    option.Attent(false);
    option.node->SetParent(&*tempTran);
    optionPool->PushOne(&option);
}

void DemandOptionView::FixContentSize() {
    // With a spacing of 10 and paddings of 8 and 8, five entries give a content of 5 * 166 + 4 *
    // 10 + 16 = 886, while the viewport stops at three: 498 + 20 + 16 = 534.
    auto heightOf = [this](size_t options) {
        auto count = static_cast<float>(options);
        return count * OPTION_SIZE + (count - 1) * optionLayout->spacing +
               static_cast<float>(optionLayout->padding.top + optionLayout->padding.bottom);
    };
    viewScrllRect->content->SetHeight(heightOf(optionPair.size()));
    viewScrllRect->Viewport().SetHeight(heightOf(std::min(optionPair.size(), OPTIONS_IN_VIEW)));
    viewScrllRect->content->SetAnchoredY(0);
}

}  // namespace hotel
