/*
 * Runs a level script against a small scene written in the test and steps it by hand, so that the
 * frame in which something happens can be checked exactly. Run creates the script, opens the scene
 * with it and shows the start trigger, whose actions set up the mask and then start the jet.
 */
#include "../engine/triggers/TriggerTest.h"
#include "cases/engine/scripts/ActionMessageBase.h"
#include "engine/draw/Image.h"
#include "engine/draw/Mask.h"

namespace cases {
namespace {

class Chapter01Test : public TriggerTest {
protected:
    Chapter01Test() : TriggerTest({.contentFolder = "build/content", .testClock = true, .silent = true}) {}
    void Run(const std::string& key, const std::string& xml) {
        script = ActionMessageBase::GetDecodeLevelBaseWithName(TriggerCtrlType::decode, key);
        Open(xml, {}, script.get());
        At("start").ShowItem();
    }
    void Ticks(int count) {
        while (count--) script->Update();
    }
    // Open receives only a bare pointer, so this member keeps the script alive for later Ticks.
    std::shared_ptr<DecodeLevelBase> script;
};

TEST_F(Chapter01Test, TheJetOfMilkArrivesInItsFourteenthFrameAndOnlyOnce) {
    Run("007", R"(<Node><Node name="jet" size="20 276"><Mask/></Node><Node name="splash" active="false"><JqTrigger id="1"/></Node>
        <Node name="start" active="false"><JqTrigger id="2"><Show>
          <InvokeAction actionTrigger="splash" paramType="objectArray" actParamsString="naiMaskInit" actParamsObject="jet"/>
          <InvokeAction actionTrigger="." paramType="string" actParamsString="jinai"/></Show></JqTrigger></Node></Node>)");
    Vec4& insets = scene->FindBelow("jet")->Get<Mask>()->insets;
    EXPECT_EQ(insets.y, 276);
    // The inset falls by 20 a tick: 276 - 13 * 20 = 16, and the fourteenth stops at 0.
    Ticks(13);
    EXPECT_NEAR(insets.y, 16, 0.01f);
    EXPECT_FALSE(At("splash").node->IsActive());
    Ticks(1);
    EXPECT_EQ(insets.y, 0);
    EXPECT_TRUE(At("splash").node->IsActive());
    At("splash").HideItem();
    Ticks(20);
    EXPECT_FALSE(At("splash").node->IsActive());
}

}  // namespace
}  // namespace cases
