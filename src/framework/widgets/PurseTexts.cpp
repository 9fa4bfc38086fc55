/*
 * Writes the player's present amounts into those texts that are set. Nothing here listens for
 * changes, so Refresh has to be called after them.
 */
#include "framework/widgets/PurseTexts.h"

#include "framework/player/PropertyManager.h"

void PurseTexts::Refresh() const {
    if (coins) coins->SetText(PropertyManager::ShownProfit().ToString());
    if (energy) energy->SetText(BigNum(PropertyManager::UserGetAP()).ToString());
    if (diamonds) diamonds->SetText(BigNum(PropertyManager::UserGetDiamond()).ToString());
    if (hints) hints->SetText(std::to_string(PropertyManager::UserGetTips()));
}
