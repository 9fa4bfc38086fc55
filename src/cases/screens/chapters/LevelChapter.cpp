/*
 * Runs a chapter's folder through its states: taped shut, waiting for its pack, ready, and spread.
 * isLock and Res_Ready decide the look, and PlayUnlock applies them, so both must be set before it
 * runs. CheckReady looks for the pack and starts the download, whose result comes back through
 * DownloadResult. ClickCall runs from a tap on the folder only when the pack is there. The parts
 * of the head move together through MoveTo.
 */
#include "cases/screens/chapters/LevelChapter.h"

#include "cases/engine/records/LevelCommon.h"
#include "cases/list/LevelManager.h"
#include "cases/screens/chapters/LevelSimpleOption.h"
#include "doors/Decode.h"
#include "engine/base/Random.h"
#include "framework/assets/AddressablesUtils.h"
#include "framework/base/FestivalManager.h"
#include "framework/modules/ModuleManager.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/widgets/ReadingRow.h"
#include "platform/language/I18n.h"

namespace cases {

COMPONENT(LevelChapter)

// How high the parts of the head stand.
struct LevelChapter::Pose {
    float logo, title, comic, mark;
    static const Pose LOCKED, CLOSED, SPREAD;
};
// LOCKED also serves an unlocked chapter whose pack is missing. It differs from CLOSED only in
// logo and title, so those alone travel when the folder becomes ready.
const LevelChapter::Pose LevelChapter::Pose::LOCKED{273, -172, -168, -156};
const LevelChapter::Pose LevelChapter::Pose::CLOSED{110, -60, -168, -156};
const LevelChapter::Pose LevelChapter::Pose::SPREAD{273, 102, -5, 62};

namespace {

// Where the two tapes hold the folder, and where PlayOpen lets them slide to.
constexpr Vec2 Pos_ori_TieLeft{-313, 96.8f}, Pos_ori_TieRight{319.6f, -107.8f}, Pos_tar_TieLeft{-412, 220}, Pos_tar_TieRight{433, -235};

}  // namespace

void LevelChapter::Woken() {
    thisBtn->onClick.Add({this, &LevelChapter::ClickInvoke});
    thisBtn->SetPointUpCall({this, &LevelChapter::BtnShake});
    comicBtn->onClick.Add({this, &LevelChapter::ComicBtnClick});
}

void LevelChapter::Init(const LevelChapterData& data, bool locked) {
    for (auto& decoration : fesObjs_Xmas) decoration->SetActive(FestivalManager::Current() == EFestival::Xmas);
    curData = data;
    node->SetName("chapter_" + data.key);
    click = Res_Ready = false;
    isLock = locked;
    notice = nullptr;
    OnRefreshText();
    // Comes before InitDisplay, which picks the signs and the pose by Res_Ready. A locked chapter
    // doesn't ask for its pack yet.
    if (!locked) CheckReady();
    InitDisplay();
}

void LevelChapter::OnRefreshText() {
    titleText->SetText(notice ? I18n::GetText(notice) : I18n::GetText("Chapter_title_" + curData.key, LevelCommon::LANGUAGE_LEVELLIST));
    ShowStoryBtn();
    optionContent->node->Get<ReadingRow>()->FollowLanguage();
}

// A story that is known steps back behind the cases.
void LevelChapter::ShowStoryBtn() {
    constexpr float WIDTH_NEW = 380, WIDTH_KNOWN = 100;
    bool known = LevelManager::I().ComicIsShowed(curData.key);
    comicBtn->node->Get<Image>()->SetPicture(comicBtnSprites.at(known));
    comicBtn->node->SetWidth(known ? WIDTH_KNOWN : WIDTH_NEW);
    comicGuideText->node->SetActive(!known);
}

// ---- how it looks ----

void LevelChapter::InitDisplay() {
    constexpr float minScale = 0.95f;
    // Views are filled again with other chapters, so running animations must stop before the
    // angles and places are put back.
    unlockSequence.Kill();
    tweener.Kill();
    thisBtn->node->SetAngle(0);
    topLogoImg->SetPicture(curData.logoSprite);
    topLogoImg->SetNativeSize();
    lockObj->SetScale(isLock ? minScale : 1);
    topBgImg->SetScale(isLock ? minScale : 1);
    lockUp->SetAngle(0);
    tieL->SetAnchoredPosition(Pos_ori_TieLeft);
    tieR->SetAnchoredPosition(Pos_ori_TieRight);
    lockTieObj->SetOpacity(1);
    PlayUnlock(false);
}

// A locked folder shows its tapes, an unlocked one without its pack shows the download, and a
// ready one shows neither. The move to CLOSED is played only if the pack is there; otherwise the
// pose is set at once.
void LevelChapter::PlayUnlock(bool play) {
    lockBgObj->SetActive(isLock);
    lockTieObj->SetActive(isLock);
    lockObj->SetActive(!Res_Ready);
    downloadObj->SetActive(!isLock && !Res_Ready);
    comicBtn->node->SetActive(Res_Ready && LevelManager::I().ComicIsUnlock(curData.key));
    if (Res_Ready && play) MoveTo(Pose::CLOSED, Ease::Flash);
    else ResetTitle(true);
}

void LevelChapter::ResetTitle(bool hard) {
    const Pose& pose = Res_Ready ? Pose::CLOSED : Pose::LOCKED;
    if (hard) Place(pose);
    else MoveTo(pose, Ease::OutQuint);
}

void LevelChapter::Place(const Pose& pose) {
    // Completing the tween straight away jumps to its end, so a hard change also ends any move
    // still under way.
    MoveTo(pose, Ease::Linear);
    titleTweener.Complete();
}

void LevelChapter::MoveTo(const Pose& pose, Ease ease) {
    constexpr float titleDuration = 0.2f;
    titleTweener.Kill();
    Sequence moves;
    for (auto [part, y] : {std::pair{topLogoImg->node, pose.logo},
                           {titleRect.Get(), pose.title},
                           {comicBtn->node, pose.comic},
                           {markCompleted.Get(), pose.mark}})
        moves.Insert(0, Tween::AnchoredMoveY(part, y, titleDuration).Ease(ease));
    titleTweener = moves;
}

// The yoyo needs an even number of loops to end upright: 4 loops go 0, 3, 0, 3, 0 and take 0.4 s.
Tween LevelChapter::Shake(int loops) {
    constexpr float TOP_ROTATE = 3, ROTATE_DUR = 0.1f;
    tweener.Kill();
    thisBtn->node->SetAngle(0);
    return Tween::Rotate(thisBtn->node, TOP_ROTATE, ROTATE_DUR).Ease(Ease::Flash).Loops(loops, Loop::yoyo);
}

void LevelChapter::PlayOpen() {
    // AT equals the length of Shake(4), so the tapes let go just as the shaking stops.
    constexpr float LOCK_UP_ROTATE = -30, AT = 0.4f, SECONDS = 0.4f;
    unlockSequence.Kill();
    Sequence opening;
    opening.Append(Shake(4));
    for (Tween fall :
         {Tween::AnchoredMove(tieL.Get(), Pos_tar_TieLeft, SECONDS), Tween::AnchoredMove(tieR.Get(), Pos_tar_TieRight, SECONDS),
          Tween::Opacity(lockTieObj.Get(), 0, SECONDS), Tween::Rotate(lockUp.Get(), LOCK_UP_ROTATE, SECONDS)})
        opening.Insert(AT, fall.Ease(Ease::Flash));
    opening.OnComplete({this, [this] {
        // Must be cleared first, since PlayUnlock reads it. If the pack is still missing, the
        // download shows now and the folder opens when DownloadResult comes.
        isLock = false;
        CheckReady();
        PlayUnlock(true);
    }});
    unlockSequence = opening;
}

// ---- its cases ----

void LevelChapter::RepairContentHeight() {
    constexpr float CONTENT_HEIGHT_MIN = 285, THIE_HEIGHT_MIN = 680;
    float cases = optionContent->WantedSize(0).y;
    optionContent->node->SetHeight(cases);
    board->SetHeight(cases);
    board->SetActive(GetOptionContent()->ChildCount() > 0);
    // The minimum height already holds 285 of cases, so only the excess is added: cases 500 high
    // make 680 + 215 = 895.
    node->SetHeight(THIE_HEIGHT_MIN + std::max(cases - CONTENT_HEIGHT_MIN, 0.0f));
}

void LevelChapter::PlayAnimationSpread(float screenHeight) {
    constexpr float interval_option = 0.05f;
    // Starts the spread from the resting pose, even if an earlier move hadn't finished.
    ResetTitle(true);
    MoveTo(Pose::SPREAD, Ease::OutQuint);
    float delay = 0;
    for (LevelSimpleOption* option : GetOptionContent()->AllInTree<LevelSimpleOption>()) {
        // The random part is no longer than one interval, so the order holds: the third case
        // starts between 0.10 and 0.15 s.
        option->Show(screenHeight, delay + Session::Get<Random>().Range(0.0f, interval_option));
        delay += interval_option;
    }
}

// ---- taps ----

void LevelChapter::ClickInvoke() {
    click = true;
    if (isLock) return;
    // Asks again at each tap, which also retries a pack that failed to arrive.
    CheckReady();
    if (Res_Ready) ClickCall(*this);
    else UIPanelManager::I().ShowTips(I18n::GetText("Pack_loading"));
}

void LevelChapter::BtnShake() {
    // ClickInvoke sets click and this uses it up, so letting go without a click neither shakes the
    // folder nor shows the tip.
    if (!std::exchange(click, false) || !isLock) return;
    tweener = Shake(2);
    UIPanelManager::I().ShowTips(I18n::GetText("Case_text_notnow"));
}

void LevelChapter::ComicBtnClick() {
    LevelManager::I().ComicShowed(curData.key);
    ShowStoryBtn();
    if (GetOptionContent()->ChildCount() == 0) ClickCall(*this);  // after the story its cases lie there
    ModuleManager::I().Notification(MSG_COMIC_PANEL, curData.key);
}

// ---- its pack ----

void LevelChapter::CheckReady() {
    auto pack = AddressablesUtils::IsDownload(curData.key);
    // Content that isn't a pack needs no download and counts as ready.
    Res_Ready = !pack.isPack || pack.isHere;
    notice = Res_Ready ? nullptr : "Pack_loading";
    OnRefreshText();
    if (Res_Ready) return;
    // By the time that the pack tells of itself, this view may show another chapter.
    std::string key = curData.key;
    AddressablesUtils::DownloadAssetPack(key,
                                         {this,
                                          [this, key](float progress) {
        if (key == curData.key) DownloadProcess(progress);
    }},
                                         {this, [this, key](bool arrived) {
        if (key == curData.key) DownloadResult(arrived);
    }});
}

void LevelChapter::DownloadProcess(float progress) {
    downloadImg->SetFill(progress);
    // Progress runs from 0 to 1 and is cut, not rounded: 0.999 shows 99%.
    downloadText->SetText(std::to_string(static_cast<int>(progress * 100)) + "%");
}

void LevelChapter::DownloadResult(bool arrived) {
    Res_Ready = arrived;
    // A failure changes only the title; the next tap tries again.
    notice = arrived ? nullptr : "Pack_fail";
    OnRefreshText();
    if (arrived) PlayUnlock(true);
}

}  // namespace cases
