#pragma once
#include <string>
#include <vector>

#include "engine/base/Action.h"
#include "engine/skeleton/SkeletonData.h"
#include "framework/panels/MonoBase.h"
#include "hotel/house/building/furniture/Bounds.h"
#include "hotel/records/HotelEnums.h"

namespace hotel {

class Visitor;
struct FurnitureDisplayData;
struct RoomSaveData;

// One place for furniture in a room, and all that a room's controller may ask of it: where people go, and to work for a
// while. This base answers nothing. Positions are on the canvas; `subIndex` is the seat on that piece.
class Furniture : public MonoBase {
public:
    FurnitureType furnitureType = FurnitureType::None;
    int FuncIndex = 0;  // among the room's seats, or its places of the same kind
    int EquipType = 0;

    // Shows what the record has in this place; true when that is something else than before. `refresh` celebrates it.
    using MonoBase::Init;
    bool Init(const RoomSaveData& roomSaveData, bool refresh);
    virtual void HideDisplay();
    void ShowDisplay();
    void PlayShiny();

    virtual Node* GetPlantMachineTutBtn() { return nullptr; }
    Vec2 GetCenterRect() const { return node->Position(); }
    virtual Bounds GetCtrlAreaBounds() { return {}; }
    virtual Bounds GetBounds() { return {}; }

    virtual Node* GetManAnchor(int subIndex) { return nullptr; }
    virtual Node* GetManSitAnchor(int subIndex) { return nullptr; }
    Vec2 GetManAnchorPos(int subIndex) { return PositionOf(GetManAnchor(subIndex)); }
    Vec2 GetManSitAnchorPos(int subIndex) { return PositionOf(GetManSitAnchor(subIndex)); }
    virtual Vec2 GetDanceAnchorPos() { return {}; }
    virtual Vec2 GetEffectAnchorPos() { return {}; }
    virtual Vec2 GetWaiterAnchor(int subIndex) { return {}; }
    virtual Vec2 GetDemandAnchorPos(int subIndex) { return {}; }
    virtual std::vector<Ref<Node>> GetAnchors() { return {}; }
    virtual std::vector<Ref<Node>> GetStairAnchors() { return {}; }  // foot, middle, head

    // Works for so long, then calls. Work that isn't new skips its opening; without time or `force` it ends at once.
    virtual void PlayAnimation(Action<> action, float duration, bool newAction, int type, bool force, int subIndex) {}
    virtual void WaitTimmer(Action<> action, float duration, int subIndex) {}
    virtual void StopAction(int subIndex) {}  // without the call

    virtual void ShowOthers(bool value) {}
    virtual void PlayAnimationWithSpine(SkeletonAsset data, int subIndex) {}
    virtual void VisitorDoSit(Visitor* visitor, int subIndex) {}
    virtual void VisitorDoAction(Visitor* visitor, VisitorAnimationState visitorAnimation, int subIndex) {}

    // Machines show their guest themselves.
    virtual void SetVisitor(int vID, int subIndex) {}
    virtual int CurVisitpr(int subIndex) { return 0; }
    virtual void EquipDemand(int subIndex) {}
    virtual void EquipReset(int subIndex) {}

    FIELDS(Furniture, furnitureType, FuncIndex)

protected:
    // Puts up the new furniture; the place is shown already.
    virtual void Build(const FurnitureDisplayData& displayData) {}
    virtual float ShineDelay() const { return 0; }
    static Vec2 PositionOf(const Node* anchor) { return anchor ? anchor->Position() : Vec2{}; }

    std::string curID;
    bool show = false;
    RoomType curRoomType = RoomType::normal;
};

}  // namespace hotel
