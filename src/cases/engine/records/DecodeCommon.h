#pragma once
#include <algorithm>

#include "engine/base/Math.h"

// The fixed values of the case engine and its screens.
namespace cases::DecodeCommon {

// ---- assets; {0} is the case's key, of a comic the comic's ----
constexpr const char *ADDRESS_COMIC_CTRLPANEL = "comics/{0}/ComicCtrl", *ADDRESS_PLAYER = "cases/Player",
                     *ADDRESS_SUPPORT = "cases/Support", *ADDRESS_SUBLEVELASSET = "cases/{0}/SubLevelAsset",
                     *ADDRESS_INTERROGATEASSET = "cases/{0}/InterrogateAsset", *ADDRESS_TIPASSET = "cases/{0}/TipAsset",
                     *ADDRESS_MUITITARGETASSET = "cases/{0}/MultiTargetAsset", *ADDRESS_LEVEL_CTRLPANEL = "cases/{0}/CtrlPanel",
                     *ADDRESS_LEVEL_DRAMAPANEL = "cases/{0}/DramaPanel", *ADDRESS_SUSPECT_PCKITEMS_NAME = "{0}_c",
                     *ADDRESS_LEVEL_LANGUAGE = "cases/{0}", *ADDRESS_TIPARROWCTRL = "cases/marks/TipArrowCtrl",
                     *ADDRESS_DIALOGMARKCTRL = "cases/marks/DialogMarkCtrl", *ADDRESS_DOORMARKCTRL = "cases/marks/DoorMarkCtrl";

// ---- texts: those of a case are in the package DECODE ----
constexpr const char *LANGUAGE_DECODE = "DECODE", *Level_title = "Level_title", *Level_detail = "Level_detail",
                     *Level_win_guide_interrogate = "Level_win_guide_interrogate", *Level_last_words = "Level_last_words",
                     *Level_lose_operate = "Level_lose_operate", *Clue_name = "Clue_name_{0}", *Clue_detail = "Clue_detail_{0}",
                     *Suspect_name = "Suspect_name_{0}", *Suspect_detail = "Suspect_detail_{0}", *Sub_level_title = "Sub_level_title_{0}";
constexpr const char *SUCESS_TIME_NONE = "  --:--", *TIME_NONE = "--:--", *SUCESS_TIME_FORMAT = " {0}:{1}",
                     *INTERROGATE_COUNT = "{0} ({1}/{2})";

// ---- the screen ----
constexpr float REFERENCE_RESOLUTION_WIDTH = 1080, REFERENCE_RESOLUTION_HEIGHT = 1920;
constexpr float SCENE_WIDTH = 982, SCENE_HEIGHT = 926, CTRL_HEIGHT = 592, SCENE_POS_OFFY = 81, CTRL_POS_OFFY = 21, CONTENT_OFFX = 33,
                CONTENT_OFFY = 33, ITEM_CONTENT_HEIGHT = 252, TOP_CONTENT_HEIGHT = 81;
constexpr const char *SCENE_TAG = "Scene", *CTRL_TAG = "Ctrl", *PCK_ITEM_TAG = "PckItem", *DETECTIVE_TAG = "Detective";
constexpr const char *JSON_SCENE_ROOT = "Scene", *JSON_CTRL_ROOT = "Ctrl", *FOG_CTRL_PATH = "Ctrl/FogCtrl";
constexpr Color DECODE_BG_COLOR{1, 247 / 255.0f, 234 / 255.0f, 1};  // covers what isn't to be seen yet
constexpr Color UI_SHADOW_EffectColor{1, 1, 0, 1};
constexpr float UI_SHADOW_EffectDistance = 5, TIP_HIDE_COLOR = 0.3f;
constexpr Vec2 InterrogateClueSize{168, 178}, CluePanelClueSize{168, 178};
inline float GetCanvasScale(Vec2 screen) {
    return screen.x < screen.y ? screen.x / REFERENCE_RESOLUTION_WIDTH : screen.y / REFERENCE_RESOLUTION_HEIGHT;
}

// ---- how it plays ----
constexpr float PATH_MOVE_SPEED = 300;  // units a second
constexpr int GRID_SIZE = 30, NEIGHBOR_LIMIT = 10;
constexpr float PCK_ITEM_SELECT_LIMIT_Y = 50;  // a finger that rose farther takes the item along
constexpr float CTRL_FADE_DUR = 0.2f, DOTEXT_DURATION = 1;
constexpr float TIME_BUBBLE_LIMIT = 15;    // seconds left
constexpr int LOSE_FREEZE_TIMECOLD = 600;  // seconds

}  // namespace cases::DecodeCommon
