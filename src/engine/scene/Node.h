#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "engine/scene/Component.h"

class LayoutGroup;
class Scene;

// One thing in the tree: a named rectangle with components and children. Later siblings are drawn over earlier ones and
// are touched first. World units are canvas units: 1080 wide, origin bottom left, y up.
class Node final : public SceneObject {
public:
    const std::string& Name() const { return name_; }
    void SetName(std::string name) { name_ = std::move(name); }
    const std::string& Tag() const { return tag_; }
    void SetTag(std::string tag) { tag_ = std::move(tag); }

    // ---- the tree ----
    Node* Parent() const { return parent_; }
    const std::vector<Node*>& Children() const { return children_; }
    size_t ChildCount() const { return children_.size(); }
    Node* Child(size_t index) const { return index < children_.size() ? children_[index] : nullptr; }
    // By names from here down, "Ctrl/content"; ".." is the parent. nullptr when there is none.
    Node* Child(std::string_view path) const;
    // The first with that name at any depth below, level by level.
    Node* FindBelow(std::string_view name) const;
    bool IsBelow(const Node* ancestor) const;
    std::string Path() const;  // names from the root down, for messages

    Node* AddChild(std::string name = "Node");
    enum class Keep { Place, LocalValues };  // the place on screen, or position, angle and scale as they read
    void SetParent(Node* parent, Keep keep = Keep::Place);
    size_t SiblingIndex() const;
    void SetSiblingIndex(size_t index);
    void SetAsFirst() { SetSiblingIndex(0); }
    void SetAsLast() { SetSiblingIndex(SIZE_MAX); }

    // Everybody reads it as gone when this returns; the memory goes at the end of the frame. A handler may destroy the
    // very node that called it.
    void Destroy();
    void DestroyChildren();

    // A deep copy with the authored fields as they are now; references inside the original point inside the copy.
    Node* Clone(Node* parent) const;

    // ---- activity ----
    bool IsActive() const { return active_; }
    bool IsActiveInTree() const { return activeInTree_; }
    void SetActive(bool active);

    // ---- components ----
    const std::vector<Component*>& Components() const { return components_; }
    template <class T>
    T* Add() {
        return static_cast<T*>(Add(ComponentTypeOf<T>()));
    }
    Component* Add(const ComponentType& type);
    // The first that is a T, also by a base class or an interface; nullptr when there is none.
    template <class T>
    T* Get() const {
        for (Component* component : components_)
            if (auto* found = dynamic_cast<T*>(component)) return found;
        return nullptr;
    }
    template <class T>
    T* GetOrAdd() {
        T* found = Get<T>();
        return found ? found : Add<T>();
    }
    // Here or in the nearest ancestor that has one.
    template <class T>
    T* GetInParents() const {
        for (const Node* at = this; at; at = at->parent_)
            if (T* found = at->Get<T>()) return found;
        return nullptr;
    }
    // Here and below, in drawing order.
    enum class Which { Active, All };
    template <class T>
    T* GetInTree(Which which = Which::All) const {
        if (which == Which::Active && !activeInTree_) return nullptr;
        if (T* found = Get<T>()) return found;
        for (Node* child : children_)
            if (T* found = child->GetInTree<T>(which)) return found;
        return nullptr;
    }
    template <class T>
    std::vector<T*> AllInTree(Which which = Which::All) const {
        std::vector<T*> found;
        Collect(found, which);
        return found;
    }

    // ---- the rectangle ----
    // Anchors are shares of the parent's rectangle; the size adds to what lies between them. The pivot is the point of
    // this rectangle (0 to 1) that positions speak of and about which it turns and scales.
    Vec2 AnchorMin() const { return anchorMin_; }
    Vec2 AnchorMax() const { return anchorMax_; }
    void SetAnchors(Vec2 min, Vec2 max);  // the offsets stay, so the rectangle may move
    Vec2 Pivot() const { return pivot_; }
    void SetPivot(Vec2 pivot);  // the anchored position stays, so the rectangle may move

    // From the anchors' own pivot point to this one's pivot.
    Vec2 AnchoredPosition() const { return Settled().anchored_; }
    void SetAnchoredPosition(Vec2 position);
    void SetAnchoredX(float x) { SetAnchoredPosition({x, AnchoredPosition().y}); }
    void SetAnchoredY(float y) { SetAnchoredPosition({AnchoredPosition().x, y}); }
    // From the parent's pivot.
    Vec2 LocalPosition() const;
    void SetLocalPosition(Vec2 position);
    // On the canvas.
    Vec2 Position() const { return World().move; }
    void SetPosition(Vec2 position);

    Vec2 Size() const;  // of the rectangle, without its scale
    float Width() const { return Size().x; }
    float Height() const { return Size().y; }
    void SetSize(Vec2 size);  // whatever the anchors are
    void SetWidth(float width) { SetSize({width, Size().y}); }
    void SetHeight(float height) { SetSize({Size().x, height}); }
    void SetSizeDelta(Vec2 delta);  // what it is larger than the space between its anchors
    // From the lower left anchor to the lower left corner, and from the upper right anchor to the upper right corner.
    Vec2 OffsetMin() const;
    Vec2 OffsetMax() const;
    void SetOffsets(Vec2 min, Vec2 max);
    void Stretch() { SetAnchors({0, 0}, {1, 1}), SetOffsets({}, {}); }
    // The rectangle around the pivot, in its own units.
    Rect LocalRect() const;

    // Degrees about x, y and z, read as 0 up to 360. Half turns about x and y mirror.
    Vec3 Angles() const { return angles_; }
    void SetAngles(Vec3 angles);
    float Angle() const { return angles_.z; }
    void SetAngle(float angle) { SetAngles({angles_.x, angles_.y, angle}); }
    // Where its x axis points on the canvas, or would if its own scale didn't mirror it.
    float WorldAngle() const;
    void SetWorldAngle(float angle);
    Vec2 Scale() const { return scale_; }
    void SetScale(Vec2 scale);
    void SetScale(float scale) { SetScale(Vec2{scale, scale}); }

    // ---- between worlds ----
    const Affine& World() const;
    Vec2 ToWorld(Vec2 local) const { return World().Point(local); }
    Vec2 FromWorld(Vec2 world) const { return World().Inverse().Point(world); }
    // The upright rectangle on the canvas that encloses this one.
    Rect WorldRect() const;
    // What has shrunk to nothing contains no point.
    bool ContainsPoint(Vec2 world) const { return Contains(LocalRect(), world); }
    bool Contains(Rect local, Vec2 world) const { return local.Contains(FromWorld(world)) && !world_.IsFlat(); }

    // ---- drawing and touch of everything below ----
    // 0 stops drawing and touches, nothing else.
    float Opacity() const { return opacity_; }
    void SetOpacity(float opacity) { opacity_ = opacity; }
    // Whether touches reach this node and what is below it.
    bool IsTouchable() const { return touchable_; }
    void SetTouchable(bool touchable) { touchable_ = touchable; }

    // ---- for layout groups and renderers ----
    // The wanted size of something here changed: groups above arrange anew before anybody reads a place.
    void SizeWanted();
    // Inside a layout group, but neither counted nor placed by it.
    bool IgnoresLayout() const { return ignoresLayout_; }
    void SetIgnoresLayout(bool ignores);
    // Its scale is only a movement, as a pressed button's: the neighbours in a layout group stay where they are.
    void ScaleInPlace() { scalesInPlace_ = true; }

private:
    friend class Cloner;
    friend class Component;
    friend class LayoutGroup;
    friend class Measured;
    friend class Scene;
    friend class Template;
    explicit Node(Scene* scene) : scene_(scene) {}
    ~Node() override;

    // This node, after pending layout has placed it.
    const Node& Settled() const;
    void Refresh() const;
    void Moved(bool resized);
    void UpdateActivity();
    void Detach();
    void RunDestroyed();
    void MarkTreeGone();
    Vec2 AnchorPoint() const;  // where anchored position (0, 0) lies, from the parent's pivot
    Vec2 ParentSize() const;
    void TakeAxes(Affine local);
    template <class T>
    void Collect(std::vector<T*>& found, Which which) const {
        if (which == Which::Active && !activeInTree_) return;
        for (Component* component : components_)
            if (auto* match = dynamic_cast<T*>(component)) found.push_back(match);
        for (Node* child : children_) child->Collect(found, which);
    }

    Scene* scene_;  // nullptr in a template's own tree: nothing there runs
    Node* parent_ = nullptr;
    std::vector<Node*> children_;
    std::vector<Component*> components_;
    LayoutGroup* group_ = nullptr;  // the one that places the children
    std::string name_, tag_;

    Vec2 anchorMin_{0.5f, 0.5f}, anchorMax_{0.5f, 0.5f}, pivot_{0.5f, 0.5f};
    Vec2 anchored_, sizeDelta_{100, 100}, scale_{1, 1};
    Vec3 angles_;
    float opacity_ = 1;
    bool active_ = true;
    bool activeInTree_ = false;
    bool touchable_ = true;
    bool ignoresLayout_ = false;
    bool scalesInPlace_ = false;
    bool ending_ = false;
    bool fitsContent_ = false;  // something here gives it its size, which may depend on its width

    mutable bool placeKnown_ = false;
    mutable Affine world_;
    mutable Vec2 size_;
};
