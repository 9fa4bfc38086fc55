/*
 * Dresses one cell as a guest or a piece of furniture and keeps its marks up to date. Each
 * InitDisplay sets one of guest and fdd, clears the other, reads whether it is unlocked, and ends
 * in Dress, which colours the cell and refreshes text and marks. Later changes reach it through
 * RefreshRedMark and OnRefreshText, which take their answers from what the cell kept.
 */
#include "hotel/handbook/IllustratedOption.h"

#include "framework/base/ABTestManager.h"
#include "hotel/economy/HotelDataManager.h"
#include "hotel/records/RoomData.h"

namespace hotel {

COMPONENT(IllustratedOption)

void IllustratedOption::Started() {
    button->onClick.Add({this, [this] {
        if (unlock) BtnClickCall(this);
    }});
}

void IllustratedOption::InitDisplay(HandbookGuest shown) {
    guest = std::move(shown);
    fdd = nullptr;
    // The panel finds a cell by its node's name, so it must be the id.
    node->SetName(std::to_string(guest.Id()));
    nameStr = guest.display->nameKey;
    unlock = HotelDataManager::I().VisitorIsUnlock(guest.Id());
    detailImg->SetPicture(guest.Stamp());

    int collected = guest.Collected();
    heartObj->node->SetActive(collected > 0);
    // More than none collected also means there are entries to divide by. Three of 8 fill 0.375 of
    // the heart and read 37%, as the integer division drops the rest.
    if (collected > 0) {
        heartObj->SetProcess(static_cast<float>(collected) / static_cast<float>(guest.Entries()));
        heartFillText->SetText(std::to_string(100 * collected / guest.Entries()) + "%");
    }
    EThemeFlag visits = guest.data->themeFlag;
    using enum HotelTheme;
    Dress(guest.data->quality, visits == EThemeFlag::terror ? terror : visits == EThemeFlag::sea ? sea : normal);
}

void IllustratedOption::InitDisplay(std::shared_ptr<FurnitureDisplayData> piece) {
    // An empty guest has no rows, so everything after this must ask fdd before it uses guest.
    guest = {};
    fdd = std::move(piece);
    node->SetName(fdd->ID);
    nameStr = fdd->nameKey;
    unlock = HotelDataManager::I().FurnitureIsUnlock(fdd->ID);
    Handbook::ShowFurniture(*detailImg, *fdd);
    heartObj->node->SetActive(false);
    using enum HotelTheme;
    // Relies on the order of FurnitureType: ordinary pieces, then those from Terror_Bed, then
    // those from Sea_Table. The later bound is tested first, or sea pieces would pass as haunted.
    Dress(fdd->quality, fdd->type >= FurnitureType::Sea_Table ? sea : fdd->type >= FurnitureType::Terror_Bed ? terror : normal);
}

void IllustratedOption::Dress(AvatarQuality quality, HotelTheme home) {
    constexpr Color HAUNTED = HotelCommon::Rgb(70, 85, 126), SEA = HotelCommon::Rgb(78, 170, 255);
    detailImg->SetColor(unlock ? Color{1, 1, 1, 1} : HotelCommon::COLOR_LOCK);
    bgColImg->SetColor(Handbook::QualityColor(quality));
    showThemeMark = home != HotelTheme::normal;
    themeMarkBgImg->SetColor(home == HotelTheme::sea ? SEA : HAUNTED);
    themeMarkLogoImg->SetPicture(themeLogoSprites.at(home == HotelTheme::sea));
    Focus(false);
    OnRefreshText();
    RefreshRedMark();
}

void IllustratedOption::Focus(bool focused) {
    focuObj->SetActive(focused);
    maskObj->SetActive(!focused);
}

void IllustratedOption::OnRefreshText() { nameText->SetText(unlock ? Handbook::TextOrNothing(nameStr) : Handbook::Unknown()); }

void IllustratedOption::RefreshRedMark() {
    bool reward =
        unlock && ABTestManager::Hotel_RES() &&
        (fdd ? Handbook::FurnitureRewardIsDue(fdd->ID) : guest.RewardIsDue() || HotelDataManager::AllDiaryIsUnlock(guest.Record()));
    diamondMark->SetActive(reward);
    themeMarkBgImg->node->SetActive(showThemeMark && !reward);
    redMark->SetActive(!fdd &&
                       (Contains(HotelDataManager::I().IlluSaveData->visitor, guest.Id()) || !guest.Record().redMarkByPage.empty()));
    ShowBookMark(!fdd && guest.BookIsUnread());
}

void IllustratedOption::ShowBookMark(bool show) {
    constexpr float WAIT = 2, SWING = 6, SWING_SECONDS = 0.1f, PAUSE = 0.6f;
    constexpr int THRICE_AND_BACK = 6;
    diaryBookMark->SetActive(show);
    if (!show) return wiggle.Kill();
    // A refresh during the wiggle leaves it running rather than starting it over.
    if (wiggle.IsRunning()) return;
    diaryBookMark->SetAngle(0);
    auto swings = [&](float angle) { return Tween::Spin(&*diaryBookMark, angle, SWING_SECONDS).Loops(THRICE_AND_BACK, Loop::yoyo); };
    // Six legs of 0.1 seconds are three swings out and back, ending at the starting angle. With
    // the pause a cycle takes 0.6 + 0.6 + 0.6 = 1.8 seconds, and repeats until killed.
    Sequence cycle;
    cycle.Append(swings(SWING)).AppendPause(PAUSE).Append(swings(-SWING));
    wiggle = cycle.After(WAIT).Loops(-1).SetModuleType(ModuleType::Illustrated);
}

}  // namespace hotel
