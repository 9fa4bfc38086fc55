/*
 * Enlarges one photo: it starts at the position and size it was given, grows to the panel's width,
 * and shrinks back to where it came from before the panel hides.
 */
#include "cases/chat/TAVGImagePanel.h"

#include "cases/chat/TAVGCommon.h"
#include "engine/touch/Input.h"

namespace cases {

COMPONENT(TAVGImagePanel)

void TAVGImagePanel::Show(const Args& args) {
    auto [photo, position, size] = TAVG_IMAGE_PANEL.Read(args);
    UIPanelBase::Show(args);
    dim->SetAlpha(0);
    scaleImage->SetPicture(photo);
    scaleImage->node->SetScale(1);
    scaleImage->node->SetSize(size);
    scaleImage->node->SetPosition(position);
    oriLocalPos = scaleImage->node->LocalPosition();
    // A photo 300 wide on a panel 900 wide grows by 3. The floor of 1 keeps a zero width from
    // dividing.
    Zoom(0.72f, {}, node->Width() / std::max(size.x, 1.0f), {this, [this] { dim->takesTouches = true; }});
}

void TAVGImagePanel::ZoomOut() {
    // dim takes touches only once the zoom in has ended, so a tap or Escape during either zoom
    // does nothing.
    if (!dim->takesTouches) return;
    TheInput().WindowsChange();
    Zoom(0, oriLocalPos, 1, {this, [this] { HideThis(); }});
}

void TAVGImagePanel::Zoom(float darkness, Vec2 position, float scale, Action<> then) {
    constexpr float ANIM_DUA = 0.2f;
    dim->takesTouches = false;
    zooming.Kill();
    Sequence all;
    all.Append(Tween::Alpha(dim.Get(), darkness, ANIM_DUA));
    all.Join(Tween::LocalMove(scaleImage->node, position, ANIM_DUA).Ease(Ease::Flash));
    all.Join(Tween::Scale(scaleImage->node, scale, ANIM_DUA).Ease(Ease::Flash));
    zooming = all.OnComplete(std::move(then));
}

}  // namespace cases
