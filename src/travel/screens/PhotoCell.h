#pragma once
#include "framework/widgets/ButtonPro.h"
#include "framework/widgets/RecycleScrollRect.h"
#include "travel/screens/PhotoHandle.h"

namespace travel {

// A photo in a long list. It is shown with the photo, and with what a tap on it does.
class PhotoCell : public IItemEntity {
public:
    using Tapped = Action<Photo, int>;  // and the cell's index

    void Woken() override;
    void ItemShow(const Args& args) override;
    void ItemHide() override { photoHandle.Clear(); }

protected:
    void SetGone(bool gone);  // dark, and no longer to be tapped

    Photo photoData;

private:
    Ref<ButtonPro> btn;
    Ref<Image> maskImg;
    Optional<Node> grayMask;
    float detailWidth = 0, posY = 0;
    PhotoSlot photoHandle;
    Tapped clickCall;
    FIELDS(PhotoCell, btn, maskImg, grayMask, detailWidth, posY)
};

void RefreshCell(const RecycleScrollRect& list, std::optional<int> index, const Args& args = {});  // if it is seen; none: all that are
void StartList(RecycleScrollRect& list, auto* owner, const LayoutData& layout) {
    list.OnHide();
    list.node->SetActive(layout.count > 0);
    if (layout.count == 0) return;
    list.Init(owner, layout);
    list.FocusItem(0);
}

}  // namespace travel
