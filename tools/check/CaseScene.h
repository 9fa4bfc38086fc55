#pragma once
#include <string>
#include <vector>

#include "cases/engine/triggers/JqTrigger.h"
#include "check/Lines.h"
#include "engine/assets/Assets.h"
#include "engine/base/Session.h"
#include "engine/scene/Template.h"

// The scene of a case as its player first meets it, and the mistakes that were found in it.
struct CaseScene {
    CaseScene(const std::string& xml, std::string folder);
    ~CaseScene();

    // With the line of the node, and its name at the end.
    void Note(const std::string& what, const Node* where);
    // In the line of the word in a table beside it.
    void NoteInTable(const std::string& what, const std::string& table, const std::string& word);

    // Calls `look` with each trigger, event and result.
    template <class F>
    void EachResult(F look) const;
    // A script may do anything.
    bool HasScript() const;

    const std::vector<Node*>& Rooms() const { return root.Child(size_t{0})->Children(); }

    // ---- what lies beside it ----
    std::string Beside(const std::string& name) const { return folder + (folder.empty() || name.empty() ? "" : "/") + name; }
    std::string TextOf(std::string_view kind, const std::string& name) const;  // of the file; empty: there is none
    template <class T>
    std::shared_ptr<const T> Table(const std::string& name) const {
        Assets& assets = Session::Get<Assets>();
        return assets.Has<T>(Beside(name)) ? assets.Get<T>(Beside(name)) : nullptr;
    }

    const std::string folder;
    const Template made;
    Node& root;
    const std::vector<cases::JqTrigger*> triggers;
    const NodeLines lines;
    std::vector<std::string> mistakes;
};

template <class F>
void CaseScene::EachResult(F look) const {
    for (cases::JqTrigger* trigger : triggers)
        for (cases::Clause& clause : trigger->clauses)
            for (cases::JqEvent& event : clause.events) {
                auto each = [&](std::vector<cases::TriggerResult>& results) {
                    for (cases::TriggerResult& result : results) look(*trigger, event, result);
                };
                each(event.results);
                for (cases::ConditionTrigger& condition : event.conditions) {
                    for (auto& group : condition.stateCheckTriggers) each(group.results);
                    for (auto& group : condition.contactTriggers) each(group.results);
                    for (auto& group : condition.tsfTriggers) each(group.results);
                    for (auto& group : condition.pckItemsTriggers) each(group.results);
                }
            }
}

// What can be wrong in a case.
void CheckTriggers(CaseScene& scene);  // double names, results without effect, things that can't be touched or are never seen
void CheckRooms(CaseScene& scene);     // ways that lead nowhere, things that the detective can't walk to, a case without an end
void CheckTables(CaseScene& scene);    // texts, items, hints and settings that don't fit the scene
