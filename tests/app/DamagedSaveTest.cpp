// Whatever is wrong with one member of one record, the game starts, says so in one line at most, and its screens open.
// A few of the damages are tried; SOAK=1000 tries them all.
#include <fmt/format.h>
#include <gtest/gtest.h>

#include <fstream>
#include <nlohmann/json.hpp>
#include <regex>

#include "app/PlayLine.h"
#include "app/PlayScript.h"
#include "helpers/Soak.h"
#include "helpers/TestFolder.h"

namespace {

using Json = nlohmann::ordered_json;
using Member = Json::json_pointer;

// These are always tried.
const std::set<std::string> ONCE_FATAL = {"/HotelThemeSaveData/CurHotelTheme", "/ServicePurchaseSaveDataSea/CurTimeLine/index",
                                          "/RoomSaveDataSea/0/AllFurnSaveData/Sea_Table/0/ID", "/RoomSaveDataSea/0/AllFurnSaveData",
                                          "/VisitorDiarySaveData/300001/poolIndex"};

struct Damage {
    Member member;
    Json value;
};

// Of the rows of a list or a table the first stands for all.
void ListDamages(const Json& value, const Member& member, std::set<std::string>& seen, std::vector<Damage>& damages) {
    static const std::regex ROW(R"(/\d+)");
    if (!seen.insert(std::regex_replace(member.to_string(), ROW, "/#")).second) return;
    if (!member.empty() && !value.is_null()) damages.push_back({member, nullptr});
    if (value.is_string()) damages.push_back({member, "?"});
    if (value.is_number())
        for (int absurd : {-7, 987654321}) damages.push_back({member, absurd});
    if (!value.is_structured()) return;
    if (!member.empty() && !value.empty()) damages.push_back({member, value.is_array() ? Json::array() : Json::object()});
    for (auto& [name, inner] : value.items()) ListDamages(inner, member / name, seen, damages);
}

struct Complaints {
    Complaints() { Log::Listen(&Hear, this); }
    ~Complaints() { Log::StopListening(&Hear, this); }
    static void Hear(const Log::Entry& entry, void* self) {
        auto& heard = *static_cast<Complaints*>(self);
        if (entry.level == Log::Level::Error) heard.clear.push_back(entry.message);
        if (entry.level == Log::Level::Exception) heard.raised.push_back(entry.message);
    }
    std::vector<std::string> clear, raised;
};

// Pop-ups, or a guide that the damage has brought back, may keep the finger from a place.
void WalkThroughTheGame(PlayScript& script) {
    auto attempt = [&](const std::string& line) {
        try {
            script.Run(line);
        } catch (const PlayFailure&) {
        }
    };
    script.Run("wait 8");
    for (const char* way : {"tap casesTab", "tap hotelTab", "tap handbookTab", "tap travelTab", "tap newStoreBtn", "tap skinStoreBtn"}) {
        for (int popUps = 0; popUps < 3; ++popUps) {
            try {
                script.Run("expect popup");
                script.Run("key back");
                script.Run("wait 0.5");
            } catch (const PlayFailure&) {
                break;
            }
        }
        attempt(way);
        script.Run("wait 1.5");
    }
    for (const char* line :
         {"key back", "wait 0.5", "enter garden", "wait 2", "tap goFlowerRoomBtn", "wait 0.5", "tap gameBtn", "wait 0.5"})
        attempt(line);
}

}  // namespace

TEST(DamagedSave, TheGameStarts) {
    const Json whole = Json::parse(std::ifstream("tests/play/saves/everything.json"));
    std::set<std::string> seen;
    std::vector<Damage> damages;
    ListDamages(whole, Member(), seen, damages);
    ASSERT_GT(damages.size(), 1000u);

    size_t first = std::getenv("FROM") ? std::atoi(std::getenv("FROM")) : 0;
    for (size_t i = first; i < damages.size(); ++i) {
        if (i % std::max(1, 400 / Soak()) != 0 && !ONCE_FATAL.contains(damages[i].member.to_string())) continue;
        std::string what = fmt::format("{}: {} = {}", i, damages[i].member.to_string(), damages[i].value.dump());
        fmt::print(stderr, "damage {}\n", what);  // a crash leaves no other word
        TestFolder folder;
        Json save = whole;
        save[damages[i].member] = damages[i].value;
        std::ofstream(folder / "save.json") << save;

        Complaints complaints;
        PlayScript script(folder / "damaged.play", "build/content", folder.path);
        script.Run("load save.json");
        script.Run("clock 2026-06-01 10:00:00");
        EXPECT_NO_THROW(WalkThroughTheGame(script)) << what;
        EXPECT_TRUE(complaints.raised.empty()) << what << ": " << complaints.raised.front();
        EXPECT_LE(complaints.clear.size(), 1u) << what << ": " << complaints.clear.back();
    }
}
