/*
 * Turns the contents of a bag into icons or rows. BagList asks the catalogue for pairs of type and
 * value, and takes one pooled view for each. The view sets its own picture, and leaves the words
 * to Describe, which one derived class answers with a bare amount and the other with a sentence.
 */
#include "store/goods/BagContentView.h"

#include "doors/Skin.h"
#include "framework/base/ABTestManager.h"
#include "framework/base/Extend.h"
#include "framework/modules/ModuleManager.h"
#include "platform/language/I18n.h"
#include "store/core/StoreCatalogue.h"

namespace store {

COMPONENT(NewStoreGizmos)
COMPONENT(DetailPanelOption)
COMPONENT(BagList)

bool DetectiveIsMan() { return ModuleManager::I().Invoke(MSG_Skin_Config).gender == 0; }

void BagContentView::Init(ERewardType type, float value) {
    // The value of `type` is the index of the picture, and a woman's outfit stands one place after
    // the man's, so the bool adds 1 for her.
    bool isDress = type == ERewardType::skin && !DetectiveIsMan();
    detailImg->SetPicture(sprites.at(static_cast<size_t>(type) + isDress));
    detailText->SetText(Describe(type, value));
}

std::string NewStoreGizmos::Describe(ERewardType type, float value) const {
    using CorvaneSDKTextUtils::Format;
    switch (type) {
        case ERewardType::serviceCar: return Format("+{0}", {Extend::ToPercent(value)});
        case ERewardType::offline: return I18n::GetFormattedText("Shop_text_hours", {value});
        // An outfit counts as one, whatever `value` holds.
        case ERewardType::skin: return "+1";
        case ERewardType::incentive: return "";
        default: return Format("+{0}", {value});
    }
}

std::string DetailPanelOption::Describe(ERewardType type, float value) const {
    switch (type) {
        case ERewardType::diamond: return I18n::GetFormattedText("Shop_diamondplus", {value});
        case ERewardType::tip: return I18n::GetFormattedText("Main_text_hint", {value});
        case ERewardType::ap: return I18n::GetFormattedText("Main_text_stamina", {value});
        case ERewardType::serviceCar: return I18n::GetFormattedText("Shop_vip_car", {Extend::ToPercent(value)});
        case ERewardType::offline: return I18n::GetFormattedText("Shop_vip_offline", {value});
        case ERewardType::incentive: return I18n::GetText(ABTestManager::Hotel_RES() ? "Shop_noad2" : "Shop_vip_ad");
        case ERewardType::skin: return I18n::GetText("Shop_vip_cloth");
        // A type without a sentence keeps its row and picture, but has an empty text; the icons
        // print a plain amount for it instead.
        default: return "";
    }
}

void BagList::Show(const GoodsInfo& row) {
    // The pieces of the row shown before go back first; otherwise a second Show would add to them.
    shown.ReturnAll();
    for (auto [type, value] : StoreCatalogue::GoodsBagInfoPair(row.id)) shown.Take(original, node).Init(type, value);
    node->SetActive(!shown.Live().empty());
}

}  // namespace store
