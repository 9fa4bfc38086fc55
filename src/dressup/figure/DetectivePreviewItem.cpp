/*
 * Draws the detective whole, as a head or in a travel pose, as a stack of still images. Each
 * Create chooses a layout and a posture key and leaves the rest to Draw, which lays down the body,
 * then the clothes, then sorts the stack. ShowMood works on a finished drawing, so a Create has to
 * come first.
 */
#include "dressup/figure/DetectivePreviewItem.h"

#include "dressup/figure/SlotNames.h"
#include "dressup/outfit/SkinStoreManager.h"
#include "dressup/outfit/SkinStoreResources.h"
#include "engine/base/Enum.h"

namespace dressup {

COMPONENT(DetectivePreviewItem)

void DetectivePreviewItem::Create(const SkinDic& outfit, Gender gender, ViewEnum view) {
    // Any view but bc takes the zm layout, while the posture key is still the view's own name, so
    // pass only zm or bc.
    auto* layoutOf = view == ViewEnum::bc ? SkinStoreResources::GetSkinImageBCInfo : SkinStoreResources::GetSkinImageZMInfo;
    Draw(outfit, gender, layoutOf(gender), NameOf(view), false);
}

void DetectivePreviewItem::CreateHead(const SkinDic& outfit, Gender gender) {
    Draw(outfit, gender, SkinStoreResources::GetSkinImageZMInfo(gender), "zm", true);
}

void DetectivePreviewItem::CreateTravel(const SkinDic& outfit, Gender gender, int posture) {
    // The number's text finds both the layout and the drawing order: posture 3 looks up "3" twice.
    std::string key = std::to_string(posture);
    Draw(outfit, gender, SkinStoreResources::GetSkinImageTravelInfo(gender, key), key, false);
}

void DetectivePreviewItem::Draw(const SkinDic& outfit, Gender gender, const SkinImageInfo* layout, const std::string& postureKey,
                                bool isHead) {
    using enum PartEnum;
    // Raised before Begin clears anything, so a failed call leaves the earlier picture standing.
    if (!layout) throw std::runtime_error("The detective has no pose " + postureKey);
    Begin(gender, *layout, postureKey);

    SkinDic worn = SkinStoreManager::Wearable(gender, outfit);
    const std::string& skinColor = SkinStoreManager::SkinColorOf(gender, worn);
    for (PartEnum part : {shenti, z_dabi, y_dabi}) AddBody(part, skinColor);
    if (isHead) {
        // A head has no lower body for these to lie on; worn is a copy, so the caller's outfit
        // keeps them.
        worn.erase(ShopPart::tun);
        worn.erase(ShopPart::xiezi);
    } else {
        for (PartEnum part : {tun, z_datui, y_datui, z_xiaotui, y_xiaotui, z_jiao, y_jiao, z_shou, y_shou, z_xiaobi, y_xiaobi})
            AddBody(part, skinColor);
    }
    for (auto& [part, name] : worn) AddItem(*SkinStoreResources::GetCloakData(gender, name), skinColor);
    UnitSort();
}

// Only the expression's picture is swapped, so without an expression in the drawing nothing
// happens. A mood "x" looks for "face_front_x" for a man and "face_front_lashes_x" otherwise;
// "plain" or a missing face leaves the image alone, and a new Create brings the own expression
// back.
void DetectivePreviewItem::ShowMood(const std::string& mood) {
    Image* expression = UnitOf(PartEnum::biaoqing, 0);
    Picture face = SkinStoreResources::GetCloseUpSprite((gender_ == Gender::man ? "face_front_" : "face_front_lashes_") + mood);
    if (expression && face && mood != "plain") expression->SetPicture(face);
}

}  // namespace dressup
