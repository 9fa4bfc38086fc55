/*
 * Drives a small figure through a session with a test clock, sixty frames to the second, and
 * compares what it tells and where its bones are with values worked out by hand. Listeners write
 * starts, completions and events into one text, so their order is checked as well as their number.
 * Several tests give the figure new data, among it skeletons that take over another's, and look at
 * what is kept. Two more throw random calls and damaged files at it, where coming through is most
 * of the test.
 */
#include "engine/skeleton/Skeleton.h"

#include <gtest/gtest.h>

#include "engine/base/Random.h"
#include "engine/base/Session.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Template.h"
#include "engine/skeleton/BoneFollower.h"
#include "helpers/Damaged.h"

namespace {

// At rest the hand is at (40, 70): the body at (0, 50), the arm 10 and 20 from it, the hand 30
// further along. Walk turns the arm by 90 degrees in a second, open raises the body by 10 in half
// a second, and pose has no duration and holds the arm upright. With mix 0 an animation replaces
// another at once.
constexpr const char* FIGURE = R"({
  "width": 100, "height": 200, "mix": 0,
  "bones": [{"name": "body", "at": [0, 50]}, {"name": "arm", "parent": "body", "at": [10, 20]}, {"name": "hand", "parent": "arm", "at": [30, 0]}],
  "slots": [{"name": "body"}],
  "animations": {
    "walk": {"duration": 1, "bones": ["arm.angle linear 0:0 1:90"], "events": ["0:left", "0.5:right"]},
    "open": {"duration": 0.5, "bones": ["body.y linear 0:0 0.5:10"], "events": ["0.5:opened"]},
    "pose": {"bones": ["arm.angle 0:90"]}
  }
})";

class SkeletonTest : public testing::Test {
protected:
    SkeletonTest() {
        Session::Get<Skeletons>().Add("figure", FIGURE);
        skeleton = top.AddChild("figure")->Add<Skeleton>();
        skeleton->SetData(SkeletonAsset::Find("figure"));
        Listen();
    }
    // Called again after a SetData wherever the story matters, because SetData drops the
    // listeners; if it kept them, the words would come twice. A start reads "<walk ", a completion
    // "walk> ".
    void Listen() {
        skeleton->onStart.Add({&owner, [this](const std::string& name) { story += "<" + name + " "; }});
        skeleton->onComplete.Add({&owner, [this](const std::string& name) { story += name + "> "; }});
        skeleton->onEvent.Add({&owner, [this](const std::string&, const std::string& event) { story += event + " "; }});
    }
    void Step(int frames = 1) {
        while (frames-- > 0) session.Step();
    }
    // Empties the story too, so each check sees only what happened since the one before.
    std::string Told() { return std::exchange(story, ""); }
    // Only the node's position is taken off; its angle and mirroring still show in the result.
    Vec2 Place(const char* bone) {
        Vec2 place;
        float angle;
        EXPECT_TRUE(skeleton->BonePlace(bone, place, angle));
        return place - skeleton->node->Position();
    }
    void ExpectPlace(const char* bone, Vec2 expected) {
        Vec2 place = Place(bone);
        EXPECT_NEAR(place.x, expected.x, 0.02f);
        EXPECT_NEAR(place.y, expected.y, 0.02f);
    }

    // The session has to come first, since top is fetched from its scene.
    Session session{{.testClock = true}};
    Node& top = Session::Get<Scene>().On(Layer::top);
    Object owner;
    // Belongs to its node. A test that destroys the node must not use this pointer again before it
    // is set anew.
    Skeleton* skeleton;
    std::string story;
};

TEST_F(SkeletonTest, TellsEachEventOnceAlsoUnseen) {
    skeleton->node->SetOpacity(0);
    skeleton->node->SetPosition({-5000, 0});
    skeleton->Play("walk", true);
    // Two rounds of the one-second walk are 120 frames, so one more lies in the third round: its
    // "left" at 0 is told, its "right" at 0.5 is not.
    Step(121);
    EXPECT_EQ(Told(), "<walk left right walk> left right walk> left ");
    skeleton->Play("open", false);
    Step(120);
    EXPECT_EQ(Told(), "<open opened open> ");
    // Play tells the start at once even on an inactive node, but time stands still there. The half
    // second runs only after the node is active again, in the 30 frames below. A frozen figure
    // waits in the same way.
    skeleton->node->SetActive(false);
    skeleton->Play("open", false);
    Step(60);
    EXPECT_EQ(Told(), "<open ");
    skeleton->node->SetActive(true);
    Step(30);
    EXPECT_EQ(Told(), "opened open> ");
    skeleton->Play("open", false);
    skeleton->frozen = true;
    Step(60);
    EXPECT_EQ(Told(), "<open ");
}

// What plays when, with the queue's delays. The first animation starts at 0.
TEST_F(SkeletonTest, QueuesByEndOrByTheStartBefore) {
    // Clears the tracks and throws away what was told, so that no case sees the animations of the
    // one before.
    auto run = [&](auto queue, int frames) {
        skeleton->ClearTracks();
        Told();
        queue();
        Step(frames);
        return Told();
    };
    EXPECT_EQ(run([&] { skeleton->Play("open", false), skeleton->Queue("pose", true); }, 30), "<open opened open> <pose ");
    // A looping animation has no end of its own; without a delay the queued one takes over when
    // the round is done, here after 60 frames.
    EXPECT_EQ(run([&] { skeleton->Play("walk", true), skeleton->Queue("pose", true); }, 60), "<walk left right walk> <pose ");
    // A positive delay counts from the start of the animation before, not from its end: open
    // begins at 0.25 s and pose at 0.5 s. Those cut short tell no completion.
    EXPECT_EQ(run([&] { skeleton->Play("walk", false), skeleton->Queue("open", false, 0.25f), skeleton->Queue("pose", true, 0.25f); }, 30),
              "<walk left <open <pose ");
    // Open ends after 30 frames, but pose is due a full second after open's start, at frame 60,
    // one more than is stepped here.
    EXPECT_EQ(run([&] { skeleton->Play("open", false), skeleton->Queue("pose", true, 1); }, 59), "<open opened open> ");
    // On an empty track a queued animation starts at once, and Play then replaces it without a
    // completion.
    EXPECT_EQ(run([&] { skeleton->Queue("open", false), skeleton->Play("pose", false); }, 59), "<open <pose pose> ");
}

TEST_F(SkeletonTest, AMissingAnimationIsFinishedInTheNextFrame) {
    skeleton->Play("walk", true);
    Step(30);
    Vec2 hand = Place("hand");
    Told();
    // The start is told although there is no such clip, and the completion comes a frame later in
    // spite of the loop. So what is queued behind it still gets its turn.
    skeleton->Play("dance", true);
    skeleton->Queue("open", false);
    EXPECT_EQ(Told(), "<dance ");
    ExpectPlace("hand", hand);  // it goes on with what it shows
    Step();
    EXPECT_EQ(Told(), "dance> <open ");
    // Without any data each name is a missing one. Three frames still bring only one completion.
    skeleton->SetData(SkeletonAsset());
    Listen();
    skeleton->Play("walk", true);
    Step(3);
    EXPECT_EQ(Told(), "<walk walk> ");
}

TEST_F(SkeletonTest, MovesBonesFromTheirOwnPlaces) {
    ExpectPlace("hand", {40, 70});
    skeleton->Play("walk", true);
    // Half of walk's turn is 45 degrees, so the 30 of the hand's offset splits into 21.2 to the
    // right and 21.2 up from the arm at (10, 70).
    skeleton->SetTime(0.5f);
    float part = 30 * std::sqrt(0.5f);
    ExpectPlace("hand", {10 + part, 70 + part});
    skeleton->SetMirrored(true);
    ExpectPlace("hand", {-10 - part, 70 + part});
    // Scaled to nothing, the arm pulls the hand onto its own place, (10, 70), which is mirrored
    // here.
    skeleton->SetBoneScale("arm", {0, 0});
    ExpectPlace("hand", {-10, 70});
    // New data takes away the animation and the bone's scale, but the mirroring stays.
    skeleton->SetData(SkeletonAsset::Find("figure"));
    ExpectPlace("hand", {-40, 70});
    skeleton->Play("pose", true);
    ExpectPlace("hand", {-10, 100});
    // Open has ended long before the 60 frames are over, yet its last value holds: 10 more in
    // height on top of pose.
    skeleton->Play("open", false, 1);  // another track, for other bones
    Step(60);
    ExpectPlace("hand", {-10, 110});
    // Each track has to be emptied by itself: first the default one, then track 1. The bones
    // return to their own places.
    skeleton->Empty();
    skeleton->Empty(0, 1);
    ExpectPlace("hand", {-40, 70});
}

TEST_F(SkeletonTest, AnimationsFlowIntoEachOther) {
    Session::Get<Skeletons>().Add("soft", R"({"like": "figure", "mix": 0.5})");
    skeleton->SetData(SkeletonAsset::Find("soft"));
    skeleton->Play("open", false);
    skeleton->Play("pose", true);
    ExpectPlace("hand", {40, 70});
    // After 0.25 s of the 0.5 s mix, pose counts half and gives the arm 45 of its 90 degrees. Open
    // has raised the body by 5 in that time and counts half as well, hence 2.5.
    Step(15);
    float part = 30 * std::sqrt(0.5f);
    ExpectPlace("hand", {10 + part, 70 + part + 2.5f});  // half way, while the earlier one goes on
    // A mix could not move on while time stands still, so a frozen figure shows the new animation
    // in full at once.
    skeleton->frozen = true;
    skeleton->Play("pose", true);
    ExpectPlace("hand", {10, 100});
    skeleton->frozen = false;
    Step(60);
    ExpectPlace("hand", {10, 100});
}

TEST_F(SkeletonTest, FollowersKeepToTheirBone) {
    Node* rider = top.AddChild();
    BoneFollower* follower = rider->Add<BoneFollower>();
    skeleton->Play("pose", true);
    skeleton->node->SetAngle(10);
    follower->Follow(skeleton, "hand");
    // The node's 10 degrees and the arm's 90 add up, and Follow applies them without waiting for a
    // frame.
    EXPECT_NEAR(rider->Angle(), 100, 0.01f);
    skeleton->node->SetPosition({300, 300});
    Step();
    EXPECT_NEAR(Distance(rider->Position(), skeleton->node->Position() + Place("hand")), 0, 0.01f);
    // The follower outlives its figure here; the frame after that only has to pass without a
    // crash.
    skeleton->node->Destroy();
    Step();
}

TEST_F(SkeletonTest, ListenersMayDoAnything) {
    // Runs after the listener from Listen, so "open> " is already written when Play adds "<pose ".
    // The SetData for pose then removes the listeners while they are being called.
    skeleton->onComplete.Add({&owner, [this](const std::string& name) {
        if (name == "open") skeleton->Play("pose", false);
        if (name == "pose") skeleton->SetData(SkeletonAsset::Find("figure"));
    }});
    skeleton->Play("open", false);
    Step(60);
    EXPECT_EQ(Told(), "<open opened open> <pose pose> ");
    Listen();
    // The node goes away inside its own "left" event, so neither "right" nor a completion may
    // follow in the remaining frames.
    skeleton->onEvent.Add({&owner, [this](const std::string&, const std::string&) { skeleton->node->Destroy(); }});
    skeleton->Play("walk", true);
    Step(60);
    EXPECT_EQ(Told(), "<walk left ");
}

TEST_F(SkeletonTest, FiguresTakeOverAnothersBones) {
    // A skeleton takes over all that it does not name itself. Bow starts from pose, which puts the
    // hand at (10, 100), and lowers the body by 5.
    Session::Get<Skeletons>().Add("guest", R"({"like": "figure", "animations": {"bow": {"like": "pose", "bones": ["body.y 0:-5"]}}})");
    skeleton->SetData(SkeletonAsset::Find("guest"));
    EXPECT_EQ(skeleton->Animations(), (std::vector<std::string>{"walk", "open", "pose", "bow"}));
    EXPECT_EQ(skeleton->WantedSize(0), (Vec2{100, 200}));
    skeleton->Play("bow", true);
    ExpectPlace("hand", {10, 95});

    // The body is replaced by name, and its scale halves what hangs on it but not its own
    // movement: 50 - 5 for the body, 10 for the arm and 15 for the hand make 70.
    Session::Get<Skeletons>().Add("child", R"({"like": "guest", "bones": [{"name": "body", "at": [0, 50], "scale": [0.5, 0.5]}]})");
    skeleton->SetData(SkeletonAsset::Find("child"));
    skeleton->Play("bow", true);
    ExpectPlace("hand", {5, 70});

    Session::Get<Skeletons>().Add("limping", R"({"like": "guest", "animations": {"bow": {"like": "bow", "bones": ["body.x 0:7"]}}})");
    skeleton->SetData(SkeletonAsset::Find("limping"));
    skeleton->Play("bow", true);
    ExpectPlace("hand", {17, 95});  // its model's bow, and more
}

TEST_F(SkeletonTest, AGuestNeedsOnlyItsClothes) {
    auto add = [](const char* name, const char* json) { Session::Get<Skeletons>().Add(name, json); };
    // A skin without a name is found as "default", and an entry without a key goes by its slot's
    // name, as the guest's hat does below.
    add("common", R"({"bones": [{"name": "head"}, {"name": "hat"}], "slots": [{"name": "head"}, {"name": "hat"}],
        "skins": [{"entries": [{"slot": "head", "key": "plain"}, {"slot": "head", "key": "happy", "attachment": {"angle": 1}}]}]})");
    add("guest",
        R"({"like": "common", "skins": [{"entries": [{"slot": "hat"}, {"slot": "head", "key": "happy", "attachment": {"angle": 2}}]}]})");
    Skin worn;
    worn.AddAll(*SkeletonAsset::Find("guest")->FindSkin("default"));
    EXPECT_TRUE(worn.Get("hat", "hat") && worn.Get("head", "plain"));
    // Where both have an entry for the same slot and key, the guest's wins over its model's.
    EXPECT_EQ(worn.Get("head", "happy")->angle, 2);
}

TEST_F(SkeletonTest, RandomTreatmentIsSurvived) {
    Random& random = Session::Get<Random>();
    const char* names[] = {"walk", "open", "pose", "nothing", ""};
    int depth = 0;
    // Listeners call this again from inside the figure's own calls, so changes also happen in the
    // middle of a change. The depth stops that after four levels, or it might never end.
    std::function<void()> act = [&] {
        if (depth > 3) return;
        ++depth;
        const char* name = names[random.Range(0, 5)];
        switch (random.Range(0, 12)) {
            case 0:
            case 1: skeleton->Play(name, random.Range(0, 2), random.Range(0, 2)); break;
            case 2:
            case 3: skeleton->Queue(name, random.Range(0, 2), random.Range(-0.5f, 0.5f)); break;
            case 4: skeleton->Empty(random.Range(0, 2) ? 0.1f : 0); break;
            case 5: skeleton->ClearTracks(); break;
            case 6: skeleton->SetTime(random.Range(0.0f, 2.0f)); break;
            case 7: skeleton->node->SetActive(random.Range(0, 3)); break;
            case 8: skeleton->SetAttachment("body", name); break;
            case 9:
                skeleton->SetData(random.Range(0, 4) ? SkeletonAsset::Find("figure") : SkeletonAsset());
                // SetData has dropped the listeners, so they are added anew; without them no
                // nested calls would come from this figure.
                skeleton->onComplete.Add({&owner, [&](const std::string&) { act(); }});
                skeleton->onStart.Add({&owner, [&](const std::string&) { act(); }});
                skeleton->onEvent.Add({&owner, [&](const std::string&, const std::string&) { act(); }});
                break;
            case 10: skeleton->CurrentMesh(); break;
            case 11:
                if (random.Range(0, 5)) break;
                // The pointer would be left hanging, so a new figure replaces it at once. It has
                // neither data nor listeners until case 9 comes up.
                skeleton->node->Destroy();
                skeleton = top.AddChild()->Add<Skeleton>();
                break;
        }
        --depth;
    };
    for (int i = 0; i < 5000; ++i) act(), Step();
}

TEST_F(SkeletonTest, DamagedFilesNeitherCrashNorHang) {
    std::mt19937 random(6);
    int refused = 0;
    for (int i = 0; i < 1000; ++i) {
        try {
            // Damaged text is either refused here with a JsonError, or the skeleton made from it
            // has to play all its animations and give a mesh. Any other exception fails the test.
            // The fixed seed repeats the same damage in each run.
            Session::Get<Skeletons>().Add("damaged", Damaged(FIGURE, random));
        } catch (const JsonError&) {
            ++refused;
            continue;
        }
        skeleton->SetData(SkeletonAsset::Find("damaged"));
        for (const std::string& name : skeleton->Animations()) skeleton->Play(name, true), Step(), skeleton->CurrentMesh();
    }
    EXPECT_TRUE(refused > 10 && refused < 990) << refused << ": both kinds are to be seen";
}

TEST_F(SkeletonTest, AResetFigureBeginsItsOwnAnimationAgain) {
    // The figure's own animation, which Reset starts again whatever is playing at the time.
    skeleton->animation = "walk";
    skeleton->Play("open", false);
    skeleton->Reset();
    ASSERT_TRUE(skeleton->Current());
    EXPECT_EQ(skeleton->Current()->animation, "walk");
}

}  // namespace
