#include "cases/screens/map/SubLevelOption.h"

namespace cases {

void SubLevelOption::Init(const std::string& name, const Picture& picture, bool locked) {
    thisBtn->onClick.AddOnce({this, [this] { ClickCall(); }});
    nameText->SetText(name);
    detailImg->SetPicture(picture);
    lockCon->SetActive(locked);
    node->SetActive(true);
    node->SetScale(1);
}

COMPONENT(SubLevelOption)

}  // namespace cases
