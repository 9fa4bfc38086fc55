#pragma once
#include <cstdint>
#include <optional>
#include <string>
#include <type_traits>
#include <variant>
#include <vector>

#include "toolkit/core/Errors.h"

namespace toolkit {

// Named values in the order in which they were added: what an object stores of itself, and is restored from.
class KeyedRecord {
public:
    // The first stands for a value that is stored as absent.
    using Value = std::variant<std::monostate, int32_t, float, double, std::string, std::vector<float>, std::vector<double>>;

    void Add(std::string key, Value value) {
        if (Find(key)) throw SerializationError("The record has a value under \"" + key + "\" already.");
        values_.emplace_back(std::move(key), std::move(value));
    }

    // int32_t, float, double and std::string. Any number serves as a float or a double.
    template <class T>
    T Get(const std::string& key) const {
        return std::visit([&](const auto& value) -> T {
            using Stored = std::remove_cvref_t<decltype(value)>;
            if constexpr (std::is_same_v<Stored, T>) return value;
            else if constexpr (std::is_floating_point_v<T> && std::is_arithmetic_v<Stored>) return static_cast<T>(value);
            else throw SerializationError("The value under \"" + key + "\" is of another kind.");
        }, At(key));
    }
    // The same for a value that may be stored as absent.
    template <class T>
    std::optional<T> GetOptional(const std::string& key) const {
        if (std::holds_alternative<std::monostate>(At(key))) return std::nullopt;
        return Get<T>(key);
    }

    const std::vector<std::pair<std::string, Value>>& Values() const { return values_; }

private:
    const Value* Find(const std::string& key) const {
        for (auto& [name, value] : values_)
            if (name == key) return &value;
        return nullptr;
    }
    const Value& At(const std::string& key) const {
        if (const Value* value = Find(key)) return *value;
        throw SerializationError("The record has no value under \"" + key + "\".");
    }

    std::vector<std::pair<std::string, Value>> values_;
};

}  // namespace toolkit
