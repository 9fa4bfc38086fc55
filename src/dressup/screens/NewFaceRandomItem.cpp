/*
 * Puts together a suggested head, from a fixed table for the early presses and by lot afterwards,
 * and keeps it in skinDic for the set-up to copy.
 */
#include "dressup/screens/NewFaceRandomItem.h"

#include <fmt/format.h>

#include "dressup/outfit/SkinStoreManager.h"
#include "engine/base/Random.h"
#include "framework/base/Utils.h"

namespace dressup {

COMPONENT(NewFaceRandomItem)

namespace {

struct Target {
    int lian[2], biaoqing[2];  // of the man and the woman
    int color[3];              // of each head
};
// One entry for each press. Press 1 for the first gender and head index 2 gives lian_001,
// biaoqing_012 and skinColor_003.
constexpr Target TARGETS[] = {{{1, 1}, {1, 1}, {1, 4, 6}}, {{1, 4}, {12, 7}, {5, 7, 3}}, {{1, 1}, {4, 9}, {2, 5, 4}}};

SkinDic TargetHead(Gender gender, int headIndex, const Target& target) {
    // Used as an index into arrays of two, so the gender must be chosen by now; Gender::none won't
    // do.
    int who = static_cast<int>(gender);
    return {{ShopPart::lian, fmt::format("lian_{:03}", target.lian[who])},
            {ShopPart::biaoqing, fmt::format("biaoqing_{:03}", target.biaoqing[who])},
            {ShopPart::skin_color, fmt::format("skinColor_{:03}", target.color[headIndex])}};
}

// Each part is drawn on its own, so two heads of one press may share parts.
SkinDic RandomHead(Gender gender) {
    SkinDic head;
    for (ShopPart part : {ShopPart::lian, ShopPart::biaoqing, ShopPart::skin_color}) {
        auto items = SkinStoreManager::I().GetAllCloakDatas(gender, part);
        head[part] = items.at(Session::Get<Random>().Range(0, static_cast<int>(items.size())))->skinName;
    }
    return head;
}

}  // namespace

void NewFaceRandomItem::Suggest(Gender gender, int headIndex, int press) {
    // Presses 0 to 2 use the table, and from 3 on the lot decides.
    skinDic = press < std::ssize(TARGETS) ? TargetHead(gender, headIndex, TARGETS[press]) : RandomHead(gender);
    // Added before the preview is made, which reads it, and so that choosing this head also resets
    // the hair.
    skinDic[ShopPart::toufa] = SkinStoreManager::GetPartDefaultSkinName(gender, ShopPart::toufa);
    previewItem->Create({skinDic[ShopPart::toufa], skinDic[ShopPart::lian], skinDic[ShopPart::biaoqing]}, gender,
                        SkinStoreManager::SkinColorOf(gender, skinDic));
    // A new head starts unmarked, or a tap on it would be ignored as already chosen.
    SetSelected(false);
}

void NewFaceRandomItem::SetSelected(bool selected) {
    constexpr const char *SELECT_COLOR = "#FFD100", *UNSELECT_COLOR = "#FFFFFF";
    isSelect = selected;
    bgImg->SetColor(Utils::GetColor(selected ? SELECT_COLOR : UNSELECT_COLOR));
}

}  // namespace dressup
