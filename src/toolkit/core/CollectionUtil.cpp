/*
 * Supplies Shuffle with indices drawn from the session's random source, outside the templates.
 */
#include "toolkit/core/CollectionUtil.h"

#include "engine/base/Random.h"
#include "engine/base/Session.h"

namespace toolkit::CollectionUtil {

int RandomBelow(int count) { return Session::Get<Random>().Range(0, count); }

}  // namespace toolkit::CollectionUtil
