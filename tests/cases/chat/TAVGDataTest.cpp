/*
 * Feeds small chat graphs to TAVGData and compares its two lists of complaints, broken links and
 * stray nodes, with the expected ones. A row with two empty lists is a chat in order.
 */
#include "cases/chat/TAVGData.h"

#include <gtest/gtest.h>

namespace cases {
namespace {

using Lines = std::vector<std::string>;

TAVGNode Says(int id, std::vector<int> next) { return {.ID = id, .nextID = std::move(next)}; }
// Ends have negative IDs: a node reaches WON through -1 and LOST through -2. WON alone carries
// SUCCESS_CODE, so a graph without it can't be won.
const TAVGNode WON{.ID = -1, .roleID = TAVGNode::SUCCESS_CODE}, LOST{.ID = -2};

TEST(ChatGraph, NamesEachMistake) {
    struct Row {
        std::vector<TAVGNode> nodes;
        Lines broken, stray;
    };
    // In the third row nodes 2 and 3 lead only to one another, so both are reported although node
    // 1 can finish.
    const Row ROWS[] = {
        {{Says(1, {2, 3}), Says(2, {1}), Says(3, {-1}), WON}, {}, {}},
        {{Says(1, {-1}), Says(2, {-1}), WON}, {}, {"Node 2 can't be reached"}},
        {{Says(1, {2, -1}), Says(2, {3}), Says(3, {2}), WON}, {}, {"Node 2 leads to no end", "Node 3 leads to no end"}},
        {{Says(1, {2, -1}), Says(2, {}), WON}, {"Node 2 needs one or two next nodes"}, {"Node 2 leads to no end"}},
        {{Says(1, {-1, 7}), WON}, {"Node 1 leads to 7, which isn't there"}, {}},
        {{Says(1, {-2}), LOST}, {}, {"The chat can't be won"}},
        {{Says(1, {7}), Says(1, {-1}), WON}, {}, {"Node 1 can't be reached"}},  // the later of the two is played
        {{}, {"There is no node 1 to begin with"}, {"The chat can't be won"}},
    };
    for (const Row& row : ROWS) {
        SCOPED_TRACE(&row - ROWS);
        TAVGData chat{.nodes = row.nodes};
        EXPECT_EQ(chat.BrokenLinks(), row.broken);
        EXPECT_EQ(chat.StrayNodes(), row.stray);
    }
}

}  // namespace
}  // namespace cases
