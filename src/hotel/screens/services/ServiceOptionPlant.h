#pragma once
#include "hotel/screens/services/ServiceCell.h"

namespace hotel {

enum class PlantServiceOptionState { lock = 1, unlock };

// A service on the sheet, with how many of it the player has.
class ServiceOptionPlant : public ServiceCell {
public:
    void UpdateOptionState(PlantServiceOptionState state);

private:
    Ref<TextBlend> numText;
    FIELDS(ServiceOptionPlant, numText)
};

}  // namespace hotel
