#include "cases/screens/clock/TimeFreePanel.h"

#include <gtest/gtest.h>

#include "app/PlayScript.h"
#include "app/Sight.h"
#include "framework/player/PropertyManager.h"

namespace cases {
namespace {

TEST(TimeFreePanel, TenDiamondsStopTheClock) {
    PlayScript script("tests/play/cases/clock.play", "build/content", "");
    for (const char* line : {"case testmurder clock.json", "until TimeBubblePanel", "wait 0.5", "tap btnRect", "wait 0.5"})
        script.Run(line);
    auto* offer = Sight::Find("TimeFreePanel").Get<TimeFreePanel>();

    PropertyManager::UserAddDiamond(9);
    offer->DiamondBtnClick();
    for (const char* line : {"wait 0.5", "expect popup PureStorePanel", "expect save PropertySaveData.diamond 9", "key back"})
        script.Run(line);

    PropertyManager::UserAddDiamond(1);
    offer->DiamondBtnClick();
    for (const char* line : {"wait 0.5", "expect timeFreeRect", "expect save PropertySaveData.diamond 0"}) script.Run(line);
}

}  // namespace
}  // namespace cases
