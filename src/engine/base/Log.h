#pragma once
#include <exception>
#include <string>
#include <string_view>

// The program's log: one line an entry on standard error, and to whoever listens.
namespace Log {

enum class Level { Info, Warning, Error, Exception };

struct Entry {
    Level level;
    std::string message;
    std::string trace;  // where it was raised, for errors and exceptions
};

void Info(std::string_view message);
void Warning(std::string_view message);
void Error(std::string_view message);
// An error that ended the callback named by `place`.
void Exception(std::string_view place, const std::exception& error);

// Every entry also reaches the listener, on the thread that wrote it, and none once StopListening has returned. Entries that
// a listener itself writes don't.
using Listener = void (*)(const Entry&, void* context);
void Listen(Listener listener, void* context);
void StopListening(Listener listener, void* context);

}  // namespace Log

// Runs game code that the engine calls: an error ends this one call, is logged with its place, and the frame goes on.
template <class F>
bool Guarded(std::string_view place, F&& function) {
    try {
        function();
        return true;
    } catch (const std::exception& error) {
        Log::Exception(place, error);
        return false;
    }
}
