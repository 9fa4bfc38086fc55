#pragma once
#include "doors/Message.h"

enum class CaseListType { normal, murder };

// The lists of cases, under the hub's bars.
constexpr Panel<> LEVEL_PANEL{"LevelPanel"};
constexpr PanelMessage<void(CaseListType)> Level_ChangeType{LEVEL_PANEL, 1};
constexpr PanelMessage<void(std::string key)> Level_OptionClick{LEVEL_PANEL, 2};  // as a tap on that case
constexpr PanelMessage<void(std::string chapter)> Level_ChapterOpen{LEVEL_PANEL, 3};
constexpr PanelMessage<void(bool hide)> Level_fakeHide{LEVEL_PANEL, 4};
constexpr PanelMessage<void()> Level_PassRefreshLevel{LEVEL_PANEL, 5};  // nothing follows from it
