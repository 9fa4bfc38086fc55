/*
 * Fills a wall frame from the album. While the sheet is open, a tapped photo changes the wall in
 * the data at once, and the house and the cells redraw; the upload waits until OnHide finds that
 * the wall differs from the copy taken at the first update. Closing is left to the house: Escape
 * just sends it a notice.
 */
#include "travel/screens/PhotoSelectPanel.h"

#include "framework/panels/UIPanelManager.h"
#include "travel/logic/TravelDataManager.h"
#include "travel/logic/TravelLogicManager.h"
#include "travel/logic/UICommon.h"

namespace travel {

COMPONENT(PhotoSelectPrefab)
COMPONENT(PhotoSelectPanel)

static std::map<int, std::string> WallNow() { return {Home().photoWall.begin(), Home().photoWall.end()}; }

void PhotoSelectPrefab::Refresh(const Args&) { useMark->SetActive(Data().FrameOf(photoData->Hash()).has_value()); }

void PhotoSelectPanel::OnStart() {
    closeBtn->onClick.Add({this, &PhotoSelectPanel::Escape});
    okBtn->onClick.Add({this, [this] { Escape(), Logic().OpenFriendPanel(); }});
}

void PhotoSelectPanel::Show(const Args& args) {
    std::tie(focusPhotoFrame) = PHOTO_SELECT_PANEL.Read(args);
    UIPanelBase::Show(args);
}

void PhotoSelectPanel::EnterAnimation() {
    constexpr float T_POSY = 456;
    TweenTarget->SetAnchoredY(-T_POSY);
    Tweener_ = Tween::AnchoredMoveY(TweenTarget.Get(), T_POSY, 0.5f).Ease(Ease::OutQuint).OnComplete({this, [this] {
        OnAnimationCompleted(PanelActionType::enter, false);
    }});
}

void PhotoSelectPanel::UpdatePanel() {
    // Later updates are ignored while the sheet is open, so the copy stays the original and the
    // list keeps its place.
    if (lastWall) return;
    lastWall = WallNow();
    photos = FirstOf(*Data().AllPhotoSaveData, Common::PHOTO_MAX_COUNT);
    guideObj->SetActive(photos.empty());
    StartList(*scrollRect, this, {static_cast<int>(photos.size()), ItemLayout::Grid, {316, 238}, {16, 16}, {20, 20, 35, 35}});
}

Args PhotoSelectPanel::GetEntityParams(int index) { return {photos.at(index), PhotoCell::Tapped{this, &PhotoSelectPanel::PhotoClick}}; }

void PhotoSelectPanel::PhotoClick(Photo photo, int) {
    if (!Data().ChangePhotoWall(focusPhotoFrame, photo)) return;
    UIPanelManager::I().Notification(House_RefreshFrame);
    // All cells in view, because the photo that was in the frame before may lose its mark as well.
    RefreshCell(*scrollRect, {});
}

bool PhotoSelectPanel::Escape() {
    UIPanelManager::I().Notification(House_PhotoWallEnd);
    return true;
}

void PhotoSelectPanel::OnHide() {
    scrollRect->OnHide();
    // Changing a frame from one photo to another and back leaves the maps equal, so nothing is
    // uploaded. The exchange also lets the next opening take a new copy.
    if (auto before = std::exchange(lastWall, {}); before && before != WallNow()) Logic().PhotoWallUpload();
}

}  // namespace travel
