/*
 * Keeps the festival as one value in the session, None until Set is called.
 */
#include "framework/base/FestivalManager.h"

#include "engine/base/Session.h"

namespace {
struct Festival {
    EFestival now = EFestival::None;
};
}  // namespace

EFestival FestivalManager::Current() { return Session::Get<Festival>().now; }
void FestivalManager::Set(EFestival festival) { Session::Get<Festival>().now = festival; }
