#pragma once
#include "cases/engine/panel/DecodeCtrlBase.h"

namespace cases {

// Plays the short scene with which some cases open. Nobody walks in it, and nothing of it is saved.
class DramaCtrl : public DecodeCtrlBase {
public:
    void Play(cases::DecodePanel& panel, const RunningCase& running);
    void ResourcesLoadCompleted() override;
    void InitJqTrigger() override;

    FIELDS(DramaCtrl)
};

}  // namespace cases
