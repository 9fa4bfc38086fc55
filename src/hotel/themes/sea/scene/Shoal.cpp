/*
 * Fills the water beside one floor with fish or specks and moves them sideways. KindAt tells what
 * lives at a floor; the constructor works out the band they keep to and scatters them over it, and
 * Swim carries them across. Fish are split between a near layer and a far one of shadows, while
 * specks have a single layer. The layers of a shoal share the room's position, so one band serves
 * for both.
 */
#include "hotel/themes/sea/scene/Shoal.h"

#include "engine/scene/Template.h"
#include "framework/assets/Performance.h"
#include "framework/panels/UIPanelManager.h"
#include "hotel/economy/HotelResources.h"
#include "hotel/house/simulation/Chance.h"
#include "hotel/themes/sea/scene/SeaDecorations.h"

namespace hotel {

namespace {

constexpr int EFFECT_COUNT_PERCENT[] = {100, 65, 40, 20};  // by the device's tier
constexpr float FLOOR_Y_OFF = 120, FISH_DETAIL_RATE = 0.6f, FISH_GROUP_SIZE = 20;
constexpr float OVERHANG = 100;  // of a fish above and below its band
constexpr Vec2 NEAR_SCALE{0.9f, 1.2f}, FAR_SCALE{0.7f, 1.1f}, SPECK_SCALE{0.6f, 1};

// Floor 9 and those above 10 have no entry and so no shoal. Floor 10 names no animations, which
// makes the constructor fill it with specks.
const std::map<size_t, Shoal::Kind> FISH_GROUP = {
    {0, {2, 5, 17, 100, 150, 100, {"hy01_1", "hy01_3"}, {"hy01_2", "hy01_4"}}},
    {1, {1, 2, 15, 90, 180, 100, {"hy02_1", "hy02_2"}, {"hy02_3"}}},
    {2, {1, 1, 14, 50, 70, 100, {"hy03_1"}, {"hy03_2"}}},
    {3, {1, 1, 10, 100, 140, 100, {"hy04_1"}, {"hy04_2"}}},
    {4, {1, 1, 8, 90, 130, 100, {"hy05_1"}, {"hy05_2"}}},
    {5, {1, 1, 7, 60, 90, 100, {"hy06_1"}, {"hy06_2"}}},
    {6, {1, 1, 6, 90, 130, 100, {"hy07_1"}, {"hy07_2"}}},
    {7, {1, 1, 6, 90, 120, 150, {"hy08_1"}, {"hy08_2"}}},
    {8, {1, 1, 2, 250, 300, 350, {"hy09_1"}, {"hy09_2"}}},
    {10, {1, 1, 20, 10, 20, 50}},
};

// The sign is the direction: a negative speed goes left.
float AnySpeed(const Shoal::Kind& kind) { return Chance().Range(kind.slowest, kind.fastest) * static_cast<float>(EitherSide()); }

}  // namespace

// Rounds up, so that a small number doesn't vanish on a weak device: 20 percent of 2 gives (40 +
// 99) / 100 = 1. Quality levels count from 1.
int EffectCount(int full) { return (full * EFFECT_COUNT_PERCENT[Performance::QualityLevel() - 1] + 99) / 100; }

const Shoal::Kind* Shoal::KindAt(size_t floor) { return FISH_GROUP.contains(floor) ? &FISH_GROUP.at(floor) : nullptr; }

Shoal::Shoal(const Kind& kind, const Node& room, const std::string& name, Node& nearLayer, Node& farLayer) {
    Vec2 half = room.Size() / 2;
    // Measured from the room's middle. A room 600 high gives a band from 120 - 300 = -180 up to
    // 300; the margin on both sides lets swimmers leave the room's width before they turn.
    band = Rect::Between({-half.x - kind.margin, FLOOR_Y_OFF - half.y}, {half.x + kind.margin, half.y});
    int count = EffectCount(kind.count);
    Node* layer = AddLayer(nearLayer, room, name);

    if (!kind.near.empty()) {
        // Six tenths are near, rounded down, but no less than half: of 17 fish 10 are near and 7
        // far, and a single fish is near, where rounding alone would give 0.
        int near = std::max(static_cast<int>(FISH_DETAIL_RATE * static_cast<float>(count)), (count + 1) / 2);
        AddFish(layer, near, kind, false);
        AddFish(AddLayer(farLayer, room, name), count - near, kind, true);
        return;
    }
    for (; count > 0; --count) {
        Node* speck = HotelResources::I().GetPrefabByName("EffectBubble").Make(layer);
        speck->Get<EffectBubble>()->InitDisplay(false);
        speck->SetLocalPosition(AnyPlace());
        swimmers.push_back({speck, AnySpeed(kind), SPECK_SCALE});
    }
}

// It hangs from the top, as the floors do: the sea grows at its bottom.
Node* Shoal::AddLayer(Node& parent, const Node& room, const std::string& name) {
    Node* layer = parent.AddChild(name);
    layer->SetAnchors({0.5f, 1}, {0.5f, 1});
    layer->SetPosition(room.Position());
    layers.emplace_back(layer);
    return layer;
}

void Shoal::AddFish(Node* layer, int count, const Kind& kind, bool shadow) {
    Vec2 scaleLimit = shadow ? FAR_SCALE : NEAR_SCALE;
    while (count > 0) {
        // The upper end of the range is left out, hence the + 1. The last group may be smaller
        // than the smallest, as it gets only what is left.
        int group = std::min(count, Chance().Range(kind.smallestGroup, kind.largestGroup + 1));
        Vec2 middle = AnyPlace();
        // One speed for the whole group keeps it together.
        float speed = AnySpeed(kind);
        for (int i = 0; i < group; ++i, --count) {
            Node* fish = HotelResources::I().GetPrefabByName("EffectFish").Make(layer);
            fish->SetScale(Chance().Range(scaleLimit.x, scaleLimit.y));
            fish->Get<EffectFish>()->InitDisplay(AnyOf(shadow ? kind.far : kind.near), shadow);
            // The more fish, the wider the group: four stay within 80 of the middle, and five
            // within 100, which is the overhang OnScreen allows for.
            fish->SetLocalPosition(middle + Chance().InUnitCircle() * (FISH_GROUP_SIZE * static_cast<float>(group)));
            swimmers.push_back({fish, speed, scaleLimit});
        }
    }
}

Vec2 Shoal::AnyPlace() const { return band.Min() + Vec2{band.w * Chance().Unit(), band.h * Chance().Unit()}; }

bool Shoal::OnScreen() const {
    auto onCanvas = [this](float y) { return layers.front()->ToWorld({0, y}).y; };
    auto [low, high] = UIPanelManager::I().boundAnchors();
    // Only the height is compared, since the band runs along the floor. The first layer can answer
    // for the others, as they stand at the same position.
    return onCanvas(band.Max().y + OVERHANG) >= low.y && onCanvas(band.y - OVERHANG) <= high.y;
}

void Shoal::Swim(float seconds) {
    bool seen = OnScreen();
    // Hiding a layer saves drawing it, but its swimmers move on below, so they have spread
    // naturally when it comes back into view.
    for (auto& layer : layers) layer->SetActive(seen);

    for (Swimmer& one : swimmers) {
        Vec2 at = one.node->LocalPosition() + Vec2{one.speed * seconds, 0};
        // Read from y, because the sign of x holds the direction.
        float size = one.node->Scale().y;
        if (at.x < band.x || at.x > band.Max().x) {
            // Having left the band, it may turn or keep its direction, and enters from the side it
            // then swims away from: with a positive speed, from the left. A new height and size
            // make it pass for another fish.
            one.speed *= static_cast<float>(EitherSide());
            at = {one.speed > 0 ? band.x : band.Max().x, AnyPlace().y};
            size = Chance().Range(one.scaleLimit.x, one.scaleLimit.y);
        }
        one.node->SetLocalPosition(at);
        one.node->SetScale({one.speed > 0 ? size : -size, size});
    }
}

}  // namespace hotel
