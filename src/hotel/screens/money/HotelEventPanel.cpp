#include "hotel/screens/money/HotelEventPanel.h"

#include "hotel/economy/HotelManagers.h"
#include "hotel/economy/PayDiamonds.h"
#include "hotel/house/simulation/HotelEventManager.h"
#include "hotel/records/HotelCommon.h"
#include "hotel/records/HotelPanels.h"
#include "platform/language/I18n.h"
#include "platform/services/RewardedAdvert.h"

namespace hotel {

COMPONENT(HotelEventPanel)

namespace {

constexpr const char* EVENT_KEY = "ad_hotel_event";

// All tables are in the order coin, speed, star, publicity.
struct Character {
    size_t logo;
    const char *words, *accept;
};
constexpr Character NORMAL[] = {{0, "Hotel_special_text_ghost2", "Hotel_special_button"},
                                {1, "Hotel_special_text_mermaid2", "Hotel_special_button_mermaid"},
                                {2, "Hotel_special_text_fox2", "Hotel_special_button_fox"},
                                {3, "Hotel_text_lala2", "Hotel_button_lalaYes"}};
constexpr Character TERROR[] = {NORMAL[0],
                                {4, "HotelTerror_special_text_multiple2", "Hotel_special_button_mermaid"},
                                {5, "HotelTerror_special_text_star2", "Hotel_special_button_fox"},
                                {6, "HotelTerror_special_text_guest2", "Hotel_special_button_mermaid"}};
constexpr Character SEA[] = {{7, "HotelSea_special_text_box2", "Hotel_special_button"},
                             {8, "HotelSea_special_text_fish2", "Hotel_special_button_mermaid"},
                             {9, "HotelSea_special_text_eyu2", "Hotel_special_button_fox"},
                             {10, "HotelSea_special_text_qie2", "Hotel_button_lalaYes"}};

const Character& CharacterOf(size_t kind) { return ByTheme(HotelManagers::I().HotelTheme(), NORMAL, TERROR, SEA)[kind]; }

RewardedAdvert AdvertOf(size_t kind) {
    constexpr const char *PLACES[] = {"金币_特殊事件", "加速_特殊事件", "星星_特殊事件", "宣传_特殊事件"},
                         *TOKENS[] = {"adjust_ad_event_coin", "adjust_ad_event_speed", "adjust_ad_event_star", "adjust_ad_event_publicity"};
    return {PLACES[kind], EVENT_KEY, TOKENS[kind]};
}

}  // namespace

void HotelEventPanel::Show(const Args& args) {
    std::tie(hotelEventData) = HOTEL_EVENT_PANEL.Read(args);
    DialogPanel::Show(args);
}

void HotelEventPanel::UpdatePanel() {
    completed = false;
    const Character& character = CharacterOf(Kind());
    for (Node* logo : logos->Children()) logo->SetActive(logo->SiblingIndex() == character.logo);
    diamondButton->Init(HotelCommon::HotelRV_DiamondCost, "Hotel_button_offlineDiamond", {this, &HotelEventPanel::DiamondBtnClick}, true);
    auto watch = [this] { AdvertOf(Kind()).Watch({this, &HotelEventPanel::Accept}, RewardedAdvert::countedLast); };
    rvAdBtn->Init(character.accept, "Case_text_adloading", {this, watch}, true);
    AdvertOf(Kind()).Offered();
    HotelEventManager::I().FocusEventAvatar(true);
    UpdateText();
}

void HotelEventPanel::UpdateText() {
    guideText->SetText(I18n::GetFormattedText(CharacterOf(Kind()).words, {hotelEventData->value.incomeMultiple}));
    closeText->SetText(I18n::GetText(hotelEventData->type == HotelEventType::publicity ? "Hotel_button_lalaNo" : "Case_button_backtolist"));
}

void HotelEventPanel::OnHide() {
    if (!completed) HotelEventManager::I().FocusEventAvatar(false);
}

void HotelEventPanel::DiamondBtnClick() {
    if (PayDiamonds(HotelCommon::HotelRV_DiamondCost, EVENT_KEY)) Accept();
}

void HotelEventPanel::Accept() {
    HotelEventManager::I().ActivateEvent();
    completed = true;
    Close();
}

}  // namespace hotel
