#pragma once
#include "cases/engine/panel/CaseViews.h"
#include "cases/engine/panel/CtrlPanelBase.h"
#include "cases/screens/talk/Dialog.h"
#include "engine/touch/ScrollView.h"
#include "framework/widgets/ButtonPro.h"

namespace cases {

// A conversation, as a list of bubbles that grows by one with each tap.
class DialogCtrl : public DialogView, public ClickHandler {
public:
    void Init(std::shared_ptr<DialogAsset> asset, CtrlPanelBase& scene) override;
    void PutAway() override;
    void Woken() override;
    void InitLayout() override { node->Stretch(); }
    void LateFrame() override;
    void OnClick(const TouchEvent& touch) override;
    bool IsOver() const { return diaCount == 0; }

    FIELDS(DialogCtrl, scrollRect, dialogObj, more, closeBtn)

private:
    void Close();
    void DialogNext();
    void CheckEnd();

    Ref<ScrollView> scrollRect;
    Ref<Dialog> dialogObj;    // what a bubble is copied from
    Ref<Node> more;           // asks for a tap
    Ref<ButtonPro> closeBtn;  // takes its place when all is said; a comic goes on by itself
    std::vector<Ref<Dialog>> dialogList;
    std::shared_ptr<DialogAsset> dialogAsset;
    size_t diaCount = 0;                         // bubbles that aren't revealed, or not even shown
    bool hideWhenRead = false, wasLeft = false;  // for something else, which the player does already
    const char* package = "";                    // of its texts
    Ref<CtrlPanelBase> host;
};

}  // namespace cases
