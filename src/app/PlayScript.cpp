/*
 * Plays a script against the real game and says whether all of it holds. Play hands the file to
 * flow_, which calls back through the Player interface: Run does one line, Holds tries a
 * condition, and TakeUpKeptSave and ShareLuck set up a start. Run finds the command by its leading
 * words and lets it take its arguments off the PlayLine; touches go through hand_, and time, saves
 * and restarts through phone_. Failures travel as exceptions up to Play, which prints them. Errors
 * that the game logs gather in errors_ until a line expects them, and any left at the end fail the
 * script.
 */
#include "app/PlayScript.h"

#include <fmt/format.h>

#include <cmath>
#include <fstream>
#include <nlohmann/json.hpp>

#include "app/Monkey.h"
#include "app/PlayLine.h"
#include "app/Sight.h"
#include "engine/assets/Catalogue.h"
#include "engine/base/Clock.h"
#include "engine/base/Random.h"
#include "engine/base/Words.h"
#include "engine/draw/Renderer.h"
#include "engine/scene/Scene.h"
#include "engine/store/Store.h"
#include "engine/touch/Input.h"
#include "framework/panels/UICommon.h"
#include "framework/panels/UIPanelManager.h"

using nlohmann::ordered_json;

// Run takes the first name that fits the start of a line, so a longer name must stand before its
// own beginning: "expect no look" before "expect no", and both before "expect". The false marks
// commands that prepare the phone while the game may still be closed; for the others Run opens it
// first.
const PlayScript::Command PlayScript::COMMANDS[] = {
    {"fresh", "[SEED]", &PlayScript::Fresh, false},
    {"load", "FILE", &PlayScript::Load, false},
    {"case", "KEY [FILE]", &PlayScript::Case, false},
    {"gallery", "[TEMPLATE]", &PlayScript::Gallery, false},
    {"keep", "[FILE]", &PlayScript::Keep},
    {"restart", "", &PlayScript::Restart},
    {"kill", "", &PlayScript::Kill},
    {"clock", "2026-03-01 10:00:00, or +2h30m", &PlayScript::Clock, false},
    {"wait", "SECONDS", &PlayScript::Wait},
    {"until", "PATH [SECONDS]", &PlayScript::Until},
    {"tap", "PLACE", &PlayScript::Tap},
    {"twice", "PLACE [SECONDS]", &PlayScript::Twice},
    {"hold", "PLACE SECONDS", &PlayScript::Hold},
    {"drag", "PLACE PLACE [SECONDS]", &PlayScript::Drag},
    {"swipe", "PLACE left|right|up|down DISTANCE", &PlayScript::Swipe},
    {"press", "PATH", &PlayScript::Press},
    {"release", "PATH", &PlayScript::Release},
    {"pinch", "PLACE FACTOR", &PlayScript::Pinch},
    {"shake", "", &PlayScript::Shake},
    {"tilt", "X Y Z", &PlayScript::Tilt},
    {"charge", "on|off", &PlayScript::Charge},
    {"key", "back|home|volume+|volume-", &PlayScript::Key},
    {"type", "TEXT", &PlayScript::Type},
    {"expect no look", "PATH WORD...", &PlayScript::ExpectNoLook},
    {"expect no", "PATH", &PlayScript::ExpectNo},
    {"expect reach", "PLACE", &PlayScript::ExpectReach},
    {"expect text", "PATH TEXT", &PlayScript::ExpectText},
    {"expect look", "PATH WORD...", &PlayScript::ExpectLook},
    {"expect on", "PATH PATH", &PlayScript::ExpectOn},
    {"expect save", "KEY.member.2.member [>=] VALUE", &PlayScript::ExpectSave},
    {"expect errors", "COUNT", &PlayScript::ExpectErrors},
    {"show", "[PATH]", &PlayScript::Show},
    {"shot", "FILE.png", &PlayScript::TakeShot},
    {"film", "FILE.png [SECONDS] [PATH]", &PlayScript::TakeFilm},
    {"monkey", "DEEDS [SEED]", &PlayScript::Monkey},
    {"expect", "PATH", &PlayScript::Expect},  // last: features add kinds of their own
};

namespace {

// A JSON string comes out bare, as abc and not "abc", while anything else keeps its JSON form.
// Fill stores texts this way, and ExpectSave compares members this way.
std::string Written(const ordered_json& value) { return value.is_string() ? value.get<std::string>() : value.dump(); }

// Text is tried first, then a number. The float only decides whether that number is whole; its
// digits then come from GetInt, as a float can't hold every int beyond 2^24.
std::string ValueOf(const Store& store, const std::string& key) {
    if (auto text = store.GetText(key)) return *text;
    float number = store.GetFloat(key);
    return number == std::floor(number) ? std::to_string(store.GetInt(key, int(number))) : fmt::format("{}", number);
}

// 5 and 5.0 are the same to a player.
bool IsSameValue(const std::string& a, const std::string& b) {
    // With false as its third argument, parse gives a discarded value for bad JSON instead of
    // throwing. A plain word such as abc is then no number, and has to match letter for letter.
    auto x = ordered_json::parse(a, nullptr, false), y = ordered_json::parse(b, nullptr, false);
    return a == b || (x.is_number() && x == y);
}

// "2h30m", "45s", "1d"
TimeSpan ReadSpan(std::string_view text) {
    // 3,162,240,000 seconds; the sum is held against it once the whole text is read.
    constexpr double LONGEST = 100 * 366 * 86400.0;
    double all = 0;
    while (!text.empty()) {
        // The end is the place of the unit letter. When digits run to the end of the text, as in
        // "45", it falls on the last digit, which is no unit, so the span is refused.
        size_t end = std::min(text.find_first_not_of("0123456789."), text.size() - 1);
        double number = 0, seconds = text[end] == 'd' ? 86400 : text[end] == 'h' ? 3600 : text[end] == 'm' ? 60 : text[end] == 's' ? 1 : 0;
        if (seconds == 0 || !ReadNumber(text.substr(0, end), number))
            throw std::runtime_error("a time span looks like +1d, +2h30m or +45s");
        // "2h30m" adds 2 * 3600, drops "2h", then adds 30 * 60: 9000 seconds in all. Units may
        // come in any order and more than once.
        all += number * seconds;
        text.remove_prefix(end + 1);
    }
    if (all > LONGEST) throw std::runtime_error("a time span is at most a hundred years");
    return TimeSpan::Seconds(all);
}

}  // namespace

PlayScript::PlayScript(std::filesystem::path file, std::string contentFolder, std::filesystem::path shotsFolder)
    : file_(std::move(file)), shotsFolder_(std::move(shotsFolder)), phone_(std::move(contentFolder)) {
    // Log gets a bare pointer to this object, so the destructor has to take it back.
    Log::Listen(&PlayScript::Note, this);
    // Runs at the end of each phone step, so a film goes on through whatever commands follow it
    // and is saved by itself once its time is over.
    phone_.onFrame = [this] {
        if (film_) film_->Frame();
        if (film_ && film_->IsOver()) EndFilm();
    };
}

// This comes before the members are destroyed. phone_ outlives errors_ and its lock, since it is
// declared before them, and may still end a session then; Note must no longer be called by that
// time.
PlayScript::~PlayScript() { Log::StopListening(&PlayScript::Note, this); }

bool PlayScript::Play() {
    try {
        flow_.Play(file_);
        // A film still running when the script ends is saved with what it has so far.
        EndFilm();
        // A script may end with the game closed, say after `restart` or `load`. Opening it here
        // makes errors from that start count too.
        phone_.Open();
        ExpectErrors(0);
        return true;
    } catch (const std::exception& error) {
        EndFilm();
        Fail(error.what());
        return false;
    }
}

void PlayScript::Run(const std::string& text) {
    PlayLine line(text);
    if (line.IsEmpty()) return;
    // Commands that features register come before the table. One that lasts goes to the phone
    // without opening the game, and the phone repeats it at later starts; the rest need the game
    // open.
    for (const PlayCommand& command : PlayCommand::All()) {
        if (!line.Takes(command.name)) continue;
        if (command.lasts) return phone_.Answer(command, line.Rest());
        phone_.Open();
        return command.run(line.Rest());
    }
    for (const Command& command : COMMANDS) {
        if (!line.Takes(command.name)) continue;
        if (command.opensGame) phone_.Open();
        (this->*command.run)(line);
        // Known only after the command has run, since the command itself takes the words it needs.
        // Its effect has already happened when this is raised.
        if (!line.IsEmpty()) throw std::runtime_error(fmt::format("it has too many arguments: {} {}", command.name, command.arguments));
        return;
    }
    throw std::runtime_error("\"" + line.Word() + "\" is no command, or belongs to a part of the game that isn't there");
}

// Splits at the first " or " before any " and ", so "a or b and c" means a or (b and c), and "not
// a and b" means (not a) and b. The right side isn't tried when the left one decides. There are no
// brackets.
bool PlayScript::Holds(const std::string& condition) {
    if (size_t at = condition.find(" or "); at != condition.npos) return Holds(condition.substr(0, at)) || Holds(condition.substr(at + 4));
    if (size_t at = condition.find(" and "); at != condition.npos) return Holds(condition.substr(0, at)) && Holds(condition.substr(at + 5));
    if (PlayLine(condition).Takes("not")) return !Holds(condition.substr(condition.find("not") + 3));
    try {
        // A condition is whatever may follow `expect`. PlayFailure means that it doesn't hold; an
        // error of another type, such as too many arguments, goes on up and isn't taken for a no.
        Run("expect " + condition);
        return true;
    } catch (const PlayFailure&) {
        return false;
    }
}

// The reason is printed before the picture is tried, so a picture that fails can't hide it. A
// script tour.txt leaves tour.failed.png; a closed game has nothing to draw and gets no picture.
void PlayScript::Fail(const std::string& why) {
    std::string where = flow_.Where();
    fmt::print("{}  {}\n", where.empty() ? file_.string() + ":\n" : where, why);
    if (!phone_.IsOpen()) return;
    try {
        fmt::print("  picture:  {}\n", Shot(file_.stem().string() + ".failed.png"));
    } catch (const std::exception& error) {
        fmt::print("  no picture: {}\n", error.what());
    }
}

// The name may hold folders, as in "shop/open.png", and those are made here. An absolute name
// replaces the folder in front of it, as the / of std::filesystem does.
std::filesystem::path PlayScript::OutputFile(const std::string& name) const {
    std::filesystem::path file = (shotsFolder_.empty() ? file_.parent_path() : shotsFolder_) / name;
    if (file.has_parent_path()) std::filesystem::create_directories(file.parent_path());
    return file;
}

std::string PlayScript::Shot(const std::string& name) const {
    std::filesystem::path picture = OutputFile(name);
    Session::Get<Renderer>().SavePicture(picture);
    return picture;
}

// Static, because Log takes a plain function and a pointer; script is the PlayScript given to
// Listen. The lock is for entries logged on another thread while the script reads errors_.
void PlayScript::Note(const Log::Entry& entry, void* script) {
    if (entry.level < Log::Level::Error) return;
    auto& self = *static_cast<PlayScript*>(script);
    std::lock_guard hold(self.errorsLock_);
    self.errors_.push_back(entry.message);
}

// The count must match exactly, and a match uses the errors up: after two errors, `expect errors
// 2` clears them and the check at the end of Play finds none. On a failure they stay.
void PlayScript::ExpectErrors(size_t count) {
    std::lock_guard hold(errorsLock_);
    if (errors_.size() != count) {
        std::string first = errors_.empty() ? "" : ", the first: " + errors_[0];
        throw PlayFailure(fmt::format("{} errors in the log", count), fmt::format("{}{}", errors_.size(), first));
    }
    errors_.clear();
}

// ---- the game as a whole ----

void PlayScript::Fresh(PlayLine& line) { phone_.Wipe(line.Whole(1)); }

// The default goes in first and the file second, each in a fill of its own, so a value for the
// same key in the file wins.
void PlayScript::Load(PlayLine& line) {
    phone_.Wipe(1);
    phone_.Fill([](Store& store) { store.SetText("CloakSaveDataPath", R"({"gender":0})"); });  // unless the file has its own
    Fill(SaveBeside(line.Word()));
}

// Looks in the folder that flow_ names at the moment, or beside the script when it names none.
std::string PlayScript::SaveBeside(const std::string& file) const {
    return std::string(ReadFile((flow_.Folder().empty() ? file_.parent_path() : flow_.Folder()) / file));
}

// The text is parsed before the phone is touched, so bad JSON leaves the save as it was.
// {"a":5,"b":1.5,"c":{"d":1}} stores the int 5, the float 1.5 and the text {"d":1}; true and null
// become text as well.
void PlayScript::Fill(const std::string& text) {
    auto save = ordered_json::parse(text);
    phone_.Fill([&](Store& store) {
        for (auto& [key, value] : save.items()) {
            if (value.is_number_integer()) store.SetInt(key, value);
            else if (value.is_number()) store.SetFloat(key, value);
            else store.SetText(key, Written(value));
        }
    });
}

// Writes the form that Fill reads, with keys in the order the store gives them.
void PlayScript::Keep(PlayLine& line) {
    Store& store = Session::Get<Store>();
    std::string save;
    for (const std::string& key : store.Keys()) {
        std::string value = ValueOf(store, key);
        // Text that holds a JSON object or array is written unquoted, so the file can be read and
        // edited as nested JSON, and Fill turns it back into text. Other text is quoted: a stored
        // text 5 becomes "5" and doesn't come back as a number.
        bool isPlainText = store.GetText(key) && !ordered_json::parse(value, nullptr, false).is_structured();
        save += fmt::format("{}\n  {}: {}", save.empty() ? "{" : ",", ordered_json(key).dump(),
                            isPlainText ? ordered_json(value).dump() : value);
    }
    save = save.empty() ? "{}" : save + "\n}\n";
    // Without a file name the save stays in memory with its date, for TakeUpKeptSave. The leading
    // :: is needed because the member function Clock hides the class of that name.
    if (line.IsEmpty()) kept_.emplace_back(save, Session::Get<::Clock>().Now());
    else std::ofstream(OutputFile(line.Word())) << save;
}

// An index past the end answers false and changes nothing. The date is set after Wipe, because
// ending a running game overwrites the phone's date with that game's clock.
bool PlayScript::TakeUpKeptSave(size_t index) {
    if (index >= kept_.size()) return false;
    phone_.Wipe(1);
    Fill(kept_[index].first);
    phone_.SetDate(kept_[index].second);
    return true;
}

// A count of 0 gives seed 1, the same that `load`, `case` and `gallery` wipe with.
void PlayScript::ShareLuck(uint64_t starts) { Session::Get<Random>().Seed(1 + starts); }

// The save is filled before the game opens, since Fill ends a running game. The case key stays
// among the start options until the next Wipe, so a restart uses it again.
void PlayScript::Case(PlayLine& line) {
    phone_.Wipe(1, {.caseKey = line.Word()});
    if (!line.IsEmpty()) Fill(SaveBeside(line.Word()));
    phone_.Open();
}

void PlayScript::Gallery(PlayLine& line) { phone_.Wipe(1, {.gallery = line.IsEmpty() ? "gallery/Gallery" : line.Word()}); }

// The game stays closed until a later command opens it. The fingers are forgotten because the next
// session's Input knows nothing of them.
void PlayScript::Restart(PlayLine&) { phone_.Close(), hand_.LetGo(); }
void PlayScript::Kill(PlayLine&) { phone_.Kill(), hand_.LetGo(); }

void PlayScript::Clock(PlayLine& line) {
    std::string word = line.Word();
    if (word[0] == '+') return phone_.MoveDate(ReadSpan(std::string_view(word).substr(1)));
    if (word[0] == '-') return phone_.MoveDate(TimeSpan() - ReadSpan(std::string_view(word).substr(1)));
    // The date and the time arrive as two words and are joined again: "2026-03-01" and "10:00:00"
    // become "2026-03-01T10:00:00". A date alone is passed on as it is.
    if (!line.IsEmpty()) word += "T" + line.Word();
    DateTime date;
    if (!date.FromText(word)) throw std::runtime_error(word + " is no date");
    phone_.SetDate(date);
}

void PlayScript::Wait(PlayLine& line) { phone_.Pass(line.Seconds()); }

// Looks before the first step, so what is visible already costs no time. The limit is counted on
// the session's clock, not on the computer's.
void PlayScript::Until(PlayLine& line) {
    std::string path = line.Word();
    double seconds = line.Seconds(20), start = Session::Get<::Clock>().RealTime();
    auto isThere = [&] {
        auto named = Sight::Named(path);
        return std::any_of(named.begin(), named.end(), [](Node* node) { return Sight::IsVisible(*node); });
    };
    while (!isThere()) {
        if (Session::Get<::Clock>().RealTime() - start > seconds) Sight::Find(path);  // says why not
        phone_.Step();
    }
}

// ---- fingers and sensors ----

Vec2 PlayScript::Aim(PlayLine& line) {
    // A loading panel holds the finger back for up to a minute of the session's clock; after that
    // the place is tried in spite of it.
    constexpr double LONGEST_LOADING = 60;
    double start = Session::Get<::Clock>().RealTime();
    for (;; phone_.Step()) {
        bool isLoading = Panels().CheckPanelShow(UICommon::LOADING_PANEL);
        if (isLoading && Session::Get<::Clock>().RealTime() - start < LONGEST_LOADING) continue;
        // The place is read from a copy, and the line moves on only when the touch may happen.
        // Each further round therefore reads the same words again and finds the node where it is
        // by then.
        PlayLine ahead = line;
        Vec2 place = ahead.Place();
        if (TheInput().IsSecondTap(place)) continue;  // a player looks first what has come there
        line = ahead;
        return place;
    }
}

void PlayScript::Tap(PlayLine& line) { hand_.Tap(Aim(line)); }

void PlayScript::Twice(PlayLine& line) {
    Vec2 at = line.Place();  // a hasty player doesn't look first
    // Set before the first tap, so the three frames which that tap takes are part of the pause.
    // With a shorter pause the second tap follows straight after them.
    double second = Session::Get<::Clock>().RealTime() + line.Seconds(0.2);
    hand_.Tap(at);
    while (Session::Get<::Clock>().RealTime() < second) phone_.Step();
    hand_.Tap(at);
}

void PlayScript::Hold(PlayLine& line) {
    Vec2 at = Aim(line);
    hand_.Tap(at, line.Seconds());
}

void PlayScript::Drag(PlayLine& line) {
    // Both ends are settled before the finger goes down, so a target that moves during the drag
    // isn't followed.
    Vec2 from = Aim(line), to = line.Place();
    hand_.Drag(from, to, line.Seconds(0.4));
}

void PlayScript::Swipe(PlayLine& line) {
    Vec2 from = Aim(line);
    std::string where = line.Word();
    float far = static_cast<float>(line.Number());
    // An unknown word falls through to the vector for down, and the next line sorts it out. "left"
    // with 300 goes from (500, 400) to (200, 400); y grows upwards.
    Vec2 way = where == "left" ? Vec2{-1, 0} : where == "right" ? Vec2{1, 0} : where == "up" ? Vec2{0, 1} : Vec2{0, -1};
    if (way.y < 0 && where != "down") throw std::runtime_error(where + " is no direction");
    hand_.Drag(from, from + way * far, 0.15);
}

void PlayScript::Press(PlayLine& line) {
    // Read from a copy, because Aim needs the same word again. The path also names the held
    // finger, so `release` must spell it the same way.
    std::string path = PlayLine(line).Word();
    hand_.Press(path, Aim(line));
}
void PlayScript::Release(PlayLine& line) { hand_.Release(line.Word()); }

void PlayScript::Pinch(PlayLine& line) {
    Vec2 at = Aim(line);
    hand_.Pinch(at, static_cast<float>(line.Number(0.01, 100)));
}

void PlayScript::Shake(PlayLine&) {
    Session::Get<Input>().Shake();
    phone_.Step();
    phone_.Step();
}

void PlayScript::Tilt(PlayLine& line) {
    auto next = [&] { return static_cast<float>(line.Number(-10, 10)); };
    // Braces evaluate their parts from left to right, so the three words land in x, y and z; with
    // round brackets the order would be open.
    Vec3 to{next(), next(), next()};
    // The loop that follows ends only when Gravity equals the target exactly, so Input has to land
    // on it and not merely come near.
    Session::Get<Input>().Tilt(to);
    while (Session::Get<Input>().Gravity() != to) phone_.Step();
}

void PlayScript::Charge(PlayLine& line) {
    std::string word = line.Word();
    if (word != "on" && word != "off") throw PlayFailure("charge on, or charge off", word);
    Session::Get<Input>().SetCharging(word == "on");
    phone_.Step();
}

void PlayScript::Key(PlayLine& line) {
    Input& input = Session::Get<Input>();
    std::string key = line.Word();
    // Home is no key press but a loss of focus, which lasts one frame. For the other keys the
    // focus is merely set again.
    if (key == "home") input.SetFocus(false);
    else input.Key(key);
    phone_.Step();
    input.SetFocus(true);  // the player is soon back
    phone_.Step();
}

void PlayScript::Type(PlayLine& line) {
    Input& input = Session::Get<Input>();
    if (input.onText.IsEmpty()) throw PlayFailure("a field that is being typed in", "none");
    input.Type(line.Word());
    phone_.Step();
}

// ---- what is there ----

void PlayScript::Expect(PlayLine& line) {
    std::string path = line.Word();
    auto named = Sight::Named(path);
    // One visible node of that name is enough. If there is none, Find is left to raise the failure
    // with its reason; unlike `until`, this doesn't wait.
    if (std::none_of(named.begin(), named.end(), [](Node* node) { return Sight::IsVisible(*node); })) Sight::Find(path);
}

// What is just fading away may take its time.
void PlayScript::ExpectNo(PlayLine& line) {
    constexpr int FRAMES = 12;
    std::string path = line.Word();
    auto seen = [&]() -> Node* {
        for (Node* node : Sight::Named(path))
            if (Sight::IsVisible(*node)) return node;
        return nullptr;
    };
    // Stops as soon as nothing is seen, so the 12 frames are spent only on what lingers. The check
    // after the loop decides.
    for (int i = 0; i < FRAMES && seen(); ++i) phone_.Step();
    if (Node* node = seen()) throw PlayFailure("it not to be seen", node->Path());
}

// Finding the place is the whole check: the point is dropped, and whatever Place raises is the
// failure.
void PlayScript::ExpectReach(PlayLine& line) { line.Place(); }

void PlayScript::ExpectText(PlayLine& line) {
    std::string shown = Sight::TextOf(Sight::Find(line.Word())), expected = line.Word();
    if (shown != expected) throw PlayFailure('"' + expected + '"', '"' + shown + '"');
}

// As `expect look` takes it.
static std::string Listed(const std::vector<std::string>& look) { return fmt::format("\"{}\"", fmt::join(look, "\" \"")); }

void PlayScript::ExpectLook(PlayLine& line) {
    std::vector<std::string> look = Sight::LookOf(Sight::Find(line.Word()));
    auto at = look.begin();
    do {
        std::string word = line.Word();
        // The search goes on behind the last match, so gaps are allowed but the order counts. In a
        // look of a, b, c the words "a c" pass and "c a" fail; a word given twice must be there
        // twice.
        at = std::find(at, look.end(), word);
        if (at == look.end()) throw PlayFailure(word + ", in this order", Listed(look));
        ++at;
    } while (!line.IsEmpty());
}

void PlayScript::ExpectNoLook(PlayLine& line) {
    std::vector<std::string> look = Sight::LookOf(Sight::Find(line.Word()));
    do {
        std::string word = line.Word();
        // Searches the whole look for each word, so here the order doesn't matter.
        if (std::find(look.begin(), look.end(), word) != look.end()) throw PlayFailure("no " + word, Listed(look));
    } while (!line.IsEmpty());
}

void PlayScript::ExpectOn(PlayLine& line) {
    // Only the middle of the first node counts, so it may be larger than the second or stick out
    // of it.
    Vec2 middle = Sight::Find(line.Word()).WorldRect().Center();
    Rect place = Sight::Find(line.Word()).WorldRect();
    if (!place.Contains(middle))
        throw PlayFailure(fmt::format("its middle in {:.0f} {:.0f} to {:.0f} {:.0f}", place.x, place.y, place.Max().x, place.Max().y),
                          fmt::format("{:.0f} {:.0f}", middle.x, middle.y));
}

void PlayScript::ExpectSave(PlayLine& line) {
    std::string place = line.Word(), expected = line.Word();
    bool orMore = expected == ">=";
    if (orMore) expected = line.Word();
    Store& store = Session::Get<Store>();
    // The whole place is tried as a key first, then cut at its last dot until the store has it, so
    // keys with dots work. With "Bag" stored, "Bag.items.2.id" gives the key "Bag" and the member
    // ".items.2.id".
    std::string key = place;
    while (!store.Has(key) && key.find('.') != key.npos) key.resize(key.rfind('.'));
    if (!store.Has(key)) throw PlayFailure(expected, "nothing stored under " + place.substr(0, place.find('.')));

    std::string found = ValueOf(store, key), member = place.substr(key.size());
    if (!member.empty()) {
        // Turns the rest into a JSON pointer: ".items.2.id" becomes "/items/2/id", where 2 is the
        // third element of an array. A stored value that isn't JSON contains no such member and
        // fails below.
        std::replace(member.begin(), member.end(), '.', '/');
        auto record = ordered_json::parse(found, nullptr, false);
        ordered_json::json_pointer pointer(member);
        if (!record.contains(pointer)) throw PlayFailure(expected, "no " + member.substr(1) + " in " + found);
        found = Written(record[pointer]);
    }
    // With >= both sides are compared as numbers, so 12 is at least 5 although it sorts before it
    // as text.
    bool holds = orMore ? std::atof(found.c_str()) >= std::atof(expected.c_str()) : IsSameValue(found, expected);
    if (!holds) throw PlayFailure(orMore ? "at least " + expected : expected, found);
}

void PlayScript::ExpectErrors(PlayLine& line) { ExpectErrors(line.Whole()); }

void PlayScript::Show(PlayLine& line) {
    fmt::print("{}", line.IsEmpty() ? Sight::Describe() : Listed(Sight::LookOf(Sight::Find(line.Word()))) + "\n");
}

void PlayScript::TakeShot(PlayLine& line) { fmt::print("{}\n", Shot(line.Word())); }

void PlayScript::TakeFilm(PlayLine& line) {
    // There is one film at a time; an earlier one is saved here rather than lost.
    EndFilm();
    auto file = OutputFile(line.Word());
    double seconds = line.Seconds(2);
    const Node& part = line.IsEmpty() ? Session::Get<Scene>().Root() : Sight::Find(line.Word());
    // The area is fixed now and doesn't follow the node. The command returns at once, and the
    // frames come from the steps of the commands after it.
    film_.emplace(file, seconds, part.WorldRect());
}

void PlayScript::EndFilm() {
    if (!film_) return;
    // film_ is emptied before Save, so if saving throws, the EndFilm in Play's catch finds nothing
    // and doesn't try again.
    Film film = *std::exchange(film_, std::nullopt);
    film.Save();
    fmt::print("{}\n", film.File().string());
}

void PlayScript::Monkey(PlayLine& line) {
    // The seed is 1 unless the line gives another, so the same line starts the monkey with the
    // same luck.
    uint64_t deeds = line.Whole();
    ::Monkey monkey(phone_, line.Whole(1));
    for (uint64_t i = 1; i <= deeds; ++i) {
        monkey.Act();
        std::lock_guard hold(errorsLock_);
        // Errors logged before the monkey began and not yet expected count as well, and then show
        // after the first deed.
        if (!errors_.empty())
            throw PlayFailure("no errors", errors_[0] + fmt::format("\n  after {} deeds, the last ones:", i) + monkey.LastDeeds());
    }
    // The deeds may leave fingers down, which would disturb the commands that follow.
    Session::Get<Input>().ReleaseAll();
    phone_.Step();
}
