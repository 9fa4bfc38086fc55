#pragma once
#include "engine/draw/Image.h"
#include "framework/panels/MonoBase.h"

class Skeleton;

// What the sea behind the hotel is filled with. None of it moves by itself.
namespace hotel {

// Grows beside a floor, in one of several forms.
class SeaCoral : public MonoBase {
public:
    void InitDisplay(int index);
    void OnUpdate() override;

private:
    std::vector<Ref<Node>> coralObjs;
    std::vector<Ref<Node>> bound;  // two for each form: its lower and its upper end
    Ref<Node> tAnchor, bAnchor;

public:
    FIELDS(SeaCoral, bound, coralObjs)
};

class EffectBubble : public MonoBase {
public:
    void InitDisplay(bool rising);

private:
    Ref<Image> img;
    std::vector<Picture> sprites;  // two that rise, and one that drifts

public:
    FIELDS(EffectBubble, img, sprites)
};

class EffectFish : public MonoBase {
public:
    void InitDisplay(const std::string& anim, bool shadow);

private:
    Ref<Skeleton> skeleton;

public:
    FIELDS(EffectFish, skeleton)
};

}  // namespace hotel
