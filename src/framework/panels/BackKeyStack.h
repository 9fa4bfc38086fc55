#pragma once
#include <set>
#include <string>
#include <vector>

// Which panel the back key asks first: the last one. A panel that is shown once more keeps its place.
class BackKeyStack {
public:
    void AddBase(const std::string& name) { panelStackBaseList.insert(name); }  // showing it clears the stack
    void Add(const std::string& name);
    void Remove(const std::string& name) { std::erase(panelStack, name); }
    // Until one has dealt with it. Those that haven't leave the stack, but not the screen.
    void Back();
    const std::vector<std::string>& Names() const { return panelStack; }

private:
    std::vector<std::string> panelStack;
    std::set<std::string> panelStackBaseList;
};
