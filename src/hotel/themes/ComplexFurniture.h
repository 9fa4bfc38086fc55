#pragma once
#include <string>
#include <vector>

#include "engine/skeleton/SkeletonData.h"
#include "framework/panels/MonoBase.h"
#include "hotel/house/building/furniture/Bounds.h"
#include "hotel/records/HotelEnums.h"

namespace hotel {

class Visitor;

enum class EVisitorState { none, sit, action };

// What goes on at one seat of a piece: all that another piece must know to take over.
struct ComplexWorkingStatus {
    bool Working = false;
    Ref<hotel::Visitor> Visitor;
    SkeletonAsset SpineAsset;
    EVisitorState VisitorState = EVisitorState::none;
    VisitorAnimationState VisitorAnimation = VisitorAnimationState::none;
};

// A piece of furniture that is a template of its own, "Furn_ID". This base only shows its parts and keeps who is on it.
class ComplexFurniture : public MonoBase {
public:
    std::string Name;  // of its template
    hotel::FurnitureType FurnitureType = hotel::FurnitureType::None;
    int SeatIndex = 0;                                // of the place that shows it
    std::vector<ComplexWorkingStatus> WorkingStatus;  // one for each of its own seats

    using MonoBase::Init;
    void Init(const std::string& name) { Name = name; }
    virtual void InitDisplay(hotel::FurnitureType type, int seat);
    virtual void ShowOthers(bool value) {}

    virtual Node* GetManAnchor(int subIndex) { return nullptr; }
    virtual Node* GetManSitAnchor(int subIndex) { return nullptr; }
    virtual std::vector<Ref<Node>> GetAnchors() { return {}; }
    Bounds GetBounds(const Node& parent) const;

    virtual void VisitorDoSit(Visitor* visitor, int subIndex);
    virtual void VisitorDoAction(Visitor* visitor, VisitorAnimationState visitorAnimation, int subIndex);
    virtual void PlayAnimationWithSpine(SkeletonAsset data, int subIndex) { WorkingStatus.at(subIndex).SpineAsset = std::move(data); }
    virtual void PlayAnimation(bool newAction, int subIndex) { WorkingStatus.at(subIndex).Working = true; }
    virtual void AnimationClear(int subIndex) { WorkingStatus.at(subIndex) = {}; }

protected:
    std::vector<Ref<Node>> parts;  // what its frame goes round

public:
    FIELDS(ComplexFurniture, parts)
};

}  // namespace hotel
