#pragma once
#include "cases/engine/panel/CaseViews.h"

namespace cases {

class DecodeCtrlBase;

// The small signs at things of a scene: a door is open or locked, somebody has something to say.
class ThingMarks {
public:
    explicit ThingMarks(DecodeCtrlBase& scene) : scene_(scene) {}

    void Restore();  // as they were saved
    void MarkSpeaker(JqTrigger* speaker, bool show);
    void MarkDoor(JqTrigger* door, bool open);

private:
    DecodeCtrlBase& scene_;
    OrderedMap<int, Ref<DialogMark>> dialogMarkPair;  // by trigger
    OrderedMap<int, Ref<DoorMark>> doorMarkPair;
};

}  // namespace cases
