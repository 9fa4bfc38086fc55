#pragma once
#include "hotel/house/building/rooms/Room.h"

class Animator;
class TextBlend;

namespace hotel {

// The production room: machines in two rows behind a sliding door. They are tapped to work them, and never exchanged.
class PlantRoom : public Room {
public:
    void DoorPlayAnimation(bool open, bool play);
    FurnitureCtrlReceiver* GetTutCtrlReceiver(int seat) override;
    void OnRefreshText() override;

protected:
    void InitFurnitures() override;
    void SpawnHighLight() override;
    void InitRoomDisplay() override;
    void UpdateFurnitures() override;
    void RebuildHighLight(const Slot& slot) override;
    int SeatOf(const Furniture& furniture) const override;
    void FileFurniture(RoomInfo& info) override;

private:
    void DoorCtrlCall();
    void RefreshTitle();

    Ref<Node> furnConBack, furnConFront, serviceBubbleCon;
    Ref<Image> titleImg;
    Ref<Animator> doorAnimator;
    std::vector<Ref<Image>> otherImgs;
    std::vector<Ref<Node>> doorImgs;  // the inner pair, then the outer
    Ref<TextBlend> titleText;

    OrderedMap<int, Ref<FurnitureCtrlReceiver>> funcCtrlReceiverPair;
    bool openFlag = false;

public:
    FIELDS(PlantRoom, furnConBack, furnConFront, serviceBubbleCon, titleImg, doorAnimator, otherImgs, doorImgs, titleText)
};

}  // namespace hotel
