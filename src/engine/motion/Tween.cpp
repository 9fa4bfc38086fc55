/*
 * Creates tweens, sets them up through chained calls, steers them and assembles sequences. A
 * factory pairs a target with a Property, or takes an action, and hands the new state to the
 * session's Tweener at once. The returned Tween shares that state, so the chained setters work on
 * a tween that is already registered. A Sequence starts out unregistered and is handed over when
 * the first thing is put into it.
 */
#include "engine/motion/Tween.h"

#include <stdexcept>

#include "engine/base/Clock.h"
#include "engine/base/Session.h"
#include "engine/motion/Tweener.h"

namespace {

using Property = ChangeState::Property;
using Status = TweenState::Status;

Vec4 Both(Vec2 v) { return {v.x, v.y}; }

// One line for each property that can change: how it is read and written.
#define NODE_PROPERTY(NAME, READ, WRITE)           \
    const Property NAME {                          \
        [](ChangeState& tween) {                   \
            Node& n = tween.On<Node>();            \
            return Vec4 READ;                      \
        }, [](ChangeState& tween, const Vec4& v) { \
            Node& n = tween.On<Node>();            \
            n.WRITE;                               \
        }                                          \
    }
NODE_PROPERTY(POSITION, {Both(n.Position())}, SetPosition({v.x, v.y}));
// A one-axis write reads the other axis afresh each time, so MoveX and MoveY can run on one node
// together without undoing each other.
NODE_PROPERTY(POSITION_X, {n.Position().x}, SetPosition({v.x, n.Position().y}));
// The single number travels in v.x, also when it is a y.
NODE_PROPERTY(POSITION_Y, {n.Position().y}, SetPosition({n.Position().x, v.x}));
NODE_PROPERTY(LOCAL, {Both(n.LocalPosition())}, SetLocalPosition({v.x, v.y}));
NODE_PROPERTY(LOCAL_X, {n.LocalPosition().x}, SetLocalPosition({v.x, n.LocalPosition().y}));
NODE_PROPERTY(LOCAL_Y, {n.LocalPosition().y}, SetLocalPosition({n.LocalPosition().x, v.x}));
NODE_PROPERTY(ANCHORED, {Both(n.AnchoredPosition())}, SetAnchoredPosition({v.x, v.y}));
NODE_PROPERTY(ANCHORED_X, {n.AnchoredPosition().x}, SetAnchoredX(v.x));
NODE_PROPERTY(ANCHORED_Y, {n.AnchoredPosition().y}, SetAnchoredY(v.x));
NODE_PROPERTY(SCALE, {Both(n.Scale())}, SetScale(Vec2{v.x, v.y}));
NODE_PROPERTY(SCALE_X, {n.Scale().x}, SetScale(Vec2{v.x, n.Scale().y}));
NODE_PROPERTY(SCALE_Y, {n.Scale().y}, SetScale(Vec2{n.Scale().x, v.x}));
NODE_PROPERTY(SIZE, {Both(n.Size())}, SetSize({v.x, v.y}));
NODE_PROPERTY(OPACITY, {n.Opacity()}, SetOpacity(v.x));
NODE_PROPERTY(SPIN, {n.Angle()}, SetAngle(v.x));
// Reads and writes as SPIN does, but the flag marks it as an angle that goes the short way round:
// from 350 to 10 is 20 degrees on. SPIN lacks the flag, so a turn of 720 stays two full turns.
const Property ANGLE{SPIN.read, SPIN.write, true};
const Property WORLD_ANGLE{[](ChangeState& tween) { return Vec4{tween.On<Node>().WorldAngle()}; },
                           [](ChangeState& tween, const Vec4& v) { tween.On<Node>().SetWorldAngle(v.x); }, true};
const Property ANGLES{[](ChangeState& tween) {
    Vec3 a = tween.On<Node>().Angles();
    return Vec4{a.x, a.y, a.z};
}, [](ChangeState& tween, const Vec4& v) { tween.On<Node>().SetAngles({v.x, v.y, v.z}); }, true};

std::shared_ptr<TweenState> Started(std::shared_ptr<TweenState> tween) {
    Session::Get<Tweener>().Run(tween);
    return tween;
}

}  // namespace

// Also serves the factories of the drawn components. A null target throws before any state is made
// or registered.
std::shared_ptr<TweenState> Change(const Object* target, const Property& property, Vec4 to, float seconds) {
    if (!target) throw std::logic_error("A tween needs a target");
    return Started(std::make_shared<ChangeState>(target, property, to, seconds));
}

Tween Tween::Move(Node* node, Vec2 to, float seconds) { return Tween(Change(node, POSITION, Both(to), seconds)); }
Tween Tween::MoveX(Node* node, float to, float seconds) { return Tween(Change(node, POSITION_X, {to}, seconds)); }
Tween Tween::MoveY(Node* node, float to, float seconds) { return Tween(Change(node, POSITION_Y, {to}, seconds)); }
Tween Tween::LocalMove(Node* node, Vec2 to, float seconds) { return Tween(Change(node, LOCAL, Both(to), seconds)); }
Tween Tween::LocalMoveX(Node* node, float to, float seconds) { return Tween(Change(node, LOCAL_X, {to}, seconds)); }
Tween Tween::LocalMoveY(Node* node, float to, float seconds) { return Tween(Change(node, LOCAL_Y, {to}, seconds)); }
Tween Tween::AnchoredMove(Node* node, Vec2 to, float seconds) { return Tween(Change(node, ANCHORED, Both(to), seconds)); }
Tween Tween::AnchoredMoveX(Node* node, float to, float seconds) { return Tween(Change(node, ANCHORED_X, {to}, seconds)); }
Tween Tween::AnchoredMoveY(Node* node, float to, float seconds) { return Tween(Change(node, ANCHORED_Y, {to}, seconds)); }
Tween Tween::Scale(Node* node, float to, float seconds) { return Scale(node, Vec2{to, to}, seconds); }
Tween Tween::Scale(Node* node, Vec2 to, float seconds) { return Tween(Change(node, SCALE, Both(to), seconds)); }
// From puts the one number into both axes: a start of 0.5 becomes {0.5, 0.5}.
Tween Tween::Scale(Node* node, float from, float to, float seconds) { return Scale(node, to, seconds).From(from); }
Tween Tween::ScaleX(Node* node, float to, float seconds) { return Tween(Change(node, SCALE_X, {to}, seconds)); }
Tween Tween::ScaleY(Node* node, float to, float seconds) { return Tween(Change(node, SCALE_Y, {to}, seconds)); }
Tween Tween::Rotate(Node* node, float to, float seconds) { return Tween(Change(node, ANGLE, {to}, seconds)); }
Tween Tween::Rotate(Node* node, Vec3 to, float seconds) { return Tween(Change(node, ANGLES, {to.x, to.y, to.z}, seconds)); }
Tween Tween::WorldRotate(Node* node, float to, float seconds) { return Tween(Change(node, WORLD_ANGLE, {to}, seconds)); }
// The amount is passed as the target and Relative adds it to the start: a node at 30 degrees that
// spins by 90 ends at 120.
Tween Tween::Spin(Node* node, float by, float seconds) { return Tween(Change(node, SPIN, {by}, seconds)).Relative(); }
Tween Tween::Size(Node* node, Vec2 to, float seconds) { return Tween(Change(node, SIZE, Both(to), seconds)); }
Tween Tween::Opacity(Node* node, float to, float seconds) { return Tween(Change(node, OPACITY, {to}, seconds)); }
// The owner takes the place of the target although nothing on it changes, so a null owner throws
// here as well.
Tween Tween::Delay(const Object* owner, float seconds) { return Tween(Change(owner, ChangeState::NOTHING, {}, seconds)); }

Tween Tween::Value(float from, float to, float seconds, Action<float> each) {
    return Tween(Started(std::make_shared<ValueState<float>>(std::move(each), Vec4{to}, seconds))).From(from);
}

Tween Tween::Value(Vec2 from, Vec2 to, float seconds, Action<Vec2> each) {
    return Tween(Started(std::make_shared<ValueState<Vec2>>(std::move(each), Both(to), seconds))).From(from);
}

Tween Tween::Path(Node* node, std::vector<Vec2> points, float seconds, PathOptions options) {
    if (!node) throw std::logic_error("A tween needs a target");
    // Asked for before options is moved away in the next line.
    const Object* owner = options.reached.Owner();
    Tween tween(Started(std::make_shared<PathState>(node, std::move(points), seconds, std::move(options))));
    // Linear keeps the speed constant; an Ease call on the returned handle still replaces it.
    // Without an owner BindTo does nothing.
    tween.Ease(Ease::Linear).BindTo(owner);
    return tween;
}

// ---- how it runs ----

Tween& Tween::From(float value) { return From(Vec2{value, value}); }

Tween& Tween::From(Vec2 value) {
    // An empty handle, or a state of another kind, gives null here and the call changes nothing.
    if (auto* change = dynamic_cast<ChangeState*>(state_.get())) {
        change->from = Both(value);
        // Kept apart from the value, since zero is a start like any other.
        change->hasFrom = true;
    }
    return *this;
}

Tween& Tween::Relative() {
    if (auto* change = dynamic_cast<ChangeState*>(state_.get())) change->relative = true;
    return *this;
}

// The method hides the type of the same name, hence the word enum.
Tween& Tween::Ease(enum Ease ease) {
    if (state_) state_->ease = ease;
    return *this;
}

Tween& Tween::Ease(std::shared_ptr<const Curve> curve) {
    if (!state_) return *this;
    // Must come before the move below, which empties curve. Passing null turns the flag off again.
    state_->curved = curve != nullptr;
    state_->More().curve = std::move(curve);
    return *this;
}

Tween& Tween::After(float seconds) {
    // A negative delay counts as none.
    if (state_) state_->delay = std::max(seconds, 0.0f);
    return *this;
}

Tween& Tween::Loops(int count, Loop loop) {
    if (!state_) return *this;
    // Zero becomes one run, and anything below -1 becomes -1, which is endless: 0 gives 1, -5
    // gives -1, 3 stays 3.
    state_->loops = count == 0 ? 1 : std::max(count, -1);
    state_->loop = loop;
    return *this;
}

Tween& Tween::SetTag(int tag) {
    if (state_) state_->tag = tag;
    return *this;
}

// A callback's owner is one of those whom the tween ends with.
Tween& Tween::Hang(Action<> TweenCalls::* place, Action<> action) {
    if (!state_) return *this;
    // The owner is read before the action is moved into its place.
    if (const Object* owner = action.Owner()) state_->Bind(owner);
    state_->More().*place = std::move(action);
    // Worked out anew after every change of a callback, so it is true just while there is a step
    // action; an empty one handed to OnStep clears it.
    state_->watched = bool(state_->extras->step);
    return *this;
}

Tween& Tween::OnStart(Action<> action) { return Hang(&TweenCalls::start, std::move(action)); }
Tween& Tween::OnStep(Action<> action) { return Hang(&TweenCalls::step, std::move(action)); }
Tween& Tween::OnPass(Action<> action) { return Hang(&TweenCalls::pass, std::move(action)); }
Tween& Tween::OnComplete(Action<> action) { return Hang(&TweenCalls::complete, std::move(action)); }
Tween& Tween::OnKill(Action<> action) { return Hang(&TweenCalls::kill, std::move(action)); }

Tween& Tween::BindTo(const Object* object) {
    if (state_ && object) state_->Bind(object);
    return *this;
}

Tween& Tween::RealTime() {
    if (state_) state_->realTime = true;
    return *this;
}

// ---- its course ----

bool Tween::IsRunning() const { return state_ && state_->status != Status::over && !state_->IsOrphan(); }

float Tween::Progress() const {
    // Without a length there is nothing to divide by, so the answer is 0.
    if (!state_ || state_->PassLength() <= 0) return 0;
    // A completed tween gives 1 outright, while a killed one goes on to the share it had reached:
    // 0.5 of 2 seconds is 0.25.
    if (state_->status == Status::over && state_->done) return 1;
    return static_cast<float>(std::clamp(state_->PassAge() / state_->PassLength(), 0.0, 1.0));
}

void Tween::Kill() {
    // The copy keeps the state alive even if a callback destroys this handle during the kill.
    if (auto state = state_) state->Kill();
}

// Of a tween that a sequence moves, only Kill is its own.
static bool MaySteer(const std::shared_ptr<TweenState>& state) { return state && !state->member && !state->IsOrphan(); }

void Tween::Complete() {
    auto state = state_;
    // An endless tween has no end to jump to, and one that is over must not complete a second
    // time.
    if (!MaySteer(state) || state->status == Status::over || state->loops < 0) return;
    state->time = state->TotalLength();
    // False lets the callbacks run, the completion among them; GoTo passes true to leave them out.
    state->Go(state->time, false);
}

void Tween::Pause() {
    // Just a running tween can be paused, so one that is over isn't brought back by a Pause and a
    // Play.
    if (state_ && state_->status == Status::running) state_->status = Status::paused;
}

void Tween::Play() {
    if (state_ && state_->status == Status::paused) state_->status = Status::running;
}

void Tween::Restart() {
    // The order matters: Play acts on a paused tween alone, and Rewind is what leaves it paused.
    Rewind();
    Play();
}

void Tween::Rewind() {
    auto state = state_;
    if (!MaySteer(state)) return;
    ++state->course;
    // Set whatever the status was, so a tween that was over can run again.
    state->status = Status::paused;
    state->time = 0;
    state->ToStart();
    // It is handed over again because a tween that was over may be rewound too.
    Session::Get<Tweener>().Run(state);
}

void Tween::GoTo(float seconds, bool play) {
    auto state = state_;
    if (!MaySteer(state)) return;
    // Clears what the tween has been through first, so that GoTo works the same from any point,
    // backwards included.
    Rewind();
    // With a length of 2, GoTo(3) notes 3 here, while Go below is given just under 2.
    state->time = seconds;
    // The end itself is left to the next frame, which then completes it.
    state->Go(std::min<double>(seconds, state->TotalLength() - 2 * SAME_TIME), true);
    // Rewind has paused it, so without play it waits at the new place.
    if (play) Play();
}

int Tween::KillAll(const Object* target) {
    // Peek may find no Tweener; then no tween can be running and the count is 0. A null target is
    // answered with 0 as well.
    auto* tweener = target ? Session::Peek<Tweener>() : nullptr;
    return tweener ? tweener->Kill([&](const TweenState& tween) { return tween.Matches(target); }) : 0;
}

int Tween::KillTag(int tag) {
    auto* tweener = Session::Peek<Tweener>();
    // Tags are compared as plain numbers, so equal values of two different enums hit the same
    // tweens.
    return tweener ? tweener->Kill([&](const TweenState& tween) { return tween.tag == tag; }) : 0;
}

std::vector<const Node*> Tween::Changing(double since, double longest) {
    auto* tweener = Session::Peek<Tweener>();
    return tweener ? tweener->Changing(since, longest) : std::vector<const Node*>();
}

// ---- sequences ----

Sequence::Sequence() : Tween(std::make_shared<SequenceState>()) {}

SequenceState& Sequence::Open() {
    // Additions are refused once the sequence has started or is over.
    if (state_->status == Status::over || state_->started) throw std::logic_error("A sequence that has begun can't take more");
    // The first addition registers the sequence; later ones find it listed.
    if (!state_->listed) Session::Get<Tweener>().Run(state_);
    return static_cast<SequenceState&>(*state_);
}

// Placed at the present length, so it begins when everything added so far has ended.
Sequence& Sequence::Append(Tween tween) { return Insert(static_cast<SequenceState&>(*state_).length, std::move(tween)); }
Sequence& Sequence::Join(Tween tween) { return Insert(static_cast<SequenceState&>(*state_).lastStart, std::move(tween)); }

Sequence& Sequence::Insert(float at, Tween tween) {
    // An empty tween is skipped, and so is the sequence itself, which would otherwise hold its own
    // state. Neither reaches Open, so neither registers the sequence or throws.
    if (tween.state_ && tween.state_ != state_) Open().Insert(at, tween.state_);
    return *this;
}

Sequence& Sequence::AppendPause(float seconds) {
    SequenceState& state = Open();
    // The pause counts as the last thing added: at a length of 2, AppendPause(5) makes Join begin
    // at 2 and Append at 7.
    state.lastStart = state.length;
    state.length += std::max(seconds, 0.0f);
    return *this;
}

// The call is placed at the present length, so it comes after a pause that was appended before it.
Sequence& Sequence::AppendCall(Action<> action) { return InsertCall(static_cast<SequenceState&>(*state_).length, std::move(action)); }

Sequence& Sequence::InsertCall(float at, Action<> action) {
    Open().Insert(at, std::move(action));
    return *this;
}
