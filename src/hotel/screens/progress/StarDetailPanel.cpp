#include "hotel/screens/progress/StarDetailPanel.h"

#include "doors/HotelPanel.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/PropertyManager.h"
#include "hotel/economy/HotelCrossResources.h"
#include "hotel/economy/HotelDataManager.h"
#include "hotel/records/HotelPanels.h"
#include "platform/language/I18n.h"

namespace hotel {

COMPONENT(StarDetailPanel)

constexpr float TOP_BAR_Y = 120, viewTop = 155;

void StarDetailPanel::OnAwake() {
    optionPool.Copies(optionObj.Get());
    themeDetailPool.Copies(themeDetailObj.Get());
}

void StarDetailPanel::InitLayout() {
    DialogPanel::InitLayout();
    float top = UIPanelManager::I().GetSafeAreaTop();
    topConRect->SetAnchoredPosition({0, -TOP_BAR_Y - top});
    scroll->Viewport().SetOffsets({0, UIPanelManager::I().GetSafeAreaBottom()}, {0, -viewTop - top});
}

void StarDetailPanel::UpdatePanel() {
    OnHide();
    ScrollTo(Spawn());
}

Node* StarDetailPanel::Spawn() {
    auto& levels = HotelCrossResources::GetStarDatas();
    int current = PropertyManager::UserStarLv();
    Node* focus = nullptr;
    StarRow* highest = nullptr;
    for (int level = 1; level < std::ssize(levels); ++level) {
        StarRewardType reward = levels[level].GetHotelRewardType();
        if (reward == StarRewardType::coinSp) continue;
        bool isTheme = !RoomOf(reward);
        highest = &(isTheme ? themeDetailPool : optionPool).Take(scroll->content.Get());
        highest->Init(level, reward);
        highest->chosen = {this, [this, level, reward] { LeadTo(level, reward); }};
        highest->node->SetAsFirst();
        if (level == current) focus = highest->node;
        if (isTheme && level > current) break;
    }
    if (highest) highest->ShowArrow(false);
    return focus;
}

void StarDetailPanel::ScrollTo(Node* row) {
    Node& ladder = *scroll->content;
    float view = scroll->Viewport().Height();
    ladder.SetHeight(std::max(ladder.Get<VerticalGroup>()->WantedSize(ladder.Width()).y, view));
    scroll->StopMoving();
    ladder.SetAnchoredY(row ? std::clamp(-row->LocalPosition().y - view / 2, 0.f, ladder.Height() - view) : 0);
}

// To the floor that the level has opened, or while there are floors to build below it, to the next of them.
void StarDetailPanel::LeadTo(int level, StarRewardType reward) {
    UIPanelManager& panels = UIPanelManager::I();
    if (level > PropertyManager::UserStarLv()) return panels.ShowTips(I18n::GetText("Hotel_text_starattention"));
    Close();
    auto& floors = HotelCrossResources::GetRoomDatas(true);
    auto isOpened = [=](auto& floor) { return floor->unlockLevelLimit == level && floor->roomType == RoomOf(reward); };
    auto isToBuild = [](auto& floor) {
        auto record = HotelDataManager::I().GetRoomSaveData(floor->ID, false);
        return !record || record->CurRoomState == RoomState::lock;
    };
    auto opened = std::ranges::find_if(floors, isOpened);
    if (opened == floors.end()) panels.ShowPanel(HOTEL_SWITCH_PANEL);  // it stands in another hotel
    else panels.Notification(Hotel_moveTo, (*std::find_if(floors.begin(), opened, isToBuild))->ID);
}

void StarDetailPanel::OnHide() {
    for (auto* pool : {&optionPool, &themeDetailPool}) {
        for (auto& row : pool->Used()) row->OnHide();
        pool->ReturnAll();
    }
}

}  // namespace hotel
