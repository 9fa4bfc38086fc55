/*
 * Opens the star details on a tap, and picks the emblem and number that stand for the hotel's star
 * level.
 */
#include "hotel/house/building/lobby/StarSign.h"

#include "engine/text/Text.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/AudioManager.h"
#include "framework/player/PropertyManager.h"
#include "hotel/records/HotelCommon.h"
#include "hotel/records/HotelPanels.h"

namespace hotel {

COMPONENT(StarSign)

void StarSign::OnClick(const TouchEvent&) {
    AudioManager::PlayOnce(AudioCommon::hse_button);
    UIPanelManager::I().ShowPanel(STAR_DETAIL_PANEL);
}

void ShowStarLevel(const std::vector<Ref<Node>>& logos, const std::vector<Ref<Node>>& starLvs) {
    int level = PropertyManager::UserStarLv();
    // With 5 logos, level 3 shows logo 3, while level 7 stops at logo 4 and its label still reads
    // 7. The list must not be empty.
    size_t shown = std::min<size_t>(level, logos.size() - 1);
    for (size_t i = 0; i < logos.size(); ++i) {
        logos[i]->SetActive(i == shown);
        starLvs.at(i)->SetActive(i == shown);
    }
    starLvs[shown]->Get<Text>()->SetText(std::to_string(level));
}

}  // namespace hotel
