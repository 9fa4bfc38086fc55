/*
 * Checks the travel records and the composing of photos without running a game. The records are
 * read from text and written back, or read from dictionaries with one entry spoiled. The photo
 * tests call ComposePhoto with small hand-made tables and look at where the members stand and
 * which way they face.
 */
#include <gtest/gtest.h>

#include <set>

#include "engine/base/Session.h"
#include "travel/logic/PhotoComposer.h"
#include "travel/protocol/ToastData.h"

namespace travel {
namespace {

TEST(TravelRecords, APushMessageThatIsNotWholeIsDropped) {
    const StringDictNativeData::Dict whole{{"type", "t"},    {"action", "join"},  {"tid", "7"},
                                           {"ownerId", "u"}, {"ownerExtId", "1"}, {"createdAt", "1500"}};
    EXPECT_EQ(ToastData::Read(whole)->CreatedAt, 1500);
    // Each key is taken out in turn, from a fresh copy, so that a refusal can only come from that
    // one key.
    for (auto& [key, text] : whole) {
        auto lacking = whole;
        lacking.erase(key);
        EXPECT_FALSE(ToastData::Read(lacking)) << key;
    }
    // An empty time is accepted, though a missing one is not. Trailing letters are refused, and so
    // are twenty nines, which are more than 64 bits can hold.
    for (auto [time, isRead] : {std::pair("", true), {"12x", false}, {"99999999999999999999", false}}) {
        auto changed = whole;
        changed["createdAt"] = time;
        EXPECT_EQ(ToastData::Read(changed).has_value(), isRead) << time;
    }
}

// The stand-in backend shares these records with the game. So only the words themselves can tell that a name is wrong.
template <class T>
void ExpectOnTheWire(const std::string& json) {
    // The text has to come back letter for letter, so the order of the keys and the type of each
    // value count as well: an extId stays a string, a state a number.
    EXPECT_EQ(JsonUtils::ToJson(JsonUtils::ToObject<ServiceResult>(R"({"result":)" + json + "}").Value<T>()), json);
}

TEST(TravelRecords, AreSentInTheWordsThatTheBackendKnows) {
    ExpectOnTheWire<UserInfo>(R"({"uid":"u1","name":"Ada","state":1,"extId":"20000001"})");
    ExpectOnTheWire<std::vector<TeamInfo>>(
        R"([{"uid":"u1","tid":"123456","extId":"20000001","state":1,"mode":1,)"
        R"("passengers":[{"uid":"u2","extId":"20000002","name":"Ben"}],"configures":"https://store/photo","updatedAt":1700000000000}])");
    ExpectOnTheWire<DisplayData>(
        R"({"houseData":{"ownerUid":"u1","ownerRoleId":"20000001","mode":0,"PhotoWall":{"2":{"hash":"h1","captain":"u1",)"
        R"("roles":{"20000001":{"hash":"h2","gender":1,"skinInfo":{"3":"coat"},"poseID":4}},)"
        R"("roleAdjust":{"20000001":{"flip":true,"posOff":{"x":1.5,"y":-2.5},"rotate":3.5,"scale":0.5}},)"
        R"("baseTex":"Paris","timeMark":"03/01/2026 10:00:00","timeCold":3}}},)"
        R"("roleData":{"uid":"u1","roleId":"20000001","gender":1,"skinInfo":{"3":"coat"}}})");
}

TEST(TravelRecords, WhatIsTypedStaysOneStepOfAPath) {
    // Only the slash makes a new step, so the dots may stay once it has become %2F. The braces are
    // escaped too.
    EXPECT_EQ(Common::Path(Common::API_METHOD_TeamJoin, "u1", "../x?y={0}"), "travels/join/u1/..%2Fx%3Fy%3D%7B0%7D");
}

TEST(TravelPhotos, APairThatFacesEachOtherDoesSoMirroredToo) {
    Session session;
    ExtractPool drawn{.photoBase = {0, 0, 9}};
    std::set<std::string> onTheLeft;
    for (int i = 0; i < 40; ++i) {
        PhotoData photo = ComposePhoto({{"a", "1"}, {"b", "2"}}, {{"Paris"}}, {.double_ = {{5, -6}}, .doubleAdjust = {{0, 80, 0}}}, drawn);
        auto left = *photo.roleAdjust.begin(), right = *std::next(photo.roleAdjust.begin());
        // The entries do not come in the order of their places, so the one with the smaller x is
        // made the left one before the two are compared.
        if (left.second.posOff.x > right.second.posOff.x) std::swap(left, right);
        EXPECT_NEAR(right.second.posOff.x - left.second.posOff.x, 80, 0.01);
        EXPECT_FALSE(left.second.flip);
        EXPECT_TRUE(right.second.flip);
        onTheLeft.insert(left.first + "/" + std::to_string(photo.roles[left.first].poseID));
    }
    // Either member can stand on the left, in either pose, which makes four outcomes. Forty photos
    // are enough for all of them to turn up.
    EXPECT_EQ(onTheLeft, (std::set<std::string>{"1/3", "1/4", "2/3", "2/4"}));
    // There is one base, so the two surplus counts, 0 and 9, are gone, and the first went from 0
    // to 40, one for each photo.
    EXPECT_EQ(drawn.photoBase, std::vector{40});
}

// Roles and their places are kept by id, so the second member with id 1 must not leave an entry of
// its own behind.
TEST(TravelPhotos, TwoMembersWithOneIdAreShownOnce) {
    Session session;
    ExtractPool drawn;
    PhotoData photo = ComposePhoto({{"a", "1"}, {"b", "1"}}, {{"Paris"}}, {.double_ = {{5, -6}}, .doubleAdjust = {{0, 80, 0}}}, drawn);
    ASSERT_EQ(photo.roles.size(), 1u);
    EXPECT_EQ(photo.roleAdjust.size(), 1u);
}

}  // namespace
}  // namespace travel
