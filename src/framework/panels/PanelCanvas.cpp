/*
 * Converts the phone's unsafe bands from screen pixels to canvas units and hands out the scene's
 * layers. InitCanvas has to come first, as it stores the bands and the screen height. The canvas
 * size is asked of the Scene at each call, so a canvas that grows is followed.
 */
#include "framework/panels/PanelCanvas.h"

#include <algorithm>

#include "engine/base/Enum.h"
#include "engine/base/Session.h"

void PanelCanvas::InitCanvas(std::optional<struct SaveArea> saveArea, float screenHeight) {
    saveAreaData = saveArea;
    screenHeight_ = screenHeight;
    for (int i = 0; i < 4; ++i) LayerNode(static_cast<Layer>(i))->SetName("Canvas_" + NameOf(static_cast<Layer>(i)));
}

Vec2 PanelCanvas::RealCanvasSize() const { return Session::Get<Scene>().CanvasSize(); }
Node* PanelCanvas::LayerNode(Layer layer) const { return &Session::Get<Scene>().On(layer); }
Node* PanelCanvas::CanvasRoot() const { return LayerNode(Layer::overlay); }

Vec2 PanelCanvas::SaveArea() const {
    float unsafe = saveAreaData ? static_cast<float>(saveAreaData->top + saveAreaData->bottom) : 0;
    // A canvas of 1080 by 1920 on a screen 2400 high, with bands of 100 and 50, gives 1350 by
    // 2250.
    return {RealCanvasSize().x / RealCanvasSize().y * screenHeight_, screenHeight_ - unsafe};
}

float PanelCanvas::GetSafeAreaTop() {
    // A band of 120 on a screen 2400 high and a canvas 1920 high gives 96 - 28 = 68. Without band
    // data the last result stands, at first -1.
    if (saveAreaData) tempTOP = std::max(saveAreaData->top / screenHeight_ * RealCanvasSize().y - 28, 0.0f);
    return tempTOP;
}

float PanelCanvas::GetSafeAreaBottom() {
    if (saveAreaData) tempBottom = saveAreaData->bottom / screenHeight_ * RealCanvasSize().y;
    return tempBottom;
}

Node* PanelCanvas::HotelHandleContent() {
    // Made when first asked for, and again if the Ref has become empty.
    if (!hotelHandleCon) {
        hotelHandleCon = LayerNode(Layer::top)->AddChild("HotelHandleParent");
        hotelHandleCon->SetAsFirst();
    }
    return hotelHandleCon.Get();
}

bool PanelCanvas::Visible(Node* topAnchor, Node* bottomAnchor) const {
    auto [low, high] = boundAnchors();
    // Heights alone count, and touching an edge is enough: a piece from -50 to 0 is visible, one
    // from -50 to -1 isn't.
    return topAnchor->Position().y >= low.y && bottomAnchor->Position().y <= high.y;
}
