/*
 * Loads the tables behind the list of cases and holds them for the session. LoadResources queues
 * each table; as they arrive, the config is reduced to playable cases and the boxes get running
 * totals. The getters hand out what Loaded holds, so they are empty before that. Two content rules
 * check the same tables and log what is wrong in them.
 */
#include "cases/list/LevelListResources.h"

#include <algorithm>
#include <set>

#include "cases/engine/records/LevelCommon.h"
#include "doors/Skin.h"
#include "engine/base/Log.h"
#include "framework/assets/AddressablesUtils.h"
#include "framework/assets/ContentRules.h"
#include "framework/modules/ModuleManager.h"
#include "platform/language/I18n.h"

// This table is a bare array.
template <>
struct AssetKind<cases::LevelRewardList> {
    static constexpr std::string_view NAME = "table";
    using Value = std::shared_ptr<const cases::LevelRewardList>;
    static std::function<Value()> Read(const Asset&, const std::string& path) {
        // The file is read at once, but its JSON is parsed only when the returned function is
        // called.
        return [json = ReadFile(path)] {
            return std::make_shared<const cases::LevelRewardList>(JsonUtils::ToObject<cases::LevelRewardList>(json));
        };
    }
};

namespace cases {

namespace {

using namespace LevelCommon;

struct Loaded : Object {
    std::shared_ptr<const LevelConfigAsset> config;
    std::shared_ptr<const LevelDataClearAsset> wipes;
    std::vector<LevelListResources::Box> boxes;
    Action<> completed;
};
// There is one Loaded per session, shared by the loading callbacks and the getters.
Loaded& Held() { return Session::Get<Loaded>(); }

template <class T>
void Queue(const char* address, Action<const std::shared_ptr<const T>&> loaded) {
    // A table that isn't there is skipped without an error: its callback doesn't run, and what
    // Loaded holds stays as it was.
    if (AddressablesUtils::Has<T>(address)) AddressablesUtils::LoadAssetAsync<T>(ResourcesType::levelList, address, std::move(loaded));
}

// Serves both the content rule and CountBoxes. A box with 0 or fewer cases would not raise the
// total, so two boxes would share a threshold.
bool ComesLater(const LevelRewardData& box) {
    if (box.levelNum <= 0) Log::Error("No levelNum above 0 in treasure box " + std::to_string(box.id));
    return box.levelNum > 0;
}

void EveryBoxComesLater(const std::string& address) {
    if (auto boxes = Session::Get<Assets>().Get<LevelRewardList>(address)) std::ranges::for_each(*boxes, ComesLater);
}

bool IsThere(const std::string& key) { return AddressablesUtils::Has<LevelConfigAssetData>("cases/" + key + "/Config"); }

void EveryCaseIsListedOnce(const std::string& address) {
    auto list = Session::Get<Assets>().Get<LevelConfigAsset>(address);
    if (!list) return;
    std::set<std::string> keys;
    // Both lists share one set of keys, so a case that stands in a chapter and in the murder list
    // is reported as well.
    auto note = [&keys](auto& config) {
        if (!config) return;
        if (!keys.insert(config->key).second) Log::Error("Two cases have the key " + config->key);
        if (!IsThere(config->key)) Log::Error("There is no case " + config->key);
    };
    for (const LevelChapterData& chapter : list->chapters) std::ranges::for_each(chapter.datas, note);
    // Checked before the murder cases are added to the set, so that only a chapter's case can
    // satisfy it.
    if (!keys.contains(list->murderData.unlockKey))
        Log::Error("The murder list waits for a case that no chapter has: " + list->murderData.unlockKey);
    std::ranges::for_each(list->murderData.Datas, note);
}

}  // namespace

std::shared_ptr<const LevelConfigAsset> LevelListResources::LevelConfigAsset() { return Held().config; }
std::shared_ptr<const LevelDataClearAsset> LevelListResources::LevelDataClearAsset() { return Held().wipes; }
const std::vector<LevelListResources::Box>& LevelListResources::RewardPairWithLevelIndex() { return Held().boxes; }

// Takes the table by value, because it erases from it and the loaded one must stay whole. Cases go
// first, since only then is it known which chapters are empty.
std::shared_ptr<const LevelConfigAsset> LevelListResources::Playable(cases::LevelConfigAsset planned) {
    auto isAbsent = [](auto& config) { return !config || !IsThere(config->key); };
    for (LevelChapterData& chapter : planned.chapters) std::erase_if(chapter.datas, isAbsent);
    std::erase_if(planned.chapters, [](LevelChapterData& chapter) { return chapter.datas.empty(); });
    std::erase_if(planned.murderData.Datas, isAbsent);
    return std::make_shared<cases::LevelConfigAsset>(std::move(planned));
}

void LevelListResources::LoadResources(bool invoke, Action<> completed) {
    Loaded* held = &Held();
    // A held config means that the work is done; `completed` isn't called in that case.
    if (held->config) return;
    held->completed = std::move(completed);
    ModuleManager::I().Notification(MSG_Skin_LoadResources);
    if (!I18n::Instance().HasExt(LANGUAGE_LEVELLIST))
        Queue<TextPackage>(ADDRESS_LEVELLIST_LANGUAGE, {held, [](auto& texts) { I18n::Instance().AddExt(LANGUAGE_LEVELLIST, texts); }});
    Queue<cases::LevelConfigAsset>(ADDRESS_LEVELCONFIG,
                                   {held, [held](auto& config) { held->config = config ? Playable(*config) : nullptr; }});
    Queue<cases::LevelDataClearAsset>(ADDRESS_LEVELDATACLEARINFO, {held, [held](auto& wipes) { held->wipes = wipes; }});
    Queue<LevelRewardList>(ADDRESS_LEVELLIST_LEVEL_REWARD, &LevelListResources::CountBoxes);
    // Comes after the queued tables, so that the caller finds them in place. The action is taken
    // out before it runs, so it can't run twice.
    AddressablesUtils::AddLoadedCall({held, [held] { std::exchange(held->completed, {})(); }});
    if (invoke) AddressablesUtils::LoadingInvoke();
}

void LevelListResources::CountBoxes(const std::shared_ptr<const LevelRewardList>& list) {
    auto& boxes = Held().boxes;
    boxes.clear();
    if (!list) return;
    // Each box tells how many cases it needs after the one before: 3, 2 and 5 become the
    // thresholds 3, 5 and 10.
    int solved = 0;
    for (const LevelRewardData& box : *list) {
        // The thresholds build on each other, so the boxes from a bad one onwards are left out.
        if (!ComesLater(box)) break;
        boxes.push_back({solved += box.levelNum, box});
    }
}

// Registers the type of each table by its address; the star stands for the folder of any case.
TABLE("LevelList/LevelConfigAsset", LevelConfigAsset)
TABLE("LevelList/LevelDataClearAsset", LevelDataClearAsset)
TABLE("LevelList/LevelRewardData", LevelRewardList)
TABLE("cases/*/Config", LevelConfigAssetData)
CONTENT_RULE("LevelList/LevelConfigAsset", &EveryCaseIsListedOnce)
CONTENT_RULE("LevelList/LevelRewardData", &EveryBoxComesLater)

}  // namespace cases
