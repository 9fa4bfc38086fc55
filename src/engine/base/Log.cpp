/*
 * Prints messages and hands them to listeners. The four public functions go through Write, which
 * prints first, then tells each listener on the same thread. Information goes where InfoFile
 * points it, the rest to standard error; traces reach only the listeners. The list and the output
 * have a lock each.
 */
#include "engine/base/Log.h"

#include <cxxabi.h>
#include <execinfo.h>

#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <mutex>
#include <utility>
#include <vector>

#include "engine/base/InfoFile.h"

namespace Log {
namespace {

// Listeners come and go with sessions; the list itself is shared by all threads that write. The lock is held while they are
// told, so that none hears anything once it has stopped listening.
struct Listeners {
    // Recursive because a listener may call Listen or StopListening while its thread already holds
    // the lock.
    std::recursive_mutex lock;
    std::vector<std::pair<Listener, void*>> list;
};
// Made at first use, so static constructors elsewhere can log too.
Listeners& TheListeners() {
    static Listeners listeners;
    return listeners;
}

struct InfoOutput {
    std::mutex lock;
    std::FILE* file = stderr;
};
InfoOutput& TheInfoOutput() {
    static InfoOutput output;
    return output;
}

std::string Trace() {
    void* frames[32];
    int count = backtrace(frames, 32);
    char** symbols = backtrace_symbols(frames, count);
    std::string trace;
    for (int i = 3; i < count && symbols; ++i) {
        std::string line = symbols[i];
        size_t open = line.find('('), plus = line.find('+', open);
        // In game(_Z3Foov+0x1a) the name lies between the bracket and the plus. With (+0x1a) there
        // is none, and the line stays whole.
        if (open != std::string::npos && plus != std::string::npos && plus > open + 1) {
            int status = 0;
            std::string name = line.substr(open + 1, plus - open - 1);
            if (char* plain = abi::__cxa_demangle(name.c_str(), nullptr, nullptr, &status)) {
                name = plain;
                std::free(plain);
            }
            line = name;
        }
        trace += line + "\n";
    }
    // The strings lie in the same block as the array, so one free is enough.
    std::free(symbols);
    return trace;
}

void Write(Level level, std::string message, std::string trace = {}) {
    // Indexed by level, so the order must match that of Level.
    static constexpr const char* NAMES[] = {"", "warning: ", "error: ", "exception: "};
    if (level == Level::Info) {
        std::lock_guard hold(TheInfoOutput().lock);
        std::fprintf(TheInfoOutput().file, "%s\n", message.c_str());
    } else {
        std::fprintf(stderr, "%s%s\n", NAMES[static_cast<int>(level)], message.c_str());
    }

    // A message logged by a listener is printed but not told, or the two would call each other
    // endlessly.
    thread_local bool telling = false;
    if (telling) return;
    std::lock_guard hold(TheListeners().lock);
    // A copy, as a listener may change the list during the loop.
    auto list = TheListeners().list;
    telling = true;
    Entry entry{level, std::move(message), std::move(trace)};
    for (auto& [listener, context] : list) listener(entry, context);
    telling = false;
}

}  // namespace

void Info(std::string_view message) { Write(Level::Info, std::string(message)); }
void Warning(std::string_view message) { Write(Level::Warning, std::string(message)); }
void Error(std::string_view message) { Write(Level::Error, std::string(message), Trace()); }
void Exception(std::string_view place, const std::exception& error) {
    Write(Level::Exception, std::string(place) + ": " + error.what(), Trace());
}

void Listen(Listener listener, void* context) {
    std::lock_guard hold(TheListeners().lock);
    TheListeners().list.emplace_back(listener, context);
}

// Both listener and context must match. It waits while another thread is telling.
void StopListening(Listener listener, void* context) {
    std::lock_guard hold(TheListeners().lock);
    std::erase(TheListeners().list, std::pair{listener, context});
}

InfoFile::InfoFile(const std::string& file) {
    std::FILE* opened = std::fopen(file.c_str(), "w");
    // Information then stays on standard error.
    if (!opened) return;
    std::setvbuf(opened, nullptr, _IOLBF, 0);
    std::lock_guard hold(TheInfoOutput().lock);
    TheInfoOutput().file = opened;
}

InfoFile::~InfoFile() {
    // Under the lock no thread is still writing to the file when it is closed.
    std::lock_guard hold(TheInfoOutput().lock);
    std::FILE* file = std::exchange(TheInfoOutput().file, stderr);
    if (file != stderr) std::fclose(file);
}

}  // namespace Log
