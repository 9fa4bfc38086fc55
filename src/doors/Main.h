#pragma once
#include "doors/HotelTypes.h"
#include "doors/Message.h"

class Node;

constexpr int MAIN_TAB_HOTEL = 1, MAIN_TAB_CASES = 2;

// The hub, as the other features reach it. It passes nearly all of this on to its screen: see MainPanel.h.
constexpr ModuleMessage<void(std::optional<int> tab, bool themeChanged)> MSG_MAIN_PANEL_Open{ModuleType::Main, 30};
constexpr ModuleMessage<void()> MSG_Main_dealFurnitureStar{ModuleType::Main, 1};
constexpr ModuleMessage<void()> MSG_Main_storeRedMark{ModuleType::Main, 2};
constexpr ModuleMessage<void()> MSG_Main_Skin_Change{ModuleType::Main, 3};
constexpr ModuleMessage<void()> MSG_Main_Skin_RedMark{ModuleType::Main, 4};
constexpr ModuleMessage<void(bool hide)> MSG_Main_fakeHide{ModuleType::Main, 5};
constexpr ModuleMessage<void()> MSG_Main_murderRedMark{ModuleType::Main, 6};
constexpr ModuleMessage<void()> MSG_Main_hotel_open{ModuleType::Main, 7};
constexpr ModuleMessage<void()> MSG_Main_tutorial_enter{ModuleType::Main, 8};
constexpr ModuleMessage<void()> MSG_Main_changeStoreTypeForce{ModuleType::Main, 10};
constexpr ModuleMessage<void(int room, int seat)> MSG_Main_DemandView_remove{ModuleType::Main, 11};
constexpr ModuleMessage<void(std::shared_ptr<hotel::DemandCommand>)> MSG_Main_DemandView_add{ModuleType::Main, 12};
constexpr ModuleMessage<void(hotel::TaskStatus)> MSG_Main_taskMark{ModuleType::Main, 13};
constexpr ModuleMessage<void(bool hide)> MSG_Main_hotelEventHideGuide{ModuleType::Main, 14};
constexpr ModuleMessage<void()> MSG_Main_tutorial_Offline{ModuleType::Main, 15};
constexpr ModuleMessage<void()> MSG_Main_decode_open{ModuleType::Main, 16};
constexpr ModuleMessage<void()> MSG_Main_tutorial_decode_enter{ModuleType::Main, 17};
constexpr ModuleMessage<void()> MSG_Main_tutorial_Display{ModuleType::Main, 20};
constexpr ModuleMessage<void(int room, int seat, std::shared_ptr<hotel::ServiceData>)> MSG_Main_DemandView_Refresh{ModuleType::Main, 21};
constexpr ModuleMessage<void()> MSG_Main_tutorial_publicity_click_complete{ModuleType::Main, 23};
constexpr ModuleMessage<void(hotel::HotelMode, bool hard)> MSG_Main_mode_change{ModuleType::Main, 25};
constexpr ModuleMessage<void()> MSG_Main_DemandView_init{ModuleType::Main, 26};
constexpr ModuleMessage<void()> MSG_Main_hotelEvent_DetailInit{ModuleType::Main, 27};
constexpr ModuleMessage<void()> MSG_Main_StarDetail_hide{ModuleType::Main, 28};
constexpr ModuleMessage<void()> MSG_Main_questionnaire_refresh{ModuleType::Main, 29};
constexpr ModuleMessage<void()> MSG_MAIN_Festival_BatFly{ModuleType::Main, 31};
constexpr ModuleMessage<void(int room, int seat, bool attention)> MSG_Main_DemandView_Attent{ModuleType::Main, 32};
constexpr ModuleMessage<void(bool show)> MSG_Main_DiaryGuide_Show{ModuleType::Main, 33};
constexpr ModuleMessage<void()> MSG_Main_Tut_Task{ModuleType::Main, 34};
constexpr ModuleMessage<void()> MSG_Main_HotelThemeBtn{ModuleType::Main, 35};
constexpr ModuleMessage<void()> MSG_Main_FirstBtnCheck{ModuleType::Main, 37};
constexpr ModuleMessage<void()> MSG_Main_TestFlightBtn{ModuleType::Main, 38};
constexpr ModuleMessage<void(int state)> MSG_Main_Travel_RefreshBtnShow{ModuleType::Main, 39};
constexpr ModuleMessage<void(bool left, bool right, bool go)> MSG_Main_Travel_BtnShow{ModuleType::Main, 40};
constexpr ModuleMessage<void(bool show, std::string text)> MSG_Main_Travel_RoomInfoShow{ModuleType::Main, 41};
constexpr ModuleMessage<void(bool marked)> MSG_Main_Travel_MailRedMark{ModuleType::Main, 42};
constexpr ModuleMessage<void()> MSG_Main_Skin_Enter_Store{ModuleType::Main, 44};
constexpr ModuleMessage<void()> MSG_Main_Travel_Open{ModuleType::Main, 45};
constexpr ModuleMessage<void()> MSG_Main_DemandView_Clear{ModuleType::Main, 46};
constexpr ModuleMessage<void()> MSG_Main_VipMark{ModuleType::Main, 47};
constexpr ModuleMessage<void()> MSG_Main_StoreShake{ModuleType::Main, 48};
constexpr ModuleMessage<void()> MSG_Main_PassOpen{ModuleType::Main, 49};
constexpr ModuleMessage<void()> MSG_Main_PassRedmark{ModuleType::Main, 51};

// Buttons for a guide to point at, or for something to fly to.
constexpr ModuleMessage<Node*()> MSG_Main_Get_MurderBtn{ModuleType::Main, 9};
constexpr ModuleMessage<Node*()> MSG_Main_getIllustratedBtn{ModuleType::Main, 18};
constexpr ModuleMessage<Node*()> MSG_Main_GetServiceBtn{ModuleType::Main, 19};
constexpr ModuleMessage<Node*()> MSG_Main_getHotelBtn{ModuleType::Main, 22};
constexpr ModuleMessage<Node*()> MSG_Main_HotelThemeBtnGet{ModuleType::Main, 36};
constexpr ModuleMessage<Node*(int button)> MSG_Main_Travel_Get_Btn{ModuleType::Main, 43};  // -1: the tab
constexpr ModuleMessage<Node*()> MSG_Main_GetPassBtn{ModuleType::Main, 50};
