/*
 * Declares the one place from which the garden reads its static content. LoadResources has to run
 * first and its completion call has to arrive; from then on the getters look up rows by key in
 * maps that keep the order of their files. Rows are lent as pointers into these maps and never
 * copied, while pictures, clips and figures are returned by value.
 */
#pragma once
#include "engine/assets/Picture.h"
#include "engine/skeleton/SkeletonData.h"
#include "engine/sound/SoundClip.h"
#include "framework/base/Manager.h"
#include "garden/model/GardenTables.h"

namespace garden {

// The garden's tables, sprites, sounds, figures and texts, from its entry to its exit. What isn't there reads as nothing.
class GardenResources : public ManagerOf<GardenResources> {
public:
    void Init() override {}
    // May be called again: filled tables, figures, clips and texts are kept, while the sprites are
    // read anew and replaced.
    void LoadResources(Action<> completed);

    // This and the getters below give nullptr for an unknown key, so check before use. The pointer
    // leads into the map and mustn't be kept beyond Dispose.
    const VisitorDisplayData* GetVisitorDisplayData(int id) const { return visitors.Get(id); }
    const OrderPoolData* GetOrderPoolData(int value) const { return orderPools.Get(value); }
    const OrderConfigData* GetOrderConfigData(int id) const { return orders.Get(id); }
    const LandLockData* GetLandLockData(int number) const { return plotPrices.Get(number); }
    const FeiLiaoData* GetFeiLiaoData(FPitem item) const { return fertilisers.Get(item); }
    const FlowerData* GetFlowerData(FPitem kind) const { return flowers.Get(kind); }
    const FPGameData* GetFPGameData(int level) const { return boards.Get(level); }
    const ArchitectureData* GetArchitectureData(GardenItemType item) const { return buildings.Get(item); }
    const FPPropData* GetFPPropData(FPitem prop) const { return props.Get(prop); }
    const SceneData* GetSceneData(GardenType season) const { return scenes.Get(season); }
    const DiamondRewardData* GetDiamondRewardData(int id) const { return cloverTrack.Get(id); }

    // In the order of their files.
    const auto& GetOrderPoolDataPair() const { return orderPools; }
    // The order matters to RowFor, which takes the last row that fits and not the one with the
    // highest key.
    const auto& GetFPGameDataPair() const { return boards; }
    const auto& GetDiamondRewardDataPair() const { return cloverTrack; }

    Picture GetCommonSprite(const std::string& name) const;
    Picture FlowerPicture(FPitem kind) const;
    Picture ItemPicture(FPitem item) const;  // as it lies on a card: of a flower, its seeds
    SoundClip GetAudioClip(const std::string& name) const;
    // Goes from the id to the visitor's aniName and from there to the figure; empty if either is
    // missing.
    SkeletonAsset GetVisitorSkeletonAsset(int id) const;
    SkeletonAsset GetVisitorSkeletonAsset(const std::string& name) const;

private:
    // Defined in the .cpp file, so it can be used only there.
    template <class Key, class Row>
    void LoadTable(const std::string& name, OrderedMap<Key, Row>& table, Key Row::* key);

    OrderedMap<int, VisitorDisplayData> visitors;
    OrderedMap<int, OrderPoolData> orderPools;
    OrderedMap<int, OrderConfigData> orders;
    OrderedMap<int, LandLockData> plotPrices;
    OrderedMap<FPitem, FeiLiaoData> fertilisers;
    OrderedMap<FPitem, FlowerData> flowers;
    OrderedMap<int, FPGameData> boards;
    OrderedMap<GardenItemType, ArchitectureData> buildings;
    OrderedMap<FPitem, FPPropData> props;
    OrderedMap<GardenType, SceneData> scenes;
    OrderedMap<int, DiamondRewardData> cloverTrack;
    OrderedMap<std::string, Picture> sprites;
    // Keyed by the last part of the asset's address, which is what aniName has to match.
    OrderedMap<std::string, SkeletonAsset> figures;
    // Set once the sounds have arrived; GetAudioClip gives an empty clip before that.
    bool hasClips = false;
};

// The last row of a table that begins at or below `reached`; nullptr when there is none.
template <class Row>
const Row* RowFor(const OrderedMap<int, Row>& table, int reached) {
    // Rows have to stand in rising order. With rows from 1, 5 and 10, a reached of 7 gives the row
    // from 5, and 0 gives nullptr. The loop runs to the end, so in a table ordered 1, 10, 5 a
    // reached of 12 would give the row from 5. The result points into the table, which has to
    // outlive it.
    const Row* found = nullptr;
    for (auto& [from, row] : table)
        if (from <= reached) found = &row;
    return found;
}

}  // namespace garden
