#pragma once
#include <functional>
#include <map>
#include <mutex>
#include <set>

#include "builder/files/Files.h"

namespace builder {

// The folder that the game reads, and in it the results of earlier builds, each under the hash of all it was made from.
// So nothing is made twice, and nothing old is taken for new. What a build places is seen by the game all at once, when
// Finish is called: a build that fails changes nothing. Can be used from several threads; a second builder waits until the
// first is done.
class Output {
public:
    // Results are also kept in `shared`, unless that is empty, for the builds of other folders.
    explicit Output(const Path& folder, const Path& shared = {});
    ~Output();
    Output(const Output&) = delete;

    // The file with the result that belongs to `key`; `make` gives its bytes when there is none yet.
    Path Made(uint64_t key, const std::function<std::string()>& make);

    // Gives a result of Made, or bytes, a name for the game.
    void Place(const std::string& name, const Path& made);
    void Write(const std::string& name, const std::string& bytes);

    // How many bytes were placed under names that begin so.
    uint64_t SizeOf(const std::string& beginning) const;

    // Removes whatever this build neither made nor placed.
    void Finish();

private:
    Path folder, results, shared;
    std::mutex mutex;
    std::once_flag begun;  // to make what no earlier build had made
    std::set<Path> used;
    std::map<std::string, Path> placed;
    int lock;
};

}  // namespace builder
