/*
 * Loads what travelling draws with, namely templates, places and poses, and looks pictures and
 * prefabs up by name. LoadResources queues the loads behind the loading screen and fills the two
 * config members, and Ready turns true at the end. The content rules read the same two tables by
 * address and log an error for data that doesn't fit together.
 */
#include "travel/logic/TravelResourcesManager.h"

#include <algorithm>

#include "doors/Skin.h"
#include "engine/base/Log.h"
#include "engine/scene/Template.h"
#include "framework/assets/AddressablesUtils.h"
#include "framework/assets/ContentRules.h"
#include "framework/panels/UIPanelManager.h"

namespace travel {

namespace {

// Loading, lookup and release share this group, so ReleaseAll in Disposeable covers what
// LoadResources asked for.
constexpr auto GROUP = ResourcesType::travel;
constexpr const char *PHOTO_CONFIG = "Travel/ArtResources/Config/PhotoConfig", *POSE_CONFIG = "Travel/ArtResources/Config/PoseConfig";

template <class T>
T Read(const std::string& address) {
    return JsonUtils::ToObject<T>(Session::Get<Assets>().Get<JsonTable>(address)->bytes);
}

void EveryPlaceIsDrawn(const std::string& address) {
    for (const std::string& place : Read<PhotoConfig>(address).baseTex)
        if (!TravelResourcesManager::GetPhotoBase(place)) Log::Error("There is no postcard of " + place);
}

// Row i of a pose list belongs to row i of its adjust list, so both need the same length. A
// triple's row holds 3 poses, and its adjustment 3 * 2 = 6 offsets, 3 scales and 3 rotations.
void PosesFitTheirPlaces(const std::string& address) {
    PoseConfig poses = Read<PoseConfig>(address);
    auto allHold = [](auto& rows, size_t count) { return std::ranges::all_of(rows, [=](auto& row) { return row.size() == count; }); };
    auto placesThree = [](const ThreeAdjust& row) { return row.posOff.size() == 6 && row.scale.size() == 3 && row.rotate.size() == 3; };
    if (poses.double_.size() != poses.doubleAdjust.size() || !allHold(poses.double_, 2) || !allHold(poses.doubleAdjust, 3))
        Log::Error("Each pair needs two poses, and three numbers in doubleAdjust");
    if (poses.three.size() != poses.threeAdjust.size() || !allHold(poses.three, 3) || !std::ranges::all_of(poses.threeAdjust, placesThree))
        Log::Error("Each triple needs three poses, and three places in threeAdjust");
}

}  // namespace

TABLE(PHOTO_CONFIG, PhotoConfig)
TABLE(POSE_CONFIG, PoseConfig)
CONTENT_RULE(PHOTO_CONFIG, &EveryPlaceIsDrawn)
CONTENT_RULE(POSE_CONFIG, &PosesFitTheirPlaces)

void TravelResourcesManager::LoadResources(Action<> completed) {
    UIPanelManager::I().ShowLoading();
    AddressablesUtils::LoadAssetsAsync<Template>(GROUP, "TravelPanelObjs");
    AddressablesUtils::LoadAssetsAsync<Template>(GROUP, "TravelPrefabs");
    // Inside the class the plain name means the member, so the type needs "struct" in front.
    AddressablesUtils::LoadAssetAsync<struct PhotoConfig>(GROUP, PHOTO_CONFIG, {this, [this](auto& table) { PhotoConfig = *table; }});
    AddressablesUtils::LoadAssetAsync<struct PoseConfig>(GROUP, POSE_CONFIG, {this, [this](auto& table) { PoseConfig = *table; }});
    AddressablesUtils::AddLoadedCall({this, [this, completed] {
        UIPanelManager::I().EndLoading(completed);
        Ready = true;
    }});
    // Comes last, when the loads and the closing call have all been registered.
    AddressablesUtils::LoadingInvoke();
}

void TravelResourcesManager::Disposeable(bool) { AddressablesUtils::ReleaseAll(GROUP); }

const Template* TravelResourcesManager::GetPrefabByName(const std::string& name) {
    return AddressablesUtils::GetPrefabWithPair(GROUP, name);
}

Picture TravelResourcesManager::GetPhotoBase(const std::string& name) {
    // The catalogue is asked first, so an unknown name gives an empty picture, which
    // EveryPlaceIsDrawn reports.
    std::string address = "postcards/" + name;
    return Session::Get<Catalogue>().Find("picture", address) ? Picture::Find(address) : Picture();
}

}  // namespace travel
