#pragma once
#include <string>
#include <vector>

#include "engine/base/Action.h"
#include "framework/panels/MonoBase.h"
#include "hotel/house/building/furniture/Bounds.h"
#include "hotel/records/HotelEnums.h"

class Skeleton;

namespace hotel {

enum class EquipState { free, waiting, inUse };

// A machine with its guest on it. Its place in the room tells it what to show; it decides nothing.
class Equipment : public MonoBase {
public:
    using AnimationCall = Action<const std::string&, int>;  // the animation's name, the seat

    std::string ID;    // of the furniture that it shows
    std::string Name;  // of its template, where the pools keep it by that
    int SubCount = 1;  // seats

    using MonoBase::Init;
    void Init(const std::string& name) { Name = name; }
    virtual void InitDisplay(const std::string& disID, FurnitureType fType, int fIndex);
    virtual void InitVisitor(int vID, AnimationCall animationCompleted, int subIndex) = 0;
    // Work that isn't new skips its opening.
    virtual void ChangeState(EquipState state, bool newAction, float timeCold, int subIndex);
    virtual void AnimationClear(int subIndex) { ChangeState(EquipState::free, false, 0, subIndex); }
    virtual void ShowOthers(bool value) { showOthers = value; }
    virtual int CurVisitor(int subIndex) const { return 0; }

    Vec2 GetEffectAnchorPos() const { return effectAnchor->Position(); }
    virtual Node* GetManAnchor(int subIndex) const { return anchor.Get(); }
    virtual Vec2 GetDemandAnchorPos(int subIndex) const { return demandAnchor->Position(); }
    virtual Vec2 GetWaiterAnchor(int subIndex) const { return waiterAnchor->Position(); }
    Bounds GetCtrlAreaBounds(const Node& parent) const;
    Bounds GetBounds(const Node& parent) const;

protected:
    static void LoadVisitor(Skeleton& figure, int vID);
    // Shows the guest, unless guests are hidden; an animation that is playing already goes on.
    void ChangeAnimation(Skeleton& figure, const std::string& name) const;

    Ref<Node> anchor, effectAnchor, ctrlArea, demandAnchor, waiterAnchor;
    std::vector<Ref<Node>> parts;  // what is seen of it; the first is its body
    std::vector<Ref<Node>> ctrls;  // what each kind switches or moves

    FurnitureType furnitureType = FurnitureType::None;
    int furnitureIndex = 0;
    bool working = false, showOthers = true;
    bool refreshMark = false;  // it was free since the last guest came

public:
    FIELDS(Equipment, anchor, effectAnchor, ctrlArea, demandAnchor, waiterAnchor, parts, ctrls)
};

}  // namespace hotel
