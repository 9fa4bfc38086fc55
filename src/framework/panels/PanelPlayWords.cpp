/*
 * Adds play commands that show or hide a panel by name and check which pop-ups are open. Both
 * checks rest on OpenPopUps: one compares the whole list, the other looks at the topmost. A check
 * that fails throws PlayFailure with what was wanted and what was found.
 */
#include <fmt/format.h>

#include "engine/base/PlayCommand.h"
#include "framework/panels/UIPanelManager.h"

// To look at a panel by itself. Whole numbers are given as such, and - is nothing.
PLAY_COMMAND("panel", "NAME [ARGUMENT...]", [](const PlayWords& words) {
    Args args;
    for (size_t i = 1; i < words.size(); ++i) {
        // Digits alone make a number: 12 is one, while -12 and 1.5 stay text. Digits too large for
        // an int make std::stoi throw.
        bool isNumber = !words[i].empty() && words[i].find_first_not_of("0123456789") == std::string::npos;
        args.Add(isNumber ? Value(std::stoi(words[i])) : words[i] == "-" ? Value() : Value(words[i]));
    }
    UIPanelManager::I().ShowPanel(words.at(0), args);
})

static std::vector<std::string> OpenPopUps() {
    std::vector<std::string> open;  // from the lowest
    // The order of the layers matters, as "expect popup" takes the last name for the topmost.
    for (PanelLayer layer : {PanelLayer::center, PanelLayer::top, PanelLayer::overlay})
        for (Node* node : UIPanelManager::I().LayerNode(layer)->Children())
            if (auto* panel = node->Get<UIPanelBase>(); panel && panel->IsShown() && panel->level == PanelLevel::popup)
                open.push_back(panel->PanelName());
    return open;
}
PLAY_COMMAND("expect popups", "[NAME...]", [](const PlayWords& words) {
    auto list = [](const auto& names) { return names.empty() ? "no pop-up" : fmt::format("{}", fmt::join(names, " ")); };
    // Without words this demands that no pop-up is open. The order counts: A B doesn't match B A.
    if (list(OpenPopUps()) != list(words)) throw PlayFailure(list(words), list(OpenPopUps()));
})
PLAY_COMMAND("expect popup", "[NAME]", [](const PlayWords& words) {
    std::string topmost = OpenPopUps().empty() ? "" : OpenPopUps().back();
    // Without a name, one open pop-up of whatever name is enough; with one, it must be the
    // topmost.
    if (topmost.empty() || (!words.empty() && words[0] != topmost))
        throw PlayFailure(words.empty() ? "a pop-up" : words[0], topmost.empty() ? "none" : topmost);
})
PLAY_COMMAND("hide panel", "NAME", [](const PlayWords& words) { UIPanelManager::I().HidePanel(words.at(0)); })
