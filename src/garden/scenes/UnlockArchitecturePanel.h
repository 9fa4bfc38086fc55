#pragma once
#include "engine/base/Signal.h"
#include "engine/draw/Image.h"
#include "engine/text/Text.h"
#include "framework/panels/MonoBase.h"
#include "framework/widgets/ButtonPro.h"
#include "garden/model/GardenTables.h"

namespace garden {

// The pop-up over a site, inside the garden's main screen: what the item costs in coins and flowers, and the button that builds it.
class UnlockArchitecturePanel : public MonoBase {
public:
    void Woken() override;
    void Open(GardenItemType item);
    void ClosePanel();

    Signal<> onBuilt;

private:
    void ShowMaterials();
    void BuildingClick();
    void GoPlanting();

    Ref<ButtonPro> closePanel, buildingBtn, zsMakeUpBtn;
    Ref<Image> icon;
    std::vector<Ref<Image>> needIcon;  // each with its count below it
    Ref<Text> buildingTip, needTipTxt, zs_num, buildcoinNum;
    ArchitectureData shown;
    FIELDS(UnlockArchitecturePanel, closePanel, buildingBtn, zsMakeUpBtn, icon, needIcon, buildingTip, needTipTxt, zs_num, buildcoinNum)
};

}  // namespace garden
