#pragma once
#include "doors/Message.h"
#include "engine/base/Action.h"

constexpr Panel<> HOUSE_PANEL{"HousePanel", ModuleType::Travel};
constexpr PanelMessage<void()> House_FakeHide{HOUSE_PANEL, 5};  // another tab of the hub is chosen

constexpr ModuleMessage<void()> MSG_Travel_ClearOnlineData{ModuleType::Travel, 1};
constexpr ModuleMessage<void()> MSG_Travel_SkinChanged{ModuleType::Travel, 2};
constexpr ModuleMessage<void()> MSG_Travel_OpenRoomInfo{ModuleType::Travel, 3};
constexpr ModuleMessage<void()> MSG_Travel_OpenFriends{ModuleType::Travel, 4};
constexpr ModuleMessage<void()> MSG_Travel_Go{ModuleType::Travel, 5};
constexpr ModuleMessage<void()> MSG_Travel_OpenAlbum{ModuleType::Travel, 6};
constexpr ModuleMessage<void()> MSG_Travel_OpenMail{ModuleType::Travel, 7};
constexpr ModuleMessage<void()> MSG_Travel_RefreshOrLeave{ModuleType::Travel, 8};
constexpr ModuleMessage<void(Action<bool> deleted)> MSG_Travel_DeleteUser{ModuleType::Travel, 12};

constexpr ModuleMessage<bool()> MSG_Travel_IsTravelling{ModuleType::Travel, 9};
constexpr ModuleMessage<bool()> MSG_Travel_PhotoWaits{ModuleType::Travel, 13};  // as mail, or at the end of the own journey
constexpr ModuleMessage<std::optional<std::string>()> MSG_Travel_GoCaption{ModuleType::Travel, 10};
constexpr ModuleMessage<bool()> MSG_Travel_OthersDecide{ModuleType::Travel, 14};      // when the train leaves
constexpr ModuleMessage<bool()> MSG_GET_Travel_ClearAllData{ModuleType::Travel, 11};  // whether the house was on the screen
