#pragma once
#include "engine/draw/Image.h"
#include "engine/draw/RawImage.h"

class GraphicMergeOrigin;

// Paints the GraphicMergeOrigins below it into one picture, as they lay when it was first shown, and again when the looks
// of one change: an outline or a fade then treats them as one thing.
class GraphicMerge : public RawImage {
public:
    bool changeFlag = false;  // it is painted anew in this frame

    void Started() override;
    void LateFrame() override;
    FIELDS(GraphicMerge)

private:
    struct Origin {
        Ref<GraphicMergeOrigin> image;
        Vec2 startPos;  // of its lower left corner, from that of the picture
    };
    std::vector<Origin> origins;
};

class GraphicMergeOrigin : public Image {
public:
    void Init(GraphicMerge* target) { blender = target; }
    FIELDS(GraphicMergeOrigin)

protected:
    void BuildMesh(Mesh& mesh) override;

private:
    Ref<GraphicMerge> blender;
};
