#pragma once
#include <string>
#include <vector>

#include "cases/engine/triggers/JqTrigger.h"
#include "engine/draw/Image.h"
#include "engine/touch/TouchEvent.h"
#include "framework/panels/MonoBase.h"

namespace cases {

struct LvCyclePwdModel {
    Ref<JqTrigger> pwdBtn;  // takes the touch; its stateValue is what the wheel shows, and so is saved
    Ref<Image> pwdImg;
    FIELDS(LvCyclePwdModel, pwdBtn, pwdImg)
};

// A lock of wheels, on a node above them: a press turns a wheel on by one. The right row shows `completeCb`. Results may turn
// the wheels, too, by their numbers; and the same lock may be seen in several places, each with pictures of its own.
class LvCyclePwd : public MonoBase, public PressHandler {
public:
    std::string correctPwd;  // a digit for each wheel
    Ref<JqTrigger> completeCb;
    bool isResize = true;  // a wheel is as large as its picture
    std::vector<LvCyclePwdModel> pwdModel;
    std::vector<Picture> pwdSps;  // of the values 0, 1, 2 ...

    void EachFrame() override;
    void OnPress(const TouchEvent& touch) override;
    void RefreshPwdImg(const LvCyclePwdModel& wheel);
    void CheckComplete();

    FIELDS(LvCyclePwd, correctPwd, completeCb, isResize, pwdModel, pwdSps)

private:
    std::vector<int> shown_;
};

}  // namespace cases
