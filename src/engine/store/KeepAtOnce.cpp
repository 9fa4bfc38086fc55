#include "engine/store/KeepAtOnce.h"

#include "engine/base/MainQueue.h"
#include "engine/base/Session.h"
#include "engine/store/Store.h"

// Flushed right away, half of a deed would be kept.
void KeepAtOnce() {
    Session::Get<MainQueue>().Post([] { Session::Get<Store>().Flush(); });
}
