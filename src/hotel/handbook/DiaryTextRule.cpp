#include "engine/assets/Assets.h"
#include "framework/assets/ContentRules.h"
#include "hotel/economy/QueueTable.h"
#include "hotel/records/VisitorDiary.h"
#include "platform/language/I18n.h"

namespace hotel {

namespace {

// A text that a package lacks reads as empty, so the game itself would show a blank page without a word.
void EveryDiaryIsWritten(const std::string& address) {
    auto& assets = Session::Get<Assets>();
    auto package = assets.Get<TextPackage>("Hotel_Common/Config/Language_Diary");
    if (!package) return Log::Error("The diaries have no texts");
    TextHolder texts(package);
    auto diaries = JsonUtils::ToObject<std::vector<VisitorDiaryData>>(assets.Get<JsonTable>(address)->bytes);
    for (auto& [language, name] : texts.DisplayLanguages)
        for (auto& diary : diaries) {
            std::vector keys{diary.des, diary.nicknameText, diary.storyText};
            for (auto& entry : diary.diaryDetails) keys.push_back(entry.diaryText);
            for (auto& key : keys)
                if (auto* text = texts.FindText(key, language); !text || !*text) Log::Error("In " + name + " there is no text " + key);
        }
}

}  // namespace

CONTENT_RULE("Hotel_Common/Config/VisitorDiaryData", &EveryDiaryIsWritten)

}  // namespace hotel
