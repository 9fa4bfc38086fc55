#pragma once
#include <atomic>
#include <map>
#include <memory>
#include <string>
#include <variant>

struct sqlite3;

// A value of the save. Texts are shared: handing one to the thread that writes costs nothing. Nothing: deleted.
using SavedValue = std::variant<std::monostate, int, float, std::shared_ptr<const std::string>>;
using SavedValues = std::map<std::string, SavedValue>;

// The save on the disk, one SQLite table. Belongs to one running game: a second one can't open it.
class SaveFile {
public:
    // Reads it. What can be read of a damaged file goes into a fresh one, and the old one is renamed to FILE.damaged.
    explicit SaveFile(std::string path);
    ~SaveFile();

    // What the file holds, or will hold as soon as the disk lets it.
    const SavedValues& Values() const { return values_; }

    // All of them or none. What can't be written is tried again with the next changes.
    void Write(const SavedValues& changes);
    bool IsWritten() const { return readable_ && !behind_; }  // from any thread

private:
    enum class Result { fine, damaged, failed };

    Result Open(const std::string& path);
    Result ReadAll();
    Result WriteAll(const SavedValues& changes, bool instead);
    Result Renew();
    int Run(const char* sql);
    Result ResultOf(int code);

    std::string path_;
    sqlite3* db_ = nullptr;
    SavedValues values_;
    std::string error_;
    bool readable_ = true;              // a file that couldn't be read must not be written over
    bool damaged_ = false;              // the file is, and nothing has taken its place yet
    std::atomic<bool> behind_ = false;  // the last changes didn't reach the file
};
