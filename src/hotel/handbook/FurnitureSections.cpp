/*
 * Sorts the furniture into the titled sections of the handbook. A fixed list says which kinds
 * belong under which title and in what order, and FurnitureSections fills it from the loaded
 * tables.
 */
#include "hotel/handbook/FurnitureSections.h"

#include "hotel/economy/HotelResources.h"

namespace hotel {

namespace {

using enum FurnitureType;

// Sections appear in this order. A kind that isn't listed never reaches the handbook, and one
// listed twice would show its pieces twice.
const struct {
    const char* title;
    std::vector<FurnitureType> kinds;
} SECTIONS[] = {
    {"curtain", {bathCurtain}},
    {"toilet", {nightstool}},
    {"pool", {washbasin}},
    {"bed", {bed, Terror_Bed, Sea_Bed, Sea_BedVIP}},
    {"table", {diningTable, Sea_Table}},
    {"sofa", {sofa, Terror_Sofa}},
    {"lamp", {wallLamp, Terror_WallLamp, Sea_Lamp}},
    {"pic", {painting, Sea_Painting}},
    {"pendent", {ceilingLamp}},
    {"tv", {television}},
    {"sauna", {spaFunction}},
    {"fitness", {gymFunction}},
    {"window", {Terror_Window}},
    {"fireplace", {Terror_Fireplace}},
    {"mirror", {Terror_Mirror}},
    {"bathtub", {Terror_Tub, Sea_Tub}},
    {"collection", {Terror_Museum}},
    {"discoball", {Terror_Ballroom_Lamp}},
    {"dance", {Terror_Ballroom_Func}},
    {"sky", {Terror_Amuse_Sky}},
    {"track", {Terror_Amuse_Scene}},
    {"roller", {Terror_Amuse_Coaster}},
    {"pingfeng", {Sea_Byobu}},
    {"plant", {Sea_Bonsai}},
    {"desk", {Sea_TableVIP}},
    {"chair", {Sea_SofaVIP}},
    {"huasa", {Sea_Shower}},
    {"chushuikou", {Sea_Flow}},
    {"kazuo", {Sea_CanteenTable}},
    {"liaolitai", {Sea_Counter}},
    {"zuoqi", {Sea_Mount}},
    {"door", {Sea_WindowVIP}},
};

}  // namespace

std::vector<FurnitureSection> FurnitureSections() {
    auto& tables = HotelResources::I();
    std::vector<FurnitureSection> sections;
    for (auto& [title, kinds] : SECTIONS) {
        // The title is a text key, such as "Hotel_handbook_title_bed". Pieces follow the order of
        // the kinds, then that of the offers; an offer without display data is left out.
        FurnitureSection section{std::string("Hotel_handbook_title_") + title};
        for (FurnitureType kind : kinds)
            for (auto& offer : tables.GetFurnitureUnlockDatasWithType(kind))
                if (auto piece = tables.GetFurnitureDisplayData(offer->ID)) section.pieces.push_back(piece);
        // Drops the sections for which the tables have no pieces, so the list can name the kinds
        // of all themes side by side.
        if (!section.pieces.empty()) sections.push_back(std::move(section));
    }
    return sections;
}

}  // namespace hotel
