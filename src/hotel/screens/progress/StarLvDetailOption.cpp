/*
 * Draws a row in one of three states, found by comparing its level with the player's star level:
 * locked above it, current at it, passed below it. Init runs the shared StarRow set-up first, then
 * picks size, colours, label and marks for the state. ShowLogo comes last and scales the reward's
 * picture into the box for that state.
 */
#include "hotel/screens/progress/StarLvDetailOption.h"

#include "framework/base/Utils.h"
#include "framework/player/PropertyManager.h"
#include "platform/language/I18n.h"

namespace hotel {

COMPONENT(StarLvDetailOption)

namespace {

constexpr Vec2 SIZE_SMALL{373, 397}, SIZE_LARGE{544, 548}, MAX_SIZE{284, 240}, MAX_SIZE_LARGE{370, 310};
constexpr float LOCK_POSY = 76, POS_Y = 110, POS_Y_LARGE = 86;
constexpr const char *Col_unlock = "FFF7DB", *Col_lock = "FFC300", *Col_BG_Unlock = "92552B", *Col_BG_Lock = "FFF1DB";

}  // namespace

void StarLvDetailOption::Init(int level, StarRewardType reward) {
    StarRow::Init(level, reward);
    bool current = level == PropertyManager::UserStarLv(), locked = level > PropertyManager::UserStarLv();
    node->SetSize(current ? SIZE_LARGE : SIZE_SMALL);
    // The bool is the index: 0 for an ordinary level, 1 for the player's own.
    bgImg->SetPicture(bgSprites[current]);
    bgImg->SetColor(current ? Color{} : Utils::GetColor(locked ? Col_BG_Lock : Col_BG_Unlock));

    starLvLarge->SetActive(current);
    starLvImg->node->SetActive(!current);
    starLvImg->SetColor(Utils::GetColor(locked ? Col_lock : Col_unlock));
    (current ? lvText_Large : lvText)->SetText(LevelLabel(level));

    titleText->node->SetActive(locked);
    titleText_Large->node->SetActive(current);
    // The ladder calls the sea's suites luxury rooms as well.
    const char* titleKey = TitleKey(reward == StarRewardType::sea_vip ? StarRewardType::plus : reward);
    (current ? titleText_Large : titleText)->SetText(I18n::GetText(titleKey));

    passedMark->SetActive(!current && !locked);
    detailEffect->SetEnabled(locked);
    logoImg->node->SetAnchoredY(locked ? LOCK_POSY : current ? POS_Y_LARGE : POS_Y);
    ShowLogo(reward, current ? MAX_SIZE_LARGE : MAX_SIZE);
}

void StarLvDetailOption::ShowLogo(StarRewardType reward, Vec2 box) {
    // Rewards count from 1 here. A value of 0 wraps round to the largest size_t, fails the bounds
    // test below and gives an empty picture.
    size_t index = static_cast<size_t>(reward) - 1;
    logoImg->SetPicture(index < logoSprites.size() ? logoSprites[index] : Picture{});
    if (!logoImg->picture) return;
    Vec2 size = logoImg->WantedSize(0);
    // The longer side sets the scale, so proportions are kept: 500 x 200 in the 284 x 240 box is
    // scaled by 0.568 to 284 x 113.6.
    logoImg->node->SetSize(size * (size.x >= size.y ? box.x / size.x : box.y / size.y));
}

}  // namespace hotel
