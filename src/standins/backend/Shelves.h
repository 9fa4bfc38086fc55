#pragma once
#include <optional>
#include <string>
#include <vector>

#include "engine/base/Json.h"

struct sqlite3;

namespace standins {

// What the backend keeps: records as JSON, each under a name on a shelf, in one database file. Raises when the disk fails.
class Shelves {
public:
    explicit Shelves(const std::string& file);  // empty: in memory
    ~Shelves();
    Shelves(const Shelves&) = delete;

    template <class T>
    std::optional<T> Get(const std::string& shelf, const std::string& name) {
        auto rows = Run("SELECT json FROM records WHERE shelf = ? AND name = ?", {shelf, name});
        return rows.empty() ? std::nullopt : std::optional(JsonUtils::ToObject<T>(rows[0]));
    }
    template <class T>
    void Put(const std::string& shelf, const std::string& name, const T& record) {
        Run("REPLACE INTO records VALUES (?, ?, ?)", {shelf, name, JsonUtils::ToJson(record)});
    }
    void Remove(const std::string& shelf, const std::string& name) {
        Run("DELETE FROM records WHERE shelf = ? AND name = ?", {shelf, name});
    }
    std::vector<std::string> Names(const std::string& shelf) { return Run("SELECT name FROM records WHERE shelf = ?", {shelf}); }

    // All that the work changes is on the disk when this returns, or none of it when this raises.
    template <class Work>
    auto AtOnce(Work work) {
        Run("BEGIN IMMEDIATE");
        try {
            auto result = work();
            Run("COMMIT");
            return result;
        } catch (...) {
            Run("ROLLBACK");
            throw;
        }
    }

private:
    std::vector<std::string> Run(const char* sql, const std::vector<std::string>& values = {});  // the first column

    sqlite3* database_ = nullptr;
};

}  // namespace standins
