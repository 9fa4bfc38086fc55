/*
 * Picks the background colours by the festival in force, asked anew at each call, so a change
 * shows at the next.
 */
#include "framework/base/Common.h"

#include "framework/base/FestivalManager.h"

namespace Common {

Color COL_REPEAT() { return {1, 1, 1, (FestivalManager::Current() == EFestival::Xmas ? 200 : 100) / 255.0f}; }

Color COL_BG() {
    if (FestivalManager::Current() == EFestival::Xmas) return {207 / 255.0f, 72 / 255.0f, 50 / 255.0f, 1};
    return {1, 202 / 255.0f, 42 / 255.0f, 1};
}

}  // namespace Common
