#pragma once
#include <string>

#include "doors/TutorialPanel.h"
#include "engine/base/Math.h"
#include "hotel/records/HotelEnums.h"
#include "hotel/records/HotelPanels.h"

class Image;
class Node;

// What the views of the handbook share: the messages between them, and how things are shown in it.
namespace hotel {

struct FurnitureDisplayData;

enum class IllustrationType { None, Visitor, Furniture };

// A diamond is paid, and flies from that place to its counter; `source` tells analytics what it was for.
constexpr PanelMessage<void(Vec2 from, std::string source, IllustrationType)> Illustrated_Diamond{ILLUSTRATED_PANEL, 3};
constexpr PanelMessage<void(int page)> Illustrated_RefreshPage{ILLUSTRATED_PANEL, 4};
constexpr PanelMessage<void(IllustrationType)> Illustrated_CheckRedMark{ILLUSTRATED_PANEL, 5};
constexpr PanelMessage<void(std::string furniture)> Illustrated_Furniture_RefreshRedMark{ILLUSTRATED_PANEL, 6};

namespace Handbook {

Color QualityColor(AvatarQuality quality);
std::string DiaryText(const std::string& key);
std::string TextOrNothing(const std::string& key);
std::string Unknown();                                                // the name of what wasn't found yet
std::string RewardCaption();                                          // of the buttons that give one diamond
void ShowFurniture(Image& image, const FurnitureDisplayData& piece);  // a question mark for one without a picture

bool FurnitureRewardIsDue(const std::string& id);

void StartGuide(TutMode mode, Node* target);
void GuideOn(TutMode mode, Node* target = nullptr);
// From the first diary back to the hotel, where the guide goes on.
void GuideToHotel();

}  // namespace Handbook

}  // namespace hotel
