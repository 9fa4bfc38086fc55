#pragma once
#include "doors/HotelTypes.h"
#include "engine/skeleton/Skeleton.h"
#include "framework/panels/MonoBase.h"

namespace hotel {

// The top of the hotel: the sign of its star level, and the stage of the singer who speeds everything up.
class Roof : public MonoBase {
public:
    void Init(const Args& args) override;
    void OnStart() override;
    void OnUpdate() override;

    virtual void UpdateStarLv();
    virtual void EventCommand(std::shared_ptr<EventAvatarCommand> command) {}  // for roofs that have visitors

protected:
    virtual void ShowPerformance(bool show);

    std::vector<Ref<Skeleton>> randomSkeleton;
    Ref<Node> tAnchor, bAnchor;
    std::vector<Ref<Node>> logos, starLvs;  // by star level
    Optional<Skeleton> skeleton;

private:
    void EventStatusChange();

public:
    FIELDS(Roof, randomSkeleton, tAnchor, bAnchor, logos, starLvs, skeleton)
};

}  // namespace hotel
