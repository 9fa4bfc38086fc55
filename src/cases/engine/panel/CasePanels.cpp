/*
 * Short ways from a running case to the panel manager, the texts and the templates. Tutorials use
 * it in both directions: one call opens their panel, the other sends out that a step is done.
 */
#include "cases/engine/panel/CasePanels.h"

#include <utility>

#include "cases/engine/records/UICommon.h"
#include "engine/scene/Template.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/TutorialManager.h"
#include "framework/widgets/TextBlend.h"
#include "platform/language/I18n.h"

namespace cases {

void ShowCaseStore(StoreType page) { UIPanelManager::I().ShowStorePanel(page, true, true); }

void ShowCaseTutorial(TutMode mode, const std::vector<Node*>& places) {
    // The mode goes in first and the places follow in their order; a null place is added like the
    // others.
    Args args{mode};
    for (Node* place : places) args.Add(place);
    UIPanelManager::I().ShowPanel(TUTORIAL_PANEL, args);
}

void CaseTutorialDone(TutMode mode) { UIPanelManager::I().Notification(Tutorial_nextStep, mode == TutMode::none ? Args{} : Args{mode}); }

void ShowBubble(Node& bubble, TextBlend& text, const char* key, float padding) {
    bubble.SetActive(true);
    text.SetText(I18n::GetText(key));
    text.SetLayout(TextBlend::Axis::Vertical);
    // Read only after the text is set and laid out: a text 80 high with a padding of 30 makes a
    // bubble of 110.
    bubble.SetHeight(text.node->Height() + padding);
    Tween::Opacity(&bubble, 1, 0.2f).From(0);
}

Node* MakeCaseView(const std::string& address, Node* parent) { return Session::Get<Templates>().Get(address).Make(parent); }

void ShowCaseTip(const std::string& textKey, TipsMode mode) {
    if (auto text = I18n::GetTextOrNull(textKey)) UIPanelManager::I().ShowTips(*text, mode);
}

}  // namespace cases
