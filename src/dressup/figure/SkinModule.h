#pragma once
#include "framework/modules/ModuleManager.h"

namespace dressup {

// The detective's looks, as other features reach them: see doors/Skin.h. Entering and leaving it changes nothing.
class SkinModule : public IModule {
public:
    void Init() override;

private:
    void AnswerAboutClothes();
    void AnswerWithFigures();
};

}  // namespace dressup
