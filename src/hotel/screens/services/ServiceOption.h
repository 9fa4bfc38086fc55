#pragma once
#include "hotel/screens/services/ServiceCell.h"

namespace hotel {

enum class ServiceOptionState { lock = 1, unlock, timecold };

// The older cell of a service, which was bought once and cooled down after each use. No screen makes it.
class ServiceOption : public ServiceCell {
public:
    using ServiceCell::Init;
    void Init(Service data) override;
    void UpdateOptionState(ServiceOptionState state);
    void SetProcess(float fill, float secondsLeft);

private:
    Ref<Node> coinObj;
    Ref<TextBlend> coinText, starText, timmerText;
    Ref<Image> timmerImg;
    FIELDS(ServiceOption, coinObj, coinText, starText, timmerText, timmerImg)
};

}  // namespace hotel
