#pragma once
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/base/Ref.h"

// The save: texts, whole and real numbers by key. A write is a write to memory; what changed reaches the disk together,
// all or nothing, within a second, and at Flush. Killing the process at any moment leaves the last whole state.
class Store : public Object {
public:
    Store();
    ~Store() override;

    bool Has(const std::string& key) const;
    std::optional<std::string> GetText(const std::string& key) const;
    int GetInt(const std::string& key, int otherwise = 0) const;
    float GetFloat(const std::string& key, float otherwise = 0) const;
    void SetText(const std::string& key, std::string value);
    void SetInt(const std::string& key, int value);
    void SetFloat(const std::string& key, float value);
    void Delete(const std::string& key);
    void DeleteAll();
    void Flush();  // returns when it is on the disk

    // A record that can't be read: kept under "KEY.damaged" and taken away here, so that a fresh one can be made.
    void SetAside(const std::string& key);
    std::vector<std::string> Keys() const;

private:
    struct Inside;
    std::unique_ptr<Inside> inside_;
};
