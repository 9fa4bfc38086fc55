#pragma once
#include <array>
#include <cstddef>
#include <cstdint>
#include <memory>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

#include "engine/base/Math.h"
#include "engine/base/OrderedMap.h"
#include "engine/base/Ref.h"

// What a record consists of, known at run time. One line in a record lists its members in order:
//
//     struct PropertySaveData {
//         BigNum profit{200};
//         int ap = 80;
//         FIELDS(PropertySaveData, profit, ap)
//     };
//
// That list drives the JSON of saves and tables, the byte records of the native library and the attributes of
// templates. FIELDS stands last in its class, takes up to 128 names and adds to the list of the class's base.
// ENUM_NAMES(EGoodsType, coin, diamond) beside an enumeration tells the names of its values, and FIELDS_OF(Vec2, x, y)
// the members of a plain struct that can't have a FIELDS line.
//
// Readers and writers are ordinary functions over `Type`: see Json.h for the model of one.

struct Type;
using TypeGetter = const Type& (*)();

struct Field {
    std::string_view name;
    size_t offset = 0;
    TypeGetter type = nullptr;

    void* In(void* record) const { return static_cast<char*>(record) + offset; }
    const void* In(const void* record) const { return static_cast<const char*>(record) + offset; }
};

enum class Kind : uint8_t {
    Bool,
    Int,  // whole numbers of every size: see bytes and isSigned
    Float,
    Double,
    String,
    Enum,      // kept as whole numbers, named in map keys and templates
    Record,    // has fields
    List,      // std::vector: reading appends
    Array,     // fixed length: reading replaces
    Map,       // OrderedMap: reading merges
    Nullable,  // std::shared_ptr, std::optional: may hold nothing
    Text,      // a type with a text form of its own
    Ref,       // a reference into a template
};

struct EnumName {
    std::string_view name;
    int64_t value;
};

struct Type {
    Kind kind;
    std::string_view name;
    size_t bytes = 0;
    bool isSigned = false;
    bool isOptional = false;  // Ref: may be none

    // Record: its own fields, and those of its base before them.
    TypeGetter base = nullptr;
    std::span<const Field> (*ownFields)() = nullptr;
    std::string_view namedBy;  // the field whose value may stand as its element's name

    std::span<const EnumName> (*enumNames)() = nullptr;

    // List, Array, Map, Nullable: what they hold.
    TypeGetter element = nullptr;
    TypeGetter key = nullptr;

    // List, Array, Map. Map elements are visited in the order in which they were added.
    size_t (*count)(const void*) = nullptr;
    void* (*at)(void*, size_t) = nullptr;
    const void* (*keyAt)(const void*, size_t) = nullptr;
    void* (*append)(void*) = nullptr;                   // List
    void* (*insert)(void*, const void* key) = nullptr;  // Map: the value under that key, made when missing
    void (*clear)(void*) = nullptr;

    void* (*held)(void*) = nullptr;            // Nullable: what it holds, or nullptr
    void* (*renew)(void*) = nullptr;           // Nullable: holds a fresh one from here on
    void (*unshare)(void*) = nullptr;          // Nullable that copies share: holds a copy of its own from here on
    void (*reset)(void*) = nullptr;            // Nullable, Ref: holds nothing from here on
    bool (*assign)(void*, Object*) = nullptr;  // Ref: false when the object is of another type
    Object* (*target)(const void*) = nullptr;  // Ref: what it refers to, or nullptr

    // Record: called after its members were read, for a class that has `void AfterRead()`.
    void (*afterRead)(void*) = nullptr;

    std::string (*toText)(const void*) = nullptr;         // Text
    bool (*fromText)(void*, std::string_view) = nullptr;  // Text: false when it isn't one. Record: its short form

    // Makes a value with its constructor's defaults, in place, and ends it.
    void (*construct)(void*) = nullptr;
    void (*destruct)(void*) = nullptr;
    void (*copy)(void* to, const void* from) = nullptr;

    // Whether a Ref lies in it, at any depth.
    bool HoldsRefs() const;
    // Records: every field, the base's first.
    std::vector<Field> AllFields() const;
    const Field* Find(std::string_view field) const;
    // Enumerations: the name of a value or an empty text; the value of a name (true when there is one).
    std::string_view EnumNameOf(int64_t value) const;
    bool EnumValueOf(std::string_view name, int64_t& value) const;
    // Int and Enum.
    int64_t ReadInt(const void* value) const;
    void WriteInt(void* value, int64_t number) const;
};

template <class T>
const Type& TypeOf();

// ---- how the compiler fills in the description ----

// A class that needs a text form of its own (dates, big numbers) has these two members:
//     std::string ToText() const;
//     bool FromText(std::string_view text);
template <class T>
concept HasTextForm = requires(T value, const T constant, std::string_view text) {
    { constant.ToText() } -> std::convertible_to<std::string>;
    { value.FromText(text) } -> std::convertible_to<bool>;
};

// A record that people write may have a short form too, read wherever a text stands in its place:
//     bool FromShort(std::string_view text);
template <class T>
concept HasShortForm = requires(T value, std::string_view text) {
    { value.FromShort(text) } -> std::convertible_to<bool>;
};

// Entries of a list that templates may name by what they are, <Click/> in place of <events actionType="Click"/>, say by
// which of their fields:
//     static constexpr std::string_view NAMED_BY = "actionType";
template <class T>
concept HasKindNames = requires {
    { T::NAMED_BY } -> std::convertible_to<std::string_view>;
};

template <class T>
concept HasFields = requires { typename T::FieldsOwner_; };

// The base of records without a base: see FIELDS.
struct FieldsOwner_ {};

template <class T>
struct OutsideFields;  // see FIELDS_OF

template <class T>
constexpr std::string_view PlainTypeName() {
    std::string_view text = __PRETTY_FUNCTION__;
    size_t from = text.find("[T = ") + 5;
    return text.substr(from, text.size() - from - 1);
}

namespace describe {

template <class T>
struct Shape {
    static constexpr Kind KIND = Kind::Record;
};
template <class E>
struct Shape<std::vector<E>> {
    static constexpr Kind KIND = Kind::List;
    static void Fill(Type& type) {
        using L = std::vector<E>;
        type.element = &TypeOf<E>;
        type.count = [](const void* list) { return static_cast<const L*>(list)->size(); };
        type.at = [](void* list, size_t i) -> void* { return &(*static_cast<L*>(list))[i]; };
        type.append = [](void* list) -> void* { return &static_cast<L*>(list)->emplace_back(); };
        type.clear = [](void* list) { static_cast<L*>(list)->clear(); };
    }
};
template <class E, size_t N>
struct FixedShape {
    static constexpr Kind KIND = Kind::Array;
    static void Fill(Type& type) {
        type.element = &TypeOf<E>;
        type.count = [](const void*) { return N; };
        type.at = [](void* array, size_t i) -> void* { return static_cast<E*>(array) + i; };
    }
};
template <class E, size_t N>
struct Shape<E[N]> : FixedShape<E, N> {};
template <class E, size_t N>
struct Shape<std::array<E, N>> : FixedShape<E, N> {};
template <class K, class V>
struct Shape<OrderedMap<K, V>> {
    static constexpr Kind KIND = Kind::Map;
    static void Fill(Type& type) {
        using M = OrderedMap<K, V>;
        type.element = &TypeOf<V>;
        type.key = &TypeOf<K>;
        type.count = [](const void* map) { return static_cast<const M*>(map)->size(); };
        type.at = [](void* map, size_t i) -> void* { return &(static_cast<M*>(map)->begin() + i)->second; };
        type.keyAt = [](const void* map, size_t i) -> const void* { return &(static_cast<const M*>(map)->begin() + i)->first; };
        type.insert = [](void* map, const void* key) -> void* { return &(*static_cast<M*>(map))[*static_cast<const K*>(key)]; };
        type.clear = [](void* map) { static_cast<M*>(map)->clear(); };
    }
};
template <class T>
struct Shape<std::shared_ptr<T>> {
    static constexpr Kind KIND = Kind::Nullable;
    static void Fill(Type& type) {
        using P = std::shared_ptr<T>;
        type.element = &TypeOf<T>;
        type.held = [](void* pointer) -> void* { return static_cast<P*>(pointer)->get(); };
        type.renew = [](void* pointer) -> void* { return (*static_cast<P*>(pointer) = std::make_shared<T>()).get(); };
        if constexpr (std::is_copy_constructible_v<T>)
            type.unshare = [](void* pointer) {
                if (P& shared = *static_cast<P*>(pointer)) shared = std::make_shared<T>(*shared);
            };
        type.reset = [](void* pointer) { static_cast<P*>(pointer)->reset(); };
    }
};
template <class T>
struct Shape<std::optional<T>> {
    static constexpr Kind KIND = Kind::Nullable;
    static void Fill(Type& type) {
        using O = std::optional<T>;
        type.element = &TypeOf<T>;
        type.held = [](void* optional) -> void* {
            auto& o = *static_cast<O*>(optional);
            return o ? &*o : nullptr;
        };
        type.renew = [](void* optional) -> void* { return &static_cast<O*>(optional)->emplace(); };
        type.reset = [](void* optional) { static_cast<O*>(optional)->reset(); };
    }
};
template <class T>
struct Shape<Ref<T>> {
    static constexpr Kind KIND = Kind::Ref;
    static void Fill(Type& type) {
        type.name = PlainTypeName<T>();
        type.reset = [](void* ref) { *static_cast<Ref<T>*>(ref) = nullptr; };
        type.assign = [](void* ref, Object* object) {
            auto* wanted = dynamic_cast<T*>(object);
            if (wanted) *static_cast<Ref<T>*>(ref) = wanted;
            return wanted != nullptr;
        };
        type.target = [](const void* ref) -> Object* { return static_cast<const Ref<T>*>(ref)->Get(); };
    }
};
template <class T>
struct Shape<Optional<T>> : Shape<Ref<T>> {
    static void Fill(Type& type) {
        Shape<Ref<T>>::Fill(type);
        type.isOptional = true;
    }
};

template <class T>
constexpr Kind KindOf() {
    if constexpr (std::is_same_v<T, bool>) return Kind::Bool;
    else if constexpr (std::is_enum_v<T>) return Kind::Enum;
    else if constexpr (std::is_integral_v<T>) return Kind::Int;
    else if constexpr (std::is_same_v<T, float>) return Kind::Float;
    else if constexpr (std::is_same_v<T, double>) return Kind::Double;
    else if constexpr (std::is_same_v<T, std::string>) return Kind::String;
    else if constexpr (HasTextForm<T>) return Kind::Text;
    else return Shape<T>::KIND;
}

template <class T>
Type Make() {
    Type type{KindOf<T>(), PlainTypeName<T>(), sizeof(T)};
    if constexpr (std::is_default_constructible_v<T> && !std::is_array_v<T>) {
        type.construct = [](void* place) { new (place) T(); };
        type.destruct = [](void* place) { static_cast<T*>(place)->~T(); };
    }
    if constexpr (std::is_copy_assignable_v<T>)
        type.copy = [](void* to, const void* from) { *static_cast<T*>(to) = *static_cast<const T*>(from); };
    if constexpr (KindOf<T>() == Kind::Int) {
        type.isSigned = std::is_signed_v<T>;
    } else if constexpr (KindOf<T>() == Kind::Enum) {
        type.isSigned = std::is_signed_v<std::underlying_type_t<T>>;
        if constexpr (requires(T value) { EnumNamesOf_(value); }) type.enumNames = [] { return EnumNamesOf_(T{}); };
    } else if constexpr (KindOf<T>() == Kind::Text) {
        type.toText = [](const void* value) -> std::string { return static_cast<const T*>(value)->ToText(); };
        type.fromText = [](void* value, std::string_view text) -> bool { return static_cast<T*>(value)->FromText(text); };
    } else if constexpr (KindOf<T>() == Kind::Record) {
        if constexpr (requires { OutsideFields<T>::OwnFields_(); }) {
            type.ownFields = &OutsideFields<T>::OwnFields_;
            return type;
        } else {
            static_assert(HasFields<T>, "This type has no FIELDS line");
            type.ownFields = &T::template OwnFields_<>;
            if constexpr (HasShortForm<T>)
                type.fromText = [](void* value, std::string_view text) -> bool { return static_cast<T*>(value)->FromShort(text); };
            if constexpr (HasKindNames<T>) type.namedBy = T::NAMED_BY;
            if constexpr (requires(T value) { value.AfterRead(); })
                type.afterRead = [](void* value) { static_cast<T*>(value)->AfterRead(); };
            if constexpr (!std::is_same_v<typename T::FieldsBase_, ::FieldsOwner_>) type.base = &TypeOf<typename T::FieldsBase_>;
        }
    } else if constexpr (requires { Shape<T>::Fill(type); }) {
        Shape<T>::Fill(type);
    }
    return type;
}

}  // namespace describe

template <class T>
const Type& TypeOf() {
    static const Type type = describe::Make<T>();
    return type;
}

// ---- the macros ----

// macro(context, one) for each of up to 128 words. Eight go in one pass; whatever is left asks for another one, and each
// EXPAND reads the whole text again: with a pass for each word, this took a tenth of every compile.
#define FOR_EACH_(macro, context, ...) __VA_OPT__(FOR_EACH_EXPAND_(FOR_EACH_1_(macro, context, __VA_ARGS__)))
#define FOR_EACH_1_(macro, context, one, ...) macro(context, one) __VA_OPT__(FOR_EACH_2_(macro, context, __VA_ARGS__))
#define FOR_EACH_2_(macro, context, one, ...) macro(context, one) __VA_OPT__(FOR_EACH_3_(macro, context, __VA_ARGS__))
#define FOR_EACH_3_(macro, context, one, ...) macro(context, one) __VA_OPT__(FOR_EACH_4_(macro, context, __VA_ARGS__))
#define FOR_EACH_4_(macro, context, one, ...) macro(context, one) __VA_OPT__(FOR_EACH_5_(macro, context, __VA_ARGS__))
#define FOR_EACH_5_(macro, context, one, ...) macro(context, one) __VA_OPT__(FOR_EACH_6_(macro, context, __VA_ARGS__))
#define FOR_EACH_6_(macro, context, one, ...) macro(context, one) __VA_OPT__(FOR_EACH_7_(macro, context, __VA_ARGS__))
#define FOR_EACH_7_(macro, context, one, ...) macro(context, one) __VA_OPT__(FOR_EACH_8_(macro, context, __VA_ARGS__))
#define FOR_EACH_8_(macro, context, one, ...) macro(context, one) __VA_OPT__(FOR_EACH_AGAIN_ FOR_EACH_PARENS_(macro, context, __VA_ARGS__))
#define FOR_EACH_AGAIN_() FOR_EACH_1_
#define FOR_EACH_PARENS_ ()
#define FOR_EACH_EXPAND_(...) FOR_EACH_EXPAND4_(FOR_EACH_EXPAND4_(FOR_EACH_EXPAND4_(FOR_EACH_EXPAND4_(__VA_ARGS__))))
#define FOR_EACH_EXPAND4_(...) FOR_EACH_EXPAND1_(FOR_EACH_EXPAND1_(FOR_EACH_EXPAND1_(FOR_EACH_EXPAND1_(__VA_ARGS__))))
#define FOR_EACH_EXPAND1_(...) __VA_ARGS__

#define FIELD_ENTRY_(Class, member) {#member, offsetof(Class, member), &TypeOf<decltype(Class::member)>},

// FieldsOwner_ names the class whose list this is. Looked up just before it is declared here, it still means the
// base's (or the empty one at global scope): that is how the list finds the one it adds to.
#define FIELDS(Class, ...)                                                           \
public:                                                                              \
    using FieldsBase_ = FieldsOwner_;                                                \
    using FieldsOwner_ = Class;                                                      \
    template <class = void>                                                          \
    static std::span<const Field> OwnFields_() {                                     \
        static const Field list[] = {FOR_EACH_(FIELD_ENTRY_, Class, __VA_ARGS__){}}; \
        return {list, std::size(list) - 1};                                          \
    }

#define FIELDS_OF(Struct, ...)                                                          \
    template <>                                                                         \
    struct OutsideFields<Struct> {                                                      \
        static std::span<const Field> OwnFields_() {                                    \
            static const Field list[] = {FOR_EACH_(FIELD_ENTRY_, Struct, __VA_ARGS__)}; \
            return list;                                                                \
        }                                                                               \
    };

#define ENUM_ENTRY_(Enum, member) {#member, static_cast<int64_t>(Enum::member)},
#define ENUM_NAMES(Enum, ...)                                                           \
    inline std::span<const EnumName> EnumNamesOf_(Enum) {                               \
        static constexpr EnumName list[] = {FOR_EACH_(ENUM_ENTRY_, Enum, __VA_ARGS__)}; \
        return list;                                                                    \
    }

FIELDS_OF(Vec2, x, y)
FIELDS_OF(Vec3, x, y, z)
FIELDS_OF(Vec4, x, y, z, w)
FIELDS_OF(Color, r, g, b, a)
FIELDS_OF(Rect, x, y, w, h)
