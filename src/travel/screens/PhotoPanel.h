/*
 * Declares the album screen and its cell. The list gets its prefab and the parameters for an index
 * from the panel, which answers from AllPhoto, while the cell asks the travel data how to mark
 * itself.
 */
#pragma once
#include "framework/panels/UIPanelBase.h"
#include "framework/widgets/TextBlend.h"
#include "travel/screens/PhotoCell.h"

namespace travel {

class PhotoPrefab : public PhotoCell {
public:
    void Refresh(const Args&) override;

private:
    Ref<Node> selectable, selected;
    FIELDS(PhotoPrefab, selectable, selected)
};

// The album. Photos that are deleted stay as dark cells until it is opened again.
class PhotoPanel : public UIPanelBase, public ItemManager {
public:
    void OnAwake() override;
    void OnStart() override;
    void InitLayout() override;
    void UpdatePanel() override;
    // Besides the text, this also decides whether the delete button shows.
    void UpdateText() override { RefreshConfirm(); }
    void OnHide() override;
    bool Escape() override;
    const Node* Prefab() override { return photoPrefab.Get(); }
    Args GetEntityParams(int index) override;

private:
    void SetDeleting(bool on);
    void RefreshAll();
    void RefreshConfirm();
    void Tap(Photo photo, int index);

    Ref<Node> guideText, photoPrefab, topContent, page;
    Ref<TextBlend> deleConfirmText;
    Ref<RecycleScrollRect> scrollRect;
    Ref<ButtonPro> closeBtn, deleBtn, deleSelectBtn, deleCancelBtn, deleConfirmBtn;
    // Filled in UpdatePanel and left alone until the next one, so the indexes given to cells stay
    // valid while photos are deleted.
    std::vector<Photo> AllPhoto;
    bool tutFlag = false;  // the guide led here
    FIELDS(PhotoPanel, guideText, photoPrefab, topContent, page, deleConfirmText, scrollRect, closeBtn, deleBtn, deleSelectBtn,
           deleCancelBtn, deleConfirmBtn)
};

}  // namespace travel
