/*
 * Hands out the designer's curves through a Drawn from the Session, which reads them when it is
 * made.
 */
#include "framework/panels/CurvesManager.h"

#include "engine/assets/Assets.h"
#include "engine/base/Session.h"
#include "framework/base/Common.h"

namespace {
struct Drawn {
    CustomCurves curves;
    Drawn() {
        // If nothing could be read, the curves keep their defaults.
        if (auto read = Session::Get<Assets>().Get<CustomCurves>(Common::PREFAB_UTILS_CURVES)) curves = *read;
    }
};
}  // namespace

const struct CustomCurves& CurvesManager::CustomCurves() { return Session::Get<Drawn>().curves; }
