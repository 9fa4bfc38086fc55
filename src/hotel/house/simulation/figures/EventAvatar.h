#pragma once
#include <optional>
#include <string>

#include "engine/motion/Tween.h"
#include "framework/panels/MonoBase.h"
#include "hotel/house/simulation/Commands.h"

class Button;
class Skeleton;

namespace hotel {

struct HotelEventData;

// The character who comes with a timed offer. A tap on it opens the offer.
class EventAvatar : public MonoBase {
public:
    int ID = 0;

    using MonoBase::Init, MonoBase::Invoke;
    void Init(std::shared_ptr<HotelEventData> data);
    void Invoke(EventAvatarCommand command);
    void Started() override;
    void CanOperate(bool value) { operate = value; }
    bool TakesTapsBehind(const Node& figure) const;
    void DestoryPrefab();

private:
    void ShowChest();
    void OnClick();
    void Walk();
    void Act();
    void ChangeFilpX(int side);
    void ChangeAnimation(const std::string& name, bool loop = true);
    void OnAnimationComplete(const std::string& name);

    Ref<Skeleton> skeleton;
    Ref<Node> coinParticle;
    Ref<Button> thisBtn;
    FIELDS(EventAvatar, skeleton, coinParticle, thisBtn)

    std::shared_ptr<HotelEventData> hotelEventData;
    std::optional<EventAvatarCommand> curCommand;
    Tween tweener;
    std::string lastAnimation;
    bool operate = false;
    bool hideSpine = false;  // under the sea the coins come in a chest, not with a figure
    Ref<Node> eventPrefab, eventP_Ctrl1, eventP_Ctrl2;
};

}  // namespace hotel
