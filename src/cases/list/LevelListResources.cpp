#include "cases/list/LevelListResources.h"

#include "cases/engine/records/LevelCommon.h"
#include "doors/Skin.h"
#include "framework/assets/AddressablesUtils.h"
#include "framework/modules/ModuleManager.h"
#include "platform/language/I18n.h"

namespace cases {

namespace {

using namespace LevelCommon;

struct Loaded : Object {
    std::shared_ptr<const LevelConfigAsset> config;
    std::shared_ptr<const LevelDataClearAsset> wipes;
    std::vector<LevelListResources::Box> boxes;
    Action<> completed;
};
Loaded& Held() { return Session::Get<Loaded>(); }

template <class T>
void Queue(const char* address, Action<const std::shared_ptr<const T>&> loaded) {
    if (AddressablesUtils::Has<T>(address)) AddressablesUtils::LoadAssetAsync<T>(ResourcesType::levelList, address, std::move(loaded));
}

}  // namespace

std::shared_ptr<const LevelConfigAsset> LevelListResources::LevelConfigAsset() { return Held().config; }
std::shared_ptr<const LevelDataClearAsset> LevelListResources::LevelDataClearAsset() { return Held().wipes; }
const std::vector<LevelListResources::Box>& LevelListResources::RewardPairWithLevelIndex() { return Held().boxes; }

std::shared_ptr<const LevelConfigAsset> LevelListResources::Playable(cases::LevelConfigAsset planned) {
    auto isAbsent = [](auto& config) {
        return !config || !AddressablesUtils::Has<LevelConfigAssetData>("cases/" + config->key + "/Config");
    };
    for (LevelChapterData& chapter : planned.chapters) std::erase_if(chapter.datas, isAbsent);
    std::erase_if(planned.chapters, [](LevelChapterData& chapter) { return chapter.datas.empty(); });
    std::erase_if(planned.murderData.Datas, isAbsent);
    return std::make_shared<cases::LevelConfigAsset>(std::move(planned));
}

void LevelListResources::LoadResources(bool invoke, Action<> completed) {
    Loaded* held = &Held();
    if (held->config) return;
    held->completed = std::move(completed);
    ModuleManager::I().Notification(MSG_Skin_LoadResources);
    if (!I18n::Instance().HasExt(LANGUAGE_LEVELLIST))
        Queue<TextPackage>(ADDRESS_LEVELLIST_LANGUAGE, {held, [](auto& texts) { I18n::Instance().AddExt(LANGUAGE_LEVELLIST, texts); }});
    Queue<cases::LevelConfigAsset>(ADDRESS_LEVELCONFIG,
                                   {held, [held](auto& config) { held->config = config ? Playable(*config) : nullptr; }});
    Queue<cases::LevelDataClearAsset>(ADDRESS_LEVELDATACLEARINFO, {held, [held](auto& wipes) { held->wipes = wipes; }});
    Queue<LevelRewardList>(ADDRESS_LEVELLIST_LEVEL_REWARD, &LevelListResources::CountBoxes);
    AddressablesUtils::AddLoadedCall({held, [held] { held->completed(); }});
    if (invoke) AddressablesUtils::LoadingInvoke();
}

void LevelListResources::CountBoxes(const std::shared_ptr<const LevelRewardList>& list) {
    auto& boxes = Held().boxes;
    boxes.clear();
    int solved = 0;
    for (const LevelRewardData& box : list->boxes) boxes.push_back({solved += box.levelNum, box});
}

}  // namespace cases
