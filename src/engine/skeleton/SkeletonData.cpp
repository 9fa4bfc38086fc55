/*
 * Turns the JSON of a figure into data that can be played, and keeps the figures by address.
 * Skeletons::Find reads a file on the first request; Add parses it, gets the model named in `like`
 * through Find again and then calls Finish, which takes over what the model has, builds the name
 * indices and checks names against them. Wrong names are logged and don't stop the loading, so the
 * rest of the figure still works.
 */
#include "engine/skeleton/SkeletonData.h"

#include <fmt/format.h>

#include <algorithm>
#include <utility>

#include "engine/assets/Catalogue.h"
#include "engine/base/Log.h"
#include "engine/base/Session.h"
#include "engine/base/Words.h"

// ---- short forms ----

// "0.5:name"; the name may be empty.
static bool ReadTimed(std::string_view text, float& time, std::string& name) {
    // The first colon splits, so a name may hold more of them. "0.5:" gives the time 0.5 and an
    // empty name; a text without a colon is refused.
    size_t colon = text.find(':');
    if (colon == text.npos) return false;
    name = text.substr(colon + 1);
    return ReadNumber(text.substr(0, colon), time);
}

// The first word is the bone and the property, split at the last dot, so "arm.left.angle" means
// the angle of "arm.left". What follows is the curve.
bool BoneTrack::FromShort(std::string_view text) {
    std::string_view place = NextWord(text);
    size_t dot = place.rfind('.');
    int64_t number = 0;
    if (dot == place.npos || !TypeOf<BoneProperty>().EnumValueOf(place.substr(dot + 1), number)) return false;
    bone = place.substr(0, dot);
    property = BoneProperty(number);
    return curve.FromShort(text);
}

bool SlotTrack::FromShort(std::string_view text) {
    slot = NextWord(text);
    for (std::string_view word; !(word = NextWord(text)).empty();)
        if (SlotKey& key = keys.emplace_back(); !ReadTimed(word, key.time, key.attachment)) return false;
    // A track needs at least one key, though a key may have an empty name, which leaves the slot
    // bare.
    return !keys.empty();
}

bool SkeletonEvent::FromShort(std::string_view text) { return ReadTimed(text, time, name) && !name.empty(); }

// ---- the figure ----

template <class T>
static std::unordered_map<std::string, int> IndexOf(const std::vector<T>& list) {
    std::unordered_map<std::string, int> index;
    for (const T& one : list) index.emplace(one.name, static_cast<int>(index.size()));
    return index;
}

// -1 stands for a name that isn't there, and callers must test for it before they index.
static int Place(const std::unordered_map<std::string, int>& index, const std::string& name) {
    auto found = index.find(name);
    return found == index.end() ? -1 : found->second;
}

int SkeletonData::FindBone(const std::string& name) const { return Place(boneIndex_, name); }
int SkeletonData::FindSlot(const std::string& name) const { return Place(slotIndex_, name); }

const SkeletonAnimation* SkeletonData::FindAnimation(const std::string& name) const {
    const SkeletonAnimation* own = animations.Get(name);
    return own || !model_ ? own : model_->FindAnimation(name);
}

std::vector<std::string> SkeletonData::AnimationNames() const {
    std::vector<std::string> names;
    if (model_) names = model_->AnimationNames();
    for (auto& [name, animation] : animations)
        if (std::find(names.begin(), names.end(), name) == names.end()) names.push_back(name);
    return names;
}

const SkinData* SkeletonData::FindSkin(const std::string& name) const {
    for (const SkinData& skin : skins)
        if (skin.name == name) return &skin;
    return model_ ? model_->FindSkin(name) : nullptr;
}

// Looks at the last key of each curve and slot only, which relies on keys being in order of time.
static float LastKey(const SkeletonAnimation& animation) {
    float last = 0;
    auto reach = [&](const Curve& curve) {
        if (!curve.keys.empty()) last = std::max(last, curve.keys.back().time);
    };
    for (const BoneTrack& track : animation.bones) reach(track.curve);
    for (const SlotTrack& track : animation.slots) {
        reach(track.alpha);
        if (!track.keys.empty()) last = std::max(last, track.keys.back().time);
    }
    for (const SkeletonEvent& event : animation.events) last = std::max(last, event.time);
    return last;
}

// To be called once, with a model that is finished itself: `parents` and `slotBones` are only
// added to. The merging comes first, because the indices and all checks need the final lists.
void SkeletonData::Finish(const std::string& address, std::shared_ptr<const SkeletonData> model) {
    auto wrong = [&]<class... Args>(fmt::format_string<Args...> what, Args&&... args) {
        Log::Error(address + ": " + fmt::format(what, std::forward<Args>(args)...));
    };
    model_ = std::move(model);
    if (model_) {
        if (width == 0) width = model_->width;
        if (height == 0) height = model_->height;
        if (mix < 0) mix = model_->mix;
        // Model bones hip and arm with own bones arm and hat give hip, the own arm, hat. Replacing
        // a bone in its place keeps it before those that hang on it.
        std::vector<BoneData> own = std::exchange(bones, model_->bones);
        for (BoneData& bone : own)
            if (int place = model_->FindBone(bone.name); place >= 0) bones[place] = std::move(bone);
            else bones.push_back(std::move(bone));
        if (slots.empty()) slots = model_->slots;
    }

    if (mix < 0) mix = 0.1f;

    boneIndex_ = IndexOf(bones);
    slotIndex_ = IndexOf(slots);
    for (const BoneData& bone : bones) {
        // `own` is the place this bone is about to get. Skeleton works out places in one pass, so
        // a parent that comes later can't be used, and the bone becomes a root.
        int parent = bone.parent.empty() ? -1 : FindBone(bone.parent), own = static_cast<int>(parents.size());
        if (!bone.parent.empty() && (parent < 0 || parent >= own)) {
            wrong("the bone {} hangs on {}, which doesn't come before it", bone.name, bone.parent);
            parent = -1;
        }
        parents.push_back(parent);
    }
    for (const SlotData& slot : slots) {
        const std::string& bone = slot.bone.empty() ? slot.name : slot.bone;
        slotBones.push_back(FindBone(bone));
        if (slotBones.back() < 0) wrong("the slot {} hangs on the bone {}, which there isn't", slot.name, bone);
    }
    for (SkinData& skin : skins)
        for (SkinEntry& entry : skin.entries) {
            if (entry.key.empty()) entry.key = entry.slot;
            if (FindSlot(entry.slot) < 0) wrong("the skin {} dresses the slot {}, which there isn't", skin.name, entry.slot);
        }
    // Faces and what hands hold are the same for everybody.
    const SkinData* common = model_ ? model_->FindSkin("default") : nullptr;
    // FindSkin stops at the figure's own default skin and wouldn't reach the model's, so the
    // entries it lacks are copied in.
    for (SkinData& skin : skins) {
        if (!common || skin.name != "default") continue;
        std::vector<SkinEntry> own = skin.entries;
        for (const SkinEntry& entry : common->entries)
            if (std::none_of(own.begin(), own.end(), [&](auto& one) { return one.slot == entry.slot && one.key == entry.key; }))
                skin.entries.push_back(entry);
    }

    for (auto& [name, animation] : animations) {
        if (!animation.like.empty()) {
            // One that is like its own name means the model's, as a search from here would find
            // itself.
            const SkeletonData* owner = animation.like == name ? model_.get() : this;
            const SkeletonAnimation* other = owner ? owner->FindAnimation(animation.like) : nullptr;
            if (!other) wrong("the animation {} is like {}, which there isn't", name, animation.like);
            else {
                // Inherited tracks go in front, so that the figure's own ones are applied later
                // and win.
                animation.bones.insert(animation.bones.begin(), other->bones.begin(), other->bones.end());
                animation.slots.insert(animation.slots.begin(), other->slots.begin(), other->slots.end());
                animation.events.insert(animation.events.begin(), other->events.begin(), other->events.end());
                // Taken before the last key is looked at: if the other lasts 2 and the own keys
                // reach 3, the duration is 2.
                if (animation.duration == 0) animation.duration = other->duration;
            }
        }
        for (const BoneTrack& track : animation.bones)
            if (FindBone(track.bone) < 0) wrong("the animation {} moves the bone {}, which there isn't", name, track.bone);
        for (const SlotTrack& track : animation.slots)
            if (FindSlot(track.slot) < 0) wrong("the animation {} changes the slot {}, which there isn't", name, track.slot);
        // TellEvents tells them in list order. At equal times the inherited ones stay first.
        std::stable_sort(animation.events.begin(), animation.events.end(), [](auto& a, auto& b) { return a.time < b.time; });
        if (animation.duration <= 0) animation.duration = LastKey(animation);
    }
}

// ---- by address ----

std::shared_ptr<const SkeletonData> Skeletons::Find(const std::string& address) {
    // A null entry counts as known, so a figure that is missing or failed isn't tried again, and a
    // circle of `like` ends here without a model.
    if (auto* known = read_.Get(address)) return *known;
    read_[address] = nullptr;  // also what one finds that is like itself
    const Asset* asset = Session::Get<Catalogue>().Find("skeleton", address);
    if (!asset) {
        Log::Error("There is no skeleton " + address);
        return nullptr;
    }
    Guarded("skeleton " + address, [&] { Add(address, ReadFile(Session::Get<Catalogue>().PathOf(asset->file))); });
    return read_[address];
}

// The entry is set last, so JSON that can't be read leaves what stood under the address.
void Skeletons::Add(const std::string& address, std::string_view json) {
    auto data = std::make_shared<SkeletonData>();
    JsonUtils::ToObject(json, *data);
    std::string like = data->like;
    data->Finish(address, like.empty() ? nullptr : Find(like));
    read_[address] = std::move(data);
}

SkeletonAsset SkeletonAsset::Find(const std::string& address) { return SkeletonAsset(Session::Get<Skeletons>().Find(address), address); }

// True even when there is no such figure: Find has logged it, and the asset is then without data.
bool SkeletonAsset::FromText(std::string_view address) {
    *this = address.empty() ? SkeletonAsset() : Find(std::string(address));
    return true;
}

std::function<SkeletonAsset()> AssetKind<SkeletonAsset>::Read(const Asset& asset, const std::string&) {
    // Holds its own copy of the address, since it may run when `asset` is gone.
    return [address = std::string(asset.address)] { return SkeletonAsset::Find(address); };
}
