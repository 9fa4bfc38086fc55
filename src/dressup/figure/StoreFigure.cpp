/*
 * Runs the dressing room's figure, whose skeleton already holds a skin for each item. SetGender
 * loads the skeleton and must come first, as dressing and playing both read it. UpdatePlayerSkin
 * lays the items' skins over the default one and tints face and bare body, and the idle methods
 * step through the skeleton's clips.
 */
#include "dressup/figure/StoreFigure.h"

#include "dressup/figure/SlotNames.h"
#include "dressup/outfit/SkinStoreManager.h"
#include "engine/draw/PictureTextures.h"
#include "framework/base/Utils.h"

namespace dressup {

COMPONENT(StoreFigure)

namespace {

// The bare skin: slot and key.
constexpr std::pair<const char*, const char*> CustomSlots[] = {
    {"zm_shenti", "zm_shenti2"},       {"zm_y_dabi", "zm_y_dabi"},     {"zm_y_datui", "zm_y_datui2"},     {"zm_y_jiao", "zm_y_jiao"},
    {"zm_y_shou", "zm_y_shou"},        {"zm_y_xiaobi", "zm_y_xiaobi"}, {"zm_y_xiaotui", "zm_y_xiaotui2"}, {"zm_z_dabi", "zm_z_dabi"},
    {"zm_z_datui", "zm_z_datui2"},     {"zm_z_jiao", "zm_z_jiao"},     {"zm_z_shou", "zm_z_shou"},        {"zm_z_xiaobi", "zm_z_xiaobi"},
    {"zm_z_xiaotui", "zm_z_xiaotui2"}, {"zm_tun", "zm_tun2"}};

// Works on a copy and sets it back, so only the given skin changes; a pair the skin lacks is
// passed over.
void Tint(Skin& skin, const std::string& slot, const std::string& key, Color color) {
    const Attachment* plain = skin.Get(slot, key);
    if (!plain) return;
    Attachment tinted = *plain;
    tinted.color = color;
    skin.Set(slot, key, tinted);
}

}  // namespace

// Gender::none gives the folder that holds both skeletons; any other gender but man gives the
// "nvmo" one.
std::string StoreFigure::Address(Gender gender) {
    std::string folder = "SkinResources/Spine/Store";
    return gender == Gender::none ? folder : folder + (gender == Gender::man ? "/nanmo_SkeletonData" : "/nvmo_SkeletonData");
}

void StoreFigure::SetGender(Gender value) {
    gender = value;
    skeleton->SetData(SkeletonAsset::Find(Address(gender)));
    if (!skeleton->data) throw std::runtime_error("The dressing room has no figure");

    std::vector<Picture> pictures;
    // Goes through all skins, not just the worn ones, so the pictures of clothes still to be tried
    // on are preloaded too.
    for (const ::SkinData& skin : skeleton->data->skins)
        for (const SkinEntry& entry : skin.entries) pictures.push_back(entry.attachment.picture);
    auto& textures = Session::Get<PictureTextures>();
    // Pages are kept in pages_ once each, though many pictures share one; calling again for
    // another gender adds to the list.
    for (Picture picture : pictures)
        if (auto page = textures.PageOf(picture); page && !std::ranges::count(pages_, page)) pages_.push_back(page);
    textures.Preload(pictures);
}

void StoreFigure::UpdatePlayerSkin(const SkinDic& outfit) {
    Color skinColor = Utils::GetColor(SkinStoreManager::SkinColorOf(gender, outfit));
    Skin characterSkin("player-skin");
    characterSkin.AddAll(*skeleton->data->FindSkin("default"));
    for (auto& [part, name] : outfit) {
        // skin_color is a tint without a skin of its own, so it must not reach GetFullSkinName. An
        // item unknown to the skeleton is skipped, and the default skin shows there.
        const ::SkinData* item = part == ShopPart::skin_color ? nullptr : skeleton->data->FindSkin(GetFullSkinName(part, name));
        if (!item) continue;
        characterSkin.AddAll(*item);
        if (part == ShopPart::lian)
            for (const SkinEntry& entry : item->entries) Tint(characterSkin, entry.slot, entry.key, skinColor);
    }
    // Follows the items, as tinting needs the entries to be in the composed skin already.
    for (auto [slot, key] : CustomSlots) Tint(characterSkin, slot, key, skinColor);
    skeleton->SetSkin(std::move(characterSkin));
}

void StoreFigure::PlayIdle() {
    std::vector<std::string> idleNames = skeleton->Animations();
    // The index only grows and is wrapped here: 5 with three clips plays number 2, counted from 0.
    // The check for an empty list also prevents a division by zero.
    if (!idleNames.empty()) skeleton->Play(idleNames[idleAnimIndex % idleNames.size()], true);
}

// Leaves the wrapping to PlayIdle, so the index stays usable when another gender's skeleton has a
// different number of clips.
void StoreFigure::PlayNextIdle() {
    ++idleAnimIndex;
    PlayIdle();
}

}  // namespace dressup
