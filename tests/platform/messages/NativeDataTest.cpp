/*
 * Fixes the bytes that ToNativeData writes for each kind of record, reads them back with
 * FromNativeData and then tries damaged bytes. Numbers have their lowest byte first, texts and
 * lists begin with a length of four bytes, and a nested record follows a byte that says whether it
 * is there. Hex turns a record into text, so that expected bytes can be written out and records
 * compared. Damaged input may give a record or throw std::out_of_range, but nothing else.
 */
#include "platform/messages/NativeData.h"

#include <gtest/gtest.h>

#include "engine/base/Random.h"
#include "engine/base/Session.h"
#include "platform/messages/NativeRecords.h"

namespace {

// Mixes number widths, lists and nested records in one record. The bytes follow the order in
// FIELDS, so moving a name there shifts everything behind it.
struct Floor {
    int64_t coins = 0;
    uint8_t level = 0;
    bool open = false;
    float speed = 0;
    std::vector<StringNativeData> names;
    std::vector<std::optional<IntNativeData>> rooms;
    BoolNativeData lit;
    FIELDS(Floor, coins, level, open, speed, names, rooms, lit)
};

template <class T>
std::string Hex(const T& record) {
    std::string hex;
    // Writes the upper half of each byte first, in capitals, as the expected texts have it: 75
    // becomes "4B".
    for (uint8_t byte : ToNativeData(record)) hex += "0123456789ABCDEF"[byte >> 4], hex += "0123456789ABCDEF"[byte & 15];
    return hex;
}

}  // namespace

TEST(NativeData, BytesOfEachKind) {
    EXPECT_EQ(Hex(StringNativeData{"abc"}), "03000000616263");
    // An absent text has the length -1, an empty one the length 0, so the two stay apart.
    EXPECT_EQ(Hex(StringNativeData{}), "FFFFFFFF");
    EXPECT_EQ(Hex(StringNativeData{""}), "00000000");
    EXPECT_EQ(Hex(IntNativeData{-2}), "FEFFFFFF");
    EXPECT_EQ(Hex(FloatNativeData{1}), "0000803F");
    EXPECT_EQ(Hex(OnEventPlusNativeData{EventPlatform::UMeng, "x", {}}),
              "04000000"
              "0100000078"
              "00");
    // The dictionary is there but holds nothing: the byte 01 is followed by the count -1. Above,
    // the missing record is the single byte 00.
    EXPECT_EQ(Hex(OnEventPlusNativeData{EventPlatform::UMeng, "x", StringDictNativeData{}}),
              "04000000"
              "0100000078"
              "01FFFFFFFF");
    EXPECT_EQ(Hex(StringDictNativeData{{{{"k", "v"}, {"n", {}}}}}),
              "02000000"
              "01"
              "010000006B"
              "0100000076"
              "01"
              "010000006E"
              "FFFFFFFF");
    // The value fills one of three slots. The others still take their bytes, an absent text as
    // FFFFFFFF and a zero at the end.
    EXPECT_EQ(Hex(DictNativeData{{{{"k", 5}}}}),
              "01000000"
              "01"
              "010000006B"
              "01000000"
              "FFFFFFFF"
              "05000000"
              "00000000");
    // The first of the two rooms is absent and takes only the byte 00, while the second is 01 and
    // then its number 3.
    EXPECT_EQ(Hex(Floor{1, 7, true, 0, {{"a"}}, {{}, IntNativeData{3}}, {true}}),
              "0100000000000000"
              "07"
              "01"
              "00000000"
              "01000000"
              "01"
              "0100000061"
              "02000000"
              "00"
              "0103000000"
              "01"
              "01");
}

TEST(NativeData, ReadsWhatItWrote) {
    // 1ll << 40 needs more than 32 bits, so coins cut to four bytes would come back as 0.
    Floor floor{1ll << 40, 200, true, 2.5f, {{"Lobby"}, {}}, {IntNativeData{1}, {}}, {true}};
    EXPECT_EQ(Hex(FromNativeData<Floor>(ToNativeData(floor))), Hex(floor));
    EXPECT_FALSE(FromNativeData<StringNativeData>(ToNativeData(StringNativeData{})).Data);
    EXPECT_EQ(FromNativeData<StringNativeData>(ToNativeData(StringNativeData{""})).Data, "");
    EXPECT_FALSE(FromNativeData<StringDictNativeData>(ToNativeData(StringDictNativeData{})).Data);
    EXPECT_EQ(FromNativeData<StringDictNativeData>(ToNativeData(StringDictNativeData{{{}}})).Data->size(), 0u);
    EXPECT_TRUE(FromNativeData<BoolNativeData>(Bytes{2}).Data);
}

TEST(NativeData, DamagedBytes) {
    EXPECT_THROW(FromNativeData<IntNativeData>(Bytes{1, 2, 3}), std::out_of_range);
    EXPECT_THROW(FromNativeData<BoolNativeData>(Bytes{}), std::out_of_range);
    // A text whose length is itself cut off reads as absent, while a number that is cut off
    // throws.
    EXPECT_FALSE(FromNativeData<StringNativeData>(Bytes{1, 0, 0}).Data);
    // A nested record at the very end is absent.
    EXPECT_FALSE(FromNativeData<OnEventPlusNativeData>(Bytes{1, 0, 0, 0, 0, 0, 0, 0}).Data);
    // A text that would be longer than what is left is empty, and what follows begins right after its length.
    auto event = FromNativeData<OnEventPlusNativeData>(Bytes{1, 0, 0, 0, 99, 0, 0, 0, 1, 0, 0, 0, 0});
    // The length 99 exceeds the five bytes left, so the name is empty. The next byte, 1, says that
    // the dictionary is there, and the four zeros are its count.
    EXPECT_EQ(event.Name, "");
    EXPECT_TRUE(event.Data && event.Data->Data);
    // Two thousand million elements in no bytes.
    EXPECT_THROW(FromNativeData<DictNativeData>(Bytes{255, 255, 255, 127, 0, 0}), std::out_of_range);
}

TEST(NativeData, AnythingIsReadOrRefused) {
    Session session;
    auto& random = Session::Get<Random>();
    Floor floor{5, 6, true, 7, {{"one"}, {"two"}}, {IntNativeData{1}, {}}, {true}};
    DictNativeData dict{{{{"k", "value"}, {"n", 5}, {"f", 1.5f}}}};
    // Reads the bytes as four kinds of record, not just the one that wrote them. The results don't
    // matter: an exception other than std::out_of_range escapes and fails the test.
    auto read = [](const Bytes& bytes) {
        auto tryAs = [&](auto record) {
            try {
                FromNativeData<decltype(record)>(bytes);
            } catch (const std::out_of_range&) {
            }
        };
        tryAs(Floor()), tryAs(DictNativeData()), tryAs(StringDictNativeData()), tryAs(OnEventPlusNativeData());
    };
    for (const Bytes& whole : {ToNativeData(floor), ToNativeData(dict)}) {
        // Cuts the record at each length short of the whole, so each field meets the end of the
        // bytes at some point.
        for (size_t length = 0; length < whole.size(); ++length) read(Bytes(whole.begin(), whole.begin() + length));
        for (int i = 0; i < 3000; ++i) {
            Bytes bytes = whole;
            for (int changes = random.Range(1, 6); changes--;) bytes[random.Range(0, int(bytes.size()))] = uint8_t(random.Next() >> 32);
            read(bytes);
        }
    }
}
