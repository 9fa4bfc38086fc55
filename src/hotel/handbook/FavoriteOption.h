#pragma once
#include "engine/draw/Image.h"
#include "framework/panels/MonoBase.h"

namespace hotel {

struct ServiceData;

// The picture of something that a guest likes.
class FavoriteOption : public MonoBase {
public:
    void InitDisplay(const ServiceData& service);

private:
    Ref<Image> detailImg;
    FIELDS(FavoriteOption, detailImg)
};

}  // namespace hotel
