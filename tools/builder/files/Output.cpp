/*
 * Keeps results in ".made" under their keys and gives them names in the output folder by hard
 * links. Made and Write fill the store while the build runs, and Place only notes names. Finish
 * then links the names and deletes files that are not in `used`. One mutex guards `used` and
 * `placed` during the build; SizeOf and Finish take no lock, so they belong after the threads are
 * done.
 */
#include "builder/files/Output.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <cstdio>
#include <vector>

#include "builder/files/Problem.h"

namespace builder {

namespace fs = std::filesystem;

Output::Output(const Path& folder, const Path& shared) : folder(folder), results(folder / ".made"), shared(shared) {
    // Finish deletes files it doesn't know, so a filled folder without ".made" is refused before
    // anything is created in it.
    if (fs::exists(folder) && !fs::is_empty(folder) && !fs::exists(results))
        throw Problem(folder.string(), 0, "has files that no builder made; a build needs a folder of its own");
    fs::create_directories(results);
    Path file = results / "lock";
    lock = open(file.c_str(), O_CREAT | O_RDWR | O_CLOEXEC, 0644);
    if (lock < 0) throw Problem(folder.string(), 0, "can't be written");
    // Blocks while another builder holds the lock; closing the descriptor in the destructor
    // releases it.
    flock(lock, LOCK_EX);
    // Otherwise Finish would delete the lock file as a leftover.
    used.insert(file);
}

Output::~Output() { close(lock); }

Path Output::Made(uint64_t key, const std::function<std::string()>& make) {
    Path path = results / Hex(key);
    if (!fs::exists(path)) {
        std::error_code error;
        Path known = shared / Hex(key);
        // Fails when the shared folder lacks this result or lies on another file system; then it
        // is made here.
        if (!shared.empty()) fs::create_hard_link(known, path, error);
        if (shared.empty() || error) {
            std::call_once(begun, [] { puts("Making the content; all of it takes half a minute"), fflush(stdout); });
            WriteFile(path, make());
            if (!shared.empty()) {
                fs::create_directories(shared, error);
                fs::create_hard_link(path, known, error);
            }
        }
    }
    // Taken only now, so that several threads can run `make` at the same time.
    std::lock_guard hold(mutex);
    used.insert(path);
    return path;
}

void Output::Place(const std::string& name, const Path& made) {
    std::lock_guard hold(mutex);
    placed[name] = made;
}

void Output::Write(const std::string& name, const std::string& bytes) {
    Place(name, Made(Hash(bytes), [&] { return bytes; }));
}

uint64_t Output::SizeOf(const std::string& beginning) const {
    uint64_t size = 0;
    for (auto& [name, made] : placed)
        if (name.starts_with(beginning)) size += fs::file_size(made);
    return size;
}

void Output::Finish() {
    for (auto& [name, made] : placed) {
        Path path = folder / name;
        used.insert(path);
        std::error_code error;
        // Already the same file on disk, so the link can stay. A missing path sets `error` and
        // goes on below.
        if (fs::equivalent(path, made, error)) continue;
        fs::create_directories(path.parent_path());
        // A hard link can't be created over an existing file.
        fs::remove(path);
        fs::create_hard_link(made, path, error);
        if (error) fs::copy_file(made, path);
    }
    // Gathered first, since deleting while the iterator walks the folder could upset it.
    std::vector<Path> others;
    for (auto& entry : fs::recursive_directory_iterator(folder))
        if (!entry.is_directory() && !used.contains(entry.path())) others.push_back(entry.path());
    for (Path path : others) {
        // Folders go with their last file.
        std::error_code error;
        while (path != folder && fs::remove(path, error)) path = path.parent_path();
    }
    // What no folder uses any more has only the shared folder's own link.
    std::error_code none;
    for (auto& entry : fs::directory_iterator(shared, none))
        if (entry.hard_link_count(none) == 1) fs::remove(entry.path(), none);  // another builder may be tidying, too
}

}  // namespace builder
