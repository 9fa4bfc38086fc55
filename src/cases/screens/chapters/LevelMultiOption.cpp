/*
 * Dresses a case option with its number, mask, colour and stamp. The base Init comes first,
 * because config and data are moved into it and read back through curData and levelData.
 */
#include "cases/screens/chapters/LevelMultiOption.h"

#include <fmt/format.h>

#include "framework/base/Common.h"
#include "framework/base/Utils.h"

namespace cases {

COMPONENT(LevelMultiOption)

void LevelMultiOption::Init(std::shared_ptr<LevelConfigAssetData> config, std::shared_ptr<LevelListData> data) {
    constexpr float MAX_SIZE = 410;
    LevelOption::Init(std::move(config), std::move(data));
    lvLabelText->SetText(fmt::format("{:02}", Number()));
    maskImg->SetPicture(curData->murderMask);
    maskImg->node->SetActive(bool(curData->murderMask));
    // The index wraps round, so the colours repeat when the cases outnumber them.
    waitImg->SetColor(Utils::GetColor(Common::MURDER_COLS[levelData->index_display % std::size(Common::MURDER_COLS)]));
    Picture stamp = Stamp();
    detailImg->node->SetActive(bool(stamp));
    // Keeps the stamp's proportions: 200 by 100 becomes 410 by 205.
    if (stamp) detailImg->node->SetSize({MAX_SIZE, MAX_SIZE * stamp->size.y / stamp->size.x});
}

void LevelMultiOption::RefreshData() {
    LevelOption::RefreshData();
    bgImg->SetActive(levelData->status == LevelStatus::lock);
    uIEffect->SetEnabled(levelData->status != LevelStatus::open);
}

}  // namespace cases
