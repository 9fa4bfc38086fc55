/*
 * Answers a payment that falls short with a tip, a vibration and a sound. OfferCoins runs
 * RefuseCoins before it opens the store, so a change to that refusal reaches both.
 */
#include "hotel/economy/Refusal.h"

#include "framework/panels/UIPanelManager.h"
#include "framework/player/AudioManager.h"
#include "platform/language/I18n.h"

namespace hotel {

void RefuseCoins() {
    UIPanelManager::I().ShowTips(I18n::GetText("Hotel_text_nomoney"));
    Buzz();
}

void RefuseDiamonds() {
    UIPanelManager::I().ShowTips(I18n::GetText("Shop_text_noDiamond"));
    Buzz();
}

void OfferCoins() {
    RefuseCoins();
    UIPanelManager::I().ShowStorePanel(StoreType::Coins, true, true, {}, true);
}

void Buzz() {
    AudioManager::Vibrate();
    AudioManager::PlayOnce(AudioCommon::hse_noCoin);
}

}  // namespace hotel
