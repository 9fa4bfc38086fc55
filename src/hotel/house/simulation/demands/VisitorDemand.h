#pragma once
#include <utility>

#include "engine/base/Action.h"
#include "framework/panels/MonoBase.h"

class Button;
class Image;

namespace hotel {

struct ServiceData;

// The bubble in which a guest asks for a service: big while it can be tapped, small while a waiter sees to it.
class VisitorDemand : public MonoBase {
public:
    Ref<Node> headAnchor;  // a served item flies here
    Action<> ClickCall;
    int FuncIndex = -1;
    bool CurCtrl = true;

    using MonoBase::Init;
    void Init(const ServiceData& data, int tempIndex);
    void Started() override;
    void UserCtrl(bool ctrl);
    void HideDemand(bool hide);
    void ShowMark(bool value);  // it can't be served as things are
    void SetPosition(Vec2 position) { node->SetPosition(position); }
    // The same, mirrored near the room's right wall so that it stays inside.
    void Follow(Vec2 position);
    std::pair<Button*, Node*> GetDemandBtn() const;

private:
    Ref<Node> bigCon, bigMask, bigMark, smallCon, smallMask;
    Ref<Image> detailImg, smallDetail;
    Ref<Button> demandBtn;
    FIELDS(VisitorDemand, headAnchor, bigCon, bigMask, bigMark, smallCon, smallMask, detailImg, smallDetail, demandBtn)
};

}  // namespace hotel
