#pragma once
#include "framework/panels/UIPanelBase.h"
#include "travel/screens/PhotoCell.h"

namespace travel {

class PhotoSelectPrefab : public PhotoCell {
public:
    void Refresh(const Args&) override;

private:
    Ref<Node> useMark;
    FIELDS(PhotoSelectPrefab, useMark)
};

// The sheet of photos from which a frame of the house is filled. The house opens and closes it.
class PhotoSelectPanel : public UIPanelBase, public ItemManager {
public:
    void OnStart() override;
    void Show(const Args& args) override;
    void EnterAnimation() override;
    void UpdatePanel() override;
    void OnHide() override;
    bool Escape() override;
    const Node* Prefab() override { return photoPrefab.Get(); }
    Args GetEntityParams(int index) override;

private:
    void PhotoClick(Photo photo, int index);

    Ref<Node> guideObj, photoPrefab;
    Ref<ButtonPro> okBtn, closeBtn;
    Ref<RecycleScrollRect> scrollRect;
    std::vector<Photo> photos;
    int focusPhotoFrame = 0;
    std::optional<std::map<int, std::string>> lastWall;  // as it was when the sheet opened
    FIELDS(PhotoSelectPanel, guideObj, photoPrefab, okBtn, closeBtn, scrollRect)
};

}  // namespace travel
