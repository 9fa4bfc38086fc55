#pragma once
#include "cases/engine/panel/DecodeCtrlBase.h"
#include "cases/engine/records/PckItemCommand.h"

namespace cases {

// What the triggers of a case take, use and find out, and what its record keeps of that.
class DecodeTriggerAdapter : public DecodeCtrlBase {
public:
    void InitJqTrigger() override;
    // Those that were found, and all once the piggy bank takes none any more.
    void HideDeposits() override;

    void ClickGoalItemHandle(JqTrigger* trigger) override;
    bool PckItemCollect(const std::string& key) override;
    bool SuspectCollect(const std::string& key) override;
    void UsePckItem(const std::string& tag) override;
    void DeletePckItems(const std::vector<std::string>& tags) override;
    void PlayCapture() override;
    void OpenMonolog(JqTrigger* anchor, std::shared_ptr<MonologAsset> asset) override;
    void CloseMonolog() override;
    bool HintUnlock(const std::string& hintID) override;
    void SetTimeLimitTotal(int seconds) override;

    FIELDS(DecodeTriggerAdapter)

protected:
    virtual JqTrigger* WhereToThink(JqTrigger* anchor) { return anchor; }
    // Whatever a finger drags returns to where it belongs.
    void LetGo();
    // For the save: what is on its way into the inventory counts as arrived.
    void FinishFlights(std::vector<DecodeClipData>& triggers);

private:
    void TakeDeposit(JqTrigger& trigger);
    void TakeSuspect(const MonologAsset& asset);
    std::shared_ptr<PckItemCommand> ItemCommand(PckItemCtrlType change, PckItemType type, const std::string& tag) const;
    void RememberPlace(JqTrigger& trigger);

    OrderedMap<int, DecodeClipData> placeBeforeFlight_;  // by trigger, of what returns to the scene
    RoutineHandle thought_;                              // that waits to be opened
};

}  // namespace cases
