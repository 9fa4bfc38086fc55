#pragma once
#include "engine/base/Action.h"

class Node;

namespace cases {

class DecodePanel;

// What comes and goes softly in a case: the notebook, which covers the close-ups while none is open, and whatever gives way to
// something else in its place.
class CaseFades {
public:
    explicit CaseFades(DecodePanel& panel) : panel_(panel) {}

    void RepairMask(const Node& scene, const Node& closeUps);  // frames and notebook lie where these two do

    // ---- the notebook ----
    void Cover(Action<> covered = {});
    void CoverAtOnce();
    void Uncover();

    // ---- what is seen there just now gives way to what comes ----
    void BlendRoom(const Node& rooms);
    void BlendCloseUps(const Node& closeUps);

private:
    void FadeNotebook(float opacity, Action<> then);
    bool FadeAway(const Node& area, float opacity);

    DecodePanel& panel_;
};

}  // namespace cases
