#pragma once
#include "engine/draw/Image.h"
#include "framework/panels/MonoBase.h"
#include "framework/widgets/TextBlend.h"
#include "store/core/GoodsInfo.h"
#include "store/goods/Pieces.h"

namespace store {

bool DetectiveIsMan();

// One thing in a bag: its picture, and what the derived class says of it.
class BagContentView : public MonoBase {
public:
    using MonoBase::Init;
    void Init(ERewardType type, float value);

protected:
    virtual std::string Describe(ERewardType type, float value) const = 0;

private:
    Ref<Image> detailImg;
    Ref<TextBlend> detailText;
    std::vector<Picture> sprites;  // by ERewardType, but the last two are a man's outfit and a woman's
    FIELDS(BagContentView, detailImg, detailText, sprites)
};

// Small, with the amount alone: content/store/BagIcon.xml.
class NewStoreGizmos : public BagContentView {
    std::string Describe(ERewardType type, float value) const override;
    FIELDS(NewStoreGizmos)
};

// A row with a sentence: content/store/BagRow.xml.
class DetailPanelOption : public BagContentView {
    std::string Describe(ERewardType type, float value) const override;
    FIELDS(DetailPanelOption)
};

// Fills its node with all that is in a bag, and hides it for what is none.
class BagList : public Component {
public:
    void Show(const GoodsInfo& row);

private:
    Ref<BagContentView> original;
    Pieces<BagContentView> shown;
    FIELDS(BagList, original)
};

}  // namespace store
