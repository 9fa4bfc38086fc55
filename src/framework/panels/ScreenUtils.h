#pragma once
#include "engine/base/Session.h"
#include "engine/touch/Input.h"

class Renderer;
class Texture;

// Questions to the screen as a whole: what lies under a point, where a finger is, how it all looks.
namespace ScreenUtils {

// The topmost T that takes touches there, or nullptr; and all of them, topmost first.
template <class T>
T* UiHitted(Vec2 point) {
    return Session::Get<Input>().HitComponent<T>(point);
}
template <class T>
std::vector<T*> UiHittedAll(Vec2 point) {
    return Session::Get<Input>().HitComponents<T>(point);
}

// False, and `position` stays as it is, while a mouse drags outside the screen on which it was pressed.
bool GetRelativeMousePositionForDrag(const TouchEvent& touch, Vec2& position);

// What the renderer draws now, as a texture that a RawImage can show. The height follows from the canvas.
std::shared_ptr<Texture> toTexture2D(Renderer& renderer, int width);

}  // namespace ScreenUtils
