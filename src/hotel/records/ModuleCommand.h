/*
 * Integer codes that tell a view what has happened, grouped by the prefix of the name. The same
 * number recurs across groups: 1 is Room_changeDisplayWithState but also Roof_eventPlay, so a code
 * means something only together with the kind of view that gets it.
 */
#pragma once

// What the hotel's views are told through MonoBase::Invoke. Each kind of view counts on its own.
namespace hotel::ModuleCommand {

constexpr int Room_changeDisplayWithState = 1, Room_plantDoor = 2;
// This group starts at 0, so 0 is a real command here and can't stand for "nothing".
constexpr int LvUp_View_open = 0, LvUp_View_detailRefresh = 1;
constexpr int Demand_View_add = 1, Demand_View_remove = 2, Demand_View_refresh = 3, Demand_View_attent = 4;
constexpr int Service_updateOption = 1, Service_update_roomData = 2, Service_updateOptionWithID = 3;
constexpr int BaseHall_refreshOffLine = 1, BaseHall_tut_offline = 2, BaseHall_visitor_command = 3, BaseHall_waiter_command = 4,
              BaseHall_waiter_openTheDoor = 5, BaseHall_tut_waiter = 6, BaseHall_event_command = 7, BaseHall_Event_burstStar = 8,
              BaseHall_refreshCashier = 9, BaseHall_refreshGardenAP = 10, BaseHall_updateStarLv = 11;
constexpr int Roof_eventPlay = 1, Roof_eventEnd = 2, Roof_updateStarLv = 3, Roof_event_command = 4;
constexpr int Furniture_Plant_WorkState = 1;
constexpr int Scene_SeaRiderEnter = 1, Scene_FloorsChanged = 2;

}  // namespace hotel::ModuleCommand
