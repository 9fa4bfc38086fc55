/*
 * Picks save keys, asset labels and animation names by theme. Most functions ask ShownTheme at the
 * moment of the call and choose one of three strings through Themed, so a result that is kept over
 * a change of theme still belongs to the old one. The two functions that end in PathOf take the
 * theme as an argument instead, for callers that need a theme other than the shown one.
 */
#pragma once
#include "hotel/records/HotelCommon.h"

// The keys and names that depend on the theme that the hotel shows. An empty label: the theme has no such set.
namespace hotel::HotelCommon {

HotelTheme ShownTheme();
// The order is normal, terror, sea. All three have the same type, so a swapped pair still compiles
// and shows only when one of those themes runs.
inline const char* Themed(const char* normal, const char* terror, const char* sea) { return ByTheme(ShownTheme(), normal, terror, sea); }

inline const char* RoomSaveDataPathOf(HotelTheme theme) {
    return ByTheme(theme, RoomSaveDataPath_Normal, RoomSaveDataPath_Terror, RoomSaveDataPath_Sea);
}
inline const char* RoomSaveDataPath() { return RoomSaveDataPathOf(ShownTheme()); }
inline const char* ConfigPathOf(HotelTheme theme) {
    return ByTheme(theme, ADDRESS_CONFIG_PATH_Normal, ADDRESS_CONFIG_PATH_TERROR, ADDRESS_CONFIG_PATH_SEA);
}
inline const char* ADDRESS_CONFIG_PATH() { return ConfigPathOf(ShownTheme()); }
inline const char* VisitorSaveDataPath() { return Themed(VisitorSaveDataPath_Normal, VisitorSaveDataPath_Terror, VisitorSaveDataPath_Sea); }
// The sea theme uses the normal theme's key here, so these two have one record between them, and a
// change made in one is there in the other.
inline const char* ServiceSaveDataPath() {
    return Themed(ServiceSaveDataPath_Normal, ServiceSaveDataPath_Terror, ServiceSaveDataPath_Normal);
}
inline const char* WaiterSaveDataPath() {
    return Themed(WaiterSaveDataPath_Normal_New, WaiterSaveDataPath_Terror_NEW, WaiterSaveDataPath_Sea);
}
inline const char* DemandSaveDataPath() { return Themed(DemandSaveDataPath_Normal, DemandSaveDataPath_Terror, DemandSaveDataPath_Sea); }
inline const char* HotelEventSaveDataPath() {
    return Themed(HotelEventSaveDataPath_Normal, HotelEventSaveDataPath_Terror, HotelEventSaveDataPath_Sea);
}
// ServicePurchaseManager asks for this key once, when it is constructed, so one manager stays with
// the car of the theme that was shown at that time.
inline const char* ServicePurchaseSaveDataPath() {
    return Themed(ServicePurchaseSaveDataPath_Normal, ServicePurchaseSaveDataPath_Terror, ServicePurchaseSaveDataPath_Sea);
}
inline const char* ADDRESS_UIEXTEND() { return Themed("UIExtend_Normal", "UIExtend_Terror", "UIExtend_Sea"); }
inline const char* ADDRESS_SPINE_OTHERS_THEME() { return Themed("Spine_Others_Normal", "Spine_Others_Terror", "Spine_Others_Sea"); }
// Empty in the normal theme, so a caller must be ready to get no label.
inline const char* ADDRESS_SPINE_VISITOR_THEME() { return Themed("", "Spine_Visitor_Terror", "Spine_Visitor_Sea"); }
inline const char* ADDRESS_HOTEL_PREFABS() {
    return Themed(ADDRESS_HOTEL_PREFABS_NORMAL, ADDRESS_HOTEL_PREFABS_TERROR, ADDRESS_HOTEL_PREFABS_SEA);
}
inline const char* ADDRESS_SPINE_WAITER() { return Themed("Spine_Waiter_Normal", "Spine_Waiter_Terror", "Spine_Waiter_Sea"); }
// Here it is the terror theme that has no label.
inline const char* ADDRESS_SPINE_FURNITURE() { return Themed("Spine_Furniture_Normal", "", "Spine_Furniture_Sea"); }
inline const char* ADDRESS_SPINE_VISITOR_UNKONWN() {
    return Themed(ADDRESS_SPINE_VISITOR_UNKONWN_NORMAL, ADDRESS_SPINE_VISITOR_UNKONWN_TERROR, ADDRESS_SPINE_VISITOR_UNKONWN_SEA);
}
inline const char* ADDRESS_SPINE_EVENT() { return Themed(ADDRESS_SPINE_EVENT_NORMAL, ADDRESS_SPINE_EVENT_TERROR, ADDRESS_SPINE_EVENT_SEA); }
// The same in all themes, so the theme isn't asked.
inline const char* EVENT_ANI_COIN() { return EVENT_ANI_COIN_NORMAL; }
inline const char* EVENT_ANI_MULTI() { return Themed(EVENT_ANI_MULTI_Normal, EVENT_ANI_MULTI_Terror, EVENT_ANI_MULTI_Sea); }
inline const char* EVENT_ANI_MULTI_Performance() {
    return Themed(EVENT_ANI_MULTI_Performance_Normal, EVENT_ANI_MULTI_Performance_Terror, EVENT_ANI_MULTI_Performance_SEA);
}
inline const char* EVENT_ANI_STAR() { return Themed(EVENT_ANI_STAR_Normal, EVENT_ANI_STAR_Terror, EVENT_ANI_STAR_Sea); }
inline const char* EVENT_ANI_PUBLICITY() { return Themed(EVENT_ANI_PUBLICITY_Normal, EVENT_ANI_PUBLICITY_Terror, EVENT_ANI_PUBLICITY_Sea); }
// From here on the strings name animations, and they must match the names inside the skeletons of
// each theme. The terror theme has one animation, "piao", for both this and EVENT_ANI_MULTI_IDLE.
inline const char* EVENT_ANI_MULTI_Performance_ACTION() { return Themed("animation", "piao", "animation"); }
inline const char* EVENT_ANI_MULTI_IDLE() { return Themed("idle", "piao", "idle"); }
inline const char* EVENT_ANI_MULTI_WALK() { return Themed("walk", "zoulu", "you"); }
// In the terror theme the first walk has the same name as EVENT_ANI_STAR_IDLE1 and the second the
// same as EVENT_ANI_STAR_ACTION, so the name alone doesn't tell what the visitor is doing there.
inline const char* EVENT_ANI_STAR_WALK1() { return Themed("zoulu2", "idle", "zou"); }
inline const char* EVENT_ANI_STAR_WALK2() { return Themed("zoulu", "idle2", "zou_fuzi"); }
inline const char* EVENT_ANI_STAR_IDLE1() { return "idle"; }
inline const char* EVENT_ANI_STAR_ACTION() { return Themed("kaixin", "idle2", "idle_fuzi"); }
inline const char* EVENT_ANI_PUBLICITY_IDLE() { return Themed("daiji", "idle", "idle"); }
// The number of entries differs by theme, three in the normal one and one in the others, so choose
// by the size of the list and not by a fixed index.
inline Ids EVENT_ANI_PUBLICITY_ACTIONS() { return ByTheme<Ids>(ShownTheme(), {"tiaowu", "tiaowu2", "tiaowu3"}, {"gongji"}, {"yanzou"}); }

float SPEED_UP_MULTI();  // of the service car: 1, and what the store has added

}  // namespace hotel::HotelCommon
