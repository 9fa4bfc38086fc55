/*
 * Follows the shared furniture through its setup, play and clear steps and switches the effect
 * nodes with it: dark after setup, lit from play until clear.
 */
#include "hotel/themes/terror/TerrorPiece.h"

namespace hotel {

void TerrorPiece::InitDisplay(hotel::FurnitureType type, int seat) {
    ComplexFurniture::InitDisplay(type, seat);
    ShowEffects(false);
}

void TerrorPiece::PlayAnimation(bool newAction, int) {
    ComplexFurniture::PlayAnimation(newAction, 0);
    ShowEffects(true);
}

void TerrorPiece::AnimationClear(int) {
    ComplexFurniture::AnimationClear(0);
    ShowEffects(false);
}

void TerrorPiece::ShowEffects(bool inUse) {
    for (auto& effect : effectObjs) effect->SetActive(inUse);
}

}  // namespace hotel
