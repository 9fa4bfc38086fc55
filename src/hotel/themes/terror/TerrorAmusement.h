#pragma once
#include "engine/motion/Tween.h"
#include "hotel/house/building/rooms/Room.h"

namespace hotel {

// The fairground with its roller coaster. A lap leads from the station out to the left, in again over the loop to the right,
// and back along the ground. Who rides, and when, is the controller's business.
class TerrorAmusement : public Room {
public:
    enum class Coaster { pause, start, rewind };

    void CoasterCtrl(Coaster type);
    void SetCoasterCall(Action<> action) { coasterEndCall = std::move(action); }  // when the last car is back
    // The layers of the station, and of the two halves of the track. They come with the scene's piece.
    void SetCoasterTrackContent(std::vector<Ref<Node>> contents);
    Vec2 GetCoasterOriPos(int seat) const { return cars.at(seat).home; }
    void OnHide() override;

    FIELDS(TerrorAmusement)

protected:
    void InitFurnitures() override;
    void InitRoomDisplay() override;
    void UpdateFurnitures() override;
    void DisplayMode(bool value) override;
    int SeatOf(const Furniture& furniture) const override;

private:
    enum Layer { STATION, CLIMB, DESCENT };
    struct Car {
        size_t slot = 0;
        Ref<Node> holder;
        Vec2 home;
        Layer layer = STATION;
        std::vector<Vec2> path;  // over the track
        std::optional<Tween> lap;
    };

    void ShowCars(bool decorating);
    Tween Lap(Car& car);
    void PutIn(Car& car, Layer layer);
    void WaypointChanged(Car& car, int index);

    std::map<int, Car> cars;  // by seat
    std::vector<Ref<Node>> coasterCons;
    Action<> coasterEndCall;
    size_t coasterCount = 0;  // of the cars that are back
};

}  // namespace hotel
