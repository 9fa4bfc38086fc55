/*
 * Lays out one chat bubble. Show picks the side, fills in a text or a photo, and builds the frame
 * and the node's height from the size that Fill answers. The same parts serve both speakers, so
 * each call sets everything that depends on the side.
 */
#include "cases/chat/TAVGDialog.h"

#include "cases/chat/TAVGCommon.h"
#include "cases/chat/TAVGManager.h"
#include "doors/Skin.h"
#include "framework/modules/ModuleManager.h"
#include "framework/panels/UIPanelManager.h"

namespace cases {

COMPONENT(TAVGDialog)

using namespace TAVGCommon;

namespace {
constexpr Vec2 POS_HEAD{112, -60}, POS_FRAME{189, -72}, POS_HEADTEXT{200, -30};  // the partner's; the detective's are mirrored
}

void TAVGDialog::Started() { contentImg->node->Get<Button>()->onClick.Add({this, &TAVGDialog::OnImageClick}); }

void TAVGDialog::Show(float contentWidth, const TAVGNode& message, bool protagonist, Picture head, const std::string& name) {
    node->SetOpacity(0);
    // Without a head the last picture stays.
    if (head) headImg->SetPicture(head);
    headText->SetText(name);
    TakeSide(protagonist);
    Vec2 frame = Fill(message, contentWidth) + Vec2{DIALOG_FRAME_OFF_X, DIALOG_FRAME_OFF_Y};
    content->SetSize(frame);
    frameImg->node->SetSize(frame);
    // POS_FRAME.y is negative, so subtracting it adds the room above the frame: a text 100 high
    // gives a frame of 184 and a node of 256.
    node->SetSize({contentWidth, frame.y - POS_FRAME.y});
}

void TAVGDialog::TakeSide(bool protagonist) {
    // The detective's parts hang on the right edge with x negated: the head lies at 112 from the
    // left or at -112 from the right.
    float side = protagonist ? 1 : 0, sign = protagonist ? -1 : 1;
    auto place = [&](Node* part, Vec2 at) {
        part->SetAnchors({side, 1}, {side, 1});
        part->SetAnchoredPosition({at.x * sign, at.y});
    };
    place(headRect.Get(), POS_HEAD);
    place(frameImg->node, POS_FRAME);
    place(content.Get(), POS_FRAME);
    place(headText->node, POS_HEADTEXT);
    // Flips the frame's picture. The content changes sides by its pivot instead and isn't scaled.
    frameImg->node->SetScale({sign, 1});
    frameImg->SetColor(protagonist ? OWN_YELLOW : Color());
    content->SetPivot({side, 1});
    headText->node->SetPivot({side, 0.5f});
    headText->SetAlign(protagonist ? Align::middleRight : Align::middleLeft);

    headImg->node->SetActive(!protagonist);
    headHolder->SetActive(protagonist);
    // The detective's head is fetched once and then kept. If no module answers, the next message
    // of the detective asks again.
    if (!protagonist || detectiveHead) return;
    detectiveHead = ModuleManager::I().Invoke(MSG_Detective_Head, {}, {});
    if (!detectiveHead) return;
    detectiveHead->SetParent(headHolder.Get(), Node::Keep::LocalValues);
    detectiveHead->SetAnchoredPosition({});
}

Vec2 TAVGDialog::Fill(const TAVGNode& message, float contentWidth) {
    bool isText = message.contentsType == "text";
    Picture photo = message.contentsType == "img" ? TAVGManager::I().GetSprite(message.contents) : Picture();
    contentText->node->SetActive(isText);
    contentImg->node->SetActive(bool(photo));
    float widest = contentWidth + DIALOG_FRAME_WIDTH_OFF - DIALOG_FRAME_OFF_X;
    if (isText) {
        contentText->SetText(TAVGManager::GetText(message.contents));
        contentText->SetLayoutWithFixed(TextBlend::Axis::Horizontal, widest);
        return contentText->node->Size();
    }
    // With neither text nor photo the size is zero, and the frame shrinks to its margins.
    if (!photo) return {};
    // Shrinks a photo to half the chat's width but never enlarges it: at a width of 1000, one of
    // 800 x 600 is scaled by 0.625 to 500 x 375.
    Vec2 size = photo->size * std::min(1.0f, contentWidth / 2 / photo->size.x);
    contentImg->SetPicture(photo);
    contentImg->node->SetSize(size);
    return {std::min(size.x, widest), size.y};
}

void TAVGDialog::OnImageClick() {
    UIPanelManager::I().Notification(TAVGEvent::Main_Scale_Image, contentImg->picture, contentImg->node->Position(),
                                     contentImg->node->Size());
}

}  // namespace cases
