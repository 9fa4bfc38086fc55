/*
 * Tints the cell with its item's own storeColor; Draw's two arguments are ignored.
 */
#include "dressup/screens/CloakRoomColorItem.h"

#include "framework/base/Utils.h"

namespace dressup {

COMPONENT(CloakRoomColorItem)

void CloakRoomColorItem::Draw(Gender, const std::string&) { bgImg->SetColor(Utils::GetColor(Data->storeColor)); }

}  // namespace dressup
