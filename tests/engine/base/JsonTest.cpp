#include "engine/base/Json.h"

#include <gtest/gtest.h>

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
    auto hall = JsonUtils::ToObject<Hall>(R"({"seats":[null,{"guest":3},null],"boxes":{"1":null,"2":{}}})");
    EXPECT_EQ(JsonUtils::ToJson(hall), R"({"seats":[{"guest":3}],"boxes":{"2":{"guest":0}},"host":null,"extra":null})");
}

TEST(Json, ARawValueIsKeptAsItCameAndReadLater) {
    auto hall = JsonUtils::ToObject<Hall>(R"({"extra": {"guest": 7} })");
    EXPECT_EQ(hall.extra.text, R"({"guest": 7})");
    EXPECT_EQ(JsonUtils::ToObjectEx<Chair>(hall.extra).guest, 7);
    EXPECT_EQ(JsonUtils::ToObjectEx<int>(hall.extra), 0);
}

TEST(Json, AMisspeltMemberCanBeRefused) {
    Hall hall;
    EXPECT_THROW(ReadJson(R"({"seats":[{"geust":1}]})", &hall, TypeOf<Hall>(), UnknownMembers::refused), JsonError);
}

}  // namespace
