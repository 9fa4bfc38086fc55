#pragma once
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/base/Ref.h"

struct Type;

// The save: texts, whole and real numbers by key. A write is a write to memory. What changed reaches the disk within a
// second, all or nothing, always as it stood at the end of a frame. Killing the process at any moment leaves the last
// whole state. The session's end writes the rest: whoever starts one asks for its store first, so that it ends last.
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
    // A record in JSON, as it stands when it is next read or given to the disk. So all that a frame changed in several
    // records is written together, however often it says so.
    void SetRecord(const std::string& key, std::shared_ptr<const void> record, const Type& type);
    void Delete(const std::string& key);
    void DeleteAll();
    bool IsKept() const;  // false while changes don't reach a disk
    void Flush();         // returns when it is on the disk

    // As if the process were killed now: what isn't on its way to the disk yet never gets there, nor does any later write.
    void Abandon();

    // A record that can't be read, or not all of it: kept under "KEY.damaged" and taken away here, to make room for what its
    // owner goes on with.
    void SetAside(const std::string& key, const std::string& reason);
    std::vector<std::string> Keys() const;

private:
    struct Inside;
    std::unique_ptr<Inside> inside_;
};
