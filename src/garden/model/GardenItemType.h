/*
 * Numbers the garden's seasons and buildings, and derives a building's season from its place in
 * the enum. The buildings of one season therefore have to stand next to each other, spring first
 * and winter last.
 */
#pragma once
#include "engine/base/Enum.h"

// Saves hold the numbers of these kinds, tables their names.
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

constexpr GardenType SeasonOf(GardenItemType item) {
    // Compares with the first autumn and the first winter building: autumn_bridge is 10, not below
    // 6 but below 13, so it is autumn. none is 0 and counts as spring.
    if (item < GardenItemType::autumn_swimmingPool) return GardenType::spring;
    return item < GardenItemType::winter_slide ? GardenType::autumn : GardenType::winter;
}

inline std::vector<GardenItemType> ItemsOf(GardenType season) {
    // Starting at spring_table keeps none out of spring's list. A building added after
    // winter_bridge needs this upper end moved too.
    auto items = AllFrom(GardenItemType::spring_table, GardenItemType::winter_bridge);
    std::erase_if(items, [&](GardenItemType item) { return SeasonOf(item) != season; });
    return items;
}

}  // namespace garden
