#pragma once
#include <memory>

#include "doors/HotelPanel.h"
#include "engine/draw/Image.h"
#include "engine/motion/Routine.h"
#include "framework/panels/UIPanelBase.h"
#include "hotel/house/building/lobby/Land.h"
#include "hotel/screens/FloorView.h"

namespace hotel {

class BaseHall;
class FurnitureHighLight;
class HotelScene;
class Roof;
class Room;
enum class BaseHallVisitorType;
enum class PlantEquipType;

// The hotel's screen: one tall building that scrolls. It builds it, a piece a frame, and ticks all of the hotel for as long
// as it lives, also unseen behind another tab. The rest of the hotel reaches the building through its messages.
class HotelPanel : public UIPanelBase, public PressHandler, public ClickHandler, public DragHandler {
public:
    void OnAwake() override;
    void Show(const Args& args) override;
    void UpdatePanel() override;
    void OnUpdate() override;
    void LateFrame() override;
    void OnHide() override;
    void UpdateText() override;

    // Adds the production rooms below the lobby. No player gets them yet: only scripts call this.
    void OpenProduction();

    void OnPress(const TouchEvent& touch) override;
    void OnClick(const TouchEvent& touch) override;
    void OnBeginDrag(const TouchEvent& touch) override;
    void OnDrag(const TouchEvent& touch) override;

private:
    // ---- the building (HotelPanel.cpp) ----
    Routine InitInvoke();
    void BuildLobbyAndRoof();
    void SpawnRoom(bool init);
    bool RoomCanUp() const;
    void InitCompletedBefore();
    void InitCompleted();
    Routine WaitFrame();
    Room* FindRoom(int id) const;
    Room& RoomOf(int id) const;  // raises when it is not shown

    // ---- messages and modes (HotelPanelMessages.cpp) ----
    void HearBuilding();
    void ChangeMode(HotelMode mode, bool hard = false);
    void LeaveMode(HotelMode mode);
    void SetFocusedRoom(Room* room);
    void DecorateSlot(int room, FurnitureType type, int index);
    void UnlockRoom(int room, std::shared_ptr<RoomSaveData> record);
    void FurnitureChanged(std::shared_ptr<RoomSaveData> record);
    void EnterServiceMode(std::shared_ptr<DemandCommand> demand);
    void ServeSeat(int room, int seat);
    void ClearServiceFocus();
    void MoveTo(int target);
    void VisitorTapped(Visitor* visitor);
    void VisitorAppeared(Visitor* visitor);
    void SendOn(Visitor* visitor, BaseHallVisitorType type);

    // ---- production (HotelPanelProduction.cpp) ----
    void EnterPlantMode(int room, PlantEquipType product);

    // ---- touches (HotelPanelTouches.cpp) ----
    void FurnitureClick(FurnitureHighLight& highLight);
    void EndSelecting();

    // ---- guides (HotelPanelGuides.cpp) ----
    void HearGuides();
    void TakeOver(const Node& target, Action<> arrived, bool atOnce = false);
    void EndTutorial();
    void ShowPublicityTutorial();
    void ShowFirstRoomTutorial();
    void ShowSkipTutorial();

    Ref<Image> bgImg;
    Ref<Land> land;
    Ref<FloorView> floors;

    Ref<BaseHall> baseHall;
    Ref<Roof> roof;
    Ref<HotelScene> hotelScene;
    std::vector<Ref<Room>> roomList_OG;  // from the lobby on
    std::vector<Ref<Room>> roomList_UG;  // the production rooms
    bool started = false;
    bool built = false;
    bool ready = false;            // it ticks
    bool changeThemeFlag = false;  // it is built behind clouds, not behind the loading screen
    bool reverse = false;          // the building hangs below its lobby
    float roomScale = 1;

    HotelMode CurMode{};
    Ref<Room> focusedRoom;
    int lastRoomIndex_service = -1, lastRoomSeatIndex_service = -1;
    bool selecting = false;     // the finger gathers coins instead of scrolling
    bool tutorialMode = false;  // a guide holds the view still
    bool tutMask = false;       // only the dining table can be built

public:
    FIELDS(HotelPanel, bgImg, land, floors)
};

}  // namespace hotel
