/*
 * Builds a still figure from one image per picture, at the places a layout gives. Begin puts away
 * the last drawing and sets the gender, layout and posture that the later steps read; AddBody and
 * AddItem then add images through CreateSkinUnit, and UnitSort settles which lies in front. Images
 * move between unitInfos, those shown, and idle_, those hidden and waiting for reuse.
 */
#include "dressup/figure/StillPicture.h"

#include "dressup/figure/SlotNames.h"
#include "dressup/outfit/SkinStoreResources.h"
#include "engine/base/Enum.h"
#include "framework/base/Utils.h"

namespace dressup {

void StillPicture::Clear() {
    // The list is emptied as it is read, so an image is never both shown and idle.
    for (SkinUnitIndexInfo& info : std::exchange(unitInfos, {})) {
        info.skinUnit->node->SetActive(false);
        idle_.push_back(info.skinUnit);
    }
}

void StillPicture::Begin(Gender gender, const SkinImageInfo& layout, std::string postureKey) {
    Clear();
    gender_ = gender;
    // Only a pointer is kept, so the layout must live as long as parts are being added.
    layout_ = &layout;
    postureKey_ = std::move(postureKey);
    unitCon->SetAngle(layout.containerZ);
}

void StillPicture::AddBody(PartEnum part, const std::string& skinColor) {
    // For zm and shenti the picture is "zm_shenti" and its place is found under "zm_shenti2".
    std::string name = NameOf(layout_->view) + "_" + NameOf(part);
    CreateSkinUnit(name, name + "2", skinColor, part, 0, true);
}

void StillPicture::AddItem(const CloakData& item, const std::string& skinColor) {
    for (const std::string& id : item.units)
        if (const PartModel* unit = SkinStoreResources::GetPartModel(gender_, id))
            for (const SkinSlot& slot : unit->slots)
                if (slot.view == layout_->view)
                    CreateSkinUnit(slot.texture, GetSkinUnitImageKey(slot.view, unit->part, slot.layer),
                                   item.part == ShopPart::lian ? skinColor : "", unit->part, slot.layer, false);
}

void StillPicture::CreateSkinUnit(const std::string& texture, const std::string& layoutKey, const std::string& tint, PartEnum part,
                                  int layer, bool isBody) {
    bool isCloseUp = layout_->view == ViewEnum::zm;
    Picture picture = isCloseUp ? SkinStoreResources::GetCloseUpSprite(texture) : SkinStoreResources::GetLevelSkinSprite(texture);
    // Leaves before an image is taken, so a missing picture uses up none.
    if (!picture) return;

    if (idle_.empty()) idle_.push_back(unitCon->AddChild()->Add<Image>());
    Ref<Image> unit = idle_.back();
    idle_.pop_back();
    unit->takesTouches = false;
    // A reused image still has its last look, so picture, colour, size, pivot, place and angle are
    // all set again.
    unit->SetPicture(picture);
    unit->SetColor(tint.empty() ? Color() : Utils::GetColor(tint));

    const SkinImagePos* found = layout_->pos.Get(layoutKey);
    // A picture the layout doesn't know is still shown, at the default place.
    SkinImagePos place = found ? *found : SkinImagePos();
    Node& image = *unit->node;
    image.SetName(texture);
    image.SetActive(true);
    // Close-up pictures are CLOSE_UP times larger than they are shown, so their size is divided to
    // match the layout.
    image.SetSize(picture->size / (isCloseUp ? SkinStoreResources::CLOSE_UP : 1));
    image.SetPivot(picture->pivot);
    image.SetAnchoredPosition({place.x, place.y});
    image.SetAngle(place.anglesZ);
    unitInfos.push_back({unit, part, layer, GetSkinUnitIndex(postureKey_, isBody, part, layer)});
}

void StillPicture::UnitSort() {
    std::ranges::stable_sort(unitInfos, {}, &SkinUnitIndexInfo::index);
    // Each image in turn becomes the first child, which reverses the order: indices 1, 5, 9 end as
    // children 9, 5, 1, and 1 is drawn last, in front. Between equal indices the one added earlier
    // lies in front.
    for (SkinUnitIndexInfo& info : unitInfos) info.skinUnit->node->SetAsFirst();
}

Image* StillPicture::UnitOf(PartEnum part, int layer) const {
    auto found = std::ranges::find_if(unitInfos, [&](auto& info) { return info.part == part && info.layer == layer; });
    return found == unitInfos.end() ? nullptr : found->skinUnit.Get();
}

}  // namespace dressup
