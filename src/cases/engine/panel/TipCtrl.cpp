/*
 * Chooses a hint in up to three passes over the asset's list, each used only when the one before
 * found nothing. Within a pass the earliest fitting entry wins, so the list's order is the
 * priority.
 */
#include "cases/engine/panel/TipCtrl.h"

#include <algorithm>

namespace cases {

void TipCtrl::Init(std::shared_ptr<const DecodeLevelSaveData> saved, std::shared_ptr<const TipAsset> asset) {
    CurLevelSaveData = std::move(saved);
    TipAsset_ = std::move(asset);
}

bool TipCtrl::Fits(const TipEntityAsset& hint) const {
    auto marked = [&](const std::string& mark) {
        const auto& marks = CurLevelSaveData->tipMarks;
        return std::find(marks.begin(), marks.end(), mark) != marks.end();
    };
    // The close mark outweighs the keys. A locked hint with keys a and b doesn't fit while only a
    // is marked.
    return !marked(hint.closeMark) && (!hint.isLock || std::all_of(hint.keyMarks.begin(), hint.keyMarks.end(), marked));
}

const TipEntityAsset* TipCtrl::PopTip(const std::string& focusKey, int room) const {
    if (!TipAsset_) return nullptr;
    auto first = [&](auto about) -> const TipEntityAsset* {
        for (const TipEntityAsset& hint : TipAsset_->Tips)
            if (about(hint) && Fits(hint)) return &hint;
        return nullptr;
    };
    // An empty key would match hints that have none.
    const TipEntityAsset* hint = focusKey.empty() ? nullptr : first([&](auto& hint) { return hint.focusKey == focusKey; });
    if (!hint) hint = first([&](auto& hint) { return hint.sceneID == room; });
    return hint ? hint : first([](auto&) { return true; });
}

}  // namespace cases
