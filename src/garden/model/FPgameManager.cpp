/*
 * Deals the boards of the flip game and answers questions about them, all on one saved FPgameData.
 * UpdateGame closes the cells and scatters finds and props; callers then turn cards through
 * UpdatePositionData, let AddShaLou hide the hourglass, and ask whether the board is cleared. An
 * item may stay in itemData after it is taken, as the status ClickGet is what marks it as gone.
 */
#include "garden/model/FPgameManager.h"

#include "engine/base/Random.h"
#include "framework/base/Utils.h"
#include "garden/model/GardenResources.h"

namespace garden {

using enum FPgameStatus;

namespace {
constexpr FPitem PROPS[] = {FPitem::ChuiZi, FPitem::FangDaJing, FPitem::ZhaDan_a, FPitem::ZhaDan_b};

// Range leaves out its upper end, hence the + 1: both least and most can come up.
int AnyFrom(int least, int most) { return Session::Get<Random>().Range(least, most + 1); }
}  // namespace

FPgameData::FPgameData() {
    for (int cell = 0; cell < CELLS; ++cell) positionData[cell] = Noclick;
    for (FPitem item : AllFrom(FPitem::HuaFei_Lv1, FPitem::ShuiJingQiu)) backData[item] = 0;
}

void FPgameManager::Init() {
    auto& diagonals = Change().UpGeZi;
    diagonals.assign(COLUMNS + ROWS - 1, {});
    // Row plus column is the same along a diagonal: cell 8 is row 1, column 2, and goes to
    // diagonal 3.
    for (int cell = 0; cell < CELLS; ++cell) diagonals[cell / COLUMNS + cell % COLUMNS].push_back(cell);
}

// ---- the board ----

void FPgameManager::UpdateGame() {
    FPgameData& data = Change();
    const FPGameData* board = RowFor(GardenResources::I().GetFPGameDataPair(), data.Level);
    // Checked before anything is changed, so a row that can't be used leaves the old board as it
    // was.
    if (!board || board->Pool.empty() || board->Pool.size() != board->PoolWeight.size()) return;
    data.canClick = data.isone_addShaLou = true;
    data.itemData.clear();
    for (auto& [cell, status] : data.positionData) status = Noclick;
    data.dj_num = AnyFrom(board->PropValue[0], board->PropValue[1]);
    data.cw_num = AnyFrom(board->ItemValue[0], board->ItemValue[1]);
    data.shalou = board->EndLimit;
    for (int cell : RandomNum(data.dj_num + data.cw_num, CELLS - 1)) {
        // The cells drawn are all different, so itemData grows by one each time: with cw_num 5 and
        // dj_num 2, the first five cells get finds and the last two get props.
        bool isProp = std::ssize(data.itemData) >= data.cw_num;
        data.itemData[cell] =
            isProp ? PROPS[propsDealt++ % std::size(PROPS)] : board->Pool[Utils::GetRandomByWeight(board->PoolWeight, true)].ItemID;
    }
}

void FPgameManager::DealGuidedBoard() {
    Change().isone_upData = false;
    UpdateGame();
    int cell = 0;
    // Must come after UpdateGame, which clears itemData; cells 0 to 3 lose whatever was dealt
    // there.
    for (FPitem item : {FPitem::JinZhanJu, FPitem::HuaFei_Lv2, FPitem::HuaFei_Lv1, FPitem::FengLing}) UpdataItemData(cell++, item);
}

FPitem FPgameManager::GetGetPositionData_Item(int cell) const {
    auto* item = data->itemData.Get(cell);
    return item ? *item : FPitem::none;
}

std::vector<int> FPgameManager::CellsThatAre(FPgameStatus status) const {
    std::vector<int> cells;
    for (int cell = 0; cell < CELLS; ++cell)
        if (GetPositionData_Status(cell) == status) cells.push_back(cell);
    return cells;
}

std::optional<int> FPgameManager::AddShaLou() {
    std::vector<int> closed = CellsThatAre(Noclick);
    // With shalou at 10, nothing happens while 11 cards are closed; at 10 the hourglass is hidden.
    if (!data->isone_addShaLou || std::ssize(closed) > data->shalou) return {};
    Change().isone_addShaLou = false;
    // Cards seen through the magnifier are used only when no unseen one is left.
    if (closed.empty()) closed = CellsThatAre(Noclick_Look);
    if (closed.empty()) return {};
    int cell = closed[AnyFrom(0, static_cast<int>(closed.size()) - 1)];
    UpdataItemData(cell, FPitem::ShaLou);
    return cell;
}

bool FPgameManager::IsClearedOf(bool (*counts)(FPitem)) {
    for (int cell = 0; cell < CELLS; ++cell) {
        FPitem item = GetGetPositionData_Item(cell);
        FPgameStatus status = GetPositionData_Status(cell);
        // An empty cell holds the board up only while it is Noclick, so one that is Noclick_Look
        // passes. An item that counts holds it up until ClickGet; one that doesn't count never
        // does.
        if (item == FPitem::none ? status == Noclick : counts(item) && status != ClickGet) return false;
    }
    return true;
}

bool FPgameManager::PositionData_AllClickGet() {
    return IsClearedOf([](FPitem item) { return item != FPitem::ShaLou; });
}

bool FPgameManager::PositionData_AllClickGet_Protect() {
    return IsClearedOf([](FPitem) { return true; });
}

bool FPgameManager::PositionData_AllClickGet2() { return IsClearedOf(IsCollectable); }

std::vector<int> FPgameManager::ReachOf(FPitem prop, int cell) {
    struct Direction {
        int right, down;
    };
    std::vector<int> reach;
    auto look = [&](std::initializer_list<Direction> directions, int farthest) {
        for (Direction way : directions)
            for (int far = 1; far <= farthest; ++far) {
                // Column and row are stepped apart so that a reach can't wrap round the edge:
                // right of cell 5 is column 6, which is dropped, although 6 is a valid cell
                // number.
                int column = cell % COLUMNS + way.right * far, row = cell / COLUMNS + way.down * far;
                if (column >= 0 && column < COLUMNS && row >= 0 && row < ROWS) reach.push_back(row * COLUMNS + column);
            }
    };
    if (prop == FPitem::ZhaDan_a) look({{-1, 0}, {1, 0}}, COLUMNS);
    else if (prop == FPitem::ZhaDan_b) look({{0, -1}, {0, 1}}, ROWS);
    else look({{0, -1}, {0, 1}, {-1, 0}, {1, 0}, {-1, -1}, {-1, 1}, {1, -1}, {1, 1}}, 1);
    return reach;
}

std::vector<int> FPgameManager::RandomNum(int count, int highest) {
    std::vector<int> drawn;
    // The smaller of the two limits keeps the loop from running for ever when more numbers are
    // wanted than exist.
    while (std::ssize(drawn) < std::min(count, highest + 1))
        if (int value = AnyFrom(0, highest); !std::ranges::count(drawn, value)) drawn.push_back(value);
    return drawn;
}

// ---- the backpack ----

int FPgameManager::Sum(const std::vector<FPitem>& items) const {
    int sum = 0;
    for (FPitem item : items) sum += GetSeedNum_Back(item);
    return sum;
}

}  // namespace garden
