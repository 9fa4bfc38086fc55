/*
 * Builds a group photo from a background and one posed figure per role, up to the team's limit.
 * Figures and whole photos are popped from the display manager and have to be pushed back, which
 * OnHide and Clear do.
 */
#include "travel/screens/PhotoHandle.h"

#include "travel/logic/TravelResourcesManager.h"

namespace travel {

COMPONENT(PhotoHandle)

void PhotoHandle::InitDisplay(const PhotoData& photo, float width, float posY) {
    node->SetAsFirst();
    node->SetAnchoredPosition({0, posY});
    // The layout is made for a width of 400, so a width of 732 gives a scale of 1.83.
    node->SetScale(width / STANDARD_SIZE.x);
    baseImg->SetPicture(TravelResourcesManager::GetPhotoBase(photo.baseTex));

    for (auto& [roleId, statue] : photo.roles) {
        if (roleStatues.size() == Common::TEAM_MAX_COUNT) break;
        RoleStatueAdjust place = photo.roleAdjust.contains(roleId) ? *photo.roleAdjust.Get(roleId) : RoleStatueAdjust();
        Node& figure = *roleStatues.emplace_back(Display().RoleStatuePop(statue, node)).node;
        // A negative x scale mirrors the figure: a scale of 0.8 with flip gives -0.4 by 0.4.
        figure.SetScale(Vec2{place.flip ? -place.scale : place.scale, place.scale} * 0.5f);
        figure.SetLocalPosition(place.posOff);
        figure.SetAngle(place.rotate);
    }
}

void PhotoHandle::OnHide() {
    for (auto& statue : std::exchange(roleStatues, {})) Display().Push(statue);
}

void PhotoSlot::Show(const PhotoData& photo, Node* parent, float width, float posY) {
    // The old photo goes back first, since view_ is about to be overwritten.
    Clear();
    view_ = Display().PhotoHandlePop(parent);
    view_.node->Get<PhotoHandle>()->InitDisplay(photo, width, posY);
}

}  // namespace travel
