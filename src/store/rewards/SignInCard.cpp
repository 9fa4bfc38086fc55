#include "store/rewards/SignInCard.h"

#include <algorithm>

#include "framework/base/BigNum.h"
#include "platform/language/I18n.h"

namespace store {

COMPONENT(SignInCard)

static std::string TipsOf(const DayConfig& day) {
    using enum DayConfig::RewardType;
    constexpr const char* KEYS[] = {"Sign_reward_diamond", "Sign_reward_coin",      "Sign_reward_energy",
                                    "Sign_reward_skin",    "Sign_reward_furniture", "Main_text_hint"};
    std::string lines;
    for (auto [type, value] : day.Rewards) {
        std::string amount = type == Coin ? BigNum(value).ToString() : std::to_string(type == Skin || type == Furniture ? 1 : value);
        lines += (lines.empty() ? "" : "\n") + I18n::GetFormattedText(KEYS[static_cast<int>(type)], {amount});
    }
    return lines;
}

void SignInCard::Load(const DayConfig& day, State now, MessageBoxLite* messageBox) {
    Id = day.Day;
    Tips = TipsOf(day);
    MessageBox = messageBox;
    state = now;
    label->SetText(I18n::GetFormattedText("Sign_text_day", {Id}));
    label->SetColor(state == State::Valid ? Color{1, 1, 1, 1} : Color{0, 0, 0, 1});
    background->SetPicture(state == State::Completed ? completed : state == State::Valid ? valid : invalid);
    images->SetOpacity(state == State::Completed ? 0.85f : 1);
    badge->SetActive(state == State::Completed);
    anim->SetActive(state == State::Valid);
    ShowPrizes(day);
}

void SignInCard::ShowPrizes(const DayConfig& day) {
    constexpr float LARGEST = 0.46f, MARGIN = 24;
    prizes.ReturnAll();
    for (auto [kind, amount] : day.Prizes(false)) prizes.Take(prize, images.Get()).Init(kind, amount);
    images->SetScale(std::min(LARGEST, (node->Width() - MARGIN) / (prize->node->Width() * prizes.Live().size())));
}

void SignInCard::ToggleTips() {
    if (!MessageBox) return;
    if (MessageBox->Id == Id) MessageBox->Hide();
    else MessageBox->Show(node->ToWorld({0, node->Height() / 2}), Tips, Id);
}

}  // namespace store
