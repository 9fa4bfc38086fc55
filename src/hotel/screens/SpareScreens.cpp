// How play scripts reach the screens and cells that nothing in the game leads to. The hotel has to be on the screen.
#include "engine/base/PlayCommand.h"
#include "engine/scene/Template.h"
#include "framework/panels/UIPanelManager.h"
#include "hotel/economy/HotelDataManager.h"
#include "hotel/economy/HotelResources.h"
#include "hotel/house/building/furniture/FurnitureOptions.h"
#include "hotel/records/HotelPanels.h"
#include "hotel/screens/HotelPanel.h"
#include "hotel/screens/decoration/SuitEntrance.h"
#include "hotel/screens/decoration/WholeFurnitureDisplayOption.h"
#include "hotel/screens/progress/StarOption.h"
#include "hotel/screens/services/ServiceOption.h"

namespace hotel {

namespace {

std::shared_ptr<ServiceData> ServiceNamed(const std::string& id) {
    if (auto service = HotelResources::I().GetServiceData(id)) return service;
    throw PlayFailure("a service", id);
}

void OpenProduction(const PlayWords&) {
    auto* screen = dynamic_cast<HotelPanel*>(UIPanelManager::I().Live(HOTEL_PANEL.name));
    if (!screen) throw PlayFailure("the hotel's screen", "none");
    screen->OpenProduction();
}

void Improve(const PlayWords& words) {
    auto room = HotelDataManager::I().GetRoomSaveData(std::stoi(words.at(0)), true);
    UIPanelManager::I().ShowPanel(HOTEL_LEVEL_UP_PANEL, room);
    UIPanelManager::I().Notification(LvUp_open,
                                     words.size() > 1 ? room->Pieces().at(std::stoi(words[1]))->FurnitureType : FurnitureType::None, 0);
}

// One of each on a board. A tap on a cell shows its name as a tip.
void ShowCells(const PlayWords&) {
    Node* board = Session::Get<Templates>().Get("hotel/screens/SpareCells").Make(UIPanelManager::I().LayerNode(PanelLayer::top));
    auto tipOf = [](Node* cell) { return Action<>{cell, [cell] { UIPanelManager::I().ShowTips(cell->Name()); }}; };

    const char* ids[] = {"xq_sw_pizza", "xq_sw_hanbao", "xq_yl_toy"};
    std::vector<ServiceOption*> services = board->AllInTree<ServiceOption>();
    for (size_t i = 0; i < services.size(); ++i) {
        services[i]->Init(ServiceNamed(ids[i]));
        services[i]->UpdateOptionState(i == 0 ? ServiceOptionState::lock : ServiceOptionState::unlock);
        services[i]->BtnClickCall = {board, [tipOf](ServiceCell::Service, Node* cell) { tipOf(cell)(); }};
    }
    services.back()->SetProcess(0.6f, 7);

    for (auto* piece : board->AllInTree<WholeFurnitureDisplayOption>()) {
        piece->Focus(piece->node->Name() == "forSale" ? OptionState::lock : OptionState::use);
        piece->BtnClickCall = tipOf(piece->node);
    }
    for (auto* piece : board->AllInTree<FurnitureOption>()) piece->BtnClickCall = tipOf(piece->node);
    board->GetInTree<FurnitureLogoOption>()->InitDisplay(Picture::Find("hotel_furniture/ft_xy_hua"), FurnitureType::painting);
    board->GetInTree<FurniturePreOption>()->Init(Picture::Find("hotel_furniture/ft_aj_shafa"));
    board->GetInTree<StarOption>()->Init({});
    SuitEntrance* banner = board->GetInTree<SuitEntrance>();
    banner->InitDisplay(banner->node->Width(), {0, 1, 2}, tipOf(banner->node));
}

}  // namespace

PLAY_COMMAND("hotel production", "", OpenProduction)
PLAY_COMMAND("hotel improve", "ROOM [PIECE]", Improve)
PLAY_COMMAND("hotel cells", "", ShowCells)
PLAY_COMMAND("hotel service", "PANEL SERVICE",
             [](const PlayWords& words) { UIPanelManager::I().ShowPanel(words.at(0), {ServiceNamed(words.at(1))}); })

}  // namespace hotel
