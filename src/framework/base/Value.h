#pragma once
#include <any>
#include <concepts>
#include <initializer_list>
#include <stdexcept>
#include <string>
#include <variant>
#include <vector>

#include "engine/base/Ref.h"

// One value of a message between modules and panels: nothing, a number, a truth, a text, an object of the game (held
// weakly), or anything else that can be copied: actions, records, lists.
// Numbers and enumerations read as each other; everything else reads only as what it is.
class Value {
public:
    Value() = default;
    Value(std::nullptr_t) {}
    Value(bool value) : held_(value) {}
    Value(const char* text) : held_(std::string(text)) {}
    Value(std::string text) : held_(std::move(text)) {}
    template <class T>
        requires(std::is_arithmetic_v<T> && !std::same_as<T, bool>) || std::is_enum_v<T>
    Value(T number) : held_(ToNumber(number)) {}
    template <class T>
        requires std::derived_from<T, Object>
    Value(T* object) : held_(Ref<Object>(object)) {}
    template <class T>
        requires std::derived_from<T, Object>
    Value(const Ref<T>& object) : held_(Ref<Object>(object)) {}
    template <class T>
        requires(!std::is_arithmetic_v<T> && !std::is_enum_v<T> && !std::is_pointer_v<T> && !std::same_as<T, Value> &&
                 !std::convertible_to<T, std::string>)
    Value(T other) : held_(std::any(std::move(other))) {}

    // Nothing, or an object that is gone.
    bool IsNone() const {
        if (auto* object = std::get_if<Ref<Object>>(&held_)) return !*object;
        return std::holds_alternative<std::monostate>(held_);
    }
    explicit operator bool() const { return !IsNone(); }

    template <class T>
    bool Is() const {
        try {
            As<T>();
            return true;
        } catch (const std::logic_error&) {
            return false;
        }
    }

    // Raises when it holds something else. For pointers and Refs nothing reads as an empty one, for actions too.
    template <class T>
    T As() const {
        if constexpr (std::same_as<T, bool>) {
            if (auto* truth = std::get_if<bool>(&held_)) return *truth;
        } else if constexpr (std::is_arithmetic_v<T> || std::is_enum_v<T>) {
            if (auto* whole = std::get_if<int64_t>(&held_)) return static_cast<T>(*whole);
            if (auto* real = std::get_if<double>(&held_)) return static_cast<T>(*real);
        } else if constexpr (std::same_as<T, std::string>) {
            if (auto* text = std::get_if<std::string>(&held_)) return *text;
        } else if constexpr (std::is_pointer_v<T>) {
            if (IsNone()) return nullptr;
            if (auto* object = std::get_if<Ref<Object>>(&held_))
                if (T wanted = dynamic_cast<T>(object->Get())) return wanted;
        } else {
            if (auto* other = std::any_cast<T>(std::get_if<std::any>(&held_))) return *other;
            if constexpr (std::default_initializable<T>)
                if (IsNone()) return T();
        }
        throw std::logic_error("A message holds something else than it is read as");
    }

private:
    using Held = std::variant<std::monostate, bool, int64_t, double, std::string, Ref<Object>, std::any>;
    template <class T>
    static Held ToNumber(T number) {
        if constexpr (std::is_floating_point_v<T>) return Held(static_cast<double>(number));
        else return Held(static_cast<int64_t>(number));
    }
    Held held_;
};

// The arguments of a message, in the order that its receiver names.
//
//     ShowPanel("TipsPanel", {text, TipsMode::normal});
//     args.Get<std::string>(0); args.Get(2, false);
class Args {
public:
    Args() = default;
    Args(std::initializer_list<Value> values) : values_(values) {}
    explicit Args(std::vector<Value> values) : values_(std::move(values)) {}

    size_t Count() const { return values_.size(); }
    bool IsEmpty() const { return values_.empty(); }
    const Value& operator[](size_t index) const {
        static const Value none;
        return index < values_.size() ? values_[index] : none;
    }
    // Raises when there is no such argument or it is something else.
    template <class T>
    T Get(size_t index) const {
        if (index >= values_.size()) throw std::logic_error("A message has too few arguments");
        return values_[index].As<T>();
    }
    // The same, or `otherwise` when it was left out or is nothing.
    template <class T>
    T Get(size_t index, T otherwise) const {
        return index < values_.size() && values_[index] ? values_[index].As<T>() : otherwise;
    }
    void Add(Value value) { values_.push_back(std::move(value)); }

private:
    std::vector<Value> values_;
};
