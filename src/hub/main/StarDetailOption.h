#pragma once
#include <vector>

#include "engine/draw/Image.h"
#include "framework/panels/MonoBase.h"
#include "framework/widgets/TextBlend.h"
#include "hotel/records/HotelEnums.h"

namespace hub {

// One thing that the next star level brings: a line for more income, a picture for a room or a hotel.
class StarDetailOption : public MonoBase {
public:
    using MonoBase::Init;
    void Init(hotel::StarRewardType kind, std::string text);

    FIELDS(StarDetailOption, sprites, bgCols, logoImg, bgImg, nameText)

private:
    std::vector<Picture> sprites;  // by kind
    std::vector<Color> bgCols;     // of the line, of the others
    Ref<Image> logoImg, bgImg;
    Ref<TextBlend> nameText;
};

}  // namespace hub
