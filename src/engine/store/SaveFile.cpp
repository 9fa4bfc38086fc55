/*
 * Keeps the save as a map in memory and mirrors it in one SQLite table. The constructor reads the
 * table into values_; after that Write changes the map first and the table second, so the map is
 * right even while the disk refuses. ResultOf folds SQLite's codes into three: fine, damaged,
 * which leads to Renew and a new file, and failed, which leaves the file in place. The flags
 * readable_, damaged_ and behind_ carry the outcome to the next Write and choose how much it has
 * to write.
 */
#include "engine/store/SaveFile.h"

#include <sqlite3.h>

#include <filesystem>
#include <set>
#include <utility>

#include "engine/base/Log.h"

namespace fs = std::filesystem;

namespace {

constexpr const char *DAMAGED = ".damaged", *NEW = ".new", *WAL = "-wal";  // behind the file's name
// value has no declared type, so SQLite stores an int, a float or a text as it is bound, and
// ReadAll can tell them apart. In a TEXT column 5 would come back as a text.
constexpr const char* CREATE = "CREATE TABLE IF NOT EXISTS records (key TEXT PRIMARY KEY, value)";

class Statement {
public:
    Statement(sqlite3* db, const char* sql) : error_(sqlite3_prepare_v2(db, sql, -1, &handle_, nullptr)) {}
    ~Statement() { sqlite3_finalize(handle_); }
    Statement(const Statement&) = delete;
    operator sqlite3_stmt*() const { return handle_; }

    int Step() { return handle_ ? sqlite3_step(handle_) : error_; }
    std::string Text(int column) const {
        auto* text = static_cast<const char*>(sqlite3_column_blob(handle_, column));
        return text ? std::string(text, sqlite3_column_bytes(handle_, column)) : std::string();
    }

private:
    // Must stand before error_: the prepare call that sets error_ also fills handle_, and members
    // are set up in this order. The other way round nullptr would wipe out the handle.
    sqlite3_stmt* handle_ = nullptr;
    int error_;
};

// SQLite doesn't copy the text, so it has to outlive the step that uses it.
void Bind(sqlite3_stmt* statement, int place, const std::string& text) {
    sqlite3_bind_text64(statement, place, text.data(), text.size(), SQLITE_STATIC, SQLITE_UTF8);
}

}  // namespace

SaveFile::SaveFile(std::string path) : path_(std::move(path)) {
    std::error_code ignored;
    fs::create_directories(fs::path(path_).parent_path(), ignored);
    if (!fs::exists(path_, ignored)) fs::rename(path_ + NEW, path_, ignored);  // the game was killed while it renewed the file
    Result result = Open(path_);
    if (result == Result::fine) result = ReadAll();
    if (result == Result::damaged) {
        Log::Error("The save is damaged (" + error_ + "). " + std::to_string(values_.size()) +
                   " records could be read; the file is kept as " + path_ + DAMAGED);
        damaged_ = behind_ = true;
        // Brings no changes of its own: with damaged_ set it goes to Renew. If that fails, behind_
        // keeps the trouble from being logged a second time.
        Write({});
    } else if (result == Result::failed && Statement(db_, "SELECT 1 FROM records").Step() == SQLITE_ERROR) {
        Log::Error("The game can't be saved yet: " + error_);  // a new one, on a full disk
        behind_ = true;
    } else if (result == Result::failed) {
        Log::Error("The save can't be opened, so this game won't be kept: " + path_ + ": " + error_);
        readable_ = false;
    }
}

SaveFile::~SaveFile() { sqlite3_close(db_); }

int SaveFile::Run(const char* sql) { return sqlite3_exec(db_, sql, nullptr, nullptr, nullptr); }

// Copies the error's text at once, since the next call on db_ may replace it. The low byte is the
// primary code: 266, SQLITE_IOERR_READ, gives 10, SQLITE_IOERR, and so failed.
SaveFile::Result SaveFile::ResultOf(int code) {
    switch (code & 0xFF) {
        case SQLITE_OK:
        case SQLITE_ROW:
        case SQLITE_DONE: return Result::fine;
        // The statements are right, so when one doesn't fit the file, the file is wrong.
        case SQLITE_CORRUPT:
        case SQLITE_NOTADB:
        case SQLITE_ERROR:
        case SQLITE_CONSTRAINT:
        case SQLITE_MISMATCH:
        case SQLITE_TOOBIG: error_ = sqlite3_errmsg(db_); return Result::damaged;
        default: error_ = sqlite3_errmsg(db_); return Result::failed;
    }
}

SaveFile::Result SaveFile::Open(const std::string& path) {
    int code = sqlite3_open_v2(path.c_str(), &db_, SQLITE_OPEN_READWRITE | SQLITE_OPEN_CREATE | SQLITE_OPEN_NOMUTEX, nullptr);
    if (code != SQLITE_OK) return ResultOf(code);
    sqlite3_busy_timeout(db_, 1000);  // the game that ran before may still be closing it
    // Exclusive comes before WAL: SQLite then keeps the log's index in its own memory and makes no
    // -shm file, so the -wal file is all that has to move along with the save.
    Run("PRAGMA locking_mode = EXCLUSIVE; PRAGMA synchronous = FULL; PRAGMA journal_mode = WAL");
    sqlite3_busy_timeout(db_, 0);
    return ResultOf(Run(CREATE));
}

SaveFile::Result SaveFile::ReadAll() {
    Result result = Result::fine;
    auto note = [&](int code) {
        if (Result now = ResultOf(code); now != Result::fine) result = now;
    };
    {
        Statement check(db_, "PRAGMA integrity_check(1)");
        note(check.Step());
        if (result == Result::fine && check.Text(0) != "ok") {
            std::string report = check.Text(0);
            // Without a line break rfind gives npos, npos + 1 is 0, and the whole report stays.
            error_ = report.substr(report.rfind('\n') + 1);
            result = Result::damaged;
        }
    }
    // From both ends and record by record, so that a damaged place hides as little as possible.
    std::set<sqlite3_int64> rows;
    // If rows 40 to 50 of 100 can't be reached, the first pass finds 1 to 39 and the second 100
    // down to 51.
    for (auto* sql : {"SELECT rowid FROM records ORDER BY rowid", "SELECT rowid FROM records ORDER BY rowid DESC"}) {
        Statement list(db_, sql);
        int code;
        while ((code = list.Step()) == SQLITE_ROW) rows.insert(sqlite3_column_int64(list, 0));
        note(code);
    }
    Statement record(db_, "SELECT key, value FROM records WHERE rowid = ?");
    for (auto row : rows) {
        sqlite3_reset(record);
        sqlite3_bind_int64(record, 1, row);
        int code = record.Step();
        note(code);
        if (code != SQLITE_ROW) continue;
        SavedValue& value = values_[record.Text(0)];
        switch (sqlite3_column_type(record, 1)) {
            case SQLITE_INTEGER: value = sqlite3_column_int(record, 1); break;
            case SQLITE_FLOAT: value = static_cast<float>(sqlite3_column_double(record, 1)); break;
            default: value = std::make_shared<const std::string>(record.Text(1));
        }
    }
    return result;
}

// The damaged file goes only when all that could be read of it stands in a new one.
SaveFile::Result SaveFile::Renew() {
    std::error_code ignored;
    const std::string made = path_ + NEW;
    auto clear = [&] {
        for (auto* part : {"", WAL}) fs::remove(made + part, ignored);
    };
    clear();
    sqlite3* old = std::exchange(db_, nullptr);
    Result result = Open(made);
    if (result == Result::fine) result = WriteAll(values_, true);
    sqlite3_close(db_);
    // Closing the last connection moves the log into the file and removes the log. If it is still
    // there, the file alone may lack records and must not take the old one's place.
    if (result == Result::fine && fs::exists(made + WAL, ignored)) result = Result::failed;  // no room to close it
    damaged_ = result != Result::fine;
    if (damaged_) {
        clear();
        db_ = old;
        return result;
    }
    sqlite3_close(old);
    // The log goes first. Were the game killed with the old file moved and its log still here, the
    // constructor would put the new file beside that log, and SQLite would take the two for a
    // pair.
    for (auto* part : {WAL, ""}) fs::rename(path_ + part, path_ + DAMAGED + part, ignored);
    fs::rename(made, path_, ignored);
    return Open(path_);
}

void SaveFile::Write(const SavedValues& changes) {
    for (auto& [key, value] : changes) {
        if (value.index() == 0) values_.erase(key);
        else values_[key] = value;
    }
    if (!readable_) return;
    // A write that failed was rolled back, and its changes stand in values_ alone. If a = 1 failed
    // and b = 2 comes next, the table is emptied and gets both.
    Result result = damaged_ ? Renew() : behind_ ? WriteAll(values_, true) : WriteAll(changes, false);
    if (result != Result::fine && !behind_) Log::Error("The game can't be saved: " + error_);
    if (result == Result::damaged && !damaged_) result = Renew();
    behind_ = result != Result::fine;
}

SaveFile::Result SaveFile::WriteAll(const SavedValues& values, bool instead) {
    int code = instead ? Run(CREATE) : SQLITE_OK;
    if (code == SQLITE_OK) code = Run("BEGIN IMMEDIATE");
    if (code == SQLITE_OK && instead) code = Run("DELETE FROM records");
    if (code == SQLITE_OK) {
        Statement put(db_, "INSERT INTO records VALUES (?, ?) ON CONFLICT (key) DO UPDATE SET value = excluded.value");
        Statement remove(db_, "DELETE FROM records WHERE key = ?");
        for (auto& [key, value] : values) {
            Statement& statement = value.index() == 0 ? remove : put;
            sqlite3_reset(statement);
            Bind(statement, 1, key);
            if (auto* number = std::get_if<int>(&value)) sqlite3_bind_int(statement, 2, *number);
            if (auto* number = std::get_if<float>(&value)) sqlite3_bind_double(statement, 2, *number);
            if (auto* text = std::get_if<std::shared_ptr<const std::string>>(&value)) Bind(statement, 2, **text);
            code = statement.Step();
            if (code != SQLITE_DONE) break;
        }
    }
    if (code == SQLITE_OK || code == SQLITE_DONE) code = Run("COMMIT");
    Result result = ResultOf(code);
    // SQLite ends the transaction by itself after some errors, such as a full disk, so it is asked
    // whether one is still open. ResultOf comes before this, while the error's text is still
    // there.
    if (!sqlite3_get_autocommit(db_)) Run("ROLLBACK");
    return result;
}
