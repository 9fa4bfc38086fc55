/*
 * Queues what is fed in and plays it out in Frame, turning presses into Touch objects that pass
 * events on to handlers. Frame first clears the last frame's state and moves the simulated
 * sensors, then offers each queued item to Take; what Take refuses goes back to the front of the
 * queue. fingers_ is what the game polls and touches_ is what sends events, matched by finger id.
 */
#include "engine/touch/Input.h"

#include "engine/base/Clock.h"
#include "engine/base/Session.h"
#include "engine/scene/Scene.h"
#include "engine/touch/HitTest.h"
#include "engine/touch/Touch.h"

namespace {
constexpr float TILT_A_FRAME = 0.05f;  // slow enough not to be taken for a shake
constexpr Vec3 JERK{2, 0, 0};
constexpr double QUICK = 0.5;
constexpr float ONE_PLACE = 80;

template <class List>
auto Find(List& list, int id) {
    return std::find_if(list.begin(), list.end(), [&](auto& one) {
        if constexpr (requires { one->Id(); }) return one->Id() == id;
        else return one.id == id;
    });
}
}  // namespace

Input::Input() {
    Session::Current().Each(Phase::Input, {this, &Input::Frame});
    // The remembered hits are raw Graphic pointers, so they are dropped in this phase too, not
    // only at the start of Frame.
    Session::Current().Each(Phase::Free, {this, [this] { remembered_.clear(); }});
}

Input::~Input() = default;

// ---- what lies where ----

std::vector<Graphic*> Input::HitAll(Vec2 point) {
    // A remembered list can only shrink: a graphic that appears at a known point later in the
    // frame isn't found there until the list is cleared.
    auto known = std::find_if(remembered_.begin(), remembered_.end(), [&](auto& one) { return one.point == point; });
    if (known == remembered_.end()) {
        remembered_.push_back({point, GraphicsAt(Session::Get<Scene>().Root(), point)});
        return remembered_.back().hits;
    }
    // What was hidden since then is left out at once.
    std::vector<Graphic*> hits = known->hits;
    std::erase_if(hits, [](Graphic* graphic) { return !graphic->IsWorking() || !graphic->takesTouches; });
    return hits;
}

Graphic* Input::Hit(Vec2 point) {
    auto hits = HitAll(point);
    return hits.empty() ? nullptr : hits.front();
}

void Input::WindowsChange() { windowsChanged_ = Session::Get<Clock>().RealTime(); }

bool Input::IsSecondTap(Vec2 point) {
    // firstTap_ is set only by a press that hit something. Say one hits at 10.0 s and a window
    // opens at 10.2: a press nearby at 10.4 touches nothing and leaves firstTap_ alone, so one at
    // 10.5 counts as a first tap again.
    bool isQuick = Session::Get<Clock>().RealTime() - firstTap_.time < QUICK && Distance(point, firstTap_.point) < ONE_PLACE;
    return isQuick && windowsChanged_ >= firstTap_.time;
}

bool Input::WasPressed(const std::string& key) const { return std::find(keys_.begin(), keys_.end(), key) != keys_.end(); }

// ---- fed from outside ----

void Input::Press(int finger, Vec2 point) { news_.push_back({News::press, finger, point, {}}); }
void Input::MoveTo(int finger, Vec2 point) {
    // Only the last item is looked at, so a move never jumps ahead of a press, a release or
    // another finger's news.
    bool again = !news_.empty() && news_.back().kind == News::move && news_.back().finger == finger;
    if (again) news_.back().point = point;
    else news_.push_back({News::move, finger, point, {}});
}
void Input::Release(int finger) { news_.push_back({News::release, finger, {}, {}}); }
void Input::Cancel(int finger) { news_.push_back({News::cancel, finger, {}, {}}); }

void Input::ReleaseAll() {
    std::vector<int> down;
    for (const Finger& finger : fingers_) down.push_back(finger.id);
    // Presses still in the queue are cancelled too. An id may be listed twice; Take drops a cancel
    // for a finger that is already up.
    for (const News& news : news_)
        if (news.kind == News::press) down.push_back(news.finger);
    for (int finger : down) Cancel(finger);
}
void Input::Key(const std::string& name) { news_.push_back({News::key, 0, {}, name}); }
void Input::Type(const std::string& text) { news_.push_back({News::text, 0, {}, text}); }
void Input::Shake() { jerk_ = true; }
void Input::Tilt(Vec3 gravity) { tiltTo_ = gravity; }

void Input::SetFocus(bool focus) {
    if (focus_ == focus) return;
    focus_ = focus;
    if (!focus) ReleaseAll();
    (focus ? onFocusGained : onFocusLost)();
}

// ---- each frame ----

void Input::Frame() {
    remembered_.clear();
    keys_.clear();
    // Ended fingers stay listed for the rest of their frame, so that the game can see the phase,
    // and go here.
    std::erase_if(fingers_, [](const Finger& finger) { return finger.phase == TouchPhase::ended; });
    for (Finger& finger : fingers_) {
        finger.phase = TouchPhase::stationary;
        finger.delta = {};
    }
    Feel();

    std::vector<News> due, later;
    // Handlers called by Take may feed more news. It lands in the emptied news_ and is played next
    // frame, behind what had to wait.
    due.swap(news_);
    for (News& news : due) {
        // An earlier touch of this frame may have made the game let go of the others.
        bool isLetGo = std::ranges::any_of(news_, [&](const News& one) { return one.kind == News::cancel && one.finger == news.finger; });
        if (news.kind == News::release && isLetGo) news.kind = News::cancel;
        // Once an item of a finger waits, its later ones wait as well, which keeps their order.
        // With press, move and release queued together, the press is taken in this frame and the
        // other two in the next. The comparison relies on the order of News::Kind: key and text
        // come after cancel and don't wait.
        bool waits = news.kind <= News::cancel &&
                     std::any_of(later.begin(), later.end(), [&](const News& one) { return one.finger == news.finger; });
        if (waits || !Take(news)) later.push_back(news);
    }
    news_.insert(news_.begin(), later.begin(), later.end());
}

void Input::Feel() {
    Vec3 way = tiltTo_ - gravity_, before = gravity_;
    float length = way.Length();
    // From (0, -1, 0) to (1, 0, 0) the way is about 1.41 long and takes 29 frames. The last step
    // lands exactly on tiltTo_, and a length of 0 is never divided by.
    gravity_ = length <= TILT_A_FRAME ? tiltTo_ : gravity_ + way * (TILT_A_FRAME / length);
    rotationRate_ = Cross(gravity_, before) / Clock::STEP;
    acceleration_ = jerk_ ? gravity_ + JERK : gravity_;
    jerk_ = false;
}

bool Input::Take(const News& news) {
    if (news.kind == News::key) {
        // Listed before the signal goes out, so that a listener can Swallow it.
        keys_.push_back(news.word);
        onKey(news.word);
        return true;
    }
    if (news.kind == News::text) {
        onText(news.word);
        return true;
    }

    auto finger = Find(fingers_, news.finger);
    bool down = finger != fingers_.end();
    if (news.kind == News::press) {
        // If the finger ended in this frame, the new press waits until Frame has removed the old
        // entry.
        if (down) return finger->phase != TouchPhase::ended;  // pressed twice: the first one counts
        // The press is used up without a finger, so its moves and release find none below and are
        // dropped too.
        if (touches_.size() == MOST_TOUCHES) return true;
        fingers_.push_back({news.finger, news.point, {}, TouchPhase::began});
        lastPress_ = Session::Get<Clock>().Time();
        Graphic* hit = IsSecondTap(news.point) ? nullptr : Hit(news.point);
        if (hit) firstTap_ = {Session::Get<Clock>().RealTime(), news.point};
        // Without a node the touch has no receivers, but it still takes up one of the places.
        auto touch = std::make_shared<Touch>(news.finger, news.point, hit ? hit->node : nullptr);
        touches_.push_back(touch);
        touch->Begin();
        return true;
    }
    if (!down || finger->phase == TouchPhase::ended) return true;  // a sixth finger, or one that is up already
    // Keeps the phase at began for the whole frame of the press.
    if (finger->phase == TouchPhase::began) return false;
    // Needs no check: a finger that hasn't ended has its Touch, since both are added together and
    // the Touch goes when the phase becomes ended. The shared_ptr copy keeps it alive through End.
    auto touch = *Find(touches_, news.finger);
    if (news.kind == News::move) {
        // Added up, because another finger's news between two moves keeps them from being merged
        // in the queue.
        finger->delta += news.point - finger->position;
        finger->position = news.point;
        finger->phase = TouchPhase::moved;
        touch->MoveTo(news.point);
    } else {
        finger->phase = TouchPhase::ended;
        std::erase(touches_, touch);
        touch->End(news.kind == News::release);
    }
    return true;
}
