#include "hotel/screens/levelup/HotelLevelUpPanel.h"

#include "framework/panels/CurvesManager.h"
#include "framework/panels/UIPanelManager.h"
#include "hotel/records/HotelPanels.h"

namespace hotel {

COMPONENT(HotelLevelUpPanel)

constexpr float T_POSY = 559;

void HotelLevelUpPanel::OnAwake() { On(LvUp_open, {this, &HotelLevelUpPanel::Open}); }

void HotelLevelUpPanel::OnStart() {
    closeBtn->onClick.Add({this, [this] { HideThis(); }});
    backBtn->onClick.Add({this, [this] { Open(FurnitureType::None, 0); }});
}

void HotelLevelUpPanel::Show(const Args& args) {
    std::tie(curRoomSaveData) = HOTEL_LEVEL_UP_PANEL.Read(args);
    UIPanelBase::Show(args);
}

void HotelLevelUpPanel::OnHide() { UIPanelManager::I().Notification(Hotel_LvUpMode_exit); }

void HotelLevelUpPanel::Open(FurnitureType type, int index) {
    backBtn->node->SetActive(type != FurnitureType::None);
    view->Init(curRoomSaveData);
    view->RefreshView(type, index);
}

void HotelLevelUpPanel::EnterAnimation() {
    TweenTarget->SetAnchoredY(-T_POSY);
    Tweener_ = Tween::AnchoredMoveY(TweenTarget.Get(), T_POSY, CurvesManager::PANEL_ENTER_DURATION)
                   .Ease(CurvesManager::PANEL_ENTER_EASE)
                   .OnComplete({this, [this] { OnAnimationCompleted(PanelActionType::enter, false); }});
}

}  // namespace hotel
