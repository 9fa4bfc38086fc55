#pragma once
#include <memory>

#include "cases/engine/records/DecodeLevelCommand.h"
#include "cases/list/ApReduceGuide.h"
#include "cases/list/LevelManager.h"
#include "cases/screens/views/FirstPayBtn.h"
#include "engine/draw/Image.h"
#include "engine/skeleton/Skeleton.h"
#include "framework/panels/UIPanelBase.h"
#include "store/widgets/ADButton.h"

namespace cases {

// A case is solved: a stamp, the coins for it, the way to the next treasure box, and three ways on, on which the coins fly to
// their counter. A video doubles them.
class WinPanel : public UIPanelBase {
public:
    void OnAwake() override;
    void OnStart() override;
    void Show(const Args& args) override;
    void UpdatePanel() override;
    void UpdateText() override;
    void InitLayout() override;
    void EnterAnimation() override;
    void OnHide() override;
    bool Escape() override;

    FIELDS(WinPanel, fesObjs_Xmas, completedRect, titleRect, holoCon, holoRect, processCon, topConRect, viewConRect, fillRect,
           rewardCoinCon, btnCon, Tan, Ban, topCoinDis, skeleton_particle1, skeleton_particle2, skeleton_mail, coinText, apText,
           diamondText, labelText, coinValueText, processText, bgTileImg, bgImg, bgImg2, boxMask, boxGroup, adButton, closeBtn, restartBtn,
           nextBtn, nextBtnNormal, coinTitleText, apReduceGuide, FirstPayBtn)

private:
    void RefreshCurrencies();
    // ---- what is shown, one after the other ----
    void ShowBackground();
    void ShowBox();
    void ShowHolo();
    void ShowFile(Sequence& show);
    float ShowReward(Sequence& show);  // answers when the buttons come
    void ShowCoins();
    void ShowProgress(Sequence& show);
    void ShowAdvert();
    void ShowButtons(Sequence& show, float at);
    void Guide();
    void Burst(Skeleton& particles, int& left);
    bool IsChat() const { return levelCommand->curLvConfigAsset->type == LevelType::TAVG; }

    // ---- ways on ----
    void CloseBtnClick();
    void NextBtnClick();
    void ReStartBtnClick();
    void AdBtnClick();
    void Exit(Action<> leave);  // once the coins have flown
    Action<> WithAdvert(Action<> leave, const char* scene);
    Action<> ToList();

    std::vector<Ref<Node>> fesObjs_Xmas;
    Ref<Node> completedRect;  // the stamp
    Ref<Node> titleRect;
    Ref<Node> holoCon, holoRect, rewardCoinCon;  // the reward, and a light that turns behind it
    Ref<Node> processCon, boxGroup, fillRect;    // the way to the next box
    Ref<Image> boxMask;
    Ref<Node> topConRect, viewConRect, btnCon;
    Ref<Node> Tan, Ban;  // between their heights the particles burst
    Ref<Node> topCoinDis;
    Ref<Skeleton> skeleton_particle1, skeleton_particle2;
    Ref<Skeleton> skeleton_mail;  // the case's file, when it was solved before
    Ref<TextBlend> coinText, apText, diamondText, labelText, coinValueText, processText;
    Ref<Node> bgImg, bgImg2, bgTileImg;
    Ref<ADButton> adButton;
    Ref<ButtonPro> closeBtn, restartBtn, nextBtn, nextBtnNormal;
    Ref<TextBlend> coinTitleText;
    Ref<ApReduceGuide> apReduceGuide;
    Ref<cases::FirstPayBtn> FirstPayBtn;

    std::shared_ptr<DecodeLevelCommand> levelCommand;
    LevelManager::CurrentBox box;
    int particle_Count_1 = 0, particle_Count_2 = 0;
    bool nextClick = false;  // a way out is taken; the coins may still fly
    Tween sequence, holoTweener;
};

}  // namespace cases
