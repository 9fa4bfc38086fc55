/*
 * Runs numbered jobs on several threads, the calling one among them, and raises their errors
 * together at the end.
 */
#include "builder/Parallel.h"

#include <atomic>
#include <mutex>
#include <set>
#include <stdexcept>
#include <string>
#include <thread>
#include <vector>

namespace builder {

void InParallel(size_t count, const std::function<void(size_t)>& work) {
    std::atomic<size_t> next = 0;
    std::mutex mutex;
    std::set<std::string> errors;
    auto run = [&] {
        // The counter hands each number to one thread only.
        for (size_t i; (i = next++) < count;) {
            try {
                work(i);
            } catch (const std::exception& error) {
                // A failed job doesn't stop the rest. The set sorts the messages and drops
                // repeated ones, so their order doesn't hang on timing.
                std::lock_guard lock(mutex);
                errors.insert(error.what());
            }
        }
    };
    {
        // The threads are joined where this block ends; after it, errors can be read without the
        // lock.
        std::vector<std::jthread> threads;
        for (size_t i = 1; i < std::min<size_t>(count, std::thread::hardware_concurrency()); ++i) threads.emplace_back(run);
        run();
    }
    if (errors.empty()) return;
    std::string all;
    for (auto& error : errors) all += (all.empty() ? "" : "\n") + error;
    throw std::runtime_error(all);
}

}  // namespace builder
