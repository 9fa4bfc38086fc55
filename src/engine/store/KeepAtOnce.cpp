#include "engine/store/KeepAtOnce.h"

#include <utility>

#include "engine/base/Session.h"
#include "engine/store/Store.h"

namespace {

// Flushed right away, half of a deed would be kept.
struct FlushAtFrameEnd : Object {
    FlushAtFrameEnd() {
        Session::Current().Each(Phase::Free, {this, [this] {
            if (std::exchange(isDue, false)) Session::Get<Store>().Flush();
        }});
    }
    bool isDue = false;
};

}  // namespace

void KeepAtOnce() { Session::Get<FlushAtFrameEnd>().isDue = true; }
