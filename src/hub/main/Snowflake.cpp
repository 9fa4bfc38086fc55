/*
 * Gives a flake its picture, at native size, and an opacity between 0.8 and 1.
 */
#include "hub/main/Snowflake.h"

#include "engine/base/Random.h"
#include "engine/base/Session.h"

namespace hub {

COMPONENT(Snowflake)

void Snowflake::InitDisplay(Picture sprite) {
    detailImg->SetPicture(sprite);
    detailImg->SetNativeSize();
    detailImg->SetColor({1, 1, 1, Session::Get<Random>().Range(0.8f, 1.0f)});
}

}  // namespace hub
