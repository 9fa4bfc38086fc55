/*
 * Plays the case "test" from arrival to success, checking the inventory and what comes into view
 * after each find.
 */
#include "CaseTest.h"

namespace cases {

TEST_F(CaseTest, TheTestCaseIsPlayedToItsEnd) {
    Open("test");
    EXPECT_TRUE(Detective().IsActiveInTree());

    Picture("arrived");

    LookAt(3);  // the table
    Picture("table");
    Tap(11);  // the key
    Seconds(1);
    EXPECT_EQ(Scene()->CurLevelSaveData->pckItemList, std::vector<std::string>{"p_key"});

    LookAt(2);  // the drawers
    Picture("drawers");
    Drag(Panel().GetPckFirstOption()->Position(), Thing(21).node->Position());
    // Dropping the key on the drawers uses it up, so the inventory must be empty again.
    EXPECT_EQ(Scene()->CurLevelSaveData->pckItemList, std::vector<std::string>{});
    EXPECT_TRUE(Thing(22).node->IsActiveInTree());
    Picture("letter");
    Tap(23);  // the letter
    EXPECT_TRUE(Scene()->ListData().completed);
    EXPECT_TRUE(Scene()->ListData().success());
}

}  // namespace cases
