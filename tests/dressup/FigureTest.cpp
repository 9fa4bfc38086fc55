/*
 * Checks how the pictures of an item find their slots on the skeleton and their places in the
 * still layouts, and what a dressed figure then shows. The first tests compare names and drawing
 * order, and one walks through the items of both genders to see that slot, attachment, sprite and
 * place exist. CaseFigure dresses one skeleton through SpawnSkinMgr::Replace and reads pictures
 * and tints back from the figure's own skin. It does so for a plain, a zombie and a hiding figure.
 */
#include "dressup/figure/SlotNames.h"
#include "dressup/figure/SpawnSkinMgr.h"
#include "engine/base/Enum.h"
#include "engine/scene/Scene.h"
#include "engine/skeleton/Skeleton.h"
#include "framework/base/Utils.h"
#include "helpers/DressupGame.h"

namespace dressup {
namespace {

// Slot, key and place are three separate names for one picture and need not agree. Hair (toufa) in
// view zm at layer 0 has slot and key zm_toufa but place zm_q1_toufa; tun in view qc has slot and
// place qc_tun2 but key qc_tun.
TEST(SlotNames, APictureFindsItsSlotAndItsPlace) {
    using enum PartEnum;
    using enum ViewEnum;
    struct Case {
        // The part the item is sold as, while the field part below says which piece of the body
        // the picture covers: one shenti item also has pictures for z_dabi and y_shou.
        ShopPart worn;
        ViewEnum view;
        PartEnum part;
        // In these rows -1 puts h1 into the slot name, 1 puts in q1 and 0 adds neither. Layer 2 of
        // z_jiao moves to another slot altogether, zm_z_q1_xiaotui.
        int layer;
        std::string slot, key, place;
    };
    for (const Case& each : std::vector<Case>{{ShopPart::lian, qb, lian, 0, "qb_lian", "qb_lian", "qb_lian"},
                                              {ShopPart::biaoqing, zm, biaoqing, 1, "zm_q1_biaoqing", "zm_biaoqing", "zm_biaoqing"},
                                              {ShopPart::toufa, zm, toufa, 0, "zm_toufa", "zm_toufa", "zm_q1_toufa"},
                                              {ShopPart::toufa, zm, toufa, -1, "zm_h1_toufa", "zm_h1_toufa", "zm_h1_toufa"},
                                              {ShopPart::toufa, qb, toufa, -1, "qb_h1_toufa", "qb_toufa", "qb_h1_toufa"},
                                              {ShopPart::toufa, bc, toufa, 1, "bc_q1_toufa", "bc_toufa", "bc_toufa"},
                                              {ShopPart::toufa, bm, toufa, 0, "bm_toufa", "bm_toufa", "bm_toufa2"},
                                              {ShopPart::shenti, zm, z_dabi, 0, "zm_z_dabi2", "zm_z_dabi", "zm_z_dabi2"},
                                              {ShopPart::shenti, zm, shenti, 1, "zm_q1_shenti", "zm_shenti", "zm_shenti2"},
                                              {ShopPart::shenti, zm, y_shou, 1, "zm_y_q1_shou", "zm_y_shou", "zm_y_q1_shou"},
                                              {ShopPart::tun, qc, tun, 0, "qc_tun2", "qc_tun", "qc_tun2"},
                                              {ShopPart::tun, zm, tun, -1, "zm_h1_tun", "zm_tun", "zm_h1_tun"},
                                              {ShopPart::xiezi, zm, z_jiao, 1, "zm_z_q1_jiao", "zm_z_jiao", "zm_z_q1_jiao"},
                                              {ShopPart::xiezi, zm, z_jiao, 2, "zm_z_q1_xiaotui", "zm_z_xiaotui", "zm_z_q1_xiaotui"}}) {
        auto [slot, key] = LevelSlotOf(each.worn, each.part, {each.view, "", each.layer});
        EXPECT_EQ(slot, each.slot);
        EXPECT_EQ(key, each.key);
        EXPECT_EQ(GetSkinUnitImageKey(each.view, each.part, each.layer), each.place);
    }
}

TEST_F(DressupGame, WhatTheDrawingOrderLacksLiesBehindAll) {
    using PartEnum::shenti;
    EXPECT_LT(GetSkinUnitIndex("zm", false, shenti, 0), GetSkinUnitIndex("zm", true, shenti, 0));
    // 100 is the answer for a layer or a view that the drawing order does not list. The next test
    // relies on it when it asks for an index below 100.
    EXPECT_EQ(GetSkinUnitIndex("zm", false, shenti, 7), 100);
    EXPECT_EQ(GetSkinUnitIndex("nowhere", false, shenti, 0), 100);
}

// A picture, slot or place that is missing would only leave a hole in the figure.
TEST_F(DressupGame, EveryItemCanBeShownEverywhere) {
    for (Gender gender : {Gender::man, Gender::woman}) {
        SkeletonAsset walker = SkinStoreResources::GetDetectiveLevelAsset(gender);
        for (auto& [name, item] : SkinStoreResources::GetCloakDataDic(gender)) {
            SCOPED_TRACE(name);
            // A suit and its members have to agree on whether they are come by in other ways than
            // buying.
            for (auto& member : item.suitSkinNames)
                EXPECT_EQ(SkinStoreResources::GetCloakData(gender, member)->IsOtherWaysGet(), item.IsOtherWaysGet());
            // Holds in both directions: suits and skin colours have no pictures of their own, and
            // an item of another part must have at least one.
            EXPECT_EQ(item.units.empty(), item.part == ShopPart::suit || item.part == ShopPart::skin_color);
            for (auto& id : item.units) {
                const PartModel& unit = *SkinStoreResources::GetPartModel(gender, id);
                for (const SkinSlot& picture : unit.slots) {
                    auto [slot, key] = LevelSlotOf(item.part, unit.part, picture);
                    // An assertion that ends the test, because the next line uses the result as an
                    // index and a negative one would reach outside the slots.
                    ASSERT_GE(walker->FindSlot(slot), 0) << slot;
                    // The picture is put into the skin under this key, so the slot has to name the
                    // same attachment, or it would look for another one.
                    EXPECT_EQ(walker->slots[walker->FindSlot(slot)].attachment, key);
                    EXPECT_TRUE(SkinStoreResources::GetLevelSkinSprite(picture.texture)) << picture.texture;
                    if (picture.view == ViewEnum::zm) EXPECT_TRUE(SkinStoreResources::GetCloseUpSprite(picture.texture)) << picture.texture;
                    // Only zm and bc are checked against a still layout; for other views the slot
                    // and the sprite are enough.
                    if (picture.view != ViewEnum::zm && picture.view != ViewEnum::bc) continue;
                    auto* layout = picture.view == ViewEnum::zm ? SkinStoreResources::GetSkinImageZMInfo(gender)
                                                                : SkinStoreResources::GetSkinImageBCInfo(gender);
                    EXPECT_TRUE(layout->pos.contains(GetSkinUnitImageKey(picture.view, unit.part, picture.layer))) << slot;
                    EXPECT_LT(GetSkinUnitIndex(NameOf(picture.view), false, unit.part, picture.layer), 100) << slot;
                }
            }
        }
    }
}

struct CaseFigure : DressupGame {
    // Only the skin colour is named, yet the tests find a trench coat on the figure: Replace fills
    // in the parts the outfit leaves out.
    void Dress(Variant variant) { SpawnSkinMgr::Replace(figure, Gender::woman, {{ShopPart::skin_color, "skinColor_005"}}, variant); }
    // Its picture, or nothing when none is seen.
    std::string Seen(const std::string& slot, const std::string& key) {
        const Attachment& shown = *figure.OwnSkin().Get(slot, key);
        // Something hidden stays in the skin with alpha 0. The entry must therefore exist for this
        // call; whether one is gone has to be asked with Get, as the last test does.
        return shown.color.a > 0 ? shown.picture.ToText() : "";
    }
    // Uses the slot name as the key too, which fits qb_lian but would not fit qb_shenti2, whose
    // key is qb_shenti.
    Color Tint(const std::string& slot) { return figure.OwnSkin().Get(slot, slot)->color; }

    // Set up after the DressupGame base, which must have the session running by then.
    Skeleton& figure = *Session::Get<Scene>().Root().AddChild()->Add<Skeleton>();
    Color skin = Utils::GetColor(SkinStoreResources::GetCloakData(Gender::woman, "skinColor_005")->color);
};

TEST_F(CaseFigure, OnlyFaceAndBodyTakeTheSkinColour) {
    Dress({});
    EXPECT_EQ(Tint("qb_lian"), skin);
    EXPECT_EQ(Tint("qb_z_shou"), skin);
    EXPECT_EQ(Tint("qb_toufa"), Color());
    EXPECT_EQ(Tint("qb_biaoqing"), Color());
    EXPECT_EQ(Seen("qb_shenti2", "qb_shenti"), "people/top_trench_red");
    EXPECT_EQ(Seen("qb_q1_tun", "qb_tun"), "");
}

TEST_F(CaseFigure, AZombieHasItsOwnFaceAndNeitherHairNorExpression) {
    Dress({.zombie = true});
    EXPECT_EQ(Seen("zm_lian", "zm_lian"), "people/undead_front");
    // The zombie's face keeps its own colours, so it gets the neutral tint, while the hands still
    // take the skin colour.
    EXPECT_EQ(Tint("zm_lian"), Color());
    EXPECT_EQ(Tint("zm_z_shou"), skin);
    for (auto [slot, key] :
         {std::pair{"zm_toufa", "zm_toufa"}, {"qb_q1_toufa", "qb_toufa"}, {"zm_biaoqing", "zm_biaoqing"}, {"qb_biaoqing", "asleep"}})
        EXPECT_EQ(Seen(slot, key), "") << slot << " " << key;
}

TEST_F(CaseFigure, WhoHidesIsNothingButClothes) {
    Dress({.hiding = true});
    // Walks the default skin rather than a fixed list, so that a slot the hiding variant overlooks
    // would show up here.
    for (const SkinEntry& entry : figure.data->FindSkin("default")->entries) {
        if (entry.slot.ends_with("_wu") || !entry.attachment.picture) continue;  // a magnifier may float
        EXPECT_EQ(Seen(entry.slot, entry.key), "") << entry.slot << " " << entry.key;
    }
    EXPECT_EQ(Seen("zm_q1_toufa", "zm_q1_toufa"), "");
    EXPECT_EQ(Seen("zm_shenti2", "zm_shenti"), "people/top_trench_red");

    // The same figure is dressed again, so whatever hiding put into its own skin has to be taken
    // back: the head returns, and the entry for asleep is removed rather than left at alpha 0.
    Dress({});
    EXPECT_EQ(Seen("zm_lian", "zm_lian"), "people/head_front");
    EXPECT_EQ(figure.OwnSkin().Get("zm_biaoqing", "asleep"), nullptr);  // blinks again
}

}  // namespace
}  // namespace dressup
