#pragma once
#include "engine/base/Fields.h"

// The hotel's kinds of things. Saves and tables hold their numbers, and their names where they are the keys of a map.
namespace hotel {

enum class HotelTheme { normal, terror, sea, other };
ENUM_NAMES(HotelTheme, normal, terror, sea, other)
enum class EThemeFlag { normal = 1, terror = 2, sea = 4 };
// What the hotel screen is doing.
enum class HotelMode { normal, display, service, plant };

// clang-format off
enum class RoomType {
    normal, spa, plus, gym, plant, terror, terrorMuseum, terrorBallroom, terrorAmuse, seaGuest, seaGuestVIP, seaBath, seaCanteen,
    seaDiver
};
// clang-format on
ENUM_NAMES(RoomType, normal, spa, plus, gym, plant, terror, terrorMuseum, terrorBallroom, terrorAmuse, seaGuest, seaGuestVIP, seaBath,
           seaCanteen, seaDiver)
// In `action` it is being built.
enum class RoomState { lock, action, free, full };
enum class RoomVisitorState { none, idle, demand, action, exit };

// The kind of a slot.
// clang-format off
enum class FurnitureType {
    None = -1, bathCurtain, nightstool, washbasin, bed, diningTable, sofa, wallLamp, painting, ceilingLamp, television, stair,
    spaFunction, gymFunction, plantMachine, Terror_Bed, Terror_Window, Terror_Fireplace, Terror_Mirror, Terror_Tub, Terror_Sofa,
    Terror_WallLamp, Terror_Museum, Terror_Ballroom_Lamp, Terror_Ballroom_Func, Terror_Amuse_Sky, Terror_Amuse_Scene,
    Terror_Amuse_Coaster, Sea_Table, Sea_Window, Sea_Bed, Sea_Lamp, Sea_BedVIP, Sea_Byobu, Sea_Bonsai, Sea_TableVIP, Sea_SofaVIP,
    Sea_Painting, Sea_Shower, Sea_Flow, Sea_Tub, Sea_CanteenWindow, Sea_CanteenTable, Sea_Counter, Sea_Mount, Sea_Sand, Sea_WindowVIP
};
// clang-format on
ENUM_NAMES(FurnitureType, None, bathCurtain, nightstool, washbasin, bed, diningTable, sofa, wallLamp, painting, ceilingLamp, television,
           stair, spaFunction, gymFunction, plantMachine, Terror_Bed, Terror_Window, Terror_Fireplace, Terror_Mirror, Terror_Tub,
           Terror_Sofa, Terror_WallLamp, Terror_Museum, Terror_Ballroom_Lamp, Terror_Ballroom_Func, Terror_Amuse_Sky, Terror_Amuse_Scene,
           Terror_Amuse_Coaster, Sea_Table, Sea_Window, Sea_Bed, Sea_Lamp, Sea_BedVIP, Sea_Byobu, Sea_Bonsai, Sea_TableVIP, Sea_SofaVIP,
           Sea_Painting, Sea_Shower, Sea_Flow, Sea_Tub, Sea_CanteenWindow, Sea_CanteenTable, Sea_Counter, Sea_Mount, Sea_Sand,
           Sea_WindowVIP)
enum class SpaEquipType { Massage, Sauna, Bathe };
ENUM_NAMES(SpaEquipType, Massage, Sauna, Bathe)
enum class GymEquipType { Bike, Yoga, Dumbbell, Treadmill, HotWheels };
ENUM_NAMES(GymEquipType, Bike, Yoga, Dumbbell, Treadmill, HotWheels)
enum class DanceryEquipType { Lamp, Tombstone, Pipe, Treadmill, Maiko };
ENUM_NAMES(DanceryEquipType, Lamp, Tombstone, Pipe, Treadmill, Maiko)
// clang-format off
enum class PlantEquipType {
    hamburger, water, pizza, milk, cake, coke, lobster, radio, book, videoGame, toy, towel, pillow, toothbrush, toiletRoll, spa, gym1,
    gym2, terror_blood, terror_pudding, terror_cake, terror_soup, terror_pie, terror_fruit, terror_eyeball
};
// clang-format on
ENUM_NAMES(PlantEquipType, hamburger, water, pizza, milk, cake, coke, lobster, radio, book, videoGame, toy, towel, pillow, toothbrush,
           toiletRoll, spa, gym1, gym2, terror_blood, terror_pudding, terror_cake, terror_soup, terror_pie, terror_fruit, terror_eyeball)

enum class AvatarQuality { normal, superior, epic };
enum class VisitorState { none, idle_idle, idle_walk, idle_action, action_dance, action, demand, demand_loading, stun, action_goto };
enum class WalkState { none, pause, continue_, reset };
// What a guest is seen doing.
// clang-format off
enum class VisitorAnimationState {
    pause = -2, idle_go_on, none, idle, walk, dance, demand, sleep, toilet, wash, eat, drink, read, think, think_sit, think_sitDown,
    nswitch, toy, massage, sauna, bathe, bike, yoga, dumbbell, treadmill, hotWheels, juggling, read_Magic, magicHat, doll, stun,
    fireTherapy, terrorSleep, eat_sofa, drink_sofa, photo, dance1, dance2, dance3, dance4, coaster, extraScene, poker, fishing, bubbles,
    sand, dive, float_, watering, shower, sea_bath, sea_order, sea_rider
};
// clang-format on
ENUM_NAMES(VisitorAnimationState, pause, idle_go_on, none, idle, walk, dance, demand, sleep, toilet, wash, eat, drink, read, think,
           think_sit, think_sitDown, nswitch, toy, massage, sauna, bathe, bike, yoga, dumbbell, treadmill, hotWheels, juggling, read_Magic,
           magicHat, doll, stun, fireTherapy, terrorSleep, eat_sofa, drink_sofa, photo, dance1, dance2, dance3, dance4, coaster, extraScene,
           poker, fishing, bubbles, sand, dive, float_, watering, shower, sea_bath, sea_order, sea_rider)

enum class ServiceType { none, cook, disport, daily, other, drink };
enum class VisitorActionType { none, dance, sleep, toilet, wash, eat, drink, read, nswitch, toy, bath, stun };
// The kinds of room whose guests may ask for a service.
// clang-format off
enum class EServiceFlag {
    normal = 1, spa = 2, plus = 4, gym = 8, terror = 16, terrorMuseum = 32, terrorBallroom = 64, terrorAmuse = 128, seaGuest = 256,
    seaGuestVIP = 512, seaBath = 1024, seaCanteen = 2048, seaDiver = 4096
};
// clang-format on
// `incentive` is a rewarded advert.
enum class ECostType { diamond = 1, incentive = 2, purchase = 4, free = 8, coin = 16 };

enum class HotelEventType { coin = 1, speed, star, publicity };
// What a star level brings.
// clang-format off
enum class StarRewardType {
    coinSp, plus, spa, gym, hotel_Terror, terror_Museum, terror_Ballroom, terror_Amusement, sea_guest, sea_vip, sea_diver, sea_bath,
    sea_canteen, hotel_Sea
};
// clang-format on
ENUM_NAMES(StarRewardType, coinSp, plus, spa, gym, hotel_Terror, terror_Museum, terror_Ballroom, terror_Amusement, sea_guest, sea_vip,
           sea_diver, sea_bath, sea_canteen, hotel_Sea)

enum class TaskType { serviceFinish = 1, furnitureBuy, collectCoin, roomUnlock, clientEnter, serviceUnlcok, furnitureDisplay };
ENUM_NAMES(TaskType, serviceFinish, furnitureBuy, collectCoin, roomUnlock, clientEnter, serviceUnlcok, furnitureDisplay)
enum class TaskRewardType { coin = 1, star, stamina, diamond };
ENUM_NAMES(TaskRewardType, coin, star, stamina, diamond)
enum class TaskGoToType { fullRoom = 1, furnitureBuy, roomUnlock, street, serviceUnlock, furnitureDisplay };
// `completed`: its reward waits; `sucess`: it was collected.
enum class TaskStatus { doing, completed, sucess };

constexpr HotelTheme ALL_THEMES[] = {HotelTheme::normal, HotelTheme::terror, HotelTheme::sea};

// For EThemeFlag, EServiceFlag and ECostType, whose values are sets.
template <class Flags>
constexpr bool HasFlag(Flags set, Flags wanted) {
    return (static_cast<int>(set) & static_cast<int>(wanted)) == static_cast<int>(wanted);
}

template <class T>
constexpr T ByTheme(HotelTheme theme, T normal, T terror, T sea) {
    return theme == HotelTheme::terror ? terror : theme == HotelTheme::sea ? sea : normal;
}

}  // namespace hotel
