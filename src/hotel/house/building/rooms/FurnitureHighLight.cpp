/*
 * Switches the plus, the arrow and the frames over a piece of furniture according to one state,
 * curState. UpdateState is the one place that writes it; Show sets any state, while Focus only
 * moves between the plain and focused form of the same kind. Attent plays a pulse on top that
 * swaps the normal plus for a picture, and AttentHide undoes the swap.
 */
#include "hotel/house/building/rooms/FurnitureHighLight.h"

#include "framework/base/ModuleType.h"
#include "hotel/records/HotelEnums.h"

namespace hotel {

namespace {
size_t SpriteOf(FurnitureType type) {
    switch (type) {
        case FurnitureType::Terror_Bed: return SpriteOf(FurnitureType::bed);
        case FurnitureType::Terror_Tub: return 6;
        case FurnitureType::Terror_Sofa: return SpriteOf(FurnitureType::sofa);
        // Types outside this range get picture 0, the same one that the pulse ends on.
        default: return type >= FurnitureType::bathCurtain && type <= FurnitureType::ceilingLamp ? static_cast<size_t>(type) : 0;
    }
}
}  // namespace

COMPONENT(FurnitureHighLight)

void FurnitureHighLight::Show(HighLightState state) {
    node->SetActive(true);
    UpdateState(state);
    // Ends a pulse left from before, so the normal plus is back in place.
    AttentHide();
}

void FurnitureHighLight::Focus(bool value) {
    using enum HighLightState;
    if (curState == lock || curState == lock_focus) UpdateState(value ? lock_focus : lock);
    else if (curState == display || curState == focus) UpdateState(value ? focus : display);
}

void FurnitureHighLight::UpdateState(HighLightState state) {
    using enum HighLightState;
    curState = state;
    // Frame 0 belongs to display and the others to focus; in the lock states no frame is on.
    for (size_t i = 0; i < frameObjs.size(); ++i) frameObjs[i]->SetActive(state == (i == 0 ? display : focus));
    addObj->SetActive(state == lock || state == lock_focus);
    btnArrowObj->SetActive(state == lock_focus);
}

void FurnitureHighLight::Attent() {
    constexpr float STEP = 0.15f, HOLD = 5, START_SCALE = 0.5f;
    constexpr int FADES = 6;
    tweener.Kill();
    // An occupied place doesn't blink, but a pulse already running has been killed by now.
    if (curState == HighLightState::display || curState == HighLightState::focus) return;
    norAdd->SetActive(false);
    attentImg->node->SetActive(true);
    attentImg->node->SetScale(START_SCALE);
    ShowAttentSprite(SpriteOf(FType));

    Sequence pulse;
    pulse.Append(Tween::Scale(attentImg->node, START_SCALE, 1, STEP))
        .Append(Tween::Alpha(attentImg.Get(), 0, STEP).Loops(FADES, Loop::yoyo))
        .AppendCall({this, [this] { ShowAttentSprite(0); }})
        .Append(Tween::Scale(attentImg->node, START_SCALE, 1, STEP))
        .AppendPause(HOLD);
    tweener = pulse.SetModuleType(ModuleType::Hotel).OnComplete({this, &FurnitureHighLight::AttentHide});
}

void FurnitureHighLight::ShowAttentSprite(size_t index) {
    attentImg->SetPicture(attentSprites.at(index));
    attentImg->SetNativeSize();
    // Brings back full colour, since the fades or a killed pulse may have left the picture
    // transparent.
    attentImg->SetColor({});
}

void FurnitureHighLight::AttentHide() {
    tweener.Kill();
    attentImg->node->SetActive(false);
    norAdd->SetActive(true);
}

}  // namespace hotel
