#pragma once
#include "engine/draw/Image.h"
#include "travel/screens/TravelDisplayManager.h"

namespace travel {

// Draws a group photo from its record.
class PhotoHandle : public MonoBase {
public:
    static constexpr Vec2 STANDARD_SIZE{400, 300};

    void InitDisplay(const PhotoData& photo, float width, float posY);
    void OnHide() override;

private:
    Ref<Image> baseImg;
    std::vector<TravelDisplayManager::Piece> roleStatues;
    FIELDS(PhotoHandle, baseImg)
};

// The place where a screen shows one photo at a time.
class PhotoSlot {
public:
    void Show(const PhotoData& photo, Node* parent, float width, float posY);  // behind the parent's other children
    void Clear() { Display().Push(view_); }

private:
    TravelDisplayManager::Piece view_;
};

}  // namespace travel
