#pragma once
#include "engine/draw/Image.h"
#include "framework/panels/UIPanelBase.h"

// Covers the game while it loads, with a bar. Driven through UIPanelManager's ShowLoading, SetLoadingProcess, EndLoading.
class LoadingPanel : public UIPanelBase {
public:
    void UpdatePanel() override;
    void SetProcess(float value);
    float GetProcess() const { return curProcess; }

    void Begin();
    void Advance(float value);
    void End(Action<> completed);  // fills the bar, calls, and goes, unless more is being loaded by then

private:
    Ref<Image> fillImg;
    Ref<Node> spotLightRect;
    float curProcess = 0;
    bool loadingShow = false;
    Tween loadTweener;
    FIELDS(LoadingPanel, fillImg, spotLightRect)
};
