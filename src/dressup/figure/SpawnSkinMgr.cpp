/*
 * Composes one skin for a walking figure out of the bare skeleton and the pictures of the worn
 * items. Replace runs it all: it fits the skeleton to the gender, lets PutOn fill slots item by
 * item, has FinishOtherSlots deal with the rest, and hands the skin over. The set of replaced
 * slots links these steps, so the items must come first. The variant is consulted throughout, for
 * tints as well as for what is left out.
 */
#include "dressup/figure/SpawnSkinMgr.h"

#include "dressup/figure/SlotNames.h"
#include "dressup/outfit/SkinStoreManager.h"
#include "dressup/outfit/SkinStoreResources.h"
#include "engine/skeleton/Skeleton.h"
#include "framework/base/Utils.h"

namespace dressup {
namespace {

constexpr const char* LIAN_ZOMBIE = "lian_zombie";
// Alpha 0 hides a picture while its attachment stays in the slot.
constexpr Color UNSEEN{1, 1, 1, 0};

bool Names(std::string_view slot, std::string_view word) { return slot.find(word) != slot.npos; }

// Judges by the word after the last underscore of the slot's attachment: "zm_z_jiao" gives "jiao".
// Without an underscore rfind gives npos, and adding 1 wraps to 0, so the whole name is compared.
bool IsDressable(const SlotData& slot) {
    constexpr std::string_view ALL_SLOTS[] = {"toufa", "biaoqing", "lian",   "xiaotui", "jiao", "datui",
                                              "dabi",  "shou",     "xiaobi", "shenti",  "tun"};
    return std::ranges::count(ALL_SLOTS, slot.attachment.substr(slot.attachment.rfind('_') + 1));
}

// It lies over or under the bare body.
bool IsExtra(std::string_view slot) { return slot.ends_with('2') || Names(slot, "_q1") || Names(slot, "_h1"); }

}  // namespace

void SpawnSkinMgr::Replace(Skeleton& figure, Gender gender, const SkinDic& outfit, Variant variant) {
    SkeletonAsset bare = SkinStoreResources::GetDetectiveLevelAsset(gender);
    if (!bare) throw std::runtime_error("The detective has no skeleton");
    // Data is set only when it differs, so a figure that already has this skeleton is just dressed
    // again.
    if (figure.data != bare) figure.SetData(bare);
    // Returns before the variant is looked at, so hiding and zombie have no effect on an empty
    // outfit.
    if (outfit.empty()) return figure.SetSkin(Skin());

    SkinDic worn = SkinStoreManager::Wearable(gender, outfit);
    // Goes in before the items are put on, so this face is drawn in place of the worn one.
    if (variant.zombie) worn[ShopPart::lian] = LIAN_ZOMBIE;
    SpawnSkinMgr composer(*bare.Get(), gender, Utils::GetColor(SkinStoreManager::SkinColorOf(gender, worn)), variant);
    for (auto& [part, name] : worn)
        if (const CloakData* item = SkinStoreResources::GetCloakData(gender, name)) composer.PutOn(part, *item);
    composer.FinishOtherSlots();
    // Comes last, so that it also overwrites expressions set by the items or by FinishOtherSlots.
    if (variant.hiding || variant.zombie) composer.BlankMoods();
    figure.SetSkin(std::move(composer.customSkin));
    figure.Repack();
}

SpawnSkinMgr::SpawnSkinMgr(const SkeletonData& data, Gender gender, Color skinColor, Variant variant)
    : data(data), gender(gender), skinColor(skinColor), variant(variant) {
    // A skeleton without a default skin leaves baseSkin empty, and items then start from blank
    // attachments.
    if (auto* base = data.FindSkin("default")) baseSkin.AddAll(*base);
}

void SpawnSkinMgr::PutOn(ShopPart worn, const CloakData& item) {
    for (const std::string& id : item.units) {
        const PartModel* unit = SkinStoreResources::GetPartModel(gender, id);
        // A zombie gets neither hair nor expression; their slots stay unfilled and
        // FinishOtherSlots empties them.
        if (!unit || (variant.zombie && (unit->part == PartEnum::toufa || unit->part == PartEnum::biaoqing))) continue;
        for (const SkinSlot& picture : unit->slots) {
            auto [slot, key] = LevelSlotOf(worn, unit->part, picture);
            SetNewAttachment(slot, key, SkinStoreResources::GetLevelSkinSprite(picture.texture));
        }
    }
}

void SpawnSkinMgr::SetNewAttachment(const std::string& slot, const std::string& key, Picture picture) {
    // Items may have pictures for slots this skeleton lacks; those are dropped.
    if (data.FindSlot(slot) < 0) return;
    const Attachment* base = baseSkin.Get(slot, key);
    Attachment dressed = Skin::Redressed(base ? *base : Attachment(), picture);
    dressed.color = TintOf(slot);
    customSkin.Set(slot, key, dressed);
    // Marks the slot, not the key, so one picture is enough to keep FinishOtherSlots away from it.
    replaced.insert(slot);
}

// Hiding is asked first and wins over zombie: the head's slots become invisible and the clothes
// keep their colours. Otherwise the face and the "q1_biaoqing" slot take the skin colour, except
// on a zombie, whose face is drawn as it is.
Color SpawnSkinMgr::TintOf(const std::string& slot) const {
    if (variant.hiding) return Names(slot, "lian") || Names(slot, "biaoqing") || Names(slot, "toufa") ? UNSEEN : Color();
    return !variant.zombie && (Names(slot, "lian") || Names(slot, "q1_biaoqing")) ? skinColor : Color();
}

// What no item has filled is emptied, or is bare skin.
void SpawnSkinMgr::FinishOtherSlots() {
    for (const SlotData& slot : data.slots) {
        if (!IsDressable(slot) || replaced.contains(slot.name)) continue;
        bool isExpression = Names(slot.name, "biaoqing");
        // A slot such as "zm_shenti2" only carries clothes, so with none worn it must be empty,
        // while "zm_shenti" goes on to show skin.
        if (IsExtra(slot.name) || (variant.zombie && (isExpression || Names(slot.name, "toufa")))) {
            SetNewAttachment(slot.name, slot.attachment, {});
        } else if (const Attachment* base = baseSkin.Get(slot.name, slot.attachment)) {
            // Copied before tinting, so baseSkin keeps its own colour.
            Attachment bare = *base;
            bare.color = variant.hiding ? UNSEEN : isExpression ? Color() : skinColor;
            customSkin.Set(slot.name, slot.attachment, bare);
        }
    }
}

// Clips blink and smile by showing other keys in the expression's slot.
void SpawnSkinMgr::BlankMoods() {
    // Goes through the base skin's keys rather than the slots, since one slot can hold several
    // expressions.
    for (const SkinEntry& entry : baseSkin.Entries())
        if (Names(entry.slot, "biaoqing")) customSkin.Set(entry.slot, entry.key, {});
}

}  // namespace dressup
