#pragma once
#include <string>

#include "engine/scene/Node.h"
#include "framework/base/Goods.h"
#include "framework/base/Value.h"

struct RewardPopData;

namespace cases {

// Shows a panel by its name. False when the game has none of that name, which is logged once: a case goes on without it.
bool ShowCasePanel(const std::string& name, const Args& args = {});
// The same for a short text over everything; for nothing when there is no text.
void ShowCaseTip(const std::string& textKey);
void ShowCaseStore(StoreType page);
// What the player has won, in its turn; then its callback.
void ShowCaseReward(RewardPopData reward);
// A view that stands in the case, made from its template. nullptr when there is none, which is logged once.
Node* MakeCaseView(const std::string& address, Node* parent);
template <class T>
T* MakeCaseView(const std::string& address, Node* parent) {
    Node* made = MakeCaseView(address, parent);
    return made ? made->Get<T>() : nullptr;
}

}  // namespace cases
