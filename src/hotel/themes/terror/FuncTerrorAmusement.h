#pragma once
#include "engine/effects/ColorGradient.h"
#include "engine/motion/Tween.h"
#include "engine/skeleton/Skeleton.h"
#include "hotel/themes/terror/TerrorPiece.h"

namespace hotel {

// A piece of the fairground: its sky with fireworks or turning colours, its track, whose anchors are the three layers that
// the cars run in, or a car, whose second anchor bobs.
class FuncTerrorAmusement : public TerrorPiece {
public:
    void InitDisplay(hotel::FurnitureType type, int seat) override;
    std::vector<Ref<Node>> GetAnchors() override { return anchors; }
    void EachFrame() override;
    void OnHide() override { tweener.Kill(); }

private:
    void PlayFireworks();
    void Bob(Node* part);

    Optional<ColorGradient> gradient;
    Optional<Skeleton> skeleton;
    bool canTimmer = false;  // between two fireworks
    float timmer = 0;
    Tween tweener;

public:
    FIELDS(FuncTerrorAmusement, gradient, skeleton)
};

}  // namespace hotel
