/*
 * Moves the guide on by setting flags in the tutorial data and sending Tutorial_nextStep with the
 * step's mode. Entered opens it, the wear step follows, and then PointAtNextButton leads to the
 * list of owned items and to the face. The flags are the only state, so each function decides from
 * them what is due.
 */
#include "dressup/screens/RoomGuide.h"

#include "doors/TutorialPanel.h"
#include "dressup/outfit/SkinStoreManager.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/TutorialManager.h"

namespace dressup::RoomGuide {
namespace {

const TutorialData& Shown() { return TutorialManager::Data(); }

void Advance(TutMode mode) { UIPanelManager::I().Notification(Tutorial_nextStep, Args{mode}); }

// Nobody has to wear the gift, a top, over one that they have bought.
bool WearsBoughtTop() {
    SkinStoreManager& wardrobe = SkinStoreManager::I();
    const std::string* top = wardrobe.Record().curSkinDic.Get(ShopPart::shenti);
    auto wasBought = [&](const std::string& name) {
        // A name without an item counts as not bought, as does one that costs nothing.
        const CloakData* item = wardrobe.Item(name);
        return item && item->costValue > 0;
    };
    // A suit is recorded apart from the single parts, so both places are checked.
    return wasBought(wardrobe.Record().suitSkinName) || (top && wasBought(*top));
}

}  // namespace

void Entered() {
    SkinStoreManager& wardrobe = SkinStoreManager::I();
    // The flag is cleared right away, so the rest runs once each time it is set.
    if (!wardrobe.Record().closeEnterStoreTur) return;
    wardrobe.SetCloseEnterStoreTur(false);
    bool nothingToGive = wardrobe.SetFreeSkinToOwns(false);
    // With nothing to give, or a bought top on, the wear step counts as done and WearIsDue stays
    // false.
    if (nothingToGive || WearsBoughtTop()) TutorialManager::Change().skin_wear = true;
    Advance(TutMode::skin_enter_store);
    // From here on ItemTried no longer takes its first branch, which asks for this flag to be
    // unset.
    TutorialManager::Change().skin_buy_notfree = true;
}

bool WearIsDue() { return Shown().skin_enter_store && !Shown().skin_wear; }

void PointAtNextButton(Node* mineButton, Node* modeButton) {
    if (!Shown().skin_wear) return;
    // One button at a time: the face is pointed at only once the owned list has been opened, and
    // nothing when both are done.
    if (!Shown().skin_store_mine) UIPanelManager::I().ShowPanel(TUTORIAL_PANEL, Args{TutMode::skin_store_mine, mineButton});
    else if (!Shown().skin_store_face) UIPanelManager::I().ShowPanel(TUTORIAL_PANEL, Args{TutMode::skin_store_face, modeButton});
}

void PointAtFreeItem(Node* cell, Node* saveButton) {
    if (cell) UIPanelManager::I().ShowPanel(TUTORIAL_PANEL, Args{TutMode::skin_wear, cell, saveButton});
}

// The hand goes on to the button that keeps what is tried on.
void ItemTried(Node* freeCell, Node* keepButton) {
    // Needs both nodes, the cell and the button; otherwise the step only advances if wearing is
    // due.
    if (!Shown().skin_buy_notfree && freeCell && keepButton) {
        PointAtFreeItem(freeCell, keepButton);
        Advance(TutMode::skin_wear);
    } else if (WearIsDue()) {
        Advance(TutMode::skin_wear);
    }
}

void ActionPressed() { Advance(TutMode::skin_wear); }

void MineOpened() {
    // Set before the notice goes out, so that whoever handles it finds the step done.
    TutorialManager::Change().skin_store_mine = true;
    Advance(TutMode::skin_store_mine);
}

void FaceOpened() {
    TutorialManager::Change().skin_store_face = true;
    Advance(TutMode::skin_store_face);
}

}  // namespace dressup::RoomGuide
