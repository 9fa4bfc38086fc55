#pragma once
#include <map>

#include "standins/backend/Shelves.h"
#include "travel/protocol/Records.h"

namespace standins {

struct BackendLogin {
    std::string uid, token;
    FIELDS(BackendLogin, uid, token)
};

// A push message that waits for its player.
struct BackendPush {
    int64_t number = 0;  // rises
    OrderedMap<std::string, std::string> texts;

    bool HasPhoto() const { return texts.contains("ext") && !texts.Get("ext")->empty(); }
    FIELDS(BackendPush, number, texts)
};

std::string RandomSecret();

// The rules of the travel backend: accounts, rooms, journeys, published files and push messages. One request at a time.
// Beside the game's calls below api/ and files/ it answers what a phone's services would: `login` and `pushes`.
class Backend {
public:
    struct Options {
        std::string file;  // empty: nothing is kept
        std::string key;   // that every request must bring
        std::string friendUid, friendRoleId;
    };
    struct Request {
        std::string method, path;  // "api/users/7", with nothing escaped
        std::string key, uid, token;
        std::multimap<std::string, std::string> values;  // of the query and the form
        std::string body;
        std::string site;  // where the caller has reached it: "http://127.0.0.1:8750/"

        std::optional<std::string> Value(const std::string& name) const;
    };
    struct Answer {
        int status = 200;
        std::string json;
    };

    explicit Backend(Options options);
    Answer Handle(const Request& request);

private:
    struct Account {
        travel::UserInfo user;
        std::string room, tokenHash;
        std::string isIn;  // the room that the player asked about last, of all that they belong to
        FIELDS(Account, user, room, tokenHash, isIn)
    };
    using Verdict = int;
    static constexpr Verdict FAILED = 0, DONE = 1, FULL = 2, UNKNOWN = 3, TEAM_IS_AWAY = 4, IS_ABOARD = 5, REFUSED = 6, ON_THE_ROAD = 7;

    Answer Route(const Request& request);
    Answer LogIn(const std::string& deviceSecret);
    Answer Pushes(const Request& request);
    Answer File(const std::string& shelf, const std::string& name);
    Answer Publish(const Account& me, const std::string& json);
    Account Open(const std::string& uid, const std::string& roleId, const std::string& name);
    void Delete(const Account& me);
    std::string FreeNumber(const char* shelf, int digits);
    std::optional<travel::UserInfo> UserByRoleId(const std::string& roleId);
    std::optional<travel::TeamInfo> TeamFor(const Request& request, const std::string& room);

    Verdict Edit(const Request& request, travel::TeamInfo team);
    Verdict Invite(travel::TeamInfo& team, const std::string& uid);
    Verdict Join(travel::TeamInfo& team, Account& guest);
    void Enter(Account& player, const std::string& room);
    bool IsGuest(const std::string& uid);
    void Dismiss(travel::TeamInfo team);
    void Board(travel::TeamInfo& team, const travel::UserInfo& user);
    void Remove(travel::TeamInfo& team, const std::string& uid);
    Verdict SetOff(travel::TeamInfo& team, const std::string& photo);
    bool Finish(travel::TeamInfo team, const std::string& photo);
    std::string KeepPhoto(const std::string& json);  // its name; empty when it is none
    void Keep(travel::TeamInfo& team);
    void Tell(const travel::TeamInfo& team, const char* action, const std::string& except, const std::string& photo = "");

    Options options_;
    Shelves shelves_;
};

}  // namespace standins
