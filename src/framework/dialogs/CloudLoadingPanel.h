#pragma once
#include "engine/draw/Image.h"
#include "engine/motion/Animator.h"
#include "framework/panels/UIPanelBase.h"

// Clouds close over the screen, the caller changes what lies behind them, and when the panel is hidden they open again,
// with bats or bubbles flying out.
class CloudLoadingPanel : public UIPanelBase {
public:
    void Show(const Args& args) override;
    void UpdatePanel() override;
    void QuitAnimation(bool destroy, bool force) override;
    void OnHide() override { hideCall(); }
    bool Escape() override { return bgImg->takesTouches; }  // what it leads away from must not answer any more

private:
    enum Type { plain, bats, bubbles };
    void CloseCompleted();
    void Fade(float opacity);
    void StartBats();
    void StartBubbles();
    void Fly(Node* original, Vec2 from, Vec2 to, float speed);
    void Opened();
    void Ended();  // the opening, or a flight

    Ref<Image> bgImg;
    Ref<Animator> clouds;
    Ref<Node> batObj, bubbleObj, batCon;
    std::vector<Ref<Node>> batPathAnchors;  // x from 0 to 1 and y at 2, where they begin; the same from 3 where they end
    std::vector<Ref<Node>> bubbleAnchor;    // x from 0 to 1; y from 0 to 2
    Action<> closeCall, hideCall;
    int type = plain;
    int taskCount = 0;  // what must end before the panel is gone
    bool desFlag = false;
    FIELDS(CloudLoadingPanel, bgImg, clouds, batObj, bubbleObj, batCon, batPathAnchors, bubbleAnchor)
};
