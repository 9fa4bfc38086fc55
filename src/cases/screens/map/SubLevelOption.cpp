#include "cases/screens/map/SubLevelOption.h"

namespace cases {

void SubLevelOption::Init(const Args& args) {
    thisBtn->onClick.AddOnce({this, [this] { ClickCall(); }});
    nameText->SetText(args.Get<std::string>(0));
    detailImg->SetPicture(args.Get<Picture>(1));
    lockCon->SetActive(args.Get<bool>(2));
    node->SetActive(true);
    node->SetScale(1);
}

COMPONENT(SubLevelOption)

}  // namespace cases
