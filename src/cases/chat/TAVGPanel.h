#pragma once
#include <memory>
#include <optional>

#include "cases/chat/TAVGBegin.h"
#include "cases/chat/TAVGDialog.h"
#include "cases/chat/TAVGReply.h"
#include "cases/engine/records/DecodeLevelCommand.h"
#include "engine/touch/ScrollView.h"
#include "framework/base/ObjPool.h"
#include "framework/panels/UIPanelBase.h"
#include "framework/widgets/ButtonPro.h"

namespace cases {

// The screen of a chat case. It walks the chat's graph: messages fly in one after another, the player picks replies, and an
// end is reported to the list of cases. Nothing of the way is saved.
class TAVGPanel : public UIPanelBase {
public:
    void OnAwake() override;
    void OnStart() override;
    void InitLayout() override;
    void Show(const Args& args) override;
    void UpdatePanel() override;
    void OnHide() override;
    bool Escape() override { return Pause(), true; }

    FIELDS(TAVGPanel, tempTran, topContentTran, botContentTran, replyContentTran, reply1, reply2, replyTemp, dialogPrefab, animDialog,
           pauseBtn, skipBtn, ScrollRect, titleText, beginContent)

private:
    // ---- around the chat ----
    void Loaded();
    void Init();  // ends whatever is under way, and empties the screen
    void Begin();
    void ReStart(bool afterTheEnd);
    void Complete(std::optional<bool> real);
    void Pause();
    void AppResumeCall();
    LevelListData& ListData() const { return *levelCommand->LevelListData; }

    // ---- the walk ----
    const TAVGNode& CurNode() const { return *CurData->Find(curNodeID); }
    const TAVGNode& Next(size_t which) const { return *CurData->Find(CurNode().nextID[which]); }
    bool OffersTwo() const { return CurNode().nextID.size() == 2; }
    std::string GetCharacterName(int role) const;
    Routine DoTopBottomAnim();
    Routine ShowNext(float delay);  // up to the next replies, or the end
    Routine ShowDialog();
    Routine RepairContent();
    void InitDialog(TAVGDialog& dialog);
    void End();

    // ---- replies ----
    float BottomHeight() const;
    float IdleY() const;
    void ShowReply();
    void EnterReply(bool entering);
    Routine LetReply(bool two);
    void OnReplyClicked(int nodeID);
    void ShowTutorial();
    void OnReplyTutorialClicked(const std::string& optionType);

    Ref<Node> tempTran, topContentTran, botContentTran, replyContentTran;
    Ref<TAVGReply> reply1, reply2, replyTemp;  // the last is never seen: it measures how high the first will be
    Ref<TAVGDialog> dialogPrefab, animDialog;  // the second flies in, in place of each new bubble
    Ref<ButtonPro> pauseBtn, skipBtn;
    Ref<ScrollView> ScrollRect;
    Ref<TextBlend> titleText;
    Ref<TAVGBegin> beginContent;

    std::shared_ptr<DecodeLevelCommand> levelCommand;
    std::shared_ptr<const TAVGData> CurData;  // none until it is loaded and found playable
    int curNodeID = TAVGNode::START;
    std::optional<ObjPool<TAVGDialog>> dialogPool;
    std::vector<Ref<TAVGDialog>> dialogList;
    Picture roleSp, lastRoleSp;  // the partner as at first, and in the mood of the latest message
    float bannerHeight = 0;
    Tween topContentTweener, botContentTweener, reply1Seq, scrollContentTweener, flight;
};

}  // namespace cases
