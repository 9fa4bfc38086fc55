/*
 * Finds the topmost visible thing under a finger and lets it answer. OnClick picks the graphic and
 * plays its sound, then Answer looks for a handler or a "touched" clip and falls back to a squeeze
 * or a ring. Only press_ is kept between touches.
 */
#include "framework/widgets/AnswersTouch.h"

#include <ranges>

#include "engine/draw/Image.h"
#include "engine/motion/Animator.h"
#include "framework/player/AudioManager.h"
#include "framework/player/MaterialSound.h"
#include "framework/widgets/Spring.h"

COMPONENT(AnswersTouch)

namespace {

// Empty for what is no thing: texts, shadows, lights, frames.
SoundClip SoundOf(const Graphic& seen) {
    auto* image = dynamic_cast<const Image*>(&seen);
    // An image without a picture, or with one from "ui/", is silent, and OnClick looks past it.
    if (image && (!image->picture || image->picture->address.starts_with("ui/"))) return {};
    SoundClip own = MaterialSound(seen);
    // Only images fall back to "tap"; another graphic without a sound of its own stays silent.
    return own || !image ? own : SoundClip::Find("tap");
}

bool IsFadedOut(const Node* node) {
    while (node && node->Opacity() > 0) node = node->Parent();
    // The walk stops early only at a node with no opacity, so a non-null result means that the
    // node or one of its ancestors hides it.
    return node;
}

}  // namespace

void AnswersTouch::OnClick(const TouchEvent& touch) {
    if (!touch.pressed || !touch.pressed->Tag().empty()) return;
    auto drawn = node->AllInTree<Graphic>(Node::Which::Active);
    // Goes from the last graphic to the first, so that what is drawn on top is asked first.
    for (Graphic* seen : drawn | std::views::reverse) {
        if (IsFadedOut(seen->node)) continue;
        SoundClip sound = SoundOf(*seen);
        if (sound && seen->node->Contains(seen->MeshBounds(), touch.position)) {
            AudioManager::PlayOnce(sound, AudioType::master);
            return Answer(*seen->node, touch.position);
        }
        if (seen->node == touch.pressed) return;  // it covers the rest
    }
}

void AnswersTouch::Answer(Node& thing, Vec2 finger) {
    constexpr float WALL = 1000;
    // The nearest node with an answer wins, and at one node a TouchedHandler goes before the clip.
    for (Node* at = &thing; at; at = at->Parent()) {
        if (auto* whole = at->Get<TouchedHandler>()) return whole->OnTouched();
        if (auto* animator = at->Get<Animator>(); animator && animator->LengthOf("touched") > 0) return animator->Play("touched");
    }
    if (thing.WorldRect().w < WALL) GiveWay(thing);
    else DrawRing(finger);
}

void AnswersTouch::GiveWay(Node& thing) {
    constexpr float WAY = 26, MOST = 0.15f;
    // Finishes the squeeze before, so that the size below is not measured halfway through it.
    press_.Complete();
    Vec2 size = thing.WorldRect().Size();
    if (thing.Scale() == Vec2{1, 1}) thing.ScaleInPlace();
    // A thing 520 wide and 260 high goes to 1.025 by 0.9. Small things stop at the cap: 1.075 by
    // 0.85.
    press_ = Spring(thing, {1 + std::min(WAY / size.x, MOST) / 2, 1 - std::min(WAY / size.y, MOST)});
}

// For what is painted on a wall.
void AnswersTouch::DrawRing(Vec2 finger) {
    constexpr float SECONDS = 0.5f, SMALL = 0.2f, LARGE = 2;
    constexpr Color ON_DARK_AND_LIGHT{1, 0.7f, 0.2f};
    Node* ring = node->AddChild("ring");
    auto* image = ring->Add<Image>();
    // Otherwise the ring could catch the next touch itself.
    image->takesTouches = false;
    image->SetPicture(Picture::Find("ui/ring"));
    image->SetColor(ON_DARK_AND_LIGHT);
    ring->SetPosition(finger);
    Tween::Scale(ring, SMALL, LARGE, SECONDS);
    Tween::Alpha(image, 0, SECONDS).Ease(Ease::InQuad).OnComplete({ring, [ring] { ring->Destroy(); }});
}
