/*
 * Mirrors the sign with a negative x scale, set outright, so repeated calls don't add up.
 */
#include "framework/widgets/ReadingSign.h"

#include "engine/scene/Node.h"
#include "framework/player/UserManager.h"

COMPONENT(ReadingSign)

void ReadingSign::FollowLanguage() { sign->SetScale({UserManager::RTL() ? -1.f : 1.f, 1}); }
