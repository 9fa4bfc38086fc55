/*
 * Turns what the player does into analytics events, and decides when the rating panel is offered.
 * Two kinds of memory keep events from being told twice: markers in the session's Store, set by
 * First, and flags in EventData, read through Data and written through Change. For play time,
 * TimmerInit starts an area, TimmerAdd adds the clock's delta and regularly copies the sum to the
 * Store, and EventTimmer reports and clears it. GlobalTimmerInit has to come before the first
 * TimmerInit, because it reports and deletes what an earlier run left in the Store.
 */
#include "platform/services/EventManager.h"

#include <fmt/format.h>

#include <cmath>

#include "doors/StorePanels.h"
#include "engine/base/Clock.h"
#include "engine/base/Session.h"
#include "engine/store/Store.h"
#include "framework/base/Common.h"
#include "framework/base/Saved.h"
#include "framework/base/Utils.h"
#include "framework/modules/StartUp.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/PropertyManager.h"
#include "framework/player/UserManager.h"
#include "platform/services/OnlineParamManager.h"
#include "platform/services/SDKManager.h"
#include "platform/services/Settings.h"

namespace {

// The timers and service counters live in memory only. What survives a restart are the copies that
// TimmerAdd and CountFirstDay put in the Store.
struct Events : Object {
    Saved<EventData> data{Common::EventDataPath};
    OrderedMap<ETimmerType, double> running;  // seconds, in the order in which they began
    float sinceWritten = 0;
    int servicesShown = 0, servicesFinished = 0;
    // Seconds of play on the first day, summed over several runs through the FIRST_DAY mark.
    double firstDay = 0;
    float firstDaySinceWritten = 0;
    bool firstDayOver = false;
};
Events& TheEvents() { return Session::Get<Events>(); }
Store& Marks() { return Session::Get<Store>(); }

void Send(const std::string& name, const std::string& key, const std::string& value) { SDKManager::OnEvent_UMeng(name, key, value); }

// True the first time that somebody asks for that marker, ever.
bool First(const std::string& marker) {
    // Asking also sets the marker, so a caller that gets true has to send its event: the next
    // question gets false.
    if (Marks().Has(marker)) return false;
    Marks().SetInt(marker, 1);
    return true;
}
void Once(const std::string& marker, const std::string& name, const std::string& key, const std::string& value) {
    if (First(marker)) Send(name, key, value);
}

// A step of the way into the game, told once.
void Funnel(bool EventData::* flag, const char* name) {
    // These steps are remembered as flags in EventData and not as Store markers, so clearing one
    // kind of memory does not reset the other.
    if (EventManager::Data().*flag) return;
    EventManager::Change().*flag = true;
    Send(name, "count", "1");
}

// The marker is the prefix and the step without the key, so guides with the same prefix also share
// their steps: step "3" told for decode_lead1 is not told again for decode_lead2.
void Guide(const std::string& markers, const std::string& key, const std::string& step) {
    if (!First(markers + step)) return;
    Send("kw_game_lead", key, step);
    SDKManager::OnEventQv_Guide(key, step);
}

// TimmerAdd writes these marks and the next run reads them, so a renamed mark loses what was
// stored under the old name.
constexpr const char *SERVICES_SHOWN = "QvHotelServiceShow", *SERVICES_FINISHED = "QvHotelServiceFinish",
                     *FIRST_DAY = "Timmer_Online_Global";
// Seconds between two writes to the Store, which also bounds how much play time is lost when the
// game ends without a report.
constexpr float WRITE_EVERY = 5;

// The key names the mark in the Store, the target is the name sent with the event, and a time
// under least seconds is dropped without an event.
struct Area {
    const char *key, *target;
    float least;
};
const Area& AreaOf(ETimmerType type) {
    // Indexed by the number of the ETimmerType, so the rows must stay in the order of that enum,
    // and a new area needs a row here and a higher limit in GlobalTimmerInit's loop.
    static constexpr Area AREAS[] = {{"", "time_garden", 5},
                                     {"QvHotelTimmer", "", 5},
                                     {"QvHotelTimmerGarden_Main", "time_garden", 5},
                                     {"QvHotelTimmerGarden_Flip", "time_flip", 5},
                                     {"QvHotelTimmerGarden_Plant", "time_planting_land", 5},
                                     {"QvTimmer_Travel", "time_travel", 5},
                                     {"QvTimmer_Skin", "time_first_char_set", 0}};
    return AREAS[static_cast<int>(type)];
}

}  // namespace

START_UP(events, EventManager::GlobalTimmerInit())
START_UP(frame, EventManager::TimmerAdd())

const EventData& EventManager::Data() { return *TheEvents().data; }
EventData& EventManager::Change() { return TheEvents().data.Change(); }

void EventManager::Init() {
    // The rating may be offered once more each day.
    DateTime now = Session::Get<Clock>().Now();
    EventData& data = Change();
    // The stored mark is a date without a time, so the day counts from midnight: after a start on
    // Monday at 23:00, one on Tuesday at 00:10 offers the rating again. A start on the same day
    // leaves RateDailyFlag as it is, used or not.
    if (!data.RateDailyMartDT.empty() && now - Utils::StringToDateTime(data.RateDailyMartDT) < TimeSpan::Days(1)) return;
    data.RateDailyMartDT = now.Date().ToMark();
    data.RateDailyFlag = true;
}

// ---- the way into the game ----

void EventManager::SplashOpen() { Funnel(&EventData::kw_user_step_ani, "kw_user_step_ani"); }
void EventManager::SplashFinish() { Funnel(&EventData::kw_user_step_anifin, "kw_user_step_anifin"); }
void EventManager::EnterGame() { Funnel(&EventData::kw_user_step_main, "kw_user_step_main"); }

void EventManager::PlayCaseGame() {
    // The count stops at 3: the first play tells two steps, the second and third one each, and
    // later plays return here without changing the saved data.
    if (Data().playGameCount > 2) return;
    switch (++Change().playGameCount) {
        case 1:
            Funnel(&EventData::kw_user_step_game_pre, "kw_user_step_game_pre");
            Funnel(&EventData::kw_user_step_game_1st, "kw_user_step_game_1st");
            break;
        case 2: Funnel(&EventData::kw_user_step_game_2nd, "kw_user_step_game_2nd"); break;
        default: Funnel(&EventData::kw_user_step_game_3th, "kw_user_step_game_3th");
    }
}

// ---- cases ----

void EventManager::DepthDecodeEnter(int state, int index, const std::string& lvKey, int finishType) {
    // The marker is only recorded here and does not hold the event back, so every entry is sent.
    // The index goes out one higher, 0 as 1.
    Marks().SetInt("DepthDecodeEnterLv_" + lvKey, 1);
    SDKManager::OnEvent_Depth_Level(state, index + 1, lvKey, finishType, {}, 0);
}
void EventManager::DepthDecodeExit(int state, int index, const std::string& lvKey, int finishType,
                                   const std::optional<std::vector<std::string>>& hints) {
    Marks().SetInt("DepthDecodeExitLv_" + lvKey, 1);
    SDKManager::OnEvent_Depth_Level(state, index + 1, lvKey, finishType, hints, 0);
}
void EventManager::DecodeEnter(const std::string& lv) { Once("decodeEnter_" + lv, "kw_game_decode_all", "decode_enter", lv); }
void EventManager::DecodeExit(const std::string& lv) { Once("decodeExit_" + lv, "kw_game_decode_all", "decode_resume", lv); }
void EventManager::DecodeLose(const std::string& lv) { Once("decodeLose_" + lv, "kw_game_decode_all", "decode_fail", lv); }
void EventManager::DecodeRestart(const std::string& lv) { Once("decodeRestart_" + lv, "kw_game_decode_all", "decode_refresh", lv); }
void EventManager::DecodeSkip(const std::string& lv) { Once("decodeSkip_" + lv, "kw_game_decode_all", "decode_skip", lv); }
void EventManager::DecodeSucess(const std::string& lv, int tipCount) {
    // One marker guards all three events. For case "7" with 2 tips they are decode_fin_withint
    // with 7, decode_fin with 7 and dencode_hint with 7_2.
    if (!First("decodeSucess_" + lv)) return;
    Send("kw_game_decode_all", tipCount > 0 ? "decode_fin_withint" : "decode_fin_nohint", lv);
    Send("kw_game_decode_all", "decode_fin", lv);
    Send("kw_game_decode_all", "dencode_hint", fmt::format("{}_{}", lv, tipCount));
}

// Both share one marker: for a case and key only the first is ever told.
static void Hint(const std::string& lv, const std::string& key, const char* event) {
    std::string id = lv + "_" + key;
    if (!First("hintShowKey_" + id)) return;
    Send("kw_game_decode_all", "decode_hintdetail", id);
    SDKManager::OnEventQv_Array({{"event_name", event}, {"step_id", id}});
}
void EventManager::HintShow(const std::string& lv, const std::string& key) { Hint(lv, key, "progre_step_hint"); }
void EventManager::HintStep(const std::string& lv, const std::string& step) { Hint(lv, step, "progre_step_completed"); }

void EventManager::identity_show(const std::string& id) {
    Once("decode_identity_SHOW_" + id, "kw_game_decode_identity_all", "decode_identity_enter", id);
}
void EventManager::identity_sucess(const std::string& id) {
    Once("decode_identity_SUCESS_" + id, "kw_game_decode_identity_all", "decode_identity_Success", id);
}
void EventManager::ComicEnter(const std::string& key) { Once("ComicEnter_" + key, "kw_game_decode_all", "decode_chapterEN", key); }
// Success and failure share a marker, so only the first ending of a comic is told: a success after
// a failure sends nothing.
void EventManager::ComicExit(const std::string& key, bool success) {
    Once("ComicExit_" + key, "kw_game_decode_all", success ? "decode_chapterFin" : "decode_chapterFail", key);
}

// ---- guides ----

// The guides of the first three cases share their markers.
void EventManager::TutorialShow_level_1(const std::string& step) { Guide("tutorialShowKey_", "decode_lead1", step); }
void EventManager::TutorialShow_level_2(const std::string& step) { Guide("tutorialShowKey_", "decode_lead2", step); }
void EventManager::TutorialShow_level_3(const std::string& step) { Guide("tutorialShowKey_", "decode_lead3", step); }
void EventManager::TutorialShow_hotel(const std::string& step) { Guide("tutorialHotelShowKey_", "hotel_lead", step); }
void EventManager::TutorialShow_hotel_Plant(const std::string& step) { Guide("tutorialHotelPlantShowKey_", "fac_lead", step); }
void EventManager::TutorialShow_Garden(const std::string& step) { Guide("tutorialGardenShowKey_", "garden_lead", step); }

// ---- hotel and garden ----

void EventManager::StarLv(int level) { Once(fmt::format("HotelStarLv_{}", level), "kw_star", "starLevel", std::to_string(level)); }
void EventManager::HotelThemeEnter(const std::string& theme) { Once("HotelTheme_Enter_" + theme, "kw_hotelnew", "kw_hotelnew", theme); }
void EventManager::RoomUnlock(int room, bool plant) {
    std::string id = std::to_string(room);
    // The marker holds the room number alone, so a room is told once whether or not it is a plant.
    // A plant sends the factory event in addition to the hotel one.
    if (!First("roomUnlockKey_" + id)) return;
    if (plant) Send("kw_factory", "kw_fac_room", id);
    Send("kw_game_hotel_room", "floor", id);
}
void EventManager::RoomFurnitureBuy(int room, const std::string& type, int level, bool machine) {
    // Room 3, type "bed" and level 2 give "3_bed_2", so each level of a piece is told once. The
    // factory event carries the type alone.
    std::string id = fmt::format("{}_{}_{}", room, type, level);
    if (!First("roomFurnitureBuyKey_" + id)) return;
    if (machine) Send("kw_factory", "kw_fac_equipment", type);
    Send("kw_game_hotel_room", "furniture_lv", id);
}
void EventManager::ServiceUnlock(const std::string& key) { Once("serviceUnlock_" + key, "kw_game_hotel_match", "match_lv", key); }
// Counts every showing, also those whose event was already told. EventTimmer reports the sum with
// the hotel's time and sets it back to 0.
void EventManager::HotelServiceShow() { ++TheEvents().servicesShown; }
void EventManager::HotelServiceFinish() { ++TheEvents().servicesFinished; }
void EventManager::ServiceShow(const std::string& key) {
    HotelServiceShow();
    Once("serviceShow_" + key, "kw_game_hotel_match", "match_show", key);
}
void EventManager::ServiceFinish(const std::string& key) {
    HotelServiceFinish();
    // Finishing is told only after a showing that was told. Deleting the marker lets the next
    // ServiceShow send again, so the two events alternate for each key.
    if (!Marks().Has("serviceShow_" + key)) return;
    Marks().Delete("serviceShow_" + key);
    Send("kw_game_hotel_match", "match_finish", key);
}
void EventManager::HotelTaskGoto(const std::string& id) { Once("hotelTaskGoToKey_" + id, "kw_game_hotel_test", "test_daily", id); }
void EventManager::HotelTaskReward(const std::string& id) { Once("hotelTaskRewardKey_" + id, "kw_game_hotel_test", "testfin_daily", id); }

void EventManager::WaiterCountAdd(int count) {
    int total = Change().waiterCount += count;
    // The new total must equal a milestone: going from 5 to 6 reports adjust_waiter_6, while going
    // from 6 to 7 reports nothing.
    for (int milestone : {6, 8, 9, 10, 12, 14})
        if (total == milestone) SDKManager::OnEvent_Adjust(Settings::Get(fmt::format("adjust_waiter_{}", milestone)), true);
}

void EventManager::GardenEnter() {
    if (Data().garden_Enter) return;
    Send("kw_garden", "garden_enter", "1");
    Change().garden_Enter = true;
}

void EventManager::UserTips(int amount) {
    SDKManager::OnEvent_UMeng("um_plus_game_use", {{"game_item", "提示"},
                                                   {"game_amount", std::to_string(amount)},
                                                   {"game_coin", "-1"},
                                                   {"game_level", "-1"},
                                                   {"game_user_level", "-1"}});
}

void EventManager::ActualTime(DateTime trustedNow) {
    Once("ActualTimeAllKey", "kw_actual", "actual_all", "1");
    // Positive when the game's clock is ahead of the trusted time and negative when it is behind.
    double hours = (Session::Get<Clock>().Now() - trustedNow).TotalHours();
    // Differences under 0.1 hours, which is 6 minutes, are ignored. Others are rounded to one
    // decimal, so 1.26 hours becomes 12.6, then 13, and is sent as 1.3. Only the first such
    // difference is ever told.
    if (std::abs(hours) >= 0.1) Once("ActualTimeLieKey", "kw_actual", "kw_actual", fmt::format("{}", std::round(hours * 10) / 10));
}

// ---- play time ----

void EventManager::TimmerInit(ETimmerType area) {
    // With no timer running TimmerAdd leaves sinceWritten alone, so an old remainder would make
    // the first write come too early. While others run it must stay, since they share it.
    if (TheEvents().running.empty()) TheEvents().sinceWritten = 0;
    // Starting an area that already runs sets it back to 0 without reporting the time so far.
    TheEvents().running[area] = 0;
}
// Drops the time without an event. EventTimmer is the way to end an area and report it.
void EventManager::TimmerRemove(ETimmerType area) { TheEvents().running.erase(area); }

// Ends an area and reports its time. With init it reports what an earlier run wrote to the Store,
// otherwise what this run has counted in memory.
void EventManager::EventTimmer(ETimmerType type, bool init) {
    Events& events = TheEvents();
    const Area& area = AreaOf(type);
    if (type == ETimmerType::Hotel) {
        int shown = init ? Marks().GetInt(SERVICES_SHOWN) : events.servicesShown;
        int finished = init ? Marks().GetInt(SERVICES_FINISHED) : events.servicesFinished;
        if (shown > 0) SDKManager::OnEventQv_ServiceCount(shown, finished);
        // Counters and marks are cleared together even when nothing was sent, so the next stay in
        // the hotel starts from 0 and the next start finds nothing to repeat.
        events.servicesShown = events.servicesFinished = 0;
        Marks().Delete(SERVICES_SHOWN);
        Marks().Delete(SERVICES_FINISHED);
    }
    // Null when the area is not running, which counts as 0 seconds below. The value is read before
    // TimmerRemove erases the entry.
    double* running = events.running.Get(type);
    double seconds = init && Marks().Has(area.key) ? Marks().GetFloat(area.key) : running ? *running : 0;
    if (seconds >= area.least) {
        // The hotel has its own event and keeps fractions of a second. The others send whole
        // seconds, cut and not rounded: 12.9 becomes 12.
        if (type == ETimmerType::Hotel) SDKManager::OnEventQv_Timmer(static_cast<float>(seconds));
        else SDKManager::OnEventQv_Array({{"event_name", "counting"}, {"target_key", area.target}, {"amount", static_cast<int>(seconds)}});
    }
    Marks().Delete(area.key);
    TimmerRemove(type);
}

static Action<int, const std::string&> TellDiamonds(const char* event) {
    // The lambda keeps the pointer and not a copy of the text, so event must outlive the
    // subscription, as the string literals passed below do.
    return {&TheEvents(), [event](int amount, const std::string& key) {
        SDKManager::OnEventQv_Array({{"event_name", event}, {"res_id", "diamond"}, {"res_evt_key", key}, {"amount", amount}});
    }};
}

void EventManager::GlobalTimmerInit() {
    // Reports the areas that were still running when the last run ended. It covers rows 1 to 6 of
    // AREAS and leaves out row 0, which has no key.
    for (int area = 1; area <= 6; ++area) EventTimmer(static_cast<ETimmerType>(area), true);
    Events& events = TheEvents();
    events.firstDay = Marks().GetFloat(FIRST_DAY);
    events.firstDaySinceWritten = 0;
    // Decided once at the start, so a run that begins on the first day keeps counting past its
    // end, up to 70 minutes of play.
    events.firstDayOver = !UserManager::UserData().InFirstDay();
    PropertyManager::DiamondsPaid().AddOnce(TellDiamonds("res_use"));
    PropertyManager::DiamondsGiven().AddOnce(TellDiamonds("res_get"));
    PropertyManager::TipsSpent().AddOnce({&events, [](int count) { UserTips(count); }});
    PropertyManager::StarLevelReached().AddOnce({&events, [](int level) {
        SDKManager::OnEvent_Qv_CommonDataRefreshStarLv();
        StarLv(level);
    }});
    // Dividing by 30.0 keeps the fraction: a count of 45 gives 1.5, where 30 would give 1.
    PropertyManager::ApSpent().AddOnce(
        {&events, [](int count) { SDKManager::OnEvent_UMeng_Property({"Level_unlock", count, count / 30.0}); }});
    UIPanelManager::I().onDepth.AddOnce({&events, [](const std::string& name, PanelLevel level, bool shown) {
        (shown ? SDKManager::OnEvent_Depth_PanelShow : SDKManager::OnEvent_Depth_PanelHide)(name, static_cast<int>(level));
    }});
}

// How long the player stays on the first day: told at 25 minutes and every 5 minutes up to 70.
static void CountFirstDay(Events& events, float delta) {
    static constexpr bool EventData::* MILESTONES[] = {
        &EventData::timmerOnline_25Min, &EventData::timmerOnline_30Min, &EventData::timmerOnline_35Min, &EventData::timmerOnline_40Min,
        &EventData::timmerOnline_45Min, &EventData::timmerOnline_50Min, &EventData::timmerOnline_55Min, &EventData::timmerOnline_60Min,
        &EventData::timmerOnline_65Min, &EventData::timmerOnline_70Min};
    if (events.firstDayOver) return;
    events.firstDay += delta;
    events.firstDaySinceWritten += delta;
    // Both the write and the milestones wait for this interval, so a milestone can be told about 5
    // seconds late.
    if (events.firstDaySinceWritten < WRITE_EVERY) return;
    events.firstDaySinceWritten = 0;
    Marks().SetFloat(FIRST_DAY, static_cast<float>(events.firstDay));
    for (int i = 0; i < static_cast<int>(std::size(MILESTONES)); ++i) {
        // Index 0 is 25 minutes, or 1500 seconds, and index 9 is 70 minutes, or 4200. The order of
        // MILESTONES has to match this formula.
        int minutes = 25 + 5 * i;
        // A time that has passed several untold milestones tells all of them in one pass, because
        // the loop goes on after each. The flag keeps a milestone from being told again in a later
        // run.
        if (EventManager::Data().*MILESTONES[i] || events.firstDay < minutes * 60) continue;
        SDKManager::OnEvent_Adjust(Settings::Get(fmt::format("adjust_online_{}", minutes)), true);
        EventManager::Change().*MILESTONES[i] = true;
    }
    // Set after the loop, so the 70 minute milestone is told before the counting stops for good.
    events.firstDayOver = events.firstDay >= 70 * 60;
}

void EventManager::TimmerAdd() {
    Events& events = TheEvents();
    float delta = Session::Get<Clock>().Delta();
    // Comes before the check for running areas, because the first day counts wherever the player
    // is.
    CountFirstDay(events, delta);
    if (events.running.empty()) return;
    events.sinceWritten += delta;
    // One decision for all areas, taken before the loop, so that they are written in the same call
    // and resetting sinceWritten does not skip the later ones.
    bool write = events.sinceWritten >= WRITE_EVERY;
    if (write) events.sinceWritten = 0;
    for (auto& [area, seconds] : events.running) {
        seconds += delta;
        if (!write) continue;
        Marks().SetFloat(AreaOf(area).key, static_cast<float>(seconds));
        if (area != ETimmerType::Hotel) continue;
        // Zero is not written, so after a restart a missing mark and a count of 0 mean the same to
        // EventTimmer.
        if (events.servicesShown > 0) Marks().SetInt(SERVICES_SHOWN, events.servicesShown);
        if (events.servicesFinished > 0) Marks().SetInt(SERVICES_FINISHED, events.servicesFinished);
    }
}

// ---- the rating ----

bool EventManager::ShowNewRate(int levelHighest) {
    // Both online switches must be on, and a confirmed rating ends the offers for good.
    if (!OnlineParamManager::Enable(ESettingMenu::Rate) || !OnlineParamManager::Enable(ESettingMenu::FeedBack) || Data().NewRateConfirm)
        return false;
    if (levelHighest > 12) {
        Change().RateLevel2 = true;
        // Takes the flag that Init raises and lowers it in one step, so above level 12 the panel
        // comes at most once for each time Init raised it. Level 6 does not touch the flag, and
        // levels up to 5 and from 7 to 12 offer nothing.
        if (!std::exchange(Change().RateDailyFlag, false)) return false;
    } else if (levelHighest != 6) {
        return false;
    }
    UIPanelManager::I().EnqueuePanelPop(NEW_RATE_PANEL);
    return true;
}
