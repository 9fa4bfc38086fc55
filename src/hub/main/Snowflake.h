#pragma once
#include "engine/draw/Image.h"
#include "framework/panels/MonoBase.h"

namespace hub {

// One flake of the hub's Christmas snow.
class Snowflake : public MonoBase {
public:
    void InitDisplay(Picture sprite);

    FIELDS(Snowflake, detailImg)

private:
    Ref<Image> detailImg;
};

}  // namespace hub
