/*
 * Checks the rules of the wardrobe on a small catalogue: what a detective owns, wears and tries
 * on, how items are come by and priced, and what reaches the save. The tests keep two outfits
 * apart, the one on record and the one tried on. TryOn copies the first into the second and then
 * puts on items one after another. The record changes when the try-on is saved, which drops what
 * is not owned, or when bought items are added to the owned ones and then worn.
 */
#include "helpers/DressupGame.h"

namespace dressup {
namespace {

using enum ShopPart;
using Names = std::vector<std::string>;

// The part numbers follow ShopPart: 0 lian, 1 toufa, 3 shenti, 4 tun, 5 xiezi, 6 skin_color, 7
// suit. A costType of 1 means diamonds and 2 means coins; boots have a value but no type and so
// cost neither. Items with isSuit are members of suits. The suits cover different parts on
// purpose: sleuth has top and bottom, gala top and shoes, knight a top alone.
constexpr const char* CATALOGUE = R"([
    {"skinName": "face", "part": 0, "isDefault": true}, {"skinName": "face2", "part": 0},
    {"skinName": "hair", "part": 1, "isDefault": true}, {"skinName": "wig", "part": 1, "costType": 1, "costValue": 30, "isFree": true},
    {"skinName": "cap", "part": 1, "isSign": true, "isPass": true, "passLv": 9},
    {"skinName": "vest", "part": 3, "isUnderwear": true}, {"skinName": "coat", "part": 3, "isSuit": true},
    {"skinName": "shirt", "part": 3, "costType": 2, "costValue": 500, "isFree": true},
    {"skinName": "tails", "part": 3, "isSuit": true}, {"skinName": "armour", "part": 3, "isSuit": true, "isPass": true},
    {"skinName": "briefs", "part": 4, "isUnderwear": true}, {"skinName": "slacks", "part": 4, "isSuit": true},
    {"skinName": "shoes", "part": 5, "isDefault": true}, {"skinName": "boots", "part": 5, "costValue": 7}, {"skinName": "spats", "part": 5, "isSuit": true},
    {"skinName": "light", "part": 6, "isDefault": true}, {"skinName": "dark", "part": 6, "isBlack": true},
    {"skinName": "sleuth", "part": 7, "isDefault": true, "suitSkinNames": ["coat", "slacks"]},
    {"skinName": "gala", "part": 7, "costType": 2, "costValue": 2000, "suitSkinNames": ["tails", "spats"]},
    {"skinName": "knight", "part": 7, "isPass": true, "passLv": 3, "suitSkinNames": ["armour"]},
    {"skinName": "king", "part": 7, "isPayPackage": true}])";

struct SmallWardrobe : DressupGame {
    // Replaces the man's catalogue only, so the tests have to use Gender::man. It runs before the
    // constructor of Detective, which therefore finds these items already in place.
    SmallWardrobe() { SkinStoreResources::SetCloakDatas(Gender::man, JsonUtils::ToObject<std::vector<CloakData>>(CATALOGUE)); }

    static void TryOn(const Names& names) {
        // Starts again from the saved outfit, so nothing is left over from an earlier call.
        Wardrobe().SaveSkinsSyncToTryOnSkins();
        for (auto& name : names) Wardrobe().TryOn(*Wardrobe().Item(name));
    }
    // The three parts the suits of this catalogue touch, in the order top, bottom, shoes.
    static Names Clothes(SkinDic outfit) { return {outfit[shenti], outfit[tun], outfit[xiezi]}; }
    static Names Listed(CloakRoomOption option) {
        Names names;
        for (auto* item : Wardrobe().GetCloakDatas(all, CloakRoomMode::clothes, option)) names.push_back(item->skinName);
        return names;
    }
};

struct Detective : SmallWardrobe {
    Detective() { MakeDetective(Gender::man); }
};

TEST_F(SmallWardrobe, ANewDetectiveOwnsTheirClothesOnceAndNoFace) {
    Wardrobe().SaveNewFace(Gender::man, {{lian, "face2"}, {shenti, "vest"}, {skin_color, "dark"}});
    // The whole text is compared, so a renamed or moved field shows up here. The vest is worn and
    // is underwear as well, yet it is owned once; face2 and dark are not listed as owned, and
    // isBlack follows from dark.
    EXPECT_EQ(
        FileUtils::ReadData("CloakSaveDataPath"),
        R"({"gender":0,"curSkinDic":{"lian":"face2","shenti":"vest","skin_color":"dark"},)"
        R"("ownSkinsDic":{"suit":["sleuth"],"shenti":["vest"],"tun":["briefs"]},"suitSkinName":"sleuth","isBlack":true,"closeEnterStoreTur":false})");
}

TEST_F(SmallWardrobe, ASaveOfAnotherCatalogueIsWornWithDefaultsAndLosesNothing) {
    // The save holds hair and a suit the catalogue lacks, a wig worn as shoes, and the same wig
    // owned twice.
    FileUtils::SaveData("CloakSaveDataPath", R"({"gender":0,"curSkinDic":{"toufa":"gone","shenti":"shirt","xiezi":"wig"},
        "ownSkinsDic":{"toufa":["gone","wig","wig"],"shenti":["shirt"]},"suitSkinName":"gone too"})");
    // Called for the write it brings: the loaded record is put right and stored along with the
    // flag.
    Wardrobe().SetCloseEnterStoreTur(true);
    CloakSaveData saved = Stored();
    // The shirt is known and stays. The missing bottom becomes slacks, from the default suit, and
    // the wig, being no shoe, gives way to the default shoes.
    EXPECT_EQ(Clothes(saved.curSkinDic), (Names{"shirt", "slacks", "shoes"}));
    EXPECT_EQ(saved.curSkinDic[toufa], "hair");
    EXPECT_EQ(saved.suitSkinName, "");
    // What is owned is never thrown away because this catalogue lacks it: "gone" stays, the second
    // wig is dropped and the default hair is added.
    EXPECT_EQ(saved.ownSkinsDic[toufa], (Names{"gone", "wig", "hair"}));
    // Names the catalogue lacks are left out, and the rest follows the order of owning, which is
    // why the wig stands before the hair.
    EXPECT_EQ(Listed(CloakRoomOption::mine), (Names{"wig", "hair", "shirt", "vest", "briefs", "shoes"}));
}

TEST_F(Detective, ListsLeaveOutTheMembersOfSuits) {
    // Missing here are coat, tails, armour, slacks and spats, which come with their suits, and
    // also faces and skin colours, which are no clothes.
    EXPECT_EQ(Listed(CloakRoomOption::all),
              (Names{"hair", "wig", "cap", "vest", "shirt", "briefs", "shoes", "boots", "sleuth", "gala", "knight", "king"}));
    EXPECT_EQ(Listed(CloakRoomOption::mine), (Names{"hair", "vest", "briefs", "shoes", "sleuth"}));
    Wardrobe().ShowPayPackageSkin = false;
    EXPECT_EQ(Listed(CloakRoomOption::all).back(), "knight");
}

TEST_F(Detective, AnItemSaysHowItIsComeBy) {
    using enum CloakItemStatus;
    // The cap has both isSign and isPass, and sign comes first. The vest is owned but not worn,
    // unlike the hair.
    for (auto [name, status] : {std::pair{"sleuth", wear},
                                {"hair", wear},
                                {"vest", owned},
                                {"cap", sign},
                                {"king", payPackage},
                                {"knight", pass},
                                {"boots", noBuy}})
        EXPECT_EQ(Wardrobe().GetCloakItemStatus(*Wardrobe().Item(name)), status) << name;
}

TEST_F(Detective, TryingOnDecidesClothesButtonAndPrice) {
    using enum CloakSelectStatus;
    // The items are tried on in the order given; the other fields are what the whole try-on then
    // amounts to, not just its last item. An item to buy decides the button before one to sign
    // for, as with shirt and cap.
    struct Case {
        Names tried, clothes;
        std::string suit;
        CloakSelectStatus status;
        int coins, diamonds;
    };
    // Each row starts from sleuth with coat, slacks and shoes. A vest ends the suit, and the
    // slacks cannot stay without it, so briefs replace them. Boots leave sleuth on, since it has
    // no shoes, but putting on sleuth again brings back the default shoes. Gala with the wig costs
    // 2000 coins and 30 diamonds and leaves the slacks alone. Briefs after gala end that suit, so
    // tails fall back to vest and spats to shoes.
    for (const Case& each : std::vector<Case>{{{}, {"coat", "slacks", "shoes"}, "sleuth", noChange, 0, 0},
                                              {{"vest"}, {"vest", "briefs", "shoes"}, "", wear, 0, 0},
                                              {{"boots"}, {"coat", "slacks", "boots"}, "sleuth", buy, 0, 0},
                                              {{"boots", "sleuth"}, {"coat", "slacks", "shoes"}, "sleuth", noChange, 0, 0},
                                              {{"gala", "wig"}, {"tails", "slacks", "spats"}, "gala", buy, 2000, 30},
                                              {{"gala", "briefs"}, {"vest", "briefs", "shoes"}, "", wear, 0, 0},
                                              {{"shirt", "briefs", "cap"}, {"shirt", "briefs", "shoes"}, "", buy, 500, 0},
                                              {{"cap"}, {"coat", "slacks", "shoes"}, "sleuth", sign, 0, 0},
                                              {{"knight"}, {"armour", "slacks", "shoes"}, "knight", pass, 0, 0},
                                              {{"face2"}, {"coat", "slacks", "shoes"}, "sleuth", wear, 0, 0}}) {
        SCOPED_TRACE(testing::PrintToString(each.tried));
        TryOn(each.tried);
        EXPECT_EQ(Clothes(Wardrobe().TryOnData().curSkinDic), each.clothes);
        EXPECT_EQ(Wardrobe().TryOnData().suitSkinName, each.suit);
        EXPECT_EQ(Wardrobe().GetCloakSelectStatus(), each.status);
        SkinsCost cost = Wardrobe().CaluSkinsCost(Wardrobe().GetTryOnNoBuySkinNameDic(true));
        EXPECT_EQ(std::pair(cost.coin, cost.diamond), std::pair(each.coins, each.diamonds));
    }
    // After all that trying on, the outfit on record is still the first one.
    EXPECT_EQ(Clothes(Wardrobe().Record().curSkinDic), (Names{"coat", "slacks", "shoes"}));
}

TEST_F(Detective, SavingKeepsOnlyWhatIsOwned) {
    TryOn({"vest", "wig", "dark"});
    // The wig is not owned, so the saved hair stays, while the owned vest and the skin colour are
    // taken over.
    Wardrobe().TryOnSkinsSyncToSaveSkins(true);
    EXPECT_EQ(Clothes(Stored().curSkinDic), (Names{"vest", "briefs", "shoes"}));
    EXPECT_EQ(Stored().curSkinDic[toufa], "hair");
    EXPECT_TRUE(Stored().isBlack);
}

TEST_F(Detective, LookingAtAPurchaseLeavesTheSuitOnUntilItIsWorn) {
    TryOn({"shirt"});
    Wardrobe().AddOwnSkins({{shenti, "shirt"}});
    // Joins what was just bought with the tried-on items that are owned.
    SkinDic items = Wardrobe().WithOwnedTryOns({{shenti, "shirt"}});
    // Works out an outfit without touching the record: the shirt ends the suit in the returned
    // look, while sleuth is still on record until WearSkins.
    EXPECT_EQ(Clothes(Wardrobe().LookWearing(items)), (Names{"shirt", "briefs", "shoes"}));
    EXPECT_EQ(Wardrobe().Record().suitSkinName, "sleuth");
    EXPECT_EQ(Clothes(Wardrobe().Record().curSkinDic), (Names{"coat", "slacks", "shoes"}));

    Wardrobe().WearSkins(items);
    EXPECT_EQ(Stored().suitSkinName, "");
    EXPECT_EQ(Clothes(Stored().curSkinDic), (Names{"shirt", "briefs", "shoes"}));
}

TEST_F(Detective, ASuitIsWornOnlyOnceItIsPaid) {
    TryOn({"gala", "wig"});
    Wardrobe().AddOwnSkins({{toufa, "wig"}});
    // Gala is tried on but not paid, so it is left out here and only the wig is worn.
    Wardrobe().WearSkins(Wardrobe().WithOwnedTryOns({{toufa, "wig"}}));
    EXPECT_EQ(Stored().suitSkinName, "sleuth");
    EXPECT_EQ(Stored().curSkinDic[toufa], "wig");

    Wardrobe().AddOwnSkins({{suit, "gala"}});
    Wardrobe().WearSkins({{suit, "gala"}});
    EXPECT_EQ(Stored().suitSkinName, "gala");
    // Gala has no bottom, so the slacks that came with sleuth stay on.
    EXPECT_EQ(Clothes(Stored().curSkinDic), (Names{"tails", "slacks", "spats"}));
}

TEST_F(Detective, ThePassGivesItsLevelWithTheMembers) {
    // The second call must add nothing. Level 3 matches knight, which brings its member armour;
    // the cap, at level 9, is not given.
    for (int twice = 0; twice < 2; ++twice) Wardrobe().AddPassSkin(3);
    EXPECT_EQ(Stored().ownSkinsDic[suit], (Names{"sleuth", "knight"}));
    EXPECT_TRUE(Wardrobe().Owns(shenti, "armour"));
    EXPECT_FALSE(Wardrobe().Owns(toufa, "cap"));
}

TEST_F(Detective, FreeItemsComeOneAtATime) {
    EXPECT_FALSE(Wardrobe().SetFreeSkinToOwns(true));
    EXPECT_FALSE(Wardrobe().SetFreeSkinToOwns(false));
    // Answers true but gives nothing: the shirt is still missing afterwards and comes with the
    // next call that passes false. Once the shirt, the last free item in the catalogue, is owned,
    // that call answers true as well.
    EXPECT_TRUE(Wardrobe().SetFreeSkinToOwns(true));
    EXPECT_FALSE(Wardrobe().Owns(shenti, "shirt"));
    EXPECT_FALSE(Wardrobe().SetFreeSkinToOwns(false));
    EXPECT_EQ(Stored().ownSkinsDic[shenti].back(), "shirt");
    EXPECT_TRUE(Wardrobe().SetFreeSkinToOwns(false));
}

}  // namespace
}  // namespace dressup
