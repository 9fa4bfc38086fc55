#pragma once
#include <optional>
#include <string>

#include "engine/scene/Component.h"

// Which game a host program wants to start: "map#archive" or "map#archive#parameter".
struct GameInfo {
    int64_t Map = 0;
    int64_t Archive = 0;
    std::optional<std::string> Param;

    // Nothing, and an error in the log, when the text is something else.
    static std::optional<GameInfo> Create(const std::string& param);
};

// For a host program that starts a game by name: it finds this component under the name of its node.
class AbsGameEntrance : public Component {
public:
    void Woken() override;
    void StartGame(const std::string& param) { StartGame(GameInfo::Create(param)); }
    virtual void StartGame(const std::optional<GameInfo>& info) = 0;
    FIELDS(AbsGameEntrance)
};
