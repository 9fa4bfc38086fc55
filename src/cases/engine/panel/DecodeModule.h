#pragma once
#include "framework/modules/ModuleManager.h"

namespace cases {

// What other features tell or ask the scene cases.
enum DecodeMessage {
    // ---- asked ----
    MSG_Ques_ChapterCheck_List = 0,  // [std::vector<std::string> chapters]: true when one is open, else nothing
    MSG_Ques_DecodeCheck_List = 1,   // [std::vector<std::string> cases]: true when one is solved, else nothing
    MSG_Get_CurrentLvKey = 2,
    MSG_GetLevelRewardLevels = 5,    // how many cases were paid
    MSG_MurderRedMark = 12,          // MurderMarks
    MSG_Decode_GetFirstPayBtn = 15,  // the piggy bank's button on the case's screen
    // ---- told ----
    MSG_LevelListLoadResources = 3,  // [begin at once, Action<>]
    MSG_DecodePanel = 6,             // [std::shared_ptr<DecodeLevelCommand>]: enters the case
    MSG_DecodePanel_exit = 7,
    MSG_DecodePanel_saveProcess = 8,
    MSG_COMIC_PANEL = 9,                // [comic]
    MSG_DecodePanel_fakeHide = 10,      // [whether the banner goes too]
    MSG_DecodePanel_muteAllAudio = 11,  // [bool]
    MSG_DecodePanel_restart = 13,       // [from the panel it was won with, without the opening scene]
    MSG_FirstPayBtnHide = 14,
};

// The door of the scene cases to all other features.
class DecodeModule : public IModule {
public:
    void Init() override;
    void Exit() override;
    void Notification(int id, const Args& args) override;
    Value Invoke(int id, const Args& args) override;
};

}  // namespace cases
