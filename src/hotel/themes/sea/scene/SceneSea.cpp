/*
 * Keeps the sea in step with the number of floors and moves what lives in it. FloorsChanged adds
 * fish and coral for new floors, colours the water again and tops up the bubbles; OnUpdate then
 * ticks the scenery. Swimmers come in two ways, handed over through SeaRiderEnter or made here
 * while the speed event lasts, and both get the scene's anchors as limits. SeaSwim reads the first
 * four of these by position, so the order of the Anchor enum matters.
 */
#include "hotel/themes/sea/scene/SceneSea.h"

#include "doors/HotelPanel.h"
#include "engine/base/Clock.h"
#include "engine/scene/Template.h"
#include "framework/base/Utils.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/widgets/LerpImage.h"
#include "hotel/economy/HotelResources.h"
#include "hotel/house/building/rooms/Room.h"
#include "hotel/house/simulation/Chance.h"
#include "hotel/house/simulation/HotelEventManager.h"
#include "hotel/themes/sea/scene/SeaDecorations.h"
#include "hotel/themes/sea/scene/SeaSwim.h"

namespace hotel {

namespace {

constexpr int BUBBLE_COUNT_PER_FLOOR = 10, NO_CORAL = -1;
constexpr float BUBBLE_RADIUS = 20;
constexpr int CORAL_FLAGS[] = {0, 1, NO_CORAL, 2, NO_CORAL, NO_CORAL, NO_CORAL, NO_CORAL, 3, 4, NO_CORAL};  // by floor
constexpr const char* BG_COLS[] = {"#123761", "#0f3e72", "#104d90", "#165298", "#256cba", "#337acc",
                                   "#3f8ce4", "#469af2", "#4aaaf4", "#4bbaf1", "#4cc6eb"};  // the deepest first

// Takes the end of the palette, so the shallowest colour stays and deeper ones join as the hotel
// grows: three floors give #4aaaf4, #4bbaf1 and #4cc6eb. From eleven floors on the whole palette
// is used.
std::vector<Color> WaterColors(size_t floors) {
    std::vector<Color> colors;
    for (const char* color : std::span(BG_COLS).last(std::clamp<size_t>(floors, 2, std::size(BG_COLS))))
        colors.push_back(Utils::StringToColor(color));
    // With one floor or none there are still two entries, made equal so that the water has a
    // single colour.
    if (floors < 2) colors[1] = colors[0];
    return colors;
}

template <class Piece>
Piece* Make(const char* name, const Ref<Node>& parent) {
    return HotelResources::I().GetPrefabByName(name).Make(&*parent)->Get<Piece>();
}

}  // namespace

COMPONENT(SceneSea)

void SceneSea::OnStart() { HotelEventManager::I().AddEventChangedCall({this, &SceneSea::EventChanged}, {}); }

void SceneSea::OnUpdate() {
    float seconds = Session::Get<Clock>().Delta();
    if (eventAvatar) eventAvatar->OnUpdate();
    for (auto& coral : corals) coral->OnUpdate();
    RaiseBubbles(seconds);
    for (Shoal& shoal : shoals) shoal.Swim(seconds);
}

// ---- those who swim freely ----

void SceneSea::SeaRiderEnter(const Args& swimmerAndControl) {
    // The scene only sets the limits here; OnUpdate ticks the event's swimmer but not this one,
    // which is left to its owner. Without a second argument it starts from where it is.
    swimmerAndControl.Get<SeaSwim*>(0)->SetLimit(&*avatarCon, anchors, swimmerAndControl.Get(1, SeaSwim::Start::here));
}

// Brings the swimmer in line with the event whatever has changed; while one is already there and
// the event goes on, nothing happens.
void SceneSea::EventChanged() {
    if (!HotelEventManager::I().IsUnderWay(HotelEventType::speed)) {
        if (eventAvatar) eventAvatar->node->Destroy();
    } else if (!eventAvatar) {
        eventAvatar = Make<SeaSwim>("Event_Multi", avatarCon);
        eventAvatar->SetLimit(&*avatarCon, anchors, SeaSwim::Start::anywhere);
    }
}

Node* SceneSea::GetRectByKey(const std::string&) { return eventAvatar ? eventAvatar->node : nullptr; }

// ---- floors ----

void SceneSea::FloorsChanged(const std::vector<Ref<Room>>& rooms) {
    // `floorCount` remembers how far the sea is furnished, so a floor is done once: going from 3
    // rooms to 5 adds floors 3 and 4. With fewer rooms the scenery stays.
    for (; floorCount < rooms.size(); ++floorCount) AddFloor(floorCount, *rooms[floorCount]->node);

    std::vector<Color> colors = WaterColors(rooms.size());
    lerpImage->SetColorArray(colors);
    // The front colour is the deepest one in use.
    UIPanelManager::I().Notification(Hotel_backgroundColor, colors.front());
    AddBubbles(rooms.size());
}

void SceneSea::AddFloor(size_t floor, const Node& room) {
    if (auto* kind = Shoal::KindAt(floor)) shoals.emplace_back(*kind, room, "fish_" + std::to_string(floor), *fishCon, *shadowCon);
    // Floors past the table's end, from 11 on, get no coral.
    if (floor >= std::size(CORAL_FLAGS) || CORAL_FLAGS[floor] == NO_CORAL) return;

    SeaCoral* coral = Make<SeaCoral>("SeaCoral", coralCon);
    coral->node->SetAsFirst();
    // Size, scale and position are copied from the room so that the coral lines up with its floor.
    coral->node->SetSize(room.Size());
    coral->node->SetScale(room.Scale());
    coral->node->SetPosition(room.Position());
    coral->InitDisplay(CORAL_FLAGS[floor]);
    corals.emplace_back(coral);
}

// ---- bubbles ----

float SceneSea::AnyBubbleX() const { return anchors.at(BUBBLES_FROM)->LocalPosition().x * Chance().Range(-1.0f, 1.0f); }

void SceneSea::AddBubbles(size_t floors) {
    float bottom = anchors.at(BUBBLES_FROM)->LocalPosition().y, top = anchors.at(BUBBLES_TO)->LocalPosition().y;
    // At least one floor's worth is kept, even with no floors. On a device that shows 65 percent,
    // 10 becomes 7 a floor, so three floors want 21, and only the missing ones are made.
    while (allBubbles.size() < EffectCount(BUBBLE_COUNT_PER_FLOOR) * std::max<size_t>(floors, 1)) {
        EffectBubble* bubble = Make<EffectBubble>("EffectBubble", bubbleCon);
        bubble->InitDisplay(true);
        // They start at random heights, or they would rise in a row. The x of BUBBLES_FROM serves
        // as half the width: at 500, a bubble starts between -500 and 500.
        bubble->node->SetLocalPosition({AnyBubbleX(), Chance().Range(bottom, top)});
        allBubbles.push_back({bubble->node, Chance().Range(100.0f, 300.0f)});
    }
}

void SceneSea::RaiseBubbles(float seconds) {
    float bottom = anchors.at(BUBBLES_FROM)->LocalPosition().y, top = anchors.at(BUBBLES_TO)->LocalPosition().y;
    // The canvas's lower and upper edges in the bubbles' own space, widened by a radius so that a
    // bubble doesn't vanish while part of it still shows.
    float seenFrom = bubbleCon->FromWorld({}).y - BUBBLE_RADIUS;
    float seenTo = bubbleCon->FromWorld(UIPanelManager::I().RealCanvasSize()).y + BUBBLE_RADIUS;
    for (RisingBubble& bubble : allBubbles) {
        Vec2 at = bubble.node->LocalPosition() + Vec2{0, bubble.speed * seconds};
        // Past the top, the same bubble starts again from the bottom at a new x, so none is made
        // or destroyed on the way.
        if (at.y > top) at = {AnyBubbleX(), bottom};
        bubble.node->SetLocalPosition(at);
        // Bubbles out of view are only made transparent; they go on rising and come into view at
        // the right height.
        bubble.node->SetOpacity(at.y >= seenFrom && at.y <= seenTo ? 1 : 0);
    }
}

}  // namespace hotel
