#pragma once
#include <string>

#include "doors/Skin.h"
#include "engine/scene/Node.h"

// Shows the player's own detective, or the default one until there is one. Beside a Skeleton it dresses that, which goes on
// with its animation; on a bare node it stands a still figure there, which stays sharp in close-ups.
class OwnDetective : public Component {
public:
    void Started() override;

    FIELDS(OwnDetective, pose, mood, headless)

private:
    int pose = POSE_STANDING;
    std::string mood = "plain";
    bool headless = false;  // for a Skeleton
};
