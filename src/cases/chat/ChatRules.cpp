/*
 * Registers the chat table and two rules that check each chat's content, logging an error for
 * every mistake they find. One rule looks at the way through the nodes, the other at the texts,
 * portraits and pictures that they name.
 */
#include <fmt/format.h>

#include "cases/chat/TAVGCommon.h"
#include "cases/chat/TAVGManager.h"
#include "engine/assets/Assets.h"
#include "engine/base/Log.h"
#include "framework/assets/ContentRules.h"
#include "platform/language/I18n.h"

namespace cases {

namespace {

void EveryNodeIsOnAWayToAnEnd(const std::string& address) {
    auto chat = Session::Get<Assets>().Get<TAVGData>(address);
    if (!chat) return;
    for (const std::string& mistake : chat->BrokenLinks()) Log::Error(mistake);
    for (const std::string& mistake : chat->StrayNodes()) Log::Error(mistake);
}

void WordsAndPicturesAreThere(const std::string& address) {
    Assets& assets = Session::Get<Assets>();
    auto chat = assets.Get<TAVGData>(address);
    // Takes what stands between the first and the last slash: "cases/K7/Chat" gives from 6, a last
    // slash at 8, and so the key "K7".
    size_t from = address.find('/') + 1;
    std::string key = address.substr(from, address.rfind('/') - from);
    auto texts = assets.Get<TextPackage>(TAVGManager::TextsOf(key));
    if (!chat || !texts) return;
    // GetText finds the chat's words only while they are registered. They are taken out again at
    // the end, or the next chat would be checked with these texts in place. The early return above
    // comes before this, so it leaves nothing registered.
    I18n::Instance().AddExt(TAVGCommon::LANGUAGE_TAVG, texts);
    auto needsText = [](const std::string& text) {
        if (TAVGManager::GetText(text).empty()) Log::Error("The chat has no text " + text);
    };
    needsText(TAVGCommon::CHAT_TITLE);
    for (auto& [role, name] : chat->namePair) needsText(name);
    for (auto& [role, head] : chat->headPair)
        if (!TAVGManager::GetHead(head)) Log::Error("There is no portrait of " + head);
    for (const TAVGNode& node : chat->nodes) {
        if (node.contentsType == "text") needsText(node.contents);
        if (node.contentsType == "img" && !Picture::Find(fmt::format(TAVGCommon::ADDRES_DISPLAY_ATLAS, key) + node.contents))
            Log::Error("The chat has no picture " + node.contents);
    }
    I18n::Instance().RemoveExt(TAVGCommon::LANGUAGE_TAVG);
}

}  // namespace

TABLE("cases/*/Chat", TAVGData)
CONTENT_RULE("cases/*/Chat", &EveryNodeIsOnAWayToAnEnd)
CONTENT_RULE("cases/*/Chat", &WordsAndPicturesAreThere)

}  // namespace cases
