#pragma once
#include "doors/HotelTypes.h"
#include "engine/draw/Image.h"
#include "engine/motion/Tween.h"
#include "framework/panels/MonoBase.h"

namespace hotel {

enum class HighLightState { none, lock, lock_focus, display, focus };

// What is tapped to build or exchange a piece of furniture: a plus over an empty place, a frame while decorating.
class FurnitureHighLight : public MonoBase {
public:
    int RoomID = 0;
    FurnitureType FType{};
    int FuncIndex = 0;

    void Show(HighLightState state);
    void Hide() { node->SetActive(false); }
    void Focus(bool value);
    HighLightState State() const { return curState; }

    // Blinks the picture of what belongs here: a guest needs it.
    void Attent();
    void AttentHide();

private:
    void UpdateState(HighLightState state);
    void ShowAttentSprite(size_t index);

    Ref<Node> btnArrowObj, addObj, norAdd;
    std::vector<Ref<Node>> frameObjs;  // the plain frame, then the two of the focus
    Ref<Image> attentImg;
    std::vector<Picture> attentSprites;

    HighLightState curState = HighLightState::none;
    Tween tweener;

public:
    FIELDS(FurnitureHighLight, btnArrowObj, addObj, norAdd, frameObjs, attentImg, attentSprites)
};

}  // namespace hotel
