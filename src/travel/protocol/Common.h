#pragma once
#include <string>
#include <string_view>

namespace travel {

// Measures, and the words that the game and its backend agree on.
namespace Common {

constexpr const char *HomeInfoSaveDataPath = "HomeInfoSaveData", *AllPhotoSaveDataPath = "AllPhotoSaveData",
                     *AllMailSaveDataPath = "AllMailSaveData", *AllTravelSaveDataPath = "AllTravelSaveData",
                     *TravelCacheSaveDataPath = "TravelCacheSaveData", *AllRoleSaveDataPath = "AllRoleSaveData",
                     *AllUserInfoSaveDataPath = "AllUserInfoSaveData", *ItinerarySaveDataPath = "ItinerarySaveData",
                     *ExtractPoolSaveDataPath = "ExtractPoolSaveData", *OwedPhotoSaveDataPath = "OwedPhotoSaveData";

// The friend whom everybody has from the start.
constexpr const char *DEFAULT_FRIEND_UID = "00000000000000000SysNpc00001", *DEFAULT_FRIEND_ROLE_ID = "01000001";
std::string SYSTEM_ROLE_UID();
std::string SYSTEM_ROLE_ROLE_ID();
constexpr const char* ROLE_ID_DEFAULT = "DefaultRoleID";

constexpr int TRAVEL_TOTAL_TIME = 120, TRAVEL_TOTAL_TIME_TUT = 3;  // seconds
constexpr size_t TRAVEL_TASK_MAX_COUNT = 100, PHOTO_MAX_COUNT = 5000, TEAM_MAX_COUNT = 3;
constexpr float POSE_POS_X_OFF_SINGLE = 70, POSE_POS_X_OFF = 50, POSE_POS_Y = -40;
constexpr const char *PHOTO_HANDLE_PATH = "PhotoHandle", *ROLE_ERROR_PATH = "RoleError", *ROLE_HEAD_ERROR_PATH = "RoleHeadError";

constexpr const char *API_METHOD_UserInfo = "users/{0}", *API_METHOD_UserInfoByRoleId = "users/ext-id/{0}",
                     *API_METHOD_UserInfosByRoleIds = "users/ext-ids", *API_METHOD_GetMyHouseStatus = "travels/user/{0}",
                     *API_METHOD_TravelEditor = "travels/user/{0}/{1}", *API_METHOD_GetTeamInfo = "travels/travel/{0}",
                     *API_METHOD_PushDisplayData = "open-info/{0}", *API_METHOD_TeamLeave = "travels/leave/{0}/{1}",
                     *API_METHOD_TeamJoin = "travels/join/{0}/{1}", *API_METHOD_Team_Update = "travels/update/{0}/{1}",
                     *API_METHOD_TravelFinish = "travels/finish/{0}/{1}", *API_METHOD_DeleteUser = "users/delete-user/{0}";
constexpr const char* API_GET_DisplayData = "users%2Finfos%2F{0}?alt=media";  // in the file store
constexpr const char *FORM_state = "state", *FORM_mode = "mode";

constexpr const char *Toast_Action_Update = "update", *Toast_Action_Join = "join", *Toast_Action_Completed = "completed",
                     *Toast_Action_Dismiss = "dismiss", *Toast_Action_Leave = "leave";

// One of the paths above with its gaps filled. Whatever a player has typed stays one step of the path.
std::string Path(std::string_view pattern, std::string_view first, std::string_view second = {});
bool Random();  // a coin

}  // namespace Common

}  // namespace travel
