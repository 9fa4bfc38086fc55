#pragma once
#include <memory>
#include <vector>

#include "engine/base/Action.h"
#include "engine/base/Math.h"
#include "engine/motion/Ease.h"

class Graphic;
class Image;
class Node;
class RawImage;
struct TweenCalls;
struct TweenState;

enum class Loop { restart, yoyo, incremental };  // yoyo counts there and back as two
ENUM_NAMES(Loop, restart, yoyo, incremental)

struct PathOptions {
    enum class Space { world, local, anchored };
    bool smooth = false;
    bool closed = false;
    Space space = Space::world;
    Action<int> reached;
};

// A change over time. Runs by itself, also while its target is hidden; ends silently with its target or with an owner of
// its callbacks. What is returned is a handle: copy it, keep it, or forget it.
//
//     Tween::Scale(body, 0.5f, 1, 0.35f).Ease(Ease::OutQuint).SetModuleType(ModuleType::Main)
//          .OnComplete({this, [this] { OnAnimationCompleted(PanelActionType::enter, false); }});
//
// Starts from where its target is when it begins (after its delay), unless From says otherwise; moves on from the next
// frame. The default ease is OutQuad. The completion runs exactly once; Kill stops it where it is and never runs it.
// A callback may start, kill or destroy anything, this tween included. Whoever keeps the handle can start it again.
class Tween {
public:
    Tween() = default;

    static Tween Move(Node* node, Vec2 to, float seconds);  // on the canvas
    static Tween MoveX(Node* node, float to, float seconds);
    static Tween MoveY(Node* node, float to, float seconds);
    static Tween LocalMove(Node* node, Vec2 to, float seconds);
    static Tween LocalMoveX(Node* node, float to, float seconds);
    static Tween LocalMoveY(Node* node, float to, float seconds);
    static Tween AnchoredMove(Node* node, Vec2 to, float seconds);
    static Tween AnchoredMoveX(Node* node, float to, float seconds);
    static Tween AnchoredMoveY(Node* node, float to, float seconds);
    static Tween Scale(Node* node, float to, float seconds);
    static Tween Scale(Node* node, Vec2 to, float seconds);
    static Tween Scale(Node* node, float from, float to, float seconds);
    static Tween ScaleX(Node* node, float to, float seconds);
    static Tween ScaleY(Node* node, float to, float seconds);
    static Tween Rotate(Node* node, float to, float seconds);  // the short way round
    static Tween Rotate(Node* node, Vec3 to, float seconds);
    static Tween WorldRotate(Node* node, float to, float seconds);
    static Tween Spin(Node* node, float by, float seconds);  // that many degrees on, also beyond a full turn
    static Tween Size(Node* node, Vec2 to, float seconds);
    static Tween Opacity(Node* node, float to, float seconds);
    static Tween Color(Graphic* graphic, struct Color to, float seconds);
    static Tween Alpha(Graphic* graphic, float to, float seconds);
    static Tween Fill(Image* image, float to, float seconds);
    static Tween Window(RawImage* image, Rect to, float seconds);
    // Any value: the action gets it each frame.
    static Tween Value(float from, float to, float seconds, Action<float> each);
    static Tween Value(Vec2 from, Vec2 to, float seconds, Action<Vec2> each);
    // Nothing but time; ends with its owner.
    static Tween Delay(const Object* owner, float seconds);

    // Through the points, straight or along a smooth curve; at constant speed, unless it is given another ease. `reached`
    // gets the index of each given point: the first at the start, the last on arrival.
    static Tween Path(Node* node, std::vector<Vec2> points, float seconds, PathOptions options = {});

    Tween& From(float value);
    Tween& From(Vec2 value);
    Tween& Relative();  // "to" is added to where it begins
    Tween& Ease(Ease ease);
    Tween& Ease(std::shared_ptr<const Curve> curve);     // an authored curve
    Tween& After(float seconds);                         // before each loop of a sequence, once before a single tween
    Tween& Loops(int count, Loop loop = Loop::restart);  // -1: endless
    template <class T>
    Tween& SetModuleType(T tag) {
        return SetTag(static_cast<int>(tag));
    }
    Tween& OnStart(Action<> action);  // when its delay is over
    Tween& OnStep(Action<> action);   // each frame
    Tween& OnPass(Action<> action);   // at the end of each loop
    Tween& OnComplete(Action<> action);
    Tween& OnKill(Action<> action);       // after a kill, and after the completion
    Tween& BindTo(const Object* object);  // ends silently with it as well
    Tween& RealTime();                    // unaffected by the time scale

    bool IsRunning() const;  // neither finished nor killed; also while paused
    float Progress() const;  // 0 to 1 within the loop
    void Kill();
    void Complete();  // jumps to the end and runs the completion; not for endless ones
    void Pause();
    void Play();
    void Restart();                              // from the beginning, its delay included; also when it was over
    void Rewind();                               // the same, and waits there for Play
    void GoTo(float seconds, bool play = true);  // without the callbacks on the way

    // Those that change this object, or a component on this node. The number of those that ran.
    static int KillAll(const Object* target);
    // The nodes that are changing, by tweens that began no earlier than `since` (game time) and take `longest` seconds or less.
    static std::vector<const Node*> Changing(double since, double longest);
    template <class T>
    static int KillTagged(T tag) {
        return KillTag(static_cast<int>(tag));
    }

protected:
    friend class Sequence;
    explicit Tween(std::shared_ptr<TweenState> state) : state_(std::move(state)) {}
    Tween& SetTag(int tag);
    static int KillTag(int tag);
    Tween& Hang(Action<> TweenCalls::* place, Action<> action);

    std::shared_ptr<TweenState> state_;
};

// Several changes as one: a Tween itself, with everything above. Runs from when it has something in it. A tween that is
// put into it belongs to it from then on; each loop shows the start again, or goes on from the last (incremental).
//
//     Sequence shake;
//     shake.Append(Tween::Spin(icon, 8, 0.1f)).Append(Tween::Spin(icon, -8, 0.1f)).AppendPause(5);
//     shake.Loops(-1);
class Sequence : public Tween {
public:
    Sequence();
    Sequence& Append(Tween tween);  // after all that was added so far
    Sequence& Join(Tween tween);    // together with the last one
    Sequence& Insert(float at, Tween tween);
    Sequence& AppendPause(float seconds);
    Sequence& AppendCall(Action<> action);
    Sequence& InsertCall(float at, Action<> action);

private:
    struct SequenceState& Open();
};
