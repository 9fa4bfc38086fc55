#pragma once
#include "framework/base/Common.h"
#include "framework/base/Lookup.h"
#include "framework/base/Manager.h"
#include "framework/base/Saved.h"
#include "garden/model/FPitem.h"

namespace garden {

constexpr int COLUMNS = 6, ROWS = 8, CELLS = COLUMNS * ROWS;  // numbered row by row, from the upper left

enum class FPgameStatus {
    Noclick,      // closed
    ClickGet,     // open, and nothing is left there
    ClickNoget,   // open, and its find not yet taken
    Noclick_Look  // closed, but the magnifier has shown what lies there
};

// The board and the backpack. Saved under "GardenFPgameSaveData".
struct FPgameData {
    FPgameData();

    std::vector<std::vector<int>> UpGeZi;  // the board's diagonals, from the first corner on
    OrderedMap<int, FPgameStatus> positionData;
    OrderedMap<int, FPitem> itemData;                                                               // of the cells that hold something
    bool isone_chuizi = true, isone_fangdajing = true, isone_zhadan1 = true, isone_zhadan2 = true;  // still to be explained
    bool isone_addShaLou = true;                                                                    // this board has no hourglass yet
    bool isone_upData = true;                                                                       // no board was dealt yet
    bool canClick = true;                                                                           // no prop is at work
    int Level = 0;                                                                                  // boards after the first
    int dj_num = 0, cw_num = 0;                                                                     // props and finds on this board
    int shalou = 0;  // closed cards left when the hourglass is hidden
    OrderedMap<FPitem, int> backData;

    FIELDS(FPgameData, UpGeZi, positionData, itemData, isone_chuizi, isone_fangdajing, isone_zhadan1, isone_zhadan2, isone_addShaLou,
           isone_upData, canClick, Level, dj_num, cw_num, shalou, backData)
};

// The flip game without its looks: deals boards, knows what a prop reaches, keeps the backpack.
class FPgameManager : public ManagerOf<FPgameManager> {
public:
    void Init() override;
    const FPgameData& GameSaveData() const { return *data; }
    FPgameData& Change() { return data.Change(); }

    // ---- the board ----
    void UpdateGame();       // deals a new one
    void DealGuidedBoard();  // the first: it begins with what the guide points at
    FPgameStatus GetPositionData_Status(int cell) const { return Lookup(data->positionData, cell); }
    FPitem GetGetPositionData_Item(int cell) const;  // none for an empty cell
    void UpdatePositionData(int cell, FPgameStatus status) { Change().positionData[cell] = status; }
    void UpdataItemData(int cell, FPitem item) { Change().itemData[cell] = item; }
    std::vector<int> CellsThatAre(FPgameStatus status) const;
    // Hides the board's one hourglass under a closed card when few are left, in place of what lay there. Answers where.
    std::optional<int> AddShaLou();

    // Every empty card is turned, and nothing is left to take: but for the hourglass, at all, of seeds and fertiliser.
    bool PositionData_AllClickGet();
    bool PositionData_AllClickGet_Protect();
    bool PositionData_AllClickGet2();

    // The cells that a prop works on: direction by direction, the nearest first.
    static std::vector<int> ReachOf(FPitem prop, int cell);
    static std::vector<int> RandomNum(int count, int highest);  // different ones

    // ---- the backpack ----
    int GetSeedNum_Back(FPitem item) const { return Lookup(data->backData, item); }
    int GetSeedAllNum() const { return Sum(FlowerKinds()); }
    int GetHuaFeiAllNum() const { return Sum(Fertilisers()); }
    void UpdateBackData_Add(FPitem item, int amount) { Change().backData[item] += amount; }
    void UpdateBackData_Remove(FPitem item, int amount) { UpdateBackData_Add(item, -amount); }  // the caller looks first

private:
    bool IsClearedOf(bool (*counts)(FPitem));
    int Sum(const std::vector<FPitem>& items) const;

    Saved<FPgameData> data{Common::GardenFPgameSaveDataPath};
    size_t propsDealt = 0;  // props take turns, from one board to the next
};

}  // namespace garden
