/*
 * Turns a view, a part and a layer into the names under which pictures are placed. LevelSlotOf
 * serves the walking skeleton, GetFullSkinName the dressing room, and the last two give a still
 * figure its place and depth. The names must match those in the skeletons and layouts letter by
 * letter.
 */
#include "dressup/figure/SlotNames.h"

#include <fmt/format.h>

#include "dressup/outfit/SkinStoreResources.h"
#include "engine/base/Enum.h"

namespace dressup {
namespace {

// Has to exceed the indices in the tables, as the largest lies furthest back.
constexpr int BEHIND_ALL = 100;

bool IsFoot(PartEnum part) { return part == PartEnum::z_jiao || part == PartEnum::y_jiao; }

// Shanks, feet and hands have a front layer each.
bool IsLimbEnd(PartEnum part) { return part >= PartEnum::z_xiaotui; }

// A foot's second layer is a boot's shaft, which lies on the shank.
PartEnum Carrier(PartEnum part, int layer) {
    // So z_jiao on layer 2 is carried by z_xiaotui, while on layer 1 it stays z_jiao.
    if (layer != 2 || !IsFoot(part)) return part;
    return part == PartEnum::z_jiao ? PartEnum::z_xiaotui : PartEnum::y_xiaotui;
}

// The mark goes in after the side's letter: zm and z_jiao give "zm_z_q1_jiao".
std::string FrontLayerOf(ViewEnum view, PartEnum limb) { return NameOf(view) + "_" + NameOf(limb).insert(1, "_q1"); }

}  // namespace

// For clothes in zm, shenti on layer 0 gives slot "zm_shenti2" and key "zm_shenti"; on layer -1
// the slot is "zm_h1_shenti" with the same key. A z_jiao on layer 2 gives "zm_z_q1_xiaotui" and
// "zm_z_xiaotui".
SlotAndKey LevelSlotOf(ShopPart worn, PartEnum part, const SkinSlot& picture) {
    std::string view = NameOf(picture.view), key = view + "_" + NameOf(part);
    int layer = picture.layer;
    std::string marked = fmt::format("{}_{}{}_{}", view, layer > 0 ? 'q' : 'h', std::abs(layer), NameOf(part));

    if (worn == ShopPart::lian || worn == ShopPart::toufa || worn == ShopPart::biaoqing) {
        std::string slot = layer == 0 ? key : marked;
        // Hair seen from the front has its slot's name as key; the other head pictures keep the
        // unmarked key.
        return {slot, part == PartEnum::toufa && picture.view == ViewEnum::zm ? slot : key};
    }
    if ((layer == 1 && IsLimbEnd(part)) || (layer == 2 && IsFoot(part)))
        return {FrontLayerOf(picture.view, Carrier(part, layer)), view + "_" + NameOf(Carrier(part, layer))};
    return {layer == 0 ? key + "2" : marked, key};
}

std::string GetFullSkinName(ShopPart part, const std::string& item) {
    // The order must follow ShopPart's numbers; at() throws for a part past the sixth.
    constexpr std::array FOLDERS{"lianxing", "toufa", "biaoqing", "shangyi", "xiabanshen", "xiezi"};
    return fmt::format("{}/{}", FOLDERS.at(static_cast<size_t>(part)), item);
}

std::string GetSkinUnitImageKey(ViewEnum view, PartEnum part, int layer) {
    std::string plain = NameOf(view) + "_" + NameOf(part);
    // The mark's number is always 1 here, whatever the layer: -2 gives "h1" and 2 gives "q1".
    std::string marked = fmt::format("{}_{}1_{}", NameOf(view), layer < 0 ? 'h' : 'q', NameOf(part));

    if (part == PartEnum::lian || part == PartEnum::biaoqing) return plain;
    if (part == PartEnum::toufa && view == ViewEnum::zm) return marked;
    if (part == PartEnum::toufa && view != ViewEnum::bm && view != ViewEnum::travel) return layer < 0 ? marked : plain;
    if (part == PartEnum::tun && layer != 0) return marked;
    if (IsLimbEnd(part) && (layer == 1 || layer == 2)) return FrontLayerOf(view, Carrier(part, layer));
    // AddBody uses the same ending, so clothes on layer 0 share the bare part's place.
    return plain + "2";
}

int GetSkinUnitIndex(const std::string& postureKey, bool isBody, PartEnum part, int layer) {
    const SkinUnitIndexModel* order = SkinStoreResources::GetSkinUnitDic(postureKey);
    if (!order) return BEHIND_ALL;
    auto layers = std::ranges::find(order->info, part, &SkinUnitIndexValue::part);
    // The body has its own entry "b", apart from clothes on layer 0, which look under "0".
    const int* index = layers == order->info.end() ? nullptr : layers->info.Get(isBody ? "b" : std::to_string(layer));
    return index ? *index : BEHIND_ALL;
}

}  // namespace dressup
