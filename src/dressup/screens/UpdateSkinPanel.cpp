/*
 * Shows the loading screen while the figures load, and marks the clock room's resources as ready
 * once they have arrived.
 */
#include "dressup/screens/UpdateSkinPanel.h"

#include "dressup/outfit/SkinStoreManager.h"
#include "framework/panels/UIPanelManager.h"

namespace dressup {

void UpdateSkinPanel::LoadFigure(Gender gender, float seconds, Action<> loaded) {
    UIPanelManager& panels = UIPanelManager::I();
    panels.ShowLoading();
    loadingTweener = Tween::Value(0, 1, seconds, {&panels, &UIPanelManager::SetLoadingProcess}).BindTo(this);
    Action<const std::vector<SkeletonAsset>&> arrived{this, [this, loaded] {
        loadingTweener.Kill();
        UIPanelManager::I().EndLoading();
        SkinStoreManager::I().ClockRoomResourcesReady = true;
        loaded();
    }};
    figures_ = Session::Get<Assets>().LoadAll<SkeletonAsset>(StoreFigure::Address(gender), arrived);
}

void UpdateSkinPanel::OnHide() {
    // Asked before Release, after which IsDone is false in any case; a load given up midway never
    // calls back, so the loading screen is closed here.
    if (!figures_.IsDone()) UIPanelManager::I().EndLoading();
    figures_.Release();
    SkinStoreManager::I().ClockRoomResourcesReady = false;
}

}  // namespace dressup
