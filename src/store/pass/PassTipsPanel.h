#pragma once
#include "framework/panels/UIPanelBase.h"
#include "framework/widgets/ButtonPro.h"
#include "store/goods/Pieces.h"
#include "store/pass/PassPanels.h"
#include "store/pass/PassPrizeView.h"

namespace store {

// The banner that rises above the hub's bar for a moment when the pass has gained points or a level.
class PassTipsPanel : public UIPanelBase {
public:
    void OnStart() override;
    void Show(const Args& args) override;
    void EnterAnimation() override;
    void QuitAnimation(bool destroy, bool force) override;
    void OnUpdate() override;
    void Disabled() override { curType = PassTip::none; }

private:
    void ShowIcons(const PassPrizes& prizes);
    void GetPassReward();

    Ref<ButtonPro> thisBtn, getBtn;
    Ref<TextBlend> guideText;
    Ref<Node> gizmosGroup;
    Ref<PassIcons> icons;
    Ref<PassPrizeView> optionPrefab;
    Pieces<PassPrizeView> optionPool;
    PassTip curType = PassTip::none;
    int passLevel = 0;
    float timmer = 0;
    FIELDS(PassTipsPanel, thisBtn, getBtn, guideText, gizmosGroup, icons, optionPrefab)
};

}  // namespace store
