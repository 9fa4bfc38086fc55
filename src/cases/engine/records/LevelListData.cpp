/*
 * Keeps the saved record of a case: lists of tags without duplicates, the time an attempt took,
 * and what is left of a freeze. An attempt runs from SetStartDTMark to Complete, which stores its
 * length and clears the mark. Change() marks the whole list in LevelRecords, since a record has no
 * save of its own. SetStartDTMark and SetDTMark write their fields without it.
 */
#include "cases/engine/records/LevelListData.h"

#include <algorithm>
#include <climits>

#include "engine/base/Clock.h"
#include "engine/base/Session.h"
#include "framework/base/Utils.h"

namespace cases {

namespace {

bool Has(const std::vector<std::string>& list, const std::string& entry) {
    return std::find(list.begin(), list.end(), entry) != list.end();
}

bool AddNew(std::vector<std::string>& list, const std::string& entry) {
    if (Has(list, entry)) return false;
    list.push_back(entry);
    return true;
}

// An empty mark reads as the present moment, so the time elapsed since it is about zero.
DateTime Read(const std::string& mark) { return mark.empty() ? Now() : Utils::StringToDateTime(mark); }

}  // namespace

LevelListData& LevelListData::Change() {
    LevelRecords::I().list.Change();
    return *this;
}

void LevelListData::DepositCollect(const std::string& tag) { AddNew(Change().depositTags, tag); }
bool LevelListData::DepositCollected(const std::string& tag) const { return Has(depositTags, tag); }
bool LevelListData::FocusUnlock(const std::string& key) const { return Has(unlockFocus, key); }
bool LevelListData::TipsUnlock(const std::string& id) const { return Has(unlockTips, id); }

void LevelListData::AddUnlockFocus(const std::string& key) { AddNew(Change().unlockFocus, key); }
void LevelListData::AddUnlockTips(const std::string& id) { AddNew(Change().unlockTips, id); }

void LevelListData::SetStartDTMark() {
    if (startLvDT.empty()) startLvDT = Now().ToMark();
}

DateTime LevelListData::GetStartDTMark() const { return Read(startLvDT); }
void LevelListData::Complete() {
    Change().completed = true;
    status = LevelStatus::open;
    // At least 1, because success() takes 0 for unsolved: a start 30 seconds in the future gives
    // -30 and is stored as 1.
    double took = std::clamp<double>((Now() - GetStartDTMark()).TotalSeconds(), 1, INT_MAX);  // the clock may have been set
    if (!startLvDT.empty() || !success()) sucessTime = static_cast<int>(took);                // an attempt that ends twice keeps its time
    ResetStartDTMark();
}

void LevelListData::SetDTMark() { markDT = Now().ToMark(); }
DateTime LevelListData::GetDTMark() const { return Read(markDT); }
TimeSpan LevelListData::FreezeTimeLeft() {
    std::string since = markDT;
    // Works on a copy, so that a mere query doesn't mark the save; only a mark that TimeLeft has
    // altered is written back.
    TimeSpan left = Utils::TimeLeft(since, GetTimeColdTS());
    if (since != markDT) Change().markDT = since;  // the device's clock was set back
    return left;
}

LevelRecords& LevelRecords::I() { return Session::Get<LevelRecords>(); }

// The result is shared with the list, so edits made through it reach the saved record.
std::shared_ptr<LevelListData> LevelRecords::GetLevelData(const std::string& key) const {
    for (auto& data : list->levelDatas)
        if (data->ID == key) return data;
    return nullptr;
}

}  // namespace cases
