#pragma once
#include <map>

#include "engine/base/Fields.h"

// The kinds that templates can choose from in one place, by name.
struct Kinds {
    std::string_view usual;  // when nothing is said
    std::map<std::string_view, TypeGetter> types;

    // Those that an attribute tells apart: "resultType".
    static Kinds& Of(std::string_view attribute);
};

// What readers see of a OneOf.
class AnyKind {
public:
    AnyKind() = default;
    AnyKind(const AnyKind& other);
    AnyKind(AnyKind&& other) noexcept { Swap(other); }
    virtual ~AnyKind() { Empty(); }

    virtual std::string_view Attribute() const = 0;
    void Become(const Type& type);  // with all its fields as they are at first
    const Type& HeldType() const { return *type_; }
    void* Held() const { return held_; }

    FIELDS(AnyKind)

protected:
    void Swap(AnyKind& other) noexcept { std::swap(type_, other.type_), std::swap(held_, other.held_); }

private:
    void Empty();
    const Type* type_ = nullptr;
    void* held_ = nullptr;
};

// Holds a record of one of several kinds, each a type of its own with only its own fields: a result of a trigger, say. A copy
// holds a copy of it. The base of the kinds says how templates tell them apart:
//
//     struct TriggerResult {
//         virtual ~TriggerResult() = default;
//         static constexpr std::string_view KIND = "resultType", USUAL = "Animation";
//         static constexpr std::string_view NAMED_BY = KIND;  // or "": <TipMark/> in place of <results resultType="TipMark"/>
//         FIELDS(TriggerResult)
//     };
//
// A kind has that base alone, and KIND_OF(TriggerResult, TipMark, tipMarkKey) where other records have FIELDS. That makes it
// known, in whatever file it stands.
template <class Base>
class OneOf : public AnyKind {
public:
    OneOf() = default;
    template <std::derived_from<Base> Record>
    OneOf(Record record) {
        Become(TypeOf<Record>());
        *static_cast<Record*>(Held()) = std::move(record);
    }
    OneOf(const OneOf&) = default;
    OneOf(OneOf&&) noexcept = default;
    OneOf& operator=(OneOf other) {
        Swap(other);
        return *this;
    }

    Base& operator*() const { return *static_cast<Base*>(Held()); }
    Base* operator->() const { return static_cast<Base*>(Held()); }
    // nullptr when it is another kind.
    template <class Record>
    Record* As() const {
        return dynamic_cast<Record*>(static_cast<Base*>(Held()));
    }
    std::string_view Name() const { return NameOf(HeldType().name); }
    std::string_view Attribute() const override { return Base::KIND; }

    template <class Record>
    static bool Know() {
        Kinds& kinds = Kinds::Of(Base::KIND);
        kinds.usual = Base::USUAL;
        return kinds.types.emplace(NameOf(PlainTypeName<Record>()), &TypeOf<Record>).second;
    }

    static constexpr std::string_view NAMED_BY = Base::NAMED_BY;
    FIELDS(OneOf)

private:
    static std::string_view NameOf(std::string_view type) { return type.substr(type.rfind(':') + 1); }
};

#define KIND_OF(Base, Class, ...)            \
    FIELDS(Class __VA_OPT__(, ) __VA_ARGS__) \
    static inline const bool isKnown_ = OneOf<Base>::template Know<Class>();
