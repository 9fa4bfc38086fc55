/*
 * Opens real cases with sound running and checks what can be heard: that every touch in a close-up
 * starts a sound, which clip a thing gets, and that a place's own sound comes, goes and returns
 * with the room, the saved case and the map. Begin has to come first in each test, as it starts
 * the audio and opens the case that the other helpers look into.
 */
#include "CaseTest.h"
#include "cases/engine/triggers/TouchSound.h"
#include "engine/draw/Graphic.h"
#include "engine/scene/Scene.h"
#include "engine/sound/SoundSource.h"
#include "framework/assets/AddressablesUtils.h"
#include "framework/player/AudioManager.h"

namespace cases {
namespace {

class HeardTouchTest : public CaseTest {
protected:
    void Begin(const std::string& key) {
        StartAgain(true);
        AudioManager::Init();
        AddressablesUtils::LoadingInvoke();
        WaitFor([] { return !AudioManager::GetCurBGM().empty(); });
        Open(key);
    }
    void Touch(Node* thing) {
        TouchEvent touch{.position = thing->Position(), .pressPosition = thing->Position(), .pressed = thing};
        Scene()->OnPointerDown(touch);
        // Asked for again, since the press alone may already have ended the case and taken its
        // scene away.
        if (Scene()) Scene()->OnPointerUp(touch);
    }
    static bool IsHeard(const char* clip) {
        // A muted source doesn't count, even while it plays on. The leading colons pick the
        // engine's type, as plain Scene is the fixture's method here.
        return std::ranges::any_of(Session::Get<::Scene>().Root().AllInTree<SoundSource>(), [&](SoundSource* source) {
            return source->clip.Name() == clip && source->IsPlaying() && !source->mute;
        });
    }
};

// In every case, whatever has come of the touches before.
TEST_F(HeardTouchTest, NothingInACaseIsSilentUnderAFinger) {
    std::set<std::string> keys;
    // The key is what lies between "cases/" (6 characters) and "/CtrlPanel" (10): of the 19 in
    // "cases/002/CtrlPanel", 3 are left, "002".
    for (const Asset& asset : Session::Get<Catalogue>().All())
        if (asset.kind == "template" && asset.address.starts_with("cases/") && asset.address.ends_with("/CtrlPanel"))
            keys.emplace(asset.address.substr(6, asset.address.size() - 16));
    // With no keys found the loop below would pass without having touched a thing.
    ASSERT_GT(keys.size(), 50u);
    for (const std::string& key : keys) {
        Begin(key);
        for (Node* room : Scene()->sceneRect->Children()) room->SetActive(true);  // where he thinks of what he touches
        for (JqTrigger* view : Scene()->node->AllInTree<JqTrigger>()) {
            if (!view->focus) continue;
            view->node->SetActive(true);
            for (JqTrigger* thing : view->node->AllInTree<JqTrigger>()) {
                Graphic* seen = thing->GetGraphic();
                if (!seen || !seen->takesTouches || !thing->node->IsActiveInTree()) continue;
                int before = AudioManager::SoundsBegun();
                Touch(thing->node);
                EXPECT_GT(AudioManager::SoundsBegun(), before) << "case " << key << ": " << thing->node->Name();
            }
            view->node->SetActive(false);
        }
    }
}

TEST_F(HeardTouchTest, AThingSoundsLikeItsPictureOrWhatIsSeenInIt) {
    Begin("002");
    auto sound = [this](const char* thing) { return TouchSound(*Scene()->node->FindBelow(thing)).Name(); };
    EXPECT_EQ(sound("gongStand"), "tap_metal");
    EXPECT_EQ(sound("counter"), "tap_wood") << "an unseen area around a cupboard";
    EXPECT_EQ(sound("cook"), "pop");
}

TEST_F(HeardTouchTest, APlaceIsHeardWhileOneIsThereAndAgainWhenTheCaseGoesOn) {
    Begin("064");
    EXPECT_FALSE(IsHeard("crickets"));
    UIPanelManager::I().Notification(DecodePanel_switchLevelInvoke, 1);
    WaitFor([] { return IsHeard("crickets"); });
    Seconds(3);
    Begin("064");
    // No change of level is announced this time, so the sound has to come from the case as it was
    // left.
    EXPECT_TRUE(IsHeard("crickets"));
    UIPanelManager::I().Notification(DecodePanel_switchLevelInvoke, 2);
    WaitFor([] { return IsHeard("wind") && !IsHeard("crickets"); });
}

TEST_F(HeardTouchTest, APlaceIsHeardAgainAfterALookAtTheMap) {
    Begin("039");
    AudioManager::PlaySound(SoundClip::Find("wind"), true);
    Tap(Panel().node->FindBelow("mapBtn")->Position());
    Seconds(0.5f);
    EXPECT_FALSE(IsHeard("wind"));
    UIPanelManager::I().Live(UICommon::DECODE_SUBLEVEL_PANEL.name)->Escape();
    Seconds(0.5f);
    EXPECT_TRUE(IsHeard("wind"));
}

}  // namespace
}  // namespace cases
