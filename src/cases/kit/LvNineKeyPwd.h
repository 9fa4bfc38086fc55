#pragma once
#include <string>
#include <vector>

#include "cases/engine/triggers/JqTrigger.h"
#include "engine/draw/Image.h"
#include "engine/motion/Tween.h"
#include "engine/sound/SoundClip.h"
#include "engine/touch/TouchEvent.h"
#include "framework/panels/MonoBase.h"

namespace cases {

// A code pad, on a node above its keys. The right code shows `completeCb`; after a wrong one the display blinks and is cleared.
class LvNineKeyPwd : public MonoBase, public PressHandler {
public:
    std::string correctPwd;  // digits
    Ref<JqTrigger> completeCb;
    float errorDua = 0.3f;  // a step of the blinking
    SoundClip anniuAudio, errorAudio;
    bool scalePwdImg = false;  // the first child of a pressed key shrinks
    float oriScaleSize = 1, scaleSize = 0.7f;
    Ref<JqTrigger> inputPwdContent;       // the display
    std::vector<Ref<Image>> inputPwds;    //   and its slots, one for each digit
    std::vector<Ref<JqTrigger>> pwdBtns;  // a key's digit is its stateValue
    std::vector<Picture> pwdSps;          // what each key shows in a slot

    void Started() override { ResetAllPwd(); }  // by now the keys are as they were saved, perhaps in the middle of a blink
    void Init(const Args& args) override { ResetAllPwd(); }
    void ResetAllPwd();
    void OnPress(const TouchEvent& touch) override;
    void OnRelease(const TouchEvent& touch) override;

    FIELDS(LvNineKeyPwd, correctPwd, completeCb, errorDua, anniuAudio, errorAudio, scalePwdImg, oriScaleSize, scaleSize, inputPwdContent,
           inputPwds, pwdBtns, pwdSps)

private:
    std::optional<size_t> KeyAt(const TouchEvent& touch) const;
    void ScaleKey(size_t key, float scale);
    void Enter(size_t key);
    void Refuse();

    std::vector<int> inputPwd_;
    Tween blink_;
};

}  // namespace cases
