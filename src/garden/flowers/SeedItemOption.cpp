/*
 * Fills a list by cloning a template entry once for each kind. FillList empties the list, then
 * Show sets the picture, count and name of each clone; the count is not refreshed later, so the
 * list has to be filled again after a change.
 */
#include "garden/flowers/SeedItemOption.h"

#include "garden/model/FPgameManager.h"
#include "garden/model/FlowerRoomManager.h"
#include "garden/model/GardenCommon.h"
#include "garden/model/GardenResources.h"

namespace garden {

COMPONENT(SeedItemOption)

void SeedItemOption::FillList(Node& list, const std::vector<FPitem>& kinds, bool isFlower, Action<FPitem> chosen) const {
    // Keep the template itself outside this list, whose children are all destroyed here.
    list.DestroyChildren();
    for (FPitem kind : kinds) {
        auto* entry = node->Clone(&list)->Get<SeedItemOption>();
        entry->Show(kind, isFlower);
        // The lambda holds its own copies of chosen and kind, so it outlives this call.
        if (chosen) entry->zhongzhiBtn->onClick.Add({entry, [=] { chosen(kind); }});
        else entry->node->SetTouchable(false);
    }
}

void SeedItemOption::Show(FPitem kind, bool isFlower) {
    auto& tables = GardenResources::I();
    int count = isFlower ? FlowerRoomManager::I().GetFruitNum(kind) : FPgameManager::I().GetSeedNum_Back(kind);
    node->SetName(NameOf(kind));
    node->SetActive(true);
    node->Get<Image>()->SetPicture(count > 0 ? stocked : lacking);
    icon->SetPicture(isFlower ? tables.FlowerPicture(kind) : tables.ItemPicture(kind));
    seedNum->SetText(std::to_string(count));
    if (auto* flower = tables.GetFlowerData(kind)) btnTxt->SetText(Words(isFlower ? flower->Name : flower->FruitName));
    if (auto* fertiliser = tables.GetFeiLiaoData(kind)) btnTxt->SetText(Words(fertiliser->Name));
}

}  // namespace garden
