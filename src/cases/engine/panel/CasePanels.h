#pragma once
#include <string>
#include <vector>

#include "cases/engine/records/UICommand.h"
#include "doors/TutorialPanel.h"
#include "engine/scene/Node.h"
#include "framework/base/Goods.h"
#include "framework/base/Value.h"
#include "framework/panels/UIPanelManager.h"

class TextBlend;

namespace cases {

// A short text over everything; for nothing when there is no text.
void ShowCaseTip(const std::string& textKey, TipsMode mode = TipsMode::normal);
void ShowCaseStore(StoreType page);

// Explains something to a new player, at these places; and hears that it was done. `none`: whatever is being explained.
void ShowCaseTutorial(TutMode mode, const std::vector<Node*>& places = {});
void CaseTutorialDone(TutMode mode = TutMode::none);

// In a bubble that is as high as its text.
void ShowBubble(Node& bubble, TextBlend& text, const char* key, float padding);

// A view that stands in the case, made from its template.
Node* MakeCaseView(const std::string& address, Node* parent);
template <class T>
T* MakeCaseView(const std::string& address, Node* parent) {
    return MakeCaseView(address, parent)->Get<T>();
}

}  // namespace cases
