/*
 * Plays a chat case from loading to its end. UpdatePanel queues the assets, Loaded takes the graph
 * if its links are whole, and Begin leads through the opening into ShowNext. That routine shows
 * messages until a reply is due and then finishes; OnReplyClicked moves curNodeID and starts it
 * anew, so curNodeID ties the steps together. Init stops routines and tweens and empties the
 * screen, and has to come before each new run. Ends, skips and restarts arrive as notifications.
 */
#include "cases/chat/TAVGPanel.h"

#include <fmt/format.h>

#include "cases/chat/TAVGCommon.h"
#include "cases/chat/TAVGManager.h"
#include "cases/engine/panel/CasePanels.h"
#include "cases/engine/panel/CaseReward.h"
#include "cases/engine/records/LvCommonResources.h"
#include "cases/engine/records/UICommon.h"
#include "cases/list/LevelManager.h"
#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/base/Session.h"
#include "engine/scene/LayoutGroup.h"
#include "engine/touch/Input.h"
#include "framework/assets/AddressablesUtils.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/TutorialManager.h"
#include "platform/services/SDKManager.h"

namespace cases {

COMPONENT(TAVGPanel)

using namespace TAVGCommon;
using namespace TAVGEvent;

namespace {

constexpr float ROLE_DIALOG_DELAY = 0.3f, DIALOG_ANIM_DUA = 0.3f, REPLY_ANIM_DUA = 0.3f, TOP_BAR_ANIM_DUA = 0.5f;

// What the table says of the first role that isn't the detective's.
std::string OfPartner(const OrderedMap<int, std::string>& byRole, int protagonist) {
    for (auto& [role, value] : byRole)
        if (role != protagonist) return value;
    return {};
}

}  // namespace

// ---- around the chat ----

void TAVGPanel::OnAwake() {
    dialogPool.emplace(dialogPrefab->node, tempTran.Get());
    // Shared by the advert skip and Main_Continue, so both lead to the same win panel.
    Action<> showWon{this, [this] { Panels().ShowPanel(UICommon::WIN_PANEL, levelCommand); }};
    On(Main_Replay, {this, &TAVGPanel::ReStart});
    On(Main_Complete, {this, &TAVGPanel::Complete});
    On(Main_AD_Skip, {this, [this, showWon] {
        // The skip is recorded first, then settled through Complete like a finished chat, reward
        // included, but with real as false.
        LevelManager::I().LevelSkip(ListData());
        Complete(false);
        showWon();
    }});
    On(Main_Scale_Image, {this, [this](Picture photo, Vec2 position, Vec2 size) {
        // The touch that drags the chat must not open a photo as well.
        if (!ScrollRect->IsDragged()) Panels().ShowPanel(TAVG_IMAGE_PANEL, photo, position, size);
    }});
    On(Main_fail, {this, [this] { LevelManager::I().LevelFail(ListData()); }});
    On(Main_Continue, showWon);
    On(Main_fake_hide, {this, [this] { node->SetActive(false); }});
}

void TAVGPanel::OnStart() {
    pauseBtn->onClick.Add({this, &TAVGPanel::Pause});
    skipBtn->onClick.Add({this, [this] { Panels().ShowPanel(TAVG_SKIP_PANEL, roleSp); }});
    for (auto& reply : {reply1, reply2}) {
        reply->OnClicked = {this, &TAVGPanel::OnReplyClicked};
        reply->OnTutorialClicked = {this, &TAVGPanel::OnReplyTutorialClicked};
    }
}

void TAVGPanel::InitLayout() {
    constexpr float TOP_BAR_HEIGHT = 155;
    UIPanelBase::InitLayout();
    topContentTran->SetHeight(TOP_BAR_HEIGHT + Panels().GetSafeAreaTop());
    // BottomHeight and IdleY both build on bannerHeight, so it is set before either is called.
    bannerHeight = SDKManager::GetBannerHeight() + Panels().GetSafeAreaBottom();
    botContentTran->SetHeight(BottomHeight());
    ScrollRect->node->SetOffsets({0, BottomHeight()}, {0, -topContentTran->Height()});
}

void TAVGPanel::Show(const Args& args) {
    std::tie(levelCommand) = TAVG_PANEL.Read(args);
    UIPanelBase::Show(args);
}

void TAVGPanel::UpdatePanel() {
    Init();
    // ReStart returns at once without CurData, so a restart during loading can't walk the graph of
    // the case before.
    CurData = nullptr;
    AudioManager::DecodeMute(false);
    Panels().ShowLoading();
    TAVGManager::I().Load(levelCommand->curLvConfigAsset->key);
    // Load has only queued the assets so far. Loaded is registered before LoadingInvoke starts the
    // pass, and reads the graph when the pass is over.
    AddressablesUtils::AddLoadedCall({this, [this] { Panels().EndLoading({this, &TAVGPanel::Loaded}); }});
    AddressablesUtils::LoadingInvoke();
}

void TAVGPanel::Loaded() {
    auto graph = TAVGManager::I().Graph();
    // A null graph counts as a mistake too. CurNode and Next dereference what Find returns without
    // a check, so CurData is set only after this test.
    if (auto mistakes = graph ? graph->BrokenLinks() : std::vector<std::string>{"It can't be loaded"}; !mistakes.empty()) {
        Log::Error(fmt::format("The chat {} can't be played: {}", levelCommand->curLvConfigAsset->key, mistakes.front()));
        return Panels().DecodeExit(true);
    }
    CurData = graph;
    titleText->SetText(TAVGManager::GetText(OfPartner(CurData->namePair, CurData->protagonist)));
    // InitDialog later changes lastRoleSp alone, so the opening and the skip panel keep the first
    // head.
    lastRoleSp = roleSp = TAVGManager::GetHead(OfPartner(CurData->headPair, CurData->protagonist));
    Begin();
}

void TAVGPanel::Init() {
    // A routine left waiting would wake later and go on with the walk on an emptied screen. The
    // same goes for reply1Seq, whose completion starts LetReply.
    StopRoutines(node);
    for (Tween* tween : {&topContentTweener, &botContentTweener, &reply1Seq, &scrollContentTweener, &flight}) tween->Kill();
    // Pairs with the listener that DoTopBottomAnim adds, so a restart doesn't leave two.
    SDKManager::RemoveAppResumeListener({this, &TAVGPanel::AppResumeCall});
    curNodeID = TAVGNode::START;
    // Up by its own height, out of view, until DoTopBottomAnim brings it back to 0.
    topContentTran->SetAnchoredY(topContentTran->Height());
    botContentTran->SetAnchoredY(-REPLY_HEIGHT / 2);
    reply1->Clear();
    reply1->SetDefaultHeight(true);
    reply1->node->SetAnchoredY(PANEL_BOTTOM_CONTENT_OFF_TOP);
    reply2->Clear();
    reply2->HideReply(false);
    animDialog->node->SetOpacity(0);
    // The list is emptied as its bubbles go back to the pool, so RepairContent doesn't count old
    // ones in the next run.
    for (auto& dialog : std::exchange(dialogList, {})) {
        dialog->node->SetParent(tempTran.Get(), Node::Keep::LocalValues);
        dialogPool->PushOne(dialog.Get());
    }
}

void TAVGPanel::Begin() {
    beginContent->BeginAnim(ListData().index_display, roleSp, {this, [this] { Run(node, DoTopBottomAnim()); }});
    SDKManager::ShowBanner();
}

void TAVGPanel::ReStart(bool afterTheEnd) {
    if (!CurData) return;
    SDKManager::ShowInterstitialAds(ListData().index, "replay");
    Panels().HidePanel(TAVG_FINISH_PANEL);
    // Main_fake_hide may have made the node inactive.
    node->SetActive(true);
    Init();
    Begin();
    LevelManager::I().LevelRestart(ListData(), afterTheEnd);
}

void TAVGPanel::Complete(std::optional<bool> real) {
    LevelManager& levels = LevelManager::I();
    // A missing value counts as a real completion; the advert skip passes false.
    levels.LevelCompleted(ListData(), real.value_or(true));
    levels.NextLevelWaitUnlock(ListData(), false);
    levels.CheckTut(ListData());
    CaseReward::I().Pay(*levelCommand->curLvConfigAsset);
}

void TAVGPanel::Pause() { Panels().ShowPanel(UICommon::DECODE_PAUSE_PANEL, true); }

void TAVGPanel::AppResumeCall() {
    if (Panels().AppResumeDecode({TAVG_PANEL.name})) Panels().ShowPanel(UICommon::DECODE_PAUSE_PANEL, false);
}

void TAVGPanel::OnHide() {
    // Stops the walk before Unload, because the walk asks TAVGManager for words and heads.
    Init();
    TAVGManager::I().Unload();
}

// ---- the walk ----

std::string TAVGPanel::GetCharacterName(int role) const {
    const std::string* key = CurData->namePair.Get(role);
    return key ? TAVGManager::GetText(*key) : "";
}

Routine TAVGPanel::DoTopBottomAnim() {
    // Added only after the opening, so coming back to the app before then doesn't pause the chat
    // from here.
    SDKManager::AddAppResumeListener({this, &TAVGPanel::AppResumeCall});
    topContentTweener = Tween::AnchoredMoveY(topContentTran.Get(), 0, TOP_BAR_ANIM_DUA);
    botContentTweener = Tween::AnchoredMoveY(botContentTran.Get(), IdleY(), TOP_BAR_ANIM_DUA);
    co_await Seconds(TOP_BAR_ANIM_DUA);
    co_await ShowNext(0);
}

Routine TAVGPanel::ShowNext(float delay) {
    // An end node stops the loop before ShowDialog, so it gets no bubble of its own. The delay
    // passed in holds for the first message; later ones wait ROLE_DIALOG_DELAY.
    for (; !CurNode().IsEnd(); curNodeID = Next(0).ID, delay = ROLE_DIALOG_DELAY) {
        bool isSeen = CurNode().contentsType != "null";
        if (isSeen) {
            co_await Seconds(delay);
            co_await ShowDialog();
        }
        // If 5 and 6 are the partner's and 7 is the protagonist's, with one link each, 5 leads
        // straight to 6, and after 6 the reply 7 is offered. The routine then ends, and a tap on
        // the reply starts a new one. A node of type "null" shows no message and goes directly to
        // its replies.
        if (!isSeen || OffersTwo() || Next(0).roleID == CurData->protagonist) {
            co_await Seconds(ROLE_DIALOG_DELAY);
            ShowReply();
            co_return;
        }
    }
    End();
}

void TAVGPanel::InitDialog(TAVGDialog& dialog) {
    const TAVGNode& message = CurNode();
    const std::string* head = CurData->headPair.Get(message.roleID);
    dialog.node->SetParent(ScrollRect->content.Get(), Node::Keep::LocalValues);
    dialog.node->SetAsLast();
    dialog.node->SetActive(true);
    Picture headSp = head ? TAVGManager::GetHead(*head) : Picture();
    // End passes this picture to the finish panel. A role without a head leaves the last one in
    // place.
    if (head && message.roleID != CurData->protagonist) lastRoleSp = headSp;
    dialog.Show(node->Width(), message, message.roleID == CurData->protagonist, headSp, GetCharacterName(message.roleID));
}

Routine TAVGPanel::ShowDialog() {
    constexpr float REST = 0.1f;
    TAVGDialog* bubble = dialogPool->PopOne();
    bubble->node->SetName(fmt::format("Dialog_{}", curNodeID));
    InitDialog(*bubble);
    // It has to be in the list before RepairContent, which sums the list's heights to make room
    // for it.
    dialogList.push_back(bubble);
    co_await RepairContent();

    bool own = CurNode().roleID == CurData->protagonist;
    Node* copy = animDialog->node;
    InitDialog(*animDialog);
    animDialog->Enable(false);
    // Read only after RepairContent, when the content has its new height and the scrolling is
    // over, so the copy lands exactly on the bubble.
    Vec2 place = bubble->node->LocalPosition(), view = ScrollRect->Viewport().Size();
    // The protagonist's messages fly up from below and the others come in from the left. In a view
    // 800 high, an own message starts 400 under its place.
    copy->SetLocalPosition(place - (own ? Vec2{0, view.y / 2} : Vec2{view.x / 2, 0}));
    LvCommonResources::Play(own ? LvCommonResources::hse_send_msg : LvCommonResources::hse_receive_msg);
    flight = Sequence().Append(Tween::LocalMove(copy, place, DIALOG_ANIM_DUA)).Join(Tween::Opacity(copy, 1, DIALOG_ANIM_DUA));
    co_await Seconds(DIALOG_ANIM_DUA);
    // The bubble is shown once the copy has landed, and the copy stays REST seconds longer, so
    // there is no gap between the two.
    bubble->node->SetOpacity(1);
    co_await Seconds(REST);
    copy->SetOpacity(0);
}

// Makes room for the newest bubble, and scrolls down to it.
Routine TAVGPanel::RepairContent() {
    constexpr float SCROLL_SECONDS = 0.2f;
    auto* layout = ScrollRect->content->Get<LayoutGroup>();
    // One spacing is taken off because the loop adds one after each bubble. With paddings of 10
    // and 10, a spacing of 5 and bubbles of 100 and 60, this is 15 + 105 + 65 = 185.
    float height = layout->padding.top + layout->padding.bottom - layout->spacing;
    for (auto& dialog : dialogList) height += dialog->node->Height() + layout->spacing;
    float view = ScrollRect->Viewport().Height();
    ScrollRect->content->SetHeight(std::max(height, view));
    Action<float> scroll{this, [this](float y) { ScrollRect->SetNormalizedPosition({0, y}); }};
    // Position 0 is the bottom. The scroll is animated, and waited for, only if the content is
    // higher than the view and isn't at the bottom yet.
    if (float from = ScrollRect->NormalizedPosition().y; height > view && from > 0.001f) {
        scrollContentTweener = Tween::Value(from, 0, SCROLL_SECONDS, scroll).Ease(Ease::OutQuart);
        co_await Seconds(SCROLL_SECONDS);
    } else {
        scroll(0);
    }
}

void TAVGPanel::End() {
    // Goes out as a notification that OnAwake has bound to Complete or LevelFail, so the result is
    // reported before the finish panel shows.
    if (CurNode().IsSuccess()) Panels().Notification(Main_Complete, true);
    else Panels().Notification(Main_fail);
    Panels().HidePanel(UICommon::DECODE_PAUSE_PANEL);
    Panels().HidePanel(UICommon::DECODE_RESTART_PANEL);
    Panels().HidePanel(TAVG_SKIP_PANEL);
    // After an advert skip the win panel may already be open while the walk reaches its end; the
    // finish panel then stays away.
    if (!Panels().CheckPanelShow(UICommon::WIN_PANEL)) Panels().ShowPanel(TAVG_FINISH_PANEL, CurNode(), lastRoleSp);
}

// ---- replies ----

float TAVGPanel::BottomHeight() const {
    // Takes replyTemp's height and not reply1's, because reply1 reaches its new height only when
    // the tween in EnterReply ends.
    return bannerHeight + PANEL_BOTTOM_CONTENT_OFF_TOP + replyTemp->node->Height() + REPLY_CONTENT_PADDING + reply2->node->Height() +
           PANEL_BOTTOM_CONTENT_OFF_BOTTOM;
}

float TAVGPanel::IdleY() const { return bannerHeight + REPLY_CONTENT_PADDING + reply1->node->Height() + 2 * REPLY_TEXT_TB_PADDING; }

void TAVGPanel::ShowReply() {
    // Keeps its old height here; EnterReply lets it grow to GetTargetSize while its text fades in.
    reply1->Refresh(Next(0), true, false, false);
    if (OffersTwo()) {
        replyTemp->Refresh(Next(0), false, true, true);
        reply2->Refresh(Next(1), false, true, false);
        reply2->node->SetAnchoredY(-replyTemp->node->Height() - REPLY_CONTENT_PADDING);
    } else {
        // With a single reply both go back to the default height, so the bar still keeps room for
        // two, and reply2 is made invisible.
        replyTemp->SetDefaultHeight(false);
        reply2->SetDefaultHeight(false);
    }
    // Has to follow the refreshes above, since BottomHeight reads the heights they set, and
    // precede EnterReply, which raises the bar by this height.
    botContentTran->SetHeight(BottomHeight());
    EnterReply(true);
}

void TAVGPanel::EnterReply(bool entering) {
    Node* first = reply1->node;
    bool two = entering && OffersTwo();
    botContentTweener.Kill();
    botContentTweener = Tween::AnchoredMoveY(botContentTran.Get(), entering ? botContentTran->Height() : IdleY(), REPLY_ANIM_DUA);
    reply1->TextAnim(entering, REPLY_ANIM_DUA);
    reply2->TextAnim(entering, REPLY_ANIM_DUA);
    if (!entering) reply2->HideReply(true);

    Vec2 size = entering ? reply1->GetTargetSize() : Vec2{first->Width(), REPLY_HEIGHT};
    // Of two replies, the first goes half its height below the top. A lone one goes to the middle
    // of the room for both: with heights of 100 and a padding of 20, that is -110 of 220.
    float y = !entering ? PANEL_BOTTOM_CONTENT_OFF_TOP
              : two     ? -size.y / 2
                        : -(first->Height() + reply2->node->Height() + REPLY_CONTENT_PADDING) / 2;
    reply1Seq.Kill();
    reply1Seq = Sequence().Append(Tween::AnchoredMoveY(first, y, REPLY_ANIM_DUA)).Join(Tween::Size(first, size, REPLY_ANIM_DUA));
    // Replies take touches only after they have come in, and the tutorial is started before
    // LetReply opens them.
    reply1Seq.OnComplete({this, [this, entering, two] {
        if (two) ShowTutorial();
        if (entering) Run(node, LetReply(two));
    }});
}

// Who taps on and on to see the messages sooner hasn't read what he would send.
Routine TAVGPanel::LetReply(bool two) {
    // Each new press moves the wait on: after a press at 10.0 the replies open at 10.4 at the
    // earliest.
    constexpr double AT_REST = 0.4;
    while (Session::Get<Clock>().Time() < Session::Get<Input>().LastPress() + AT_REST) co_await NextFrame();
    reply1->CanClick(true);
    reply2->CanClick(two);
}

void TAVGPanel::OnReplyClicked(int nodeID) {
    if (std::ranges::count(CurNode().nextID, nodeID) == 0) return;  // a second finger, lifted from the other reply
    if (OffersTwo() && !TutorialManager::Data().tavg_normal_option) CaseTutorialDone(TutMode::tavg_normal_option);
    reply1->ResetInfo();
    reply2->ResetInfo();
    EnterReply(false);
    // The chosen reply becomes the current node, so ShowNext first shows it as a sent message and
    // then walks on. This comes after the checks above, which still need the node that offered it.
    curNodeID = nodeID;
    Run(node, ShowNext(ROLE_DIALOG_DELAY));
}

void TAVGPanel::ShowTutorial() {
    bool special = Next(0).IsTruthOrLie();
    if (special ? TutorialManager::Data().tavg_special_option : TutorialManager::Data().tavg_normal_option) return;
    if (!node->IsActive()) return;
    Panels().HidePanel(TAVG_SKIP_PANEL);
    // Only the special guide diverts the taps; under the normal one, a tap on reply1 sends it as
    // usual.
    reply1->EnterTutorialMode(special);
    if (special) ShowCaseTutorial(TutMode::tavg_special_option, {reply1->node, reply1->MarkIconRect()});
    else ShowCaseTutorial(TutMode::tavg_normal_option, {replyContentTran.Get(), reply1->SendIconRect()});
}

void TAVGPanel::OnReplyTutorialClicked(const std::string& optionType) {
    // The special guide has two steps: tapping the truth moves it on to reply2, and tapping the
    // lie finishes it. Neither tap sends anything, because a reply in tutorial mode calls this in
    // place of OnReplyClicked. Each step ends that mode for its own reply, so the next tap sends.
    if (optionType == "truth") {
        reply2->EnterTutorialMode(true);
        Panels().HidePanel(TAVG_SKIP_PANEL);
        Panels().Notification(Tutorial_nextStep, Args{TutMode::tavg_special_option, reply2->node, reply2->MarkIconRect()});
        reply1->EnterTutorialMode(false);
    } else if (optionType == "lie") {
        CaseTutorialDone(TutMode::tavg_special_option);
        reply2->EnterTutorialMode(false);
    }
}

}  // namespace cases
