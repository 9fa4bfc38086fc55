#include <gtest/gtest.h>

#include "app/PlayScript.h"
#include "engine/base/Clock.h"
#include "engine/base/Session.h"
#include "helpers/TestFolder.h"
#include "platform/services/SDKManager.h"

namespace {

// A player who takes the offer of a reward for an advert, and how often that paid.
struct Player : Object {
    int rewards = 0, answers = 0;
    void TakeOffer() {
        Clock& clock = Session::Get<Clock>();
        SDKManager::ShowIncentiveVideo({this,
                                        [this, offered = clock.Time(), &clock](bool earned) {
            rewards += earned, ++answers;
            EXPECT_LT(clock.Time() - offered, 0.1) << "The game didn't wait";
        }},
                                       "ad_test");
    }
};

PLAY_COMMAND("take offer", "", [](const PlayWords&) {
    SDKManager::AddIncentiveListener({&Session::Get<Player>(), [](bool) {}}, false);
    SDKManager::OnUpdate();
    Session::Get<Player>().TakeOffer();
})
PLAY_COMMAND("between cases", "", [](const PlayWords&) { SDKManager::ShowInterstitialAds(0, "next"); })
PLAY_COMMAND("expect rewards", "REWARDS ANSWERS", [](const PlayWords& words) {
    auto& player = Session::Get<Player>();
    if (std::to_string(player.rewards) != words.at(0) || std::to_string(player.answers) != words.at(1))
        throw PlayFailure(words[0] + " of " + words[1], std::to_string(player.rewards) + " of " + std::to_string(player.answers));
})

TEST(AdvertCard, PaysWhoWatchesItToItsEnd) {
    TestFolder folder;
    auto script = folder.Write("advert.play", R"(
gallery
wait 0.1
take offer
wait 1
expect AdvertCard/waiting
tap 200 1500                     # nothing of the game behind it
expect text buttons/count "0"
wait 3.5
expect no collectBtn
expect no continueBtn
wait 1
tap collectBtn
wait 0.1
expect no AdvertCard
expect rewards 1 1
wait 1
take offer
wait 4
tap AdvertCard/closeBtn
wait 0.1
expect rewards 1 2
wait 1
take offer
wait 1
key back
wait 0.1
expect no AdvertCard
expect rewards 1 3
between cases
wait 0.1
expect no AdvertCard/waiting
tap AdvertCard/continueBtn
expect no AdvertCard
expect rewards 1 3
between cases                    # one an evening is enough
wait 0.1
expect no AdvertCard
wait 1
advert watched
take offer
wait 0.1
expect rewards 2 4
)");
    EXPECT_TRUE(PlayScript(script, "build/content", "").Play());
}

}  // namespace
