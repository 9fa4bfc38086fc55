#include "toolkit/core/CorvaneObjectUtil.h"

#include <unicode/locid.h>
#include <unicode/unistr.h>

#include "engine/base/Session.h"
#include "engine/scene/Scene.h"
#include "toolkit/core/Errors.h"

namespace toolkit::CorvaneObjectUtil {
namespace {

std::string LowerCase(const std::string& text) {
    std::string lower;
    icu::UnicodeString::fromUTF8(text).toLower(icu::Locale::getRoot()).toUTF8String(lower);
    return lower;
}

Node* ActiveRoot(std::string_view name) {
    for (Node* layer : Session::Get<Scene>().Root().Children())
        for (Node* node : layer->Children())
            if (node->Name() == name && node->IsActiveInTree()) return node;
    return nullptr;
}

}  // namespace

Node& GetOrCreateChild(Node& go, std::string name, bool ignoreCase) {
    if (ignoreCase) name = LowerCase(name);
    for (Node* child : go.Children())
        if ((ignoreCase ? LowerCase(child->Name()) : child->Name()) == name) return *child;
    Node* child = Session::Get<Scene>().Root().AddChild(std::move(name));
    child->SetParent(&go, Node::Keep::Place);  // upright, whatever its parent's angle
    child->SetPosition({0, 0});
    child->SetScale(1);
    return *child;
}

Node& GetOrCreateHierarchy(std::string_view hierarchyPath) {
    Node* at = nullptr;
    while (!hierarchyPath.empty()) {
        std::string_view name = hierarchyPath.substr(0, hierarchyPath.find('/'));
        hierarchyPath.remove_prefix(std::min(name.size() + 1, hierarchyPath.size()));
        if (name.empty()) continue;
        Node* next = at ? at->Child(name) : ActiveRoot(name);
        if (!next) {
            next = (at ? *at : Session::Get<Scene>().On(Layer::center)).AddChild(std::string(name));
            next->SetLocalPosition({0, 0});
        }
        at = next;
    }
    if (!at) throw IndexError("The path names no object.");
    return *at;
}

std::string MakeObjectNameUnique(const std::string& name) {
    Scene& scene = Session::Get<Scene>();
    std::string unique = name;
    for (int k = 1; scene.Find(unique); ++k) unique = name + " (" + std::to_string(k) + ")";
    return unique;
}

}  // namespace toolkit::CorvaneObjectUtil
