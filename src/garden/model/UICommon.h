/*
 * Declares the garden's panels and the typed messages sent to them, so that sender and receiver
 * share one signature. A panel constant carries its name, its module and the type of what it opens
 * with; a message carries its panel, a number and a function type. Numbers repeat between panels
 * (108 serves both FlowerRoom_Panel and OrderItem_Panel) but not within one, and a new message
 * should keep to that.
 */
#pragma once
#include "doors/Message.h"
#include "engine/base/Action.h"

class Node;

// The garden's panels, and what they tell each other.
namespace garden {

// A scoped enum has int beneath it unless told otherwise, so this declaration is enough to name it
// by value in a signature.
enum class GardenItemType;

constexpr Panel<Action<>> FPGame_Panel{"FPGamePanel", ModuleType::Garden};  // with who hears once that the player has closed it
constexpr Panel<> FlowerRoom_Panel{"FlowerRoomPanel", ModuleType::Garden};
constexpr Panel<> GardenMain_Panel{"GardenMainPanel", ModuleType::Garden};
constexpr Panel<> CloverShop_Panel{"CloverShopPanel", ModuleType::Garden};
constexpr Panel<> GardenSetting_Panel{"GardenSettingPanel", ModuleType::Garden};
constexpr Panel<> FlowerRomBack_Panel{"FlowerRomBackPanel", ModuleType::Garden};
constexpr Panel<> GardenAPGuide_Panel{"GardenAPGuidePanel", ModuleType::Garden};
constexpr Panel<> FlowerRoomOrder_Panel{"FlowerRoomOrderPanel", ModuleType::Garden};
constexpr Panel<> OrderItem_Panel{"OrderItemPanel", ModuleType::Garden};
constexpr Panel<> GardenReward_Panel{"GardenRewardPanel", ModuleType::Garden};

// Written out by hand: a new panel above is not in it until it is added here.
constexpr const AnyPanel* EXIT_PANELS[] = {&FPGame_Panel,        &FlowerRoom_Panel,    &GardenMain_Panel,    &CloverShop_Panel,
                                           &GardenSetting_Panel, &FlowerRomBack_Panel, &GardenAPGuide_Panel, &FlowerRoomOrder_Panel,
                                           &OrderItem_Panel,     &GardenReward_Panel};

constexpr PanelMessage<void()> Main_UpdateProperty{GardenMain_Panel, 100};
constexpr PanelMessage<void()> Tut_goflowerroom{GardenMain_Panel, 101};
// Indexed by the number of the GardenType, so the order must stay spring, autumn, winter: autumn
// is 1 and gets message 105.
constexpr PanelMessage<void(GardenItemType built, Action<> cloverLanded)> UpdateArchitectrue[] = {  // by season
    {GardenMain_Panel, 104},
    {GardenMain_Panel, 105},
    {GardenMain_Panel, 106}};

constexpr PanelMessage<void()> FPGame_UpdateProperty{FPGame_Panel, 100};
// This one and the next ask for an answer, a node, where the other messages return nothing.
constexpr PanelMessage<Node*()> GetFeiLiaoBtn{FPGame_Panel, 102};
constexpr PanelMessage<Node*()> GetSeedBtn{FPGame_Panel, 103};

constexpr PanelMessage<void()> ClickSeed_FlowerRomBack_Panel{FlowerRomBack_Panel, 107};

constexpr PanelMessage<void()> Tut_plant{FlowerRoom_Panel, 108};
constexpr PanelMessage<void()> Tut_clickOrderBtn{FlowerRoom_Panel, 109};
constexpr PanelMessage<void()> UpdateRedTip_Order{FlowerRoom_Panel, 111};

constexpr PanelMessage<void(int slot, int orderId)> OrderItemData{OrderItem_Panel, 108};
constexpr PanelMessage<void()> UpdateOrderItem{FlowerRoomOrder_Panel, 109};
constexpr PanelMessage<void(int slot)> Order_GetReward{FlowerRoomOrder_Panel, 110};

enum class RewardType { architecture, order };
// `isUpdateOrder`: the order is still to be paid, by the list.
constexpr PanelMessage<void(RewardType, int orderId, int slot, bool isUpdateOrder)> GetReward{GardenReward_Panel, 110};

}  // namespace garden
