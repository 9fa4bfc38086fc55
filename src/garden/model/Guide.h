#pragma once
#include "doors/TutorialPanel.h"
#include "engine/base/Action.h"
#include "framework/player/TutorialManager.h"

class Node;

// The garden's side of the guided first steps. The overlay that shows them is the hub's.
namespace garden::Guide {

using Step = bool TutorialData::*;

inline bool IsDone(Step step) { return TutorialManager::Data().*step; }
void MarkDone(Step step);
void MarkAllDone();

// While it is locked, the back key does nothing.
bool IsLocked();
void Lock(bool locked);
// Locks for a step that is still to come, and unlocks for one that is done. True for the first.
bool LockFor(Step step);

void Show(TutMode mode, Node* target = nullptr, Action<> skipped = {});
void Advance(TutMode mode, Node* target, const std::string& stage);
void Hide();
// Unlocks, marks it done and hides the overlay; nothing when it is done already.
void End(Step step);

// The next stage of the planting guide, while that runs.
void AdvancePlanting(Node* target, const std::string& stage);

}  // namespace garden::Guide
