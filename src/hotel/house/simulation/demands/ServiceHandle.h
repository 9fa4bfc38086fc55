#pragma once
#include "engine/base/Action.h"
#include "framework/panels/MonoBase.h"

class Image;

namespace hotel {

struct ServiceData;

// The item that the player has chosen, on its flight to the guest.
class ServiceHandle : public MonoBase {
public:
    using MonoBase::Init;
    void Init(const ServiceData& data, Node* target, Action<> completed);
    void PlayCompleted();

private:
    Ref<Image> detailImg;
    FIELDS(ServiceHandle, detailImg)

    Action<> completedCall;
};

}  // namespace hotel
