#include "framework/panels/UIPanelManager.h"
#include "hotel/economy/HotelTutorialManager.h"
#include "hotel/economy/LoadedHotel.h"

namespace hotel {
namespace {

// Another pop-up is open, so whatever is queued stays in the queue.
struct HotelGuides : LoadedHotel {
    TutorialData& seen = TutorialManager::Change();

    HotelGuides() {
        UIPanelManager::I().SetPopWindow("ExitPanel");
        UIPanelManager::I().ShowPanel("ExitPanel");
    }
};

TEST_F(HotelGuides, EachThemeIsOfferedOnceFromItsStarLevel) {
    for (auto [level, offered] : {std::pair{4, false}, {5, true}, {7, false}, {8, true}, {9, false}}) {
        Level() = level;
        EXPECT_EQ(HotelTutorialManager::ThemeUnlock_Terror(), offered) << level;
        EXPECT_EQ(seen.hotel_themeUnlock_Sea, level >= 8);
    }
}

TEST_F(HotelGuides, TheLettersWaitForTheirRoomAndTheirLevel) {
    Level() = 1;
    Records().GetRoomSaveData(100005, true);
    HotelTutorialManager::CheckThemeSwitchBtn();
    HotelTutorialManager::CheckGardenUnlock();
    HotelTutorialManager::CheckOpenDisplay();
    EXPECT_TRUE(UIPanelManager::I().PopQueueIsClear());
    EXPECT_FALSE(seen.hotel_display);

    Level() = 2;
    Build(100005);
    HotelTutorialManager::CheckThemeSwitchBtn();
    HotelTutorialManager::CheckGardenUnlock();
    EXPECT_FALSE(UIPanelManager::I().PopQueueIsClear());
    auto saved = FileUtils::ReadOrNew<TutorialData>("TutorialData");
    EXPECT_TRUE(saved.hotel_themeSwitchBtn && saved.garden_Unlock && !saved.hotel_seaGuide);
}

TEST_F(HotelGuides, AThemeIsSavedAtOnceButShownOnlyOnceTheCloudsHaveClosed) {
    HotelManagers::I().SwitchHotel(HotelTheme::normal);
    EXPECT_FALSE(UIPanelManager::I().CheckPanelShow("CloudLoadingPanel"));
    HotelManagers::I().SwitchHotel(HotelTheme::terror);
    EXPECT_TRUE(UIPanelManager::I().CheckPanelShow("CloudLoadingPanel"));
    EXPECT_EQ(HotelManagers::I().HotelTheme(), HotelTheme::normal);

    phone.Restart();
    Start();
    EXPECT_TRUE(HotelCrossResources::GetRoomData(101001));
    EXPECT_TRUE(TutorialManager::Data().hotel_themeUnlock_Terror);
}

}  // namespace
}  // namespace hotel
