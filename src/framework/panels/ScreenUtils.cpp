/*
 * Answers from the scene's root and the renderer's picture; a drag's position is the touch's own,
 * taken over while the root contains it.
 */
#include "framework/panels/ScreenUtils.h"

#include "engine/draw/Renderer.h"
#include "engine/draw/Texture.h"
#include "engine/scene/Scene.h"

bool ScreenUtils::GetRelativeMousePositionForDrag(const TouchEvent& touch, Vec2& position) {
    if (!Session::Get<Scene>().Root().ContainsPoint(touch.position)) return false;
    position = touch.position;
    return true;
}

std::shared_ptr<Texture> ScreenUtils::toTexture2D(Renderer& renderer, int width) {
    return std::make_shared<Texture>(renderer.Picture(width));
}
