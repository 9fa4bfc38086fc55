#include "CaseTest.h"
#include "engine/scene/Template.h"

namespace cases {

// The first case of docs/cases.md, played in the game itself.
TEST_F(CaseTest, TheCaseOfThePageIsPlayedToItsEnd) {
    std::string page = ReadFile("docs/cases.md");
    size_t from = page.find("```xml\n") + 7;
    Session::Get<Templates>().Add("cases/test/CtrlPanel", page.substr(from, page.find("```", from) - from));
    Open("test");
    Picture("page");

    LookAt(2);  // the desk
    Picture("page desk");
    Tap(12);  // the envelope
    Tap(11);  // the key below it
    Seconds(1);

    LookAt(3);  // the cupboard
    Drag(Panel().GetPckFirstOption()->Position(), Thing(21).node->Position());
    Picture("page letter");
    Tap(22);  // the letter
    EXPECT_TRUE(Scene()->ListData().completed);
}

}  // namespace cases
