#pragma once
#include "cases/engine/panel/CtrlPanelBase.h"
#include "cases/engine/panel/RunningCase.h"
#include "cases/engine/walk/PathFinder.h"

namespace cases {

class DecodePanel;

// Base of a case's scene and of its opening scene. Its node has two children: the scene area, with the case's rooms, and
// below it the area of close-ups.
class DecodeCtrlBase : public CtrlPanelBase, public RunningCase {
public:
    Ref<cases::DecodePanel> DecodePanel;
    Ref<Node> sceneRect, ctrlRect;
    Ref<Node> curSceneContent;  // the room that is shown

    void InitScene(cases::DecodePanel& panel, const RunningCase& running, TriggerCtrlType kind);
    void OnUpdate() override;
    void OnDestrory() override;
    void ResourcesLoadCompleted() override;
    void InitRect() override;
    void InitJqTrigger() override;
    void InCtrlContent(MonoCtrlBase& view) override;
    void InitPckItemView();

    Node* GetSceneContent() const { return sceneRect.Get(); }
    Node* GetCtrlContent() const { return ctrlRect.Get(); }
    TargetCtrl* GetCurTarget() const;  // the figure that the player moves
    TargetCtrl* OtherTarget() const;   // nullptr in a case with one figure
    TargetCtrl* TargetOf(CurTargetType type) const;
    TargetSeatInfo* GetSeatInfo(CurTargetType type) override { return &CurLevelSaveData->targetSeatPair[type]; }
    const std::vector<Ref<JqTrigger>>& GetTipsTrigger() { return TriggerCtrl.GetTipsTrigger(); }
    // What the moving figure must walk around, besides the furniture: the other one, when it stands in the same room.
    JqTrigger* GetAdditionalRoadTrigger();

    // ---- what its triggers ask for ----
    void CloseMonolog() override;
    void SwitchLevels(int sceneID) override;
    void RefreshRoadBlocks() override;
    void UnlockMap(bool unlock) override;
    void LevelCompleted() override;
    void LevelFreeze() override;
    void DisplayCtrlFadeImg(bool show) override;
    void CtrlContent(bool show, bool takesTouches) override;
    void DramaFinish() override;
    void DramaCtrlMask(bool show) override;

    FIELDS(DecodeCtrlBase)

protected:
    JqTrigger* InitAStar();  // answers the room's door, or nullptr

    Ref<Node> ctrlContent;  // holds the close-ups
    cases::PathFinder PathFinder;
    bool hasGrid = false;
};

}  // namespace cases
