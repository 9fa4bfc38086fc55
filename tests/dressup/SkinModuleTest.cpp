/*
 * Drives the dress-up module from outside, through messages sent with Invoke and Notification, and
 * checks the nodes, panels and saved data that result. The tests about figures prepare an outfit,
 * send a message and look below the returned node for units by name. The last two start from an
 * old save and send their message twice, since compensation and owed clothes may be given only
 * once.
 */
#include "doors/Skin.h"
#include "engine/draw/Image.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/text/Text.h"
#include "framework/panels/MonoBase.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/UserManager.h"
#include "helpers/DressupGame.h"
#include "store/core/StoreRecords.h"

namespace dressup {
namespace {

// A unit that was kept but switched off counts the same as one that was never built, so refreshing
// may do either.
bool Shows(Node* figure, const std::string& picture) {
    Node* unit = figure->FindBelow(picture);
    return unit && unit->IsActive();
}

TEST_F(DressupGame, TellsWhetherThereIsADetectiveAndWhich) {
    EXPECT_TRUE(Modules().Invoke(MSG_Skin_Not_Create_Face));
    EXPECT_EQ(Modules().Invoke(MSG_Skin_Config).gender, -1);
    EXPECT_TRUE(Modules().Invoke(MSG_Skin_Config).outfit.empty());
    // A head can be had before there is a detective; it then wears the default hat.
    EXPECT_TRUE(Shows(Modules().Invoke(MSG_Detective_Head, {}, {}), "hat_trilby_brown"));

    Wardrobe().SaveNewFace(Gender::woman, {{ShopPart::skin_color, "skinColor_007"}});
    EXPECT_FALSE(Modules().Invoke(MSG_Skin_Not_Create_Face));
    EXPECT_TRUE(Modules().Invoke(MSG_Skin_Race));
    // The outfit travels with plain numbers for its parts: 6 is ShopPart::skin_color.
    EXPECT_EQ(Modules().Invoke(MSG_Skin_Config).outfit, (Outfit{{6, "skinColor_007"}}));
}

TEST_F(DressupGame, WhatThePassGivesIsSoldWhileThereIsNoPass) {
    for (bool pass : {true, false}) {
        // Drops the item data first, so that the second round cannot answer from what was read
        // under the other PassVersion.
        SkinStoreResources::ReleaseAll();
        Wardrobe().PassVersion = pass;
        for (Gender gender : {Gender::man, Gender::woman})
            for (const char* suit : {"taozhuang_005", "taozhuang_007"}) {
                const CloakData& item = *SkinStoreResources::GetCloakData(gender, suit);
                EXPECT_EQ(item.isPass, pass) << suit;
                // The price is there in both rounds, so a suit that leaves the pass can be sold at
                // once.
                EXPECT_GT(item.costValue, 0) << suit;
            }
    }
}

TEST_F(DressupGame, HeadAndCashierFollowTheSavedOutfit) {
    MakeDetective(Gender::man);
    Node *head = Modules().Invoke(MSG_Hotel_Head_Init), *cashier = Modules().Invoke(MSG_Hotel_Cashier_Init);
    EXPECT_TRUE(Shows(head, "zm_z_dabi"));
    EXPECT_FALSE(Shows(head, "shoe_front_black"));
    EXPECT_TRUE(Shows(cashier, "top_trench_back_brown"));

    // Counted before the refresh and compared after it: a refresh has to reuse the images of the
    // cashier, or they would pile up with each change of clothes.
    size_t images = cashier->AllInTree<Image>().size();
    // The try-on starts from the saved outfit, takes the one change and is then saved. The refresh
    // messages must come after that, as they show what is saved.
    Wardrobe().SaveSkinsSyncToTryOnSkins();
    Wardrobe().TryOn(*Wardrobe().Item("toufa_005"));
    Wardrobe().TryOnSkinsSyncToSaveSkins(false);
    Modules().Invoke(MSG_Hotel_Head_Refresh, head);
    Modules().Invoke(MSG_Hotel_Cashier_Refresh, cashier);
    EXPECT_TRUE(Shows(head, "hair_front_curly_red"));
    // The hat goes because it was worn as toufa, the part that toufa_005 now fills.
    EXPECT_FALSE(Shows(head, "hat_trilby_brown"));
    EXPECT_TRUE(Shows(cashier, "hair_back_curly_red"));
    EXPECT_EQ(cashier->AllInTree<Image>().size(), images);
}

TEST_F(DressupGame, AStrangersStatueStandsInEveryPoseAndInNoOther) {
    // An outfit from another player may hold names and parts this catalogue lacks. The unknown
    // name for part 3 gives way to the default coat, top_trench_red, and part 99 is passed over.
    Outfit stranger{{1, "toufa_002"}, {3, "of a later version"}, {99, "?"}};
    for (int pose = POSE_STANDING; pose < POSE_COUNT; ++pose) {
        Node* statue = Modules().Invoke(MSG_Travel_Posture, pose, 1, stranger);
        ASSERT_TRUE(statue) << pose;
        EXPECT_TRUE(Shows(statue, "hair_front_ponytail_black") && Shows(statue, "top_trench_red"));
    }
    // A refused pose must not leave a half-built node on the canvas, hence the count before and
    // after.
    size_t built = UIPanelManager::I().CanvasRoot()->ChildCount();
    EXPECT_FALSE(Modules().Invoke(MSG_Travel_Posture, POSE_COUNT, 1, stranger));
    EXPECT_EQ(UIPanelManager::I().CanvasRoot()->ChildCount(), built);
}

TEST_F(DressupGame, AFigureKeepsItsLookWhateverBecomesOfOthers) {
    MakeDetective(Gender::woman);
    // This figure gets its hair from the message, the second one from the saved outfit. After the
    // cache is disposed of, each must still have its own picture: red curls and a brown bob.
    Node* walker = Modules().Invoke(MSG_Skin_GetSpineWithConfig, 0, {{1, "toufa_005"}}, "");
    Ref<Skeleton> first = walker->GetInTree<Skeleton>(), second = UIPanelManager::I().CanvasRoot()->AddChild()->Add<Skeleton>();
    Modules().Invoke(MSG_Skin_Init_Level_Sk, ModuleType::Decode, second.Get(), "cemian", true, false, false);
    Modules().Notification(MSG_Skin_DisposeDetectiveCache, ModuleType::Decode, "");
    EXPECT_EQ(first->OwnSkin().Get("zm_toufa", "zm_toufa")->picture.ToText(), "people/hair_front_curly_red");
    EXPECT_EQ(second->OwnSkin().Get("zm_toufa", "zm_toufa")->picture.ToText(), "people/hair_front_bob_brown");
    EXPECT_TRUE(second->IsMirrored());

    // Half a second goes by before the figure is told to play zhengmian_idle. The time must still
    // be above 0.4 afterwards: the figure is mirrored, but its animation does not begin anew.
    phone.Pass(0.5);
    walker->Get<MonoBase>()->Invoke(DETECTIVE_FIGURE_PLAY, {"zhengmian_idle", true, true});
    EXPECT_TRUE(first->IsMirrored());
    EXPECT_GT(first->Current()->time, 0.4f);
}

TEST_F(DressupGame, OldSkinsArePaidForOnce) {
    UserManager::Init();
    // The three old IDs together bring the 60 that the panel shows.
    FileUtils::SaveData("DetectiveSkinSaveData", R"({"ownIDs":[10001,10002,10003]})");
    UserManager::Change().CompensateSkin = true;
    Modules().Notification(MSG_Skin_Compensate);
    ASSERT_TRUE(UIPanelManager::I().CheckPanelShow("SkinCompensatePanel"));
    EXPECT_EQ(UIPanelManager::I().Live("SkinCompensatePanel")->node->FindBelow("numText")->Get<Text>()->text, "+60");
    Modules().Notification(MSG_Skin_Compensate);
    // With the first panel still open, a second one would be waiting in the queue.
    EXPECT_TRUE(UIPanelManager::I().PopQueueIsClear());
}

TEST_F(DressupGame, OwedClothesAreGivenOnce) {
    UserManager::Init();
    MakeDetective(Gender::woman);
    // Two debts are set up, an old ID here and the vip bag on the next line, and one message
    // settles both.
    FileUtils::SaveData("DetectiveSkinSaveData", R"({"ownIDs":[10004]})");
    store::StoreRecords::ChangeStoreData().bag_vip = true;
    Modules().Notification(MSG_Skin_DataRepair);
    EXPECT_EQ(Stored().ownSkinsDic[ShopPart::suit], (std::vector<std::string>{"taozhuang_001", "taozhuang_004", "taozhuang_006"}));
    EXPECT_TRUE(Wardrobe().Owns(ShopPart::xiezi, "xiezi_06"));

    // With the save gone, a second repair that gave anything would have to write a new one; that
    // nothing can be read shows that it gave nothing.
    FileUtils::DeleteData("CloakSaveDataPath");
    Modules().Notification(MSG_Skin_DataRepair);
    EXPECT_FALSE(FileUtils::ReadData("CloakSaveDataPath"));
}

}  // namespace
}  // namespace dressup
