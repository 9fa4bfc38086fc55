#pragma once
#include <memory>
#include <string>
#include <string_view>

#include "engine/assets/AssetKind.h"
#include "engine/base/OrderedMap.h"
#include "engine/scene/Node.h"

// What is wrong in a template, with its file and line.
class TemplateError : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

// A tree that a designer wrote, ready to be copied into the scene. See docs/templates.md for the format.
class Template : public Object {
public:
    // Raises TemplateError. `file` is the name for messages.
    Template(std::string_view xml, std::string file);
    ~Template() override;

    // A copy below the parent, woken, with every reference inside it bound.
    Node* Make(Node* parent) const { return tree_->Clone(parent); }
    const Node& Tree() const { return *tree_; }

private:
    Node* tree_;
};

// The templates of this run by address: "ui/Button" is content/ui/Button.xml. Each is read once.
class Templates : public Object {
public:
    Templates();

    // Raises TemplateError when it is missing or wrong.
    const Template& Get(const std::string& address) { return *Hold(address); }
    // The same, kept in memory for as long as the caller holds it. `xml` is what its file says, if that is read already.
    std::shared_ptr<const Template> Hold(const std::string& address, const std::string* xml = nullptr);
    bool Has(const std::string& address) const;
    // Gives a template by hand, as tests do.
    void Add(const std::string& address, std::string_view xml);

private:
    OrderedMap<std::string, std::shared_ptr<Template>> read_, added_;
    std::vector<std::string> reading_;  // to find templates that use each other in a circle
};

template <>
struct AssetKind<Template> {
    static constexpr std::string_view NAME = "template";
    using Value = std::shared_ptr<const Template>;
    static std::function<Value()> Read(const Asset& asset, const std::string& path);
};
