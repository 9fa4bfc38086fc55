/*
 * Builds the node tree of a case in the current Session and prepares what the checks ask about it.
 * The constructor gathers the nodes that scripts or components may act on, so that a check can ask
 * IsKnownToCode before it calls something impossible. Note and NoteInTable turn findings into
 * messages with file and line. The case's texts stay registered with I18n until the destructor
 * takes them out.
 */
#include "check/CaseScene.h"

#include <fmt/format.h>

#include "cases/engine/records/DecodeCommon.h"
#include "cases/engine/scripts/ActionMessageBase.h"
#include "engine/scene/Scene.h"
#include "platform/language/I18n.h"

using namespace cases;

namespace {

// The nodes of the triggers that a value refers to, at any depth.
void FindTriggers(void* value, const Type& type, std::set<const Node*>& found) {
    // A Ref is only tested, not followed into its target, so triggers that refer to each other
    // can't make this run in circles.
    if (type.kind == Kind::Ref) {
        if (auto* trigger = dynamic_cast<JqTrigger*>(type.target(value))) found.insert(trigger->node);
    } else if (type.kind == Kind::Record) {
        for (const Field& field : type.AllFields()) FindTriggers(field.In(value), field.type(), found);
    } else if (type.kind == Kind::List || type.kind == Kind::Array) {
        for (size_t i = 0; i < type.count(value); ++i) FindTriggers(type.at(value, i), type.element(), found);
    }
}

}  // namespace

// Members are initialised in the order of their declaration, and that order counts: Beside reads
// `folder`, `root` comes out of `made`, and `triggers` and `lines` need `root`.
CaseScene::CaseScene(const std::string& xml, std::string itsFolder, std::string itsFile)
    : folder(std::move(itsFolder)),
      file(std::move(itsFile)),
      made(xml, Beside(file)),
      root(*made.Make(&Session::Get<Scene>().On(Layer::center))),
      triggers(root.AllInTree<JqTrigger>()),
      lines(xml, made, root) {
    FindKnownToCode();
    // With an empty name Beside gives the folder alone, so the texts of "cases/021" are the asset
    // of just that address.
    if (auto texts = Table<TextPackage>("")) I18n::Instance().AddExt(DecodeCommon::LANGUAGE_DECODE, texts);
}

// The key is the same for every case, so these texts have to go before another scene registers its
// own.
CaseScene::~CaseScene() {
    I18n::Instance().RemoveExt(DecodeCommon::LANGUAGE_DECODE);
    root.Destroy();
    Session::Current().Step();
}

void CaseScene::Note(const std::string& what, const Node* where) {
    mistakes.push_back(fmt::format("{}:{}: {} {}", Beside(file), lines.Of(where), what, where->Name()));
}

void CaseScene::NoteInTable(const std::string& what, const std::string& table, const std::string& word) {
    mistakes.push_back(fmt::format("{}.json:{}: {}", Beside(table), LineOf(TextOf("table", table), word), what));
}

bool CaseScene::HasAreas() {
    bool has = root.ChildCount() >= 2 && !Rooms().empty();
    if (!has) Note("A case needs an area of rooms and one of close-ups:", &root);
    return has;
}

// ---- what code may do ----

bool CaseScene::HasScript() const {
    // "cases/021" gives "021"; in a folder without a slash, find gives npos, npos + 1 is 0, and
    // the whole name is asked for.
    return Has<results::InvokeAction>() ||
           ActionMessageBase::GetDecodeLevelBaseWithName(TriggerCtrlType::decode, folder.substr(folder.find('/') + 1));
}

void CaseScene::FindKnownToCode() {
    auto add = [&](const std::vector<EngineObject>& objects) {
        for (const EngineObject& object : objects)
            if (object.inScene) knownToCode_.insert(object.As<Node*>());
    };
    Each<results::InvokeAction>([&](auto&, auto&, const results::InvokeAction& result) {
        if (result.actionTrigger) knownToCode_.insert(result.actionTrigger->node);
        add(result.actParamsObject);
    });
    // Fields of a trigger aren't searched here: what its results do to others is for the checks to
    // follow. It becomes known itself only if it has canSearch and the case has a script.
    for (Component* component : root.AllInTree<Component>()) {
        if (auto* helper = dynamic_cast<HelperCtrl*>(component))
            for (const Entity& group : helper->groups) add(group.paramMonoObj);
        else if (auto* trigger = dynamic_cast<JqTrigger*>(component); !trigger)
            FindTriggers(component, *component->Kind().fields, knownToCode_);
        else if (trigger->canSearch && HasScript()) knownToCode_.insert(trigger->node);
    }
}

// Climbs through the parents until one is in the set; a null node ends the climb with false.
bool CaseScene::IsKnownToCode(const Node* node) const { return node && (knownToCode_.contains(node) || IsKnownToCode(node->Parent())); }

// Empty references are dropped, and a result of another kind gives an empty list.
std::vector<JqTrigger*> ShownBy(const OneOf<TriggerResult>& result) {
    std::vector<Ref<JqTrigger>> shown;
    if (auto* change = result.As<results::ChangeSprite>()) shown = change->showItems;
    else if (auto* animation = result.As<results::Animation>()) shown = {animation->callItem};
    else if (auto* walk = result.As<results::PlayerMove>()) shown = {walk->moveCb};
    else if (auto* drag = result.As<results::AddToDragList>()) shown = {drag->dragItem};
    std::vector<JqTrigger*> all;
    for (auto& item : shown)
        if (item) all.push_back(item.Get());
    return all;
}

// ---- what lies beside it ----

std::string CaseScene::TextOf(std::string_view kind, const std::string& name) const {
    auto& catalogue = Session::Get<Catalogue>();
    const Asset* asset = catalogue.Find(kind, Beside(name));
    return asset ? ReadFile(catalogue.PathOf(asset->file)) : "";
}
