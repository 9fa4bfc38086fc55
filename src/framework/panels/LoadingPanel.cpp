/*
 * Drives a loading bar from Begin through Advance to End. Begin empties it, Advance fills up to
 * nine tenths, and End tweens the rest, calls completed and hides the panel. loadingShow is true
 * from Begin to End, and Advance is ignored outside that time.
 */
#include "framework/panels/LoadingPanel.h"

#include "engine/base/Log.h"
#include "framework/panels/UIPanelManager.h"

COMPONENT(LoadingPanel)

void LoadingPanel::UpdatePanel() {
    UIPanelBase::UpdatePanel();
    constexpr float SPOT_ABOVE_MIDDLE = 80;
    spotLightRect->SetHeight(UIPanelManager::I().RealCanvasSize().y * 0.5f + SPOT_ABOVE_MIDDLE);
}

void LoadingPanel::Begin() {
    loadTweener.Kill();
    loadingShow = true;
    SetProcess(0);
}

void LoadingPanel::Advance(float value) {
    if (loadingShow) SetProcess(value * 0.9f);  // the last tenth belongs to End
}

void LoadingPanel::End(Action<> completed) {
    loadingShow = false;
    loadTweener.Kill();
    loadTweener =
        Tween::Value(GetProcess(), 1, 0.2f, {this, &LoadingPanel::SetProcess}).Ease(Ease::InOutSine).OnComplete({this, [this, completed] {
        // completed may remove this panel or begin another load: the Ref tells the first,
        // loadingShow the second.
        Ref<LoadingPanel> there{this};
        Guarded("the end of loading", completed);
        if (there && !loadingShow) HideThis(true);
    }});
}

void LoadingPanel::SetProcess(float value) {
    constexpr float EMPTY_WIDTH = 90, FULL_WIDTH = 634;
    curProcess = value;
    // Half full is 90 + 0.5 * 544 = 362 wide. The clamp is for the width alone; curProcess keeps
    // the value as given.
    fillImg->node->SetWidth(Lerp(EMPTY_WIDTH, FULL_WIDTH, std::clamp(value, 0.0f, 1.0f)));
}
