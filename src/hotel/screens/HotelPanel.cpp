/*
 * Builds the hotel's building over many frames, then ticks it. The first UpdatePanel starts the
 * loading, whose callback runs InitInvoke: lobby and roof first, then one room a frame, then a
 * jump to the lobby. InitCompletedBefore then sets built and starts WaitFrame, which sets ready at
 * the end of the frame; until then OnUpdate and LateFrame do nothing. Rooms enter roomList_OG in
 * the order of the room data, so its size is also the index of the next room to spawn.
 */
#include "hotel/screens/HotelPanel.h"

#include "doors/Main.h"
#include "doors/Offers.h"
#include "engine/scene/Template.h"
#include "framework/assets/Performance.h"
#include "framework/modules/ModuleManager.h"
#include "framework/panels/UICommon.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/TutorialManager.h"
#include "hotel/economy/HotelCrossResources.h"
#include "hotel/economy/HotelDataManager.h"
#include "hotel/economy/HotelManagers.h"
#include "hotel/economy/HotelPropertyManager.h"
#include "hotel/economy/HotelResources.h"
#include "hotel/economy/HotelTutorialManager.h"
#include "hotel/economy/TaskManager.h"
#include "hotel/house/building/lobby/BaseHall.h"
#include "hotel/house/building/lobby/HotelScene.h"
#include "hotel/house/building/lobby/Roof.h"
#include "hotel/house/building/rooms/Room.h"
#include "hotel/house/simulation/HotelDisplayManager.h"
#include "hotel/house/simulation/HotelEventManager.h"
#include "hotel/house/simulation/HotelLogicManager.h"
#include "hotel/records/HotelPanels.h"
#include "hotel/screens/production/HotelPlantManager.h"
#include "platform/services/EventManager.h"
#include "platform/services/SDKManager.h"

namespace hotel {

namespace {
constexpr Color EARTH{98 / 255.0f, 57 / 255.0f, 49 / 255.0f, 1};

template <class Piece>
Piece* Make(const char* name, Node* parent) {
    return HotelResources::I().GetPrefabByName(name).Make(parent)->Get<Piece>();
}

// Every room up to the last that has a record, and the next once that one is bought. A new hotel has one.
size_t RoomsToShow() {
    const auto& rooms = HotelCrossResources::GetRoomDatas(true);
    // Counting down, the first record found is that of the last recorded room. With five rooms and
    // records for the first three, count is 3: a locked third room gives 3, a bought one gives 4.
    // When the fifth is bought, min keeps the result at 5.
    for (size_t count = rooms.size(); count > 0; --count)
        if (auto record = HotelDataManager::I().GetRoomSaveData(rooms[count - 1]->ID, false))
            return std::min(rooms.size(), record->CurRoomState == RoomState::lock ? count : count + 1);
    return 1;
}

// Sent when the building is complete and again on each later visit.
void SettleWithHub() {
    ModuleManager::I().Notification(MSG_Main_dealFurnitureStar);
    ModuleManager::I().Notification(MSG_MAIN_Festival_BatFly);
}
}  // namespace

COMPONENT(HotelPanel)

void HotelPanel::Show(const Args& args) {
    std::tie(changeThemeFlag) = HOTEL_PANEL.Read(args);
    UIPanelBase::Show(args);
}

void HotelPanel::UpdatePanel() {
    UIPanelBase::UpdatePanel();
    ModuleManager& modules = ModuleManager::I();
    modules.EnterForeground(ModuleType::Hotel);
    modules.ModuleEnter(ModuleType::Hotel | ModuleType::Illustrated);
    EventManager::TimmerInit(ETimmerType::Hotel);
    std::string theme(HotelCommon::Themed("normal", "terror", "sea"));
    SDKManager::OnEvent_Qv_CommonData("Hotel_" + theme);
    EventManager::HotelThemeEnter(theme);

    node->SetOpacity(1);
    if (ready) ChangeMode(HotelMode::normal, true);
    // Sent here as well because ChangeMode sends nothing when the mode is already normal, and
    // isn't called before ready.
    modules.Notification(MSG_Main_mode_change, HotelMode::normal, true);
    if (Performance::QualityLevel() > 2) modules.ModuleExit(ModuleType::Account | ModuleType::Travel);

    UIPanelManager& panels = UIPanelManager::I();
    // exchange returns the old value, so only the first call goes on to the loading below.
    if (std::exchange(started, true)) {
        SettleWithHub();
        if (TutorialManager::Now().HotelVisitorTut) ShowPublicityTutorial();
        return;
    }
    // Fits the building to the screen's width: 1200 over a standard width of 1000 gives 1.2. It
    // has to be set before loading, as each piece is scaled by it when made.
    panels.hotelScale = roomScale = node->Width() / UIPanelManager::StandardSize.x;
    floors->floorLayout->padding = {.top = static_cast<int>(panels.GetSafeAreaTop()),
                                    .bottom = static_cast<int>(UICommon::MAIN_BOTTOM_HEIGHT)};
    if (!changeThemeFlag) panels.ShowLoading();
    HotelResources::I().LoadResources({this, [this] { Run(node, InitInvoke()); }});
}

void HotelPanel::OnUpdate() {
    if (!ready) return;
    HotelManagers::I().OnUpdate();
    // By index, with the size read anew each turn: if a room's tick leads to SpawnRoom, the vector
    // grows, and the iterators of a range-for would no longer be valid.
    for (size_t i = 0; i < roomList_OG.size(); ++i) roomList_OG[i]->OnUpdate();
    if (!roomList_UG.empty()) HotelPlantManager::I().OnUpdate();
    for (auto& room : roomList_UG) room->OnUpdate();
    baseHall->OnUpdate();
    roof->OnUpdate();
    if (!reverse) land->OnUpdate();
    if (hotelScene) hotelScene->OnUpdate();
}

void HotelPanel::LateFrame() {
    if (ready) HotelManagers::I().LateUpdate();
}

void HotelPanel::OnHide() {
    // The checks cover a hide that comes before BuildLobbyAndRoof has run. Without the sea theme
    // hotelScene stays null.
    if (roof) roof->OnHide();
    if (baseHall) baseHall->OnHide();
    if (hotelScene) hotelScene->OnHide();
    for (auto& room : roomList_OG) room->OnHide();
    SDKManager::ClearIncentiveListener();
}

void HotelPanel::UpdateText() {
    if (baseHall) baseHall->OnRefreshText();
    for (auto& room : roomList_OG) room->OnRefreshText();
    for (auto& room : roomList_UG) room->OnRefreshText();
}

// ---- building it ----

Routine HotelPanel::InitInvoke() {
    bgImg->SetColor(EARTH);
    // Must be known before any piece is made: alignment and sibling order depend on it.
    reverse = HotelManagers::I().HotelTheme() == HotelTheme::sea;
    land->node->SetActive(!reverse);
    land->node->SetScale(roomScale);
    HotelManagers::I().OnStart();
    co_await NextFrame();

    UIPanelManager::I().PropertyRefresh();
    TaskManager::RefreshTaskMark();
    BuildLobbyAndRoof();
    co_await NextFrame();

    for (size_t left = RoomsToShow(); left > 0; --left) {
        SpawnRoom(true);
        co_await NextFrame();
    }

    floors->RefreshFloor();
    floors->SimpleFocusRoom(*baseHall->node, {}, true);
    if (hotelScene) hotelScene->FloorsChanged(roomList_OG);
    co_await NextFrame();
    HotelLogicManager::I().Ready();
    co_await NextFrame();
    HotelEventManager::I().Ready();
    co_await NextFrame();

    // Behind the clouds InitCompleted isn't called here but left to the message
    // Hotel_initCompleted. Otherwise both steps run once the loading screen has ended.
    if (changeThemeFlag) {
        InitCompletedBefore();
        UIPanelManager::I().HidePanel(::UICommon::CLOUD_LOADING_PANEL, true);
    } else {
        UIPanelManager::I().EndLoading({this, [this] {
            InitCompletedBefore();
            InitCompleted();
        }});
    }
}

void HotelPanel::BuildLobbyAndRoof() {
    VerticalGroup& layout = *floors->floorLayout;
    layout.align = reverse ? Align::upperCenter : Align::lowerCenter;
    layout.Rebuild();
    baseHall = Make<BaseHall>("Base", layout.node);
    roof = Make<Roof>("Roof", layout.node);
    if (!reverse) roof->node->SetAsFirst();
    for (MonoBase* piece : std::initializer_list<MonoBase*>{baseHall.Get(), roof.Get()}) {
        piece->Init({});
        piece->OnRefreshText();
        piece->node->SetScale(roomScale);
    }
    if (reverse) {
        hotelScene = Make<HotelScene>("Scene", floors->floorScrollRect->content.Get());
        // The offsets leave room for the roof below and the lobby above, each with its padding. A
        // roof 300 high at scale 1.2 with a bottom padding of 100 gives 360 + 100 = 460.
        hotelScene->InitLayout({0, 0}, {1, 1}, {0, roof->node->Height() * roomScale + layout.padding.bottom},
                               {0, -baseHall->node->Height() * roomScale - layout.padding.top});
        hotelScene->node->SetAsFirst();
        hotelScene->OnStart();
    }
    HearBuilding();
    roof->UpdateStarLv();
    baseHall->UpdateStarLv();
    baseHall->CheckGardenShow();

    ModuleManager& modules = ModuleManager::I();
    modules.Notification(MSG_Main_DemandView_init);
    modules.Invoke(MSG_Main_getIllustratedBtn);
    modules.Notification(MSG_Main_hotelEvent_DetailInit);
    modules.Notification(MSG_Main_HotelThemeBtn);
    baseHall->OnStart();
    roof->OnStart();
}

// The next room, between the roof and the others.
void HotelPanel::SpawnRoom(bool init) {
    const auto& rooms = HotelCrossResources::GetRoomDatas(true);
    if (roomList_OG.size() >= rooms.size()) return;
    const RoomData& data = *rooms[roomList_OG.size()];
    Room* room = HotelDisplayManager::I().PopRoom(data.roomType, data.ID);
    room->Index = static_cast<int>(roomList_OG.size());
    roomList_OG.emplace_back(room);

    Node* group = floors->floorLayout->node;
    room->node->SetActive(true);
    room->node->SetParent(group);
    room->node->SetScale(roomScale);
    // Upright, the roof is child 0 and the new room goes right after it. Hanging, the order starts
    // with the lobby: with lobby, one room and roof there, the new room makes four children and
    // moves to 4 - 2 = 2, just before the roof.
    room->node->SetSiblingIndex(reverse ? group->ChildCount() - 2 : 1);
    room->Init(HotelDataManager::I().GetRoomSaveData(data.ID, true));
    room->OnStart();
    // A room added during play has to join the mode the others are in.
    if (!init) room->ChangeMode(CurMode);
}

// A locked last room keeps the next one away until it is bought.
bool HotelPanel::RoomCanUp() const {
    auto last = roomList_OG.empty() ? nullptr : HotelDataManager::I().GetRoomSaveData(roomList_OG.back()->ID, false);
    return !last || last->CurRoomState != RoomState::lock;
}

Room* HotelPanel::FindRoom(int id) const {
    for (auto* rooms : {&roomList_OG, &roomList_UG})
        for (auto& room : *rooms)
            if (room->ID == id) return room.Get();
    return nullptr;
}

// For callers that can't go on without the room. Where a miss is acceptable, as in MoveTo,
// FindRoom and its null are used.
Room& HotelPanel::RoomOf(int id) const {
    if (Room* room = FindRoom(id)) return *room;
    throw std::logic_error("The hotel doesn't show the room " + std::to_string(id));
}

void HotelPanel::InitCompletedBefore() {
    SettleWithHub();
    ModuleManager::I().Notification(MSG_Main_DiaryGuide_Show, true);
    // From here on Hotel_Tutorial_Check may start WaitFrame again. Any earlier, that would set
    // ready while floors are still missing.
    built = true;
    Run(node, WaitFrame());
}

Routine HotelPanel::WaitFrame() {
    co_await EndOfFrame();
    // Ticking can start now, but the guide below waits until the compensation panel is closed,
    // looking once a frame.
    ready = true;
    while (UIPanelManager::I().CheckPanelShow(COMPENSATE_PANEL)) co_await NextFrame();
    ShowFirstRoomTutorial();
}

// What greets the player once the hotel can be seen.
void HotelPanel::InitCompleted() {
    const TutorialData& guides = TutorialManager::Data();
    // Gift and earnings wait for the first guide's end. It doesn't come again when the game was closed in it.
    if (guides.hotel_unlockRoom && !TutorialManager::Now().ShowTutorial) TutorialManager::Change().hotel_offline = true;
    // The offer needs both guides done and PopDaily unset; the calls after it run in any case.
    if (!TutorialManager::Now().PopDaily && guides.hotel_unlockRoom && guides.hotel_offline)
        ModuleManager::I().Notification(MSG_Main_offerSignIn);
    HotelPropertyManager::I().ShowOfflinePanel();
    HotelTutorialManager::CheckGardenUnlock();
    HotelTutorialManager::CheckThemeSwitchBtn();
}

}  // namespace hotel
