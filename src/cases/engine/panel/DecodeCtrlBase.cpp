#include "cases/engine/panel/DecodeCtrlBase.h"

#include "cases/engine/panel/DecodePanel.h"
#include "cases/engine/records/DecodeCommand.h"
#include "cases/engine/records/DecodeCommon.h"
#include "cases/engine/records/UICommand.h"
#include "cases/engine/triggers/JqTrigger.h"
#include "engine/draw/Mask.h"

namespace cases {

namespace {

// A node that a designer gave no tag belongs to the area it lies in.
void TagAll(Node& node, const std::string& tag) {
    if (node.Tag().empty()) node.SetTag(tag);
    for (Node* child : node.Children()) TagAll(*child, tag);
}

}  // namespace

void DecodeCtrlBase::InitScene(cases::DecodePanel& panel, const RunningCase& running, TriggerCtrlType kind) {
    static_cast<RunningCase&>(*this) = running;
    DecodePanel = &panel;
    CtrlType = kind;
    pause = true;
    if (node->ChildCount() < 2) throw std::logic_error(node->Name() + " needs a scene area and an area for close-ups");
    sceneRect = node->Child(size_t{0});
    ctrlRect = node->Child(size_t{1});
    ctrlContent = ctrlRect->Child(size_t{0});
    // Case scripts look for these names.
    sceneRect->SetName(DecodeCommon::JSON_SCENE_ROOT);
    ctrlRect->SetName(DecodeCommon::JSON_CTRL_ROOT);
    if (ctrlContent) ctrlContent->SetName("content");
}

void DecodeCtrlBase::TellPanel(int command, const Args& args) {
    if (DecodePanel) DecodePanel->Invoke(command, args);
}

void DecodeCtrlBase::ResourcesLoadCompleted() {
    InitRect();
    InitPckItemView();
    InitJqTrigger();
}

void DecodeCtrlBase::InitRect() {
    constexpr float FROM = 805, TO = -725;  // what the screen leaves to both, from its middle
    CtrlPanelBase::InitRect();
    sceneRect->SetSize({DecodeCommon::SCENE_WIDTH, DecodeCommon::SCENE_HEIGHT});
    sceneRect->SetAnchoredPosition({0, FROM - DecodeCommon::SCENE_HEIGHT / 2});
    sceneRect->GetOrAdd<Mask>();
    ctrlRect->SetSize({DecodeCommon::SCENE_WIDTH, DecodeCommon::CTRL_HEIGHT});
    ctrlRect->SetAnchoredPosition({0, TO + DecodeCommon::CTRL_HEIGHT / 2});
    ctrlRect->GetOrAdd<Mask>();
    TellPanel(DecodePanel_repairMask, {sceneRect, ctrlRect});
}

void DecodeCtrlBase::InitPckItemView() { TellPanel(DecodePanel_initPck, {Config().key, DecodePanel}); }

void DecodeCtrlBase::InitJqTrigger() {
    TagAll(*sceneRect, DecodeCommon::SCENE_TAG);
    TagAll(*ctrlRect, DecodeCommon::CTRL_TAG);
    StartTriggers(CurLevelCommand->LevelListData, {CurLevelSaveData}, Config().key, CurLevelSaveData->clipDatas);
    if (std::exchange(CurLevelSaveData->freeze, false)) TriggerCtrl.ResetOperate();
}

JqTrigger* DecodeCtrlBase::InitAStar() {
    hasGrid = true;
    return PathFinder.Init(sceneRect.Get());
}

void DecodeCtrlBase::InCtrlContent(MonoCtrlBase& view) {
    view.node->SetParent(ctrlRect.Get());
    view.node->SetScale(1);
    view.node->SetActive(false);
    view.InitLayout();
}

void DecodeCtrlBase::OnUpdate() {
    if (pause) return;
    CtrlPanelBase::OnUpdate();
    if (hasGrid && !pause) PathFinder.OnUpdate();
}

void DecodeCtrlBase::OnDestrory() {
    PathFinder.KillAction();
    CtrlPanelBase::OnDestrory();
}

TargetCtrl* DecodeCtrlBase::GetCurTarget() const {
    bool support = Config().supportMode && SupportCtrl && CurLevelSaveData->curTargetCtrl == CurTargetType::Support;
    return support ? static_cast<TargetCtrl*>(SupportCtrl.Get()) : PlayerCtrl.Get();
}

TargetCtrl* DecodeCtrlBase::OtherTarget() const {
    if (!Config().supportMode || !SupportCtrl) return nullptr;
    return GetCurTarget() == SupportCtrl.Get() ? static_cast<TargetCtrl*>(PlayerCtrl.Get()) : SupportCtrl.Get();
}

JqTrigger* DecodeCtrlBase::GetAdditionalRoadTrigger() {
    TargetCtrl* other = OtherTarget();
    bool together = other && GetSeatInfo(CurTargetType::Player).sceneID == GetSeatInfo(CurTargetType::Support).sceneID;
    return together ? other->node->Get<JqTrigger>() : nullptr;
}

void DecodeCtrlBase::Invoke(int command, const Args& args) {
    switch (command) {
        case DecodeCtrl_RefreshPck: return TellPanel(DecodePanel_refreshPck, args);
        case DecodeCtrl_levelFinish: return TellPanel(DecodePanel_levelCompleted, args);
        case DecodeCtrl_switchLevel: return TellPanel(DecodePanel_switchLevel, args);
        case DecodeCtrl_closeMonolog: return TellPanel(DecodePanel_closeMonolog);
        case DecodeCtrl_refreshRoadBlock:
            if (hasGrid) PathFinder.RefreshRoadBlocks(GetAdditionalRoadTrigger());
            return;
        case DecodeCtrl_freezeLevel: return TellPanel(DecodePanel_freezeLevel);
        case DecoceCtrl_ctrlMask: return TellPanel(DecodePanel_ctrlContentFade, args);
        case DecodeCtrl_dramaFinish: return TellPanel(DecodePanel_dramaFinish);
        case DecodeCtrl_dramaCtrlMask: return TellPanel(DecodePanel_dramaCtrlMask, args);
        case DecodeCtrl_operateReset:
            CurLevelSaveData->freeze = false;  // the next visit has nothing more to take back
            return TriggerCtrl.ResetOperate();
        case DecodeCtrl_showCtrlContent:
            if (args.Get<bool>(0)) TellPanel(DecodePanel_closeDialog);  // which lies over them
            return ctrlContent->SetActive(args.Get<bool>(0));
        case DecodeCtrl_unlockMap: return TellPanel(DecodePanel_unlockMap, args);
        default: return;
    }
}

}  // namespace cases
