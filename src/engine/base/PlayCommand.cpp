#include "engine/base/PlayCommand.h"

#include <algorithm>

namespace {
// Filled before main() by the PLAY_COMMAND lines, only read from then on.
std::vector<PlayCommand>& Commands() {
    static std::vector<PlayCommand> commands;
    return commands;
}
}  // namespace

const std::vector<PlayCommand>& PlayCommand::All() { return Commands(); }

const PlayCommand* PlayCommand::Find(std::string_view name) {
    auto found = std::find_if(All().begin(), All().end(), [&](auto& command) { return command.name == name; });
    return found == All().end() ? nullptr : &*found;
}

bool PlayCommand::Register(const PlayCommand& command) {
    Commands().push_back(command);
    return true;
}
