#pragma once
#include "doors/Message.h"
#include "engine/base/Action.h"
#include "engine/base/OrderedMap.h"

class Node;
class Skeleton;

// How a detective looks, in numbers and names, so that other features need nothing of the dressing room.
using Outfit = OrderedMap<int, std::string>;  // the item worn on each part
struct SkinConfig {
    int gender = -1;
    Outfit outfit;
};

constexpr Panel<Action<>> NEW_FACE_PANEL{"NewFacePanel", ModuleType::Skin};  // called once the detective is made
constexpr Panel<> CLOAK_ROOM_PANEL{"CloakRoomPanel", ModuleType::Skin};      // the dressing room

constexpr ModuleMessage<void()> MSG_Skin_LoadResources{ModuleType::Skin, 4};  // the sender starts the loading pass
constexpr ModuleMessage<void()> MSG_Skin_Store_Exit{ModuleType::Skin, 12};
constexpr ModuleMessage<void()> MSG_Skin_ClearSpineCache{ModuleType::Skin, 25};
constexpr ModuleMessage<void(ModuleType owner, std::string cacheId)> MSG_Skin_DisposeDetectiveCache{ModuleType::Skin, 26};
constexpr ModuleMessage<void()> MSG_Skin_Compensate{ModuleType::Skin, 29};
constexpr ModuleMessage<void()> MSG_Skin_Pay_Package_Skin{ModuleType::Skin, 31};
constexpr ModuleMessage<void(bool show)> MSG_Skin_Show_Pay_Package_Skin{ModuleType::Skin, 32};
constexpr ModuleMessage<void()> MSG_Skin_DataRepair{ModuleType::Skin, 33};
constexpr ModuleMessage<void(int passLevel)> MSG_Skin_Pass_Skin{ModuleType::Skin, 34};
constexpr ModuleMessage<void(Node* head, std::string mood)> MSG_Detective_Mood{ModuleType::Skin, 35};  // "worried", as portraits have them

// The node that comes back belongs to the caller, who gives it a parent; nullptr when it can't be built. A figure is 300 high
// and stands on its origin; a head is 184 square about its middle, the hub's 130. Those that take a gender and an outfit show
// the player's own detective when they get no gender.
constexpr int POSE_STANDING = -1, POSE_COUNT = 18;  // the others count from 0: tools/art/wardrobe.py names them
// What the MonoBase of a figure from MSG_Skin_GetSpineWithConfig is told: (clip, flipX, loop); and that it is about to go.
constexpr int DETECTIVE_FIGURE_PLAY = 1, DETECTIVE_FIGURE_RELEASE = 2;
constexpr ModuleMessage<bool()> MSG_Skin_StoreResourcesReady{ModuleType::Skin, 3};
constexpr ModuleMessage<bool()> MSG_Skin_GetClockPanelReady{ModuleType::Skin, 5};
constexpr ModuleMessage<float()> MSG_Skin_GetCurMoveSpeed{ModuleType::Skin, 11};
constexpr ModuleMessage<Value(ModuleType owner, Skeleton* figure, std::string clip, bool flipX, bool hiding, bool zombie)>
    MSG_Skin_Init_Level_Sk{ModuleType::Skin, 14};
constexpr ModuleMessage<bool()> MSG_Skin_Not_Create_Face{ModuleType::Skin, 15};
constexpr ModuleMessage<bool()> MSG_Skin_Race{ModuleType::Skin, 16};
constexpr ModuleMessage<Node*(std::optional<int> gender, Outfit)> MSG_Detective_Head{ModuleType::Skin, 17};
constexpr ModuleMessage<Node*()> MSG_Hotel_Cashier_Init{ModuleType::Skin, 18};
constexpr ModuleMessage<Value(Node* figure)> MSG_Hotel_Cashier_Refresh{ModuleType::Skin, 19};
constexpr ModuleMessage<Node*()> MSG_Hotel_Head_Init{ModuleType::Skin, 20};
constexpr ModuleMessage<Value(Node* head)> MSG_Hotel_Head_Refresh{ModuleType::Skin, 21};
constexpr ModuleMessage<Node*(int pose, std::optional<int> gender, Outfit)> MSG_Travel_Posture{ModuleType::Skin, 22};
constexpr ModuleMessage<SkinConfig()> MSG_Skin_Config{ModuleType::Skin, 23};
constexpr ModuleMessage<Node*(int gender, Outfit, std::string cacheId)> MSG_Skin_GetSpineWithConfig{ModuleType::Skin, 24};
constexpr ModuleMessage<Value()> MSG_Skin_Close_Enter_Store_Tur{ModuleType::Skin, 27};
constexpr ModuleMessage<Value()> MSG_Skin_Get_Sign_Skin{ModuleType::Skin, 28};
constexpr ModuleMessage<bool()> MSG_Skin_Get_CheckTUTOpen{ModuleType::Skin, 30};
