/*
 * Runs the album in two modes: a tap opens a photo or, while deleting, passes its hash to
 * PhotoDeleSelect. The mode and the selection live in the travel data, not in the panel, so
 * buttons and cells are redrawn from there after a change. The list itself is fixed when the panel
 * updates.
 */
#include "travel/screens/PhotoPanel.h"

#include "framework/panels/UIPanelManager.h"
#include "framework/player/TutorialManager.h"
#include "platform/language/I18n.h"
#include "travel/logic/TravelDataManager.h"
#include "travel/logic/UICommon.h"

namespace travel {

COMPONENT(PhotoPrefab)
COMPONENT(PhotoPanel)

void PhotoPrefab::Refresh(const Args&) {
    PhotoState state = Data().GetPhotoState(photoData->Hash());
    SetGone(state == PhotoState::deleted);
    // Each mark belongs to one state, so both are off in any other, deleted included.
    selectable->SetActive(state == PhotoState::selectable);
    selected->SetActive(state == PhotoState::selected);
}

void PhotoPanel::OnAwake() {
    On(Photo_CtrlPhoto, {this, [this](std::optional<int> cell) {
        // With a cell, the notice concerns that photo; without one, the delete button and its
        // count.
        if (cell) RefreshCell(*scrollRect, cell);
        else RefreshConfirm();
    }});
}

void PhotoPanel::OnStart() {
    closeBtn->onClick.Add({this, [this] { HideThis(); }});
    deleBtn->onClick.Add({this, [this] { SetDeleting(true); }});
    deleCancelBtn->onClick.Add({this, [this] { SetDeleting(false); }});
    deleSelectBtn->onClick.Add({this, [this] {
        if (AllPhoto.empty()) ShowTip("Travel_text_selectphoto");
        Data().PhotoDeleSelect(AllPhoto);
        RefreshAll();
    }});
    deleConfirmBtn->onClick.Add({this, [this] { Data().PhotoCacheDele(), RefreshAll(); }});
}

void PhotoPanel::InitLayout() {
    UIPanelBase::InitLayout();
    PlaceTopBar(*topContent, page.Get());
}

void PhotoPanel::UpdatePanel() {
    SetDeleting(false);
    AllPhoto = FirstOf(*Data().AllPhotoSaveData, Common::PHOTO_MAX_COUNT + 1);
    guideText->SetActive(AllPhoto.empty());
    StartList(*scrollRect, this, {static_cast<int>(AllPhoto.size()), ItemLayout::Grid, {478, 379}, {27, 36}, {40, 40, 50, 50}});
    // Read before EndGuideStep, while the guide can still be at this step; OnHide uses the answer.
    tutFlag = UIPanelManager::I().NotificationFunc(Tutorial_mode) == TutMode::travel_photo;
    EndGuideStep(TutMode::travel_photo);
}

Args PhotoPanel::GetEntityParams(int index) { return {AllPhoto.at(index), PhotoCell::Tapped{this, &PhotoPanel::Tap}}; }

void PhotoPanel::Tap(Photo photo, int index) {
    if (!Data().PhotoSelecting()) return void(UIPanelManager::I().ShowPanel(PHOTO_DETAIL_PANEL, PhotoMode::photo, photo, index));
    Data().PhotoDeleSelect(photo->Hash());
    RefreshCell(*scrollRect, index);
}

void PhotoPanel::SetDeleting(bool on) {
    Data().PhotoOpenSelect(on);
    for (auto& button : {closeBtn, deleBtn}) button->node->SetActive(!on);
    for (auto& button : {deleSelectBtn, deleCancelBtn}) button->node->SetActive(on);
    RefreshAll();
}

void PhotoPanel::RefreshAll() {
    RefreshCell(*scrollRect, {});
    RefreshConfirm();
}

void PhotoPanel::RefreshConfirm() {
    int count = Data().PhotoDeleSecCount();
    // With nothing selected the button is gone, so an empty deletion can't be confirmed.
    deleConfirmBtn->node->SetActive(count > 0);
    deleConfirmText->SetText(I18n::GetFormattedText("Travel_button_deletephoto", {count}));
}

bool PhotoPanel::Escape() {
    // While deleting, the first press just leaves that mode, and the next one closes the album.
    if (Data().PhotoSelecting()) SetDeleting(false);
    else HideThis();
    return true;
}

void PhotoPanel::OnHide() {
    scrollRect->OnHide();
    // The mode is kept in the shared data and would outlast the panel, so it is ended here too.
    Data().PhotoOpenSelect(false);
    // FirstTime is asked only if the guide led here, and the exchange keeps a second hide from
    // pointing again.
    if (std::exchange(tutFlag, false) && TutorialManager::FirstTime(&TutorialData::travel_firstToLogin))
        PointAt(TutMode::travel_firstToLogin, HubButton::friends);
}

}  // namespace travel
