#include "cases/kit/LvNineKeyPwd.h"

#include <algorithm>

#include "cases/kit/LvUtils.h"
#include "framework/modules/ModuleManager.h"
#include "framework/player/AudioManager.h"

namespace cases {

COMPONENT(LvNineKeyPwd)

void LvNineKeyPwd::ResetAllPwd() {
    blink_.Kill();  // else its end would clear what is typed by then
    inputPwdContent->node->SetOpacity(1);
    for (Ref<Image>& slot : inputPwds) slot->node->SetActive(false);
    inputPwd_.clear();
    LvUtils::JqTriggerSetEnabled(nullptr, pwdBtns, true);
}

void LvNineKeyPwd::OnPress(const TouchEvent& touch) {
    if (auto key = KeyAt(touch)) {
        ScaleKey(*key, scaleSize);
        Enter(*key);
    }
}

void LvNineKeyPwd::OnRelease(const TouchEvent& touch) {
    if (auto key = KeyAt(touch)) ScaleKey(*key, oriScaleSize);
}

std::optional<size_t> LvNineKeyPwd::KeyAt(const TouchEvent& touch) const {
    for (size_t key = 0; key < pwdBtns.size(); ++key)
        if (pwdBtns[key]->node == touch.pressed.Get()) return key;
    return std::nullopt;
}

void LvNineKeyPwd::ScaleKey(size_t key, float scale) {
    if (Node* picture = pwdBtns[key]->node->Child(size_t{0}); picture && scalePwdImg) picture->SetScale(scale);
}

void LvNineKeyPwd::Enter(size_t key) {
    Image& slot = *inputPwds.at(inputPwd_.size());
    slot.SetPicture(pwdSps.at(key));
    slot.SetNativeSize();
    slot.node->SetActive(true);
    inputPwd_.push_back(pwdBtns[key]->stateValue);
    if (anniuAudio) AudioManager::PlaySound(anniuAudio, false);
    if (inputPwd_.size() != correctPwd.size()) return;

    LvUtils::JqTriggerSetEnabled(nullptr, pwdBtns, false);
    if (std::ranges::equal(inputPwd_, correctPwd, [](int entered, char digit) { return entered == digit - '0'; })) completeCb->ShowItem();
    else Refuse();
}

// It blinks by its opacity, which no save keeps: a display that was saved as hidden would never come back.
void LvNineKeyPwd::Refuse() {
    if (errorAudio) AudioManager::PlaySound(errorAudio, false);
    Sequence blink;
    blink.AppendPause(errorDua);
    for (float opacity : {0, 1, 0, 1})
        blink.AppendCall({this, [this, opacity] { inputPwdContent->node->SetOpacity(opacity); }}).AppendPause(errorDua);
    blink_ = blink.SetModuleType(ModuleType::Decode).OnComplete({this, &LvNineKeyPwd::ResetAllPwd});
}

}  // namespace cases
