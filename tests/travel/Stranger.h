/*
 * Plays the part of another player by handing requests straight to the backend object in the same
 * process. The constructor logs in, finds its own room and publishes an empty wall; from then on
 * each action is one or two requests under that login. Edit and the other actions go through Call,
 * which fills in the path and unpacks the result, and Call goes through Ask. SetOff, JourneyWith
 * and ComeHome share the text of the photo in journey_.
 */
#pragma once
#include "standins/backend/BackendServer.h"
#include "travel/protocol/Records.h"

namespace travel {

// A player on another phone, of whom only the calls to the backend exist: so they can act while a game is open.
class Stranger {
public:
    // Needs a running backend. The login comes first because every path and request carries its
    // uid, and role has to be filled before Publish sends it.
    explicit Stranger(std::optional<standins::BackendServer>& server) : server_(server) {
        login_ = JsonUtils::ToObject<standins::BackendLogin>(Ask("POST", "login", standins::RandomSecret()).json);
        TeamInfo own = Call<std::vector<TeamInfo>>("GET", Common::API_METHOD_GetMyHouseStatus).at(0);
        room = own.tid;
        role = {own.uid, own.extId, 1};
        Publish({});
    }

    void Publish(const Wall& wall) {
        Call("POST", Common::API_METHOD_PushDisplayData, "", JsonUtils::ToJson(DisplayData{HouseData{.PhotoWall = wall}, role}));
        Call("POST", Common::API_METHOD_Team_Update, room);
    }
    void Join(const std::string& other) { Call("POST", Common::API_METHOD_TeamJoin, other); }
    void Leave(const std::string& other) { Call("POST", Common::API_METHOD_TeamLeave, other); }
    void Invite(const std::string& uid) { Edit("add", uid); }
    void RefuseInvitations() { Call("POST", Common::API_METHOD_UserInfo, "", "", {{Common::FORM_state, "1"}}); }
    void CloseRoom() { Edit("mode", "1"); }
    void Evict(const std::string& uid) { Edit("delete", uid); }
    // The text is kept as it is sent, so that ComeHome can hand in the very same photo and
    // JourneyWith can read its hash.
    void SetOff(const PhotoData& photo) { Edit("state", "1", journey_ = JsonUtils::ToJson(photo)); }
    void ComeHome() { Call("POST", Common::API_METHOD_TravelFinish, room, journey_); }
    std::optional<std::string> JourneyWith(const std::string& passenger) {  // the photo that it will bring them
        // Asks the backend instead of trusting journey_, since the journey may never have begun or
        // the passenger may have left. Ask before ComeHome, while the team still travels.
        auto team = JsonUtils::ToObjectEx<ServiceResult>({Ask("GET", "api/travels/travel/" + room).json}).Value<TeamInfo>();
        if (!team.IsTravelling() || !team.Carries(passenger)) return {};
        return JsonUtils::ToObject<PhotoData>(journey_).hash;
    }
    DisplayData Sees(const std::string& uid) { return JsonUtils::ToObject<DisplayData>(Ask("GET", "files/users/infos/" + uid).json); }

    std::string room;
    RoleData role;

private:
    using Values = std::multimap<std::string, std::string>;

    standins::Backend::Answer Ask(const char* method, const std::string& path, const std::string& body = "", const Values& values = {}) {
        // With the backend down, nothing is sent and the answer is an empty one.
        if (!server_) return {};
        return server_->Handle({method, path, "", login_.uid, login_.token, values, body, server_->Site()});
    }
    template <class T = RawJson>
    T Call(const char* method, const char* pattern, const std::string& about = "", const std::string& body = "",
           const Values& values = {}) {
        auto answer = Ask(method, "api/" + Common::Path(pattern, login_.uid, about), body, values);
        return JsonUtils::ToObjectEx<ServiceResult>({answer.json}).Value<T>();
    }
    void Edit(const char* name, const std::string& value, const std::string& body = "") {
        Call("POST", Common::API_METHOD_TravelEditor, room, body, {{name, value}});
    }

    // A reference to the optional, not to the server in it: a test may take the backend down and
    // put a new one in its place.
    std::optional<standins::BackendServer>& server_;
    standins::BackendLogin login_;
    // An empty object, so that ComeHome has a body to send even before the first SetOff.
    std::string journey_ = "{}";
};

}  // namespace travel
