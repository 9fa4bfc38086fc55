#pragma once
#include "engine/base/Fields.h"

// The kinds of things in the garden. Saves hold their numbers, tables their names.
namespace garden {

enum class GardenType { spring, autumn, winter };
ENUM_NAMES(GardenType, spring, autumn, winter)

// What can be built.
enum class GardenItemType {
    none,
    spring_table,
    spring_flowerBed,
    spring_swing,
    spring_bridge,
    spring_fountain,
    autumn_swimmingPool,
    autumn_deckChair,
    autumn_longChair,
    autumn_sunUmbrella,
    autumn_bridge,
    autumn_flowerBed,
    autumn_godNest,
    winter_slide,
    winter_ice,
    winter_woodHorse,
    winter_flowerCar,
    winter_artillery,
    winter_door,
    winter_bridge
};
ENUM_NAMES(GardenItemType, none, spring_table, spring_flowerBed, spring_swing, spring_bridge, spring_fountain, autumn_swimmingPool,
           autumn_deckChair, autumn_longChair, autumn_sunUmbrella, autumn_bridge, autumn_flowerBed, autumn_godNest, winter_slide,
           winter_ice, winter_woodHorse, winter_flowerCar, winter_artillery, winter_door, winter_bridge)

// What a card of the flip game hides.
enum class FPitem {
    // fertilisers
    HuaFei_Lv1,
    HuaFei_Lv2,
    HuaFei_Lv3,
    HuaFei_Lv4,
    // seeds, and the flowers that grow from them
    FengLing,     // bellflower
    JinZhanJu,    // marigold
    XiangRiKui,   // sunflower
    XunYiCao,     // lavender
    YuanWei,      // iris
    MaoZhua,      // cat's paw
    YinFu,        // a note of music
    ZhangYu,      // octopus
    JingLing,     // elf
    ShuiJingQiu,  // crystal ball
    ChuiZi,       // hammer
    FangDaJing,   // magnifier
    ShaLou,       // hourglass
    ZhaDan_a,     // the bomb of a row
    ZhaDan_b,     // the bomb of a column
    none = 99
};
ENUM_NAMES(FPitem, HuaFei_Lv1, HuaFei_Lv2, HuaFei_Lv3, HuaFei_Lv4, FengLing, JinZhanJu, XiangRiKui, XunYiCao, YuanWei, MaoZhua, YinFu,
           ZhangYu, JingLing, ShuiJingQiu, ChuiZi, FangDaJing, ShaLou, ZhaDan_a, ZhaDan_b, none)

// Empty, sown, sprouting, budding, in bloom.
enum class FlowerStatus { none, seed, seedling, waitBearFruit, bearFruit };
ENUM_NAMES(FlowerStatus, none, seed, seedling, waitBearFruit, bearFruit)

enum class RewardType { architecture, order };

template <class E>
std::string NameOf(E value) {
    return std::string(TypeOf<E>().EnumNameOf(static_cast<int>(value)));
}

// Both ends included.
template <class E>
std::vector<E> AllFrom(E first, E last) {
    std::vector<E> all;
    for (int value = static_cast<int>(first); value <= static_cast<int>(last); ++value) all.push_back(static_cast<E>(value));
    return all;
}

inline std::vector<FPitem> Fertilisers() { return AllFrom(FPitem::HuaFei_Lv1, FPitem::HuaFei_Lv4); }
inline std::vector<FPitem> FlowerKinds() { return AllFrom(FPitem::FengLing, FPitem::ShuiJingQiu); }
constexpr bool IsCollectable(FPitem item) { return item < FPitem::ChuiZi; }

constexpr GardenType SeasonOf(GardenItemType item) {
    if (item < GardenItemType::autumn_swimmingPool) return GardenType::spring;
    return item < GardenItemType::winter_slide ? GardenType::autumn : GardenType::winter;
}

inline std::vector<GardenItemType> ItemsOf(GardenType season) {
    auto items = AllFrom(GardenItemType::spring_table, GardenItemType::winter_bridge);
    std::erase_if(items, [&](GardenItemType item) { return SeasonOf(item) != season; });
    return items;
}

}  // namespace garden
