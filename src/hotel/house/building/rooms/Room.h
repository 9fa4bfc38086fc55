#pragma once
#include <memory>
#include <vector>

#include "engine/draw/Image.h"
#include "framework/panels/MonoBase.h"
#include "hotel/house/building/rooms/RoomInfo.h"

class ButtonPro;

namespace hotel {

class FurnitureCtrlReceiver;
class FurnitureHighLight;

// One floor of the hotel: its wallpaper, its furniture with a frame over each piece, and the building site that covers it
// until it opens. It shows what the room's record says; guests, waiters and coins are put into it by its controller.
class Room : public MonoBase {
public:
    int ID = 0;
    int Index = 0;  // the floor, counted from the lobby

    using MonoBase::Init;
    void Init(std::shared_ptr<RoomSaveData> data);
    void ChangeDisplayWithState();  // after the record has changed
    void ChangeMode(HotelMode mode);
    void OnUpdate() override;
    void OnRefreshText() override;

    // The seat matters only in rooms that have a kind of furniture several times.
    void HighLightAttent(FurnitureType type, int seat);
    virtual void FurnitureFocus(FurnitureType type, int seat);
    virtual void UnFocus();

    // For guides to point at. The buttons are there only until the room opens.
    FurnitureHighLight* GetTutorialHightLight(FurnitureType type);
    virtual FurnitureCtrlReceiver* GetTutCtrlReceiver(int seat) { return nullptr; }
    ButtonPro* GetUnlockBtn();
    ButtonPro* GetSkipBtn();

protected:
    struct Slot {
        Ref<Furniture> furniture;
        Ref<FurnitureHighLight> highLight;  // none over what can't be exchanged
    };

    virtual void InitFurnitures();
    virtual void SpawnHighLight();
    virtual void InitRoomDisplay();
    virtual void UpdateFurnitures();
    virtual void RebuildHighLight(const Slot& slot);
    virtual void DisplayMode(bool value);
    virtual void ServiceMode(bool value) {}
    // The seat under which the controller knows that furniture, and where it looks for it.
    virtual int SeatOf(const Furniture& furniture) const;
    virtual void FileFurniture(RoomInfo& info);

    bool IsOpened(const Furniture& furniture) const;
    FurnitureCtrlReceiver* SpawnCtrlReceiver(Furniture& furniture, Node* parent, const char* tag);

    std::vector<Slot> slots;
    std::shared_ptr<RoomSaveData> curRoomSaveData;
    HotelMode curMode{};

    float unlockHeight = 420;
    Ref<Node> tAnchor, bAnchor;
    Ref<Image> bgImg;
    Ref<Node> VisitorContent, EventContent, highLightContent, coinContent, demandCon;
    Optional<Node> VisitorContentUp, Obstacle, serviceCtrlCon, displayCon;
    std::vector<Ref<Node>> anchors, anchorsUp, coinAnchors, waiterAnchors;

private:
    void InitRoomInfo();
    void ShowUnlock();
    void ShowOpen();
    void Inaugurate();
    FurnitureHighLight* FindHighLight(FurnitureType type, int seat) const;

    Ref<FurnitureHighLight> curFocus;
    Ref<RoomUnlock> roomUnlock;

public:
    FIELDS(Room, unlockHeight, tAnchor, bAnchor, bgImg, VisitorContent, VisitorContentUp, EventContent, Obstacle, highLightContent,
           coinContent, demandCon, serviceCtrlCon, displayCon, anchors, anchorsUp, coinAnchors, waiterAnchors)
};

}  // namespace hotel
