#include "engine/base/PlayCommand.h"

namespace {
// Filled before main() by the PLAY_COMMAND lines, only read from then on.
std::vector<PlayCommand>& Commands() {
    static std::vector<PlayCommand> commands;
    return commands;
}
}  // namespace

const std::vector<PlayCommand>& PlayCommand::All() { return Commands(); }

bool PlayCommand::Register(const PlayCommand& command) {
    Commands().push_back(command);
    return true;
}
