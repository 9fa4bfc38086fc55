#include "framework/widgets/AnswersTouch.h"

#include <ranges>

#include "engine/draw/Image.h"
#include "framework/player/AudioManager.h"
#include "framework/player/MaterialSound.h"

COMPONENT(AnswersTouch)

namespace {

// Empty for what is no thing: texts, shadows, lights, frames.
SoundClip SoundOf(const Graphic& seen) {
    auto* image = dynamic_cast<const Image*>(&seen);
    if (image && (!image->picture || image->picture->address.starts_with("ui/"))) return {};
    SoundClip own = MaterialSound(seen);
    return own || !image ? own : SoundClip::Find("tap");
}

}  // namespace

void AnswersTouch::OnClick(const TouchEvent& touch) {
    if (!touch.pressed || !touch.pressed->Tag().empty()) return;
    auto drawn = node->AllInTree<Graphic>(Node::Which::Active);
    for (Graphic* seen : drawn | std::views::reverse) {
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
    if (auto* whole = thing.GetInParents<TouchedHandler>()) whole->OnTouched();
    else if (thing.WorldRect().w < WALL) GiveWay(thing);
    else DrawRing(finger);
}

void AnswersTouch::GiveWay(Node& thing) {
    constexpr float SECONDS = 0.1f, WAY = 16;
    press_.Complete();
    Vec2 size = thing.WorldRect().Size(), scale = thing.Scale();
    if (scale == Vec2{1, 1}) thing.ScaleInPlace();
    press_ = Tween::Scale(&thing, {scale.x * (1 + WAY / 2 / size.x), scale.y * (1 - WAY / size.y)}, SECONDS).Loops(2, Loop::yoyo);
}

// For what is painted on a wall.
void AnswersTouch::DrawRing(Vec2 finger) {
    constexpr float SECONDS = 0.35f, SMALL = 0.2f;
    Node* ring = node->AddChild("ring");
    auto* image = ring->Add<Image>();
    image->takesTouches = false;
    image->SetPicture(Picture::Find("ui/ring"));
    ring->SetPosition(finger);
    Tween::Scale(ring, SMALL, 1, SECONDS);
    Tween::Alpha(image, 0, SECONDS).OnComplete({ring, [ring] { ring->Destroy(); }});
}
