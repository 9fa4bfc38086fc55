/*
 * Spreads numbered work over threads that draw batches from a shared counter, the caller's thread
 * among them. The errors' texts are gathered in a set, so the same message appears once.
 */
#include "builder/files/Parallel.h"

#include <atomic>
#include <mutex>
#include <set>
#include <stdexcept>
#include <string>
#include <thread>
#include <vector>

namespace builder {

void InParallel(size_t count, const std::function<void(size_t)>& work, size_t batch) {
    std::atomic<size_t> next = 0;
    std::mutex mutex;
    std::set<std::string> errors;
    auto run = [&] {
        for (size_t start; (start = next.fetch_add(batch)) < count;) {
            for (size_t i = start; i < std::min(start + batch, count); ++i) {
                try {
                    work(i);
                } catch (const std::exception& error) {
                    std::lock_guard lock(mutex);
                    errors.insert(error.what());
                }
            }
        }
    };
    {
        // The threads join at the end of this block, before `errors` is read without the lock.
        std::vector<std::jthread> threads;
        // 100 items in batches of 32 start at most three threads, as 3 * 32 < 100; the caller is
        // the fourth.
        for (size_t i = 1; i < std::thread::hardware_concurrency() && i * batch < count; ++i) threads.emplace_back(run);
        run();
    }
    if (errors.empty()) return;
    std::string all;
    for (auto& error : errors) all += (all.empty() ? "" : "\n") + error;
    throw std::runtime_error(all);
}

}  // namespace builder
