#pragma once
#include "engine/base/Fields.h"

// How the outside world answers, from the settings file.
struct AgentSettings {
    OrderedMap<std::string, std::string> parameters;   // online parameters
    OrderedMap<std::string, std::string> experiments;  // the player's group in each
    std::string channel = "desktop";
    int safeTop = 28, safeBottom = 0;  // pixels; the top bar's shadow may reach into 28 of them

    // Pages of the web; empty: there is none yet.
    std::string gamePage, feedbackPage, privacyPage, termsPage;

    // A login's user and token; without a user every login fails.
    std::string user = "desktop", token = "desktop";
    FIELDS(AgentSettings, parameters, experiments, channel, safeTop, safeBottom, gamePage, feedbackPage, privacyPage, termsPage, user,
           token)
};
