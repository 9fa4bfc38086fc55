/*
 * Checks the adapter through which triggers and scripts reach a case: finding what the scene keeps
 * for them, deposits, trying a lost step again, and the cover over the close-ups. OpenScene
 * registers a small scene as the template of the case testgoals and then opens that case. Thing(n)
 * is the trigger with id n in it. After RestartLevel the tests let a frame pass and call Arrive
 * before they look at things again.
 */
#include "CaseTest.h"
#include "cases/engine/scripts/IActionEvent.h"
#include "cases/list/LevelManager.h"
#include "engine/scene/Template.h"

namespace cases {
namespace {

constexpr const char* CASE_SCENE = R"(<Node>
  <DecodeCtrl/>
  <HelperCtrl ID="2">
    <groups key="wheels" paramMonoObj="right; #4"/>
    <groups key="digits" paramMonoObj="picture:icon:key; picture:icon:bed"/>
    <groups key="guests" paramMonoObj="figure:people/cook"/>
  </HelperCtrl>
  <Node name="rooms">
    <Node name="room" stretch="0">
      <Image name="door"><JqTrigger id="1" door="true" loopLogic="true"><SceneStart><PlayerComeIn/></SceneStart></JqTrigger></Image>
      <Image name="gem" picture="icon:gem-stone">
        <JqTrigger id="2" depositItem="true" depositTag="gem"><GoalItemFound><ChangeSprite hideItems="gemFar"/></GoalItemFound></JqTrigger>
      </Image>
      <Image name="gemFar" picture="icon:gem-stone"><JqTrigger id="6"/></Image>
      <Node name="caller">
        <JqTrigger id="3">
          <Create><InvokeAction paramType="objectArray" actParamsString="maze" actParamsObject="picture:icon:key; left; sound:page"/></Create>
        </JqTrigger>
      </Node>
      <Image name="left"><JqTrigger id="4" canSearch="true" searchKey="first wheel"/></Image>
      <Image name="right"><JqTrigger id="5"/></Image>
      <Node name="trap"><JqTrigger id="7"><OperateReset><ChangeState stateValue="1"/></OperateReset></JqTrigger></Node>
    </Node>
  </Node>
  <Node name="closeUps"><Node name="views" stretch="0"/></Node>
</Node>)";

// The case, as its triggers and its script see it.
class AdapterTest : public CaseTest {
protected:
    void OpenScene() {
        // The template has to be registered before Open, which builds the case from it.
        Session::Get<Templates>().Add("cases/testgoals/CtrlPanel", CASE_SCENE);
        Open("testgoals");
    }
    // Fetched through trigger 1 at each call, so it is the present adapter also after the case was
    // opened again.
    IJqTriggerAdapter& Adapter() { return *Thing(1).window; }
};

TEST_F(AdapterTest, AScriptFindsWhatItsSceneKeepsForIt) {
    OpenScene();
    // The group names one thing by its name and one by its id, "right; #4", and they come back in
    // that order: trigger 5, then trigger 4.
    EXPECT_EQ(Adapter().GetObjInHelpCtrl<JqTrigger*>("wheels", 2), (std::vector{&Thing(5), &Thing(4)}));
    EXPECT_EQ(Adapter().GetObjInHelpCtrl<::Picture>("digits", 2), (std::vector{::Picture::Find("icon:key"), ::Picture::Find("icon:bed")}));
    EXPECT_EQ(Adapter().GetObjInHelpCtrl<SkeletonAsset>("guests", 2).at(0).Address(), "people/cook");
    // A helper or key that doesn't exist gives an empty list, while things of the wrong type
    // throw: pictures asked for as nodes, or nodes that have no Skeleton.
    EXPECT_TRUE(Adapter().GetObjInHelpCtrl<Node*>("wheels", 0).empty());
    EXPECT_TRUE(Adapter().GetObjInHelpCtrl<Node*>("spokes", 2).empty());
    EXPECT_THROW(Adapter().GetObjInHelpCtrl<Node*>("digits", 2), std::logic_error);
    EXPECT_THROW(Adapter().GetObjInHelpCtrl<Skeleton*>("wheels", 2), std::logic_error);
    EXPECT_EQ(Adapter().GetTriggerScriptBySearchKey<Image>("first wheel"), Thing(4).GetGraphic());
    EXPECT_EQ(Adapter().GetTriggerScriptBySearchKey<Image>("second wheel"), nullptr);
}

TEST_F(AdapterTest, AScriptIsHandedPicturesNodesAndSoundsInOneList) {
    struct Script : DecodeLevelBase, IActionEvent<Value> {
        std::vector<EngineObject> objects;
        // The second list holds what actParamsObject names, in the order written there; each entry
        // is then asked for by its own type.
        void InvokeAction(JqTrigger*, const std::vector<Value>& lists) override { objects = lists[1].As<std::vector<EngineObject>>(); }
    } script;
    OpenScene();
    // The script must be set before CheckAction_Creat, whose Create clause calls InvokeAction on
    // it.
    Thing(3).SetWindow(&Adapter(), &script);
    Thing(3).CheckAction_Creat();
    ASSERT_EQ(script.objects.size(), 3u);
    EXPECT_EQ(script.objects[0].As<::Picture>(), ::Picture::Find("icon:key"));
    EXPECT_EQ(script.objects[1].As<JqTrigger*>(), &Thing(4));
    EXPECT_EQ(script.objects[2].As<SoundClip>(), SoundClip::Find("page"));
    Thing(4).node->Destroy();
    // A script may keep the list for long, so an entry whose node was destroyed must read as null.
    EXPECT_EQ(script.objects[1].As<JqTrigger*>(), nullptr);
}

TEST_F(AdapterTest, ADepositIsPaidOnceAndStaysGoneWhenTheCaseBeginsAnew) {
    OpenScene();
    Thing(2).CallCollectPckItem();
    Adapter().ClickGoalItemHandle(&Thing(2));
    EXPECT_EQ(LevelRecords::I().sundry->firstPayCount, 2);
    Adapter().RestartLevel();
    Frames(1);
    Arrive();
    // Even when asked for directly, the paid deposit must not show itself in the new round.
    Thing(2).ShowItem();
    EXPECT_FALSE(Thing(2).node->IsActive());
}

TEST_F(AdapterTest, DepositsThatWereLeftLyingGoWithTheEmptiedBank) {
    OpenScene();
    StartAgain();
    // The flag is set before the scene opens, so the deposit is already gone when the case comes
    // up.
    LevelRecords::I().sundry.Change().firstFlag = true;
    OpenScene();
    EXPECT_FALSE(Thing(2).node->IsActive());
    // gemFar is no deposit itself. It goes because the gem's GoalItemFound names it in hideItems.
    EXPECT_FALSE(Thing(6).node->IsActive());

    // With the flag taken back and the case begun anew the gem lies there again, which gives the
    // next step something to remove.
    LevelRecords::I().sundry.Change().firstFlag = false;
    Adapter().RestartLevel();
    Frames(1);
    Arrive();
    EXPECT_TRUE(Thing(2).node->IsActive());
    // Paying while the case is open must take away both the gem and gemFar at once, without a
    // restart.
    LevelManager::I().PayIncentiveReward(2);
    EXPECT_FALSE(Thing(2).node->IsActive());
    EXPECT_FALSE(Thing(6).node->IsActive());
}

TEST_F(AdapterTest, WhoHasWaitedLongEnoughTriesALostStepAgain) {
    OpenScene();
    Adapter().LevelFreeze();
    // Sets the waiting time to 0, as if it were over. The case must then notice by itself, run
    // OperateReset, which puts trigger 7 into state 1, and lift the freeze.
    LevelRecords::I().GetLevelData("testgoals")->timeCold = 0;
    Seconds(0.5f);
    EXPECT_EQ(Thing(7).stateValue, 1);
    EXPECT_FALSE(Panel().CurLevelSaveData->freeze);
}

TEST_F(AdapterTest, TheCloseUpsAreUncoveredAndCoveredAgain) {
    OpenScene();
    Adapter().FadeOut();
    // The cover can't be found by name at this point, so the reference to it is taken after
    // FadeIn.
    EXPECT_FALSE(Adapter().FindObjWithName("Ctrl/content/FadeImg"));
    Adapter().FadeIn();
    Node& cover = *Adapter().FindObjWithName("Ctrl/content/FadeImg");
    // Uncovering takes between 0.1 and 0.25 s: the cover is still active at the first look and
    // gone at the second.
    Seconds(0.1f);
    EXPECT_TRUE(cover.IsActive());
    Seconds(0.15f);
    EXPECT_FALSE(cover.IsActive());
    Adapter().FadeOut();
    Seconds(0.25f);
    EXPECT_TRUE(cover.IsActive());
    // Being active isn't enough: half faded, the cover would still let the close-up show through.
    EXPECT_EQ(cover.Get<Image>()->color.a, 1);
}

}  // namespace
}  // namespace cases
