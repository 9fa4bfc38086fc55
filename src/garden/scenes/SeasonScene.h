#pragma once
#include "garden/scenes/GardenVisitor.h"

namespace garden {

// One of the garden's three scenes, which differ only in their templates: its sites, and the visitors that come to what is built.
class SeasonScene : public MonoBase {
public:
    void Open(Action<GardenItemType> siteTapped);
    void ShowBuilt(GardenItemType item, Vec2 cloverCounter, Action<> cloverLanded);
    void AddVisitor();  // when a built item is free
    void EachFrame() override;

private:
    BuildSite* SiteOf(GardenItemType item) const;
    int DrawVisitorId() const;
    void ShowBell();
    void RingBell();
    void RestBell();

    GardenType season = GardenType::spring;
    Ref<Node> visitorPrefab, visitorContent;
    Ref<ButtonPro> addVisitorBtn;             // a bell that calls the next one
    Ref<Skeleton> architectureAdd;            // bursts over what was just built
    std::vector<Ref<Node>> enterVisitorList;  // drawn from the farthest to the nearest: visitors, and what they can walk behind

    std::vector<BuildSite*> sites;
    Tween burst;
    FIELDS(SeasonScene, season, visitorPrefab, visitorContent, addVisitorBtn, architectureAdd, enterVisitorList)
};

}  // namespace garden
