/*
 * Shows a guest room's furniture as pictures and plays one skeleton animation while it is used.
 * Build sets the pictures and loads the skeleton, PlayAnimation records the work and starts the
 * animation, and the work then ends either by its timer in OnUpdate or by the completion of the
 * animation, as EndsByTime decides. The work is kept apart from the skeleton, so a new piece can
 * be put up in the middle of it. The curtain also brings up the toilet or wash effect between
 * closing and opening.
 */
#include "hotel/house/building/furniture/PieceFurniture.h"

#include "hotel/economy/HotelResources.h"
#include "hotel/house/building/Pictures.h"
#include "hotel/house/building/effects/ToiletEffect.h"
#include "hotel/house/simulation/HotelDisplayManager.h"

namespace hotel {

namespace {
using namespace HotelCommon;
using Playing = SeatWork::Playing;

// What a curtain hides; at the table the second is a dance, with music.
constexpr int SERVICE_TOILET = 0, SERVICE_WASH = 1, SERVICE_DANCE = 1;
constexpr size_t BED_SHEET = 1, BED_COVER = 2;

// Rooms of the normal type and the others have their own clip names, so both must be known here
// and in IsOpening.
bool IsClosing(const std::string& name) {
    return name == FURNITURE_bathCurtain_ACTION_1 || name == FURNITURE_bathCurtain_ACTION_1_ROOM_PLUS;
}
bool IsOpening(const std::string& name) {
    return name == FURNITURE_bathCurtain_ACTION_2 || name == FURNITURE_bathCurtain_ACTION_2_ROOM_PLUS;
}
}  // namespace

COMPONENT(PieceFurniture)

void PieceFurniture::HideDisplay() {
    // A stair stays visible and keeps `show` true.
    if (furnitureType != FurnitureType::stair) Furniture::HideDisplay();
}

Bounds PieceFurniture::GetBounds() {
    using enum FurnitureType;
    // The first picture counts for every kind. The four kinds below add their other pictures, but
    // only the active ones, so a bed's bounds leave out whichever of sheet and cover is hidden.
    std::vector<const Node*> parts{images.at(0)->node};
    if (furnitureType == bed || furnitureType == diningTable || furnitureType == sofa || furnitureType == television)
        for (auto& image : images)
            if (image->node->IsActive()) parts.push_back(image->node);
    return Bounds::Around(*node, parts, FURNITURE_HIGHLIGHT_EXPAND);
}

// ---- putting it up ----

void PieceFurniture::Build(const FurnitureDisplayData& displayData) {
    // Pictures beyond the end of the textures get an empty one, so that a piece with fewer parts
    // doesn't keep those of the piece before.
    for (size_t i = 0; i < images.size(); ++i)
        ShowOnItsPivot(*images[i], i < displayData.textures.size()
                                       ? HotelResources::I().GetFurnitureSprite(displayData.textures[i], furnitureType)
                                       : Picture());
    if (skeleton && !displayData.aniName.empty()) LoadSkeleton(displayData.aniName);
    else AnimationClear();
}

// Work under way goes on with the new animation.
void PieceFurniture::LoadSkeleton(const std::string& aniName) {
    // Only the tracks and the look are cleared here; `work` is untouched, which is what lets
    // AnimationFrameFix pick it up below.
    AnimationClear();
    skeleton->SetData(HotelResources::I().GetFurnitureSkeletomAsset(aniName));
    skeleton->onStart.AddOnce({this, &PieceFurniture::AnimationStart});
    skeleton->onComplete.AddOnce({this, &PieceFurniture::AnimationCompleted});
    AnimationFrameFix();
}

// At rest.
void PieceFurniture::InitDisplay() {
    if (furnitureType == FurnitureType::bed) {
        images.at(BED_SHEET)->node->SetActive(false);
        images.at(BED_COVER)->node->SetActive(true);
    } else if (furnitureType == FurnitureType::bathCurtain) {
        Node& rail = *images.at(0)->node;
        // Hangs the curtain from the middle of the rail picture's top edge.
        skeleton->node->SetLocalPosition(rail.LocalPosition() + Vec2{rail.LocalRect().Center().x, rail.LocalRect().Max().y});
    }
}

void PieceFurniture::AnimationClear() {
    if (skeleton) {
        skeleton->ClearTracks();
        skeleton->node->SetActive(false);
    }
    InitDisplay();
}

// ---- work ----

void PieceFurniture::PlayAnimation(Action<> action, float duration, bool newAction, int type, bool force, int) {
    // The work is stored even when it ends at once, because EndWork takes the callback from it. A
    // duration of 0 without `force` thus calls back before this returns.
    work = SeatWork::Working(std::move(action), duration, type);
    if (duration > 0 || force) PlayAnimation(newAction);
    else EndWork();
}

void PieceFurniture::WaitTimmer(Action<> action, float duration, int) { work = SeatWork::Waiting(std::move(action), duration); }

void PieceFurniture::StopAction(int) {
    // Emptying the work first drops its callback uncalled.
    work = {};
    HideToiletEffect();
    AnimationClear();
}

void PieceFurniture::EndWork() {
    // Must come before Finish: the callback may begin the next work here, and clearing afterwards
    // would stop its animation.
    AnimationClear();
    work.Finish();
}

void PieceFurniture::AnimationFrameFix() {
    // Passing true keeps the curtain's elapsed time; false would put it back to the moment of
    // being shut.
    if (work.playing == Playing::working) PlayAnimation(true);
}

void PieceFurniture::PlayAnimation(bool newAction) {
    // A piece without a skeleton still works; its time runs in OnUpdate.
    if (!skeleton) return;
    skeleton->node->SetActive(true);
    switch (furnitureType) {
        case FurnitureType::bathCurtain: return PlayCurtain(newAction);
        case FurnitureType::nightstool: return skeleton->Play(FURNITURE_nightstool_ACTION, false);
        case FurnitureType::washbasin: return skeleton->Play(FURNITURE_washbasin_ACTION, false);
        case FurnitureType::bed:
            images.at(BED_SHEET)->node->SetActive(true);
            images.at(BED_COVER)->node->SetActive(false);
            return skeleton->Play(FURNITURE_bed_ACTION, true);
        case FurnitureType::diningTable:
            if (work.serviceType == SERVICE_DANCE) return skeleton->Play(FURNITURE_diningTable_ACTION, true);
            // At the table only the dance has an animation, so the skeleton just switched on goes
            // off again.
            return skeleton->node->SetActive(false);
        default: return;
    }
}

// It closes, stays shut for the work's time, and opens; it is shown as far along as the work is.
void PieceFurniture::PlayCurtain(bool newAction) {
    bool normal = curRoomType == RoomType::normal;
    const char* close = normal ? FURNITURE_bathCurtain_ACTION_1 : FURNITURE_bathCurtain_ACTION_1_ROOM_PLUS;
    const char* open = normal ? FURNITURE_bathCurtain_ACTION_2 : FURNITURE_bathCurtain_ACTION_2_ROOM_PLUS;
    float closing = skeleton->DurationOf(close);
    // Counts the closing as done, so the curtain starts out shut with the whole of timeCold ahead.
    if (!newAction) work.timmer = closing;
    // With a closing of 1 and a timeCold of 5, a timer at 2 leaves 4 seconds until the opening. At
    // 7 it gives -1, and the opening is shown from its first second on.
    float untilOpening = closing + work.timeCold - work.timmer;
    if (untilOpening <= 0) {
        skeleton->Play(open, false);
        return skeleton->SetTime(-untilOpening);
    }
    // The closing can't be further along than its own length. In the example with the timer at 2,
    // drawn is 1 and the opening is queued at 1 + 4 = 5, which is 4 seconds from the time set
    // below.
    float drawn = std::min(work.timmer, closing);
    skeleton->Play(close, false);
    skeleton->Queue(open, false, drawn + untilOpening);
    skeleton->SetTime(drawn);
}

void PieceFurniture::AnimationStart(const std::string& name) {
    if (IsOpening(name)) HideToiletEffect();
}

void PieceFurniture::AnimationCompleted(const std::string& name) {
    if (IsClosing(name)) {
        // One effect at a time, and none for other services.
        if (toiletEffect || (work.serviceType != SERVICE_TOILET && work.serviceType != SERVICE_WASH)) return;
        bool wash = work.serviceType == SERVICE_WASH;
        toiletEffect = wash ? HotelDisplayManager::I().PopWashEffect() : HotelDisplayManager::I().PopToiletEffect();
        toiletEffect->node->SetParent(wash ? washAnchor.Get() : toiletAnchor.Get());
        toiletEffect->Init();
    } else if (IsOpening(name) || name == FURNITURE_washbasin_ACTION || name == FURNITURE_SAUNA_DOWN_ACTION) {
        EndWork();
    } else if (name == FURNITURE_nightstool_ACTION) {
        // Unlike the clips above, this one drops the work without its callback and hides the
        // effect too.
        StopAction(0);
    }
}

void PieceFurniture::HideToiletEffect() {
    // The reference is emptied before hiding, so a second call does nothing and the next closing
    // can bring a new effect.
    if (toiletEffect) std::exchange(toiletEffect, {})->Hide();
}

// The others' work ends with their animation.
bool PieceFurniture::EndsByTime() const {
    using enum FurnitureType;
    // The sauna waits for its cooling-down clip, which AnimationCompleted turns into EndWork.
    if (furnitureType == spaFunction) return ToSpaType(EquipType) != SpaEquipType::Sauna;
    constexpr FurnitureType TIMED[] = {bed,         diningTable,         sofa, gymFunction, Terror_Bed, Terror_Fireplace, Terror_Tub,
                                       Terror_Sofa, Terror_Ballroom_Func};
    return std::ranges::count(TIMED, furnitureType) > 0;
}

void PieceFurniture::OnUpdate() {
    if (work.playing == Playing::idle || !node->IsActive()) return;
    // For kinds that end with their animation the timer simply runs on past timeCold; PlayCurtain
    // needs that overshoot to find its place in the opening.
    if (!work.Elapse()) return;
    if (work.playing == Playing::waiting) work.Finish();
    else if (EndsByTime()) EndWork();
}

}  // namespace hotel
