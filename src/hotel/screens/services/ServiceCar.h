#pragma once
#include "engine/skeleton/Skeleton.h"
#include "framework/panels/MonoBase.h"
#include "framework/widgets/UVImage.h"

namespace hotel {

// The service car on its screen. It stays where it is, and the road runs by.
class ServiceCar : public MonoBase {
public:
    void PlayAnimation(const std::string& name, bool loop);  // unless it plays already
    void SetSpeed(float speed) { uvImg->SetSpeed(speed); }
    void ShowBag(int items);
    Node* GetGuideAnchor() const { return guideAn.Get(); }
    Node* GetTarAnchor() const { return tarAn.Get(); }

private:
    Ref<Skeleton> skeletonGraphic;
    Ref<UVImage> uvImg;
    std::vector<Ref<Node>> bgObjs;
    Ref<Node> guideAn, tarAn;
    FIELDS(ServiceCar, skeletonGraphic, uvImg, bgObjs, guideAn, tarAn)

    std::string curAni;
};

}  // namespace hotel
