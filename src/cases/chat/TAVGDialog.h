#pragma once
#include "cases/chat/TAVGData.h"
#include "engine/draw/Image.h"
#include "engine/touch/Button.h"
#include "framework/panels/MonoBase.h"
#include "framework/widgets/TextBlend.h"

namespace cases {

// One bubble of a chat, with the head and the name of who sent it: the partner's on the left, the detective's on the right.
class TAVGDialog : public MonoBase {
public:
    void Started() override;
    // It is left unseen, for the chat to fly it in.
    void Show(float contentWidth, const TAVGNode& message, bool protagonist, Picture head, const std::string& name);
    void Enable(bool pictureTakesTaps) { contentImg->takesTouches = pictureTakesTaps; }

    FIELDS(TAVGDialog, content, headRect, headHolder, headImg, frameImg, headText, contentText, contentImg)

private:
    void TakeSide(bool protagonist);
    Vec2 Fill(const TAVGNode& message, float contentWidth);  // answers the size of what it holds
    void OnImageClick();

    Ref<Node> content, headRect, headHolder, detectiveHead;
    Ref<Image> headImg, frameImg, contentImg;
    Ref<TextBlend> headText, contentText;
};

}  // namespace cases
