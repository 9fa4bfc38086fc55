#pragma once
#include "cases/engine/records/UICommon.h"

// What the panel of the running case is told by other panels, and by the game around it. Its scene calls it directly.
namespace cases {

constexpr PanelMessage<void(bool real)> DecodePanel_levelCompleted{UICommon::DECODE_PANEL, 11};
constexpr PanelMessage<void()> DecodePanel_operateReset{UICommon::DECODE_PANEL, 19};  // a lost case goes on
constexpr PanelMessage<void()> DecodePanel_saveProcess{UICommon::DECODE_PANEL, 21};
constexpr PanelMessage<void(bool fromWinPanel, bool skipOpening)> DecodePanel_restart{UICommon::DECODE_PANEL, 22};
constexpr PanelMessage<void(bool mute)> DecodePanel_muteAllAudio{UICommon::DECODE_PANEL, 23};
constexpr PanelMessage<void()> DecodePanel_refreshTipsText{UICommon::DECODE_PANEL, 25};
constexpr PanelMessage<void(bool bannerToo)> DecodePanel_fakeHide{UICommon::DECODE_PANEL, 26};
constexpr PanelMessage<void()> DecodePanel_exit{UICommon::DECODE_PANEL, 28};
constexpr PanelMessage<void(Action<> paid)> DecodePanel_apGuide{UICommon::DECODE_PANEL, 29};       // asks for energy
constexpr PanelMessage<void(int room)> DecodePanel_switchLevelInvoke{UICommon::DECODE_PANEL, 32};  // that was chosen on the map
constexpr PanelMessage<Node*()> DecodePanel_Func_targetBtn{UICommon::DECODE_PANEL, 34};            // where the time is shown
constexpr PanelMessage<void()> DecodePanel_TimeFree{UICommon::DECODE_PANEL, 35};                   // the time limit was bought off
constexpr PanelMessage<void()> DecodePanel_FirstBtnRefresh{UICommon::DECODE_PANEL, 38};            // the piggy bank's
constexpr PanelMessage<Node*()> DecodePanel_Func_GetFirstBtn{UICommon::DECODE_PANEL, 39};

}  // namespace cases
