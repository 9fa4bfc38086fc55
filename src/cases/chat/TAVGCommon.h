/*
 * Holds what the parts of the chat share: the panels with the arguments they open with, the
 * messages sent to the main panel, address patterns and measures.
 */
#pragma once
#include <memory>

#include "cases/chat/TAVGData.h"
#include "doors/Tavg.h"
#include "engine/assets/Picture.h"

namespace cases {

constexpr Panel<std::shared_ptr<DecodeLevelCommand>> TAVG_PANEL{"TAVGPanel"};
constexpr Panel<TAVGNode, Picture> TAVG_FINISH_PANEL{"TAVGFinishPanel"};  // the end, and the partner
constexpr Panel<Picture> TAVG_SKIP_PANEL{"TAVGSkipPanel"};                // the partner
constexpr Panel<Picture, Vec2, Vec2> TAVG_IMAGE_PANEL{"TAVGImagePanel"};  // where on the canvas it lies, and its size there

namespace TAVGEvent {
// The number tells the messages of one panel apart, so a new one needs a number not yet taken
// here.
constexpr PanelMessage<void(bool afterTheEnd)> Main_Replay{TAVG_PANEL, 0};
constexpr PanelMessage<void(std::optional<bool> real)> Main_Complete{TAVG_PANEL, 1};  // real, unless said
constexpr PanelMessage<void()> Main_AD_Skip{TAVG_PANEL, 2};
constexpr PanelMessage<void(Picture, Vec2 position, Vec2 size)> Main_Scale_Image{TAVG_PANEL, 3};
constexpr PanelMessage<void()> Main_fail{TAVG_PANEL, 4};
constexpr PanelMessage<void()> Main_Continue{TAVG_PANEL, 5};
constexpr PanelMessage<void()> Main_fake_hide{TAVG_PANEL, 6};
}  // namespace TAVGEvent

namespace TAVGCommon {
// {0} takes the chat's key: with "K7" the pictures' address begins with "chat_K7/", and the
// picture's name is appended to it.
constexpr const char *ADDRES_CONFIG = "cases/{0}/Chat", *ADDRES_DISPLAY_ATLAS = "chat_{0}/", *ADDRES_LANGUAGE = "cases/{0}",
                     *ADDRES_TAVG_HEAD = "portrait/";
constexpr const char *LANGUAGE_TAVG = "TAVG", *CHAT_TITLE = "Chat_title";
// The first two are added to the content's size to get the frame. The last is negative and is
// added to the chat's width: at 1000 the content may be 1000 - 400 - 104 = 496 wide.
constexpr float DIALOG_FRAME_OFF_X = 104, DIALOG_FRAME_OFF_Y = 84, DIALOG_FRAME_WIDTH_OFF = -400;
constexpr float PANEL_BOTTOM_CONTENT_OFF_TOP = 70, PANEL_BOTTOM_CONTENT_OFF_BOTTOM = 42;
constexpr float REPLY_HEIGHT = 128, REPLY_TEXT_LR_PADDING = 130, REPLY_TEXT_TB_PADDING = 15, REPLY_CONTENT_PADDING = 32;
constexpr Color OWN_YELLOW{1, 0.8352941f, 0, 1};
}  // namespace TAVGCommon

}  // namespace cases
