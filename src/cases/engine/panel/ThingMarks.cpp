/*
 * Keeps the signs at speakers and doors in step with the save record: a change goes to the view
 * and the saved data together, keyed by the trigger's id. Restore replays the record through the
 * same two methods.
 */
#include "cases/engine/panel/ThingMarks.h"

#include "cases/engine/panel/CasePanels.h"
#include "cases/engine/panel/DecodeCtrlBase.h"
#include "cases/engine/records/DecodeCommon.h"
#include "cases/engine/triggers/JqTrigger.h"

namespace cases {

void ThingMarks::Restore() {
    DecodeLevelSaveData& saved = *scene_.CurLevelSaveData;
    // The list is emptied first because MarkSpeaker writes each id back; an id without a trigger
    // drops out here.
    for (int id : std::exchange(saved.dialogMark, {})) MarkSpeaker(scene_.GetJqTriggerByID(id), true);
    // Loops over a copy, since MarkDoor writes to the same map.
    for (auto [id, open] : std::vector(saved.doorOpenMarkPair.begin(), saved.doorOpenMarkPair.end()))
        MarkDoor(scene_.GetJqTriggerByID(id), open);
}

void ThingMarks::MarkSpeaker(JqTrigger* speaker, bool show) {
    // A sign that is already as wanted stays, so a speaker never gets two.
    if (!speaker || show == dialogMarkPair.contains(speaker->id)) return;
    auto& saved = scene_.CurLevelSaveData->dialogMark;
    std::erase(saved, speaker->id);
    if (show) {
        saved.push_back(speaker->id);
        auto& mark = dialogMarkPair[speaker->id] = MakeCaseView<DialogMark>(DecodeCommon::ADDRESS_DIALOGMARKCTRL, scene_.node);
        mark->Init(*speaker);
    } else {
        if (auto& mark = dialogMarkPair[speaker->id]) mark->node->Destroy();
        dialogMarkPair.erase(speaker->id);
    }
}

void ThingMarks::MarkDoor(JqTrigger* door, bool open) {
    if (!door || !door->doorMark) return;
    scene_.CurLevelSaveData->doorOpenMarkPair[door->id] = open;
    auto& mark = doorMarkPair[door->id];
    if (mark) return mark->ChangeState(open);
    mark = MakeCaseView<DoorMark>(DecodeCommon::ADDRESS_DOORMARKCTRL, scene_.node);
    mark->Init(*door, open);
}

}  // namespace cases
