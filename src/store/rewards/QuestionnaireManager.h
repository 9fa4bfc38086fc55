#pragma once
#include <optional>
#include <string>
#include <vector>

#include "engine/base/Action.h"
#include "engine/base/Fields.h"
#include "engine/base/OrderedMap.h"

namespace store {

// The online parameter "Questionnaire".
struct QuestionnaireData {
    std::string id;
    int showType = 0;  // 1: new players, 2: old ones, else all
    bool switch_on = false;
    int reward = 0;  // energy
    // When it is offered: on opening these chapters, winning these cases, unlocking these rooms (counted from 1).
    std::vector<std::string> chapter, decode;
    std::vector<int> hotel;
    OrderedMap<std::string, std::string> url;  // by language: "en", "de", "ar"
    FIELDS(QuestionnaireData, id, showType, switch_on, reward, chapter, decode, hotel, url)
};

// Saved under "QuestionnaireSaveData".
struct QuestionData {
    std::vector<std::string> ids;  // that were rewarded
    FIELDS(QuestionData, ids)
};

enum class QuestionnaireTrigger { chapter, decode, hotel };

// Invites the player to a survey on the web, at the moments that its campaign names, until they have had its reward.
class QuestionnaireManager {
public:
    static void Init();
    static const std::optional<QuestionnaireData>& Config();

    // `value` is the chapter's id, the case's key or the room's number. False: it isn't offered, and `closed` won't run.
    static bool ShowPanel(QuestionnaireTrigger trigger, const std::string& value, Action<> closed = {});
    static std::string Link();  // in the player's language; empty when there is none
    static void Reward();       // once a campaign
};

}  // namespace store
