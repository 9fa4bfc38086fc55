/*
 * Merges several images into one texture on the CPU. Started collects the active
 * GraphicMergeOrigins, fits the node around them and notes where each one lies. From then on
 * LateFrame repaints whenever changeFlag is set, which an origin does as its mesh is rebuilt.
 */
#include "framework/widgets/GraphicMerge.h"

#include "engine/draw/Texture.h"

COMPONENT(GraphicMerge)
COMPONENT(GraphicMergeOrigin)

// Stretches the image's picture over its size, on top of what is there.
static void Paint(Pixels& canvas, const Image& image, Vec2 lowerLeft) {
    static constexpr uint8_t WHITE[] = {255, 255, 255, 255};
    auto pixels = image.picture ? image.picture.Read() : nullptr;
    if (pixels && pixels->bytes.empty()) return;
    const Color& color = image.color;
    // The tint is multiplied by alpha beforehand and lies in the byte order of the pixels, blue
    // first.
    const float tint[] = {color.b * color.a, color.g * color.a, color.r * color.a, color.a};
    int width = int(std::lround(image.node->Width())), height = int(std::lround(image.node->Height()));
    // Canvas rows count from the top, places from the bottom: an image 30 high at 20 on a canvas
    // of 100 starts at row 50.
    int left = int(std::lround(lowerLeft.x)), top = canvas.height - int(std::lround(lowerLeft.y)) - height;
    for (int y = std::max(0, -top); y < std::min(height, canvas.height - top); ++y)
        for (int x = 0; x < std::min(width, canvas.width - left); ++x) {
            const uint8_t* from = pixels ? pixels->At(x * pixels->width / width, y * pixels->height / height) : WHITE;
            uint8_t* to = canvas.At(left + x, top + y);
            // White at half alpha over a byte of 100 lets half of it through: 127.5 + 50 + 0.5
            // gives 178.
            float through = 1 - from[3] * color.a / 255;
            for (int i = 0; i < 4; ++i) to[i] = uint8_t(std::clamp(from[i] * tint[i] + to[i] * through + 0.5f, 0.0f, 255.0f));
        }
}

void GraphicMerge::Started() {
    Vec2 low, high;  // in the parent's units; its pivot is always inside
    // World positions, because the new pivot, size and place of the node would carry the images
    // below it along; they are put back afterwards.
    std::vector<Vec2> places;
    for (auto* image : node->AllInTree<GraphicMergeOrigin>(Node::Which::Active)) {
        places.push_back(image->node->Position());
        Vec2 from = node->Parent()->FromWorld(places.back()) + image->node->LocalRect().Min(), to = from + image->node->Size();
        low = {std::min(low.x, from.x), std::min(low.y, from.y)};
        high = {std::max(high.x, to.x), std::max(high.y, to.y)};
        origins.push_back({image, from});
        image->Init(this);
    }
    node->SetPivot({0.5f, 0.5f});
    node->SetSize(high - low);
    node->SetLocalPosition((low + high) / 2);
    for (size_t i = 0; i < origins.size(); ++i) {
        origins[i].image->node->SetPosition(places[i]);
        // Makes the places relative to the picture's lower left corner. None is negative after
        // this, which is why Paint clips x only on the right.
        origins[i].startPos -= low;
    }
    changeFlag = !origins.empty();
}

void GraphicMerge::LateFrame() {
    for (Origin& origin : origins)
        if (origin.image) origin.image->CurrentMesh();  // tells of a change
    // Clears the flag as it reads it, so that one change leads to one repaint.
    if (!std::exchange(changeFlag, false)) return;
    Pixels merged(std::max(1, int(node->Width())), std::max(1, int(node->Height())));
    for (Origin& origin : origins)
        if (origin.image) Paint(merged, *origin.image, origin.startPos);
    SetTexture(std::make_shared<Texture>(std::move(merged)));
}

void GraphicMergeOrigin::BuildMesh(Mesh& mesh) {
    Image::BuildMesh(mesh);
    // There is no blender until Init has been called; Started sets the flag itself for the first
    // painting.
    if (blender) blender->changeFlag = true;
}
