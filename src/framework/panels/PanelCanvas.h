#pragma once
#include <array>
#include <optional>

#include "engine/scene/Scene.h"

// The heights of the screen's unsafe bands, in its own pixels, as the native library tells them.
struct SaveArea {
    int top = 0, bottom = 0;
    FIELDS(SaveArea, top, bottom)
};

// What panels lie on: its size, its four layers, and how much of it the phone's camera and edges cover.
class PanelCanvas {
public:
    // With what the phone says of its edges; the canvas may have grown since.
    void InitCanvas(std::optional<struct SaveArea> saveArea, float screenHeight);

    static constexpr Vec2 StandardSize = Scene::REFERENCE_SIZE;  // that screens are designed for
    Vec2 RealCanvasSize() const;
    float ScreenHeight() const { return screenHeight_; }  // in its own pixels
    Vec2 CanvasScale() const { return {1, 1}; }
    Vec2 SaveArea() const;  // what is safe of the screen, in its own pixels
    float GetSafeAreaTop();
    float GetSafeAreaBottom();
    // The hub's lower bar, which the screens inside the hub leave free.
    float MAIN_BOTTOM_HEIGHT() { return 158 + GetSafeAreaBottom(); }

    Node* CanvasRoot() const;
    Node* LayerNode(Layer layer) const;
    Node* HotelHandleContent();  // below everything on the top layer

    // The lower left and the upper right corner of what is seen.
    std::array<Vec2, 2> boundAnchors() const { return {Vec2{}, RealCanvasSize()}; }
    bool Visible(Node* topAnchor, Node* bottomAnchor) const;
    float FixRectWithCanvas(float value) const { return value; }
    float FixRectWithHotel(float value) const { return value * hotelScale; }
    float hotelScale = 1;

private:
    Ref<Node> hotelHandleCon;
    std::optional<struct SaveArea> saveAreaData;
    float screenHeight_ = 1920;
    float tempTOP = -1, tempBottom = -1;
};
