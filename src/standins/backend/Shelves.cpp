#include "standins/backend/Shelves.h"

#include <sqlite3.h>

#include <memory>
#include <stdexcept>

namespace standins {

Shelves::Shelves(const std::string& file) {
    sqlite3_open(file.empty() ? ":memory:" : file.c_str(), &database_);
    sqlite3_busy_timeout(database_, 2000);
    try {
        Run("CREATE TABLE IF NOT EXISTS records (shelf TEXT, name TEXT, json TEXT, PRIMARY KEY (shelf, name))");
    } catch (...) {
        sqlite3_close(database_);
        throw;
    }
}

Shelves::~Shelves() { sqlite3_close(database_); }

std::vector<std::string> Shelves::Run(const char* sql, const std::vector<std::string>& values) {
    sqlite3_stmt* statement = nullptr;
    if (sqlite3_prepare_v2(database_, sql, -1, &statement, nullptr) != SQLITE_OK) throw std::runtime_error(sqlite3_errmsg(database_));
    std::unique_ptr<sqlite3_stmt, decltype(&sqlite3_finalize)> ends(statement, &sqlite3_finalize);
    for (int place = 0; const std::string& value : values)
        sqlite3_bind_text(statement, ++place, value.data(), static_cast<int>(value.size()), SQLITE_STATIC);

    std::vector<std::string> column;
    int result = 0;
    while ((result = sqlite3_step(statement)) == SQLITE_ROW)
        column.emplace_back(reinterpret_cast<const char*>(sqlite3_column_text(statement, 0)));
    if (result != SQLITE_DONE) throw std::runtime_error(sqlite3_errmsg(database_));
    return column;
}

}  // namespace standins
