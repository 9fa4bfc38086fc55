#include <gtest/gtest.h>

#include "app/Sight.h"
#include "engine/scene/Node.h"
#include "helpers/PlayLines.h"

namespace {

TEST(PckItemDetail, ShowsEachItemTheRightWayRound) {
    PlayScript script("tests/play/cases/items.play", "build/content", "");
    PlayLines(script, "case testmurder items.json;until TimeLimitPanel;wait 5;tap openBtn;wait 0.2", ';');
    for (std::string item : {"p_key2", "p_key5"}) {  // from one end of the row the frame grows to the right, from the other to the left
        PlayLines(script, "tap contentTop/" + item + ";wait 0.5", ';');
        const Node& shown = Sight::Find("PckOptionView/detail/frame/" + item);
        EXPECT_GT(shown.World().Determinant(), 0) << item;
        EXPECT_TRUE(shown.WorldRect().x > 0 && shown.WorldRect().Max().x < 1080) << item;
    }
}

}  // namespace
