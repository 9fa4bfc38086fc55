#pragma once
#include <memory>
#include <vector>

#include "engine/base/Log.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Node.h"

// What a tween's step has no need to look at, unless its flags say so.
struct TweenCalls {
    Action<> start, step, pass, complete, kill;
    std::vector<Ref<const Object>> bonds;  // beyond the first two
    std::shared_ptr<const Curve> curve;
};

// What is behind a Tween: its place in time, and what hangs on it. Ten thousand of these are stepped in a fraction of a
// millisecond, which is the time it takes to fetch them: so a step touches one of them and its target, nothing else.
struct TweenState {
    enum class Status : uint8_t { running, paused, over };
    static constexpr int NO_TAG = INT32_MIN;

    virtual ~TweenState() = default;

    // Shows the state at that time since its start, its delay included, and calls what lies on the way unless it is
    // quiet. A callback may do anything: `course` tells whether this tween has been sent elsewhere meanwhile.
    virtual void Go(double time, bool quiet) = 0;
    // Shows its given start, if its delay lets it. Called in the frame that made it.
    virtual void Begin() = 0;
    // Back to before its delay, showing the start.
    virtual void ToStart() = 0;
    // It ends silently with each object that it is bound to: its target first, then whom its callbacks belong to.
    void Bind(const Object* object);
    bool IsOrphan() const {
        for (int i = 0; i < bound; ++i)
            if (!bonds[i]) return true;
        return boundDeeper && IsOrphanDeeper();
    }
    virtual bool IsOrphanDeeper() const;
    virtual double TotalLength() const = 0;  // infinite for endless ones
    virtual double PassLength() const { return length; }
    virtual double PassAge() const { return time - delay - double(length) * pass; }
    virtual bool Matches(const Object* object) const;
    virtual void AddChanged(std::vector<const Node*>& nodes) const {}
    // In a sequence whose next pass starts where this one ended.
    virtual void GoOnFromEnd() = 0;
    template <class Matching>
    int KillMatching(const Matching& matching);

    void Kill();
    void Finish(bool quiet);
    // Runs a callback; false when it has sent this tween elsewhere or ended its target: the caller must let go of it.
    template <class... Args>
    bool Call(const Action<Args...>& action, Args... args) {
        uint32_t before = course;
        if (action) Guarded("tween", [&] { action(args...); });
        return course == before && !IsOrphan();
    }
    bool CallStart(bool quiet);
    float EasedShare(float share) const { return curved ? extras->curve->At(share) : Eased(ease, share); }
    TweenCalls& More() {
        if (!extras) extras = std::make_unique<TweenCalls>();
        return *extras;
    }

    double time = 0;
    float delay = 0;
    float length = 0;  // of one pass
    int loops = 1;     // -1: endless
    int pass = 0;
    uint32_t course = 0;  // grows whenever it is killed or sent elsewhere
    int64_t born = -1;    // the frame in which it was started
    Status status = Status::running;
    enum Loop loop = Loop::restart;
    enum Ease ease = Ease::OutQuad;
    bool begun = false;    // has captured where it starts from
    bool started = false;  // has told that it starts
    bool done = false;     // has told that it is complete
    bool listed = false;   // in the Tweener's list
    bool member = false;   // of a sequence, which moves it
    bool realTime = false;
    bool curved = false;   // the extras hold a curve in place of the ease
    bool watched = false;  // they hold a callback for each step
    bool boundDeeper = false;
    uint8_t bound = 0;
    Ref<const Object> bonds[2];
    int tag = NO_TAG;
    std::unique_ptr<TweenCalls> extras;
};

// One property of one object.
struct ChangeState : TweenState {
    // How a property is read and written. Four numbers are enough for all of them.
    struct Property {
        Vec4 (*read)(ChangeState&);
        void (*write)(ChangeState&, const Vec4&);
        bool isAngle = false;  // turns the short way
    };

    static const Property NOTHING;

    ChangeState(const Object* target, const Property& property, Vec4 to, float seconds);
    template <class T>
    T& On() const {
        return *const_cast<T*>(static_cast<const T*>(bonds[0].Get()));
    }

    void Go(double time, bool quiet) override;
    void Begin() override;
    void ToStart() override;
    double TotalLength() const override;
    bool Matches(const Object* object) const override;
    void AddChanged(std::vector<const Node*>& nodes) const override;
    void GoOnFromEnd() override;

    void Capture();
    Vec4 ValueAt(int pass, float share) const;
    // False as for Call.
    virtual bool Show(int pass, float share, bool quiet);
    virtual bool NeedsEachPass() const { return extras && extras->pass; }

    const Property* property;
    Vec4 from, to;
    bool hasFrom = false;
    bool relative = false;  // `to` is the way, not the goal
};

// Makes one and starts it.
std::shared_ptr<TweenState> Change(const Object* target, const ChangeState::Property& property, Vec4 to, float seconds);

// Any value, handed to an action.
template <class T>
struct ValueState final : ChangeState {
    ValueState(Action<T> action, Vec4 to, float seconds) : ChangeState(action.Owner(), NOTHING, to, seconds), each(std::move(action)) {}
    bool Show(int pass, float share, bool quiet) override {
        Vec4 value = ValueAt(pass, share);
        if constexpr (std::is_same_v<T, float>) return Call(each, value.x);
        else return Call(each, T{value.x, value.y});
    }
    Action<T> each;
};

// Along points, at constant speed.
struct PathState final : ChangeState {
    PathState(Node* node, std::vector<Vec2> points, float seconds, PathOptions options);
    bool Show(int pass, float share, bool quiet) override;
    bool NeedsEachPass() const override { return true; }
    void ToStart() override;

private:
    struct Stop {
        Vec2 at;
        float share;  // of the whole way
    };
    bool Reach(float way, bool back);

    std::vector<Stop> line;  // what it moves along
    std::vector<int> given;  // where the given points lie on it
    PathOptions options;
    int reached = -1;  // the last given point told, and in which pass
    int toldPass = -1;
};

// Several tweens and callbacks on one line of time.
struct SequenceState final : TweenState {
    struct Item {
        double start;
        std::shared_ptr<TweenState> tween;  // or a call
        Action<> call;
    };

    SequenceState() {
        ease = Ease::Linear;
        boundDeeper = true;
    }
    void Insert(double at, std::shared_ptr<TweenState> tween);
    void Insert(double at, Action<> call);

    void Go(double time, bool quiet) override;
    void Begin() override;
    void ToStart() override;
    bool IsOrphanDeeper() const override;
    double TotalLength() const override;
    double PassLength() const override { return delay + length; }
    double PassAge() const override { return time - PassLength() * pass; }
    void AddChanged(std::vector<const Node*>& nodes) const override;
    void GoOnFromEnd() override;

    std::vector<Item> items;  // by their start
    double lastStart = 0;     // of what was added last, for Join

private:
    void Insert(double start, Item item);
    void FromBefore();
    bool Sweep(double to, bool quiet);
    bool Turned(int pass) const { return loop == Loop::yoyo && pass % 2; }
    // Where a pass of that age stands between 0 and `length`; before 0 lies the delay.
    double Inside(int pass, double age) const;

    static constexpr double BEFORE = -1e30;
    double at = BEFORE;
};

template <class Matching>
int TweenState::KillMatching(const Matching& matching) {
    if (status == Status::over) return 0;
    if (matching(*this)) return Kill(), 1;
    auto* sequence = dynamic_cast<SequenceState*>(this);
    if (!sequence) return 0;
    int killed = 0;
    for (size_t i = 0; i < sequence->items.size(); ++i)
        if (auto tween = sequence->items[i].tween) killed += tween->KillMatching(matching);
    if (killed && IsOrphan()) Kill();
    return killed;
}
