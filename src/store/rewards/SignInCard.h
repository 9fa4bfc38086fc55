#pragma once
#include "framework/widgets/ButtonPro.h"
#include "framework/widgets/MessageBoxLite.h"
#include "store/goods/Pieces.h"
#include "store/goods/StoreGizmos.h"
#include "store/rewards/SignInData.h"

namespace store {

// One day of the daily gift: shows what it pays, and says it in words when it is tapped.
class SignInCard : public Component {
public:
    enum class State { Completed, Invalid, Valid };  // taken, still to come, today's

    void Load(const DayConfig& day, State state, MessageBoxLite* messageBox);
    State CurrentState() const { return state; }
    void Started() override { button->onClick.Add({this, &SignInCard::ToggleTips}); }

private:
    void ShowPrizes(const DayConfig& day);
    void ToggleTips();

    Ref<ButtonPro> button;
    Ref<TextBlend> label;
    Ref<Image> background;
    Ref<Node> images, badge, anim;
    Ref<StoreGizmos> prize;
    Picture completed, valid, invalid;

    Pieces<StoreGizmos> prizes;
    State state = State::Invalid;
    int Id = 0;
    std::string Tips;
    Ref<MessageBoxLite> MessageBox;
    FIELDS(SignInCard, button, label, background, images, badge, anim, prize, completed, valid, invalid)
};

}  // namespace store
