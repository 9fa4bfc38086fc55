#pragma once
#include "doors/HotelTypes.h"
#include "doors/Message.h"
#include "engine/base/Math.h"

class Node;

constexpr Panel<bool> HOTEL_PANEL{"HotelPanel"};  // whether the theme changed

// ---- rooms and their decoration ----
constexpr PanelMessage<void(int room, hotel::FurnitureType, int index)> Hotel_decorateSlot{HOTEL_PANEL, 0};
constexpr PanelMessage<void()> Hotel_decorateSlotClosed{HOTEL_PANEL, 1};
constexpr PanelMessage<void(int room, std::shared_ptr<hotel::RoomSaveData>)> Hotel_unlockRoom{HOTEL_PANEL, 2};
constexpr PanelMessage<void(std::shared_ptr<hotel::RoomSaveData>)> Hotel_furnitureChanged{HOTEL_PANEL, 4};
constexpr PanelMessage<void(hotel::FurnitureType, int index)> Hotel_focusFurniture{HOTEL_PANEL, 6};
constexpr PanelMessage<void(int room, hotel::FurnitureType, int seat)> Hotel_highlightFurniture{HOTEL_PANEL, 25};

// ---- modes ----
constexpr PanelMessage<void(std::shared_ptr<hotel::DemandCommand>)> Hotel_serviceMode{HOTEL_PANEL, 3};  // none: the stock alone
constexpr PanelMessage<void()> Hotel_clearServiceFocus{HOTEL_PANEL, 5};
constexpr PanelMessage<void()> Hotel_displayMode{HOTEL_PANEL, 7};
constexpr PanelMessage<void()> Hotel_leaveDisplayMode{HOTEL_PANEL, 8};
constexpr PanelMessage<void()> Hotel_leaveServiceMode{HOTEL_PANEL, 11};
constexpr PanelMessage<void()> Hotel_fakeHide{HOTEL_PANEL, 16};
constexpr PanelMessage<void(bool hard)> Hotel_normalMode{HOTEL_PANEL, 27};
constexpr PanelMessage<void(int room, int seat)> Hotel_serveSeat{HOTEL_PANEL, 29};
constexpr PanelMessage<void()> Hotel_leavePlantMode{HOTEL_PANEL, 36};

// ---- the view ----
constexpr PanelMessage<void(bool on)> Hotel_scrolling{HOTEL_PANEL, 17};
constexpr PanelMessage<void(int room)> Hotel_moveTo{HOTEL_PANEL, 20};  // or -1 the lobby, -2 the roof, -3 the sea's event figure
constexpr PanelMessage<void()> Hotel_refreshStarLV{HOTEL_PANEL, 33};
constexpr PanelMessage<void()> Hotel_refreshCashier{HOTEL_PANEL, 34};
constexpr PanelMessage<void()> Hotel_initCompleted{HOTEL_PANEL, 44};
constexpr PanelMessage<void()> Hotel_checkGarden{HOTEL_PANEL, 48};
constexpr PanelMessage<void(Args swimmerAndControl)> Hotel_keepSwimmerInside{HOTEL_PANEL, 49};
constexpr PanelMessage<void(Color)> Hotel_backgroundColor{HOTEL_PANEL, 50};

// ---- who comes and goes ----
constexpr PanelMessage<void(std::shared_ptr<hotel::BaseHallWaiterCommand>)> Hotel_lobbyWaiter{HOTEL_PANEL, 14};
constexpr PanelMessage<void(std::shared_ptr<hotel::BaseHallVisitorCommand>)> Hotel_lobbyVisitor{HOTEL_PANEL, 15};
constexpr PanelMessage<void()> Hotel_openLobbyDoor{HOTEL_PANEL, 21};
constexpr PanelMessage<void(std::shared_ptr<hotel::EventAvatarCommand>)> Hotel_lobbyEventAvatar{HOTEL_PANEL, 23};
constexpr PanelMessage<void(hotel::HotelEventType, Node* figure, Value coinsOrStars, int event)> Hotel_eventPays{HOTEL_PANEL, 26};
constexpr PanelMessage<void(hotel::Visitor*)> Hotel_visitorTapped{HOTEL_PANEL, 30};
constexpr PanelMessage<void(hotel::Visitor*)> Hotel_visitorAppeared{HOTEL_PANEL, 31};
constexpr PanelMessage<void(hotel::Visitor*)> Hotel_visitorDetailClosed{HOTEL_PANEL, 32};
constexpr PanelMessage<void(std::shared_ptr<hotel::EventAvatarCommand>)> Hotel_roofEventAvatar{HOTEL_PANEL, 45};

// ---- guides ----
constexpr PanelMessage<void()> Hotel_Tutorial_Offline{HOTEL_PANEL, 18};
constexpr PanelMessage<void()> Hotel_Tutorial_Waiter{HOTEL_PANEL, 19};
constexpr PanelMessage<void()> Hotel_Tutorial_End{HOTEL_PANEL, 22};
constexpr PanelMessage<void()> Hotel_Tutorial_Display{HOTEL_PANEL, 24};
constexpr PanelMessage<void()> Hotel_Tutorial_Check{HOTEL_PANEL, 28};
constexpr PanelMessage<void()> Hotel_Tutorial_ServiceCar{HOTEL_PANEL, 41};
constexpr PanelMessage<void()> Hotel_Tutorial_Diary{HOTEL_PANEL, 42};
constexpr PanelMessage<void()> Hotel_Tutorial_Publicity{HOTEL_PANEL, 43};
constexpr PanelMessage<Node*()> Hotel_gardenEntrance{HOTEL_PANEL, 47};
