#include "framework/player/UserManager.h"

#include "engine/base/Clock.h"
#include "engine/base/PlayCommand.h"
#include "engine/base/Session.h"
#include "engine/store/Store.h"
#include "framework/base/Common.h"
#include "framework/base/Saved.h"
#include "framework/base/Utils.h"
#include "framework/player/TutorialManager.h"
#include "platform/language/I18n.h"

namespace {

struct User {
    Saved<struct UserData> data{Common::UserDataPath};
    Saved<struct UserCompensateData> compensate{Common::UserCompensateData};
};
User& TheUser() { return Session::Get<User>(); }

constexpr const char* DELE_FILE_FLAG = "DeleFileFlag";  // in the save, until the hotel has deleted them

// What older versions left behind. Every update goes through here once.
void Migrate(struct UserData& data) {
    auto below = [&](const char* version) { return Utils::CompareVersion(data.version, version) < 0; };
    auto upTo = [&](const char* version) { return Utils::CompareVersion(data.version, version) <= 0; };
    auto clearHotel = [&](int flag) {
        Session::Get<Store>().SetInt(DELE_FILE_FLAG, flag);
        FileUtils::DeleteData(Common::ProfitSaveDataPath);
        TutorialManager::Reset_hotel();
    };
    data.boxReward = true;
    if (data.version.empty()) return;
    if (below(Common::VERSION_BOXREWARD)) data.boxReward = false;
    if (below(Common::VERSION_CLEAR_HOTEL)) {
        clearHotel(1);
    } else if (below(Common::VERSION_CLEAR_HOTEL_2)) {
        clearHotel(2);
        Session::Get<Store>().SetInt(TutorialManager::Compensate_Mark, 1);
    } else if (upTo(Common::VERSION_SERVICE_CAR)) {
        data.CompensateCar = data.CompensateSkin = true;
    } else if (upTo(Common::VERSION_SERVICE_SKIN)) {
        data.CompensateSkin = true;
    }
}

}  // namespace

const struct UserData& UserManager::UserData() { return *TheUser().data; }
struct UserData& UserManager::Change() { return TheUser().data.Change(); }
const struct UserCompensateData& UserManager::CompensateData() { return *TheUser().compensate; }
struct UserCompensateData& UserManager::ChangeCompensateData() { return TheUser().compensate.Change(); }

void UserManager::Init() {
    struct UserData& data = Change();
    if (data.curLanguageID < 0) data.curLanguageID = I18n::RequestSystemLanguage().Flag;
    const std::string flag = std::string("VersionFlagKey_") + Common::VERSION_CURRENT;
    if (auto& store = Session::Get<Store>(); !store.Has(flag)) {
        data.lastVersion = data.version;
        store.SetInt(flag, 1);
    }
    Migrate(data);
    data.version = Common::VERSION_CURRENT;
    data.SetDTMark();
}

const SystemLanguageExtend& UserManager::curLanguage() {
    const auto& language = SystemLanguageExtend::Of(UserData().curLanguageID);
    return I18n::Instance().CurrentHolder().DisplayLanguages.contains(language) ? language : SystemLanguageExtend::English;
}
void UserManager::SetLanguage(const SystemLanguageExtend& language) { Change().curLanguageID = language.Flag; }
bool UserManager::RTL() { return curLanguage() == SystemLanguageExtend::Arabic; }

bool UserManager::OldUser() { return !UserData().lastVersion.empty() && UserData().lastVersion != UserData().version; }
int UserManager::DeleFileFlag() { return Session::Get<Store>().GetInt(DELE_FILE_FLAG); }
void UserManager::ResetDeleFileFlag() { Session::Get<Store>().Delete(DELE_FILE_FLAG); }

void UserData::SetDTMark() {
    if (markDT.empty()) markDT = Now().ToMark();
}
DateTime UserData::GetDTMark() const { return markDT.empty() ? Now() : Utils::StringToDateTime(markDT); }
bool UserData::InTimmerMinutes(int minutes) const { return (Now() - GetDTMark()).TotalMinutes() <= minutes; }
bool UserData::InFirstDay() const { return Now().Date() == GetDTMark().Date(); }

// As the player does in the settings.
PLAY_COMMAND("language", "NAME", [](const PlayWords& words) {
    const auto& language = SystemLanguageExtend::CreateFrom(words.at(0), true);
    UserManager::SetLanguage(language);
    I18n::Instance().SetLocaleHolder(language, true);
})
