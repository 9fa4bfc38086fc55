/*
 * Queues a case's graph and texts, then finds words and pictures for the chat's panels. The graph
 * stays null until the loading pass delivers it, so it must be read after that pass and before
 * Unload, which drops the graph, the texts and the atlas prefix.
 */
#include "cases/chat/TAVGManager.h"

#include <fmt/format.h>

#include "cases/chat/TAVGCommon.h"
#include "cases/engine/records/LvCommonResources.h"
#include "framework/assets/AddressablesUtils.h"
#include "framework/assets/ResourcesUtils.h"
#include "platform/language/I18n.h"

namespace cases {

using namespace TAVGCommon;

void TAVGManager::Load(const std::string& caseKey) {
    // Cleared first, so a case that has no config doesn't keep the graph of the case before.
    graph = nullptr;
    thisAtlas = fmt::format(ADDRES_DISPLAY_ATLAS, caseKey);
    if (std::string address = fmt::format(ADDRES_CONFIG, caseKey); AddressablesUtils::Has<TAVGData>(address))
        AddressablesUtils::LoadAssetAsync<TAVGData>(ResourcesType::tavg, address, {this, [this](auto& loaded) { graph = loaded; }});
    if (std::string address = TextsOf(caseKey); AddressablesUtils::Has<TextPackage>(address))
        AddressablesUtils::LoadAssetAsync<TextPackage>(ResourcesType::decode, address,
                                                       {this, [](auto& texts) { I18n::Instance().AddExt(LANGUAGE_TAVG, texts); }});
    LvCommonResources::Init();
}

void TAVGManager::Unload() {
    I18n::Instance().RemoveExt(LANGUAGE_TAVG);
    for (ResourcesType type : {ResourcesType::decode, ResourcesType::tavg}) {
        AddressablesUtils::ReleaseAll(type);
        ResourcesUtils::UnloadAll(type);
    }
    AudioManager::ReleaseAllSound();
    graph = nullptr;
    thisAtlas.clear();
}

Picture TAVGManager::GetHead(const std::string& name) { return Picture::Find(ADDRES_TAVG_HEAD + name); }

std::string TAVGManager::GetText(const std::string& key) {
    return I18n::Instance().HasExt(LANGUAGE_TAVG) ? I18n::GetText(key, LANGUAGE_TAVG) : "";
}

std::string TAVGManager::TextsOf(const std::string& caseKey) {
    // "case_12" gives "12". Without a "_" rfind returns npos, npos + 1 wraps round to 0, and the
    // whole key is used.
    return fmt::format(ADDRES_LANGUAGE, caseKey.substr(caseKey.rfind('_') + 1));
}

}  // namespace cases
