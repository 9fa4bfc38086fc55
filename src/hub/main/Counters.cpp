/*
 * Registers the counters' nodes as targets in the panel manager, shows those that a layout names,
 * and writes the numbers and the star bar. Woken has to run before anything looks for these
 * targets. The star bubble is opened by its button here, and closed by a touch elsewhere or by a
 * layout without the hotel's buttons.
 */
#include "hub/main/Counters.h"

#include <algorithm>

#include "engine/touch/Input.h"
#include "framework/base/ABTestManager.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/PropertyManager.h"
#include "framework/widgets/PurseTexts.h"
#include "hotel/economy/HotelCrossResources.h"

namespace hub {

COMPONENT(Counters)

void Counters::Woken() {
    HubCounters& targets = UIPanelManager::I();
    targets.CoinContainer = coinBtn->node;
    targets.StarContainer = starCon;
    targets.APContainer = apBtn->node;
    targets.DiamondContainer = diamondBtn->node;
    starBtn->onClick.Add({this, [this] { starDetail->Show(false); }});
}

// The star bubble covers other buttons: it goes at the next touch, wherever that is. Its own button closes it anyway.
void Counters::EachFrame() {
    Input& input = Session::Get<Input>();
    // One new touch away from the star button is enough, even while other fingers rest on the
    // screen. Fingers already down don't count, since their phase is no longer began.
    bool elsewhere = std::ranges::any_of(input.Fingers(), [&](const Input::Finger& finger) {
        return finger.phase == Input::TouchPhase::began && input.HitComponent<ButtonPro>(finger.position) != starBtn.Get();
    });
    if (elsewhere) starDetail->Hide();
}

void Counters::Show(const MainLayout& layout) {
    using enum MainLayout::Piece;
    starCon->SetActive(layout.Has(STARS));
    coinBtn->node->SetActive(layout.Has(COINS));
    apBtn->node->SetActive(layout.Has(ENERGY));
    // The variant is asked about only when the layout has DIAMONDS_IN_B without DIAMONDS, as
    // HANDBOOK does.
    diamondBtn->node->SetActive(layout.Has(DIAMONDS) || (layout.Has(DIAMONDS_IN_B) && ABTestManager::Hotel_RES()));
    if (!layout.Has(HOTEL_BUTTONS)) starDetail->Hide();
}

void Counters::RefreshCurrencies() { PurseTexts{.coins = coinText, .energy = apText, .diamonds = diamondText}.Refresh(); }

void Counters::RefreshStar() {
    constexpr float starMin = 40, starMax = 202;
    const auto& levels = hotel::HotelCrossResources::GetStarDatas();
    // With an empty table size() - 1 would wrap round to a huge index.
    if (levels.empty()) return;
    // A level beyond the table uses its last row for the bar, while the label still shows the real
    // number.
    size_t level = std::min<size_t>(PropertyManager::UserStarLv(), levels.size() - 1);
    int start = level == 0 ? 0 : levels[level - 1].starValue, next = levels[level].starValue;
    // With thresholds 10 and 30, level 1 and 15 stars give 5 / 20 = 0.25, so the width is 40 +
    // 0.25 * 162 = 80.5. Equal or falling thresholds count as full, which avoids a division by
    // zero; the clamp below holds star counts outside the range to the bar's ends.
    float share = next > start ? static_cast<float>(PropertyManager::ShownStar() - start) / static_cast<float>(next - start) : 1;
    starLvText->SetText("Lv." + std::to_string(PropertyManager::UserStarLv()));
    starRect->SetWidth(Lerp(starMin, starMax, std::clamp(share, 0.0f, 1.0f)));
}

}  // namespace hub
