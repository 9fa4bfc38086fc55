#include "cases/kit/LvCyclePwd.h"

#include <algorithm>

#include "framework/player/AudioManager.h"

namespace cases {

COMPONENT(LvCyclePwd)

void LvCyclePwd::EachFrame() {
    std::vector<int> values;
    for (const LvCyclePwdModel& wheel : pwdModel) values.push_back(wheel.pwdBtn->stateValue);
    if (values == shown_) return;
    shown_ = values;
    for (const LvCyclePwdModel& wheel : pwdModel) RefreshPwdImg(wheel);
    CheckComplete();
}

void LvCyclePwd::OnPress(const TouchEvent& touch) {
    auto wheel = std::ranges::find(pwdModel, touch.pressed.Get(), [](const LvCyclePwdModel& one) -> Node* { return one.pwdBtn->node; });
    if (wheel == pwdModel.end() || pwdModel.size() != correctPwd.size()) return;
    int& value = wheel->pwdBtn->stateValue;
    if (++value >= std::ssize(pwdSps)) value = 0;
    AudioManager::PlaySound(SoundClip::Find("dial"), false);
    EachFrame();
}

void LvCyclePwd::RefreshPwdImg(const LvCyclePwdModel& wheel) {
    wheel.pwdImg->SetPicture(pwdSps.at(wheel.pwdBtn->stateValue));
    if (isResize) wheel.pwdImg->SetNativeSize();
}

void LvCyclePwd::CheckComplete() {
    auto shows = [](const LvCyclePwdModel& wheel, char digit) { return wheel.pwdBtn->stateValue == digit - '0'; };
    if (!std::ranges::equal(pwdModel, correctPwd, shows)) return;
    completeCb->ShowItem();
    for (const LvCyclePwdModel& wheel : pwdModel) wheel.pwdBtn->ChangeRaycast(false);
}

}  // namespace cases
