/*
 * Holds the small helpers the handbook's views share: colours and texts, the test for a piece's
 * unclaimed reward, and the steps of the guides.
 */
#include "hotel/handbook/Handbook.h"

#include "doors/Main.h"
#include "engine/draw/Image.h"
#include "framework/base/ABTestManager.h"
#include "framework/modules/ModuleManager.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/TutorialManager.h"
#include "hotel/economy/HotelDataManager.h"
#include "hotel/economy/HotelResources.h"
#include "platform/language/I18n.h"

namespace hotel::Handbook {

using namespace HotelCommon;

Color QualityColor(AvatarQuality quality) {
    return quality == AvatarQuality::epic ? COLOR_EPIC : quality == AvatarQuality::superior ? COLOR_SUPER : COLOR_NORMAL;
}

// Without the diary extension of the language the text is empty, not a key or a fallback.
std::string DiaryText(const std::string& key) { return I18n::Instance().HasExt(LANGUAGE_DIARY) ? I18n::GetText(key, LANGUAGE_DIARY) : ""; }
std::string TextOrNothing(const std::string& key) { return I18n::GetTextOrNull(key).value_or(""); }
std::string Unknown() { return I18n::GetText("Hotel_handbook_text_unknown"); }
std::string RewardCaption() { return I18n::GetText("Shop_button_get") + " 1"; }

void ShowFurniture(Image& image, const FurnitureDisplayData& piece) {
    Picture stamp = HotelResources::I().GetStampSpriteFurniture(piece.stamp);
    image.SetPicture(stamp ? stamp : Picture::Find("handbook/unknown"));
}

// Due only under Hotel_RES, for an unlocked piece whose id isn't yet among FurnitureAwardIDS.
bool FurnitureRewardIsDue(const std::string& id) {
    auto& records = HotelDataManager::I();
    return ABTestManager::Hotel_RES() && records.FurnitureIsUnlock(id) && !Contains(records.UnlockData().FurnitureAwardIDS, id);
}

void StartGuide(TutMode mode, Node* target) { UIPanelManager::I().ShowPanel(TUTORIAL_PANEL, {mode, target}); }
// Without a target the arguments hold the mode alone, so no null node is sent.
void GuideOn(TutMode mode, Node* target) { UIPanelManager::I().Notification(Tutorial_nextStep, target ? Args{mode, target} : Args{mode}); }

void GuideToHotel() {
    // Both flags change before the guide starts: with HotelDiaryPopTut cleared, the guest's
    // details stop giving the steps of the first-entry guide.
    TutorialManager::Now().HotelDiaryPopTut = false;
    TutorialManager::Now().HotelVisitorTut = true;
    StartGuide(TutMode::hotel_publicity_click2, ModuleManager::I().Invoke(MSG_Main_getHotelBtn));
}

}  // namespace hotel::Handbook
