#pragma once
#include <string>

#include "doors/Skin.h"
#include "engine/scene/Node.h"

namespace cases {

// Puts the player's own detective into a comic. Beside a Skeleton it dresses that, which goes on with its animation; on a bare
// node it stands a still figure there, which stays sharp in close-ups.
class ComicDetective : public Component {
public:
    void Started() override;

    FIELDS(ComicDetective, pose, mood)

private:
    int pose = POSE_STANDING;
    std::string mood = "plain";
};

}  // namespace cases
