#pragma once
#include "doors/Skin.h"
#include "dressup/outfit/CloakData.h"

// The panels that only the dressing room and the set-up open, and what these tell each other.
namespace dressup {

constexpr int FACE_COST_DIAMONDS = 100;

constexpr Panel<SkinDic> CLOAK_ROOM_BUY_PANEL{"CloakRoomBuyPanel", ModuleType::Skin};       // what is still to be paid
constexpr Panel<SkinDic> CLOAK_BUY_SUCCESS_PANEL{"CloakBuySucessPanel", ModuleType::Skin};  // what was paid
constexpr Panel<bool, bool, bool> CLOAK_SAVE_PANEL{"CloakSavePanel", ModuleType::Skin};     // isExit, isBuy, isModeSwitch
constexpr Panel<SkinDic> CLOAK_ROOM_FACE_SAVE_PANEL{"CloakRoomFaceSavePanel", ModuleType::Skin};
constexpr Panel<Gender, SkinDic> NEW_FACE_SAVE_PANEL{"NewFaceSavePanel", ModuleType::Skin};
constexpr Panel<int> SKIN_COMPENSATE_PANEL{"SkinCompensatePanel"};  // diamonds

constexpr PanelMessage<void()> Cloak_Room_refreshProfit{CLOAK_ROOM_PANEL, 0};
constexpr PanelMessage<void()> Cloak_Room_Exit{CLOAK_ROOM_PANEL, 1};
constexpr PanelMessage<void(SkinDic paid)> Cloak_Room_Show_Buy_Success{CLOAK_ROOM_PANEL, 2};
constexpr PanelMessage<void(SkinDic)> Cloak_Room_Wear_Skin{CLOAK_ROOM_PANEL, 3};
constexpr PanelMessage<void()> Cloak_Room_Mode_Switch{CLOAK_ROOM_PANEL, 4};
constexpr PanelMessage<void()> Cloak_Room_Option_Switch{CLOAK_ROOM_PANEL, 5};
constexpr PanelMessage<void()> Cloak_Room_Face_Save{CLOAK_ROOM_PANEL, 6};
constexpr PanelMessage<void()> Cloak_Room_Show_Buy{CLOAK_ROOM_PANEL, 7};

constexpr PanelMessage<void()> New_Face_Create_Finish{NEW_FACE_PANEL, 0};

}  // namespace dressup
