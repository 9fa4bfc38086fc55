/*
 * Hands out one shared save record per case and counts down the time of a case that has a limit.
 * TimeLimitInit sets the clock up, stopped; it runs after TimeLimitBegin while OnUpdate is called,
 * and ends in TimeLimitClear.
 */
#include "cases/engine/panel/DecodeManager.h"

#include <cmath>

#include "cases/engine/panel/CasePanels.h"
#include "cases/engine/records/DecodeCommon.h"
#include "cases/engine/records/UICommon.h"
#include "engine/base/Clock.h"
#include "framework/base/Common.h"
#include "framework/base/FileUtils.h"
#include "framework/base/Utils.h"

namespace cases {

std::shared_ptr<DecodeLevelSaveData> DecodeManager::GetDecodeLevelSaveData(const std::string& caseKey) {
    // The file is read at the first request; later ones share the same object, so a change by one
    // holder is seen by all.
    auto& record = decodeLevelSaveDataPair[caseKey];
    if (!record) record = std::make_shared<DecodeLevelSaveData>(FileUtils::ReadOrNew<DecodeLevelSaveData>(DecodeUtils::KeyOf(caseKey)));
    return record;
}

void DecodeManager::TimeLimitInit(const LevelConfigAssetData& config, std::shared_ptr<LevelListData> data, Action<const std::string&> text,
                                  Action<> bubble) {
    curTLData = nullptr;
    if (!config.timeLimit) return;
    curTLData = std::move(data);
    // Time left from an earlier visit goes on: 42.5 stays, while 0 is filled up from the config.
    if (curTLData->timeLimitTotal <= 0) curTLData->timeLimitTotal = static_cast<float>(config.timeLimitValue);
    timeBgin = false;
    timePause = true;
    TimeLimitCall = std::move(text);
    TimeBubbleCall = std::move(bubble);
}

void DecodeManager::TimeLimitBegin() { timeBgin = true, timePause = false; }

void DecodeManager::TimeLimitClear() {
    timeBgin = false;
    timePause = true;
    TimeLimitCall = nullptr;
    TimeBubbleCall = nullptr;
}

std::string DecodeManager::GetTimeLimitValue() const {
    // Rounded up, so 0 appears when the time is really over.
    double left = curTLData ? std::ceil(curTLData->timeLimitTotal) : 0;
    return Utils::ToStringFormat(TimeSpan::Seconds(left), Common::DT_FORMAT_MINUTE);
}

void DecodeManager::OnUpdate() {
    if (!curTLData || !timeBgin || timePause) return;
    // Keeps the record alive even if a callback replaces curTLData.
    auto data = curTLData;
    float shown = std::ceil(data->timeLimitTotal);
    data->timeLimitTotal -= Session::Get<Clock>().Delta();
    if (std::ceil(data->timeLimitTotal) != shown) data->Change();  // nobody gains time by ending the game
    TimeLimitCall(GetTimeLimitValue());
    // The call is taken out as it is made, so later frames find it empty.
    if (data->timeLimitTotal <= DecodeCommon::TIME_BUBBLE_LIMIT && !data->completed) std::exchange(TimeBubbleCall, nullptr)();
    if (data->timeLimitTotal > 0) return;
    TimeLimitClear();
    if (data->completed) return;
    data->Change().restartMark = true;
    UIPanelManager::I().ShowPanel(UICommon::TIME_OUT_PANEL);
}

}  // namespace cases
