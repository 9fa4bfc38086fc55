/*
 * Resets the node's scale, then places it by anchors and offsets.
 */
#include "framework/panels/MonoBase.h"

void MonoBase::InitLayout(Vec2 anchorMin, Vec2 anchorMax, Vec2 offsetMin, Vec2 offsetMax) {
    node->SetScale(1);
    node->SetAnchors(anchorMin, anchorMax);
    node->SetOffsets(offsetMin, offsetMax);
}
