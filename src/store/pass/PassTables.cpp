/*
 * Loads the pass's three tables from JSON and turns a level's row into a flat list of rewards. The
 * content rules read their tables again by address, apart from Load, and only log what they find.
 * Whether a reward is claimed or open isn't in the tables: it is looked up in the save at each
 * call.
 */
#include "store/pass/PassTables.h"

#include <fmt/format.h>
#include <algorithm>

#include "doors/Skin.h"
#include "engine/base/Log.h"
#include "framework/assets/ContentRules.h"
#include "framework/assets/ResourcesUtils.h"
#include "framework/modules/ModuleManager.h"
#include "store/core/PassSaveData.h"

namespace store {

namespace {

constexpr const char *SKIN_1_MAN = "pass_raward_skin2", *SKIN_2_MAN = "pass_raward_skin3", *SKIN_1_WOMAN = "pass_raward_skin4",
                     *SKIN_2_WOMAN = "pass_raward_skin1";

// A file that can't be loaded gives an empty table.
template <class Row>
std::vector<Row> Read(const std::string& address) {
    auto file = ResourcesUtils::Load<JsonTable>(ResourcesType::common, address);
    return file ? JsonUtils::ToObject<std::vector<Row>>(file->bytes) : std::vector<Row>();
}

// Levels must run 1, 2, 3 in file order, since PassTipsPanel finds a level at index level - 1.
// Rows 1, 2, 4 log level 4 in place 3.
void LevelsAreComplete(const std::string& address) {
    int expected = 0;
    for (const PassConfig& row : Read<PassConfig>(address)) {
        size_t rewards = row.normal.size() + row.vip.size();
        if (row.level != ++expected) Log::Error(fmt::format("Level {} of the pass stands in place {}", row.level, expected));
        if (row.icons.size() != rewards || row.des.size() != rewards)
            Log::Error(fmt::format("Level {} of the pass needs an icon and a text for each reward", row.level));
    }
}

// A stage's target and its points share an index, so both lists need the same length.
void StagesRiseAndPay(const std::string& address) {
    for (const PassTaskConfig& task : Read<PassTaskConfig>(address))
        if (task.taskValues.empty() || task.taskValues.size() != task.rewards.size() || !std::ranges::is_sorted(task.taskValues))
            Log::Error("Rising stages, each with its points, are needed by " + task.id);
}

}  // namespace

TABLE("Config/PassConfig", std::vector<PassConfig>)
TABLE("Config/PassTaskDailyConfig", std::vector<PassTaskDailyConfig>)
TABLE("Config/PassTaskConfig", std::vector<PassTaskConfig>)
CONTENT_RULE("Config/PassConfig", &LevelsAreComplete)
CONTENT_RULE("Config/PassTaskConfig", &StagesRiseAndPay)

void PassTables::Load() {
    PassConfigs = Read<PassConfig>("Config/PassConfig");
    PassTaskDailyConfigs = Read<PassTaskDailyConfig>("Config/PassTaskDailyConfig");
    PassTaskConfigs = Read<PassTaskConfig>("Config/PassTaskConfig");
}

// The length of `all` is the index into icons and des, which run on across both tracks, while
// `place` starts again for each. Level 3 with one free and two paid rewards gives the keys 3_0_0,
// 3_1_0 and 3_1_1, with icons 0, 1 and 2. Claims are looked up by these keys, so reordering a
// level's rewards changes which count as claimed.
std::vector<PassReward> PassConfig::Rewards() const {
    std::vector<PassReward> all;
    for (bool paid : {false, true}) {
        int place = 0;
        for (auto& [kind, value] : paid ? vip : normal) {
            PassReward reward{kind, 0, "", paid, fmt::format("{}_{:d}_{}", level, paid, place++), icons.at(all.size()), des.at(all.size())};
            // A decode reward carries a case's key as text and keeps value 0; the others carry a
            // number.
            if (kind == EPassRewadType::decode) reward.caseKey = JsonUtils::ToObjectEx<std::string>(value);
            else reward.value = JsonUtils::ToObjectEx<int>(value);
            all.push_back(std::move(reward));
        }
    }
    return all;
}

std::string PassReward::Icon() const {
    if (kind != EPassRewadType::cloth) return icon;
    if (ModuleManager::I().Invoke(MSG_Skin_Config).gender == 0) return value == 2 ? SKIN_2_MAN : SKIN_1_MAN;
    return value == 2 ? SKIN_2_WOMAN : SKIN_1_WOMAN;
}

bool PassReward::IsClaimed() const { return std::ranges::count(PassSaveData::Instance().Got(), cellKey) > 0; }
bool PassReward::IsOpenToPlayer() const { return !vip || StoreRecords::StoreSaveData().pass_Terror; }

}  // namespace store
