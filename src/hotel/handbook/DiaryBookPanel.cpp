/*
 * Plays the opening of a guest's diary, types out its story and pays a reward for it once. Show
 * reads the guest and changes the music, UpdatePanel fills the pages and starts both the cover and
 * the typing, and OnHide brings the earlier music back. The flag effectShow links the typing with
 * taps: while it is set, a tap ends the effect.
 */
#include "hotel/handbook/DiaryBookPanel.h"

#include "framework/base/ABTestManager.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/AudioManager.h"
#include "framework/player/PropertyManager.h"
#include "hotel/economy/DiaryManager.h"
#include "hotel/economy/HotelResources.h"
#include "hotel/handbook/Handbook.h"

namespace hotel {

COMPONENT(DiaryBookPanel)

constexpr int BOOK_DIAMONDS = 5;

void DiaryBookPanel::OnStart() { diaBtn->onClick.Add({this, &DiaryBookPanel::TakeReward}); }

// The bar and the page both move down by the safe area: with 40 at the top, the bar sits at -160
// and the page starts at -195.
void DiaryBookPanel::InitLayout() {
    constexpr float BAR_DEPTH = 120, PAGE_DEPTH = 155;
    DialogPanel::InitLayout();
    float top = UIPanelManager::I().GetSafeAreaTop();
    topConRect->SetAnchoredY(-BAR_DEPTH - top);
    guideView->SetOffsets({0, UIPanelManager::I().GetSafeAreaBottom()}, {0, -PAGE_DEPTH - top});
}

void DiaryBookPanel::Show(const Args& args) {
    guest = HandbookGuest::Read(args);
    // Remembered only once: if the panel is shown again while it is open, the current music is
    // already the diary's own.
    if (!lastBgm) lastBgm = AudioManager::GetCurBGM();
    AudioManager::PlayBGM(AudioCommon::Hotel_Bgm_diaryBook);
    DialogPanel::Show(args);
}

void DiaryBookPanel::OnHide() { AudioManager::PlayBGM(*lastBgm); }

void DiaryBookPanel::UpdatePanel() {
    OpenCover();
    guideBgImg->SetColor(HotelCommon::DIARY_BG_COLORS[guest.diary->diaryBookType]);
    guideHeadBgImg->SetColor(Handbook::QualityColor(guest.data->quality));
    guideHeadImg->SetPicture(guest.Stamp());
    guideDetailImg->SetPicture(HotelResources::I().GetDiaryPhoto(guest.diary->stamp));
    UpdateText();
    TypeStory();
    // The reward is offered only in the Hotel_RES group, and only until this guest's record says
    // that it was taken.
    diaBtn->node->SetActive(ABTestManager::Hotel_RES() && !guest.Record().diaryAward);
}

void DiaryBookPanel::UpdateText() {
    titleText_1->SetText(guest.Name());
    titleText_2->SetText(Handbook::DiaryText(guest.diary->nicknameText));
    detailText->SetText(Handbook::DiaryText(guest.diary->storyText));
    diaValueText->SetText(std::to_string(BOOK_DIAMONDS));
}

// The cover lies over the page until its animation completes. Meanwhile its background grows and
// vanishes after about 0.2 seconds, and the page fades in from 0.5 to 0.9 seconds. The colour and
// the animation both go by diaryBookType, which must be 0 to 2.
void DiaryBookPanel::OpenCover() {
    constexpr const char* ANIS[] = {"hong", "putong", "lan"};
    int look = guest.diary->diaryBookType;
    spineCon->SetActive(true);
    guideGroup->SetOpacity(0);
    spineBgImg->SetColor(HotelCommon::DIARY_HEAD_COLORS[look]);
    spineDetailImg->SetPicture(guest.Stamp());
    skeleton->SetData(HotelResources::I().GetOthersSkeletonAsset("rijifanye_SkeletonData"));
    skeleton->Play(ANIS[look], false);
    skeleton->onComplete.Add({this, [this](const std::string&) { spineCon->SetActive(false); }});

    Sequence opening;
    opening.Insert(0.167f, Tween::Scale(spineBgImg->node, 1.3f, 0.04f).Ease(Ease::Linear))
        .AppendCall({this, [this] { spineBgImg->node->SetActive(false); }})
        .Insert(0.5f, Tween::Opacity(&*guideGroup, 1, 0.4f).Ease(Ease::Linear))
        .SetModuleType(ModuleType::Illustrated);
}

void DiaryBookPanel::TypeStory() {
    effectShow = true;
    // Lets touches on the scroll view reach OnClick, since the story covers that area.
    scrollRect->eventHelper = this;
    scrollRect->SetNormalizedPosition({0, 1});
    detailText->PlayEffect({this, [this] {
        // Jumps to the other end of the text when the typing is over. The exchange makes this
        // happen once, so a repeated call can't move the page under a reader.
        if (std::exchange(effectShow, false)) scrollRect->SetNormalizedPosition({0, 0});
    }});
}

void DiaryBookPanel::OnClick(const TouchEvent&) {
    if (effectShow) detailText->EffectEnd();
}

void DiaryBookPanel::TakeReward() {
    // Marks the reward as taken before anything is paid, so a second tap gives nothing. The record
    // is also saved before the diamonds are given.
    if (std::exchange(guest.Record().diaryAward, true)) return;
    DiaryManager::I().SaveData();
    PropertyManager::GiveDiamonds(BOOK_DIAMONDS, "illus_diary_book");
    diaBtn->node->SetActive(false);
    UIPanelManager::I().EnqueueRewardPop({IncentiveType::diamond, GoodsEnum::none, BOOK_DIAMONDS});
    UIPanelManager::I().Notification(Illustrated_CheckRedMark, IllustrationType::Visitor);
}

}  // namespace hotel
