#pragma once
#include "engine/motion/Routine.h"
#include "engine/scene/Node.h"
#include "engine/skeleton/Skeleton.h"
#include "framework/panels/MonoBase.h"

// What moves in the garden's scenes beyond the clips of their templates.
namespace garden {

constexpr float STAY_SECONDS = 15;  // of a visitor at an item

// What a built item does while a visitor uses it. It sits on the item's site, and runs to its end by itself.
class ItemShow : public MonoBase {
public:
    virtual Routine Play(SkeletonAsset visitor) = 0;
    FIELDS(ItemShow)
};

// A figure on the item takes on the visitor's looks, and others join in: the dog, the cannons. Either may be left out.
class RideShow : public ItemShow {
public:
    Routine Play(SkeletonAsset visitor) override;

private:
    Optional<Skeleton> rider;
    std::vector<Ref<Skeleton>> players;
    std::string during, afterwards;  // their animations
    FIELDS(RideShow, rider, players, during, afterwards)
};

class SlideShow : public ItemShow {
public:
    Routine Play(SkeletonAsset visitor) override;

private:
    Ref<Skeleton> visitor_slide;
    FIELDS(SlideShow, visitor_slide)
};

// A coin flies into the fountain.
class CoinShow : public ItemShow {
public:
    Routine Play(SkeletonAsset visitor) override;

private:
    Ref<Node> yinbi, shuihua;  // the coin, the splash
    FIELDS(CoinShow, yinbi, shuihua)
};

class SelfieShow : public ItemShow {
public:
    Routine Play(SkeletonAsset visitor) override;

private:
    std::vector<Ref<Node>> zipai_guang;  // where a flash may be seen
    FIELDS(SelfieShow, zipai_guang)
};

// Waves and digs in turn, on the figure beside it.
class Gopher : public MonoBase {
public:
    void Started() override { Run(node, Live()); }

private:
    Routine Live();
    FIELDS(Gopher)
};

}  // namespace garden
