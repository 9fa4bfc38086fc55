#pragma once
#include <memory>
#include <string>

#include "doors/HotelTypes.h"
#include "engine/draw/Image.h"
#include "framework/panels/MonoBase.h"
#include "framework/widgets/ButtonPro.h"
#include "framework/widgets/TextBlend.h"

class ADButton;
class DiamondButton;
struct RewardedAdvert;

namespace hotel {

class RoomActionEffect;
struct RoomData;

// Covers a room that isn't open yet: offers it for coins, then counts down while it is built and offers to hurry.
// The room's controller writes the countdown and ends it.
class RoomUnlock : public MonoBase {
public:
    void InitDisplay(int index, float unlockHeight, std::shared_ptr<RoomSaveData> data);
    void ChangeState();
    void SetTimmer(const std::string& text) { timmerText->SetText(text); }
    ButtonPro* GetTutUnlockBtn() { return unlockBtn.Get(); }
    ButtonPro* GetTutSkipBtn();  // from now on it ends the build without an advert

    void OnUpdate() override;
    void OnHide() override;
    void OnRefreshText() override;

private:
    void ShowBuilding();
    void UnlockBtnClick();
    static void ReportPurchase(const RoomData& room, int index, int levelBefore);
    void DiamondBtnClick();
    void TimeAdBtnClick();
    void PriceSkip();
    const RoomData& Data() const;
    RewardedAdvert Advert() const;

    Ref<ADButton> rvAdBtn;
    Ref<DiamondButton> diamondButton;
    Ref<Node> unlockCon, timmerCon, rvAdTextRect, rvAdLogoObj, lockObj;
    Ref<ButtonPro> unlockBtn;
    Ref<Image> logoImg, unlockBtnImg;
    std::vector<Picture> logoSprites;       // by RoomType
    std::vector<Picture> unlockBtnSprites;  // for sale, locked
    Ref<TextBlend> starText, coinText, timmerText, unlockTitleText, unlockGuideText, unlockBtnText, timmerGuideText;

    std::shared_ptr<RoomSaveData> curRSD;
    int roomIndex = 0;
    bool isLocked = false;  // it needs a higher star level
    Ref<RoomActionEffect> roomActionEffect;
    int skipCost = 0;
    bool adShortens = false;  // the advert takes some minutes off, not all that are left
    bool refreshADFlag = false;
    bool freeOfCharge = false;
    float timmer = 0;  // since the skip was priced
    Vec2 rvAdTextHome;

public:
    void Woken() override { rvAdTextHome = rvAdTextRect->AnchoredPosition(); }
    FIELDS(RoomUnlock, rvAdBtn, diamondButton, unlockCon, timmerCon, rvAdTextRect, rvAdLogoObj, lockObj, unlockBtn, unlockBtnImg,
           unlockBtnSprites, logoImg, logoSprites, starText, coinText, timmerText, unlockTitleText, unlockGuideText, unlockBtnText,
           timmerGuideText)
};

}  // namespace hotel
