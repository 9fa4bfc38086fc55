/*
 * Plays through building, buying and placing furniture on the decoration sheet, with coins,
 * diamonds and adverts. A test sets the records in `prepare` and the money after Open, brings up a
 * slot with Decorate or a building offer with OfferBuild, and then taps the game's own buttons.
 * The outcome is checked in the records, the purse, the save and the pictures in the room. Owning
 * a piece, having its slot built and having it placed are three separate things here, and several
 * tests turn on that difference.
 */
#include "../life/RunningHotel.h"
#include "doors/StorePanels.h"
#include "engine/draw/Image.h"
#include "engine/scene/Scene.h"
#include "framework/base/ABTestManager.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/TutorialManager.h"
#include "hotel/economy/TaskManager.h"
#include "hotel/house/building/furniture/Furniture.h"
#include "hotel/records/HotelPanels.h"
#include "hotel/screens/decoration/FurnitureDisplayOptionView.h"

namespace hotel {
namespace {

using enum FurnitureType;

class Decoration : public RunningHotel {
protected:
    // Returns the live record, so a test can change it as well as read it. The room must have a
    // slot of that kind and index, since the result is dereferenced.
    static FurnitureSaveData& Slot(int room, FurnitureType type, int index = 0) { return *Record(room).GetFurnitureSaveData(type, index); }
    static int StarsOf(const std::string& piece) { return HotelCrossResources::GetFurnitureUnLockData(piece)->starReward; }
    static bool Owns(const std::string& piece) { return HotelDataManager::I().FurnitureIsUnlock(piece); }

    // Whether the piece in the first room is drawn in that style.
    static bool Shows(FurnitureType type, const std::string& style) {
        // Looks at active pictures only, so a hidden one of another style doesn't count. One
        // picture of the style is enough.
        auto pictures = View(FIRST).furniturePair[type]->node->AllInTree<Image>(Node::Which::Active);
        return std::ranges::any_of(pictures, [&](Image* image) { return image->picture.ToText().starts_with("hotel_furniture/" + style); });
    }

    void Decorate(int room, FurnitureType type, int index = 0) {
        // Display mode comes first and the slot is chosen within it; the pause lets the sheet
        // appear before anything is tapped.
        UIPanelManager::I().Notification(Hotel_displayMode);
        UIPanelManager::I().Notification(Hotel_decorateSlot, room, type, index);
        Pass(0.7);
    }
    void OfferBuild(int room, FurnitureType type) {
        UIPanelManager::I().ShowPanel(FURNITURE_OPEN_PANEL, room, type, 0);
        Pass(0.5);
    }
};

TEST_F(Decoration, TheLastSlotOfTheFirstRoomCostsItsPriceAndBringsTheGift) {
    // Open has built all the slots, so closing the bed again leaves it as the only one to build.
    Open(FIRST, [] { Slot(FIRST, bed).openDisplay = false; });
    // Open marks all guides as done, so this one has to be set back afterwards.
    TutorialManager::Change().hotel_display = false;
    // One coin too few: the tap must only make a sound and build nothing. The coin added below
    // then makes it exactly enough, and the purse ends at 0.
    PropertyManager::Change().profit = 79;
    OfferBuild(FIRST, bed);
    Play("shot build.png");
    Play("tap FurnitureOpenPanel/okBtn");
    Play("expect sound hse_noCoin");
    EXPECT_FALSE(Slot(FIRST, bed).openDisplay);
    Pass(0.5);
    Play("key back");

    PropertyManager::UserAddProfit(1);
    int stars = PropertyManager::UserStar();
    OfferBuild(FIRST, bed);
    Play("tap FurnitureOpenPanel/okBtn");
    Play("expect sound hse_lvUp");
    EXPECT_EQ(Purse(), 0);
    Play("expect save RoomSaveData2.0.CurFurnitureSaveData.bed.openDisplay true");
    Play("until FurnitureGiftPanel/okBtn");
    int built = HotelCrossResources::GetRoomData(FIRST)->GetFurnitureData(bed, 0)->FStarReward;
    // Two rewards come together, the stars for building the slot and those for the piece that is
    // given with it.
    EXPECT_EQ(PropertyManager::UserStar(), stars + built + StarsOf("ft_bj_chuang"));
    EXPECT_TRUE(Owns("ft_bj_chuang"));
}

TEST_F(Decoration, BuildingAMachineOpensItsSeatAndTurnsTheSheetIntoTheList) {
    Open(GYM, [] {
        Slot(GYM, gymFunction, 3).openDisplay = false;
        // Open gave the machine's seat along with the machine, so both are taken away. Otherwise
        // the seat found at the end would prove nothing.
        Record(GYM).equipSeatPair.erase(3);
    });
    PropertyManager::UserAddProfit(1e7);
    Decorate(GYM, gymFunction, 3);
    Play("shot unbuilt.png");
    Play("tap lvUpBtn");
    EXPECT_TRUE(Record(GYM).GetRSSDBySeat(3));
    EXPECT_TRUE(Owns("gym_treadmill"));
    Play("expect no lvUpBtn");
    Play("expect HotelDisplayPanel/gym_bike");
}

TEST_F(Decoration, APieceIsBoughtFirstAndPlacedByAFurtherTap) {
    Open(FIRST);
    PropertyManager::Change().diamond = 20;
    Decorate(FIRST, bed);
    Play("shot pieces.png");
    int stars = PropertyManager::UserStar();
    Play("tap ft_bj_chuang/diamondBtn");
    // The piece costs 15 of the 20 diamonds, and its stars come with the purchase, not with the
    // placing.
    EXPECT_EQ(PropertyManager::UserGetDiamond(), 5);
    EXPECT_EQ(PropertyManager::UserStar(), stars + StarsOf("ft_bj_chuang"));
    // Bought but not placed: the slot keeps its old bed until the piece itself is tapped.
    EXPECT_EQ(Slot(FIRST, bed).ID, "ft_fg_chuang");
    Play("tap HotelDisplayPanel/ft_bj_chuang");
    Play("expect save RoomSaveData2.0.CurFurnitureSaveData.bed.ID ft_bj_chuang");
    EXPECT_TRUE(Shows(bed, "ft_bj_"));
    EXPECT_EQ(TaskManager::TaskSaveData().fDisList, std::vector<std::string>{"ft_bj_chuang"});
    Play("expect ft_bj_chuang/useMarkObj");
    Play("expect no ft_fg_chuang/useMarkObj");
}

TEST_F(Decoration, InVariantBAPieceCostsItsPriceInCoinsAndNothingLess) {
    Open(FIRST);
    ABTestManager::SetVariant(ABType_RES::B);
    // Read from the game's own table, so the test goes on holding when the price is changed.
    int price = Lookup(HotelCrossResources::FurnSaleInfoPairRES(), "ft_bj_shafa")->CostByType[ECostType::coin];
    Decorate(FIRST, sofa);
    Play("expect look ft_bj_shafa/coinBtn " + BigNum(price).ToString());
    // First one coin short, which must leave the piece locked, then the exact price, which must
    // buy it.
    for (int missing : {1, 0}) {
        PropertyManager::Change().profit = price - missing;
        Play("tap ft_bj_shafa/coinBtn");
        EXPECT_EQ(Owns("ft_bj_shafa"), missing == 0);
        UIPanelManager::I().HidePanel(PURE_STORE_PANEL);  // it offers coins to whoever lacks some
    }
    Play("expect text HotelDisplayPanel/coins/count 0");
}

TEST_F(Decoration, AnAdvertUnlocksAPieceOnlyWhenItWasWatched) {
    Open(FIRST);
    Play("no offer");
    Decorate(FIRST, sofa);
    // The cancelled advert comes first, because once the piece is unlocked there would be nothing
    // left to see.
    for (bool watched : {false, true}) {
        Play(watched ? "advert watched" : "advert cancelled");
        Play("tap ft_bj_shafa/adButton");
        Pass(1);
        EXPECT_EQ(Owns("ft_bj_shafa"), watched);
    }
}

TEST_F(Decoration, AnAdvertThatOutlastsTheListUnlocksOnlyItsOwnPiece) {
    Open(FIRST);
    Play("no offer");
    Play("advert card");
    Decorate(FIRST, sofa);
    // The advert starts for a sofa and is still running when the sheet turns to beds. The reward
    // has to go to the piece it was started for, not to the one that its cell shows at the end.
    Play("tap ft_bj_shafa/adButton");
    Decorate(FIRST, bed);  // the same cells show beds now
    Play("until collectBtn");
    Play("tap collectBtn");
    PassUntil([] { return Owns("ft_bj_shafa"); });
    Pass(0.5);
    // The bed still offers its advert, so it wasn't unlocked by mistake, and tapping its picture
    // must not place it either.
    Play("expect ft_bj_chuang/adButton");
    Play("tap HotelDisplayPanel/ft_bj_chuang/detailImg");
    EXPECT_EQ(Slot(FIRST, bed).ID, "ft_fg_chuang");
}

TEST_F(Decoration, ASuitWhoseOwnedPiecesAreWorthMoreStillCostsADiamond) {
    Open(FIRST);
    // Makes the owned bed worth more than the whole suit, so that the price less the owned pieces
    // would fall below zero. The least price is one diamond, hence 10 becomes 9.
    const_cast<FurnitureSaleInfo&>(*HotelCrossResources::FurnSaleInfoPair().Get(bed)).costValue = 500;
    HotelDataManager::I().FurnitureUnlock("ft_lg_chuang");
    PropertyManager::Change().diamond = 10;
    Decorate(FIRST, bed);
    Play("tap suitTab");
    Play("tap inapp_fur_lg/diamondBtn");
    EXPECT_EQ(PropertyManager::UserGetDiamond(), 9);
}

TEST_F(Decoration, ASuitCostsLessForOwnedPiecesAndFillsEveryBuiltSlot) {
    Open(FIRST, [] { Slot(FIRST, painting).openDisplay = false; });
    // Owned before the sheet opens, so the suit's price is already lowered for them and exactly 75
    // diamonds pay the rest.
    for (auto piece : {"ft_lg_chuang", "ft_lg_deng"}) HotelDataManager::I().FurnitureUnlock(piece);
    PropertyManager::Change().diamond = 75;
    Decorate(FIRST, bed);
    Play("tap suitTab");
    Play("shot suits.png");
    Play("tap inapp_fur_lg/diamondBtn");
    EXPECT_EQ(PropertyManager::UserGetDiamond(), 0);
    // Rewards may open pop-ups over the sheet. Each round waits a second, then goes back once
    // unless the sheet is on top; the limit of 4 keeps a panel that won't close from looping
    // forever.
    for (int popUps = 0; popUps < 4 && (Pass(1), UIPanelManager::I().Stack().back() != HOTEL_DISPLAY_PANEL.name); ++popUps)
        Play("key back");
    Play("tap HotelDisplayPanel/inapp_fur_lg");
    Play("expect no inapp_fur_lg/useMarkObj");
    // The same checks run before and after a restart, so the suit has to be in the save and not
    // only on the screen.
    for (bool restarted : {false, true}) {
        if (restarted) Pass(0.6), KillFor("+5s");
        for (auto& piece : Record(FIRST).Pieces()) {
            // The painting's slot isn't built and the bath curtain isn't part of the change, so
            // both must keep their old style in the record and in the picture.
            bool changes = piece->FurnitureType != painting && piece->FurnitureType != bathCurtain;
            EXPECT_EQ(piece->ID.starts_with("ft_lg_"), changes) << piece->ID;
            EXPECT_EQ(Shows(piece->FurnitureType, "ft_lg_"), changes);
        }
    }
}

TEST_F(Decoration, TheSheetCanBeSentToTheLastSuit) {
    Open(FIRST, [] {});
    Decorate(FIRST, bed);
    // at(0) throws when the sheet has no such view, which ends the test with a clear failure
    // instead of a bad pointer.
    auto* view = Session::Get<Scene>().Root().AllInTree<FurnitureDisplayOptionView>().at(0);
    view->GoSuitClick();
    Pass(0.1);
    // The last suit is not in the panel at first. It appears only after the list has been sent to
    // its end.
    Play("expect no HotelDisplayPanel/inapp_fur_bj");
    view->FocusEnd();
    Pass(0.1);
    Play("expect HotelDisplayPanel/inapp_fur_bj");
}

}  // namespace
}  // namespace hotel
