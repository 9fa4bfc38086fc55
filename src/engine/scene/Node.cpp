/*
 * Keeps the tree of nodes, their lifetime and activity, and the place of each rectangle on the
 * canvas. Setters of the rectangle store a value and let Moved mark the place as unknown, here and
 * below; a later read first settles pending layout through the scene, then Refresh works out the
 * parents before the node itself. Changes that concern a layout group put it in the scene's list
 * instead of arranging at once. Component hooks run in the middle of walks over the tree, so those
 * walks go over copies of the lists and check again what still holds.
 */
#include "engine/scene/Node.h"

#include <algorithm>
#include <deque>
#include <stdexcept>

#include "engine/base/Log.h"
#include "engine/scene/Cloner.h"
#include "engine/scene/LayoutGroup.h"
#include "engine/scene/Scene.h"

namespace {

// Exact for quarter turns, so that a mirrored thing stays sharp and in place.
void SinCos(float degrees, float& sin, float& cos) {
    float quarter = degrees / 90;
    if (quarter == std::floor(quarter)) {
        static constexpr float SINES[] = {0, 1, 0, -1};
        // The mask wraps negative turns as well: -90 degrees is quarter -1, which becomes 3, so
        // the sine is -1 and the cosine, one entry further round, is 0.
        int turn = static_cast<int>(quarter) & 3;
        sin = SINES[turn];
        cos = SINES[(turn + 1) & 3];
    } else {
        sin = std::sin(Radians(degrees));
        cos = std::cos(Radians(degrees));
    }
}

// What is left on the flat canvas of a turn about z, then x, then y.
Affine Turned(Vec3 angles, Vec2 scale) {
    float sx, cx, sy, cy, sz, cz;
    SinCos(angles.z, sz, cz);
    Affine turn{cz, sz, -sz, cz, {}};
    if (angles.x != 0 || angles.y != 0) {
        SinCos(angles.x, sx, cx);
        SinCos(angles.y, sy, cy);
        // z is what the turn about x lifts out of the canvas; the turn about y brings a part of it
        // back into x. A half turn about y has cy = -1 and sy = 0, so x changes sign and y stays.
        auto tilt = [&](float& x, float& y) {
            float z = y * sx;
            y *= cx;
            x = x * cy + z * sy;
        };
        tilt(turn.xx, turn.xy);
        tilt(turn.yx, turn.yy);
    }
    return {turn.xx * scale.x, turn.xy * scale.x, turn.yx * scale.y, turn.yy * scale.y, {}};
}

}  // namespace

Node::~Node() {
    for (Component* component : components_) delete component;
    for (Node* child : children_) delete child;
}

// ---- the tree ----

Node* Node::Child(std::string_view path) const {
    const Node* at = this;
    // An empty path gives this node itself. Each name must exist on the way: "a/../b" finds
    // nothing when there is no "a".
    while (at && !path.empty()) {
        size_t slash = path.find('/');
        std::string_view name = path.substr(0, slash);
        path = slash == std::string_view::npos ? std::string_view() : path.substr(slash + 1);
        if (name == "..") {
            at = at->parent_;
            continue;
        }
        auto found = std::find_if(at->children_.begin(), at->children_.end(), [&](Node* child) { return child->name_ == name; });
        at = found == at->children_.end() ? nullptr : *found;
    }
    return const_cast<Node*>(at);
}

Node* Node::FindBelow(std::string_view name) const {
    std::deque<const Node*> level{this};
    while (!level.empty()) {
        const Node* at = level.front();
        level.pop_front();
        for (Node* child : at->children_) {
            if (child->name_ == name) return child;
            level.push_back(child);
        }
    }
    return nullptr;
}

// A node counts as below itself, which is how SetParent also refuses a node as its own parent.
bool Node::IsBelow(const Node* ancestor) const {
    for (const Node* at = this; at; at = at->parent_)
        if (at == ancestor) return true;
    return false;
}

// The root's own name is left out unless the root is asked, so the result can be given to Child on
// the root.
std::string Node::Path() const { return parent_ && parent_->parent_ ? parent_->Path() + "/" + name_ : name_; }

Node* Node::AddChild(std::string name) {
    if (!IsHere()) throw std::logic_error("A child was added to '" + name_ + "', which is destroyed");
    Node* child = new Node(scene_);
    child->name_ = std::move(name);
    child->parent_ = this;
    children_.push_back(child);
    child->UpdateActivity();
    if (group_) group_->MustArrange();
    return child;
}

void Node::SetParent(Node* parent, Keep keep) {
    if (!IsHere() || ending_) return;
    if (!parent || !parent->IsHere()) throw std::logic_error("'" + name_ + "' was given a parent that is gone");
    if (parent->IsBelow(this)) throw std::logic_error("'" + name_ + "' can't lie below itself");
    if (parent == parent_) return SetAsLast();

    // Both must be read before Detach, while the old parent still takes part in them.
    Affine world = keep == Keep::Place ? World() : Affine{};
    Vec2 size = keep == Keep::Place ? Size() : Vec2{};
    Detach();
    parent_ = parent;
    parent->children_.push_back(this);
    // Told as resized even if the place was unknown already, since the new parent's size may
    // differ and groups below must hear of it.
    Moved(true);
    if (keep == Keep::Place) {
        TakeAxes(parent->World().Inverse() * world);
        SetSize(size);
        SetPosition(world.move);
    }
    UpdateActivity();
    if (parent->group_) parent->group_->MustArrange();
}

// The scale and angle that give these axes. What mirrored it goes on doing so, be that a half turn or a scale. A skew, which
// only uneven scales above can ask for, has no place in a node and is left out.
void Node::TakeAxes(Affine local) {
    if (local.IsFlat()) return;  // tells nothing about them
    Affine tilt = Turned({angles_.x, angles_.y, 0}, {1, 1});
    if (tilt.IsFlat()) return;
    // Turned applies z before x and y, so undoing the tilt from the left leaves only the turn
    // about z and the scale.
    local = tilt.Inverse() * local;
    // A negative determinant means mirrored, so the two signs must differ. From scale (1, 1) and
    // axes (-2, 0) and (0, 3) the signs come out as 1 and -1; the next line makes them -1 and 1,
    // which gives angle 0 and scale (-2, 3).
    float signX = scale_.x < 0 ? -1 : 1, signY = local.Determinant() < 0 ? -signX : signX;
    if (signY < 0 && scale_.y > 0) signX = -signX, signY = 1;  // newly mirrored: left and right change, it doesn't hang upside down
    angles_.z = Turn360(Degrees(std::atan2(local.xy * signX, local.xx * signX)));
    scale_ = {std::hypot(local.xx, local.xy) * signX, std::hypot(local.yx, local.yy) * signY};
    Moved(false);
}

void Node::Detach() {
    if (!parent_) return;
    std::erase(parent_->children_, this);
    if (parent_->group_) parent_->group_->MustArrange();
    parent_ = nullptr;
}

size_t Node::SiblingIndex() const {
    if (!parent_) return 0;
    return std::find(parent_->children_.begin(), parent_->children_.end(), this) - parent_->children_.begin();
}

void Node::SetSiblingIndex(size_t index) {
    if (!parent_) return;
    auto& siblings = parent_->children_;
    size_t from = SiblingIndex();
    // The index is the one after the move: in a, b, c, moving a to 2 gives b, c, a. The limit lets
    // SetAsLast pass SIZE_MAX.
    index = std::min(index, siblings.size() - 1);
    if (from == index) return;
    siblings.erase(siblings.begin() + from);
    siblings.insert(siblings.begin() + index, this);
    if (parent_->group_) parent_->group_->MustArrange();
}

void Node::Destroy() {
    if (!IsHere() || ending_) return;
    if (!scene_) {
        Detach();
        delete this;
        return;
    }
    // Set before the hooks run, so that one of them can't destroy or move this node again.
    // Components are switched off first, then told of the end, and read as gone only after that.
    ending_ = true;
    UpdateActivity();
    RunDestroyed();
    Detach();
    MarkTreeGone();
    scene_->endedNodes_.push_back(this);
}

void Node::DestroyChildren() {
    // Each Destroy takes the child out of children_, so the loop needs a copy.
    auto children = children_;
    for (Node* child : children) child->Destroy();
}

void Node::RunDestroyed() {
    // From here SetParent leaves this node where it is; a hook can move a child away only before
    // the child's own turn.
    ending_ = true;
    auto components = components_;
    for (Component* component : components)
        if (component->IsHere()) component->RunDestroyed();
    auto children = children_;
    for (Node* child : children)
        if (child->IsHere() && child->parent_ == this) child->RunDestroyed();  // a hook may have saved it
}

void Node::MarkTreeGone() {
    MarkGone();
    for (Component* component : components_) component->MarkGone();
    for (Node* child : children_) child->MarkTreeGone();
}

Node* Node::Clone(Node* parent) const {
    if (!parent || !parent->IsHere()) throw std::logic_error("A copy of '" + name_ + "' needs a parent that is here");
    // Pending layout is settled first, so the copy starts from arranged values.
    Settled();
    Node* copy = Cloner().Copy(*this, parent, parent->scene_);
    parent->children_.push_back(copy);
    if (parent->scene_) {
        for (Component* component : copy->AllInTree<Component>())  // wherever hooks have moved it since
            if (component->IsHere() && !component->woken_) component->Wake();
        copy->UpdateActivity();
        if (parent->group_) parent->group_->MustArrange();
    }
    return copy;
}

// ---- activity ----

void Node::SetActive(bool active) {
    if (active_ == active || !IsHere()) return;
    active_ = active;
    UpdateActivity();
    // Counted goes by the node's own flag, so the group must close or open the gap even while the
    // whole branch is inactive.
    if (parent_ && parent_->group_) parent_->group_->MustArrange();
}

void Node::UpdateActivity() {
    bool now = active_ && !ending_ && scene_ && (!parent_ || parent_->activeInTree_);
    if (now == activeInTree_) return;
    activeInTree_ = now;
    // Hooks may add, move, switch and destroy whatever they like.
    auto components = components_;
    for (Component* component : components) {
        if (component->IsHere()) component->SetWorking(now && component->enabled_);
        // A hook switched the node back, and that inner call has already walked everything with
        // the newer state; going on would overwrite it with the old one.
        if (activeInTree_ != now) return;
    }
    auto children = children_;
    for (Node* child : children)
        if (child->IsHere() && child->parent_ == this) child->UpdateActivity();
}

// ---- components ----

Component* Node::Add(const ComponentType& type) {
    if (!IsHere()) throw std::logic_error("A component was added to '" + name_ + "', which is destroyed");
    Component* component = type.create();
    component->type_ = &type;
    component->node = this;
    components_.push_back(component);
    if (scene_) component->Wake();
    return component;
}

// ---- the rectangle ----

const Node& Node::Settled() const {
    // While the scene is arranging, reads take the values as they stand; otherwise a group that
    // measures its children would start the layout again from inside.
    if (scene_ && !scene_->unarranged_.empty() && !scene_->arranging_) scene_->SettleLayout();
    return *this;
}

Vec2 Node::ParentSize() const { return parent_ ? parent_->Size() : Vec2{}; }

Vec2 Node::AnchorPoint() const {
    if (!parent_) return {};
    // In a parent of 400 by 200 with a centred pivot, anchors both at (0, 1) give (-0.5, 0.5) of
    // its size, which is (-200, 100).
    Vec2 anchor = anchorMin_ + (anchorMax_ - anchorMin_) * pivot_;
    return ParentSize() * (anchor - parent_->pivot_);
}

void Node::Refresh() const {
    if (placeKnown_) return;
    if (parent_) parent_->Refresh();
    Vec2 room = parent_ ? parent_->size_ : Vec2{};
    size_ = sizeDelta_ + room * (anchorMax_ - anchorMin_);
    Vec2 anchor = anchorMin_ + (anchorMax_ - anchorMin_) * pivot_;
    Affine local = Turned(angles_, scale_);
    // The same point as AnchorPoint, but taken from the parent's refreshed size_, as ParentSize
    // would settle layout in the middle of this.
    local.move = anchored_ + (parent_ ? room * (anchor - parent_->pivot_) : Vec2{});
    world_ = parent_ ? parent_->world_ * local : local;
    placeKnown_ = true;
}

// Everything below moves along. A node whose place is unknown has told its children already, unless its size changed too.
void Node::Moved(bool resized) {
    if (!placeKnown_ && !resized) return;
    placeKnown_ = false;
    if (resized && group_ && !group_->placing_) group_->MustArrange();
    // Only a fitted height can depend on the node's size; a fitted width is asked for with no
    // limit.
    if (resized && fitsContent_)
        for (Component* component : components_)
            if (auto* measured = dynamic_cast<Measured*>(component); measured && measured->fitHeight) measured->MustArrange();
    // A child whose anchors coincide keeps its size when the parent's changes and only moves
    // along.
    for (Node* child : children_) child->Moved(resized && !(child->anchorMin_ == child->anchorMax_));
}

Vec2 Node::Size() const {
    Settled().Refresh();
    return size_;
}

const Affine& Node::World() const {
    Settled().Refresh();
    return world_;
}

void Node::SetAnchors(Vec2 min, Vec2 max) {
    if (min == anchorMin_ && max == anchorMax_) return;
    anchorMin_ = min;
    anchorMax_ = max;
    Moved(true);
}

void Node::SetPivot(Vec2 pivot) {
    if (pivot == pivot_) return;
    pivot_ = pivot;
    Moved(true);
}

void Node::SetAnchoredPosition(Vec2 position) {
    if (position == anchored_) return;
    anchored_ = position;
    Moved(false);
}

Vec2 Node::LocalPosition() const {
    // AnchorPoint reads the anchors before it asks for the parent's size, and pending layout may
    // still change them in Put, so it has to be settled beforehand.
    Settled();
    return anchored_ + AnchorPoint();
}

void Node::SetLocalPosition(Vec2 position) {
    Settled();
    SetAnchoredPosition(position - AnchorPoint());
}

void Node::SetPosition(Vec2 position) { SetLocalPosition(parent_ ? parent_->FromWorld(position) : position); }

// Undoes the sum in Refresh: 380 wide between anchors at 0 and 1 of a parent 400 wide is a delta
// of -20.
void Node::SetSize(Vec2 size) { SetSizeDelta(size - ParentSize() * (anchorMax_ - anchorMin_)); }

void Node::SetSizeDelta(Vec2 delta) {
    if (delta == sizeDelta_) return;
    sizeDelta_ = delta;
    Moved(true);
    if (parent_ && parent_->group_ && !parent_->group_->placing_ && !ignoresLayout_) SizeWanted();
}

Vec2 Node::OffsetMin() const { return Settled().anchored_ - sizeDelta_ * pivot_; }
Vec2 Node::OffsetMax() const { return OffsetMin() + sizeDelta_; }

void Node::SetOffsets(Vec2 min, Vec2 max) {
    SetSizeDelta(max - min);
    // Offsets of 10 and -10 with a centred pivot give a delta of -20 and position 10 - 20 * 0.5 =
    // 0, a margin of 10 on both sides.
    SetAnchoredPosition(min + (max - min) * pivot_);
}

Rect Node::LocalRect() const {
    Vec2 size = Size();
    return {-size.x * pivot_.x, -size.y * pivot_.y, size.x, size.y};
}

void Node::SetAngles(Vec3 angles) {
    angles = {Turn360(angles.x), Turn360(angles.y), Turn360(angles.z)};
    if (angles == angles_) return;
    angles_ = angles;
    Moved(false);
}

float Node::WorldAngle() const {
    Affine turn = Turned(angles_, {1, 1});
    if (parent_) turn = parent_->World() * turn;
    return Turn360(Degrees(std::atan2(turn.xy, turn.xx)));
}

void Node::SetWorldAngle(float angle) {
    // Everything that acts on the node's x axis after its own turn about z. Carrying the wanted
    // direction back through it leaves the angle to set: below a parent turned by 30, asking for
    // 90 sets 60.
    Affine outside = Turned({angles_.x, angles_.y, 0}, {1, 1});
    if (parent_) outside = parent_->World() * outside;
    Vec2 along;
    SinCos(Turn360(angle), along.y, along.x);
    along = outside.Inverse().Direction(along);
    SetAngle(Degrees(std::atan2(along.y, along.x)));
}

void Node::SetScale(Vec2 scale) {
    if (scale == scale_) return;
    scale_ = scale;
    Moved(false);
    if (parent_ && parent_->group_ && !ignoresLayout_ && !scalesInPlace_) SizeWanted();
}

Rect Node::WorldRect() const {
    Rect rect = LocalRect();
    const Affine& world = World();
    // A turn can make any corner the outermost, so all four count: a square of 100 turned by 45
    // degrees needs about 141 each way.
    Vec2 corners[] = {rect.Min(), {rect.x + rect.w, rect.y}, {rect.x, rect.y + rect.h}, rect.Max()};
    Vec2 min = world.Point(corners[0]), max = min;
    for (Vec2 corner : corners) {
        Vec2 point = world.Point(corner);
        min = {std::min(min.x, point.x), std::min(min.y, point.y)};
        max = {std::max(max.x, point.x), std::max(max.y, point.y)};
    }
    return Rect::Between(min, max);
}

// ---- layout ----

void Node::SizeWanted() {
    // Groups inside groups measure what lies in them, so each one above may be concerned.
    for (Node* at = parent_; at && at->group_; at = at->parent_) at->group_->MustArrange();
}

void Node::SetIgnoresLayout(bool ignores) {
    if (ignoresLayout_ == ignores) return;
    ignoresLayout_ = ignores;
    // Needed both ways: the neighbours close up when it stops counting and make room when it
    // counts again.
    if (parent_ && parent_->group_) parent_->group_->MustArrange();
}
