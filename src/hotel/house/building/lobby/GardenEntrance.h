#pragma once
#include "engine/skeleton/Skeleton.h"
#include "engine/text/Text.h"
#include "engine/touch/Button.h"
#include "framework/panels/MonoBase.h"

namespace hotel {

enum class HotelTheme;

// The gate to the garden, with the energy that waits there.
class GardenEntrance : public MonoBase {
public:
    void InitDisplay(HotelTheme theme);
    void UpdateValue();
    void OnStart() override;

private:
    Ref<Skeleton> skeleton;
    Ref<Button> btn;
    Ref<Text> text;
    FIELDS(GardenEntrance, skeleton, btn, text)
};

}  // namespace hotel
