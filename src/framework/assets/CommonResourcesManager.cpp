#include "framework/assets/CommonResourcesManager.h"

#include <fmt/format.h>

#include "framework/base/Common.h"
#include "framework/base/FestivalManager.h"

Picture CommonResourcesManager::GetRepeatSprite() {
    EFestival festival = FestivalManager::Current();
    const char* name = festival == EFestival::Halloween ? Common::TEX_REPEAT_HALLOWEEN
                       : festival == EFestival::Xmas    ? Common::TEX_REPEAT_XMAS
                                                        : Common::TEX_REPEAT_ORI;
    return Picture::Find(fmt::format(fmt::runtime(Common::TEX_PATH), name));
}
