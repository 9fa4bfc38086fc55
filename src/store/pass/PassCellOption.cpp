/*
 * Shows one reward and restyles it as its state changes. InitDisplay stores the reward that
 * RefreshState reads, so it has to come first. RefreshState sets every part that depends on the
 * state anew, and can be called again after a claim.
 */
#include "store/pass/PassCellOption.h"

namespace store {

namespace {
constexpr Color Rgb(float r, float g, float b) { return {r / 255, g / 255, b / 255, 1}; }
constexpr Color WHITE = Rgb(255, 255, 255), textCol_got = Rgb(200, 200, 200), bgCol_got = Rgb(141, 100, 73),
                iconCol_visitor = Rgb(41, 41, 41);
constexpr Vec2 bgSize_got{188, 188}, bgSize_Unlock{254, 254};
}  // namespace

COMPONENT(PassCellOption)

void PassCellOption::InitDisplay(const PassReward& shown, const IGetSprite& icons, Action<PassCellOption*> clicked) {
    reward = shown;
    node->SetName(reward.cellKey);
    prize->InitDisplay({reward.kind, reward.value, reward.Icon(), {}}, icons);
    // `clicked` is captured by copy because the handler outlives this call.
    thisBtn->onClick.Add({this, [this, clicked] { clicked(this); }});
}

void PassCellOption::RefreshState(bool reached) {
    // The two exclude each other and both need `reached`; when neither holds, the reward is still
    // locked.
    bool claimed = reached && reward.IsClaimed(), claimable = reached && !claimed;
    bool stranger = !reached && reward.kind == EPassRewadType::visitor;
    // `vip` counts as 0 or 1, so a free reward to be taken gets picture 1 and a paid one picture
    // 2.
    bgImg->SetPicture(bgSps.at(claimable ? 1 + reward.vip : 0));
    bgImg->SetColor(claimable ? WHITE : bgCol_got);
    bgImg->node->SetSize(claimable ? bgSize_Unlock : bgSize_got);
    prize->logoImg->SetColor(stranger ? iconCol_visitor : WHITE);
    prize->logoImg->SetMaterial({claimed ? MaterialKind::grey : MaterialKind::plain, {}});
    prize->valueText->SetColor(claimed ? textCol_got : WHITE);
    visitorMaskObj->SetActive(stranger);
    gotMark->SetActive(claimed);
    holoRect->SetActive(claimable);
}

}  // namespace store
