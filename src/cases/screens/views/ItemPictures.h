#pragma once
#include <string>

#include "cases/engine/records/PckItem.h"

namespace cases {

// A picture of an item, clue or suspect of the running case; nullptr when the case has no template of that name.
PckItem* MakeItemPicture(const std::string& name, Node* parent);
// Centres it in a square of that size, raised by offY, behind the holder's other children.
void FitItemPicture(PckItem& picture, Node* holder, float size, float offY = 0, size_t siblingIndex = 0);
// Both, in place of the picture that was shown there before.
void ShowItemPicture(Ref<PckItem>& shown, const std::string& name, Node* holder, float size, float offY = 0);
void RemoveItemPicture(Ref<PckItem>& shown);

}  // namespace cases
