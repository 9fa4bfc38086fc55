#include "CaseTest.h"

namespace cases {

// Otherwise its arrow would stay at the door for the rest of the case.
TEST_F(CaseTest, AHintForAnotherRoomGoesWhenThatIsDone) {
    Open("testtwo");
    Seconds(1);
    TipEntityAsset hint;
    hint.id = "stove";
    hint.closeMark = "cooked";
    hint.sceneID = 1;
    hint.tipInfos.emplace_back().triggerID = 12;
    Scene()->Hints.OpenTip(&hint);
    Node* arrow = Scene()->node->FindBelow("tipArrowSeat");
    ASSERT_TRUE(arrow && arrow->IsActiveInTree());
    EXPECT_TRUE(arrow->Parent() == Thing(1).node->Parent());
    Scene()->TipMark("cooked");
    EXPECT_FALSE(arrow->IsActive());
}

}  // namespace cases
