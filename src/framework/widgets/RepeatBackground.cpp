/*
 * Gives the Image on its node the shared repeating picture and colour at each enabling, so a
 * changed pattern shows from the next one.
 */
#include "framework/widgets/RepeatBackground.h"

#include "engine/draw/Image.h"
#include "framework/assets/CommonResourcesManager.h"
#include "framework/base/Common.h"

COMPONENT(RepeatBackground)

void RepeatBackground::Enabled() {
    auto* image = node->Get<Image>();
    image->SetPicture(CommonResourcesManager::GetRepeatSprite());
    image->SetColor(Common::COL_REPEAT());
}
