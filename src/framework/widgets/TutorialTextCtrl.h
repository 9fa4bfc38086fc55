#pragma once
#include "framework/base/Direction.h"
#include "framework/panels/MonoBase.h"
#include "framework/widgets/ButtonPro.h"
#include "framework/widgets/TextBlend.h"

// What new players are told, letter by letter; a tap shows the rest at once. As high as its text.
class TutorialTextCtrl : public MonoBase {
public:
    using MonoBase::Init;
    void Init(const std::string& text, Action<> next);  // with a button that leads on, when there is an action
    void SetText(const std::string& text);              // all of it at once
    void SetSpeaker(Direction side);                    // where the helper stands: Left, Right, or None
    void PointAt(Vec2 world);                           // a bubble without her leans there, and turns its tail to it
    void Hide() { node->SetActive(false); }

    FIELDS(TutorialTextCtrl, nextBtn, frameBtn, tipText, slot, tail)

private:
    Ref<ButtonPro> nextBtn, frameBtn;
    Ref<TextBlend> tipText;
    Ref<Node> slot, tail;
};
