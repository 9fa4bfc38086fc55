#pragma once
#include <set>
#include <string>
#include <vector>

#include "cases/engine/triggers/JqTrigger.h"

class Template;

// Plays with the scene of a case to find what would stop its player: double names, results without effect, things that
// nobody can reach, a case without an end. Each mistake ends with the name of its node.
class CaseCheck {
public:
    // "cases/021" is where its texts and the pictures of its items are; without that they aren't looked for.
    static std::vector<std::string> MistakesIn(const Template& scene, const std::string& folder = "");

private:
    explicit CaseCheck(Node& scene);
    void CheckNames();
    void CheckResults();
    void CheckTouches();
    void CheckItems(const std::string& folder);
    void CheckTexts(const std::string& folder);
    void CheckHints(const std::string& folder);
    void CheckRooms(bool endsWithAccusation);
    void CheckDoors(const std::string& folder);
    void CheckWays(Node& room);

    void Note(const std::string& what, const Node* where) { mistakes_.push_back(what + " " + where->Name()); }
    template <class F>
    void EachResult(F look) const;  // with its event and trigger

    Node& scene_;
    std::vector<cases::JqTrigger*> triggers_;
    std::vector<std::string> mistakes_;
};
