#pragma once
#include "engine/draw/Graphic.h"

// A slanted streak of light that runs over a graphic now and then.
class Shine : public MeshEffect {
public:
    Color color{1, 1, 1, 0.5f};
    float width = 60;
    float seconds = 0.8f;  // for one run
    float pause = 2;       // between two runs

    void Play();  // from the start
    void Enabled() override { Play(); }
    void EachFrame() override;
    void Change(Mesh& mesh) override;

    FIELDS(Shine, color, width, seconds, pause)

private:
    float time_ = 0;
};
