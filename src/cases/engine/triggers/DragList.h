#pragma once
#include "engine/base/Math.h"
#include "engine/base/Ref.h"

namespace cases {

class JqTrigger;
struct DecodeClipData;

// The one thing that follows the finger on a trigger.
class DragList {
public:
    void Add(JqTrigger* item, JqTrigger* limit, bool endReset, bool moveScene);
    void Follow(Vec2 point);
    void Release();
    JqTrigger* Item() const { return item_.Get(); }
    // The item, when it will be put back at the release; and its place, as a save notes it.
    JqTrigger* Returning() const { return endReset_ ? item_.Get() : nullptr; }
    void Save(DecodeClipData& data) const;

private:
    Ref<JqTrigger> item_, limit_;
    bool endReset_ = false, movesScene_ = false;  // the finger moves the whole scene instead
    Vec2 beginPos_, beginScale_;
    size_t lastSibingIndex_ = 0;
};

}  // namespace cases
