#pragma once
#include "dressup/outfit/CloakSaveData.h"
#include "engine/draw/Image.h"
#include "framework/panels/MonoBase.h"
#include "framework/widgets/ButtonPro.h"

namespace dressup {

// Base of the cells of an ItemGrid: one item, marked while the figure has it on.
class ItemCell : public MonoBase {
public:
    const CloakData* Data = nullptr;
    bool IsSelect = false;
    Action<const CloakData&> OnClick;

    virtual void Draw(Gender gender, const std::string& skinColor) = 0;
    virtual void RefreshUI(const CloakTryOnData& outfit);
    void Woken() override;

protected:
    Ref<Image> bgImg;
    Ref<Node> selectIcon, selectBorder;
    FIELDS(ItemCell, bgImg, selectIcon, selectBorder)
};

}  // namespace dressup
