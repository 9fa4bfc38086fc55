/*
 * Holds DecodeLevelSaveData to its JSON form in both directions. A fresh record is written and
 * compared as one whole text, so that names, order and start values of the fields all count; then
 * a partial text is read, and what it leaves out must keep its start value.
 */
#include <gtest/gtest.h>

#include "cases/engine/records/DecodeLevelSaveData.h"
#include "engine/base/Json.h"

namespace cases {

// Saves of the field are read for years: their form is fixed.
TEST(Progress, AFreshRecordIsWrittenInItsForm) {
    // Serves for Player and Support alike, since both seats start with the same values. The key
    // filpX must stay spelled as it is, or the texts no longer match.
    const char* seat =
        R"({"init":false,"sceneID":-1,"localPosition":{"x":0.0,"y":0.0,"z":0.0},"playerState":0,"filpX":false,"siblingIndex":-1})";
    EXPECT_EQ(
        JsonUtils::ToJson(DecodeLevelSaveData()),
        std::string(R"({"door_Entrance":-1,"door_Exit":-1,"pass_Exit":-1,"clueQCompleteList":[],"pckItemList":[],"clueItemList":[],)") +
            R"("suspectItemList":[],"tipMarks":[],"tipStepMarksWithIDPair":{},"clipDatas":[],"showGuide":false,"showDrama":false,)" +
            R"("curSubIndex":-1,"detectiveSkin":0,"freeze":false,"showMap":false,"mapUnLockIDs":[],"dialogMark":[],)" +
            R"("doorOpenMarkPair":{},"curTargetCtrl":0,"targetSeatPair":{"Player":)" + seat + R"(,"Support":)" + seat +
            R"(},"tipStepPair":{}})");
}

TEST(Progress, WhatAnOldSaveLacksKeepsItsStart) {
    // Three cases in one text: a null list is read as an empty one, the key "7" becomes the number
    // 7, and a map that names only Support still has its Player entry.
    auto saved = JsonUtils::ToObject<DecodeLevelSaveData>(
        R"({"pckItemList":null,"doorOpenMarkPair":{"7":true},"targetSeatPair":{"Support":{"sceneID":2}}})");
    EXPECT_TRUE(saved.pckItemList.empty());
    EXPECT_TRUE(saved.doorOpenMarkPair[7]);
    EXPECT_EQ(saved.targetSeatPair[CurTargetType::Support].sceneID, 2);
    EXPECT_EQ(saved.targetSeatPair[CurTargetType::Player].sceneID, -1);
    EXPECT_EQ(saved.curSubIndex, -1);
}

}  // namespace cases
