#pragma once
#include "engine/draw/Image.h"
#include "framework/panels/UIPanelBase.h"

// Covers the game while it loads, with a bar. Driven through UIPanelManager's ShowLoading, SetLoadingProcess, EndLoading.
class LoadingPanel : public UIPanelBase {
public:
    void UpdatePanel() override;
    void SetProcess(float value);
    float GetProcess() const { return curProcess; }

private:
    Ref<Image> fillImg;
    Ref<Node> spotLightRect;
    float curProcess = 0;
    FIELDS(LoadingPanel, fillImg, spotLightRect)
};
