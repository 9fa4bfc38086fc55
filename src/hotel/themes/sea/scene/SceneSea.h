#pragma once
#include "hotel/house/building/lobby/HotelScene.h"
#include "hotel/themes/sea/scene/Shoal.h"

class LerpImage;

namespace hotel {

class SeaCoral;
class SeaSwim;

// The water behind the sea hotel. It gets deeper and darker with every floor, and each brings fish of its own. Divers swim in
// it, and so does the carp while its event lasts.
class SceneSea : public HotelScene {
public:
    void OnStart() override;
    void OnUpdate() override;

    Node* GetRectByKey(const std::string& key) override;
    void SeaRiderEnter(const Args& swimmerAndControl) override;
    void FloorsChanged(const std::vector<Ref<Room>>& rooms) override;

private:
    enum Anchor { LEFT, RIGHT, BOTTOM, TOP, BUBBLES_FROM, BUBBLES_TO };

    struct RisingBubble {
        Ref<Node> node;
        float speed;
    };

    void EventChanged();
    void AddFloor(size_t floor, const Node& room);
    void AddBubbles(size_t floors);
    void RaiseBubbles(float seconds);
    float AnyBubbleX() const;

    std::vector<Ref<Node>> anchors;
    Ref<Node> coralCon, bubbleCon, avatarCon, shadowCon, fishCon;
    Ref<LerpImage> lerpImage;

    size_t floorCount = 0;
    std::vector<Shoal> shoals;
    std::vector<Ref<SeaCoral>> corals;
    std::vector<RisingBubble> allBubbles;
    Ref<SeaSwim> eventAvatar;

public:
    FIELDS(SceneSea, anchors, coralCon, bubbleCon, avatarCon, shadowCon, fishCon, lerpImage)
};

}  // namespace hotel
