// What the content check holds the garden's tables to.
#include "engine/assets/Assets.h"
#include "engine/assets/Picture.h"
#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/base/Session.h"
#include "framework/assets/ContentRules.h"
#include "garden/model/FPgameManager.h"
#include "garden/model/GardenTables.h"

namespace garden {

namespace {

// Parses the table's bytes anew on each call and hands back separate rows. Nothing here checks
// that Row suits the address, so it must be the row type that TABLE gives for it below.
template <class Row>
std::vector<Row> Rows(const std::string& address) {
    return JsonUtils::ToObject<std::vector<Row>>(Session::Get<Assets>().Get<JsonTable>(address)->bytes);
}

// A broken rule goes to the log, not to the caller. The message is built before the call, even
// when the rule holds.
void Require(bool holds, const std::string& rule) {
    if (!holds) Log::Error(rule);
}

void EveryFlowerBlooms(const std::string& address) {
    for (const FlowerData& flower : Rows<FlowerData>(address)) {
        Require(flower.Consume.size() == 4, "There must be four stages for " + NameOf(flower.ID));
        // Both ends are shut out: 0 and 3600 are each reported.
        Require(flower.LandCD > 0 && flower.LandCD < 3600, "A plot must rest, and for less than an hour, after " + NameOf(flower.ID));
    }
}

void EveryBoardCanBeDealt(const std::string& address) {
    constexpr int LARGEST_BLAST = 8;
    auto boards = Rows<FPGameData>(address);
    // The emptiness test must come first, as boards[0] needs a row. Sorted means not falling, so
    // levels 0, 1, 1, 2 pass.
    Require(!boards.empty() && boards[0].Level == 0 && std::ranges::is_sorted(boards, {}, &FPGameData::Level), "Levels must rise from 0");
    for (const FPGameData& board : boards) {
        std::string level = " at level " + std::to_string(board.Level);
        // Only index 1 of each value counts here, and the two together must fit: with CELLS - 3 in
        // the first, 3 in the second passes and 4 does not.
        Require(board.PropValue[1] + board.ItemValue[1] <= CELLS, "There are more finds than cards" + level);
        Require(!board.Pool.empty() && board.Pool.size() == board.PoolWeight.size(), "Each find needs one weight" + level);
        // An EndLimit of 8 passes, 7 is reported.
        Require(board.EndLimit >= LARGEST_BLAST, "A blast could leave no card for the hourglass" + level);
    }
}

void MaterialsFitThePopUp(const std::string& address) {
    for (const ArchitectureData& item : Rows<ArchitectureData>(address))
        Require(!item.Consume.empty() && item.Consume.size() <= 4, "There must be one to four flowers for " + NameOf(item.ID));
}

}  // namespace

// Each TABLE ties an address to the type its content is read as. A rule receives only the address
// and reads the rows itself through Rows.
TABLE("Garden/Textures/garden_Common", OrderedMap<std::string, Picture>)
TABLE("Garden/Config/VisitorDisplayData", std::vector<VisitorDisplayData>)
TABLE("Garden/Config/OrderPoolData", std::vector<OrderPoolData>)
TABLE("Garden/Config/OrderConfigData", std::vector<OrderConfigData>)
TABLE("Garden/Config/LandLockData", std::vector<LandLockData>)
TABLE("Garden/Config/FeiLiaoData", std::vector<FeiLiaoData>)
TABLE("Garden/Config/FlowerData", std::vector<FlowerData>)
TABLE("Garden/Config/FPGameData", std::vector<FPGameData>)
TABLE("Garden/Config/ArchitectureData", std::vector<ArchitectureData>)
TABLE("Garden/Config/FPPropData", std::vector<FPPropData>)
TABLE("Garden/Config/SceneData", std::vector<SceneData>)
TABLE("Garden/Config/DiamondRewardData", std::vector<DiamondRewardData>)
CONTENT_RULE("Garden/Config/FlowerData", &EveryFlowerBlooms)
CONTENT_RULE("Garden/Config/FPGameData", &EveryBoardCanBeDealt)
CONTENT_RULE("Garden/Config/ArchitectureData", &MaterialsFitThePopUp)

}  // namespace garden
