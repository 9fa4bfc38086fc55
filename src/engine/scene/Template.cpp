/*
 * Builds trees of nodes from XML and keeps them by address, to be copied wherever a template uses
 * another. Templates::Hold returns a tree that was added or read before, or else constructs a
 * Template, whose TemplateReader walks the elements twice. The first walk creates nodes and
 * components and fills plain fields; the second resolves references by path, id or field name,
 * once their targets exist. Both walks meet in `made_`, which remembers what an element became,
 * and they must agree on which element belongs to which field. A fault in the XML ends the reading
 * with a TemplateError that tells file and line.
 */
#include "engine/scene/Template.h"

#include <fmt/format.h>

#include <algorithm>
#include <pugixml.hpp>

#include "engine/assets/Assets.h"
#include "engine/base/OneOf.h"
#include "engine/base/Session.h"
#include "engine/scene/Cloner.h"
#include "engine/scene/FieldText.h"
#include "engine/scene/NodeAttribute.h"

namespace {

// Bounds the recursion. The top element has depth 0, so 201 levels pass and the next one fails.
// The second walk has no check of its own and relies on the first having gone over the same
// elements.
constexpr int DEEPEST = 200;

// Reads one file in two walks over its elements: the first makes the tree and sets plain values, the second binds the
// references, which may point anywhere in the finished tree.
class TemplateReader {
public:
    // Keeps only a view and a reference, so the text and the file name must outlive the reader.
    // The text is needed after parsing too, for counting lines in errors.
    TemplateReader(std::string_view xml, const std::string& file) : xml_(xml), file_(file) {}

    // `fresh` makes a node below a parent, `copy` one from another template.
    struct Maker {
        Node* (*fresh)();
        Node* (*copy)(const Node& tree, Node* parent);
    };

    // The root is named after the file first, "ui/shop.xml" giving "shop", so that a `name`
    // attribute read by ReadNode can still replace it. If either walk throws, the half-made tree
    // is destroyed here, since nobody else has it yet.
    Node* Read(const Maker& maker) {
        maker_ = maker;
        auto result = document_.load_buffer(xml_.data(), xml_.size());
        if (!result) Fail(result.offset, result.description());
        pugi::xml_node top = document_.document_element();
        if (!top) Fail(0, "the file is empty");
        root_ = std::string_view(top.name()) == "Use" ? CopyUsed(top, nullptr) : maker_.fresh();
        try {
            std::string name = file_.substr(file_.find_last_of('/') + 1);
            root_->SetName(name.substr(0, name.find('.')));
            ReadNode(top, *root_, 0);
            BindNode(top, *root_);
        } catch (...) {
            root_->Destroy();
            throw;
        }
        return root_;
    }

private:
    struct Made {
        Component* component = nullptr;  // of the element itself
        Node* node = nullptr;
    };

    // The line is one more than the line breaks before the offset: with two breaks before it,
    // "shop.xml:3: ...". The clamp matters because pugixml gives -1 for an offset it doesn't know,
    // which then counts as the first line.
    [[noreturn]] void Fail(ptrdiff_t offset, std::string_view what) const {
        auto end = xml_.begin() + std::clamp<ptrdiff_t>(offset, 0, xml_.size());
        throw TemplateError(fmt::format("{}:{}: {}", file_, std::count(xml_.begin(), end, '\n') + 1, what));
    }
    template <class... Args>
    [[noreturn]] void Fail(pugi::xml_node at, fmt::format_string<Args...> format, Args&&... args) const {
        Fail(at.offset_debug(), fmt::format(format, std::forward<Args>(args)...));
    }

    // Decides whether an element becomes a child node or a component joined to the surrounding
    // node. Node and Use come here without a type and are nodes; a component gets its own node
    // when it is a graphic or when the element has a name.
    static bool IsNodeElement(pugi::xml_node element, const ComponentType* type) {
        return !type || type->isGraphic || element.attribute("name");
    }

    // ---- first walk ----

    void ReadNode(pugi::xml_node element, Node& node, int depth) {
        if (depth > DEEPEST) Fail(element, "elements are nested too deeply");
        std::string_view kind = element.name();
        const ComponentType* type = nullptr;
        if (kind != "Node" && kind != "Use") {
            type = ComponentType::Find(kind);
            if (!type) Fail(element, "there is no component named {}", kind);
        }
        Component* own = type ? node.Add(*type) : nullptr;
        // Recorded before anything inside is read; BindNode finds node and component again through
        // the element's hash.
        made_[element.hash_value()] = {own, &node};

        bool sized = kind == "Use";
        for (pugi::xml_attribute attribute : element.attributes()) {
            std::string_view name = attribute.name();
            if (kind == "Use" && name == "template") continue;
            sized |= name == "size" || name == "stretch";
            // The order settles who gets an attribute: the node's own attributes come first, then
            // `enabled`, then the component's fields. A field called `size` is therefore out of
            // reach here, as the node takes that name.
            if (ReadPlace(element, name, attribute.value(), node)) continue;
            if (own && ReadSwitch(element, attribute, *own)) continue;
            Component* target = own;
            const Field* field = own ? own->Kind().fields->Find(name) : nullptr;
            // On a Use the fields are those of components in the copied tree, and `target` changes
            // to the component that has the field. With "label.text" that is the first component
            // on the node `label` with a field `text`.
            if (kind == "Use") field = FieldBelow(element, name, node, target);
            // A dotted name such as "label.at" isn't in the table of node attributes as a whole.
            // When no component has the field either, its last step is tried as an attribute of
            // the node further in.
            if (!field && kind == "Use" && ReadPlace(element, LastStep(name), attribute.value(), NodeBelow(element, name, node))) continue;
            if (!field) Fail(element, "{} has no field named {}", kind, name);
            SetField(element, attribute, field->In(target), field->type());
        }
        // Comes after the attributes, which may have given a size or stretch, and before the
        // children are read.
        if (own && !sized) own->Unsized();
        ReadInside(element, node, own, depth);
    }

    // What stands inside an element: records of its component's lists, further components, child nodes.
    void ReadInside(pugi::xml_node element, Node& node, Component* own, int depth) {
        for (pugi::xml_node inner : element.children()) {
            if (inner.type() != pugi::node_element) continue;
            std::string_view name = inner.name();
            // A field of the element's own component goes before a component type of the same
            // name. Node and Use elements have no component of their own here, so what stands
            // inside them can't be a field.
            if (const Field* field = own ? FieldOf(inner, *own->Kind().fields) : nullptr) {
                ReadEntry(inner, field->In(own), field->type(), depth + 1);
                continue;
            }
            const ComponentType* type = ComponentType::Find(name);
            if (name != "Node" && name != "Use" && !type)
                Fail(inner, "there is no component, and {} no field, named {}", element.name(), name);
            if (IsNodeElement(inner, type)) {
                // A child is first called after its element; ReadNode replaces that if there is a
                // `name` attribute. A copy is hung under its parent by the maker.
                Node* child = name == "Use" ? CopyUsed(inner, &node) : node.AddChild(std::string(name));
                ReadNode(inner, *child, depth + 1);
            } else {
                // Registered with the surrounding node, not a new one. BindNode tells a joined
                // component from a child node by just that.
                Component* joined = node.Add(*type);
                made_[inner.hash_value()] = {joined, &node};
                ReadRecord(inner, joined, *type->fields, depth + 1, true);
            }
        }
    }

    // An error from the used template is reported anew at this element, so messages read from the
    // outside in, as "a.xml:4: b.xml:2: ...". Other exceptions pass through as they are.
    Node* CopyUsed(pugi::xml_node element, Node* parent) {
        std::string address = element.attribute("template").value();
        try {
            return maker_.copy(Session::Get<Templates>().Get(address).Tree(), parent);
        } catch (const TemplateError& error) {
            Fail(element, "{}", error.what());
        }
    }

    // Of its attributes, `known` was read before.
    void ReadRecord(pugi::xml_node element, void* record, const Type& type, int depth, bool isComponent = false,
                    std::string_view known = {}) {
        if (depth > DEEPEST) Fail(element, "elements are nested too deeply");
        for (pugi::xml_attribute attribute : element.attributes()) {
            std::string_view name = attribute.name();
            if (isComponent && ReadSwitch(element, attribute, *static_cast<Component*>(record))) continue;
            const Field* field = type.Find(name);
            // Asked only after the field search, so a record that does have a field of the name in
            // `known` gets it filled.
            if (!field && name == known) continue;
            if (!field) Fail(element, "{} has no field named {}", element.name(), name);
            SetField(element, attribute, field->In(record), field->type());
        }
        for (pugi::xml_node inner : element.children()) {
            if (inner.type() != pugi::node_element) continue;
            const Field* field = FieldOf(inner, type);
            if (!field) Fail(inner, "{} has no field named {}", element.name(), inner.name());
            ReadEntry(inner, field->In(record), field->type(), depth + 1);
        }
    }

    // The attribute that every component has. False when it is another.
    bool ReadSwitch(pugi::xml_node element, pugi::xml_attribute attribute, Component& component) {
        // Taken before the component's fields are searched, so the switch goes through SetEnabled.
        if (std::string_view(attribute.name()) != "enabled") return false;
        bool enabled = true;
        SetField(element, attribute, &enabled, TypeOf<bool>());
        component.SetEnabled(enabled);
        return true;
    }

    // The field that an element in a record belongs to: the one it is named after, or the list whose entry it names by its
    // kind, as <Click> among the `events`.
    static const Field* FieldOf(pugi::xml_node element, const Type& type) {
        // A field's exact name goes before any match by kind. Lists are then tried from the type
        // itself towards its bases, and the first one that knows the kind gets the element.
        if (const Field* field = type.Find(element.name())) return field;
        for (const Type* at = &type; at; at = at->base ? &at->base() : nullptr)
            for (const Field& field : at->ownFields())
                if (IsKindIn(element, field.type())) return &field;
        return nullptr;
    }
    static bool IsKindIn(pugi::xml_node element, const Type& list) {
        // Applies to lists whose entries name themselves. The kind is either a type registered
        // under `namedBy` or a value of the enum field with that name.
        if (list.kind != Kind::List || list.element().namedBy.empty()) return false;
        const Type& entry = list.element();
        int64_t value = 0;
        return IsOneOf(entry) ? Kinds::Of(entry.namedBy).types.contains(element.name())
                              : entry.Find(entry.namedBy)->type().EnumValueOf(element.name(), value);
    }

    static bool IsOneOf(const Type& type) { return type.base == &TypeOf<AnyKind>; }
    void ReadOneOf(pugi::xml_node element, AnyKind& one, int depth, bool isNamed) {
        std::string attribute(one.Attribute());
        Kinds& kinds = Kinds::Of(attribute);
        // The kind comes from the element's name if that chose the list, else from the attribute,
        // and without one the usual kind is taken. Become must run before Held and HeldType, as
        // the record read next is the one it set up. The attribute is passed on as known, so it
        // isn't reported as a missing field.
        std::string_view name = isNamed ? element.name() : element.attribute(attribute.c_str()).as_string(kinds.usual.data());
        auto kind = kinds.types.find(name);
        if (kind == kinds.types.end()) Fail(element, "there is no {} {}", attribute, name);
        one.Become(kind->second());
        ReadRecord(element, one.Held(), one.HeldType(), depth, false, attribute);
    }

    // One element that belongs to a field: another entry of a list or a map, or the record itself.
    void ReadEntry(pugi::xml_node element, void* value, const Type& type, int depth) {
        void* place = value;
        const Type* inside = &type;
        if (type.kind == Kind::List) {
            place = type.append(value);
            inside = &type.element();
            bool isNamed = IsKindIn(element, type);
            if (IsOneOf(*inside)) return ReadOneOf(element, *static_cast<AnyKind*>(place), depth, isNamed);
            // The element's name was the kind, so it is written into the enum field here; no
            // attribute needs to repeat it.
            if (isNamed) {
                const Field* field = inside->Find(inside->namedBy);
                ReadFieldText(element.name(), field->In(place), field->type());
            }
        } else if (type.kind == Kind::Map) {
            const Type& keyType = type.key();
            // Raw room for a key whose type is known only at run time. Units of max_align_t keep
            // it aligned and the extra one covers the remainder: with units of 16 bytes, a key of
            // 40 bytes gets 40 / 16 + 1 = 3 of them, 48 bytes. The key is constructed and
            // destructed by hand.
            auto room = std::make_unique<std::max_align_t[]>(keyType.bytes / sizeof(std::max_align_t) + 1);
            keyType.construct(room.get());
            bool fits = ReadFieldText(element.attribute("key").value(), room.get(), keyType);
            size_t before = type.count(value);
            if (fits) place = type.insert(value, room.get());
            // Destructed before the check below, because Fail throws and would skip it.
            keyType.destruct(room.get());
            if (!fits) Fail(element, "the key \"{}\" doesn't fit", element.attribute("key").value());
            // A key that leaves the count as it was had been there before. This matters for
            // entries with references, since BindEntries counts places back from the end and
            // expects one entry for each element. Without references a repeated key is let
            // through.
            if (type.count(value) == before && type.HoldsRefs())
                Fail(element, "the key \"{}\" is there twice", element.attribute("key").value());
            inside = &type.element();
        } else if (type.kind == Kind::Nullable) {
            place = type.renew(value);
            inside = &type.element();
        }
        // Records are filled from attributes and children, other values from the element's text.
        // For a map the attribute `key` is known already.
        if (inside->kind == Kind::Record) ReadRecord(element, place, *inside, depth, false, type.kind == Kind::Map ? "key" : "");
        else if (inside->kind != Kind::Ref && !ReadFieldText(element.text().get(), place, *inside))
            Fail(element, "\"{}\" doesn't fit {}", element.text().get(), element.name());
    }

    void SetField(pugi::xml_node element, pugi::xml_attribute attribute, void* value, const Type& type) {
        if (type.HoldsRefs()) return;  // bound in the second walk
        // An attribute replaces what the list held, by default or in a copied template. Child
        // elements are read after the attributes and add to it.
        if (type.kind == Kind::List) type.clear(value);
        if (!ReadFieldText(attribute.value(), value, type)) Fail(element, "\"{}\" doesn't fit {}", attribute.value(), attribute.name());
    }

    // False when it is none of the attributes that every node has.
    bool ReadPlace(pugi::xml_node element, std::string_view name, std::string_view text, Node& node) {
        const NodeAttribute* attribute = NodeAttribute::Find(name);
        if (!attribute) return false;
        // The message ends with what the attribute takes, if the table says so: scale="1 2 3"
        // gives "1 2 3" doesn't fit scale, which takes one number or two.
        if (!attribute->set(node, text))
            Fail(element, "\"{}\" doesn't fit {}{}{}", text, name, attribute->takes.empty() ? "" : ", which takes ", attribute->takes);
        return true;
    }

    // An attribute of <Use> speaks of the copied root, or as "label.text" of a node further in.
    Node& NodeBelow(pugi::xml_node element, std::string_view name, Node& root) {
        Node* at = &root;
        for (size_t dot; (dot = name.find('.')) != std::string_view::npos; name.remove_prefix(dot + 1)) {
            std::string_view step = name.substr(0, dot);
            at = at->FindBelow(step);
            if (!at) Fail(element, "{} has no node named {}", element.attribute("template").value(), step);
        }
        return *at;
    }
    // Without a dot rfind gives npos, and npos + 1 wraps to 0, so the whole name is returned.
    static std::string_view LastStep(std::string_view name) { return name.substr(name.rfind('.') + 1); }

    // The first component with the field wins, in the order of the node's components. `owner` is
    // set only when there is one.
    const Field* FieldBelow(pugi::xml_node element, std::string_view name, Node& root, Component*& owner) {
        for (Component* component : NodeBelow(element, name, root).Components())
            if (const Field* field = component->Kind().fields->Find(LastStep(name))) return owner = component, field;
        return nullptr;
    }

    // ---- second walk ----

    void BindNode(pugi::xml_node element, Node& node) {
        Made made = made_[element.hash_value()];
        if (std::string_view(element.name()) == "Use") {
            for (pugi::xml_attribute attribute : element.attributes()) {
                Component* owner = nullptr;
                std::string_view name = attribute.name();
                if (name == "template" || NodeAttribute::Find(name)) continue;
                const Field* field = FieldBelow(element, name, node, owner);
                // References given on a Use are looked up from the parent, where the element
                // stands, rather than from inside the copy. At the top there is no parent, so the
                // copied root itself serves.
                if (field && field->type().HoldsRefs())
                    Bind(element, attribute.value(), field->In(owner), field->type(), node.Parent() ? *node.Parent() : node, name);
            }
        } else if (made.component) {
            BindRecord(element, made.component, *made.component->Kind().fields, node, true);
        }
        // Elements that aren't in `made_` are entries of fields, which BindRecord reaches through
        // their component. Another node means a child to go down into, the same node a joined
        // component.
        for (pugi::xml_node inner : element.children()) {
            auto found = made_.find(inner.hash_value());
            if (inner.type() != pugi::node_element || found == made_.end()) continue;
            if (found->second.node != &node) BindNode(inner, *found->second.node);
            else BindRecord(inner, found->second.component, *found->second.component->Kind().fields, node, true);
        }
    }

    // A field with references is bound by its attribute if there is one, else by the elements
    // inside, else by its own name. On a component, names of node attributes are left out, as they
    // speak of the node.
    void BindRecord(pugi::xml_node element, void* record, const Type& type, Node& node, bool isComponent) {
        for (const Field& field : type.AllFields()) {
            const Type& fieldType = field.type();
            if (!fieldType.HoldsRefs()) continue;
            std::string name(field.name);
            if (pugi::xml_attribute attribute = element.attribute(name.c_str()); attribute && !(isComponent && NodeAttribute::Find(name)))
                Bind(element, attribute.value(), field.In(record), fieldType, node, name);
            else if (fieldType.kind != Kind::Ref) BindEntries(element, type, field, record, node);
            else if (isComponent || !fieldType.isOptional) BindByName(element, field, record, node);
        }
    }

    // The elements that the first walk made entries of, in the same order; they are the last of their list.
    void BindEntries(pugi::xml_node element, const Type& record, const Field& field, void* owner, Node& node) {
        std::vector<pugi::xml_node> entries;
        for (pugi::xml_node entry : element.children())
            if (const Field* its = entry.type() == pugi::node_element ? FieldOf(entry, record) : nullptr; its && its->name == field.name)
                entries.push_back(entry);
        void* value = field.In(owner);
        const Type& type = field.type();
        for (size_t i = 0; i < entries.size(); ++i) {
            void* place = value;
            const Type* inside = &type;
            if (type.kind == Kind::List || type.kind == Kind::Map) {
                // Counts back from the end, since entries may have been there before: with 5 in
                // the list and 2 elements, i = 0 and 1 give the places 3 and 4.
                place = type.at(value, type.count(value) - entries.size() + i);
                inside = &type.element();
            } else if (type.kind == Kind::Nullable) {
                place = type.held(value);
                inside = &type.element();
            }
            if (IsOneOf(*inside)) {
                auto* one = static_cast<AnyKind*>(place);
                BindRecord(entries[i], one->Held(), one->HeldType(), node, false);
            } else if (inside->kind == Kind::Record) BindRecord(entries[i], place, *inside, node, false);
            else if (inside->kind == Kind::Ref) Bind(entries[i], entries[i].text().get(), place, *inside, node, field.name);
        }
    }

    // A field `title` takes the node named "title", first below the component's own node, then
    // anywhere below the root. An optional field accepts that none is found or that it doesn't
    // fit; a required one fails with a message for either case.
    void BindByName(pugi::xml_node element, const Field& field, void* record, Node& node) {
        const Type& type = field.type();
        Node* found = node.FindBelow(field.name);
        if (!found) found = root_->FindBelow(field.name);
        if (found && Assign(field.In(record), type, *found)) return;
        if (type.isOptional) return;
        if (found) Fail(element, "{}.{}: the node of that name has no {}", element.name(), field.name, type.name);
        Fail(element, "{}.{}: there is no node named {}", element.name(), field.name, field.name);
    }

    void Bind(pugi::xml_node element, std::string_view text, void* value, const Type& type, Node& node, std::string_view name) {
        // Splits at semicolons and drops leading spaces and empty parts, so "left; right;" binds
        // two entries, `left` and `right`. The list is cleared first, so empty text leaves it
        // empty.
        if (type.kind == Kind::List) {
            type.clear(value);
            for (size_t from = 0; from < text.size();) {
                size_t end = std::min(text.find(';', from), text.size());
                std::string_view one = text.substr(from, end - from);
                while (!one.empty() && one.front() == ' ') one.remove_prefix(1);
                if (!one.empty()) Bind(element, one, type.append(value), type.element(), node, name);
                from = end + 1;
            }
            return;
        }
        if (type.kind == Kind::Record && type.fromText) {  // its short form, or else the reference that it begins with
            Field first = type.AllFields().front();
            // When the short form refuses the text, the whole of it is bound to the record's first
            // field.
            if (!type.fromText(value, text)) Bind(element, text, first.In(value), first.type(), node, name);
            return;
        }
        if (type.kind != Kind::Ref) Fail(element, "{} can't be written as an attribute", name);
        // Empty text assigns nothing: an optional reference keeps its value, a required one fails.
        if (text.empty()) {
            if (!type.isOptional) Fail(element, "{} must name something", name);
            return;
        }
        if (text[0] == '#') return BindId(element, text.substr(1), value, type, name);
        Node* found = Lookup(text, node);
        if (!found) Fail(element, "{}: there is no node {}", name, text);
        if (!Assign(value, type, *found)) Fail(element, "{}: {} has no {}", name, text, type.name);
    }

    // Tries the nearest meaning first: the node itself for ".", then a path from it. After that
    // only the first step is searched for at any depth, below the node and then below the root,
    // and the rest is a path from there. So "panel/title" finds `title` in a `panel` further in,
    // and a `panel` without one doesn't end the search.
    Node* Lookup(std::string_view path, Node& node) const {
        if (path == ".") return &node;
        if (Node* found = node.Child(path)) return found;
        size_t slash = std::min(path.find('/'), path.size());
        for (Node* from : {&node, root_}) {
            Node* first = from->FindBelow(path.substr(0, slash));
            if (Node* found = first && slash < path.size() ? first->Child(path.substr(slash + 1)) : first) return found;
        }
        return nullptr;
    }

    // A component of the wanted class whose field `id` has that value.
    void BindId(pugi::xml_node element, std::string_view id, void* value, const Type& type, std::string_view name) {
        // Gathered at the first id and kept, which holds because the second walk adds no
        // components to the tree.
        if (components_.empty()) components_ = root_->AllInTree<Component>();
        for (Component* component : components_) {
            const Field* field = component->Kind().fields->Find("id");
            // Ids are compared as text, so the field `id` may be of another type than a string. A
            // component with the right id but the wrong class is refused by assign, and the search
            // goes on.
            if (field && WriteFieldText(field->In(component), field->type()) == id && type.assign(value, component)) return;
        }
        Fail(element, "{}: there is no {} with the id {}", name, type.name, id);
    }

    // The node itself is offered first, then its components in order; the first that the
    // reference's type accepts is taken. This is how a path to a node can fill a reference to a
    // component.
    static bool Assign(void* value, const Type& type, Node& node) {
        if (type.assign(value, &node)) return true;
        return std::any_of(node.Components().begin(), node.Components().end(),
                           [&](Component* component) { return type.assign(value, component); });
    }

    std::string_view xml_;
    const std::string& file_;
    Maker maker_{};
    pugi::xml_document document_;
    Node* root_ = nullptr;
    std::unordered_map<size_t, Made> made_;  // by element
    std::vector<Component*> components_;
};

}  // namespace

// The tree is made of nodes without a scene. If Read throws, the destructor doesn't run for the
// unfinished object; Read has destroyed the tree by then.
Template::Template(std::string_view xml, std::string file) {
    TemplateReader::Maker maker{
        [] { return new Node(nullptr); },
        [](const Node& tree, Node* parent) {
        Node* copy = Cloner().Copy(tree, parent, nullptr);
        if (parent) parent->children_.push_back(copy);
        return copy;
    },
    };
    tree_ = TemplateReader(xml, file).Read(maker);
}

Template::~Template() { tree_->Destroy(); }

std::function<AssetKind<Template>::Value()> AssetKind<Template>::Read(const Asset& asset, const std::string& path) {
    // The file is read at once, but parsed only when the returned function is called. It holds its
    // own copies of address and text, so it doesn't depend on `asset` or `path` later on.
    return [address = std::string(asset.address), xml = ReadFile(path)] { return Session::Get<Templates>().Hold(address, &xml); };
}

Templates::Templates() {
    Session::Get<Assets>().freeUnused.Add({this, [this] {
        // A use count of 1 means that nobody but `read_` holds the template. The addresses are
        // collected first, as erasing inside the loop would disturb the iteration. Templates in
        // `added_` stay.
        std::vector<std::string> unused;
        for (auto& [address, made] : read_)
            if (made.use_count() == 1) unused.push_back(address);
        for (auto& address : unused) read_.erase(address);
    }});
}

bool Templates::Has(const std::string& address) const {
    return added_.contains(address) || read_.contains(address) || Session::Get<Assets>().Has<Template>(address);
}

// Added templates go before read ones, and both before any reading. Without `xml` the text comes
// from the file that the catalogue names.
std::shared_ptr<const Template> Templates::Hold(const std::string& address, const std::string* xml) {
    if (auto* added = added_.Get(address)) return *added;
    if (auto* read = read_.Get(address)) return *read;
    // An address stands in `reading_` while its template is constructed. A request for it from
    // within means that it contains itself, which would otherwise recurse without end.
    if (std::find(reading_.begin(), reading_.end(), address) != reading_.end()) throw TemplateError(address + " uses itself in a circle");
    // Declared out here because `xml` points to it until the template is built.
    std::string file;
    if (!xml) {
        auto& catalogue = Session::Get<Catalogue>();
        const Asset* asset = catalogue.Find("template", address);
        if (!asset) throw TemplateError("there is no template " + address);
        file = ReadFile(catalogue.PathOf(asset->file));
        xml = &file;
    }
    reading_.push_back(address);
    std::shared_ptr<Template> made;
    try {
        made = std::make_shared<Template>(*xml, address + ".xml");
    } catch (...) {
        // Taken off on failure too; otherwise the next try at this address would be mistaken for a
        // circle. Nothing is stored in `read_` then.
        reading_.pop_back();
        throw;
    }
    reading_.pop_back();
    return read_[address] = made;
}

void Templates::Add(const std::string& address, std::string_view xml) {
    // Replaces an earlier template at this address; whoever still holds that one keeps it through
    // the shared pointer.
    added_[address] = std::make_shared<Template>(xml, address + ".xml");
}
