#pragma once
#include <string>

#include "cases/engine/panel/CtrlPanelBase.h"
#include "engine/skeleton/Skeleton.h"

namespace cases {

// The root of a comic: runs its triggers, and hands them the touches.
class ComicCtrl : public CtrlPanelBase, public PressHandler, public DragHandler {
public:
    void Init(const Args& args) override;  // [TriggerCtrlType, the chapter's key]
    void Invoke(int id, const Args& args) override;
    void InitJqTrigger() override { StartTriggers(nullptr, {}, curKey, {}); }
    void InCtrlContent(MonoCtrlBase& view) override;
    Skeleton* ZhentanSk() const { return zhentanSk.Get(); }

    void OnPress(const TouchEvent& touch) override { TriggerCtrl.OnPointerDown(touch); }
    void OnRelease(const TouchEvent& touch) override { TriggerCtrl.OnPointerUp(touch); }
    void OnBeginDrag(const TouchEvent& touch) override { TriggerCtrl.OnBeginDrag(touch); }
    void OnDrag(const TouchEvent& touch) override { TriggerCtrl.OnDrag(touch); }
    void OnEndDrag(const TouchEvent& touch) override { TriggerCtrl.OnEndDrag(touch); }

    FIELDS(ComicCtrl, zhentanSk, DialogContent)

private:
    Optional<Skeleton> zhentanSk;  // the detective, seated
    Ref<Node> DialogContent;
    std::string curKey;
};

}  // namespace cases
