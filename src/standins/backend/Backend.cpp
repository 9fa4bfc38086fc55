/*
 * Answers players' requests from records on named shelves: it opens accounts at the first login,
 * runs rooms and journeys, and queues push messages. Handle checks the shared key and runs Route
 * within one AtOnce of the shelves; Route finds the caller by uid and token, matches method and
 * path, and calls a rule. Rules work on a copy of a room's TeamInfo, save it through Keep and
 * inform its members through Tell. Tell takes its receivers from that copy, so calling it before
 * or after a change of passengers decides who hears of it.
 */
#include "standins/backend/Backend.h"

#include <fmt/format.h>

#include <algorithm>
#include <chrono>
#include <random>

#include "framework/base/FileUtils.h"

using namespace travel;
using namespace travel::Common;

namespace standins {

namespace {

// The shelves and their keys: accounts, infos and pushes lie under the uid, rooms under their
// number, photos under a digest. Role ids and the digests of device secrets lead to a uid, with
// which the account is then looked up.
constexpr const char *ACCOUNTS = "accounts", *ROLE_IDS = "roleIds", *DEVICES = "devices", *ROOMS = "rooms", *INFOS = "infos",
                     *PHOTOS = "photos", *PUSHES = "pushes";
constexpr int BAD_REQUEST = 400, NOT_LOGGED_IN = 401, FORBIDDEN = 403, NOT_FOUND = 404;
constexpr size_t MOST_PUSHES = 500, SHORTEST_SECRET = 16;

using Answer = Backend::Answer;

// The status is 200 even for a refusal: a verdict such as FULL travels as the value inside the
// ServiceResult.
template <class T>
Answer Result(const T& value) {
    return {200, JsonUtils::ToJson(ServiceResult{{JsonUtils::ToJson(value)}})};
}

std::string Digest(const std::string& text) { return FileUtils::GetHashFromData_SHA256(text); }

int64_t Now() {
    using namespace std::chrono;
    return duration_cast<milliseconds>(system_clock::now().time_since_epoch()).count();
}

// Whether the path has that shape; `gaps` gets what stands for each {0} and {1}.
bool Matches(std::string_view path, std::string_view pattern, std::vector<std::string>& gaps) {
    gaps.clear();
    // Each round compares the text before a gap, cuts it off both sides, and takes the path up to
    // the next slash as the gap. "files/photos/{0}" and "files/photos/ab12" give the gap "ab12",
    // and nothing is left of either. Three characters are skipped for a gap, so its number must
    // have one digit; gaps are stored in the order of the pattern, whatever their numbers.
    for (size_t gap; (gap = pattern.find('{')) != pattern.npos; pattern.remove_prefix(gap + 3)) {
        if (!path.starts_with(pattern.substr(0, gap))) return false;
        path.remove_prefix(gap);
        path.remove_prefix(gaps.emplace_back(path.substr(0, path.find('/'))).size());
    }
    return path == pattern;
}

std::string PhotoAddress(const std::string& site, const std::string& name) { return name.empty() ? "" : site + "files/photos/" + name; }
bool IsPartOf(const TeamInfo& team, const std::string& uid) { return team.uid == uid || team.Carries(uid); }
// What a room looks like from outside when it is closed, deleted, or was never there. So guests learn that they are out, and
// nobody else learns anything.
TeamInfo Gone(const std::string& room) { return {.uid = "gone", .tid = room, .mode = 1}; }
// The captain isn't among the passengers, hence the 1: two passengers make a team of three.
bool IsFull(const TeamInfo& team) { return team.passengers.size() + 1 >= TEAM_MAX_COUNT; }

}  // namespace

std::string RandomSecret() {
    std::random_device source;
    // Four numbers of 32 bits with eight hex digits each, zeros included, so the text always has
    // 32 characters.
    return fmt::format("{:08x}{:08x}{:08x}{:08x}", source(), source(), source(), source());
}

std::optional<std::string> Backend::Request::Value(const std::string& name) const {
    auto found = values.find(name);
    return found == values.end() ? std::nullopt : std::optional(found->second);
}

// The shelves open options_.file, not the parameter, which has been moved from by then. So
// options_ must stay declared before shelves_.
Backend::Backend(Options options) : options_(std::move(options)), shelves_(options_.file) {
    shelves_.AtOnce([this] {
        // Where the file already holds the friend's account, it stays as it is.
        if (shelves_.Get<Account>(ACCOUNTS, options_.friendUid)) return false;
        Account companion = Open(options_.friendUid, options_.friendRoleId, "Mira");
        Outfit outfit{{0, "lian_001"},       {1, "toufa_004"}, {2, "biaoqing_002"}, {3, "shangyi_003"},
                      {4, "xiabanshen_002"}, {5, "xiezi_002"}, {6, "skinColor_003"}};
        Publish(companion, JsonUtils::ToJson(DisplayData{HouseData(), RoleData{.gender = 1, .skinInfo = outfit}}));
        return true;
    });
}

Answer Backend::Handle(const Request& request) try {
    // This comes before the shelves are touched, so a request with a wrong key reads and changes
    // no record.
    if (Digest(request.key) != Digest(options_.key)) return {FORBIDDEN};
    return shelves_.AtOnce([&] { return Route(request); });
} catch (const JsonError&) {
    return {BAD_REQUEST};
}

Answer Backend::Route(const Request& request) {
    // Every check of a path refills the gaps, so a branch must use them before the next check
    // runs.
    std::vector<std::string> gaps;
    auto is = [&](const char* method, const std::string& pattern) {
        return request.method == method && Matches(request.path, pattern, gaps);
    };
    auto calls = [&](const char* method, const char* pattern) { return is(method, std::string("api/") + pattern); };
    // The one request that needs no token, since it is what hands one out.
    if (is("POST", "login")) return LogIn(request.body);

    auto me = shelves_.Get<Account>(ACCOUNTS, request.uid);
    // An unknown uid and a wrong token get the same answer. Only the token's digest is stored, so
    // the one that came is hashed as well.
    if (!me || me->tokenHash != Digest(request.token)) return {NOT_LOGGED_IN};

    // What every player may read.
    if (is("GET", "pushes")) return Pushes(request);
    if (is("GET", "files/users/infos/{0}")) return File(INFOS, gaps[0]);
    if (is("GET", "files/photos/{0}")) return File(PHOTOS, gaps[0]);
    if (calls("GET", API_METHOD_GetTeamInfo)) {
        auto team = TeamFor(request, gaps[0]);
        bool isInside = team && IsPartOf(*team, request.uid);
        // Asking has an effect for members: it marks this room as the one they are in, which
        // IsGuest relies on later. Outsiders see a room only while its mode is 0.
        if (isInside) Enter(*me, team->tid);
        return Result(isInside || (team && team->mode == 0) ? *team : Gone(gaps[0]));
    }
    if (calls("GET", API_METHOD_UserInfoByRoleId)) return Result(UserByRoleId(gaps[0]));
    if (calls("GET", API_METHOD_UserInfosByRoleIds)) {
        OrderedMap<std::string, UserInfo> users;
        // The name "ids" may come several times, once for each role id. Ids that belong to nobody
        // are left out of the answer, so it can be shorter than the question.
        for (auto& [name, roleId] : request.values)
            if (auto user = name == "ids" ? UserByRoleId(roleId) : std::nullopt) users[roleId] = *user;
        return Result(users);
    }

    // All else names a player, who must be the caller.
    auto mine = [&](const char* method, const char* pattern) { return calls(method, pattern) && gaps[0] == request.uid; };
    if (mine("GET", API_METHOD_UserInfo)) return Result(me->user);
    // An account and its room are made together in Open, and a deleted account gets no further
    // than the token check. So the room is there to be read.
    if (mine("GET", API_METHOD_GetMyHouseStatus)) return Result(std::vector{TeamFor(request, me->room).value()});
    if (mine("POST", API_METHOD_PushDisplayData)) return Publish(*me, request.body);
    if (mine("DELETE", API_METHOD_DeleteUser)) return Delete(*me), Result(true);
    if (mine("POST", API_METHOD_UserInfo)) {
        // A missing or odd state counts as 1, with which Invite refuses the player as a guest.
        me->user.state = request.Value(FORM_state) == "0" ? 0 : 1;
        shelves_.Put(ACCOUNTS, request.uid, *me);
        return Result(true);
    }
    // Reads the second gap when it is called, so use it only after a pattern with two gaps has
    // matched.
    auto room = [&] { return shelves_.Get<TeamInfo>(ROOMS, gaps[1]); };
    if (mine("POST", API_METHOD_TeamJoin)) {
        auto team = room();
        return Result(team ? Join(*team, *me) : REFUSED);  // nobody learns which closed rooms there are
    }
    if (mine("POST", API_METHOD_TeamLeave)) {
        if (auto team = room()) Remove(*team, request.uid);
        return Result(true);  // also for one who was out already
    }
    if (mine("POST", API_METHOD_Team_Update)) {
        auto team = room();
        // A member's request to have the others look again: the room itself isn't changed.
        if (!team || !IsPartOf(*team, request.uid)) return Result(FAILED);
        return Tell(*team, Toast_Action_Update, request.uid), Result(DONE);
    }
    // Only the caller's own room may be edited or finished. Edit and Finish count on that and
    // don't check again who asks.
    if (mine("POST", API_METHOD_TravelEditor) && gaps[1] == me->room) return Result(Edit(request, room().value()));
    if (mine("POST", API_METHOD_TravelFinish) && gaps[1] == me->room) return Result(Finish(room().value(), request.body));
    // Unknown paths end here too, as do requests that name another player or another's room.
    return {FORBIDDEN};
}

// The first field that fits decides, and the rest are ignored: with both mode=1 and state=0 only
// the mode changes. Setting the state back to 0 here keeps the passengers and sends no message,
// unlike Finish.
Backend::Verdict Backend::Edit(const Request& request, TeamInfo team) {
    if (auto uid = request.Value("add")) return Invite(team, *uid);
    if (auto uid = request.Value("delete")) return Remove(team, *uid), DONE;
    if (request.Value(FORM_state) == "1") return SetOff(team, request.body);

    if (auto mode = request.Value(FORM_mode)) team.mode = mode == "0" ? 0 : 1;
    else if (request.Value(FORM_state) == "0") team.state = 0;
    else return FAILED;
    Keep(team);
    return DONE;
}

// ---- accounts ----

Answer Backend::LogIn(const std::string& deviceSecret) {
    if (deviceSecret.size() < SHORTEST_SECRET) return {BAD_REQUEST};
    // Two steps: the secret's digest gives a uid, and the uid an account. Delete leaves the
    // device's entry behind, so after it the second step fails, and the same device gets a new
    // account and a new entry.
    auto account = shelves_.Get<Account>(ACCOUNTS, shelves_.Get<std::string>(DEVICES, Digest(deviceSecret)).value_or(""));
    if (!account) {
        std::string roleId = FreeNumber(ROLE_IDS, 8);
        // The name shows the last four of the eight digits: 12345678 becomes "Detective 5678".
        account = Open("player" + RandomSecret().substr(0, 22), roleId, "Detective " + roleId.substr(4));
        shelves_.Put(DEVICES, Digest(deviceSecret), account->user.uid);
    }
    BackendLogin login{account->user.uid, RandomSecret()};
    // There is room for one token per account, so each login ends the validity of the one before.
    account->tokenHash = Digest(login.token);
    shelves_.Put(ACCOUNTS, login.uid, *account);
    return {200, JsonUtils::ToJson(login)};
}

Backend::Account Backend::Open(const std::string& uid, const std::string& roleId, const std::string& name) {
    // FreeNumber only finds a number and doesn't reserve it; the Put of the room below takes it.
    // Callers run within AtOnce.
    Account account{{uid, name, 0, roleId}, FreeNumber(ROOMS, 6)};
    shelves_.Put(ACCOUNTS, uid, account);
    shelves_.Put(ROLE_IDS, roleId, uid);
    shelves_.Put(ROOMS, account.room, TeamInfo{uid, account.room, roleId});
    return account;
}

void Backend::Delete(const Account& me) {
    const std::string& uid = me.user.uid;
    // Looks at all rooms, since an account doesn't list the teams that carry it. This must come
    // before the removals below: Remove also sends a message to the player who leaves, and that
    // goes away with their pushes.
    for (const std::string& room : shelves_.Names(ROOMS)) {
        TeamInfo team = shelves_.Get<TeamInfo>(ROOMS, room).value();
        if (team.uid != uid) Remove(team, uid);
        else Dismiss(team);
    }
    // Must follow the loop, where Dismiss saves the room once more under its old captain.
    shelves_.Put(ROOMS, me.room, Gone(me.room));  // its number is nobody else's
    for (const char* shelf : {ACCOUNTS, INFOS, PUSHES}) shelves_.Remove(shelf, uid);
    shelves_.Remove(ROLE_IDS, me.user.extId);
}

std::string Backend::FreeNumber(const char* shelf, int digits) {
    std::random_device source;
    std::string number;
    do {
        // The first digit is 1 to 9, so the number never starts with 0. The rest is the end of a
        // ten-digit text: for 8 digits substr(3) leaves 7, for 6 digits substr(5) leaves 5. The
        // front of that text is dropped, as 32 bits never get beyond 4 in the first place.
        number = std::to_string(1 + source() % 9) + fmt::format("{:010}", source()).substr(11 - digits);
    } while (shelves_.Get<RawJson>(shelf, number));
    return number;
}

std::optional<UserInfo> Backend::UserByRoleId(const std::string& roleId) {
    auto account = shelves_.Get<Account>(ACCOUNTS, shelves_.Get<std::string>(ROLE_IDS, roleId).value_or(""));
    return account ? std::optional(account->user) : std::nullopt;
}

// ---- files ----

Answer Backend::File(const std::string& shelf, const std::string& name) {
    auto file = shelves_.Get<RawJson>(shelf, name);
    // The stored text goes out as it is, without the ServiceResult that Result would put around
    // it.
    return file ? Answer{200, file->text} : Answer{NOT_FOUND};
}

Answer Backend::Publish(const Account& me, const std::string& json) {
    auto display = JsonUtils::ToObject<DisplayData>(json);
    // Both halves are needed, as the next lines write into them.
    if (!display.roleData || !display.houseData) return Result(false);
    // Whatever owner the sent data names, the caller's ids replace it, so that players publish
    // only as themselves.
    display.roleData->uid = display.houseData->ownerUid = me.user.uid;
    display.roleData->roleId = display.houseData->ownerRoleId = me.user.extId;
    shelves_.Put(INFOS, me.user.uid, display);
    return Result(true);
}

std::string Backend::KeepPhoto(const std::string& json) {
    auto photo = JsonUtils::ToObject<PhotoData>(json);
    // SetOff and Finish take the empty name as failure and leave the room unchanged.
    if (!photo.IsValid()) return "";
    // The digest is taken of the photo as written anew, so equal photos share one record.
    std::string name = Digest(JsonUtils::ToJson(photo));  // not its own hash, under which one could replace another's
    shelves_.Put(PHOTOS, name, photo);
    return name;
}

// ---- rooms ----

std::optional<TeamInfo> Backend::TeamFor(const Request& request, const std::string& room) {
    auto team = shelves_.Get<TeamInfo>(ROOMS, room);
    // The record holds just the photo's name; the address depends on how this caller reached the
    // backend. Never pass this copy to Keep, or the address would be stored in place of the name.
    if (team) team->configures = PhotoAddress(request.site, team->configures);
    return team;
}

void Backend::Keep(TeamInfo& team) {
    team.updatedAt = Now();
    shelves_.Put(ROOMS, team.tid, team);
}

// Who is invited comes along without leaving home, and gets the photo as mail.
Backend::Verdict Backend::Invite(TeamInfo& team, const std::string& uid) {
    // The order of the checks decides which verdict is given where several would fit: a guest who
    // takes no invitations is REFUSED even if the team is full.
    auto guest = shelves_.Get<Account>(ACCOUNTS, uid);
    if (!guest) return UNKNOWN;
    if (team.IsTravelling()) return TEAM_IS_AWAY;
    if (IsPartOf(team, uid)) return IS_ABOARD;
    if (guest->user.state != 0) return REFUSED;
    if (IsFull(team)) return FULL;
    Board(team, guest->user);
    // The guest is aboard in both cases. ON_THE_ROAD only adds that the guest's own team is
    // travelling at present.
    return shelves_.Get<TeamInfo>(ROOMS, guest->room)->IsTravelling() ? ON_THE_ROAD : DONE;
}

Backend::Verdict Backend::Join(TeamInfo& team, Account& guest) {
    const std::string& uid = guest.user.uid;
    if (team.uid == uid) return FAILED;
    if (team.IsTravelling() || IsGuest(team.uid)) return ON_THE_ROAD;  // nobody would set off from there
    // Who is carried already, for instance by invitation, may enter even a closed or full room.
    if (!team.Carries(uid)) {
        if (team.mode != 0) return REFUSED;
        if (IsFull(team)) return FULL;
        Board(team, guest.user);
    }
    Enter(guest, team.tid);
    if (auto home = shelves_.Get<TeamInfo>(ROOMS, guest.room); !home->IsTravelling()) Dismiss(*home);  // or its photo is still owed
    return DONE;
}

void Backend::Enter(Account& player, const std::string& room) {
    // Spares a write each time that a member asks about the same room.
    if (player.isIn == room) return;
    player.isIn = room;
    shelves_.Put(ACCOUNTS, player.user.uid, player);
}

// Whether the player has left home for a captain's room.
bool Backend::IsGuest(const std::string& uid) {
    auto player = shelves_.Get<Account>(ACCOUNTS, uid);
    auto team = player ? shelves_.Get<TeamInfo>(ROOMS, player->isIn) : std::nullopt;
    // isIn may be out of date, since Remove and Dismiss don't clear it. So the room's own list has
    // the last word.
    return team && team->Carries(uid);
}

// Its captain has gone, and nobody waits there in vain.
void Backend::Dismiss(TeamInfo team) {
    // Told before the list is cleared, or the passengers wouldn't hear of it. The team is a copy,
    // so the caller's keeps its passengers.
    Tell(team, Toast_Action_Dismiss, team.uid);
    team.passengers.clear();
    Keep(team);
}

void Backend::Board(TeamInfo& team, const UserInfo& user) {
    team.passengers.push_back({user.uid, user.extId, user.name});
    Keep(team);
    // Comes after the new passenger is listed, who is then excepted: the captain and the other
    // passengers get the message.
    Tell(team, Toast_Action_Join, user.uid);
}

void Backend::Remove(TeamInfo& team, const std::string& uid) {
    if (!team.Carries(uid)) return;
    // Sent while the player is still listed and with nobody excepted, so the one who is removed
    // learns of it too.
    Tell(team, team.IsTravelling() ? Toast_Action_Update : Toast_Action_Leave, "");
    std::erase_if(team.passengers, [&](const Passenger& passenger) { return passenger.uid == uid; });
    Keep(team);
}

Backend::Verdict Backend::SetOff(TeamInfo& team, const std::string& photo) {
    // The photo comes first: if it is none, the team hasn't set off and nobody has been told.
    std::string name = KeepPhoto(photo);
    if (name.empty()) return FAILED;
    team.state = 1;
    team.configures = name;
    Keep(team);
    Tell(team, Toast_Action_Update, team.uid);
    return DONE;
}

bool Backend::Finish(TeamInfo team, const std::string& photo) {
    if (!team.IsTravelling()) return true;  // was told twice
    std::string name = KeepPhoto(photo);
    if (name.empty()) return false;
    // The passengers must still be listed here, as this message brings them the photo. After a bad
    // photo the team goes on travelling, and the captain can finish again.
    Tell(team, Toast_Action_Completed, team.uid, name);
    team.state = 0;
    team.passengers.clear();
    Keep(team);
    return true;
}

// ---- push messages ----

void Backend::Tell(const TeamInfo& team, const char* action, const std::string& except, const std::string& photo) {
    std::vector<std::string> members{team.uid};
    for (const Passenger& passenger : team.passengers) members.push_back(passenger.uid);
    // One counter serves all players. A queue may thus hold 3, 7 and 8, but its numbers always
    // rise, which Pushes needs.
    int64_t number = shelves_.Get<int64_t>("counters", PUSHES).value_or(0) + 1;
    shelves_.Put("counters", PUSHES, number);

    BackendPush push{number,
                     {{"type", "travel"},
                      {"action", action},
                      {"tid", team.tid},
                      {"ownerId", team.uid},
                      {"ownerExtId", team.extId},
                      {"createdAt", std::to_string(Now())},
                      {"ext", photo}}};
    for (const std::string& uid : members) {
        // The friend's account has no device and thus no login, so nobody would ever fetch its
        // messages.
        if (uid == except || uid == options_.friendUid) continue;
        auto waiting = shelves_.Get<std::vector<BackendPush>>(PUSHES, uid).value_or(std::vector<BackendPush>());
        if (waiting.size() >= MOST_PUSHES) {
            // Makes room for one: the oldest message without a photo goes, and only if all have
            // one, the oldest of them. A photo's name in a message may be the only way for its
            // receiver to find it.
            auto dispensable = std::ranges::find_if_not(waiting, &BackendPush::HasPhoto);
            waiting.erase(dispensable == waiting.end() ? waiting.begin() : dispensable);
        }
        waiting.push_back(push);
        shelves_.Put(PUSHES, uid, waiting);
    }
}

// A message waits until its player says that it has arrived.
Answer Backend::Pushes(const Request& request) {
    // Without a number this is 0, and as numbers start at 1 nothing is removed. With after=7, a
    // queue of 5, 7 and 9 loses 5 and 7, and 9 is sent, again and again until it is confirmed.
    int64_t arrived = std::strtoll(request.Value("after").value_or("").c_str(), nullptr, 10);
    auto waiting = shelves_.Get<std::vector<BackendPush>>(PUSHES, request.uid).value_or(std::vector<BackendPush>());
    if (std::erase_if(waiting, [=](const BackendPush& push) { return push.number <= arrived; })) shelves_.Put(PUSHES, request.uid, waiting);
    // Only after the queue has been saved, so that names and not addresses are stored.
    for (BackendPush& push : waiting) push.texts["ext"] = PhotoAddress(request.site, push.texts["ext"]);
    return {200, JsonUtils::ToJson(waiting)};
}

}  // namespace standins
