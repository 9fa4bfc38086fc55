#pragma once
#include "engine/draw/Graphic.h"

// What a node and all below it looked like at one moment, for when they are no longer shown themselves.
class Likeness : public Graphic {
public:
    // In its place, right in front of it. nullptr when there is nothing to be seen.
    static Likeness* Of(const Node& node);
    FIELDS(Likeness)

protected:
    void BuildMesh(Mesh& mesh) override { mesh = still_; }

private:
    void AddFog(Graphic& fog, const Affine& toLocal);

    Mesh still_;
};
