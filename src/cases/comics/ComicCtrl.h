/*
 * Declares the comic's root, which passes touches on to TriggerCtrl and keeps the panel and
 * chapter that Play gave it.
 */
#pragma once
#include <string>

#include "cases/engine/panel/CtrlPanelBase.h"
#include "engine/skeleton/Skeleton.h"

namespace cases {

// Only declared here, since ComicPanel.h includes this header.
class ComicPanel;

// The root of a comic: runs its triggers, and hands them the touches.
class ComicCtrl : public CtrlPanelBase, public PressHandler, public DragHandler {
public:
    void Play(cases::ComicPanel& panel, const std::string& chapter);
    // Reads curKey, so Play has to set the chapter before the triggers start.
    void InitJqTrigger() override { StartTriggers(curKey, {}); }
    void InCtrlContent(MonoCtrlBase& view) override;
    void DialogFocusChanged() override { TriggerCtrl.DialogFocusChanged(); }
    void OpenDialog(std::shared_ptr<DialogAsset> asset) override;
    void ComicFinish() override;
    // Null for a comic without a seated detective; ask before dressing it.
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
    // Shares its name with the class, so the type has to be written with cases:: in here.
    Ref<cases::ComicPanel> ComicPanel;
};

}  // namespace cases
