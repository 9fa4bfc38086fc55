/*
 * Builds the ground that a case's scene stands on: it lays out the two areas, tags their nodes,
 * starts the triggers and ticks the path finder. InitScene comes first, as it finds the areas that
 * ResourcesLoadCompleted then sizes and tags. The scene stays paused until a derived class lifts
 * that, and the path finder is left alone until InitAStar has given it a grid. Many trigger
 * requests are simply passed on to the screen, DecodePanel.
 */
#include "cases/engine/panel/DecodeCtrlBase.h"

#include "cases/engine/panel/DecodePanel.h"
#include "cases/engine/records/DecodeCommon.h"
#include "cases/engine/triggers/JqTrigger.h"
#include "engine/draw/Mask.h"

namespace cases {

namespace {

// A node that a designer gave no tag belongs to the area it lies in.
void TagAll(Node& node, const std::string& tag) {
    // A tag set by a designer covers that node alone: its untagged children still get the area's
    // tag, so a touch on them counts for the area.
    if (node.Tag().empty()) node.SetTag(tag);
    for (Node* child : node.Children()) TagAll(*child, tag);
}

}  // namespace

void DecodeCtrlBase::InitScene(cases::DecodePanel& panel, const RunningCase& running, TriggerCtrlType kind) {
    // Assigns just the RunningCase part of this object; its other base and its own fields keep
    // their values.
    static_cast<RunningCase&>(*this) = running;
    DecodePanel = &panel;
    CtrlType = kind;
    pause = true;
    // Checked before the children are fetched, so that a badly built scene stops with its name in
    // the message.
    if (node->ChildCount() < 2) throw std::logic_error(node->Name() + " needs a scene area and an area for close-ups");
    sceneRect = node->Child(size_t{0});
    ctrlRect = node->Child(size_t{1});
    ctrlContent = ctrlRect->Child(size_t{0});
    // Case scripts look for these names.
    sceneRect->SetName(DecodeCommon::JSON_SCENE_ROOT);
    ctrlRect->SetName(DecodeCommon::JSON_CTRL_ROOT);
    if (ctrlContent) ctrlContent->SetName("content");
}

// Sizes and masks are in place before the triggers start, which may show things at once.
void DecodeCtrlBase::ResourcesLoadCompleted() {
    InitRect();
    InitPckItemView();
    InitJqTrigger();
}

void DecodeCtrlBase::InitRect() {
    constexpr float FROM = 805, TO = -725;  // what the screen leaves to both, from its middle
    CtrlPanelBase::InitRect();
    sceneRect->SetSize({DecodeCommon::SCENE_WIDTH, DecodeCommon::SCENE_HEIGHT});
    // Half the height is taken off so that the top edge stays at 805: a height of 600 would put
    // the middle at 505.
    sceneRect->SetAnchoredPosition({0, FROM - DecodeCommon::SCENE_HEIGHT / 2});
    sceneRect->GetOrAdd<Mask>();
    ctrlRect->SetSize({DecodeCommon::SCENE_WIDTH, DecodeCommon::CTRL_HEIGHT});
    // Here the bottom edge is fixed at -725. Together the areas have 805 + 725 = 1530 to share;
    // greater heights would overlap.
    ctrlRect->SetAnchoredPosition({0, TO + DecodeCommon::CTRL_HEIGHT / 2});
    ctrlRect->GetOrAdd<Mask>();
    DecodePanel->fades.RepairMask(*sceneRect, *ctrlRect);
}

void DecodeCtrlBase::InitPckItemView() { DecodePanel->PckOptionView->Init(*DecodePanel); }

void DecodeCtrlBase::InitJqTrigger() {
    TagAll(*sceneRect, DecodeCommon::SCENE_TAG);
    TagAll(*ctrlRect, DecodeCommon::CTRL_TAG);
    // The tags above are set first, so what the triggers start with can already be told apart by
    // area.
    StartTriggers(Config().key, CurLevelSaveData->clipDatas);
    // The exchange clears the mark as it is read, so a frozen case is reset once and not on each
    // visit.
    if (std::exchange(CurLevelSaveData->freeze, false)) TriggerCtrl.ResetOperate();
}

JqTrigger* DecodeCtrlBase::InitAStar() {
    // From now on OnUpdate and RefreshRoadBlocks may use the path finder.
    hasGrid = true;
    return PathFinder.Init(sceneRect.Get());
}

void DecodeCtrlBase::InCtrlContent(MonoCtrlBase& view) {
    // Placed beside ctrlContent, not in it, so hiding the close-ups doesn't hide this view. It
    // starts hidden itself.
    view.node->SetParent(ctrlRect.Get());
    view.node->SetScale(1);
    view.node->SetActive(false);
    view.InitLayout();
}

void DecodeCtrlBase::OnUpdate() {
    if (pause) return;
    CtrlPanelBase::OnUpdate();
    // Asked a second time, as the base's update can pause the scene.
    if (hasGrid && !pause) PathFinder.OnUpdate();
}

void DecodeCtrlBase::OnDestrory() {
    PathFinder.KillAction();
    CtrlPanelBase::OnDestrory();
}

TargetCtrl* DecodeCtrlBase::TargetOf(CurTargetType type) const {
    // Whoever asks for the second figure in a case without one gets the player's, so callers need
    // no check of their own.
    bool support = type == CurTargetType::Support && Config().supportMode && SupportCtrl;
    return support ? static_cast<TargetCtrl*>(SupportCtrl.Get()) : PlayerCtrl.Get();
}

TargetCtrl* DecodeCtrlBase::GetCurTarget() const { return TargetOf(CurLevelSaveData->curTargetCtrl); }

TargetCtrl* DecodeCtrlBase::OtherTarget() const {
    if (!Config().supportMode || !SupportCtrl) return nullptr;
    return GetCurTarget() == SupportCtrl.Get() ? static_cast<TargetCtrl*>(PlayerCtrl.Get()) : SupportCtrl.Get();
}

JqTrigger* DecodeCtrlBase::GetAdditionalRoadTrigger() {
    TargetCtrl* other = OtherTarget();
    // With both seats in room 2 the other figure is an obstacle; with seats 2 and 1 it is none.
    bool together = other && GetSeatInfo(CurTargetType::Player)->sceneID == GetSeatInfo(CurTargetType::Support)->sceneID;
    return together ? other->node->Get<JqTrigger>() : nullptr;
}

// ---- what its triggers ask for ----

void DecodeCtrlBase::CloseMonolog() { DecodePanel->talk.CloseMonolog(); }
void DecodeCtrlBase::SwitchLevels(int sceneID) { DecodePanel->SwitchLevel(sceneID); }
void DecodeCtrlBase::UnlockMap(bool unlock) { DecodePanel->buttons.UnlockMap(unlock); }
void DecodeCtrlBase::LevelCompleted() { DecodePanel->ending.LevelCompleted(true); }
void DecodeCtrlBase::LevelFreeze() { DecodePanel->ending.FreezeLevel(); }
void DecodeCtrlBase::DisplayCtrlFadeImg(bool show) { show ? DecodePanel->fades.Uncover() : DecodePanel->fades.Cover(); }
void DecodeCtrlBase::DramaFinish() { DecodePanel->SkipDramaBtnClick(); }
void DecodeCtrlBase::DramaCtrlMask(bool show) { DecodePanel->drama_ctrlMask->SetActive(show); }

void DecodeCtrlBase::CtrlContent(bool show, bool takesTouches) {
    if (show) DecodePanel->talk.CloseDialog();  // which lies over them
    ctrlContent->SetActive(show);
}

void DecodeCtrlBase::RefreshRoadBlocks() {
    // Before the first grid there are no roads to refresh, so an early request is dropped.
    if (hasGrid) PathFinder.RefreshRoadBlocks(GetAdditionalRoadTrigger());
}

}  // namespace cases
