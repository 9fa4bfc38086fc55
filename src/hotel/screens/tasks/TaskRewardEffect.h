#pragma once
#include "engine/base/Action.h"
#include "engine/draw/Image.h"
#include "framework/panels/MonoBase.h"

namespace hotel {

// A copy of a reward's picture that rises from it and fades.
class TaskRewardEffect : public MonoBase {
public:
    void Play(const Image& reward, int index, Action<> done);  // later ones start later, and to the other side

private:
    Ref<Image> detailImg;
    FIELDS(TaskRewardEffect, detailImg)
};

}  // namespace hotel
