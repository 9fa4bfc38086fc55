#pragma once
#include "garden/scenes/BuildSite.h"
#include "garden/scenes/ItemShows.h"

namespace garden {

// Walks to a built item, enjoys it for a while, walks back the same way and is gone.
class GardenVisitor : public MonoBase {
public:
    // `way`: from the entrance to the item, as its parent sees it.
    void Visit(int id, BuildSite* target, std::vector<Vec2> way);
    int Id() const { return aniId; }

private:
    Routine Live(std::vector<Vec2> way);
    Routine Walk(std::vector<Vec2> way);
    Routine Use();
    void StartShow();
    void Face(bool right) { node->SetAngles({0, right ? 0.0f : 180.0f, 0}); }
    void ChangeAnimation(const std::string& name, bool loop = true);

    Ref<Skeleton> visitor_skeleton;
    Ref<Node> shadow, swimRing;
    Ref<BuildSite> site;
    int aniId = 0;
    std::string lastAnimation;
    FIELDS(GardenVisitor, visitor_skeleton, shadow, swimRing)
};

}  // namespace garden
