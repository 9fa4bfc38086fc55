/*
 * Maps star rewards to rooms and both of them to the text keys of their titles. A reward's title
 * goes through RoomOf and then the title of that room, so a room and its reward share one key. The
 * rewards for whole hotels have no room and are answered before that path.
 */
#include "hotel/records/RoomNames.h"

namespace hotel {

std::optional<RoomType> RoomOf(StarRewardType reward) {
    switch (reward) {
        case StarRewardType::plus: return RoomType::plus;
        case StarRewardType::spa: return RoomType::spa;
        case StarRewardType::gym: return RoomType::gym;
        case StarRewardType::terror_Museum: return RoomType::terrorMuseum;
        case StarRewardType::terror_Ballroom: return RoomType::terrorBallroom;
        case StarRewardType::terror_Amusement: return RoomType::terrorAmuse;
        case StarRewardType::sea_guest: return RoomType::seaGuest;
        case StarRewardType::sea_vip: return RoomType::seaGuestVIP;
        case StarRewardType::sea_diver: return RoomType::seaDiver;
        case StarRewardType::sea_bath: return RoomType::seaBath;
        case StarRewardType::sea_canteen: return RoomType::seaCanteen;
        default: return {};
    }
}

const char* TitleKey(RoomType type) {
    switch (type) {
        case RoomType::spa: return "Hotel_text_updateSPA";
        case RoomType::plus: return "Hotel_text_updateluxury";
        case RoomType::gym: return "Hotel_text_updateGym";
        case RoomType::plant: return "Fac_text_equipment";
        case RoomType::terrorMuseum: return "Hotel_text_updateCollection";
        case RoomType::terrorBallroom: return "Hotel_text_updateDisco";
        case RoomType::terrorAmuse: return "Hotel_text_updateRoller";
        case RoomType::seaGuest: return "Hotel_text_updateFourRoom";
        case RoomType::seaGuestVIP: return "Hotel_text_updateVIPRoom";
        case RoomType::seaBath: return "Hotel_text_updateBathroom";
        case RoomType::seaCanteen: return "Hotel_text_updateRestaurant";
        case RoomType::seaDiver: return "Hotel_text_updateDivingRoom";
        // Types without a title of their own, such as normal and terror, share this general one.
        default: return "Hotel_text_updateRoom";
    }
}

const char* TitleKey(StarRewardType reward) {
    // These two must be caught first: RoomOf gives nothing for them, and the fallback below would
    // title them as a plus room.
    if (reward == StarRewardType::hotel_Terror) return "Hotel_switch_title_terror";
    if (reward == StarRewardType::hotel_Sea) return "Hotel_switch_title_seabed";
    // Any other reward without a room ends up with the title of the plus room,
    // "Hotel_text_updateluxury".
    return TitleKey(RoomOf(reward).value_or(RoomType::plus));
}

}  // namespace hotel
