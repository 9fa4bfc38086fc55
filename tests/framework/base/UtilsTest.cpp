/*
 * General helpers for versions, times, random draws, moves, goods and file hashes are called
 * directly and compared with fixed results. The fixture opens a session with a test clock first,
 * because the scene node the moves use belongs to it. Draws are checked by properties that hold
 * for whatever numbers come out, and moves by stepping the session frame by frame.
 */
#include <gtest/gtest.h>

#include "engine/base/Json.h"
#include "engine/base/Random.h"
#include "engine/base/Session.h"
#include "engine/scene/Scene.h"
#include "framework/base/Common.h"
#include "framework/base/DateTimeEx.h"
#include "framework/base/FileUtils.h"
#include "framework/base/GoodsTables.h"
#include "framework/base/Utils.h"
#include "helpers/TestFolder.h"

namespace {

class UtilsTest : public testing::Test {
protected:
    Session session{{.testClock = true}};
    Node& top = Session::Get<Scene>().On(Layer::top);
};

TEST_F(UtilsTest, VersionsCompareAsNumbers) {
    const std::tuple<const char*, const char*, int> cases[] = {
        {"1.8.13.0", "1.8.13", 0},  {"1.8.13.1", "1.8.13", 1}, {"1.8", "1.8.0.2", -1}, {"1.10", "1.9", 1}, {"", "1.0", 0},
        {"0.9.9.2", "0.9.9.10", -1}};
    for (auto& [a, b, result] : cases) EXPECT_EQ(Utils::CompareVersion(a, b), result) << a << " " << b;
}

TEST_F(UtilsTest, TimesAreWrittenByPattern) {
    // 26 hours, 3 minutes and 4 seconds: a pattern without days or hours drops them instead of
    // adding them to the next smaller unit.
    TimeSpan span{((26 * 60 + 3) * 60 + 4) * TimeSpan::SECOND};
    EXPECT_EQ(Utils::ToStringFormat(span, Common::DT_FORMAT_MINUTE), "03:04");
    EXPECT_EQ(Utils::ToStringFormat(span, Common::DT_FORMAT_HOUR), "02:03:04");
    EXPECT_EQ(Utils::ToStringFormat(span, Common::DT_FORMAT_HOUR_DAY), "01.02:03:04");
    EXPECT_EQ(Utils::ToStringFormat(DateTime::Of(2026, 3, 1), Common::DT_FORMAT_DAY), "2026/03/01");
    EXPECT_EQ(Utils::ToTimeSpan("nonsense").ticks, 0);
}

TEST_F(UtilsTest, RecordsKeepTimesAsTextAndOnceMore) {
    const DateTime day = DateTime::Of(2023, 6, 1, 14, 5, 9);
    const std::string both = R"({"str":"06/01/2023 14:05:09","DateTime":"2023-06-01T14:05:09"})";
    EXPECT_EQ(JsonUtils::ToJson(DateTimeEx(day)), both);
    EXPECT_EQ(JsonUtils::ToObject<DateTimeEx>(R"({"str":"06/01/2023 14:05:09"})"), day);
    // When the two forms disagree, the one under DateTime wins and the other is rewritten from it;
    // a record with only str is still read.
    EXPECT_EQ(JsonUtils::ToJson(JsonUtils::ToObject<DateTimeEx>(R"({"str":"01/01/2020 00:00:00","DateTime":"2023-06-01T14:05:09"})")),
              both);
    EXPECT_EQ(JsonUtils::ToObject<TimeSpanEx>(R"({"str":"1.02:03:04"})"), TimeSpan::Hours(26) + TimeSpan::Seconds(184));
}

TEST_F(UtilsTest, DrawsGoThroughEverythingBeforeAnythingRepeats) {
    std::set<int> seen;
    auto first = Utils::RandomNum(seen, 3, 5, false), second = Utils::RandomNum(seen, 3, 5, false);
    std::set<int> five(first.begin(), first.end());
    // Three numbers of the first draw and two of the second use up all five; the third of the
    // second draw already belongs to a new round, so it is left out.
    five.insert(second.begin(), second.begin() + 2);
    EXPECT_EQ(five.size(), 5u);
    EXPECT_EQ(Utils::RandomNum(7, 5, false).size(), 7u);
    EXPECT_EQ(Utils::RandomNum(2, 1, 0), 0);
    // The first argument is the number that must not come out, such as the one drawn last.
    for (int i = 0; i < 100; ++i) EXPECT_NE(Utils::RandomNum(2, 4, 0), 2);

    int wins[2] = {};
    for (int i = 0; i < 4000; ++i) ++wins[Utils::GetRandomByWeight(std::vector<int>{5, 10}, true)];
    // The weights stand one to two, yet the second has to win more than twice as often, and the
    // first at least once.
    EXPECT_GT(wins[1], wins[0] * 2);
    EXPECT_GT(wins[0], 0);
}

TEST_F(UtilsTest, DrawsFromOneThingOrNoneComeToAnEnd) {
    for (std::vector<int> list : {std::vector<int>{}, {7}, {1, 2, 3, 4}}) {
        auto before = list;
        Utils::ListRandom(list);
        EXPECT_TRUE(std::ranges::is_permutation(list, before));
    }
    // With no weight at all the last entry is taken; otherwise an entry of weight zero isn't
    // drawn. Lists of different length throw.
    EXPECT_EQ(Utils::GetRandomByWeightAbsolutely({"a", "b"}, {0, 0}), "b");
    for (int i = 0; i < 50; ++i) EXPECT_EQ(Utils::GetRandomByWeightAbsolutely({"a", "b", "c"}, {0, 3, 0}), "b");
    EXPECT_THROW(Utils::GetRandomByWeightAbsolutely({"a"}, {1, 2}), std::invalid_argument);
}

TEST_F(UtilsTest, MovesEndOnTheTargetWhereverItWentAndWithTheirModule) {
    Node *moving = top.AddChild(), *target = top.AddChild();
    int arrived = 0;
    Utils::MoveTo(ModuleType::Hotel, moving, target, 0.5f, {moving, [&] { ++arrived; }});
    // Half a second is about 30 frames, while the target runs 10 units a frame and goes on to 390.
    // The mover must follow it to about 300 and stay there once it has arrived.
    for (int i = 0; i < 40; ++i) {
        target->SetPosition({i * 10.0f, 5});
        session.Step();
    }
    EXPECT_EQ(arrived, 1);
    EXPECT_NEAR(moving->Position().x, 310, 30);

    Node* host = Utils::GetMono(ModuleType::Hotel);
    EXPECT_EQ(host, Utils::GetMono(ModuleType::Hotel));
    Utils::MoveTo(ModuleType::Hotel, moving, target, 0.1f, {moving, [&] { ++arrived; }});
    // The second move would take about 6 frames, so 20 frames without another arrival show that it
    // was stopped. The module's host can still be had afterwards.
    Utils::StopAllCoroutineWithType(ModuleType::Hotel);
    for (int i = 0; i < 20; ++i) session.Step();
    EXPECT_EQ(arrived, 1);
    EXPECT_NE(Utils::GetMono(ModuleType::Hotel), nullptr);
}

TEST_F(UtilsTest, GoodsNamesSkipTheEntryThatIsNoGoods) {
    EXPECT_STREQ(Common::GoodsName(Utils::Index(GoodsEnum::fur_lg)), "inapp_fur_lg");
    EXPECT_STREQ(Common::GoodsName(Utils::Index(GoodsEnum::fur_kb_1)), "inapp_fur_kb_1");
    EXPECT_STREQ(Common::GoodsName(Utils::Index(GoodsEnum::fur_sea_vip_3)), "inapp_fur_sea_vip_3");
    EXPECT_EQ(Utils::GetCount(GoodsEnum::coins_3), 12000);
    EXPECT_EQ(Utils::GetFurnitureSuitKey(GoodsEnum::fur_sea_vip_3), "Hotel_text_zsvip");
    // A value outside the enum falls back to a default key, and goods that aren't furniture have
    // an empty suit.
    EXPECT_EQ(Utils::GetFurnitureSuitKey(EFurniture(-1)), "Shop_text_furLG");
    EXPECT_STREQ(Common::FurnitureSuit(SuitOf(GoodsEnum::fur_sea_guest_3)).back(), "Sea_Bed_4");
    EXPECT_TRUE(Common::FurnitureSuit(SuitOf(GoodsEnum::coins_5)).empty());
}

TEST_F(UtilsTest, HashesCountWhatIsNotAsciiAsQuestionMarks) {
    EXPECT_EQ(FileUtils::GetHashFromData_SHA256("abc"), "ba7816bf8f01cfea414140de5dae2223b00361a396177a9cb410ff61f20015ad");
    // The two UTF-8 bytes of the last letter become one question mark, not two.
    EXPECT_EQ(FileUtils::GetHashFromData_SHA256("Zoë"), FileUtils::GetHashFromData_SHA256("Zo?"));
    TestFolder folder{{"photo", "abc"}};
    EXPECT_EQ(FileUtils::GetMD5HashFromFile(folder / "photo"), "900150983cd24fb0d6963f7d28e17f72");
    EXPECT_FALSE(FileUtils::GetMD5HashFromFile(folder / "none"));
}

}  // namespace
