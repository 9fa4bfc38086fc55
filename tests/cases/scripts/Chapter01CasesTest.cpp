/*
 * Plays two cases from chapter one through CaseTest: a parcel that counts down and a tailor figure
 * that loses a key. Triggers are shown directly by name, frames are run, and then pictures or
 * skeleton meshes are read. Both tests reopen their case after StartAgain to see what a restart
 * keeps.
 */
#include "../engine/panel/CaseTest.h"
#include "engine/base/Clock.h"
#include "engine/draw/Image.h"
#include "engine/skeleton/Skeleton.h"

namespace cases {
namespace {

class Chapter01CasesTest : public CaseTest {
protected:
    Node& At(const char* name) { return *Panel().node->FindBelow(name); }
    void Show(const char* name) { At(name).Get<JqTrigger>()->ShowItem(); }
    std::string Countdown() {
        std::string digits;
        for (Node* digit : At("display").Children()) digits += digit->Get<Image>()->picture.ToText().back();
        return digits;
    }
    // Judges by the right edge of the tassel's mesh: the key hangs while that edge lies beyond 1.
    bool KeyHangs(const char* tailor) { return At(tailor).Child("head/tassel")->Get<Skeleton>()->MeshBounds().Max().x > 1; }
};

TEST_F(Chapter01CasesTest, TheParcelCountsDownPuffsAtZeroAndBeginsAgain) {
    Open("002");
    Seconds(1);
    Show("fuse");
    EXPECT_EQ(Countdown(), "0959");
    Session::Get<Clock>().SetScale(30);  // half a second a frame
    // 153 frames of half a second make 76.5 seconds, and 0959 less 76 seconds is 0843.
    Frames(153);
    EXPECT_EQ(Countdown(), "0843");
    WaitFor([this] { return Countdown() == "0000"; }, 20);
    EXPECT_FALSE(At("puff").IsActive());
    WaitFor([this] { return At("puff").IsActive(); }, 0.1f);
    // At scale 30 the next 3.5 seconds would count as 105.
    Session::Get<Clock>().SetScale(1);
    Seconds(3.5f);
    EXPECT_FALSE(At("puff").IsActive());
    EXPECT_EQ(Countdown(), "0956");
    Show("puff");
    Seconds(3);
    EXPECT_EQ(Countdown(), "0953") << "a wrong wire gives no time back";

    StartAgain();
    Open("002");
    Seconds(2);
    EXPECT_EQ(Countdown().substr(0, 3), "095") << "it runs after a restart too";
}

TEST_F(Chapter01CasesTest, TheKeyLeavesBothFiguresOfTheTailorForGood) {
    Open("005");
    Seconds(1);
    EXPECT_TRUE(KeyHangs("sewing") && KeyHangs("sewingNear"));
    Show("keyGone");
    Frames(1);
    EXPECT_FALSE(KeyHangs("sewing") || KeyHangs("sewingNear"));

    StartAgain();
    Open("005");
    Seconds(1);
    EXPECT_FALSE(KeyHangs("sewing") || KeyHangs("sewingNear"));
}

}  // namespace
}  // namespace cases
