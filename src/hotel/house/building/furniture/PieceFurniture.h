#pragma once
#include "engine/draw/Image.h"
#include "engine/skeleton/Skeleton.h"
#include "hotel/house/building/furniture/Furniture.h"
#include "hotel/house/building/furniture/SeatWork.h"

namespace hotel {

class ToiletEffect;

// The furniture of a guest room: a few pictures, and one animation for when it is used. It has one seat.
class PieceFurniture : public Furniture {
public:
    void HideDisplay() override;
    Bounds GetBounds() override;
    Node* GetManAnchor(int) override { return manAnchor.Get(); }
    Node* GetManSitAnchor(int) override { return manSitAnchor.Get(); }
    Vec2 GetDanceAnchorPos() override { return PositionOf(danceAnchor.Get()); }
    std::vector<Ref<Node>> GetStairAnchors() override { return anchors; }

    void PlayAnimation(Action<> action, float duration, bool newAction, int type, bool force, int subIndex) override;
    void WaitTimmer(Action<> action, float duration, int subIndex) override;
    void StopAction(int subIndex) override;
    void AnimationFrameFix();  // starts the animation of the work under way again
    void OnUpdate() override;

protected:
    void Build(const FurnitureDisplayData& displayData) override;

private:
    void LoadSkeleton(const std::string& aniName);
    void PlayAnimation(bool newAction);
    void PlayCurtain(bool newAction);
    void AnimationStart(const std::string& name);
    void AnimationCompleted(const std::string& name);
    void AnimationClear();
    void InitDisplay();
    void HideToiletEffect();
    void EndWork();
    bool EndsByTime() const;

    Optional<Node> manAnchor, manSitAnchor, danceAnchor, toiletAnchor, washAnchor;
    std::vector<Ref<Node>> anchors;
    Optional<Skeleton> skeleton;
    std::vector<Ref<Image>> images;  // of a bed: its frame, the sheet under a sleeper, the made cover

    SeatWork work;
    Ref<ToiletEffect> toiletEffect;

public:
    FIELDS(PieceFurniture, manAnchor, manSitAnchor, danceAnchor, toiletAnchor, washAnchor, anchors, skeleton, images)
};

}  // namespace hotel
