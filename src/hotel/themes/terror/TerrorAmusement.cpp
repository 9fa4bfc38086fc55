/*
 * Moves the coaster's cars round the track and shows which car can be bought next. InitFurnitures
 * collects the cars from the room's slots, and SetCoasterTrackContent hangs them in the scene's
 * layers, which has to happen before a lap because PutIn looks the layers up by index. CoasterCtrl
 * starts the cars together, and the last one back calls coasterEndCall, which may start the next
 * lap. The cars' order by seat matters: the first and the last give the lap its offsets, and
 * ShowCars goes by it too.
 */
#include "hotel/themes/terror/TerrorAmusement.h"

#include <numbers>

#include "framework/base/CurveUtils.h"
#include "framework/base/ModuleType.h"
#include "framework/panels/CurvesManager.h"
#include "hotel/economy/HotelResources.h"
#include "hotel/house/building/rooms/FurnitureHighLight.h"
#include "hotel/house/simulation/Commands.h"
#include "hotel/house/simulation/figures/Walk.h"
#include "hotel/records/RoomSaveData.h"
#include "hotel/themes/PrefabFurniture.h"

namespace hotel {

namespace {

constexpr float MOVE_SPEED = 2000, MOVE_SPEED_SLOW = 1000;  // on the track, and on the ground
constexpr int VERTEX_COUNT = 10;
constexpr const char *BG_ICEBERG = "hotel_rooms/ft_ghost_gsctaitanbeijing", *FURN_ICEBERG = "ft_ghost_gsctaitanbingshan";

// tools/art/haunted_fair.py reads these points, and draws the rails through them.
const std::vector<Vec2> PATHS_TRACK{{-1505, -355},     {-540.4f, -349.6f}, {-209.1f, -333.8f}, {78.9f, -272},  {286.2f, -132.5f},
                                    {396.1f, 69.1f},   {372.7f, 328.3f},   {234.7f, 512.5f},   {0, 582},       {-233.9f, 511},
                                    {-370.7f, 330.2f}, {-394.8f, 67.8f},   {-271.5f, -147.2f}, {-39.1f, -287}, {350.1f, -345.2f},
                                    {882, -340.7f},    {1505, -326}};
constexpr Vec2 RIGHT_EDGE{1520, -544}, PLATFORM{-353, -544}, LEFT_EDGE{-1520, -544};  // of the first car

}  // namespace

COMPONENT(TerrorAmusement)

// ---- what the record says ----

int TerrorAmusement::SeatOf(const Furniture& furniture) const {
    return furniture.furnitureType == FurnitureType::Terror_Amuse_Coaster ? furniture.FuncIndex : NO_SEAT;
}

void TerrorAmusement::InitFurnitures() {
    Room::InitFurnitures();
    for (size_t i = 0; i < slots.size(); ++i) {
        Furniture& place = *slots[i].furniture;
        if (SeatOf(place) == NO_SEAT) continue;
        // home is the place's position, not the holder's; the lap's offsets and the guests' walk
        // to the car are reckoned from it.
        cars[place.FuncIndex] = {i, place.GetStairAnchors().at(PrefabFurniture::MOVING), place.node->LocalPosition()};
    }
}

void TerrorAmusement::InitRoomDisplay() {
    auto scene = curRoomSaveData->GetFurnitureSaveData(FurnitureType::Terror_Amuse_Scene, NO_SEAT);
    if (scene && scene->ID == FURN_ICEBERG) bgImg->SetPicture(HotelResources::I().GetRoomSprite(BG_ICEBERG));
    else Room::InitRoomDisplay();
}

void TerrorAmusement::UpdateFurnitures() {
    Room::UpdateFurnitures();
    ShowCars(curMode == HotelMode::display);
}

void TerrorAmusement::DisplayMode(bool value) {
    Room::DisplayMode(value);
    ShowCars(value);
}

// Of the cars that aren't bought, only the next in the train is offered.
void TerrorAmusement::ShowCars(bool decorating) {
    // With car 0 opened and 1 and 2 not, car 1 gets the lock and car 2 nothing, because isNext
    // says whether the car before is opened. It starts true so that the first car can be offered.
    bool isNext = true;
    for (auto& [seat, car] : cars) {
        auto& [place, highLight] = slots[car.slot];
        bool opened = IsOpened(*place);
        car.holder->SetActive(opened && !decorating);
        place->GetStairAnchors().at(PrefabFurniture::PREVIEW)->SetActive(opened && decorating);
        if (!opened) isNext ? highLight->Show(HighLightState::lock) : highLight->Hide();
        isNext = opened;
    }
}

// ---- the coaster ----

void TerrorAmusement::SetCoasterTrackContent(std::vector<Ref<Node>> contents) {
    // Only the first layers set the cars at home. A later scene may arrive in the middle of a lap,
    // and then the cars keep their positions.
    bool first = std::exchange(coasterCons, std::move(contents)).empty();
    for (auto& [seat, car] : cars) {
        PutIn(car, car.layer);
        if (first) car.holder->SetLocalPosition(car.home);
    }
}

void TerrorAmusement::PutIn(Car& car, Layer layer) {
    car.layer = layer;
    Node* content = coasterCons.at(layer).Get();
    // Keeping the local values lets a lap, which moves in local coordinates, go on unbroken from
    // layer to layer.
    if (car.holder->Parent() != content) car.holder->SetParent(content, Node::Keep::LocalValues);
}

void TerrorAmusement::CoasterCtrl(Coaster type) {
    if (type == Coaster::start) coasterCount = 0;
    // A start takes in cars that aren't opened as well, since coasterEndCall waits for as many
    // laps as there are cars; leaving one out would keep the lap from ever being reported as over.
    for (auto& [seat, car] : cars) {
        if (!car.lap) {
            if (type == Coaster::start) car.lap = Lap(car);
            continue;
        }
        if (type == Coaster::start) car.lap->Restart();
        if (type == Coaster::pause) car.lap->Pause();
        if (type == Coaster::rewind) car.lap->Rewind();
    }
}

// Each car enters the track as far behind the first as it stands, and leaves it as far before the last: all ways are equally long.
Tween TerrorAmusement::Lap(Car& car) {
    // Say three cars stand 150 apart, each to the right of the one before: the offsets are 0, 150
    // and 300, the backs -300, -150 and 0. The middle car enters at -1505 - 150 = -1655 and leaves
    // at 1505 + 150 = 1655, so its way is 300 longer, like that of the others.
    Vec2 offset = car.home - cars.begin()->second.home, back = car.home - cars.rbegin()->second.home;
    car.path = CurveUtils::DrawCatmullRomSpline(VERTEX_COUNT, false, PATHS_TRACK);
    // The ends move after the spline is drawn, which leaves the curve between them the same for
    // each car.
    car.path.front() = car.path.front() - offset;
    car.path.back() = car.path.back() - back;

    auto turn = [this, &car](float side) {
        return Action<>{this, [this, &car, side] {
            PutIn(car, STATION);
            car.holder->SetAngle(0);
            car.holder->SetScale({side, 1});
        }};
    };
    auto roll = [&](Vec2 from, Vec2 to) {
        return Tween::LocalMove(&*car.holder, to + offset, Distance(from, to) / MOVE_SPEED_SLOW).From(from + offset).Ease(Ease::Linear);
    };
    PathOptions way{.space = PathOptions::Space::local, .reached = {this, [this, &car](int index) { WaypointChanged(car, index); }}};
    Tween loop = Tween::Path(&*car.holder, car.path, PathLength(car.path) / MOVE_SPEED, way)
                     .Ease(std::make_shared<Curve>(CurvesManager::CustomCurves().CoasterCurve));

    Sequence lap;
    lap.AppendCall(turn(1)).Append(roll(PLATFORM, LEFT_EDGE));
    lap.AppendCall(turn(-1)).Append(loop);
    lap.AppendCall(turn(1)).Append(roll(RIGHT_EDGE, PLATFORM));
    return lap.SetModuleType(ModuleType::Hotel).OnComplete({this, [this] {
        if (++coasterCount == cars.size()) coasterEndCall();
    }});
}

void TerrorAmusement::WaypointChanged(Car& car, int index) {
    // The last point has none ahead to aim at, so the car keeps its angle until the next turn
    // levels it.
    if (index + 1 >= std::ssize(car.path)) return;
    Vec2 ahead = car.path[index + 1] - car.path[index];
    float angle = std::atan2(std::abs(ahead.y), ahead.x) * 180 / std::numbers::pi_v<float>;
    // The top, at height 582, is the ninth of the track's 17 points, so half the path is about
    // where the climb ends. On the way down a step of (-100, -100) gives 135 from its absolute
    // height, and 360 - 135 = 225 points down to the left.
    bool climbs = index < std::ssize(car.path) / 2;
    PutIn(car, climbs ? CLIMB : DESCENT);
    car.holder->SetAngle(climbs ? angle : 360 - angle);
}

void TerrorAmusement::OnHide() {
    Room::OnHide();
    for (auto& [seat, car] : cars)
        if (car.lap) car.lap->Kill();
}

}  // namespace hotel
