#pragma once
#include <functional>
#include <mutex>
#include <set>

#include "builder/Files.h"

namespace builder {

// The folder that the game reads, and in it the results of earlier builds, each under the hash of all it was made from.
// So nothing is made twice, and nothing old is taken for new. What another tree has made is taken from the shared folder. Can be used from several threads; a second builder waits
// until the first is done.
class Output {
public:
    explicit Output(const Path& folder, const Path& shared = {});
    ~Output();
    Output(const Output&) = delete;

    // The file with the result that belongs to `key`; `make` gives its bytes when there is none yet.
    Path Made(uint64_t key, const std::function<std::string()>& make);

    // Puts a file in its place: a result of Made, or bytes.
    void Place(const std::string& name, const Path& made);
    void Write(const std::string& name, std::string_view bytes);

    // Removes everything that wasn't made, placed or written since the start.
    void RemoveOthers() const;

    // How many bytes the files below a folder have.
    uint64_t SizeOf(const std::string& name) const;

private:
    void Keep(const Path& path);

    Path folder, shared;
    std::mutex mutex;
    std::set<Path> kept;
    int lock;
};

}  // namespace builder
