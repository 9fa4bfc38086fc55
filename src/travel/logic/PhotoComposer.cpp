/*
 * Composes a photo by drawing a pose set that fits the number of travellers, placing them with
 * random variation, then drawing a background. Each draw raises a count in the caller's pool,
 * which later calls use as weights, so the pool must outlive the call to have an effect.
 */
#include "travel/logic/PhotoComposer.h"

#include <algorithm>

#include "engine/base/Random.h"
#include "engine/base/Session.h"
#include "framework/base/Utils.h"

namespace travel {

namespace {

bool Coin() { return Common::Random(); }
float Within(float most) { return Session::Get<Random>().Range(-most, most); }

size_t Draw(std::vector<int>& counts) {
    size_t index = Utils::GetRandomByWeight(counts, false);
    ++counts.at(index);
    return index;
}

// The sign of a pose only sets the mirroring; its size less 2 goes to the statue, so -5 gives
// mirrored and 3. A role already in the photo keeps its first place.
void Place(PhotoData& photo, const RoleData& role, int pose, Vec2 at, float rotate = 0, float scale = 1) {
    if (photo.roles.contains(role.roleId)) return;
    photo.roles[role.roleId] = RoleStatue::Of(role, std::abs(pose) - 2);
    photo.roleAdjust[role.roleId] = {pose < 0, at, rotate, scale};
}

void PlaceOne(PhotoData& photo, const RoleData& role, int pose) {
    float x = Within(Common::POSE_POS_X_OFF_SINGLE);
    Place(photo, role, Coin() ? -pose : pose, {x, Common::POSE_POS_Y});
}

void PlaceTwo(PhotoData& photo, const std::vector<RoleData>& roles, const std::vector<int>& poses, const std::vector<float>& adjust) {
    size_t first = Coin() ? 1 : 0;
    bool mirrored = Coin();
    int p = mirrored ? -poses[1] : poses[0], q = mirrored ? -poses[0] : poses[1];
    float distance = mirrored ? -adjust[1] : adjust[1], middle = Within(Common::POSE_POS_X_OFF), y = adjust[0] + Common::POSE_POS_Y;
    Vec2 a{middle - distance / 2, y}, b{middle + distance / 2, y + adjust[2]};
    // With poses 3 and -4 and distance 2, mirroring gives p = 4 at middle + 1 and q = -3 at middle
    // - 1; the signs differ, so the places are exchanged, heights included. With 3 and 4 they
    // stay.
    if (mirrored && p * q <= 0) std::swap(a, b);
    Place(photo, roles[first], p, a);
    Place(photo, roles[1 - first], q, b);
}

void PlaceThree(PhotoData& photo, const std::vector<RoleData>& roles, const std::vector<int>& poses, const ThreeAdjust& adjust) {
    bool faceOneWay = std::ranges::min(poses) > 0 || std::ranges::max(poses) < 0;
    // Mirroring reverses and negates the poses, 3, 4, 5 becoming -5, -4, -3, while the places stay
    // as they are.
    bool mirrored = Coin() && faceOneWay;
    int middle = Session::Get<Random>().Range(0, 3);
    // A middle of 0, 1 or 2 gives 1 0 2, 0 1 2 or 0 2 1; exchanging the ends gives the other three
    // arrangements.
    int order[] = {middle == 0 ? 1 : 0, middle, middle == 2 ? 1 : 2};
    if (!Coin()) std::swap(order[0], order[2]);
    for (int k = 0; k < 3; ++k)
        Place(photo, roles[order[k]], mirrored ? -poses[2 - k] : poses[k], {adjust.posOff[2 * k], adjust.posOff[2 * k + 1]},
              adjust.rotate[k], adjust.scale[k]);
}

}  // namespace

PhotoData ComposePhoto(const std::vector<RoleData>& travellers, const PhotoConfig& places, const PoseConfig& poses, ExtractPool& drawn) {
    // Fits the counts to the configuration, as a drawn index is used in both; old counts stay and
    // new entries start at 0.
    drawn.poseID_Single.resize(poses.single.size());
    drawn.poseID_Double.resize(poses.double_.size());
    drawn.poseID_Three.resize(poses.three.size());
    drawn.photoBase.resize(places.baseTex.size());

    PhotoData photo;
    if (travellers.size() == 1) {
        PlaceOne(photo, travellers[0], poses.single[Draw(drawn.poseID_Single)]);
    } else if (travellers.size() == 2) {
        size_t pair = Draw(drawn.poseID_Double);
        PlaceTwo(photo, travellers, poses.double_[pair], poses.doubleAdjust[pair]);
    } else if (travellers.size() > 2) {
        // Of more than three travellers, only the first three are placed.
        size_t triple = Draw(drawn.poseID_Three);
        PlaceThree(photo, travellers, poses.three[triple], poses.threeAdjust[triple]);
    }
    photo.baseTex = places.baseTex[Draw(drawn.photoBase)];
    return photo;
}

}  // namespace travel
