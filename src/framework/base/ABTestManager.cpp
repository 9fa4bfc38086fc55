/*
 * Remembers the player's variant for the session; it is A until SetVariant changes it.
 */
#include "framework/base/ABTestManager.h"

#include "engine/base/Session.h"

namespace {
struct Variant {
    ABType_RES type = ABType_RES::A;
};
}  // namespace

void ABTestManager::SetVariant(ABType_RES type) { Session::Get<Variant>().type = type; }
bool ABTestManager::Hotel_RES() { return Session::Get<Variant>().type == ABType_RES::B; }
