#pragma once
#include "doors/Travel.h"
#include "doors/TutorialPanel.h"
#include "platform/language/I18n.h"
#include "travel/protocol/Records.h"

namespace travel {

enum class PhotoMode { mail, frame, photo, guest };  // from where a photo is looked at

constexpr Panel<> ROOM_INFO_PANEL{"RoomInfoPanel", ModuleType::Travel};
constexpr Panel<> FRIEND_PANEL{"FriendPanel", ModuleType::Travel};
constexpr Panel<> INVITE_PANEL{"InvitePanel", ModuleType::Travel};
constexpr Panel<> MAIL_PANEL{"MailPanel", ModuleType::Travel};
constexpr Panel<> PHOTO_PANEL{"PhotoPanel", ModuleType::Travel};
constexpr Panel<PhotoMode, Photo, std::optional<int>> PHOTO_DETAIL_PANEL{"PhotoDetailPanel", ModuleType::Travel};  // its cell or frame
constexpr Panel<int> PHOTO_SELECT_PANEL{"PhotoSelectPanel", ModuleType::Travel};                                   // the frame to fill
constexpr Panel<Photo> TRAVEL_REWARD_PANEL{"TravelRewardPanel", ModuleType::Travel};
constexpr Panel<int, Photo> DELETE_PANEL{"DeletePanel", ModuleType::Travel};  // its cell in the album
constexpr Panel<> TRAVEL_PANEL{"TravelPanel", ModuleType::Travel};
constexpr Panel<> BE_EVICT_PANEL{"BeEvictPanel", ModuleType::Travel};
constexpr Panel<std::string> EVICT_PANEL{"EvictPanel", ModuleType::Travel};  // the member's uid
constexpr Panel<> CLOSE_INVITE_PANEL{"CloseInvitePanel", ModuleType::Travel};

constexpr PanelMessage<void()> House_PhotoWallEnd{HOUSE_PANEL, 1};
constexpr PanelMessage<void()> House_RefreshFrame{HOUSE_PANEL, 2};
constexpr PanelMessage<void(int frame)> House_PhotoWallSelect{HOUSE_PANEL, 3};
constexpr PanelMessage<void()> House_RefreshScene{HOUSE_PANEL, 4};
constexpr PanelMessage<void()> House_RefreshOrExit{HOUSE_PANEL, 6};
constexpr PanelMessage<void(std::optional<int> cell)> Photo_CtrlPhoto{PHOTO_PANEL, 1};  // none: the selection has changed
constexpr PanelMessage<void(std::optional<int> cell)> Mail_RemoveMail{MAIL_PANEL, 1};   // none: all
constexpr PanelMessage<void(std::string uid, RoleData)> Friend_RefreshRole{FRIEND_PANEL, 1};
constexpr PanelMessage<void(bool accepts)> Friend_ChangeInvite{FRIEND_PANEL, 2};
constexpr PanelMessage<void(std::string number)> Room_AskWith{ROOM_INFO_PANEL, 1};

enum class HubButton { album, mail, roomInfo, friends, go };

void PointAt(TutMode step, HubButton button);  // shows that step of the guide
void EndGuideStep(TutMode step);
void PointAtRoomOrFriends();  // at the one of the two that the player hasn't seen, if the other is known
void ShowTip(const char* key, std::initializer_list<TextArgument> args = {});
void ReportClick(const char* button);

}  // namespace travel
