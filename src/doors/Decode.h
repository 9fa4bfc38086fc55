#pragma once
#include <memory>

#include "doors/Message.h"
#include "engine/base/Action.h"

class Node;

namespace cases {
struct DecodeLevelCommand;
}

struct MurderMarks {
    bool available = false, redMark = false, packReady = false;
};

// Cases that are played as scenes.
constexpr ModuleMessage<void(bool atOnce, Action<> loaded)> MSG_LevelListLoadResources{ModuleType::Decode, 3};
constexpr ModuleMessage<void(std::shared_ptr<cases::DecodeLevelCommand>)> MSG_DecodePanel{ModuleType::Decode, 6};  // enters the case
constexpr ModuleMessage<void()> MSG_DecodePanel_exit{ModuleType::Decode, 7};
constexpr ModuleMessage<void()> MSG_DecodePanel_saveProcess{ModuleType::Decode, 8};
constexpr ModuleMessage<void(std::string comic)> MSG_COMIC_PANEL{ModuleType::Decode, 9};
constexpr ModuleMessage<void(bool bannerToo)> MSG_DecodePanel_fakeHide{ModuleType::Decode, 10};
constexpr ModuleMessage<void(bool mute)> MSG_DecodePanel_muteAllAudio{ModuleType::Decode, 11};
constexpr ModuleMessage<void(bool fromWinPanel, bool skipOpening)> MSG_DecodePanel_restart{ModuleType::Decode, 13};
constexpr ModuleMessage<void()> MSG_FirstPayBtnHide{ModuleType::Decode, 14};

constexpr ModuleMessage<bool(std::vector<std::string> chapters)> MSG_Ques_ChapterCheck_List{ModuleType::Decode, 0};  // one is open
constexpr ModuleMessage<bool(std::vector<std::string> cases)> MSG_Ques_DecodeCheck_List{ModuleType::Decode, 1};      // one is solved
constexpr ModuleMessage<std::string()> MSG_Get_CurrentLvKey{ModuleType::Decode, 2};
constexpr ModuleMessage<int()> MSG_GetLevelRewardLevels{ModuleType::Decode, 5};  // how many cases were paid
constexpr ModuleMessage<MurderMarks()> MSG_MurderRedMark{ModuleType::Decode, 12};
constexpr ModuleMessage<Node*()> MSG_Decode_GetFirstPayBtn{ModuleType::Decode, 15};  // the piggy bank's button on the case's screen
