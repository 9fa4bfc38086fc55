/*
 * Decides whether a survey is offered, finds its link and pays its reward. Init reads the campaign
 * from the online parameter at start-up; it is kept in the session beside the saved list of
 * rewarded ids. ShowPanel checks both before it queues the panel, and Reward adds the campaign's
 * id to the list, which closes that survey for good.
 */
#include "store/rewards/QuestionnaireManager.h"

#include <algorithm>

#include "doors/StorePanels.h"
#include "framework/base/Common.h"
#include "framework/base/Saved.h"
#include "framework/modules/StartUp.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/UserManager.h"
#include "platform/language/SystemLanguageExtend.h"
#include "store/core/Currency.h"
#include "store/rewards/Campaign.h"

namespace store {

namespace {

struct Survey {
    // Empty before Init, and after it when the parameter is missing or can't be read.
    std::optional<QuestionnaireData> config;
    Saved<QuestionData> record{Common::QuestionnaireSaveDataPath};

    // A campaign with a new id opens again for players who were rewarded for an earlier one.
    bool IsOpen() const { return config && config->switch_on && !std::ranges::count(record->ids, config->id); }
};
Survey& TheSurvey() { return Session::Get<Survey>(); }

// The counts serve as yes or no: a single match is enough.
bool Lists(const QuestionnaireData& config, QuestionnaireTrigger trigger, const std::string& value) {
    switch (trigger) {
        case QuestionnaireTrigger::chapter: return std::ranges::count(config.chapter, value);
        case QuestionnaireTrigger::decode: return std::ranges::count(config.decode, value);
        // Rooms are numbers in the campaign but arrive as text, so 12 is compared as "12".
        case QuestionnaireTrigger::hotel: return std::ranges::count(config.hotel, value, [](int room) { return std::to_string(room); });
    }
    return false;
}

}  // namespace

START_UP(questionnaire, QuestionnaireManager::Init())

void QuestionnaireManager::Init() { TheSurvey().config = ReadCampaign<QuestionnaireData>("Questionnaire"); }
const std::optional<QuestionnaireData>& QuestionnaireManager::Config() { return TheSurvey().config; }

bool QuestionnaireManager::ShowPanel(QuestionnaireTrigger trigger, const std::string& value, Action<> closed) {
    // Also makes sure that there is a campaign, which the lines below use unchecked.
    if (!TheSurvey().IsOpen()) return false;
    // Compares with the group the player is not in: an old player is refused showType 1, a new one
    // showType 2. With 3 or any other number, nobody is refused.
    bool isForOthers = Config()->showType == (UserManager::OldUser() ? FOR_NEW_PLAYERS : FOR_OLD_PLAYERS);
    if (isForOthers || !Lists(*Config(), trigger, value)) return false;
    UIPanelManager::I().EnqueuePanelPop(QUESTIONNAIRE_PANEL, std::move(closed));
    return true;
}

std::string QuestionnaireManager::Link() {
    // These are the keys of the campaign's url map, not standard language codes throughout:
    // Japanese is "jp" and Thai "thai". Two names may share a key, as "Chinese" and
    // "ChineseSimplified" do.
    constexpr std::pair<std::string_view, const char*> KEYS[] = {{"Arabic", "ar"},
                                                                 {"Chinese", "cn"},
                                                                 {"ChineseSimplified", "cn"},
                                                                 {"ChineseTraditional", "zh"},
                                                                 {"English", "en"},
                                                                 {"French", "fr"},
                                                                 {"German", "de"},
                                                                 {"Indonesian", "idn"},
                                                                 {"Italian", "it"},
                                                                 {"Japanese", "jp"},
                                                                 {"Korean", "ko"},
                                                                 {"Portuguese", "pt"},
                                                                 {"Russian", "ru"},
                                                                 {"Spanish", "es"},
                                                                 {"Thai", "thai"},
                                                                 {"Turkish", "tu"},
                                                                 {"Vietnamese", "vi"}};
    // No other language steps in: one that isn't listed, or has no url under its key, gets the
    // empty string.
    for (auto [language, key] : KEYS)
        if (language == UserManager::curLanguage().Name && Config() && Config()->url.contains(key)) return *Config()->url.Get(key);
    return "";
}

void QuestionnaireManager::Reward() {
    // Checked again here, so a second call for the same campaign pays nothing.
    if (!TheSurvey().IsOpen()) return;
    TheSurvey().record.Change().ids.push_back(Config()->id);
    const Currency& energy = *Currency::Of(EGoodsType::ap);
    energy.Add(Config()->reward);
    energy.Pop(Config()->reward);
}

}  // namespace store
