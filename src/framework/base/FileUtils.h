#pragma once
#include <optional>
#include <string>

#include "engine/base/Json.h"

// The save: whole records as JSON under fixed keys. What is written survives the process, see Store.
class FileUtils {
public:
    template <class T>
    static void SaveData(const std::string& key, const T& record) {
        if constexpr (std::is_convertible_v<T, std::string>) SaveText(key, record);
        else SaveText(key, JsonUtils::ToJson(record));
    }
    static std::optional<std::string> ReadData(const std::string& key);
    static void DeleteData(const std::string& key);

    // The record under the key, or nothing when there is none. What can't be read any more costs only itself: a member gets its
    // default, and the record as it was is kept under a second key. One that is no record at all reads as nothing.
    template <class T>
    static std::optional<T> ReadData(const std::string& key) {
        T record;
        if (!Read(key, &record, TypeOf<T>())) return std::nullopt;
        return record;
    }
    template <class T>
    static T ReadOrNew(const std::string& key) {
        return ReadData<T>(key).value_or(T());
    }

    // Lower-case hexadecimal digits. Characters outside ASCII count as question marks.
    static std::string GetHashFromData_SHA256(const std::string& text);
    static std::optional<std::string> GetMD5HashFromFile(const std::string& path);  // nothing when it can't be read

private:
    static void SaveText(const std::string& key, std::string text);
    static bool Read(const std::string& key, void* record, const Type& type);
};
