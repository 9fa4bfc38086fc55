/*
 * Declares the pass screen, which switches between the reward track and the task lists and listens
 * to the track's drags. Its tabs share one current value, curSub, which decides what is drawn and
 * whether the daily countdown runs. The referenced widgets come in through FIELDS, while the rows,
 * the task cells and the focus are made and kept by the panel itself.
 */
#pragma once
#include "engine/touch/TouchEvent.h"
#include "framework/panels/UIPanelBase.h"
#include "store/goods/Pieces.h"
#include "store/pass/PassOption.h"
#include "store/pass/PassTaskOption.h"
#include "store/screens/ScrollFocus.h"

namespace store {

// The pass's own screen: the track with its rewards, today's tasks and those of the season.
class PassPanel : public UIPanelBase, public DragHandler {
public:
    void OnAwake() override;
    void OnStart() override;
    void InitLayout() override;
    void Show(const Args& args) override;
    void UpdatePanel() override;
    void OnUpdate() override;
    void OnHide() override;
    bool Escape() override;

    void OnBeginDrag(const TouchEvent&) override;
    void OnDrag(const TouchEvent&) override {}
    void OnEndDrag(const TouchEvent&) override {}

private:
    // The values index subBtns, redMarks and the table of saved marks, so all of them must keep
    // this order. NONE stands for a panel that has just been opened.
    enum Tab { NONE = -1, REWARDS, DAILY, SEASON };

    void ChangeSub(Tab tab);
    void ResetBtnRect();
    void ShowTrack(bool justShown);
    void ShowTasks();
    void RefreshPassLevel();
    void RefreshRedMarks();
    void GetBtnClick();

    Ref<ButtonPro> closeBtn, infoBtn, getBtn, buyBtn;
    std::vector<Ref<ButtonPro>> subBtns;
    std::vector<Ref<Node>> redMarks;
    std::vector<Picture> subSprites;  // shown, not shown
    Color focuCol, unFocuCol;
    Ref<Node> topCon, operateRect, trackPage, taskDelayRect;
    Ref<ScrollView> scrollRectPass, scrollRectTask;
    Ref<TextBlend> passLvText, lvGuideText, taskDailyText;
    Ref<PassBar> expBar;
    Ref<PassIcons> icons;
    Ref<PassCellTip> passCellTip;
    Ref<PassOption> passOptionPrefab;
    Ref<PassTaskOption> passTaskPrefab;

    Pieces<PassOption> rows;
    // Serves both task tabs: the cells go back to the pool before either list is filled.
    Pieces<PassTaskOption> taskOptionPool;
    ScrollFocus focus;
    Tab curSub = NONE;
    // 1 opens the track at its end, with a tip on the last row.
    int enterType = 0;
    FIELDS(PassPanel, closeBtn, infoBtn, getBtn, buyBtn, subBtns, redMarks, subSprites, focuCol, unFocuCol, topCon, operateRect, trackPage,
           taskDelayRect, scrollRectPass, scrollRectTask, passLvText, lvGuideText, taskDailyText, expBar, icons, passCellTip,
           passOptionPrefab, passTaskPrefab)
};

}  // namespace store
