/*
 * Lends out figures and room pieces from pools, one for each template name, and takes them back
 * for reuse. The Pop methods look up the record first, then get a piece and fill it with Init, so
 * a reused one is set up like a new one. Push and Park return it to the pool named in its PoolTag
 * and strike it off the lists of lent pieces. All idle pieces hang under one inactive parent.
 */
#include "hotel/house/simulation/HotelDisplayManager.h"

#include "engine/scene/Scene.h"
#include "engine/scene/Template.h"
#include "framework/assets/ResourcesUtils.h"
#include "hotel/economy/HotelResources.h"
#include "hotel/house/simulation/figures/EventAvatar.h"
#include "hotel/house/simulation/figures/Visitor.h"
#include "hotel/house/simulation/figures/Waiter.h"
#include "hotel/records/HotelTables.h"

namespace hotel {

using namespace HotelCommon;

// On every piece that the pools have made.
class PoolTag : public Component {
public:
    // Key into `pools`, set once when the piece is made, so that Park knows where it belongs.
    std::string pool;
    // True while it waits in the pool; giving it back a second time then does nothing, and it
    // can't be lent to two users.
    bool idle = false;
    FIELDS(PoolTag)
};

namespace {

// The two coin templates are loaded by path, all others come from HotelResources.
const Template& TemplateOf(const std::string& name) {
    if (name != PREFAB_COINOPTION_PATH && name != PREFAB_HOTEL_COINEFFECT) return HotelResources::I().GetPrefabByName(name);
    auto builtIn = ResourcesUtils::Load<Template>(ResourcesType::hotel_Temp, "HotelPrefabs/" + name);
    if (!builtIn) throw std::runtime_error("There is no template " + name);
    return *builtIn;
}

}  // namespace

// Takes the piece that has been idle longest and makes a new one only when none is left. Entries
// whose node has been destroyed in the meantime are dropped on the way. Either way the node still
// hangs under the pool's parent.
Node& HotelDisplayManager::Take(const std::string& templateName) {
    for (auto& idle = pools[templateName]; !idle.empty();) {
        Ref<Node> oldest = std::move(idle.front());
        idle.pop_front();
        if (!oldest) continue;
        oldest->Get<PoolTag>()->idle = false;
        return *oldest;
    }
    Node* made = TemplateOf(templateName).Make(PoolParent());
    made->Add<PoolTag>()->pool = templateName;
    return *made;
}

// Made on first need, and again if the former one was destroyed. Park relies on it being inactive,
// as it doesn't switch the piece off itself.
Node* HotelDisplayManager::PoolParent() {
    if (!poolParent) {
        poolParent = Session::Get<Scene>().Root().AddChild("HotelPoolParent");
        poolParent->SetActive(false);
    }
    return poolParent.Get();
}

void HotelDisplayManager::Park(MonoBase& piece) {
    PoolTag* tag = piece.node->Get<PoolTag>();
    if (!tag) throw std::logic_error(piece.node->Path() + " is given back, but was never lent");
    if (std::exchange(tag->idle, true)) return;
    piece.node->SetParent(PoolParent(), Node::Keep::LocalValues);
    pools[tag->pool].emplace_back(piece.node);
    // Clears out entries of destroyed pieces along with this one.
    for (Pieces* lent : {&flying, &roomUnlockList, &visitors}) std::erase_if(*lent, [&](auto& other) { return !other || other == &piece; });
}

void HotelDisplayManager::Push(MonoBase* piece) {
    piece->node->SetActive(false);
    Park(*piece);
}

// OnHide is called by hand, after the piece has left roomUnlockList, so Disposeable won't call it
// again.
void HotelDisplayManager::PushRoomUnlock(MonoBase* roomUnlock) {
    Push(roomUnlock);
    roomUnlock->OnHide();
}

// Each list is emptied before it is walked, so a piece that is given back from within OnHide can't
// change the list under the loop. Idle pieces go with their parent, and Take skips what the pools
// still hold of them.
void HotelDisplayManager::Disposeable(bool) {
    for (auto& roomUnlock : std::exchange(roomUnlockList, {}))
        if (roomUnlock) roomUnlock->OnHide();
    for (auto& icon : std::exchange(flying, {}))
        if (icon) icon->node->Destroy();
    if (poolParent) poolParent->Destroy();
}

// An unknown id gives null before anything is taken from the pool. Tracked enters the visitor in
// `visitors`, which IsSeen searches.
Visitor* HotelDisplayManager::PopVisitor(int vID, bool isUnknown, bool canClick) {
    auto data = HotelResources::I().GetVisitorDisplayData(vID);
    if (!data) return nullptr;
    auto* visitor = Tracked(Pop<Visitor>(PREFAB_VISITOR_PATH), visitors);
    visitor->ID = data->ID;
    visitor->Init(data, isUnknown, canClick);
    return visitor;
}

// Park removes a visitor from the list, so idle ones don't count although they keep their last ID.
bool HotelDisplayManager::IsSeen(int vID) const {
    return std::ranges::any_of(visitors,
                               [vID](const Ref<MonoBase>& visitor) { return visitor && visitor->node->Get<Visitor>()->ID == vID; });
}

Waiter* HotelDisplayManager::PopWaiter(int wID) {
    auto data = HotelResources::I().GetWaiterData(wID);
    if (!data) return nullptr;
    auto* waiter = Pop<Waiter>(PREFAB_WAITER_PATH);
    waiter->ID = data->id;
    waiter->Init(*data);
    return waiter;
}

EventAvatar* HotelDisplayManager::PopEventAvatar(int eId) {
    auto data = HotelResources::I().GetEventData(eId);
    if (!data) return nullptr;
    auto* avatar = Pop<EventAvatar>(PREFAB_EVENTAVATAR_PATH);
    avatar->ID = eId;
    avatar->Init(data);
    return avatar;
}

// The default serves the normal room and any type without a template of its own.
const char* HotelDisplayManager::RoomTemplate(RoomType type) {
    switch (type) {
        case RoomType::spa: return PREFAB_ROOM_SPA_PATH;
        case RoomType::plus: return PREFAB_ROOM_PLUS_PATH;
        case RoomType::gym: return PREFAB_ROOM_GYM_PATH;
        case RoomType::plant: return PREFAB_ROOM_PLANT_PATH;
        case RoomType::terror: return PREFAB_ROOM_TERROR_PATH;
        case RoomType::terrorMuseum: return PREFAB_ROOM_TERROR_MUSEUM_PATH;
        case RoomType::terrorBallroom: return PREFAB_ROOM_TERROR_BALLROOM_PATH;
        case RoomType::terrorAmuse: return PREFAB_ROOM_TERROR_AMUSEMENT_PATH;
        case RoomType::seaGuest: return PREFAB_ROOM_SEA_GUEST_PATH;
        case RoomType::seaGuestVIP: return PREFAB_ROOM_SEA_GUEST_VIP_PATH;
        case RoomType::seaBath: return PREFAB_ROOM_SEA_BATH_PATH;
        case RoomType::seaCanteen: return PREFAB_ROOM_SEA_CANTEEN_PATH;
        case RoomType::seaDiver: return PREFAB_ROOM_SEA_DIVER_PATH;
        default: return PREFAB_ROOM_PATH;
    }
}

// The names must stand in the order of SpaEquipType, whose value is the index; a value beyond the
// last name throws. The same holds for GymEquipType below.
std::string HotelDisplayManager::EquipmentTemplate(SpaEquipType type) {
    return std::array{"SPA_Massage", "SPA_Sauna", "SPA_Bathe"}.at(static_cast<size_t>(type));
}

std::string HotelDisplayManager::EquipmentTemplate(GymEquipType type) {
    return std::array{"GYM_Bike", "GYM_Yoga", "GYM_Dumbbell", "GYM_Treadmill", "GYM_HotWheels"}.at(static_cast<size_t>(type));
}

}  // namespace hotel
