/*
 * Keeps shown panels by name and asks them from the last one down until an Escape returns true.
 */
#include "framework/panels/BackKeyStack.h"

#include <algorithm>

#include "framework/panels/UIPanelManager.h"

void BackKeyStack::Add(const std::string& name) {
    if (panelStackBaseList.contains(name)) panelStack.clear();
    if (std::ranges::find(panelStack, name) == panelStack.end()) panelStack.push_back(name);
}

void BackKeyStack::Back() {
    while (!panelStack.empty()) {
        // A copy, since Escape may change the stack and Remove erases the element itself.
        std::string top = panelStack.back();
        if (UIPanelBase* panel = Panels().Live(top); panel && panel->Escape()) return;
        Remove(top);
    }
}
