#pragma once
#include <memory>
#include <optional>
#include <stdexcept>
#include <string>
#include <tuple>
#include <type_traits>
#include <utility>

#include "framework/base/ModuleType.h"
#include "framework/base/Value.h"

// Every message and panel is declared once in this folder, with what it takes and answers, so that the compiler checks both
// ends. See docs/doors.md.
//
//     constexpr ModuleMessage<Node*(int pose)> MSG_Skin_Statue{ModuleType::Skin, 22};
//     constexpr Panel<LoseType, std::string> LOSE_PANEL{"LosePanel"};

namespace doors {

template <class T>
constexpr bool IS_OPTIONAL = false;
template <class T>
constexpr bool IS_OPTIONAL<std::optional<T>> = true;

template <class T>
constexpr bool IS_POINTER = std::is_pointer_v<T>;
template <class T>
constexpr bool IS_POINTER<std::shared_ptr<T>> = true;

template <class T>
Value Pack(T value) {
    if constexpr (IS_OPTIONAL<T>) return value ? Pack(*std::move(value)) : Value();
    else return Value(std::move(value));
}

// What was left out, or what nobody answered, reads as an empty T.
template <class T>
T Unpack(const Value& value) {
    if constexpr (std::is_same_v<T, Value>) return value;
    else if constexpr (IS_OPTIONAL<T>) return value ? T(Unpack<typename T::value_type>(value)) : T();
    else return value ? value.As<T>() : T();
}

template <class... A>
struct Arguments {
    static Args Write(A... values) { return Args(std::vector<Value>{Pack<A>(std::move(values))...}); }
    static std::tuple<A...> Read(const Args& args) {
        return [&]<size_t... I>(std::index_sequence<I...>) {
            return std::tuple<A...>{Unpack<A>(args[I])...};
        }(std::index_sequence_for<A...>{});
    }
};

// Of a message whose shape varies.
template <>
struct Arguments<Args> {
    static Args Write(Args args) { return args; }
    static std::tuple<Args> Read(const Args& args) { return {args}; }
};

// A parameter whose type the declaration settles, not the caller.
template <class T>
using Declared = std::type_identity_t<T>;

}  // namespace doors

// A message that answers nothing is a notification; one that answers is a query. The two are numbered apart.
template <class Signature>
struct ModuleMessage;
template <class R, class... A>
struct ModuleMessage<R(A...)> : doors::Arguments<A...> {
    constexpr ModuleMessage(ModuleType module, int id) : module(module), id(id) {}
    ModuleType module;
    int id;
};

struct AnyPanel {
    const char* name;
    std::optional<ModuleType> provider;  // the module that loads its template; none: it is built in
};

// A panel, with what it is shown with. Its Show begins: auto [type, text] = LOSE_PANEL.Read(args);
template <class... A>
struct Panel : AnyPanel, doors::Arguments<A...> {
    constexpr explicit Panel(const char* name, std::optional<ModuleType> provider = {}) : AnyPanel{name, provider} {}

    // Raises when objects of the game were left out: a play script can't write them.
    std::tuple<A...> Read(const Args& args) const {
        size_t index = 0;
        if (((index++ >= args.Count() && doors::IS_POINTER<A>) || ...))
            throw std::logic_error(std::string(name) + " needs more than its name: only the game can show it");
        return doors::Arguments<A...>::Read(args);
    }
};

template <class Signature>
struct PanelMessage;
template <class R, class... A>
struct PanelMessage<R(A...)> : doors::Arguments<A...> {
    constexpr PanelMessage(const AnyPanel& panel, int id) : panel(panel.name), id(id) {}
    const char* panel;
    int id;
};

// A currency has changed. Every module hears it.
constexpr ModuleMessage<void()> MSG_PROFIT_REFRESH{ModuleType::All, -1};
