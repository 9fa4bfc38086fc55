#include "check/CaseCheck.h"

#include <fmt/format.h>

#include <algorithm>

#include "cases/engine/records/DecodeCommon.h"
#include "cases/engine/records/InterrogateAsset.h"
#include "cases/engine/records/TipAsset.h"
#include "cases/engine/triggers/BaseAnimation_Trigger.h"
#include "cases/engine/walk/PathFinder.h"
#include "cases/engine/walk/PlayerCtrl.h"
#include "engine/assets/Assets.h"
#include "engine/base/Session.h"
#include "engine/draw/Graphic.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Template.h"
#include "platform/language/I18n.h"
#include "platform/language/Localization.h"

using namespace cases;

std::vector<std::string> CaseCheck::MistakesIn(const Template& scene, const std::string& folder) {
    Node* copy = scene.Make(&Session::Get<Scene>().On(Layer::center));
    CaseCheck check(*copy);
    check.CheckNames();
    check.CheckResults();
    check.CheckTouches();
    if (!folder.empty()) check.CheckItems(folder), check.CheckTexts(folder), check.CheckHints(folder);
    check.CheckRooms(Session::Get<Assets>().Has<InterrogateAsset>(folder + "/InterrogateAsset"));
    check.CheckDoors(folder);
    copy->Destroy();
    Session::Current().Step();
    return check.mistakes_;
}

CaseCheck::CaseCheck(Node& scene) : scene_(scene), triggers_(scene.AllInTree<JqTrigger>()) {}

template <class F>
void CaseCheck::EachResult(F look) const {
    for (JqTrigger* trigger : triggers_)
        for (Clause& clause : trigger->clauses)
            for (JqEvent& event : clause.events) {
                auto each = [&](std::vector<TriggerResult>& results) {
                    for (TriggerResult& result : results) look(*trigger, event, result);
                };
                each(event.results);
                for (ConditionTrigger& condition : event.conditions) {
                    for (auto& group : condition.stateCheckTriggers) each(group.results);
                    for (auto& group : condition.contactTriggers) each(group.results);
                    for (auto& group : condition.tsfTriggers) each(group.results);
                    for (auto& group : condition.pckItemsTriggers) each(group.results);
                }
            }
}

void CaseCheck::CheckNames() {
    std::set<int> ids;
    std::set<std::string> searchKeys, focusKeys, items;
    for (JqTrigger* trigger : triggers_) {
        const Node* node = trigger->node;
        bool isSaved = !trigger->clauses.empty() || trigger->sceneTrigger || trigger->focus;
        if (trigger->id <= 0 && isSaved) Note("It needs an id above 0:", node);
        if (trigger->id > 0 && !ids.insert(trigger->id).second) Note(fmt::format("Another trigger has the id {} too:", trigger->id), node);
        if (trigger->canSearch && !searchKeys.insert(trigger->searchKey).second) Note("Another trigger has the same searchKey:", node);
        if (trigger->focus && !focusKeys.insert(trigger->focusKey).second) Note("Another close-up has the same focusKey:", node);
        if (trigger->focusTrigger && !trigger->focusTrigger->focus) Note("The focusTrigger isn't a close-up (focus=\"true\"):", node);
        if ((trigger->clueItem || trigger->packItem) && trigger->itemTag.empty()) Note("An item needs an itemTag:", node);
        if (trigger->packItem) items.insert(trigger->itemTag);
    }
    for (JqTrigger* trigger : triggers_)
        for (const Clause& clause : trigger->clauses)
            for (const JqEvent& event : clause.events)
                if (event.actionType == ActionType::PckItem && !items.contains(event.packItemTag))
                    Note("There is no item \"" + event.packItemTag + "\" for", trigger->node);
}

void CaseCheck::CheckResults() {
    EachResult([&](JqTrigger& trigger, const JqEvent&, const TriggerResult& result) {
        auto needs = [&](bool there, const char* field) {
            if (!there) Note(fmt::format("{} does nothing without {}:", TypeOf<ResultType>().EnumNameOf(int64_t(result.resultType)), field), trigger.node);
        };
        switch (result.resultType) {
            case ResultType::ChangePosition:
            case ResultType::ChangeRotate:
            case ResultType::ChangeScale: return needs(bool(result.tsfItem), "tsfItem");
            case ResultType::ChangeSprite: return needs(!result.showItems.empty() || !result.hideItems.empty(), "showItems or hideItems");
            case ResultType::AddToDragList: return needs(bool(result.dragItem), "dragItem");
            case ResultType::CollectPckItem: return needs(bool(result.collect_pck_item), "collect_pck_item");
            case ResultType::OsseoAnimation: return needs(bool(result.osseo), "osseo");
            case ResultType::OpenDialog: return needs(result.dialogAsset && !result.dialogAsset->dialogs.empty(), "dialogAsset");
            case ResultType::OpenMonolog: return needs(result.monologAsset && result.monoAnchorTri, "monologAsset and monoAnchorTri");
            case ResultType::Animation: {
                const Node* node = result.animItem ? result.animItem->node : trigger.node;
                auto& all = node->Components();
                bool there = std::any_of(all.begin(), all.end(), [&](Component* component) {
                    auto* animation = dynamic_cast<BaseAnimation_Trigger*>(component);
                    return animation && animation->animID == result.animID;
                });
                if (!there) Note(fmt::format("There is no animation {} on", result.animID), node);
                return;
            }
            default: return;
        }
    });
}

// A picture on top of a thing takes its touches, unless it has a trigger of its own.
void CaseCheck::CheckTouches() {
    constexpr ActionType TOUCHED[] = {ActionType::Click, ActionType::PressDown, ActionType::PressUp, ActionType::BeginDrag, ActionType::Drag, ActionType::Slide};
    for (JqTrigger* trigger : triggers_) {
        bool touched = trigger->sceneTrigger || trigger->packItem || trigger->clueItem;
        for (const Clause& clause : trigger->clauses)
            for (const JqEvent& event : clause.events) touched |= std::ranges::count(TOUCHED, event.actionType) > 0;
        if (!touched || !trigger->GetGraphic()) continue;
        const Node* top = trigger->node;
        for (const Graphic* picture : trigger->node->AllInTree<Graphic>())
            if (picture->takesTouches && picture->node->IsActive() && picture->node->ContainsPoint(trigger->node->WorldRect().Center())) top = picture->node;
        if (!top->Get<JqTrigger>()) Note("Without takesTouches=\"false\", " + top->Name() + " keeps the touches from", trigger->node);
    }
}

void CaseCheck::CheckItems(const std::string& folder) {
    for (JqTrigger* trigger : triggers_)
        if (trigger->packItem && !Session::Get<Templates>().Has(folder + "/" + trigger->itemTag))
            Note("The inventory needs " + folder + "/" + trigger->itemTag + ".xml for", trigger->node);
}

void CaseCheck::CheckTexts(const std::string& folder) {
    Assets& assets = Session::Get<Assets>();
    if (assets.Has<TextPackage>(folder)) I18n::Instance().AddExt(DecodeCommon::LANGUAGE_DECODE, assets.Get<TextPackage>(folder));
    EachResult([&](JqTrigger& trigger, const JqEvent&, const TriggerResult& result) {
        auto check = [&](const std::string& key) {
            if (!key.starts_with("p_") && !I18n::GetTextOrNull(key, DecodeCommon::LANGUAGE_DECODE)) Note("The case has no text " + key + " for", trigger.node);
        };
        if (result.resultType == ResultType::OpenMonolog && result.monologAsset)
            for (const std::string& key : result.monologAsset->keys) check(key);
        if (result.resultType == ResultType::OpenDialog && result.dialogAsset)
            for (const DialogModel& bubble : result.dialogAsset->dialogs)
                for (const std::string& key : bubble.keys) check(key);
        if (result.resultType == ResultType::RefreshText) check(result.refreshTextKey);
    });
    for (const Localization* text : scene_.AllInTree<Localization>())
        if (!I18n::GetTextOrNull(text->key, text->extName)) Note("There is no text " + text->key + " for", text->node);
    I18n::Instance().RemoveExt(DecodeCommon::LANGUAGE_DECODE);
}

// They point at things that are there, and go by marks that something sets.
void CaseCheck::CheckHints(const std::string& folder) {
    Assets& assets = Session::Get<Assets>();
    if (!assets.Has<TipAsset>(folder + "/TipAsset")) return;
    auto hints = assets.Get<TipAsset>(folder + "/TipAsset");
    std::set<std::string> marks{""};
    bool hasScript = false;  // which may set more of them
    EachResult([&](const JqTrigger&, const JqEvent&, const TriggerResult& result) {
        if (result.resultType == ResultType::TipMark) marks.insert(result.tipMarkKey);
        hasScript |= result.resultType == ResultType::InvokeAction;
    });
    for (const TipEntityAsset& hint : hints->Tips) {
        auto note = [&](const std::string& what) { mistakes_.push_back(fmt::format("{} for the hint {} in TipAsset.json", what, hint.id)); };
        for (const TipInfo& step : hint.tipInfos) {
            bool points = step.tipType == TipType::seat || step.tipType == TipType::highLight;
            bool there = std::any_of(triggers_.begin(), triggers_.end(), [&](JqTrigger* trigger) {
                return step.triggerID > 0 ? trigger->id == step.triggerID : trigger->canSearch && trigger->searchKey == step.tipKey;
            });
            if (points && !there) note(fmt::format("There is no trigger {}{}", step.triggerID, step.tipKey));
        }
        std::vector<std::string> needed = hint.keyMarks;
        needed.push_back(hint.closeMark);
        for (const std::string& mark : needed)
            if (!hasScript && !marks.contains(mark)) note("No TipMark sets " + mark);
    }
}

// Every room is entered from another one and left for another one, unless the player goes by the map.
void CaseCheck::CheckDoors(const std::string& folder) {
    Assets& assets = Session::Get<Assets>();
    std::string config = folder + "/Config";
    if (assets.Has<LevelConfigAssetData>(config) && assets.Get<LevelConfigAssetData>(config)->hasMap) return;
    const std::vector<Node*>& rooms = scene_.Child(size_t{0})->Children();
    std::set<const Node*> entered{rooms.front()}, left;
    EachResult([&](const JqTrigger& trigger, const JqEvent&, const TriggerResult& result) {
        bool anywhere = result.resultType == ResultType::InvokeAction;
        if (!anywhere && result.resultType != ResultType::SwitchLevels) return;
        bool inRoom = trigger.node->IsBelow(scene_.Child(size_t{0}));
        for (size_t i = 0; i < rooms.size(); ++i) {
            bool here = trigger.node->IsBelow(rooms[i]), there = result.switchLevelID == static_cast<int>(i);
            if (anywhere || (there && !here)) entered.insert(rooms[i]);
            if (anywhere || (here && !there) || !inRoom) left.insert(rooms[i]);
        }
    });
    for (const Node* room : rooms) {
        if (!entered.contains(room)) Note("No way leads into", room);
        if (rooms.size() > 1 && !left.contains(room)) Note("No way leads out of", room);
    }
}

void CaseCheck::CheckRooms(bool endsWithAccusation) {
    if (scene_.ChildCount() < 2) return Note("A case needs an area of rooms and one of close-ups:", &scene_);
    scene_.Stretch();
    scene_.Child(size_t{0})->SetSize({DecodeCommon::SCENE_WIDTH, DecodeCommon::SCENE_HEIGHT});
    const std::vector<Node*>& rooms = scene_.Child(size_t{0})->Children();
    bool ends = endsWithAccusation;
    std::set<const Node*> entered;
    EachResult([&](JqTrigger& trigger, const JqEvent& event, const TriggerResult& result) {
        // A script may do anything.
        ends |= result.resultType == ResultType::LevelCompleted || result.resultType == ResultType::InvokeAction;
        if (result.resultType == ResultType::SwitchLevels && size_t(result.switchLevelID) >= rooms.size())
            Note(fmt::format("There is no room {} to go to from", result.switchLevelID), trigger.node);
        if (result.resultType != ResultType::PlayerComeIn || event.actionType != ActionType::SceneStart) return;
        for (const Node* room : rooms)
            if (trigger.node->IsBelow(room) || trigger.node == room) entered.insert(room);
        if (!trigger.loopLogic) Note("The detective comes in only once without loopLogic=\"true\":", trigger.node);
    });
    if (!ends) Note("Nothing solves the case (LevelCompleted):", &scene_);
    for (Node* room : rooms) {
        if (!entered.contains(room)) Note("Nobody lets the detective in (SceneStart, PlayerComeIn):", room);
        CheckWays(*room);
    }
}

// Sends the detective from the door to every thing in the room.
void CaseCheck::CheckWays(Node& room) {
    constexpr int LONGEST = 60 * 30;  // frames
    constexpr float NEAR = 45;        // the middle of the cell around it, or of the next one
    for (Node* other : room.Parent()->Children()) other->SetActive(other == &room);
    PathFinder ways;
    JqTrigger* door = ways.Init(room.Parent());
    if (!door) return Note("There is no door:", &room);
    auto* detective = Session::Get<Templates>().Get("cases/Player").Make(&room)->Get<PlayerCtrl>();
    for (JqTrigger* trigger : room.AllInTree<JqTrigger>(Node::Which::Active)) {
        if (!trigger->sceneTrigger) continue;
        detective->node->SetPosition(door->node->Position() + door->doorOffSet);
        ways.PointDown(trigger->node->Position(), detective, trigger->stOffSet, nullptr, trigger->stDir, true);
        for (int frame = 0; frame < LONGEST && ways.Moving(); ++frame) Session::Current().Step();
        if (Distance(detective->node->Position(), trigger->node->Position() + trigger->stOffSet) > NEAR)
            Note("The detective can't get to", trigger->node);
    }
    detective->node->Destroy();
}
