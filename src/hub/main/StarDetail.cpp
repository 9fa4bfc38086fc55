/*
 * Fills the star bubble, fits its size to the content and scales it in and out. `showing` changes
 * as soon as Show or Hide is called and the tween follows, so a second Show closes a bubble that
 * is still opening.
 */
#include "hub/main/StarDetail.h"

#include <fmt/format.h>

#include "framework/player/PropertyManager.h"
#include "hotel/economy/HotelCrossResources.h"
#include "hotel/records/RoomNames.h"
#include "platform/language/I18n.h"

namespace hub {

COMPONENT(StarDetail)

namespace {

constexpr float WIDTH_NOR = 384, WIDTH_MAX = 512, HEIGHT_MIN = 326, OFF_HEIGHT = 88, TWEEN_DUR = 0.3f, SCALE_ORI = 0.1f;

}  // namespace

void StarDetail::Show(bool hideForce) {
    if (showing) return Hide();
    const auto& levels = hotel::HotelCrossResources::GetStarDatas();
    // Checked after the toggle: hideForce can close the bubble but not open it.
    if (hideForce || levels.empty()) return;
    size_t level = PropertyManager::UserStarLv();
    // With 5 levels, 4 is the highest, as 4 + 1 >= 5. Below it levels[level + 1] exists, which
    // ShowNextLevel needs.
    bool highest = level + 1 >= levels.size();
    optionPool.ReturnAll();
    node->SetActive(true);
    allContent->SetActive(!highest);
    maxGuideCon->SetActive(highest);
    node->SetWidth(highest ? WIDTH_MAX : WIDTH_NOR);
    if (highest) {
        maxGuideText->SetText(I18n::GetText("Hotel_text_maxLevel"));
        node->SetHeight(std::max(maxGuideText->node->Height() + OFF_HEIGHT, HEIGHT_MIN));
    } else {
        ShowNextLevel(levels[level], levels[level + 1]);
        node->SetHeight(allContent->Height());
    }
    // A closing still under way would make the reopened bubble inactive at its end.
    tween.Kill();
    tween = Tween::Scale(node, SCALE_ORI, 1, TWEEN_DUR).Ease(Ease::OutBack);
    showing = true;
}

void StarDetail::ShowNextLevel(const hotel::StarData& now, const hotel::StarData& next) {
    starValue->SetText(fmt::format("<sprite=0>{}", now.starValue - PropertyManager::UserStar()));
    for (hotel::StarRewardType kind : next.rewardTypes) {
        bool income = kind == hotel::StarRewardType::coinSp;
        if (income && next.profitMultiple == now.profitMultiple) continue;
        // Rounded, not cut: from 1.1 to 1.25 the product is just under 15 and still reads +15%.
        long percent = std::lrint((next.profitMultiple - now.profitMultiple) * 100);
        optionPool.Take(optionContent.Get()).Init(kind, income ? fmt::format("+{}%", percent) : I18n::GetText(hotel::TitleKey(kind)));
    }
}

void StarDetail::Hide() {
    if (!std::exchange(showing, false)) return;
    tween.Kill();
    tween = Tween::Scale(node, 0, TWEEN_DUR / 2).Ease(Ease::Linear).OnComplete({this, [this] { node->SetActive(false); }});
}

}  // namespace hub
