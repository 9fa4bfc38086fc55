#pragma once
#include "doors/HotelTypes.h"
#include "doors/Message.h"

class Node;

// The hub lies on the layer `center`; the screens of its tabs belong on `bottom`, and leave MAIN_BOTTOM_HEIGHT free.
constexpr Panel<std::optional<int>, bool> MAIN_PANEL{"MainPanel"};  // the tab, none for the hotel's; whether the theme changed

constexpr PanelMessage<void()> Main_DemandView_init{MAIN_PANEL, 0};
constexpr PanelMessage<void(std::shared_ptr<hotel::DemandCommand>)> Main_DemandView_add{MAIN_PANEL, 1};
constexpr PanelMessage<void(int room, int seat)> Main_DemandView_remove{MAIN_PANEL, 2};
constexpr PanelMessage<void(hotel::HotelMode, bool hard)> Main_mode_change{MAIN_PANEL, 3};
constexpr PanelMessage<void()> Main_Coin_refresh{MAIN_PANEL, 4};
constexpr PanelMessage<void()> Main_hotel_open{MAIN_PANEL, 6};
constexpr PanelMessage<void()> Main_tutorial_enter{MAIN_PANEL, 8};
constexpr PanelMessage<void(hotel::TaskStatus)> Main_taskMark{MAIN_PANEL, 9};
constexpr PanelMessage<void()> Main_refreshStar{MAIN_PANEL, 10};
constexpr PanelMessage<void()> Main_tutorial_Offline{MAIN_PANEL, 11};
constexpr PanelMessage<void()> Main_tutorial_Display{MAIN_PANEL, 12};
constexpr PanelMessage<void()> Main_hotelEvent_DetailInit{MAIN_PANEL, 14};
constexpr PanelMessage<void(bool hide)> Main_hotelEventHideGuide{MAIN_PANEL, 15};
constexpr PanelMessage<void()> Main_dealFurnitureStar{MAIN_PANEL, 17};
constexpr PanelMessage<void()> Main_storeRedMark{MAIN_PANEL, 18};
constexpr PanelMessage<void()> Main_decode_open{MAIN_PANEL, 19};
constexpr PanelMessage<void()> Main_changeStoreTypeForce{MAIN_PANEL, 20};
constexpr PanelMessage<void()> Main_tutorial_decode_enter{MAIN_PANEL, 21};
constexpr PanelMessage<void()> Main_questionnaire_refresh{MAIN_PANEL, 22};
constexpr PanelMessage<void()> Main_murderRedMark{MAIN_PANEL, 24};
constexpr PanelMessage<void(int room, int seat, std::shared_ptr<hotel::ServiceData>)> Main_DemandView_Refresh{MAIN_PANEL, 25};
constexpr PanelMessage<void()> Main_tutorial_publicity_click_complete{MAIN_PANEL, 27};
constexpr PanelMessage<void()> Main_StarDetail_hide{MAIN_PANEL, 28};
constexpr PanelMessage<void()> Main_Skin_Change{MAIN_PANEL, 29};
constexpr PanelMessage<void()> Main_Skin_RedMark{MAIN_PANEL, 30};
constexpr PanelMessage<void(bool hide)> Main_fakeHide{MAIN_PANEL, 31};
constexpr PanelMessage<void()> Main_Festival_BatFly{MAIN_PANEL, 33};
constexpr PanelMessage<void(int room, int seat, bool attention)> Main_DemandView_Attent{MAIN_PANEL, 34};
constexpr PanelMessage<void(bool show)> Main_DiaryGuide{MAIN_PANEL, 35};
constexpr PanelMessage<void()> Main_Tut_Task{MAIN_PANEL, 36};
constexpr PanelMessage<void()> Main_HotelThemeBtn{MAIN_PANEL, 37};
constexpr PanelMessage<void()> Main_FirstPayBtn{MAIN_PANEL, 39};
constexpr PanelMessage<void()> Main_TestFlightBtn{MAIN_PANEL, 40};
constexpr PanelMessage<void(int state)> Main_Travel_RefreshBtnShow{MAIN_PANEL, 41};
constexpr PanelMessage<void(bool left, bool right, bool go)> Main_Travel_BtnShow{MAIN_PANEL, 42};
constexpr PanelMessage<void(bool show, std::string text)> Main_Travel_RoomInfoShow{MAIN_PANEL, 43};
constexpr PanelMessage<void(bool marked)> Main_Travel_MailRedMark{MAIN_PANEL, 44};
constexpr PanelMessage<void()> Main_Skin_Enter_Store{MAIN_PANEL, 46};
constexpr PanelMessage<void()> Main_Travel_Open{MAIN_PANEL, 47};
constexpr PanelMessage<void()> Main_DemandView_Clear{MAIN_PANEL, 48};
constexpr PanelMessage<void()> Main_ShowVIP_Mark{MAIN_PANEL, 49};
constexpr PanelMessage<void()> Main_StoreShake{MAIN_PANEL, 50};
constexpr PanelMessage<void()> Main_PassOpen{MAIN_PANEL, 51};
constexpr PanelMessage<void()> Main_PassRedMark{MAIN_PANEL, 53};

constexpr PanelMessage<Node*()> Main_getIllustratedBtn{MAIN_PANEL, 13};
constexpr PanelMessage<Node*()> Main_getHotelBtn{MAIN_PANEL, 16};
constexpr PanelMessage<Node*()> Main_Get_MurderBtn{MAIN_PANEL, 23};
constexpr PanelMessage<Node*()> Main_GetServiceBtn{MAIN_PANEL, 32};
constexpr PanelMessage<Node*()> Main_HotelThemeBtnGet{MAIN_PANEL, 38};
constexpr PanelMessage<Node*(int button)> Main_Travel_Get_Btn{MAIN_PANEL, 45};
constexpr PanelMessage<Node*()> Main_GetPassBtn{MAIN_PANEL, 52};
constexpr PanelMessage<Node*()> Main_getSkinStoreBtn{MAIN_PANEL, 54};
