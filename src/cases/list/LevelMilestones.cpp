/*
 * Turns the number of a case into attribution events. Begun and Solved choose one of three tables
 * and hand it to Tell, which looks for rows that fit the number, marks each as told in
 * EventManager's data and sends the token that the settings hold under the row's name. The mark is
 * what keeps a case that is played again from being counted twice.
 */
#include "cases/list/LevelMilestones.h"

#include <string>

#include "platform/services/EventManager.h"
#include "platform/services/SDKManager.h"
#include "platform/services/Settings.h"
#include "store/core/StoreRecords.h"

namespace cases {

namespace {

// One row of a table. The flag is a pointer to a member, so the single loop in Tell can test and
// set a different field of EventData for each row.
struct Milestone {
    int number;  // LAST: the last case, whatever its number
    bool EventData::* told;
    const char* name;            // of the event's token in the settings
    bool countsAdverts = false;  // a player who has watched many is told of as well
};
// Cases are numbered from 1, so -1 can't be mistaken for the number of one.
constexpr int LAST = -1, MANY_ADVERTS = 7;

constexpr Milestone BEGUN[] = {{1, &EventData::case_start_1, "case_start_1"},         {5, &EventData::case_start_5, "case_start_5"},
                               {10, &EventData::case_start_10, "case_start_10"},      {13, &EventData::case_start_13, "case_start_13"},
                               {16, &EventData::case_start_16, "case_start_16"},      {25, &EventData::case_start_25, "case_start_25"},
                               {35, &EventData::case_start_35, "case_start_35"},      {45, &EventData::case_start_45, "case_start_45"},
                               {LAST, &EventData::case_start_last, "case_start_last"}};
constexpr Milestone SOLVED[] = {{1, &EventData::case_end_1, "case_end_1"},          {5, &EventData::case_end_5, "case_end_5"},
                                {10, &EventData::case_end_10, "case_end_10", true}, {13, &EventData::case_end_13, "case_end_13", true},
                                {16, &EventData::case_end_16, "case_end_16"},       {20, &EventData::case_end_20, "case_end_20"},
                                {24, &EventData::case_end_24, "case_end_24"},       {25, &EventData::case_end_25, "case_end_25"},
                                {30, &EventData::case_end_30, "case_end_30"},       {35, &EventData::case_end_35, "case_end_35"},
                                {45, &EventData::case_end_45, "case_end_45"},       {LAST, &EventData::case_end_last, "case_end_last"}};
constexpr Milestone SOLVED_MURDER[] = {{1, &EventData::case_end_murder_1, "case_end_murder_1"},
                                       {2, &EventData::case_end_murder_2, "case_end_murder_2"},
                                       {3, &EventData::case_end_murder_3, "case_end_murder_3"},
                                       {5, &EventData::case_end_murder_5, "case_end_murder_5"},
                                       {LAST, &EventData::case_end_murder_last, "case_end_murder_last"}};

// More than one row can fit: when case 45 is begun and there are 45 cases, both case_start_45 and
// case_start_last are sent.
template <size_t N>
void Tell(const Milestone (&table)[N], int number, int count) {
    for (const Milestone& milestone : table) {
        if (milestone.number != number && !(milestone.number == LAST && number == count)) continue;
        // The exchange sets the flag and returns its old value. It has to come after the test of
        // the number, or rows that don't fit would be marked and never sent.
        if (std::exchange(EventManager::Change().*milestone.told, true)) continue;
        std::string token = std::string("adjust_") + milestone.name;
        // The adverts are counted only at the moment the case is first solved. With 7 or more, the
        // event with "_adverts" goes out in addition to the plain one; a player who reaches 7
        // later isn't told of afterwards.
        if (milestone.countsAdverts && store::StoreRecords::PurchasesTokenData().ADTIMES_ALL >= MANY_ADVERTS)
            SDKManager::OnEvent_Adjust(Settings::Get(token + "_adverts"), false);
        SDKManager::OnEvent_Adjust(Settings::Get(token), false);
    }
}

}  // namespace

void LevelMilestones::Begun(int number, int count) { Tell(BEGUN, number, count); }
void LevelMilestones::Solved(int number, int count, bool murder) {
    murder ? Tell(SOLVED_MURDER, number, count) : Tell(SOLVED, number, count);
}

}  // namespace cases
