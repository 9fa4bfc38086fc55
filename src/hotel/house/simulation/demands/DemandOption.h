#pragma once
#include "engine/motion/Tween.h"
#include "framework/panels/MonoBase.h"

class Button;
class Image;

namespace hotel {

struct ServiceData;
struct VisitorDisplayData;

// One open demand in the main screen's list: who asks for what. It shakes and reddens when the guest is about to give up.
class DemandOption : public MonoBase {
public:
    Action<> ClickCall;

    using MonoBase::Init;
    void Init(const ServiceData& service, const VisitorDisplayData* guest);
    void Started() override;
    void RefreshServiceData(const ServiceData& service);
    void Attent(bool value);

private:
    Ref<Image> detailImg, headImg, bgImg;
    Ref<Button> demandBtn;
    FIELDS(DemandOption, detailImg, headImg, bgImg, demandBtn)

    bool attent = false;
    Tween tweener, shake;
};

}  // namespace hotel
