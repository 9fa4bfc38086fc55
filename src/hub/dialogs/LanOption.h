#pragma once
#include <vector>

#include "framework/panels/MonoBase.h"
#include "framework/widgets/ButtonPro.h"
#include "framework/widgets/TextBlend.h"
#include "platform/language/SystemLanguageExtend.h"

namespace hub {

// A language to choose, under its own name and in its own direction, whatever the game speaks now.
class LanOption : public MonoBase {
public:
    Action<const SystemLanguageExtend&> ClickCall;
    SystemLanguageExtend language;

    using MonoBase::Init;
    void Init(const SystemLanguageExtend& offered, const std::string& name);
    void Focus(bool current);
    void Woken() override;

    FIELDS(LanOption, thisBtn, nameText, logos)

private:
    Ref<ButtonPro> thisBtn;
    Ref<TextBlend> nameText;
    std::vector<Ref<Node>> logos;  // mark the current one
};

}  // namespace hub
