/*
 * Chooses the looks of the sea's scenery once, when a piece is made; its place and movement are
 * left to whoever made it. Only the coral has a tick, which hides it while it is out of view.
 */
#include "hotel/themes/sea/scene/SeaDecorations.h"

#include "engine/skeleton/Skeleton.h"
#include "framework/panels/UIPanelManager.h"
#include "hotel/house/simulation/Chance.h"

namespace hotel {

COMPONENT(SeaCoral)
COMPONENT(EffectBubble)
COMPONENT(EffectFish)

void SeaCoral::InitDisplay(int index) {
    for (int form = 0; form < std::ssize(coralObjs); ++form) coralObjs[form]->SetActive(form == index);
    // The ends lie in pairs: form 3 takes entries 6 and 7.
    bAnchor = bound.at(2 * index);
    tAnchor = bound.at(2 * index + 1);
}

void SeaCoral::OnUpdate() { node->SetActive(UIPanelManager::I().Visible(&*tAnchor, &*bAnchor)); }

void EffectBubble::InitDisplay(bool rising) {
    // The upper end of a whole-number range is left out, so a rising bubble gets picture 0 or 1.
    img->SetPicture(sprites.at(rising ? Chance().Range(0, 2) : 2));
    img->SetNativeSize();
    img->SetAlpha(rising ? 1 : Chance().Range(0.5f, 1.0f));
}

void EffectFish::InitDisplay(const std::string& anim, bool shadow) {
    skeleton->Play(anim, true);
    // A random starting time keeps fish with the same animation from moving in step.
    skeleton->SetTime(Chance().Range(0.0f, skeleton->DurationOf(anim)));
    if (shadow) skeleton->SetAlpha(Chance().Range(0.5f, 1.0f));
}

}  // namespace hotel
