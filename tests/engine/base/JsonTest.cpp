/*
 * Shows how strictly JSON is read into records that hold pointers, optional values and raw text.
 * ToObject refuses a value of the wrong kind, while ReadWhatFits drops just that value and reports
 * it, so both run on the same texts.
 */
#include "engine/base/Json.h"

#include <gtest/gtest.h>

#include "engine/base/JsonRepair.h"

namespace {

struct Chair {
    int guest = 0;
    FIELDS(Chair, guest)
};
struct Hall {
    std::vector<std::shared_ptr<Chair>> seats;
    OrderedMap<int, std::shared_ptr<Chair>> boxes;
    std::optional<std::string> host;
    RawJson extra;
    FIELDS(Hall, seats, boxes, host, extra)
};

TEST(Json, ListsAndMapsOfRecordsHoldNoNullOne) {
    // Null entries vanish from the list and the map, while {} makes a Chair with its default guest
    // 0.
    auto hall = JsonUtils::ToObject<Hall>(R"({"seats":[null,{"guest":3},null],"boxes":{"1":null,"2":{}}})");
    EXPECT_EQ(JsonUtils::ToJson(hall), R"({"seats":[{"guest":3}],"boxes":{"2":{"guest":0}},"host":null,"extra":null})");
}

TEST(Json, ARawValueIsKeptAsItCameAndReadLater) {
    auto hall = JsonUtils::ToObject<Hall>(R"({"extra": {"guest": 7} })");
    // The spaces around the value are dropped, the one inside it stays.
    EXPECT_EQ(hall.extra.text, R"({"guest": 7})");
    EXPECT_EQ(JsonUtils::ToObjectEx<Chair>(hall.extra).guest, 7);
    EXPECT_EQ(JsonUtils::ToObjectEx<int>(hall.extra), 0);
}

TEST(Json, WhatDoesntFitCostsASaveOnlyThat) {
    struct Case {
        const char *saved, *read;
        size_t misfits;
    };
    for (auto [saved, read, misfits] :
         {Case{R"({"seats":[{"guest":"?"},5,{"guest":3}],"extra":1})",
               R"({"seats":[{"guest":0},{"guest":3}],"boxes":{},"host":null,"extra":1})", 2},
          {R"({"boxes":{"1":"?","x":{},"2":{"guest":[[1]]}},"extra":1})", R"({"seats":[],"boxes":{"2":{"guest":0}},"host":null,"extra":1})",
           3},
          {R"({"seats":{"a":1},"host":[],"extra":1})", R"({"seats":[],"boxes":{},"host":null,"extra":1})", 2}}) {
        Hall hall;
        EXPECT_EQ(ReadWhatFits(saved, &hall, TypeOf<Hall>()).size(), misfits) << saved;
        EXPECT_EQ(JsonUtils::ToJson(hall), read);
        EXPECT_THROW(JsonUtils::ToObject<Hall>(saved), JsonError);
    }
    Hall hall;
    // Leniency ends where the text itself is broken or its outermost value is no record.
    for (const char* broken : {R"({"seats":[{"guest":1})", R"({"seats":[{"guest":tru}]})", "7", ""})
        EXPECT_THROW(ReadWhatFits(broken, &hall, TypeOf<Hall>()), JsonError) << broken;
}

TEST(Json, AMisspeltMemberCanBeRefused) {
    Hall hall;
    EXPECT_THROW(ReadJson(R"({"seats":[{"geust":1}]})", &hall, TypeOf<Hall>(), UnknownMembers::refused), JsonError);
}

}  // namespace
