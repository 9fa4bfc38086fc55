/*
 * Plays cases of chapter two mostly as a player would, by tapping pictures and waiting for the
 * close view to open. The tests then read digits, cups, animation names and playing sounds from
 * the scene. Begin has to come before Visit, and Visit before anything inside a close view is
 * touched. Some tests set a trigger's state directly to skip the steps that lead up to it.
 */
#include "../engine/panel/CaseTest.h"
#include "engine/draw/Image.h"
#include "engine/scene/Scene.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/sound/SoundSource.h"
#include "framework/player/AudioManager.h"
#include "framework/widgets/TextBlend.h"

namespace cases {
namespace {

class Chapter02CasesTest : public CaseTest {
protected:
    Node& At(const std::string& name) { return *Scene()->node->FindBelow(name); }
    JqTrigger& Trigger(const std::string& name) { return *At(name).Get<JqTrigger>(); }
    void Touch(const std::string& name) { Tap(Trigger(name).GetPicCenterWorldPosition()); }
    void Begin(const std::string& key) {
        Open(key);
        Seconds(1.5f);
    }
    // The focus key is the view's name without its ending: "phone" waits for phoneView. The extra
    // 0.4 seconds let the view settle before the next tap.
    void Visit(const std::string& thing, const std::string& focusKey) {
        Touch(thing);
        WaitFor([&] { return At(focusKey + "View").IsActive(); });
        Seconds(0.4f);
    }
    std::string Plays(const std::string& figure) { return At(figure).Get<Skeleton>()->Current()->animation; }

    void Dial(const std::string& number) {
        for (char digit : number) Touch(std::string("key") + digit);
    }
    // Hidden digits are left out, so a display in the dark half of a flash reads as an empty
    // string. The digit itself is the last character of the picture's name.
    std::string Display() {
        std::string digits;
        for (Node* digit : At("display").Children())
            if (digit->IsActive()) digits += digit->Get<Image>()->picture.ToText().back();
        return digits;
    }
    bool Snores() {
        // Scene() is a function here, so the leading colons are needed to name the engine's type.
        // The whole tree is searched, and a source counts only while it plays this one clip.
        return std::ranges::any_of(Session::Get<::Scene>().Root().AllInTree<SoundSource>(),
                                   [](SoundSource* source) { return source->IsPlaying() && source->clip == SoundClip::Find("snore"); });
    }
};

TEST_F(Chapter02CasesTest, AWrongNumberFlashesFourTimesWithTheKeysOffAndVanishes) {
    Begin("026");
    Trigger("dead").HideItem();
    Visit("booth", "phone");
    Dial("854721");
    // The sixth digit is dropped: five fill the display, and the keys are off while the wrong
    // number flashes.
    EXPECT_EQ(Display(), "85472");
    // The number is already lit when the loop starts, so that flash is counted beforehand. The
    // loop adds one at each change from dark to lit, which makes three more for a total of four.
    // The limit of 200 frames ends the loop if the state never returns to 0.
    int flashes = 1, frames = 0;
    for (bool lit = true; Trigger("display").stateValue != 0 && frames < 200; ++frames) {
        Frame();
        flashes += !lit && !Display().empty();
        lit = !Display().empty();
    }
    EXPECT_EQ(flashes, 4);
    EXPECT_NEAR(frames, 82, 8);
    EXPECT_EQ(At("display").ChildCount(), 0);
    EXPECT_FALSE(At("ringing").IsActive());
}

TEST_F(Chapter02CasesTest, TheTelephoneWorksAfterARestartInMidFlashAndIsDeadOnceItHasRung) {
    Begin("026");
    Trigger("dead").HideItem();
    Visit("booth", "phone");
    // Five digits make a complete wrong number, so the restart falls while it is flashing.
    Dial("99999");
    StartAgain();
    Begin("026");
    Visit("booth", "phone");
    Dial("47285");
    EXPECT_TRUE(At("ringing").IsActive());

    StartAgain();
    Begin("026");
    Visit("booth", "phone");
    Dial("1");
    // The number that rang is still displayed after the restart, and the 1 is not added to it.
    EXPECT_EQ(Display(), "47285");
}

TEST_F(Chapter02CasesTest, TheCupShowsWhatWentIntoIt) {
    struct Brew {
        int sugar, powder;
        bool water;
        std::string cup;
    };
    Begin("025");
    Trigger("urn").stateValue = 1;
    Visit("counter", "counter");
    // Without water the powder decides the cup, and a fourth spoon still shows powder3Cup. With
    // water only three lumps and two spoons make goodCup; one lump too few or one spoon too many
    // gives badCup.
    for (const Brew& brew : std::vector<Brew>{{2, 0, false, "emptyCup"},
                                              {0, 1, false, "powder1Cup"},
                                              {1, 2, false, "powder2Cup"},
                                              {0, 4, false, "powder3Cup"},
                                              {0, 0, true, "waterCup"},
                                              {3, 0, true, "syrupCup"},
                                              {3, 2, true, "goodCup"},
                                              {2, 2, true, "badCup"},
                                              {3, 3, true, "badCup"}}) {
        // The cup is emptied first, because the brews share one scene and the previous contents
        // would be added to.
        Touch("sink");
        for (int i = 0; i < brew.sugar; ++i) Touch("bowl");
        for (int i = 0; i < brew.powder; ++i) Touch("coffee");
        if (brew.water) {
            Touch("urn");
            WaitFor([&] { return !At("filling").IsActive(); });
        }
        std::string shown;
        // Names of visible cups are joined, so two cups shown at once fail the comparison just as
        // a wrong one does.
        for (Node* cup : At("inCup").Children())
            if (cup->IsActive()) shown += cup->Name();
        EXPECT_EQ(shown, brew.cup) << brew.sugar << " lumps, " << brew.powder << " spoons";
        EXPECT_EQ(At("lumps").IsActive(), brew.sugar > 0 && !brew.water) << brew.cup;
    }
}

TEST_F(Chapter02CasesTest, TheDiamondComesWhenTheDriverHasSpat) {
    Begin("025");
    Visit("counter", "counter");
    Trigger("spit").ShowItem();
    // The two checks stand on either side of the change: at 0.4 seconds both figures still spit,
    // at 0.7 both idle and the diamond is out.
    Seconds(0.4f);
    EXPECT_EQ(Plays("man") + " " + Plays("manNear"), "tu tu");
    EXPECT_FALSE(At("diamond").IsActive());
    Seconds(0.3f);
    EXPECT_EQ(Plays("man") + " " + Plays("manNear"), "tu_idle tu_idle");
    EXPECT_TRUE(At("diamond").IsActive());
}

TEST_F(Chapter02CasesTest, TheNearCatKeepsInStepAndSnoresOnlyWhileSheIsSeenAsleep) {
    AudioManager::Init();
    Begin("011");
    Visit("desk", "cat");
    // Waits for the far cat to start the animation, then gives the near one three frames to catch
    // up. Their times may differ by 0.04 seconds, a little over two frames at sixty a second.
    auto follow = [this](const std::string& animation) {
        WaitFor([&] { return Plays("Anim_cat_c") == animation; });
        Frames(3);
        EXPECT_EQ(Plays("Anim_cat_t"), animation);
        EXPECT_NEAR(At("Anim_cat_t").Get<Skeleton>()->Current()->time, At("Anim_cat_c").Get<Skeleton>()->Current()->time, 0.04f);
        EXPECT_EQ(Snores(), animation == "shuijiao");
    };
    follow("chi_binggan");
    follow("shuijiao");
    // Starts at 3 for the frames that follow has already spent in this animation. The sleep should
    // last three rounds of its animation, counted at sixty frames a second.
    int frames = 3;
    WaitFor([&] { return ++frames, Plays("Anim_cat_c") != "shuijiao"; });
    EXPECT_NEAR(frames, 3 * 60 * At("Anim_cat_c").Get<Skeleton>()->DurationOf("shuijiao"), 4);
    follow("chi_binggan");
    follow("shuijiao");

    Visit("bench", "bench");
    EXPECT_FALSE(Snores());
    // Waits for a fresh sleep that begins while the bench is in view, so the snoring heard at the
    // desk cannot be left over from the earlier visit.
    WaitFor([&] { return Plays("Anim_cat_c") == "chi_binggan"; });
    WaitFor([&] { return Plays("Anim_cat_c") == "shuijiao"; });
    Visit("desk", "cat");
    EXPECT_TRUE(Snores()) << "at once, for whoever comes while she sleeps";
    follow("shuijiao");
    follow("chi_binggan");
}

TEST_F(Chapter02CasesTest, AfterTheChargeTheCatTakesThreeBitesAndStaysUp) {
    Begin("011");
    std::string soldier, cat;
    // The listeners are added before the charge is shown, so the first animation it starts is
    // recorded too. The trailing "idle" in both strings shows that nothing else started within the
    // 18 seconds.
    At("Anim_shibing").Get<Skeleton>()->onStart.Add({Scene(), [&](const std::string& name) { soldier += name + " "; }});
    At("Anim_cat_c").Get<Skeleton>()->onStart.Add({Scene(), [&](const std::string& name) { cat += name + " "; }});
    Trigger("charge").ShowItem();
    Seconds(18);
    EXPECT_EQ(soldier, "chuji shouji idle ");
    EXPECT_EQ(cat, "chi_binggan3 chi_binggan3 chi_binggan3 idle ");
}

TEST_F(Chapter02CasesTest, TheLettersAreWrittenInBrown) {
    Begin("017");
    Visit("desk", "lamp");
    auto* writing = At("writing2").Get<TextBlend>();
    EXPECT_EQ(writing->text, "Under the blue stamp.");
    EXPECT_EQ(Packed(writing->color), Packed({97 / 255.f, 49 / 255.f, 38 / 255.f, 1}));
}

}  // namespace
}  // namespace cases
