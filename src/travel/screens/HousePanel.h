#pragma once
#include "engine/touch/TouchEvent.h"
#include "framework/base/ViewPool.h"
#include "framework/panels/UIPanelBase.h"
#include "platform/language/Localization.h"
#include "travel/screens/PhotoFrame.h"
#include "travel/screens/RolePrefab.h"

namespace travel {

// The room that the team is in, with its owner's wall of photos. It decides which of the hub's travel buttons are there, and
// journeys end only while it is seen.
class HousePanel : public UIPanelBase, public DragHandler {
public:
    void OnAwake() override;
    void OnStart() override;
    void InitLayout() override;
    void UpdatePanel() override;
    void OnUpdate() override;
    void OnHide() override;
    void OnBeginDrag(const TouchEvent&) override;

private:
    enum class HouseMode { None = -1, CaptainIdle, CaptainTravel, PhotoWall, GuestIdle, GuestTravel };
    enum class SideButton { hidden, refresh, leave };

    void DrawScene();
    void DrawFrames();
    void DrawMembers();
    void ChangeMode(HouseMode mode);
    void Rest();  // the mode that the team's state asks for
    void TapFrame(int slot, bool force);
    void Highlight(int slot);
    void RefreshOrExit();
    void VisitAgain();
    void FakeHide();
    const std::vector<Ref<PhotoFrame>>& Frames() const { return isBoy ? boyFrames : girlFrames; }

    Ref<Node> rolePrefab, room_Boy, room_Girl, botConRect, roleCon, names, visitOver;
    Ref<ButtonPro> stayBtn;
    Ref<Localization> outText;
    std::vector<Ref<PhotoFrame>> boyFrames, girlFrames;
    std::vector<Ref<Node>> sceneBotRect, roleAnchors, roleLimitAnchors;
    bool isBoy = true, ready = false;
    int lastFocusFrame = -1, roleFlag = 0;
    HouseMode CurMode = HouseMode::None;
    SideButton refreshOrExitFlag = SideButton::hidden;
    ViewPool<RolePrefab> rolePool;
    OrderedMap<std::string, Ref<RolePrefab>> rolePair;  // by role id
    FIELDS(HousePanel, rolePrefab, room_Boy, room_Girl, botConRect, roleCon, names, visitOver, stayBtn, outText, boyFrames, girlFrames,
           sceneBotRect, roleAnchors, roleLimitAnchors)
};

}  // namespace travel
