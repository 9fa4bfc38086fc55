#pragma once
#include <set>
#include <string>
#include <vector>

#include "cases/engine/additions/Additions.h"
#include "cases/engine/conditions/Conditions.h"
#include "cases/engine/results/CaseResults.h"
#include "cases/engine/results/FigureResults.h"
#include "cases/engine/results/SceneResults.h"
#include "check/Lines.h"
#include "engine/assets/Assets.h"
#include "engine/base/Enum.h"
#include "engine/base/Session.h"
#include "engine/scene/Template.h"

// The scene of a case as its player first meets it, and the mistakes that were found in it. The case's texts are loaded
// while it lives.
struct CaseScene {
    CaseScene(const std::string& xml, std::string folder, std::string file);
    ~CaseScene();

    // With the line of the node, and its name at the end.
    void Note(const std::string& what, const Node* where);
    // In the line of the word in a table beside it.
    void NoteInTable(const std::string& what, const std::string& table, const std::string& word);

    // Calls `look` with each trigger and event; with each trigger, event and result; with those of one kind.
    template <class F>
    void EachEvent(F look) const;
    template <class F>
    void EachResult(F look) const;
    template <class Result, class F>
    void Each(F look) const;
    template <class Result>
    bool Has() const;

    // ---- what code may do ----
    bool HasScript() const;
    // Whether a script or a component knows the node, or one above it: then anything may happen to it.
    bool IsKnownToCode(const Node* node) const;

    // ---- its rooms ----
    bool HasAreas();  // notes it when not
    Node& RoomArea() const { return *root.Child(size_t{0}); }
    const std::vector<Node*>& Rooms() const { return RoomArea().Children(); }

    // ---- what lies beside it ----
    std::string Beside(const std::string& name) const { return folder + (folder.empty() || name.empty() ? "" : "/") + name; }
    std::string TextOf(std::string_view kind, const std::string& name) const;  // of the file; empty: there is none
    template <class T>
    std::shared_ptr<const T> Table(const std::string& name) const {
        Assets& assets = Session::Get<Assets>();
        return assets.Has<T>(Beside(name)) ? assets.Get<T>(Beside(name)) : nullptr;
    }

    const std::string folder, file;
    const Template made;
    Node& root;
    const std::vector<cases::JqTrigger*> triggers;
    const NodeLines lines;
    std::vector<std::string> mistakes;

private:
    void FindKnownToCode();
    std::set<const Node*> knownToCode_;
};

template <class F>
void CaseScene::EachEvent(F look) const {
    for (cases::JqTrigger* trigger : triggers)
        for (cases::Clause& clause : trigger->clauses)
            for (cases::JqEvent& event : clause.events) look(*trigger, event);
}

template <class F>
void CaseScene::EachResult(F look) const {
    EachEvent([&](cases::JqTrigger& trigger, cases::JqEvent& event) {
        for (auto* results : event.AllResults())
            for (const auto& result : *results) look(trigger, event, result);
    });
}

template <class Result, class F>
void CaseScene::Each(F look) const {
    EachResult([&](cases::JqTrigger& trigger, cases::JqEvent& event, const auto& result) {
        if (auto* found = result.template As<Result>()) look(trigger, event, *found);
    });
}

template <class Result>
bool CaseScene::Has() const {
    bool has = false;
    Each<Result>([&](auto&, auto&, auto&) { has = true; });
    return has;
}

// What a result shows, at once or later.
std::vector<cases::JqTrigger*> ShownBy(const OneOf<cases::TriggerResult>& result);

inline bool IsIn(const Node* node, const Node* whole) { return node == whole || node->IsBelow(whole); }

// What can be wrong in a case.
void CheckTriggers(CaseScene& scene);           // double names, results without effect, things that are never seen
void CheckEvents(CaseScene& scene);             // events that never come, conditions that never hold
void CheckSounds(CaseScene& scene);             // sounds that break off or never stop
void CheckBubbles(CaseScene& scene);            // bubbles that nobody gets to read
void CheckRooms(CaseScene& scene);              // ways that lead nowhere, things that the detective can't walk to, a case without an end
void CheckFloor(CaseScene& scene, Node& room);  // what the detective would be drawn on the wrong side of
void CheckTables(CaseScene& scene);             // items, clues, hints and settings that don't fit the scene
void CheckTexts(CaseScene& scene);              // words that the scene shows and the case doesn't have
