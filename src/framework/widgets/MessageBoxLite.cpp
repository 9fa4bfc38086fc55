/*
 * Show fills and sizes the bubble, fits it into the region, lets it grow and then waits four
 * seconds before Hide. Growing, waiting and shrinking share one tween handle, so killing that
 * stops whichever is running.
 */
#include "framework/widgets/MessageBoxLite.h"

COMPONENT(MessageBoxLite)

void MessageBoxLite::SetText(const std::string& message) {
    constexpr float WIDEST = 560;
    constexpr Vec2 MARGINS{80, 100};
    text->SetText(message);
    text->SetLayoutWithFixed(TextBlend::Axis::Horizontal, WIDEST);
    node->SetSize(text->node->Size() + MARGINS);
}

void MessageBoxLite::Show(Vec2 position, const std::string& message, int id) {
    Id = id;
    node->SetActive(true);
    node->SetPivot({0.5f, 0});
    // The text comes before the placing, since it sets the width that half is taken from.
    SetText(message);
    Node* parent = node->Parent();
    Vec2 at = parent->FromWorld(position);
    Rect room = (region ? region.Get() : parent)->WorldRect();
    float left = parent->FromWorld(room.Min()).x, right = parent->FromWorld(room.Max()).x, half = node->Width() / 2;
    // In a room from 0 to 600 with half 200, a thing at 100 puts the bubble at 200 and the dot at
    // -100 from its middle.
    float x = at.x < (left + right) / 2 ? std::max(at.x - half, left) + half : std::min(at.x + half, right) - half;
    node->SetLocalPosition({x, at.y});
    dot->SetLocalPosition({at.x - x, dot->LocalPosition().y});
    // A Hide that is still shrinking would otherwise switch the node off again.
    tweener.Kill();
    constexpr float UNTIL_READ = 4;
    tweener = Tween::Scale(node, 1, 0.25f).OnComplete({this, [this] {
        tweener = Tween::Delay(this, UNTIL_READ).OnComplete({this, &MessageBoxLite::Hide});
    }});
}

void MessageBoxLite::Hide() {
    Id = -1;
    tweener.Kill();
    tweener = Tween::Scale(node, 0, 0.15f).OnComplete({this, [this] { node->SetActive(false); }});
}
