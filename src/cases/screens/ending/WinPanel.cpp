/*
 * Plays the celebration of a solved case in stages and then offers the ways on. EnterAnimation
 * leads to ShowBackground, ShowBox and ShowHolo, each started by the one before; a due treasure
 * box holds ShowHolo back until its reward is done. ShowHolo shows either the coins or, if none
 * are waiting, the closing file, and ends in Guide. The coins stay in CaseReward until Exit lands
 * them, so the video can double them up to then. The flag nextClick lets one way out through per
 * showing.
 */
#include "cases/screens/ending/WinPanel.h"

#include <fmt/format.h>

#include "cases/engine/panel/CasePanels.h"
#include "cases/engine/panel/CaseReward.h"
#include "cases/engine/panel/DecodeModule.h"
#include "cases/engine/records/LevelCommon.h"
#include "cases/engine/records/UICommand.h"
#include "cases/engine/records/UICommon.h"
#include "doors/Decode.h"
#include "doors/Tavg.h"
#include "engine/base/Random.h"
#include "framework/base/FestivalManager.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/AudioManager.h"
#include "framework/player/TutorialManager.h"
#include "framework/player/UserManager.h"
#include "framework/widgets/PurseTexts.h"
#include "platform/language/I18n.h"
#include "platform/services/EventManager.h"
#include "platform/services/RewardedAdvert.h"
#include "platform/services/SDKManager.h"
#include "store/rewards/QuestionnaireManager.h"
#include "store/widgets/TipsRewardData.h"

namespace cases {

namespace {

constexpr const char *particle_ani = "chang", *mail_open = "dakai", *mail_close1 = "guanshang", *mail_close2 = "guanshang2";
// ORI is where a piece starts and TAR where it moves to. The progress display has a second target,
// which it takes when the buttons come in.
constexpr float HOLO_Y_ORI = 100, HOLO_Y_TAR = 205, PROCESS_Y_ORI = -329, PROCESS_Y_TAR = -224, PROCESS_Y_TAR2 = -124, BTN_Y_ORI = -430,
                BTN_Y_TAR = -330, FILL_WIDTH_MAX = 504;

const RewardedAdvert DOUBLE_WIN{"通关双倍_通关界面", "ad_case_moreReward", "adjust_ad_case_moreReward"};

}  // namespace

void WinPanel::OnStart() {
    closeBtn->onClick.Add({this, &WinPanel::CloseBtnClick});
    restartBtn->onClick.Add({this, &WinPanel::ReStartBtnClick});
    nextBtn->onClick.Add({this, &WinPanel::NextBtnClick});
    nextBtnNormal->onClick.Add({this, &WinPanel::NextBtnClick});
    FirstPayBtn->OnStart();
    // Each finished burst asks for the next, so the chain runs until Burst finds its count used
    // up.
    skeleton_particle1->onComplete.Add({this, [this] { Burst(*skeleton_particle1, particle_Count_1); }});
    skeleton_particle2->onComplete.Add({this, [this] { Burst(*skeleton_particle2, particle_Count_2); }});
}

void WinPanel::Show(const Args& args) {
    std::tie(levelCommand) = UICommon::WIN_PANEL.Read(args);
    UIPanelBase::Show(args);
}

void WinPanel::InitLayout() {
    UIPanelBase::InitLayout();
    PlaceTopBar(*topConRect, viewConRect.Get());
}

void WinPanel::UpdateText() { coinTitleText->SetText(I18n::GetText("Hotel_text_taskreward")); }

void WinPanel::UpdatePanel() {
    UIPanelBase::UpdatePanel();
    for (auto& piece : fesObjs_Xmas) piece->SetActive(FestivalManager::Current() == EFestival::Xmas);
    // The ways out set this flag, so without the reset the buttons would stay dead at the next
    // showing.
    nextClick = false;
    RefreshCurrencies();
    FirstPayBtn->RefreshCount();
    apReduceGuide->Hide();
    AudioManager::PlayFanfare("hse_succeed");
    ModuleManager::I().Notification(MSG_DecodePanel_muteAllAudio, true);
    // Looked up once, so that ShowBox, ShowReward and ShowProgress decide on the same numbers.
    box = LevelManager::I().BoxToShow();
}

void WinPanel::OnAwake() {
    On(WinPanel_Coin_Refresh, {this, &WinPanel::RefreshCurrencies});
    On(WinPanel_FirstPay_Refresh, {this, [this] { FirstPayBtn->RefreshCount(); }});
}

void WinPanel::RefreshCurrencies() { PurseTexts{.coins = coinText, .energy = apText, .diamonds = diamondText}.Refresh(); }

void WinPanel::OnHide() {
    sequence.Kill();
    holoTweener.Kill();
    // Guide normally lifts this block, but a panel hidden before its animation ends never gets
    // there.
    UIPanelManager::I().RemovePopWindow(PanelName());
}

// ---- what is shown ----

void WinPanel::EnterAnimation() {
    UIPanelManager::I().SetPopWindow(PanelName());  // no offer covers the celebration
    sequence.Kill();
    holoTweener.Kill();
    // Counts of an earlier showing are used up by now, so they start afresh.
    particle_Count_1 = particle_Count_2 = 2;
    // All of these are switched on again by the later stages, when their turn comes.
    for (Node* hidden : {titleRect.Get(), holoCon.Get(), processCon.Get(), topConRect.Get(), skeleton_mail->node, btnCon.Get(),
                         nextBtnNormal->node, skeleton_particle1->node, skeleton_particle2->node})
        hidden->SetActive(false);
    for (Node* clear : {bgImg.Get(), bgImg2.Get(), bgTileImg.Get()}) clear->SetOpacity(0);
    completedRect->SetActive(!IsChat());
    completedRect->SetScale(0.5f);
    // A chat case shows no sign, so this tween is then just a wait of 0.05 seconds before the
    // background.
    sequence =
        Tween::Scale(completedRect.Get(), 1, IsChat() ? 0.05f : 0.5f).Ease(Ease::OutBack).OnComplete({this, &WinPanel::ShowBackground});
    UIPanelBase::EnterAnimation();
}

void WinPanel::ShowBackground() {
    constexpr float FADE = 0.5f;
    float delay = IsChat() ? 0.05f : 1;
    if (!IsChat()) {
        Burst(*skeleton_particle1, particle_Count_1);
        Burst(*skeleton_particle2, particle_Count_2);
    }
    Sequence show;
    show.Append(Tween::Opacity(bgImg.Get(), 1, FADE).Ease(Ease::Flash));
    // ShowBox doesn't wait for the whole timeline: outside a chat it comes at 0.5, while the title
    // and the tiles start at 1.
    show.InsertCall(FADE, {this, &WinPanel::ShowBox});
    show.Insert(delay, Tween::Opacity(bgTileImg.Get(), 0.6f, FADE).Ease(Ease::Flash));
    show.Insert(delay, Tween::Opacity(bgImg2.Get(), 1, FADE).Ease(Ease::Flash));
    show.InsertCall(delay, {this, [this] { titleRect->SetActive(true); }});
    show.Insert(delay, Tween::Scale(titleRect.Get(), 0.5f, 1, FADE).Ease(Ease::OutBack));
    show.After(delay);
    sequence = show;
}

// Each time somewhere else, until none are left.
void WinPanel::Burst(Skeleton& particles, int& left) {
    // With a count of 2 the first call and the first completion play, leaving 0; the second
    // completion finds nothing left and hides the node.
    bool more = left-- > 0;
    particles.node->SetActive(more);
    if (!more) return;
    float low = Ban->LocalPosition().y, high = Tan->LocalPosition().y;
    particles.node->SetLocalPosition(
        {particles.node->LocalPosition().x, Session::Get<Random>().Range(std::min(low, high), std::max(low, high))});
    particles.Play(particle_ani, false);
}

void WinPanel::ShowBox() {
    completedRect->SetActive(false);
    ModuleManager::I().Notification(MSG_DecodePanel_fakeHide, !TutorialManager::Data().decodeLevel_1);
    ModuleManager::I().Notification(MSG_TAVG_fakeHide);
    // Due exactly at the threshold: with a threshold of 10, the tenth solved case brings the box
    // and the ninth only moves the bar in ShowReward.
    bool due = box.box && box.solved == box.box->threshold && !box.claimed && UserManager::UserData().boxReward;
    // ShowHolo goes along as the closing action, which the box panel hands on to its reward
    // pop-up, so the celebration resumes after that.
    if (due) UIPanelManager::I().ShowPanel(UICommon::BOX_REWARD_PANEL, box.box->reward, Action<>{this, &WinPanel::ShowHolo}, 0.0f);
    else ShowHolo();
    store::QuestionnaireManager::ShowPanel(store::QuestionnaireTrigger::decode, levelCommand->curLvConfigAsset->key);
}

void WinPanel::ShowHolo() {
    Sequence show;
    holoCon->SetActive(true);
    holoCon->SetScale(0.8f);
    holoCon->SetAnchoredY(HOLO_Y_ORI);
    // Grows for 0.2 seconds, settles in 0.1 and then rises for 0.3, so the hologram is in place at
    // 0.6.
    show.Append(Tween::Scale(holoCon.Get(), 1.2f, 0.2f));
    show.Insert(0.2f, Tween::Scale(holoCon.Get(), 1, 0.1f));
    show.Insert(0.3f, Tween::AnchoredMoveY(holoCon.Get(), HOLO_Y_TAR, 0.3f));
    holoRect->SetAngle(0);
    holoTweener = Tween::Spin(holoRect.Get(), -180, 2).Ease(Ease::Linear).Loops(-1, Loop::incremental);

    // No coins waiting is taken to mean that the case was paid before.
    bool paid = CaseReward::I().Coins() == 0;
    coinTitleText->node->SetActive(!paid);
    rewardCoinCon->SetActive(!paid);
    skeleton_mail->node->SetActive(paid);
    processCon->SetActive(false);
    // The time at which the buttons come in; for the file it matches the moment when ShowFile sets
    // it going.
    float buttonsAt = 0.6f;
    if (paid) ShowFile(show);
    else buttonsAt = ShowReward(show);
    ShowButtons(show, buttonsAt);
    show.OnComplete({this, &WinPanel::Guide});
    sequence = show;
}

// A case that was paid before: only its file is closed again.
void WinPanel::ShowFile(Sequence& show) {
    // The index counts from 0 and the label from 1.
    labelText->SetText(fmt::format(LevelCommon::LEVEL_LABEL_FORMAT, levelCommand->LevelListData->index_display + 1));
    skeleton_mail->Play(mail_open, false);
    // Holds the file in the opening animation while the hologram rises; at 0.6 it is released,
    // played from the start and then closed by the queued animations.
    skeleton_mail->frozen = true;
    show.InsertCall(0.6f, {this, [this] {
        skeleton_mail->frozen = false;
        skeleton_mail->Play(mail_open, false);
        skeleton_mail->Queue(mail_close1, false);
        skeleton_mail->Queue(mail_close2, false);
        adButton->node->SetActive(false);
        nextBtn->node->SetActive(false);
        nextBtnNormal->node->SetActive(true);
    }});
}

void WinPanel::ShowCoins() { coinValueText->SetText("+" + BigNum(CaseReward::I().Coins()).ToString()); }

float WinPanel::ShowReward(Sequence& show) {
    ShowCoins();
    // The complement of the test in ShowBox: at the threshold the box itself was the news, so no
    // bar is shown.
    bool progress = box.box && box.solved != box.box->threshold && UserManager::UserData().boxReward;
    if (progress) ShowProgress(show);
    // The bar fills from 0.6 to 1.1 and the buttons wait for it. Without a bar they come at 0.3,
    // as the hologram starts to rise.
    float buttonsAt = progress ? 1.1f : 0.3f;
    show.InsertCall(buttonsAt, {this, [this] {
        adButton->node->SetActive(true);
        nextBtn->node->SetActive(true);
        nextBtnNormal->node->SetActive(false);
        ShowAdvert();
    }});
    return buttonsAt;
}

void WinPanel::ShowProgress(Sequence& show) {
    // Counts the cases solved since the last box. With a threshold of 10, a length of 5 and 8
    // solved it is 3, so the bar runs from 40% to 60% and its width from 201.6 to 302.4.
    float length = static_cast<float>(box.box->reward.levelNum), since = box.solved - (box.box->threshold - length);
    auto fill = [this](float share) {
        processText->SetText(fmt::format("{}%", static_cast<int>(share * 100 + 0.001f)));
        fillRect->SetWidth(share * FILL_WIDTH_MAX);
        boxMask->SetFill(1 - share);
    };
    processCon->SetActive(true);
    processCon->SetAnchoredY(PROCESS_Y_ORI);
    boxGroup->SetOpacity(0);
    fill((since - 1) / length);
    show.Insert(0.3f, Tween::AnchoredMoveY(processCon.Get(), PROCESS_Y_TAR, 0.3f));
    show.Insert(0.3f, Tween::Opacity(boxGroup.Get(), 1, 0.3f));
    show.Insert(0.6f, Tween::Value((since - 1) / length, since / length, 0.5f, {this, fill}));
}

void WinPanel::ShowButtons(Sequence& show, float at) {
    constexpr float SECONDS = 0.3f;
    show.InsertCall(at, {this, [this] {
        btnCon->SetActive(true);
        topConRect->SetActive(true);
    }});
    // Made transparent before the call at that time switches them on, so they fade in without a
    // flash.
    btnCon->SetOpacity(0);
    topConRect->SetOpacity(0);
    btnCon->SetAnchoredY(BTN_Y_ORI);
    show.Insert(at, Tween::Opacity(btnCon.Get(), 1, SECONDS));
    show.Insert(at, Tween::AnchoredMoveY(btnCon.Get(), BTN_Y_TAR, SECONDS));
    show.Insert(at, Tween::Opacity(topConRect.Get(), 1, SECONDS));
    // The display's first move ends at 0.6 and the buttons come at 1.1 when it is shown, so the
    // two moves don't pull against each other.
    show.Insert(at, Tween::AnchoredMoveY(processCon.Get(), PROCESS_Y_TAR2, SECONDS));
}

void WinPanel::Guide() {
    // The celebration is over, so other pop-ups are allowed again before the tutorial and the
    // rating are tried.
    UIPanelManager::I().RemovePopWindow(PanelName());
    if (TutorialManager::FirstTime(&TutorialData::decodeLevel_1)) ShowCaseTutorial(TutMode::winPanel);
    EventManager::ShowNewRate(static_cast<int>(LevelManager::I().CompletedLevelList.size()));
}

// ---- the video ----

void WinPanel::ShowAdvert() {
    adButton->Init("Main_button_2reward", "Case_text_adloading", {this, &WinPanel::AdBtnClick}, true);
    DOUBLE_WIN.Offered();
}

void WinPanel::AdBtnClick() {
    DOUBLE_WIN.Watch({this, [this] {
        // Doubles the coins still held, so the text has to be written again afterwards; they are
        // paid out later, in Exit.
        CaseReward::I().Double();
        ShowCoins();
        adButton->Active(false);
    }});
}

// ---- ways on ----

void WinPanel::Exit(Action<> leave) {
    // Landing empties the way for leaving: with no coins the action runs at once, otherwise the
    // coin display gets it to run when it is done.
    if (CaseReward::I().Land() == 0) return leave();
    UIPanelManager::I().ShowTipsReward(
        TipsRewardData{TipsRewardMode::coin, rewardCoinCon->Position(), "", true, topCoinDis->Position(), leave});
}

// An advert comes when the next screen does, so that this one isn't seen again after it.
Action<> WinPanel::WithAdvert(Action<> leave, const char* scene) {
    // The index is copied when the action is built, because by the time the advert is asked for,
    // leave has already moved on to another screen.
    return {this, [leave, scene, index = levelCommand->LevelListData->index] {
        leave();
        SDKManager::ShowInterstitialAds(index, scene);
    }};
}

void WinPanel::CloseBtnClick() {
    // Shared with the next button and the confirmed restart, so a second tap during the coin
    // flight doesn't leave twice.
    if (std::exchange(nextClick, true)) return;
    LevelManager::I().ChapterUnlock(false);
    Exit(ToList());
}

Action<> WinPanel::ToList() {
    return WithAdvert({this, [] { UIPanelManager::I().DecodeExit(true); }}, Common::InterstitialAd_list);
}

void WinPanel::NextBtnClick() {
    if (std::exchange(nextClick, true)) return;
    auto next = LevelManager::I().DecodeNextReady(false);
    // The next case can't be entered now, so the way leads to the list, still by way of the coins.
    if (next.stop) return Exit(ToList());
    Action<> enter = WithAdvert({&LevelManager::I(), [] { LevelManager::I().DecodeNextEnter(false); }}, Common::InterstitialAd_next);
    if (next.cost == 0) return Exit(enter);
    // With a cost, the coins land first, then the cost is shown, and only after that the next case
    // is entered.
    Exit({this, [this, enter, cost = next.cost] {
        // The coin flight takes time, and the panel may have been hidden meanwhile.
        if (IsShown()) apReduceGuide->Play(fmt::format("<sprite=0>-{}", cost), enter);
    }});
}

void WinPanel::ReStartBtnClick() {
    // Only looks at the flag; it is set on confirmation, so cancelling the question leaves the
    // other buttons working.
    if (nextClick) return;
    Action<> confirmed{this, [this] {
        nextClick = true;
        // Given to the question panel in place of its plain restart, so that the coins are landed
        // first.
        Exit({this, [] { LevelManager::I().DecodeRestart(false); }});
    }};
    UIPanelManager::I().ShowPanel(UICommon::DECODE_RESTART_PANEL, confirmed);
}

bool WinPanel::Escape() {
    CloseBtnClick();
    return true;
}

COMPONENT(WinPanel)

}  // namespace cases
