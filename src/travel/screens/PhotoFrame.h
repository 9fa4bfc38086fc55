/*
 * Holds what a wall frame needs between calls: the tap action given to InitDisplay and the hash of
 * the drawn photo.
 */
#pragma once
#include "framework/widgets/ButtonPro.h"
#include "travel/screens/PhotoHandle.h"

namespace travel {

// A frame on the wall of the house.
class PhotoFrame : public MonoBase {
public:
    void Woken() override {
        btn->onClick.Add({this, [this] { clickCall(); }});
    }
    void InitDisplay(const Photo& photo, Action<> tapped, bool isGuest);
    void Focus(bool on);
    // A null photo clears both the picture and the hash, so the next photo is drawn anew even if
    // it is the same.
    void OnHide() override { Refresh(nullptr); }

private:
    void Refresh(const Photo& photo);

    Ref<ButtonPro> btn;
    Ref<Node> highlight, window;
    Ref<Image> detailBgImg, addImg;
    Action<> clickCall;
    std::optional<std::string> shown;  // the photo's hash
    PhotoSlot photoHandle;
    FIELDS(PhotoFrame, btn, highlight, window, detailBgImg, addImg)
};

}  // namespace travel
