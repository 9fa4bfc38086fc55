#pragma once
#include "dressup/outfit/CloakData.h"
#include "dressup/outfit/PartModel.h"
#include "engine/draw/Image.h"
#include "framework/panels/MonoBase.h"

namespace dressup {

// Base of what shows the detective or their clothes without moving: a stack of images, one for each part. It keeps its images
// from picture to picture, so dressing it again makes none, and they go when it goes.
class StillPicture : public MonoBase {
public:
    void Clear();

protected:
    // A picture is drawn in this order. A tint is a colour's text; an empty one leaves the image as it is.
    void Begin(Gender gender, const SkinImageInfo& layout, std::string postureKey);
    void AddBody(PartEnum part, const std::string& skinColor);
    void AddItem(const CloakData& item, const std::string& skinColor);  // which only a face takes
    void UnitSort();

    Image* UnitOf(PartEnum part, int layer) const;  // nullptr when the picture has none there

    Ref<Node> unitCon;
    Gender gender_ = Gender::none;
    FIELDS(StillPicture, unitCon)

private:
    struct SkinUnitIndexInfo {
        Ref<Image> skinUnit;
        PartEnum part;
        int layer, index;
    };
    void CreateSkinUnit(const std::string& texture, const std::string& layoutKey, const std::string& tint, PartEnum part, int layer,
                        bool isBody);

    std::vector<SkinUnitIndexInfo> unitInfos;
    std::vector<Ref<Image>> idle_;
    const SkinImageInfo* layout_ = nullptr;
    std::string postureKey_;
};

}  // namespace dressup
