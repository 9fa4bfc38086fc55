/*
 * Lends out the hotel's scene pieces and keeps the idle ones, sorted by template name. A typed Pop
 * method chooses a template, Take supplies a node for it, and the wanted class is then looked up
 * on that node; the Push methods take the bare base class, so giving back needs no knowledge of
 * the type. Pools go by template and not by class, so two templates with one class stay apart.
 * Some pieces are also entered in a list while they are lent. A reused piece may carry values of
 * its last use, which is why several Pop methods set it up again.
 */
#pragma once
#include <deque>
#include <map>
#include <string>
#include <vector>

#include "framework/panels/MonoBase.h"
#include "hotel/economy/HotelManagers.h"
#include "hotel/records/HotelCommon.h"

namespace hotel {

// clang-format off
class Capture; class CoinOption; class ComplexFurniture; class CtrlSlider; class DiaryBubbleOption; class Equipment;
class EventAvatar; class FingerEffect; class FurnitureCtrlReceiver; class FurnitureHighLight; class HotelCoinEffect;
class LevelUpEffect; class PlantMachine; class PlantNPCAvatar; class Room; class RoomActionEffect; class RoomUnlock;
class SeaBubble; class SeaRider; class ServiceHandle; class ToiletEffect; class Visitor; class VisitorDemand; class Waiter;
// clang-format on

// Lends every piece of the hotel that comes and goes, and takes it back: a pool for each template. The taker places a piece
// and shows it. Most takes are templates, so that only the taker has to know the piece's class.
class HotelDisplayManager : public HotelManager<HotelDisplayManager, HotelSlot::display> {
public:
    void Init() override {}
    void Disposeable(bool disposing) override;

    // ---- figures: nullptr for an id that the tables lack ----
    Visitor* PopVisitor(int vID, bool isUnknown, bool canClick);
    // Asks about figures on loan and not about the rooms' records; the logic manager combines
    // both, so that one guest isn't drawn twice.
    bool IsSeen(int vID) const;  // such a visitor is lent
    Waiter* PopWaiter(int wID);
    EventAvatar* PopEventAvatar(int eId);

    // ---- pieces that stay with their taker ----
    template <class T = Room>
    T* PopRoom(RoomType type, int rId) {
        T* room = Pop<T>(RoomTemplate(type));
        // Written on every loan, because a reused room may still bear the number of the room it
        // stood for last.
        room->ID = rId;
        return room;
    }
    template <class T = PlantNPCAvatar>
    T* PopPlantNPCAvatar(int id, int rID) {
        T* worker = Pop<T>(HotelCommon::PREFAB_PLANT_NPC_AVATAR);
        // Runs for new and reused workers alike, so Init has to cope with one that was set up
        // before for another id.
        worker->Init(id, rID);
        return worker;
    }

    // clang-format off
    template <class T = FurnitureHighLight> T* PopHighLight() { return Pop<T>(HotelCommon::PREFAB_HIGHLIGHT_PATH); }
    template <class T = FurnitureCtrlReceiver> T* PopCtrlReceiver() { return Pop<T>(HotelCommon::PREFAB_CTRLRECEIVER_PATH); }

    // ---- bubbles and effects ----
    template <class T = CoinOption> T* PopCoinOption() { return Pop<T>(HotelCommon::PREFAB_COINOPTION_PATH); }
    // Unlike PopDiaryEffect, which lends the same default class from another template, this also
    // enters the piece in flying.
    template <class T = HotelCoinEffect> T* PopHotelCoinEffect() { return Tracked(Pop<T>(HotelCommon::PREFAB_HOTEL_COINEFFECT), flying); }
    template <class T = ServiceHandle> T* PopServiceHandle() { return Tracked(Pop<T>(HotelCommon::PREFAB_SERVICEHANDLE_PATH), flying); }
    // Entered in a list of its own, and given back through PushRoomUnlock, which is not a plain
    // forward to Push like most of its neighbours.
    template <class T = RoomUnlock> T* PopRoomUnlock() { return Tracked(Pop<T>(HotelCommon::PREFAB_ROOM_UNLOCK), roomUnlockList); }
    template <class T = VisitorDemand> T* PopVisitorDemand() { return Pop<T>(HotelCommon::PREFAB_VISITORDEMAND_PATH); }
    template <class T = DiaryBubbleOption> T* PopDiaryBubble() { return Pop<T>(HotelCommon::PREFAB_DIARY_BUBBLE_PATH); }
    template <class T = HotelCoinEffect> T* PopDiaryEffect() { return Pop<T>(HotelCommon::PREFAB_DIARY_EFFECT_PATH); }
    template <class T = RoomActionEffect> T* PopRoomActionEffect() { return Pop<T>(HotelCommon::ADDRESS_ROOM_ACTION_EFFECT_PATH); }
    template <class T = ToiletEffect> T* PopToiletEffect() { return Pop<T>(HotelCommon::ADDRESS_TOILET_EFFECT_PATH); }
    // The default class is that of PopToiletEffect. Only the template differs, and with it the
    // pool, so the two effects don't mix.
    template <class T = ToiletEffect> T* PopWashEffect() { return Pop<T>(HotelCommon::ADDRESS_WASH_EFFECT_PATH); }
    template <class T = FingerEffect> T* PopFingerEffect() { return Pop<T>(HotelCommon::ADDRESS_FINGER_EFFECT_PATH); }
    template <class T = CtrlSlider> T* PopCtrlSlider() { return Pop<T>(HotelCommon::PREFAB_CTRLSLIDER_PATH); }
    template <class T = PlantMachine> T* PopPlantMachine() { return Pop<T>(HotelCommon::PREFAB_PLANTMACHINE); }
    template <class T = Capture> T* PopCapture() { return Pop<T>(HotelCommon::PREFAB_DIARY_CAPTURE_PATH); }
    template <class T = SeaRider> T* PopSeaRider() { return Pop<T>(HotelCommon::PREFAB_SEA_RIDER_PATH); }
    template <class T = SeaBubble> T* PopSeaBubble() { return Pop<T>(HotelCommon::PREFAB_SEA_BUBBLE_PATH); }
    // clang-format on
    template <class T = LevelUpEffect>
    T* PopLvUpEffect() {
        T* effect = Pop<T>(HotelCommon::ADDRESS_LEVELUP_EFFECT_PATH);
        // A reused effect may keep the flag of its last showing. A taker who needs another value
        // has to set it after this call.
        effect->typeFlag = 0;
        return effect;
    }

    // ---- furniture ----
    // clang-format off
    template <class T = ComplexFurniture> T* PopComplexFurniture(const std::string& name) { return Named<T>("Furn_" + name); }
    // The prefix keeps apart a piece of furniture and a piece of equipment with the same name:
    // "bar" is "Equip_bar" here and "Furn_bar" above. Init gets the full name, prefix included.
    template <class T = Equipment> T* PopEquipmentWithName(const std::string& name) { return Named<T>("Equip_" + name); }
    // The type alone settles the template, and no Init is called, unlike for the pieces that are
    // asked for by name.
    template <class T = Equipment> T* PopSpaEquipment(SpaEquipType type) { return Pop<T>(EquipmentTemplate(type)); }
    template <class T = Equipment> T* PopGymEquipment(GymEquipType type) { return Pop<T>(EquipmentTemplate(type)); }
    // clang-format on
    // The first request of a kind settles the look of all of that kind.
    template <class T = Equipment>
    T* PopDanceryEquipment(DanceryEquipType type, const std::string& fID) {
        // try_emplace leaves an existing entry alone. If the first call for a type brings the fID
        // "12", a later call with "15" still gets a piece of "Furn_12". The prefix is that of
        // PopComplexFurniture, so an equal name leads to the same pool.
        return Pop<T>(danceryTemplates.try_emplace(type, "Furn_" + fID).first->second);
    }

    // ---- giving back: a piece knows its pool ----
    void Push(MonoBase* piece);
    void PushVisitorDemand(MonoBase* demand) { Park(*demand); }  // stays active: it shows as soon as it is taken again
    void PushRoomUnlock(MonoBase* roomUnlock);
    void PushVisitor(MonoBase* visitor) { Push(visitor); }
    void PushWaiter(MonoBase* waiter) { Push(waiter); }
    void PushEventAvatar(MonoBase* avatar) { Push(avatar); }
    void PushCoinOption(MonoBase* coin) { Push(coin); }
    void PushHotelCoinEffect(MonoBase* effect) { Push(effect); }
    void PushServiceHandle(MonoBase* handle) { Push(handle); }
    void PushDiaryBubble(MonoBase* option) { Push(option); }
    void PushDiaryEffect(MonoBase* effect) { Push(effect); }
    void PushLvUpEffect(MonoBase* effect) { Push(effect); }
    void PushRoomActionEffect(MonoBase* effect) { Push(effect); }
    void PushToiletEffect(MonoBase* effect) { Push(effect); }
    void PushWashEffect(MonoBase* effect) { Push(effect); }
    void PushFingerEffect(MonoBase* effect) { Push(effect); }
    void PushCtrlSlider(MonoBase* slider) { Push(slider); }
    void PushPlantMachine(MonoBase* machine) { Push(machine); }
    void PushCapture(MonoBase* capture) { Push(capture); }
    void PushSeaRider(MonoBase* rider) { Push(rider); }
    void PushSeaBubble(MonoBase* bubble) { Push(bubble); }
    void PushComplexFurniture(MonoBase* furniture) { Push(furniture); }
    void PushEquipmentWithName(MonoBase* equipment) { Push(equipment); }
    void PushSpaEquipment(MonoBase* equipment) { Push(equipment); }
    void PushGymEquipment(MonoBase* equipment) { Push(equipment); }
    void PushDanceryEquipment(MonoBase* equipment) { Push(equipment); }

private:
    using Pieces = std::vector<Ref<MonoBase>>;

    // The way from a template name to a typed piece for the template methods above. Their callers
    // use the result without a null check, so a template without the class T has to end in the
    // exception here.
    template <class T>
    T* Pop(const std::string& templateName) {
        T* piece = Take(templateName).Get<T>();
        if (!piece) throw std::logic_error("The hotel's template " + templateName + " lacks the class of its piece");
        return piece;
    }
    template <class T>
    T* Named(const std::string& templateName) {
        T* piece = Pop<T>(templateName);
        // Gets the template name on each loan, so T needs an Init that takes a string and can run
        // more than once on the same piece.
        piece->Init(templateName);
        return piece;
    }
    // Returns the pointer it was given, so that it can be wrapped around a Pop in one expression.
    // It doesn't look for duplicates: a piece lent again while still listed would stand in the
    // list twice.
    template <class T>
    static T* Tracked(T* piece, Pieces& list) {
        list.emplace_back(piece);
        return piece;
    }
    // Returns a reference, so there is no null for Pop to test; what can fail there is the search
    // for the class.
    Node& Take(const std::string& templateName);
    void Park(MonoBase& piece);
    Node* PoolParent();
    static const char* RoomTemplate(RoomType type);
    static std::string EquipmentTemplate(SpaEquipType type);
    static std::string EquipmentTemplate(GymEquipType type);

    Ref<Node> poolParent;
    // Holds nodes rather than typed pieces, so that one map can serve different classes; Pop finds
    // the class again on each loan.
    std::map<std::string, std::deque<Ref<Node>>> pools;  // the idle pieces by template
    // Filled on demand by PopDanceryEquipment with full template names. While an entry stands, its
    // type draws on one pool.
    std::map<DanceryEquipType, std::string> danceryTemplates;
    Pieces flying;  // lent icons, which fly outside the hotel's screen and wouldn't end with it
    Pieces roomUnlockList, visitors;
};

}  // namespace hotel
