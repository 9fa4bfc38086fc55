#pragma once
#include <cstddef>
#include <functional>

namespace builder {

// Calls `work` with 0 .. count - 1 on all processors. Errors don't stop the others; they are raised together at the end.
// Short work is handed out in batches, since starting a thread costs more.
void InParallel(size_t count, const std::function<void(size_t)>& work, size_t batch = 1);

}  // namespace builder
