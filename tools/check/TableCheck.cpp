/*
 * Checks the tables of a case and the words that it shows. CheckTables() compares the raw JSON
 * with the types that the game reads it into, then follows the keys in the tables and the triggers
 * to the pictures, texts, clues and hints that they name. CheckTexts() does the same for the words
 * of monologues, dialogues and labels. Problems in a table are noted with the table and a word in
 * it, the others with a node of the scene.
 */
#include <fmt/format.h>

#include <algorithm>
#include <functional>
#include <nlohmann/json.hpp>

#include "cases/engine/records/DecodeCommon.h"
#include "cases/engine/records/InterrogateAsset.h"
#include "cases/engine/records/TipAsset.h"
#include "cases/screens/map/SubLevelAsset.h"
#include "check/CaseScene.h"
#include "engine/base/Session.h"
#include "engine/scene/Template.h"
#include "platform/language/I18n.h"
#include "platform/language/Localization.h"

using namespace cases;

namespace {

// Members that the game doesn't know, at any depth.
void FindUnknown(const nlohmann::json& value, const Type& type, const std::function<void(const std::string& name)>& found) {
    // Walks value and type down together. A nullable type is only a wrapper, so the same value is
    // tried again with the type inside.
    if (type.kind == Kind::Nullable) return FindUnknown(value, type.element(), found);
    for (auto& [name, inner] : value.items()) {
        // Lists and maps have names of their own making, positions or keys, so these aren't
        // checked, but what lies under them is. In {"Tips": [{"x": 1}]} the walk goes through Tips
        // and 0, and reports x if the element type has no such field.
        if (type.kind == Kind::List || type.kind == Kind::Array || type.kind == Kind::Map) FindUnknown(inner, type.element(), found);
        // Going over the items of an array or a plain value works too, but gives no field names,
        // so only an object is held against a record.
        if (type.kind != Kind::Record || !value.is_object()) continue;
        if (const Field* field = type.Find(name)) FindUnknown(inner, field->type(), found);
        else found(name);
    }
}

void CheckMembers(CaseScene& scene) {
    static constexpr std::pair<const char*, TypeGetter> TABLES[] = {
        {"Config", &TypeOf<LevelConfigAssetData>},
        {"InterrogateAsset", &TypeOf<InterrogateAsset>},
        {"MultiTargetAsset", &TypeOf<MultiTargetAsset>},
        {"SubLevelAsset", &TypeOf<SubLevelAsset>},
        {"TipAsset", &TypeOf<TipAsset>},
    };
    // This reads the text and not the decoded table, since a decoded record no longer shows which
    // members had no field. A table with empty text is passed over.
    for (auto& [table, type] : TABLES)
        if (std::string text = scene.TextOf("table", table); !text.empty())
            FindUnknown(nlohmann::json::parse(text), type(),
                        [&, table = table](const std::string& name) { scene.NoteInTable("There is no field named " + name, table, name); });
}

bool HasText(const std::string& key) { return I18n::GetTextOrNull(key, DecodeCommon::LANGUAGE_DECODE).has_value(); }

// What can be found has its picture and its words, and what solves a murder can be found.
void CheckFinds(CaseScene& scene) {
    std::set<std::string> clues, suspects;
    // The tag is put into each pattern: "{0}" is the tag itself, the others build a longer key or
    // address around it.
    auto needs = [&](const JqTrigger& trigger, const std::string& tag, const char* picture, std::initializer_list<const char*> texts) {
        std::string address = scene.Beside(fmt::format(fmt::runtime(picture), tag));
        if (!Session::Get<Templates>().Has(address)) scene.Note("There is no picture " + address + ".xml for", trigger.node);
        for (const char* text : texts)
            if (std::string key = fmt::format(fmt::runtime(text), tag); !HasText(key))
                scene.Note("The case has no text " + key + " for", trigger.node);
    };
    for (const JqTrigger* trigger : scene.triggers) {
        if (trigger->packItem) needs(*trigger, trigger->itemTag, "{0}", {});
        // Several triggers may give the same clue, and its picture and texts are checked at the
        // first of them. The set is needed again below, where the questions are compared with it,
        // so it must be complete by then.
        if (trigger->clueItem && clues.insert(trigger->itemTag).second)
            needs(*trigger, trigger->itemTag, "{0}", {DecodeCommon::Clue_name, DecodeCommon::Clue_detail});
    }
    scene.Each<results::OpenMonolog>([&](auto& trigger, auto&, auto& result) {
        // A suspect may speak in many monologues but is checked once, at the first.
        if (auto& said = result.monologAsset; said && said->isSuspect && suspects.insert(said->suspectKey).second)
            needs(trigger, said->suspectKey, DecodeCommon::ADDRESS_SUSPECT_PCKITEMS_NAME,
                  {DecodeCommon::Suspect_name, DecodeCommon::Suspect_detail});
    });
    auto murder = scene.Table<InterrogateAsset>("InterrogateAsset");
    if (!murder) return;
    // Only a clueItem counts as an answer; a tag that is merely packed into the inventory isn't in
    // this set.
    for (const QAAssetData& question : murder->QADatas)
        for (const std::string& clue : question.AKeys)
            if (!clues.contains(clue)) scene.NoteInTable("The scene has no clue " + clue, "InterrogateAsset", clue);
    // Every culprit must be one of those in datas, as the player could not pick him otherwise.
    for (const std::string& culprit : murder->targetKey)
        if (!std::ranges::count(murder->datas, culprit, &InterrogateAssetData::key))
            scene.NoteInTable("Nobody in the line-up is " + culprit, "InterrogateAsset", culprit);
}

// They point at things that are there, and go by marks that something sets.
void CheckHints(CaseScene& scene) {
    auto hints = scene.Table<TipAsset>("TipAsset");
    if (!hints) return;
    // All three sets are filled from the whole scene and table before the hints are gone through,
    // so a hint may rely on a mark or close-up that comes later.
    std::set<std::string> marks{""}, closeUps{""}, known;
    for (const JqTrigger* trigger : scene.triggers)
        if (trigger->focus) closeUps.insert(trigger->focusKey);
    for (const TipEntityAsset& hint : hints->Tips) known.insert(hint.id);
    scene.Each<results::TipMark>([&](auto&, auto&, auto& result) { marks.insert(result.tipMarkKey); });
    scene.Each<results::TipMarkStep>([&](auto& trigger, auto&, auto& result) {
        if (!known.contains(result.tipID)) scene.Note("TipAsset.json has no hint " + result.tipID + " for", trigger.node);
    });
    for (const TipEntityAsset& hint : hints->Tips) {
        auto note = [&](const std::string& what) {
            scene.NoteInTable(fmt::format("{} for the hint {}", what, hint.id), "TipAsset", hint.id);
        };
        for (const TipInfo& step : hint.tipInfos) {
            // Steps of other types point at nothing in the scene, so a missing trigger is no
            // matter for them.
            bool points = step.tipType == TipType::seat || step.tipType == TipType::highLight;
            bool there = std::any_of(scene.triggers.begin(), scene.triggers.end(), [&](JqTrigger* trigger) {
                // A triggerID above 0 decides alone: with 7, the trigger with id 7 is wanted and
                // tipKey is ignored. With 0 and the tipKey "safe", a trigger with canSearch and
                // the searchKey "safe" is wanted.
                return step.triggerID > 0 ? trigger->id == step.triggerID : trigger->canSearch && trigger->searchKey == step.tipKey;
            });
            if (points && !there) note(fmt::format("There is no trigger {}{}", step.triggerID, step.tipKey));
            if (!step.textKey.empty() && !HasText(step.textKey)) note("The case has no text " + step.textKey);
        }
        if (!closeUps.contains(hint.focusKey)) note("There is no close-up " + hint.focusKey);
        // The mark that closes a hint must be set by something just like those that open it, so
        // both are checked in one list.
        std::vector<std::string> needed = hint.keyMarks;
        needed.push_back(hint.closeMark);
        // A script may set marks in ways that can't be seen from the results, so with one nothing
        // is noted.
        for (const std::string& mark : needed)
            if (!scene.HasScript() && !marks.contains(mark)) note("No TipMark sets " + mark);
    }
}

}  // namespace

void CheckTables(CaseScene& scene) {
    CheckMembers(scene);
    CheckFinds(scene);
    for (const char* key : {DecodeCommon::Level_title, DecodeCommon::Level_detail})
        if (!HasText(key)) scene.Note(fmt::format("The case has no text {}:", key), &scene.root);
    CheckHints(scene);
}

void CheckTexts(CaseScene& scene) {
    auto check = [&](const std::string& key, const JqTrigger& trigger) {
        // Keys that begin with "p_" are let through without being looked up.
        if (!key.starts_with("p_") && !HasText(key)) scene.Note("The case has no text " + key + " for", trigger.node);
    };
    scene.Each<results::OpenMonolog>([&](auto& trigger, auto&, auto& result) {
        if (result.monologAsset)
            for (const std::string& key : result.monologAsset->keys) check(key, trigger);
    });
    scene.Each<results::OpenDialog>([&](auto& trigger, auto&, auto& result) {
        if (result.dialogAsset)
            for (const DialogModel& bubble : result.dialogAsset->dialogs)
                for (const std::string& key : bubble.keys) check(key, trigger);
    });
    scene.Each<results::RefreshText>([&](auto& trigger, auto&, auto& result) { check(result.refreshTextKey, trigger); });
    // A label names the table that its text comes from, so it is looked up there and not among the
    // texts of the case.
    for (const Localization* text : scene.root.AllInTree<Localization>())
        if (!I18n::GetTextOrNull(text->key, text->extName)) scene.Note("There is no text " + text->key + " for", text->node);
}
