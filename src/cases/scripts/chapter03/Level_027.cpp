/*
 * Fades out a figure and then two images in one timed sequence. The call with a list stores the
 * three targets, and the call without arguments starts the fade, doing nothing if no figure has
 * been stored.
 */
#include "cases/engine/scripts/ActionMessageBase.h"
#include "cases/engine/scripts/IActionEvent.h"
#include "cases/engine/triggers/JqTrigger.h"
#include "cases/kit/KeyedCall.h"
#include "engine/draw/Image.h"
#include "engine/motion/Tween.h"
#include "engine/skeleton/Skeleton.h"

namespace cases {

// One Minute Early: the remembered cobbler turns round and fades, and after her the memory and the powder that showed it.
class Level_027 : public DecodeLevelBase, public IActionEvent<Value>, public IActionEvent<> {
    void InvokeAction(JqTrigger*, const std::vector<Value>& lists) override {
        KeyedCall call(lists);
        grandMa_ = call.objects.at(0).As<Skeleton*>();
        memoryEffectBG_ = call.objects.at(2).As<Image*>();
        fenWei_ = call.objects.at(3).As<Image*>();
    }

    void InvokeAction(JqTrigger*) override {
        if (!grandMa_) return;
        Vec2 scale = grandMa_->node->Scale();
        // Taking the absolute value makes the facing the same however she stood before, so a
        // repeated call doesn't flip her back.
        grandMa_->node->SetScale(Vec2{std::abs(scale.x), scale.y});
        Sequence fading;
        fading.Append(Tween::Alpha(grandMa_.Get(), 0, 2));
        // Append waits for her two seconds to end, and Join runs the second image beside the
        // first, so the whole takes three seconds.
        fading.Append(Tween::Alpha(memoryEffectBG_.Get(), 0, 1)).Join(Tween::Alpha(fenWei_.Get(), 0, 1));
    }

    Ref<Skeleton> grandMa_;
    Ref<Image> memoryEffectBG_, fenWei_;
};
CASE_SCRIPT(decode, "027", Level_027)

}  // namespace cases
