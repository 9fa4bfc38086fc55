#pragma once
#include "engine/draw/Image.h"
#include "framework/panels/MonoBase.h"
#include "framework/widgets/TextBlend.h"
#include "hotel/records/HotelEnums.h"

namespace hotel {

// One reward of a task, and how much of it.
class TaskRewardOption : public MonoBase {
public:
    void InitDisplay(TaskRewardType type, const std::string& value);
    void InitDisplay(const std::string& service, const std::string& value);
    const Image& Icon() const { return *detailImg; }

private:
    void SetText(const std::string& value);

    std::vector<Picture> sprites;  // in the order of TaskRewardType
    Ref<Image> detailImg;
    Ref<TextBlend> valueText;
    FIELDS(TaskRewardOption, sprites, detailImg, valueText)
};

}  // namespace hotel
