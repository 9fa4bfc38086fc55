#pragma once
#include "cases/chat/TAVGData.h"
#include "engine/draw/Image.h"
#include "engine/motion/Tween.h"
#include "engine/touch/TouchEvent.h"
#include "framework/panels/MonoBase.h"
#include "framework/widgets/TextBlend.h"

namespace cases {

// A reply that the player may send. The truth and a lie have their own colours and marks.
class TAVGReply : public MonoBase, public PressHandler, public ClickHandler {
public:
    Action<int> OnClicked;                         // with the node's id
    Action<const std::string&> OnTutorialClicked;  // in its place while a guide explains it, with the kind of option

    void Refresh(const TAVGNode& option, bool textHidden, bool fitHeight, bool measuringOnly);
    Vec2 GetTargetSize() const;
    Node* MarkIconRect() const { return markImg->node; }
    Node* SendIconRect() const { return iconImg->node; }
    void SetDefaultHeight(bool show);
    void TextAnim(bool show, float seconds);
    void HideReply(bool animated);
    void ResetInfo();
    void Clear();
    void CanClick(bool can) { background->takesTouches = can; }
    void EnterTutorialMode(bool on) { _isTutorialMode = on; }

    void OnPress(const TouchEvent&) override { SetOptionUI(false); }
    void OnRelease(const TouchEvent&) override { SetOptionUI(true); }
    void OnClick(const TouchEvent&) override { _isTutorialMode ? OnTutorialClicked(_node.optionType) : OnClicked(_node.ID); }

    FIELDS(TAVGReply, background, replyText, iconImg, markImg, normalIcon, hlIcon, specialHlSp, truthSp, lieSp)

private:
    void SetOptionUI(bool up);
    void Fade(float opacity, bool animated);

    Ref<Image> background, iconImg, markImg;
    Ref<TextBlend> replyText;
    Picture normalIcon, hlIcon, specialHlSp, truthSp, lieSp;
    TAVGNode _node;
    bool _isTutorialMode = false;
    Tween fade, textFade;
};

}  // namespace cases
