#include "hotel/screens/progress/StarDetailPanel.h"

#include "framework/panels/UIPanelManager.h"
#include "framework/player/PropertyManager.h"
#include "hotel/economy/HotelCrossResources.h"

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
        bool isTheme = reward == StarRewardType::hotel_Terror || reward == StarRewardType::hotel_Sea;
        highest = &(isTheme ? themeDetailPool : optionPool).Take(scroll->content.Get());
        highest->Init(level, reward);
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

void StarDetailPanel::OnHide() {
    for (auto* pool : {&optionPool, &themeDetailPool}) {
        for (auto& row : pool->Used()) row->OnHide();
        pool->ReturnAll();
    }
}

}  // namespace hotel
