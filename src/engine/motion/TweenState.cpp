/*
 * Turns a time into what a tween shows at that time, and tells its callbacks what was passed on
 * the way. Go finds the pass and the share of it, Show then writes a property or a place on a
 * path, while a sequence sweeps along its items and hands its members their own local time. Call
 * compares `course` before and after a callback, and a false from it makes Show and Go break off,
 * because the callback may have killed the tween or ended its target.
 */
#include "engine/motion/TweenState.h"

#include <limits>

#include "engine/base/Clock.h"
#include "engine/base/Log.h"

namespace {

// As a total length it is beyond a finite limit, so Tweener::Changing leaves endless tweens out.
constexpr double ENDLESS = std::numeric_limits<double>::infinity();

Vec4 operator+(const Vec4& a, const Vec4& b) { return {a.x + b.x, a.y + b.y, a.z + b.z, a.w + b.w}; }
Vec4 operator-(const Vec4& a, const Vec4& b) { return {a.x - b.x, a.y - b.y, a.z - b.z, a.w - b.w}; }
Vec4 operator*(const Vec4& a, float s) { return {a.x * s, a.y * s, a.z * s, a.w * s}; }

// The same turn by less than half a circle.
Vec4 ShortWay(const Vec4& turn) { return {std::remainder(turn.x, 360.0f), std::remainder(turn.y, 360.0f), std::remainder(turn.z, 360.0f)}; }

}  // namespace

// ---- what all have in common ----

void TweenState::Bind(const Object* object) {
    // An object bound twice takes one place. The first two live in the tween itself, further ones
    // in the extras, and boundDeeper sends IsOrphan there. The order matters: bonds[0] is what On,
    // Matches and AddChanged take for the target.
    for (int i = 0; i < bound; ++i)
        if (bonds[i] == object) return;
    if (bound < std::size(bonds)) {
        bonds[bound++] = object;
        return;
    }
    auto& others = More().bonds;
    if (std::find(others.begin(), others.end(), object) == others.end()) others.emplace_back(object);
    boundDeeper = true;
}

bool TweenState::IsOrphanDeeper() const {
    return extras && std::any_of(extras->bonds.begin(), extras->bonds.end(), [](auto& bond) { return !bond; });
}

bool TweenState::Matches(const Object*) const { return false; }

bool TweenState::CallStart(bool quiet) {
    // Set before the callback runs, so that a step made from inside it doesn't tell the start
    // again.
    started = true;
    return quiet || !extras || Call(extras->start);
}

void TweenState::Finish(bool quiet) {
    done = true;
    // A member of a sequence stays running, as Sweep skips what is over and could not play it
    // again in a later pass or backwards.
    if (!member) status = Status::over;
    if (quiet || !extras) return;
    // The last pass is told here, not in Go. Each callback runs only if the one before left the
    // tween where it was.
    if (Call(extras->pass) && Call(extras->complete)) Call(extras->kill);
}

void TweenState::Kill() {
    if (status == Status::over) return;
    status = Status::over;
    // Changed before the callback, so that a Call further up the stack sees that it has to let go.
    ++course;
    if (extras) Call(extras->kill);
}

// ---- one property ----

const ChangeState::Property ChangeState::NOTHING{nullptr, [](ChangeState&, const Vec4&) {}};

// Only the address of the property is kept, so the property has to outlive the tween. Without an
// object nothing is bound, and there is no bond that could end it.
ChangeState::ChangeState(const Object* object, const Property& what, Vec4 goal, float seconds) : property(&what), to(goal) {
    length = seconds > 0 ? seconds : 0;  // a way of no length at no speed takes no time
    if (object) Bind(object);
}

// The delay counts once, not per pass: a delay of 1 and three passes of 2 make 7. A sequence
// repeats its delay and would come to 9.
double ChangeState::TotalLength() const { return loops < 0 ? ENDLESS : delay + double(length) * loops; }

// A tween on a component also matches the node which that component belongs to.
bool ChangeState::Matches(const Object* object) const {
    const Object* target = bonds[0].Get();
    if (target == object) return true;
    auto* component = dynamic_cast<const Component*>(target);
    return component && component->node == object;
}

void ChangeState::AddChanged(std::vector<const Node*>& nodes) const {
    // Paths and handed-out values use NOTHING as well but do change something, hence the test for
    // the exact type.
    bool passesTimeOnly = property == &NOTHING && typeid(*this) == typeid(ChangeState);
    if (passesTimeOnly) return;
    const Object* target = bonds[0].Get();
    auto* component = dynamic_cast<const Component*>(target);
    if (auto* node = component ? component->node : dynamic_cast<const Node*>(target)) nodes.push_back(node);
}

void ChangeState::Begin() {
    if (begun || delay > 0) return;
    Capture();
    // Without a given start there is nothing to show yet: the object already stands where the
    // tween begins.
    if (hasFrom) Show(0, 0, true);
}

// Fixes both ends when the delay is over, so a value changed during the delay is respected.
// `begun` keeps this to one time; a second run would add a relative way twice. An angle from 350
// to 10 has a way of -340, which becomes 20, so `to` ends up as 370.
void ChangeState::Capture() {
    begun = true;
    if (!hasFrom && property->read) from = property->read(*this);
    if (relative) to = from + to;
    else if (property->isAngle) to = from + ShortWay(to - from);
}

// `begun` stays set, so the next run takes the same two ends instead of reading them anew.
void ChangeState::ToStart() {
    if (begun) Show(0, 0, true);
    pass = 0;
    started = done = false;
}

void ChangeState::GoOnFromEnd() {
    if (!begun) return;
    Vec4 way = to - from;
    pass = 0;
    started = done = false;
    if (property->read) {  // the same way again, from wherever that has led
        begun = hasFrom = false;
        relative = true;
        // Nothing can be read back here, so both ends move on by one way. A yoyo with an even
        // number of passes has ended where it began and stays.
        to = way;
    } else if (loop != Loop::yoyo || loops % 2) {
        from = from + way;
        to = to + way;
    }
}

// With a length of 2 and three loops, an age of 5 is pass 2 at a share of 0.5, and an age of 6
// ends it: pass 2 at a share of 1. An endless tween that takes no time keeps its pass and shows
// its goal.
void ChangeState::Go(double now, bool quiet) {
    double age = now - delay;
    if (age < -SAME_TIME) {  // still waiting, or on the way back
        if (started) ToStart();
        return;
    }
    if (!begun) Capture();
    if (!started && !CallStart(quiet)) return;

    bool ends = loops >= 0 && age >= double(length) * loops - SAME_TIME;
    int nowPass = pass;
    float share = 1;
    if (ends) {
        nowPass = loops - 1;
    } else if (length > SAME_TIME) {
        double passes = std::max(age / length, 0.0);
        nowPass = static_cast<int>(passes);
        share = static_cast<float>(passes - nowPass);
    }
    // A long frame can jump over whole passes. Whoever needs them gets each one shown at its end
    // and told, before the present one is shown.
    if (pass < nowPass && NeedsEachPass()) {
        for (; pass < nowPass; ++pass) {
            if (!Show(pass, 1, quiet)) return;
            if (!quiet && extras && !Call(extras->pass)) return;
        }
    }
    pass = nowPass;
    if (!Show(pass, share, quiet)) return;
    if (watched && !quiet && !Call(extras->step)) return;
    // Moved back from its end by a sequence, it may complete again later. While `done` stays set,
    // Finish isn't repeated.
    if (!ends) done = false;
    else if (!done) Finish(quiet);
}

// In an odd yoyo pass a share of 0.25 counts as 0.75. In pass 2 of an incremental loop an eased
// 0.5 becomes 2.5 ways. At exactly 1 the goal itself is returned, free of rounding.
Vec4 ChangeState::ValueAt(int nowPass, float share) const {
    if (loop == Loop::yoyo && nowPass % 2) share = 1 - share;
    float way = EasedShare(share);
    if (loop == Loop::incremental) way += static_cast<float>(nowPass);
    return way == 1 ? to : from + (to - from) * way;
}

bool ChangeState::Show(int nowPass, float share, bool) {
    property->write(*this, ValueAt(nowPass, share));
    return true;
}

// ---- along points ----

PathState::PathState(Node* node, std::vector<Vec2> points, float seconds, PathOptions wanted)
    : ChangeState(node, NOTHING, {}, seconds), options(std::move(wanted)) {
    constexpr int STEPS = 10;  // of a smooth curve between two points
    // Four points have three legs, or four when closed, the last one leading back to the first. No
    // points leave the line empty, and Show then does nothing.
    int count = static_cast<int>(points.size()), legs = options.closed ? count : count - 1;
    // A closed path wraps around, so point(-1) is the last one; an open path repeats its outermost
    // points.
    auto point = [&](int i) { return options.closed ? points[(i + count) % count] : points[std::clamp(i, 0, count - 1)]; };
    for (int leg = 0; leg < legs; ++leg) {
        given.push_back(static_cast<int>(line.size()));
        line.push_back({point(leg), 0});
        if (!options.smooth) continue;
        Vec2 a = point(leg - 1), b = point(leg), c = point(leg + 1), d = point(leg + 2);
        if (!options.closed && leg == 0) a = b * 2 - c;  // the curve runs on straight beyond its ends
        if (!options.closed && leg == legs - 1) d = c * 2 - b;
        for (int step = 1; step < STEPS; ++step) {
            float t = static_cast<float>(step) / STEPS, t2 = t * t, t3 = t2 * t;
            // A Catmull-Rom curve, doubled: it passes through b at t = 0 and c at t = 1, while a
            // and d only bend it.
            Vec2 twice = b * 2 + (c - a) * t + (a * 2 - b * 5 + c * 4 - d) * t2 + (b * 3 - a - c * 3 + d) * t3;
            line.push_back({twice * 0.5f, 0});
        }
    }
    if (count > 0) {
        given.push_back(static_cast<int>(line.size()));
        line.push_back({point(legs), 0});
    }

    float whole = 0;
    // First the distance from the start, then divided by the whole: distances of 0, 3 and 4 become
    // 0, 0.75 and 1. This is what makes the speed even, however far apart the points are.
    for (size_t i = 1; i < line.size(); ++i) line[i].share = whole += Distance(line[i - 1].at, line[i].at);
    for (Stop& stop : line) stop.share = whole > 0 ? stop.share / whole : 0;
    // Exactly 1 in spite of rounding, and also when all points coincide.
    if (!line.empty()) line.back().share = 1;
}

void PathState::ToStart() {
    ChangeState::ToStart();
    // The base has just shown the start quietly, which tells no points; now the first one can be
    // told again.
    reached = toldPass = -1;
}

bool PathState::Show(int nowPass, float share, bool quiet) {
    if (line.empty()) return true;
    bool back = loop == Loop::yoyo && nowPass % 2;
    float way = EasedShare(back ? 1 - share : share);

    Vec2 at = line.front().at;
    if (line.size() > 1) {
        // The search leaves out both outer stops, so there is a stop on either side even when the
        // ease goes below 0 or above 1.
        auto after = std::upper_bound(line.begin() + 1, line.end() - 1, way, [](float s, const Stop& stop) { return s < stop.share; });
        const Stop &a = after[-1], &b = *after;
        at = b.share > a.share ? Lerp(a.at, b.at, (way - a.share) / (b.share - a.share)) : b.at;
    }
    if (loop == Loop::incremental) at += (line.back().at - line.front().at) * static_cast<float>(nowPass);

    Node& node = On<Node>();
    if (options.space == PathOptions::Space::world) node.SetPosition(at);
    else if (options.space == PathOptions::Space::local) node.SetLocalPosition(at);
    else node.SetAnchoredPosition(at);

    if (quiet) return true;
    // A new pass tells its points from the first again. A yoyo keeps its place and walks back from
    // there, so the turning point isn't told twice.
    if (nowPass != toldPass && loop != Loop::yoyo) reached = -1;
    toldPass = nowPass;
    return Reach(share == 1 ? !back : way, back);  // the last point counts on arrival, whatever the ease did
}

bool PathState::Reach(float way, bool back) {
    constexpr float SAME = 1e-5f;
    int count = static_cast<int>(given.size()), next;
    while (next = back ? reached - 1 : reached + 1,
           next >= 0 && next < count && (back ? line[given[next]].share >= way - SAME : line[given[next]].share <= way + SAME)) {
        // Noted before the call, so that a step from inside the callback goes on with the next
        // point. On a closed path of four points the fifth entry is the first point again and is
        // told as 0.
        reached = next;
        if (!Call(options.reached, options.closed ? next % (count - 1) : next)) return false;
    }
    return true;
}

// ---- several on one line of time ----

double SequenceState::TotalLength() const { return loops < 0 ? ENDLESS : PassLength() * loops; }

void SequenceState::Insert(double start, Item item) {
    item.start = lastStart = std::max(start, 0.0);
    // Behind those with the same start, so that items at one time run in the order in which they
    // were added.
    auto later = std::upper_bound(items.begin(), items.end(), item, [](auto& a, auto& b) { return a.start < b.start; });
    items.insert(later, std::move(item));
}

void SequenceState::Insert(double start, std::shared_ptr<TweenState> tween) {
    // From now on the sequence moves it, and the Tweener drops it from its list. An endless member
    // counts with a single pass, or the sequence would never end.
    tween->member = true;
    double lasts = tween->loops < 0 ? tween->delay + tween->PassLength() : tween->TotalLength();
    length = std::max(length, static_cast<float>(start + lasts));
    Insert(start, Item{0, std::move(tween), nullptr});
}

void SequenceState::Insert(double start, Action<> call) {
    // An empty call still stretches the sequence, so it can serve as a pause at the end.
    length = std::max(length, static_cast<float>(start));
    if (call) Insert(start, Item{0, nullptr, std::move(call)});
}

bool SequenceState::IsOrphanDeeper() const {
    if (TweenState::IsOrphanDeeper()) return true;
    // Bound to nothing itself, it lives as long as one member or call does. An empty sequence is
    // no orphan, since it may still be filled.
    for (const Item& item : items)
        if (item.tween ? item.tween->status != Status::over && !item.tween->IsOrphan() : bool(item.call)) return false;
    return !items.empty();
}

void SequenceState::Begin() {
    if (delay > 0) return;
    for (size_t i = 0; i < items.size() && items[i].start == 0; ++i)
        if (auto tween = items[i].tween; tween && !tween->IsOrphan()) tween->Begin();
}

void SequenceState::ToStart() {
    // Backwards: where two change the same thing, the first one's start is what it began with.
    for (size_t i = items.size(); i-- > 0;)
        if (auto tween = items[i].tween; tween && !tween->IsOrphan()) tween->ToStart();
    FromBefore();
}

void SequenceState::AddChanged(std::vector<const Node*>& nodes) const {
    for (const Item& item : items)
        if (item.tween) item.tween->AddChanged(nodes);
}

void SequenceState::GoOnFromEnd() {
    for (Item& item : items)
        if (item.tween) item.tween->GoOnFromEnd();
    FromBefore();
}

void SequenceState::FromBefore() {
    // Far before 0, so that a call at 0 lies ahead of the next sweep and is told.
    at = BEFORE;
    pass = 0;
    started = done = false;
}

// With a delay of 1 and a length of 4, an age of 2 stands at 1, or at 2 in a pass that runs back.
// Outside of 0 to `length` the ease has no say.
double SequenceState::Inside(int nowPass, double age) const {
    double inside = Turned(nowPass) ? length - age : age - delay;
    if (inside <= 0 || inside >= length || (ease == Ease::Linear && !curved)) return inside;
    return EasedShare(static_cast<float>(inside / length)) * length;
}

void SequenceState::Go(double now, bool quiet) {
    if (!started && now >= delay - SAME_TIME && !CallStart(quiet)) return;
    double cycle = PassLength();
    bool ends = loops >= 0 && now >= cycle * loops - SAME_TIME;
    int nowPass = pass + 1;  // an endless one that takes no time: once a frame
    double age = 0;
    if (ends) {
        nowPass = loops - 1;
        age = cycle;
    } else if (cycle > SAME_TIME) {
        // With a cycle of 5, a time of 12 is pass 2 at an age of 2. Before 0 it stays in pass 0
        // with a negative age.
        nowPass = static_cast<int>(std::max(now, 0.0) / cycle);
        age = now - nowPass * cycle;
    }
    while (pass < nowPass) {
        if (!Sweep(Inside(pass, cycle), quiet)) return;
        if (!quiet && extras && !Call(extras->pass)) return;
        // Kept aside, as both ways of starting over reset `pass` and `started`; the start must not
        // be told again for each pass.
        int next = pass + 1;
        if (loop != Loop::yoyo) {
            bool wasStarted = started;
            if (loop == Loop::incremental) GoOnFromEnd();
            else ToStart();
            started = wasStarted;
        }
        pass = next;
    }
    while (pass > nowPass) {  // inside another sequence that runs back
        if (!Sweep(Inside(pass, 0), quiet)) return;
        --pass;
        // The earlier pass is entered at its end, quietly, to be run back from there. A yoyo
        // already stands at that place.
        if (loop != Loop::yoyo && !Sweep(Inside(pass, cycle), true)) return;
    }
    if (!Sweep(Inside(pass, age), quiet)) return;
    if (watched && !quiet && !Call(extras->step)) return;
    if (!ends) done = false;
    else if (!done) Finish(quiet);
}

// Moves everything from where it stands to that place, forwards or backwards. False when a callback has sent this
// sequence elsewhere.
bool SequenceState::Sweep(double to, bool quiet) {
    // Stored before any callback, so that a sweep made from inside one starts from the new place.
    double from = std::exchange(at, to);
    uint32_t before = course;
    auto pass = [&](size_t i, bool forward) {
        auto [start, tween, call] = items[i];  // kept, whatever a callback does to the list
        if (tween) {
            if (tween->status == Status::over || tween->IsOrphan() || (forward && tween->done)) return;
            // Going back, a member that had ended before `to` is left alone: one from 1 to 3 isn't
            // touched on the way to 3.5, but is at 2.5. A call is told when its start lies between
            // the two places, counting `to` but not `from`, so stopping on it doesn't tell it
            // twice.
            if (forward || start + tween->TotalLength() > to - SAME_TIME) tween->Go(to - start, quiet);
        } else if (!quiet && (forward ? start > from + SAME_TIME : start < from - SAME_TIME && start >= to - SAME_TIME)) {
            Call(call);
        }
    };
    if (to >= from) {
        for (size_t i = 0; i < items.size() && items[i].start <= to + SAME_TIME && course == before; ++i) pass(i, true);
    } else {
        for (size_t i = items.size(); i-- > 0 && course == before;)
            if (i < items.size()) pass(i, false);
    }
    return course == before;
}
