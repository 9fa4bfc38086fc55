/*
 * Lays out one row in one of two forms, the low line for coinSp and the tall picture for other
 * kinds. Rows come from a pool, so Init sets again whatever differs between the forms.
 */
#include "hub/main/StarDetailOption.h"

namespace hub {

COMPONENT(StarDetailOption)

namespace {

struct Form {
    float height;
    Vec2 logo, value;
    Align align;
};
constexpr Form SMALL{82, {-70, 0}, {58, 0}, Align::middleLeft}, BIG{208, {0, 21.3f}, {0, -71.7f}, Align::middleCenter};
constexpr float MAX_SIZE_X = 248, MAX_SIZE_Y = 150;

}  // namespace

void StarDetailOption::Init(hotel::StarRewardType kind, std::string text) {
    bool big = kind != hotel::StarRewardType::coinSp;
    const Form& form = big ? BIG : SMALL;
    node->SetHeight(form.height);
    bgImg->SetColor(bgCols.at(big));
    nameText->SetText(std::move(text));
    nameText->SetAlign(form.align);
    nameText->node->SetAnchoredPosition(form.value);
    // The line gets 2 * (58 + 20) = 156, a picture's caption the whole row.
    nameText->node->SetWidth(big ? node->Width() : 2 * (form.value.x + 20));
    logoImg->SetPicture(sprites.at(static_cast<size_t>(kind)));
    logoImg->node->SetAnchoredPosition(form.logo);
    if (big) logoImg->node->SetSize({MAX_SIZE_X, MAX_SIZE_Y});
    else logoImg->SetNativeSize();
}

}  // namespace hub
