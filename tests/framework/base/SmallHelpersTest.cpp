/*
 * Small helpers are checked by their visible result: the JSON text of a field, the lines a log
 * listener hears, and the yes or no of a setter that reports whether it changed anything. No
 * session is needed for them.
 */
#include <gtest/gtest.h>

#include "engine/base/Json.h"
#include "framework/base/NullIfEmpty.h"
#include "framework/base/SetPropertyUtilityExt.h"
#include "framework/base/ULog.h"

namespace {

using namespace SetPropertyUtilityExt;

struct Diary {
    NullIfEmpty<std::string> owner;
    std::string title;
    FIELDS(Diary, owner, title)
};

TEST(NullIfEmpty, ATextThatWasNeverSetIsSavedAsNothing) {
    EXPECT_EQ(JsonUtils::ToJson(Diary{}), R"({"owner":null,"title":""})");
    std::string saved = R"({"owner":"Nia","title":"2026"})";
    auto diary = JsonUtils::ToObject<Diary>(saved);
    EXPECT_EQ(JsonUtils::ToJson(diary), saved);
    // Null read into a filled object empties the field, so it doesn't keep "Nia".
    JsonUtils::ToObject(R"({"owner":null})", diary);
    EXPECT_EQ(diary.owner, "");
}

TEST(ULogTest, MarksItsLinesOnTheirLevel) {
    using Lines = std::vector<std::pair<Log::Level, std::string>>;
    Lines lines;
    // The listener captures nothing, so the list travels through the untyped pointer; the same
    // pair must be taken off again before the list dies.
    Log::Listener hear = [](const Log::Entry& entry, void* to) { static_cast<Lines*>(to)->emplace_back(entry.level, entry.message); };
    Log::Listen(hear, &lines);
    ULog::Log(7);
    ULog::Warning("{0} is no format here");
    ULog::Error(true);
    ULog::ErrorFormat("{1} of {0}", 9, "two");
    Log::StopListening(hear, &lines);
    using enum Log::Level;
    EXPECT_EQ(lines,
              (Lines{{Info, "[ULog] 7"}, {Warning, "[ULog] {0} is no format here"}, {Error, "[ULog] true"}, {Error, "[ULog] two of 9"}}));
}

TEST(SetPropertyTest, AColourChangesByItsNumbersOrByItsBytes) {
    // As bytes, 0.999 gives 254.7 and rounds to 255 like full alpha, while 0.99 gives 252; as
    // floats all three differ.
    const Color grey{0.4f, 0.4f, 0.4f, 1}, nearly = grey.WithAlpha(0.999f), clear = grey.WithAlpha(0.99f);
    Color color = grey;
    EXPECT_FALSE(SetColor(color, grey));
    EXPECT_FALSE(SetColor32(color, nearly));
    EXPECT_EQ(color, grey);
    EXPECT_TRUE(SetColor(color, nearly));
    EXPECT_EQ(color, nearly);
    EXPECT_TRUE(SetColor32(color, clear));
    EXPECT_EQ(color, clear);
}

TEST(SetPropertyTest, AnEqualObjectLeavesTheOldOneInPlace) {
    auto first = std::make_shared<int>(1);
    std::shared_ptr<int> held;
    EXPECT_FALSE(SetClass(held, nullptr));
    EXPECT_TRUE(SetClass(held, first));
    // Compares the numbers pointed to, not the pointers, so an equal new object is dropped.
    EXPECT_FALSE(SetClass(held, std::make_shared<int>(1)));
    EXPECT_EQ(held, first);
    EXPECT_TRUE(SetClass(held, std::make_shared<int>(2)));
    EXPECT_TRUE(SetClass(held, nullptr));
    EXPECT_EQ(held, nullptr);
}

}  // namespace
