/*
 * Keeps a measuring component in its scene's list at most once, and in Arrange sizes the node
 * before placing what lies in it.
 */
#include "engine/scene/Measured.h"

#include "engine/base/Session.h"
#include "engine/scene/Scene.h"

Measured::~Measured() {
    // The scene's list holds bare pointers, so this one must leave it.
    if (!waiting_) return;
    if (auto* scene = Session::Peek<Scene>()) std::erase(scene->unarranged_, this);
}

float Measured::PreferredHeight() const { return WantedSize(MeasuredNode()->Width()).y; }

void Measured::MustArrange() {
    Node* node = MeasuredNode();
    if (waiting_ || !node || !node->scene_) return;
    node->fitsContent_ |= fitWidth || fitHeight;
    waiting_ = true;
    node->scene_->unarranged_.push_back(this);
}

void Measured::Arrange() {
    if (!IsArranging()) return;
    Node* node = MeasuredNode();
    if (fitWidth || fitHeight) {
        Vec2 size = node->Size();
        // Width goes first, because the wanted height is asked for at the new width.
        if (fitWidth) size.x = WantedSize(0).x;
        if (fitHeight) size.y = WantedSize(size.x).y;
        if (size != node->Size()) node->SetSize(size);
    }
    Place();
}
