#pragma once
#include "framework/panels/UIPanelBase.h"
#include "framework/widgets/ButtonPro.h"
#include "hub/tutorial/GuideView.h"

namespace hub {

// Leads a new player through one guide, a step at a time, as the guide's table says (docs/guides.md). It never traps them:
// a step whose target isn't there is passed over, and one that can't be done any more steps aside until it can.
class TutorialPanel : public UIPanelBase {
public:
    void OnAwake() override;
    void OnStart() override;
    void OnUpdate() override;
    void InitLayout() override;
    void Show(const Args& args) override;
    void UpdatePanel() override;
    void UpdateText() override { view->UpdateText(); }

    FIELDS(TutorialPanel, view, topCon, skipBtn)

private:
    void NextStep(const Args& message);
    const GuideStep* StepFor(const Args& message) const;
    void Take(const GuideStep& next);
    void Present(const GuideStep& next);
    void PassOver();
    void HoldPopUps(bool hold);
    bool IsStuck() const;
    bool IsCovered() const;
    bool IsOverPopUp() const;
    Node* PanelBeside(Node* inner) const;

    Ref<GuideView> view;
    Ref<Node> topCon;
    Ref<ButtonPro> skipBtn;

    Guide guide;
    GuideRun run;
    const GuideStep* step = nullptr;  // the one on the screen, among the guide's
    bool justBegun = false;
    bool backedOut = false;  // the back key was pressed during this step: a target that has gone isn't waited for
    float stuckFor = 0;
};

}  // namespace hub
