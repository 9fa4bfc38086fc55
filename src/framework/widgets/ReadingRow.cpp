/*
 * Mirrors the row when the reading direction differs from the one it was last laid out for, by its
 * LayoutGroup if there is one, or else child by child.
 */
#include "framework/widgets/ReadingRow.h"

#include <utility>

#include "engine/scene/LayoutGroup.h"
#include "engine/scene/Node.h"
#include "framework/player/UserManager.h"

COMPONENT(ReadingRow)

static void ToOtherSide(Node& part) {
    Vec2 min = part.AnchorMin(), max = part.AnchorMax(), pivot = part.Pivot(), at = part.AnchoredPosition();
    // Min and max trade places so that min stays the smaller: 0 to 0.3 becomes 0.7 to 1.
    part.SetAnchors({1 - max.x, min.y}, {1 - min.x, max.y});
    part.SetPivot({1 - pivot.x, pivot.y});
    part.SetAnchoredX(-at.x);
}

void ReadingRow::FollowLanguage() {
    // Mirroring twice would undo itself, so it happens on a change alone.
    if (std::exchange(mirrored, UserManager::RTL()) == UserManager::RTL()) return;
    if (auto* group = node->Get<LayoutGroup>()) return group->fromRight = mirrored, group->Rebuild();
    for (Node* part : node->Children()) ToOtherSide(*part);
}
