#pragma once
#include "framework/panels/MonoBase.h"
#include "framework/widgets/ButtonPro.h"
#include "garden/model/GardenItemType.h"

namespace garden {

// The place of one item in a scene: a site to tap until it is built, then the item, and the way by which visitors come to it.
class BuildSite : public MonoBase {
public:
    GardenItemType item = GardenItemType::none;
    Ref<ButtonPro> lockBtn;
    std::vector<Ref<Node>> shows, hides;  // once it is built
    std::vector<Vec2> path;               // from the scene's middle
    Optional<Node> visitorLayer;          // none: the scene's own

    void Refresh();
    FIELDS(BuildSite, item, lockBtn, shows, hides, path, visitorLayer)
};

}  // namespace garden
