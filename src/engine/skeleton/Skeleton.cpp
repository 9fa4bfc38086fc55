/*
 * Plays animations on a cut-out figure, works out where its bones stand and draws the pictures in
 * its slots. Play, Queue and Empty fill the tracks; Animate moves them on through Advance, which
 * tells events and starts what is queued. Setters only call Changed, and the next BonePlace or
 * BuildMesh gets a fresh pose from CurrentPose. Listeners run in the middle of this and may play,
 * clear or swap the data, so a track counts its starts in `course`, which is compared after a
 * listener's call before the track is used again.
 */
#include "engine/skeleton/Skeleton.h"

#include <cmath>
#include <deque>

#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/base/Session.h"
#include "engine/draw/Texture.h"

COMPONENT(Skeleton)

static constexpr float FASTEST = 100;

// An animation on its way, with the bones and slots that its tracks mean in this figure.
struct Skeleton::Playing : Entry {
    const SkeletonAnimation* data = nullptr;  // none: the figure lacks it, or it is the empty one
    std::vector<int> bones, slots;
    float age = 0;    // since its start, over all passes
    float told = -1;  // up to where the events of this pass have been told
    bool ended = false;
};

struct Skeleton::Track {
    struct Queued {
        std::string animation;
        bool loop;
        float delay;
    };
    std::optional<Playing> current, before;  // `before` fades into the current one
    float mixed = 0, mix = 0;                // seconds; mixing for ever keeps what stood there before
    std::deque<Queued> queue;
    // ClearTracks raises it too. When it differs after a listener's call, `current` may be another
    // or none, and references into it are dead.
    uint32_t course = 0;  // grows with each start
};

struct Skeleton::Pose {
    struct Bone {
        Vec2 at, scale;
        float angle;
    };
    struct Slot {
        const std::string* key;
        float alpha = 1;
    };
    std::vector<Bone> bones;
    std::vector<Slot> slots;
    std::vector<Affine> places;  // of each bone, from the figure's origin
};

Skeleton::Skeleton() = default;
Skeleton::~Skeleton() = default;

// ---- the data ----

void Skeleton::Woken() {
    SetUp();
    if (!animation.empty()) Play(animation, loop);
}

// Forgets what was set by hand on slots and bones. The cached pose goes too, because its keys
// point into the data it was made from.
void Skeleton::SetUp() {
    attachments_.assign(data ? data->slots.size() : 0, std::nullopt);
    boneScales_.assign(data ? data->bones.size() : 0, {1, 1});
    pose_ = nullptr;
    found_.clear();
    Changed();
}

void Skeleton::SetData(SkeletonAsset value) {
    data = std::move(value);
    ownSkin_ = Skin();
    repackTo_ = 0;
    Reset();
    node->SizeWanted();
}

void Skeleton::Reset() {
    ClearTracks();
    onStart.Clear();
    onComplete.Clear();
    onEvent.Clear();
    SetUp();
    if (Has(animation)) Play(animation, loop);
}

float Skeleton::DurationOf(const std::string& name) const {
    const SkeletonAnimation* found = data ? data->FindAnimation(name) : nullptr;
    return found ? found->duration : 0;
}

Vec2 Skeleton::WantedSize(float) const { return data ? Vec2{data->width, data->height} : node->Size(); }

void Skeleton::Unsized() {
    if (node->Pivot() == Vec2{0.5f, 0.5f}) node->SetPivot({0.5f, 0});
    node->SetSize(WantedSize(0));
}

// ---- tracks ----

Skeleton::Track& Skeleton::TrackAt(int index) {
    while (static_cast<int>(tracks_.size()) <= index) tracks_.push_back(std::make_unique<Track>());
    return *tracks_[index];
}

void Skeleton::Play(const std::string& name, bool loop, int track) {
    TrackAt(track).queue.clear();
    Start(TrackAt(track), name, loop, 0, data ? data->mix : 0);
}

void Skeleton::Queue(const std::string& name, bool loop, float delay, int track) {
    Track& at = TrackAt(track);
    // A delay counts only behind another animation: on a track without one this starts at once,
    // and without a fade.
    if (at.current) at.queue.push_back({name, loop, delay});
    else Start(at, name, loop, 0, 0);
}

// The empty name gives a Playing without data that has ended from the start: it adds nothing to
// the pose, raises no signals and lets a queued animation follow.
void Skeleton::Empty(float mix, int track) {
    Track& at = TrackAt(track);
    at.queue.clear();
    Start(at, "", false, 0, mix);
}

void Skeleton::ClearTracks() {
    for (auto& track : tracks_) {  // they stay, since one of them may be the caller
        track->current.reset();
        track->before.reset();
        track->queue.clear();
        // Stops an Advance or TellEvents further up the stack from using the emptied track.
        ++track->course;
    }
    Changed();
}

const Skeleton::Entry* Skeleton::Current(int track) const {
    return track < static_cast<int>(tracks_.size()) && tracks_[track]->current ? &*tracks_[track]->current : nullptr;
}

void Skeleton::SetTime(float time, int track) {
    if (!Current(track)) return;
    Playing& playing = *tracks_[track]->current;
    playing.age = std::max(time, 0.0f);
    playing.time =
        playing.loop && playing.duration > 0 ? std::fmod(playing.age, playing.duration) : std::min(playing.age, playing.duration);
    // Events up to and including the new time count as told, so a jump doesn't raise them.
    playing.told = playing.time;
    Changed();
}

void Skeleton::Start(Track& track, const std::string& name, bool loop, float time, float mix) {
    Playing next;
    next.animation = name;
    next.data = data ? data->FindAnimation(name) : nullptr;
    bool missing = !next.data && !name.empty();
    if (missing) Log::Error(node->Path() + ": the figure " + data.Address() + " has no animation " + name);
    if (next.data) {
        next.duration = next.data->duration;
        // A loop of no length would keep Advance going round its passes for ever.
        next.loop = loop && next.duration > SAME_TIME;
        for (const BoneTrack& one : next.data->bones) next.bones.push_back(data->FindBone(one.bone));
        for (const SlotTrack& one : next.data->slots) next.slots.push_back(data->FindSlot(one.slot));
    }
    next.ended = name.empty();
    next.age = next.time = time;

    // A figure without the animation goes on with what it shows.
    if (track.current && (track.current->data || track.current->animation.empty())) track.before = std::move(track.current);
    track.mixed = 0;
    // In a fade without end CurrentPose shows `before` alone. The missing animation isn't marked
    // as ended, so the next Advance completes it and what waits behind it gets its turn.
    track.mix = missing ? INFINITY : mix;
    if (track.mix <= 0) track.before.reset();
    track.current = std::move(next);
    ++track.course;
    Changed();
    // Comes last, since a listener may start something else on this very track. The copy keeps the
    // name whole if the listener changes the string it came from.
    if (!name.empty()) onStart(std::string(name));
}

void Skeleton::Animate(float seconds) {
    if (frozen) return;
    seconds *= std::clamp(speed, 0.0f, FASTEST);
    for (size_t i = 0; i < tracks_.size() && IsHere(); ++i) Advance(*tracks_[i], seconds);
    Changed();
}

void Skeleton::Advance(Track& track, float seconds) {
    if (!track.current) return;
    track.current->age += seconds;
    track.current->time += seconds;
    if (track.before) {
        track.before->time += seconds;
        track.mixed += seconds;
        if (track.mixed >= track.mix) track.before.reset();
    }

    while (true) {
        Playing& now = *track.current;
        // The age at which the present pass ends: with a duration of 2, an age of 5 and a time of
        // 1 it is 6.
        float passEnd = now.age - now.time + now.duration;  // counted from its start
        bool cuts = !track.queue.empty() && track.queue[0].delay > 0;
        float due = cuts ? track.queue[0].delay : INFINITY;
        // With a delay of 0.5 and an age and time of 0.6, events are told up to 0.5 and the next
        // animation starts at 0.1. A delay that falls beyond this pass waits until the pass has
        // been completed; one that has ended has no pass to wait for.
        if (due <= now.age + SAME_TIME && (now.ended || due < passEnd - SAME_TIME)) {
            if (!now.ended && !TellEvents(track, now.time - (now.age - due))) return;
            return StartNext(track, now.age - due);
        }
        if (now.ended) {
            now.time = std::min(now.time, now.duration);
            if (!cuts && !track.queue.empty()) StartNext(track, 0);
            return;
        }
        if (now.time < now.duration - SAME_TIME) {
            TellEvents(track, now.time);
            return;
        }

        if (!TellEvents(track, INFINITY)) return;
        // The state is settled before onComplete, so that a listener finds the pass over. With a
        // duration of 1 and a time of 1.03 a loop goes on at 0.03.
        float over = std::max(now.time - now.duration, 0.0f);
        if (now.loop) now.time = over, now.told = -1;
        else now.time = now.duration, now.ended = true;
        uint32_t course = track.course;
        onComplete(std::string(now.animation));
        if (track.course != course || !IsHere()) return;
        // What the listener has just queued counts here too. Otherwise it goes round again, as one
        // step may hold several passes of a short loop.
        if (!track.queue.empty() && track.queue[0].delay <= 0) return StartNext(track, over);
    }
}

void Skeleton::StartNext(Track& track, float time) {
    // Taken out of the queue before Start, whose listeners may clear or fill it.
    Track::Queued next = std::move(track.queue.front());
    track.queue.pop_front();
    Start(track, next.animation, next.loop, time, data ? data->mix : 0);
}

// False when a listener has begun something else.
bool Skeleton::TellEvents(Track& track, float until) {
    Playing& now = *track.current;
    // Tells what lies after the old mark, up to and including `until`. The -1 of a new pass lets
    // an event at 0 through, and INFINITY takes all that are left.
    float after = std::exchange(now.told, until);
    if (!now.data || now.data->events.empty()) return true;
    uint32_t course = track.course;
    // Keeps the events alive while a listener swaps the figure's data.
    SkeletonAsset keep = data;
    std::string name = now.animation;
    for (const SkeletonEvent& event : now.data->events) {
        if (event.time <= after || event.time > until) continue;
        onEvent(name, event.name);
        if (track.course != course || !IsHere()) return false;
    }
    return true;
}

// ---- what it wears ----

void Skeleton::SetSkin(const std::string& name) {
    if (data && !data->FindSkin(name)) Log::Error(data.Address() + " has no skin " + name);
    skin = name;
    SetSkin(Skin());
}

void Skeleton::SetSkin(Skin value) {
    ownSkin_ = std::move(value);
    repackTo_ = 0;
    found_.clear();
    Changed();
}

void Skeleton::SetAttachment(const std::string& slot, const std::string& key) {
    int place = data ? data->FindSlot(slot) : -1;
    if (place < 0) return;
    attachments_.resize(data->slots.size());
    attachments_[place] = key;
    // The new text may stand at the same address as the old one, and Shown compares addresses
    // only.
    found_.clear();
    Changed();
}

const Attachment* Skeleton::Find(const std::string& slot, const std::string& key) const {
    if (const Attachment* own = ownSkin_.Get(slot, key)) return own;
    for (const std::string& name : {skin, std::string("default")})
        if (const SkinData* worn = data->FindSkin(name))
            for (const SkinEntry& entry : worn->entries)
                if (entry.key == key && entry.slot == slot) return &entry.attachment;
    return nullptr;
}

// Remembers for each slot what its last key meant, and knows that key by its address, not its
// text. Whoever changes a skin or a key in place must clear `found_`, or the old picture stays.
const Attachment* Skeleton::Shown(size_t slot, const std::string& key) {
    found_.resize(data->slots.size());
    auto& [lastKey, attachment] = found_[slot];
    if (lastKey != &key) {
        lastKey = &key;
        attachment = key.empty() ? nullptr : Find(data->slots[slot].name, key);
    }
    return attachment;
}

void Skeleton::Repack(int largest) {
    repackTo_ = largest;
    Changed();
}

// ---- the pose ----

void Skeleton::Changed() {
    posed_ = false;
    Redraw();
}

void Skeleton::SetMirrored(bool mirrored) {
    mirrored_ = mirrored;
    Changed();
}

void Skeleton::SetBoneScale(const std::string& bone, Vec2 scale) {
    int place = data ? data->FindBone(bone) : -1;
    if (place < 0) return;
    boneScales_.resize(data->bones.size(), {1, 1});
    boneScales_[place] = scale;
    Changed();
}

// Writes one animation into the pose. Values are added to the figure's own setup, not to what the
// pose holds, so the track applied last wins: an own scale of 1 and a value of 0.2 give 1.2,
// whatever a lower track said.
void Skeleton::Apply(const Playing& playing, Pose& pose) const {
    if (!playing.data) return;
    // The time of `before` runs on past the duration while it fades out.
    float time = playing.loop ? std::fmod(playing.time, playing.duration) : playing.time;
    for (size_t i = 0; i < playing.bones.size(); ++i) {
        if (playing.bones[i] < 0) continue;
        const BoneTrack& track = playing.data->bones[i];
        const BoneData& own = data->bones[playing.bones[i]];
        Pose::Bone& bone = pose.bones[playing.bones[i]];
        float value = track.curve.At(time);
        switch (track.property) {
            case BoneProperty::angle: bone.angle = own.angle + value; break;
            case BoneProperty::x: bone.at.x = own.at.x + value; break;
            case BoneProperty::y: bone.at.y = own.at.y + value; break;
            case BoneProperty::scaleX: bone.scale.x = own.scale.x + value; break;
            case BoneProperty::scaleY: bone.scale.y = own.scale.y + value; break;
        }
    }
    for (size_t i = 0; i < playing.slots.size(); ++i) {
        if (playing.slots[i] < 0) continue;
        const SlotTrack& track = playing.data->slots[i];
        Pose::Slot& slot = pose.slots[playing.slots[i]];
        // The last key whose time has come holds; before the first one the slot keeps what it had.
        for (const SlotKey& key : track.keys)
            if (key.time <= time + SAME_TIME) slot.key = &key.attachment;
        if (!track.alpha.keys.empty()) slot.alpha = track.alpha.At(time);
    }
}

// Needs data, which both callers make sure of. Tracks are applied from the lowest index up, so
// higher ones win.
const Skeleton::Pose& Skeleton::CurrentPose() const {
    if (posed_ && pose_) return *pose_;
    posed_ = true;
    if (!pose_) pose_ = std::make_unique<Pose>();
    Pose& pose = *pose_;
    size_t count = data->bones.size();
    pose.bones.resize(count);
    pose.slots.resize(data->slots.size());
    attachments_.resize(pose.slots.size());
    boneScales_.resize(count, {1, 1});
    for (size_t i = 0; i < count; ++i) pose.bones[i] = {data->bones[i].at, data->bones[i].scale, data->bones[i].angle};
    for (size_t i = 0; i < pose.slots.size(); ++i) pose.slots[i] = {&data->slots[i].attachment, 1};

    for (auto& track : tracks_) {
        if (!track->current) continue;
        // Time stands still in a frozen figure, so a fade would never finish: it shows the new
        // animation in full. The endless fade of a missing one is kept.
        if (!track->before || (frozen && track->mix != INFINITY)) {
            Apply(*track->current, pose);
            continue;
        }
        // Both animations start from what the lower tracks left, and the mixture is taken between
        // their two results.
        auto earlier = pose.bones;
        auto slots = pose.slots;
        Apply(*track->before, pose);
        if (track->mix == INFINITY) continue;
        std::swap(earlier, pose.bones);  // from here on, `earlier` is what the last animation shows
        pose.slots = std::move(slots);
        Apply(*track->current, pose);
        // 0.05 seconds into a mix of 0.2 the former animation still has a share of 0.75. Slots
        // don't fade; they follow the new animation at once.
        float share = 1 - track->mixed / track->mix;
        for (size_t i = 0; i < count; ++i) {
            Pose::Bone& bone = pose.bones[i];
            bone.at = Lerp(bone.at, earlier[i].at, share);
            if (bone.scale != Vec2{} && earlier[i].scale != Vec2{})
                bone.scale = Lerp(bone.scale, earlier[i].scale, share);  // views change at once
            // Goes the short way round: between 350 and 10 degrees the difference is -20, not 340.
            bone.angle += std::remainder(earlier[i].angle - bone.angle, 360.0f) * share;
        }
    }

    pose.places.resize(count);
    for (size_t i = 0; i < count; ++i) {
        const Pose::Bone& bone = pose.bones[i];
        Vec2 scale = bone.scale * boneScales_[i];
        float cos = std::cos(Radians(bone.angle)), sin = std::sin(Radians(bone.angle));
        Affine local{cos * scale.x, sin * scale.x, -sin * scale.y, cos * scale.y, bone.at};
        // SkeletonData::Finish lets only an earlier bone be a parent, so its place is known by
        // now. Mirroring goes onto the roots alone and reaches the other bones through them.
        int parent = data->parents[i];
        if (parent >= 0) pose.places[i] = pose.places[parent] * local;
        else pose.places[i] = Affine{mirrored_ ? -1.0f : 1.0f} * local;
    }
    return pose;
}

bool Skeleton::BonePlace(const std::string& bone, Vec2& position, float& angle) const {
    int place = data ? data->FindBone(bone) : -1;
    if (place < 0) return false;
    Affine world = node->World() * CurrentPose().places[place];
    position = world.move;
    // This is where the bone's x axis points, so mirroring the figure shows in the angle too.
    angle = Degrees(std::atan2(world.xy, world.xx));
    return true;
}

// ---- drawing ----

void Skeleton::BuildMesh(Mesh& mesh) {
    if (!data) return;
    // Done once for each Repack. The skins go in by the reverse of the order in which Find asks
    // them, and `found_` is cleared because it may point into the skin that is replaced.
    if (repackTo_ > 0) {
        Skin all(data.Address());
        for (const std::string& name : {std::string("default"), skin})
            if (const SkinData* worn = data->FindSkin(name)) all.AddAll(*worn);
        all.AddAll(ownSkin_);
        ownSkin_ = all.Repacked(std::exchange(repackTo_, 0));
        found_.clear();
    }

    // Must come before the loop, since it also brings `attachments_` to the number of slots.
    const Pose& pose = CurrentPose();
    for (size_t i = 0; i < pose.slots.size(); ++i) {
        const SlotData& slot = data->slots[i];
        const std::string& key = attachments_[i] ? *attachments_[i] : *pose.slots[i].key;
        const Attachment* shown = Shown(i, key);
        if (!shown || data->slotBones[i] < 0 || !shown->picture || shown->picture->size.x <= 0) continue;
        float cos = std::cos(Radians(shown->angle)), sin = std::sin(Radians(shown->angle));
        Affine place = pose.places[data->slotBones[i]] *
                       Affine{cos * shown->scale.x, sin * shown->scale.x, -sin * shown->scale.y, cos * shown->scale.y, shown->at};
        if (place.Determinant() == 0) continue;  // a view of the figure that is folded away
        Color tint = color * slot.color * shown->color;
        tint.a *= pose.slots[i].alpha;
        if (tint.a <= 0) continue;
        Skin::Spot spot = ownSkin_.SpotOf(shown->picture);
        if (!spot.texture) continue;

        const PictureInfo& picture = *shown->picture.Info();
        // Take a picture 100 wide with a rim of 10 and 80 on the page, drawn 50 wide with a pivot
        // of 0.5: the stretch is 0.5, the corner 5 - 25 = -20 and the kept width 40.
        Vec2 size = shown->size == Vec2{} ? picture.size : shown->size;
        Vec2 stretch{size.x / picture.size.x, size.y / picture.size.y};
        Vec2 corner = picture.rim * stretch - size * shown->pivot.value_or(picture.pivot);
        Vec2 kept = picture.onPage.Size() * stretch;

        // Notes up to which index the former texture holds. Slots keep their order, so one texture
        // may come up several times.
        if (!mesh.indices.empty() && spot.texture != mesh.texture) mesh.earlier.push_back({mesh.texture, mesh.indices.size()});
        mesh.texture = spot.texture;
        size_t first = mesh.vertices.size();
        mesh.AddQuad({corner.x, corner.y, kept.x, kept.y}, spot.texture->Share(spot.pixels), Packed(tint));
        for (size_t v = first; v < mesh.vertices.size(); ++v) mesh.vertices[v].at = place.Point(mesh.vertices[v].at);
    }
}
