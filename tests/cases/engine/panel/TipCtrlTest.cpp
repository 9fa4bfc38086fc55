/*
 * Runs a table of focus, room and saved marks through TipCtrl::PopTip and compares the id of the
 * hint given. The rows fix the order of choice: a hint of the focus, then one of the same room,
 * then one from anywhere, passing over those that are closed or still locked. Among equals the one
 * added first wins, which is why drawer comes before door.
 */
#include "cases/engine/panel/TipCtrl.h"

#include <gtest/gtest.h>

namespace cases {

TEST(TipCtrl, TheNearestHintThatFitsIsGiven) {
    auto asset = std::make_shared<TipAsset>();
    auto add = [&](const char* id, const char* focus, int room, std::vector<std::string> keys = {}) {
        TipEntityAsset hint;
        hint.id = id;
        // A row closes a hint by this text: "drawer done" among its marks takes drawer out of the
        // choice.
        hint.closeMark = std::string(id) + " done";
        hint.focusKey = focus;
        hint.sceneID = room;
        // Read before keys is moved from below, as a moved-from vector no longer tells whether
        // there were keys.
        hint.isLock = !keys.empty();
        hint.keyMarks = std::move(keys);
        asset->Tips.push_back(hint);
    };
    add("safe", "safe", 0, {"code known"});
    add("drawer", "desk", 0);
    add("door", "", 0);
    add("cellar", "", 1);

    struct {
        const char* focus;
        int room;
        std::vector<std::string> marks;
        const char* given;
    } const table[] = {
        {"desk", 0, {}, "drawer"},
        {"desk", 0, {"drawer done"}, "door"},  // the close-up has none left: one of the room
        {"safe", 0, {"drawer done"}, "door"},  // locked
        {"safe", 0, {"code known"}, "safe"},
        {"safe", 0, {"code known", "safe done"}, "drawer"},  // closed, whatever its keys are
        {"", 1, {}, "cellar"},
        {"", 1, {"cellar done"}, "drawer"},  // the room has none left: any
        {"", 0, {"drawer done", "door done", "cellar done"}, ""},
    };
    for (auto& row : table) {
        // Each row has its own save and picker, so no pick can influence the next row.
        auto saved = std::make_shared<DecodeLevelSaveData>();
        saved->tipMarks = row.marks;
        TipCtrl picker;
        picker.Init(saved, asset);
        const TipEntityAsset* hint = picker.PopTip(row.focus, row.room);
        EXPECT_EQ(hint ? hint->id : "", row.given) << row.focus << " in room " << row.room << " with " << row.marks.size() << " marks";
    }
}

}  // namespace cases
