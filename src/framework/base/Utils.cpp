/*
 * Shared helpers: routines and tweens grouped by module, times as text, version and goods lookups,
 * colours and small geometry tests. A module's routines run on one hidden node that is made when
 * first asked for and kept in the session, so destroying that node ends them together, while
 * tweens are ended separately by tag. The remaining functions hold no state of their own; the
 * TimeLeft pair alone may correct the mark that it is given.
 */
#include "framework/base/Utils.h"

#include <fmt/format.h>
#include <fstream>

#include <strings.h>
#include <charconv>

#include "engine/base/Clock.h"
#include "engine/base/Enum.h"
#include "engine/base/Session.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Scene.h"
#include "framework/base/Common.h"
#include "framework/base/CurveUtils.h"
#include "framework/base/GoodsTables.h"

// ---- work that ends with its module ----

namespace {

// The hidden hosts lie on no layer: clearing the screen doesn't end them.
struct RoutineHosts {
    // A Ref turns empty once its node is destroyed, so an entry can outlive its host.
    OrderedMap<int, Ref<Node>> byModule;
};

// Blends from the fixed start to wherever the target is in that frame, so a moving target is still
// met. The Refs are held by value and tell after each wait whether a node is gone.
Routine MoveAlong(Ref<Node> moving, Ref<Node> target, float seconds, Action<> arrived) {
    Vec2 start = moving->Position();
    // With 1 second and frames of 0.4 the shares are 0, 0.4 and 0.8; 1.2 leaves the loop and the
    // last step is made below it.
    for (float elapsed = 0; elapsed <= seconds; elapsed += Session::Get<Clock>().Delta()) {
        if (!moving || !target) co_return;
        float share = seconds > 0 ? std::min(elapsed / seconds, 1.0f) : 1;
        moving->SetPosition(Lerp(start, target->Position(), share));
        co_await NextFrame();
    }
    // The last wait may have outlived a node, and the check inside the loop isn't reached once the
    // time is up.
    if (!moving || !target) co_return;
    moving->SetPosition(target->Position());
    arrived();
}

}  // namespace

Node* Utils::GetMono(ModuleType module) {
    Ref<Node>& host = Session::Get<RoutineHosts>().byModule[static_cast<int>(module)];
    // The reference points into the map, so the new node is stored there. A destroyed host is
    // replaced here, which lets a module start routines again after it was stopped.
    if (!host) host = Session::Get<Scene>().Root().AddChild(NameOf(module));
    return host.Get();
}

void Utils::StopAllCoroutineWithType(ModuleType module) {
    // Looks up without adding, so stopping a module that never ran a routine makes no node.
    if (Ref<Node>* host = Session::Get<RoutineHosts>().byModule.Get(static_cast<int>(module)); host && *host) (*host)->Destroy();
}

void Utils::KillAllTween(ModuleType module) { Tween::KillTagged(module); }

RoutineHandle Utils::MoveTo(ModuleType module, Node* moving, Node* target, float seconds, Action<> arrived) {
    return Run(GetMono(module), MoveAlong(moving, target, seconds, std::move(arrived)));
}

// ---- time ----

DateTime Utils::StringToDateTime(std::string_view mark) {
    DateTime time;
    time.FromMark(mark);
    return time;
}

TimeSpan Utils::ToTimeSpan(std::string_view text) {
    TimeSpan span;
    span.FromText(text);
    return span;
}

// Hands runs of the same letter to `part`, which answers their text.
template <class Part>
static std::string FillPattern(std::string_view pattern, Part part) {
    // For 5 minutes and 7 seconds "mm\:ss" gives "05", then the kept ":", then "07".
    std::string out;
    for (size_t i = 0; i < pattern.size();) {
        if (pattern[i] == '\\' && i + 1 < pattern.size()) {
            out += pattern[i + 1];
            i += 2;
            continue;
        }
        // The search finds no end for a run that closes the pattern, hence the clamp to its size.
        size_t end = pattern.find_first_not_of(pattern[i], i);
        size_t count = std::min(end, pattern.size()) - i;
        int value = part(pattern[i], count);
        // A negative answer means that the letter is no part, and the run is copied as it stands.
        // The run's length is a least width: 123 under "dd" stays "123".
        out += value < 0 ? std::string(pattern.substr(i, count)) : fmt::format("{:0{}}", value, count);
        i += count;
    }
    return out;
}

std::string Utils::ToStringFormat(TimeSpan span, std::string_view pattern) {
    // The sign is lost: 5 seconds before and after zero read alike. A negative part would be taken
    // by FillPattern for an unknown letter.
    if (span.ticks < 0) span = -span;
    return FillPattern(pattern, [&](char letter, size_t) {
        switch (letter) {
            case 'd': return span.Days();
            case 'h': return span.Hours();
            case 'm': return span.Minutes();
            case 's': return span.Seconds();
            default: return -1;
        }
    });
}

std::string Utils::ToStringFormat(DateTime time, std::string_view pattern) {
    return FillPattern(pattern, [&](char letter, size_t count) {
        switch (letter) {
            case 'y': return count == 2 ? time.Year() % 100 : time.Year();
            case 'M': return time.Month();
            case 'd': return time.Day();
            case 'H': return time.Hour();
            // Twelve-hour clock: 0 and 12 give 12, 13 gives 1.
            case 'h': return (time.Hour() + 11) % 12 + 1;
            case 'm': return time.Minute();
            case 's': return time.Second();
            default: return -1;
        }
    });
}

// ---- versions ----

int Utils::CompareVersion(std::string_view a, std::string_view b) {
    // Must come before the loop, which would read an empty version as zeros and rank it below
    // "1.0".
    if (a.empty() || b.empty() || a == b) return 0;
    // Cuts the first part off the text: "1.10" answers 1 and leaves "10". A part that doesn't
    // begin with a digit counts as 0.
    auto next = [](std::string_view& text) {
        int part = 0;
        size_t end = std::min(text.find('.'), text.size());
        std::from_chars(text.data(), text.data() + end, part);
        text.remove_prefix(std::min(end + 1, text.size()));
        return part;
    };
    // Parts compare as numbers, so "1.2" comes before "1.10".
    while (!a.empty() || !b.empty()) {  // a missing part counts as 0
        int left = next(a), right = next(b);
        if (left != right) return left < right ? -1 : 1;
    }
    return 0;
}

// ---- goods ----

int Utils::Index(GoodsEnum goods) {
    int value = static_cast<int>(goods);
    // 100 lands on 8 and 125 on 33. Other values pass unchanged, so callers must check the bounds
    // themselves, as GetCount does.
    return value >= 100 && value <= 125 ? value - 92 : value;
}

int Utils::GetCount(GoodsEnum goods) {
    if (goods == GoodsEnum::diamond_daily) return Common::DIAMOND_PER_VIDEO;
    if (goods == GoodsEnum::apGift) return Common::GOODS_VALUE_APGIFT;
    int index = Index(goods);
    return index >= 0 && index < std::ssize(Common::GOODS_VALUES_A) ? Common::GOODS_VALUES_A[index] : 0;
}

// Goods that aren't listed fall to 0, new ones included.
int Utils::StoreGizmosIndex(GoodsEnum goods) {
    switch (goods) {
        case GoodsEnum::diamond_3:
        case GoodsEnum::tip_3:
        case GoodsEnum::tip_6:
        case GoodsEnum::ap_90:
        case GoodsEnum::coins_3:
        case GoodsEnum::coins_4: return 1;
        case GoodsEnum::diamond_4:
        case GoodsEnum::tip_4:
        case GoodsEnum::tip_7:
        case GoodsEnum::ap_120:
        case GoodsEnum::coins_5: return 2;
        default: return 0;
    }
}

std::string Utils::GetFurnitureSuitKey(EFurniture suit) {
    // The place in this array is the value of EFurniture, so both must keep the same order.
    static constexpr const char* KEYS[] = {"Shop_text_furXY",  "Shop_text_furAJ",      "Shop_text_furXK",      "Shop_text_furBJ",
                                           "Shop_text_furLG",  "Shop_text_murderSuit", "Shop_text_pirateSuit", "Shop_text_vampireSuit",
                                           "Hotel_text_bk",    "Hotel_text_hj",        "Hotel_text_zs",        "Hotel_text_bkvip",
                                           "Hotel_text_hjvip", "Hotel_text_zsvip"};
    // A negative value becomes a huge one here, so a single comparison catches both ends.
    auto index = static_cast<size_t>(suit);
    return index < std::size(KEYS) ? KEYS[index] : "Shop_text_furLG";
}

// ---- rectangles, colours, names ----

bool Utils::Overlaps(const Node* a, const Node* b) { return a->WorldRect().Overlaps(b->WorldRect()); }

bool Utils::OverlapsInTheHorizontal(const Node* a, const Node* b) {
    // Widths of 100 and 60 overlap while the centres are at most 80 apart, whichever node is on
    // the left.
    float left = a->LocalPosition().x, right = b->LocalPosition().x;
    return std::abs(left - right) <= (a->Width() + b->Width()) / 2;
}

Color Utils::GetColor(std::string_view rrggbb) {
    if (rrggbb.find('#') != std::string_view::npos) rrggbb.remove_prefix(1);
    uint32_t bits = 0;
    // "FF8000" gives 255, 128 and 0 as its bytes. Text without a leading hex digit leaves the bits
    // at 0, which is black.
    std::from_chars(rrggbb.data(), rrggbb.data() + rrggbb.size(), bits, 16);
    return {(bits >> 16 & 255) / 255.0f, (bits >> 8 & 255) / 255.0f, (bits & 255) / 255.0f, 1};
}

std::vector<Vec2> Utils::BezierCurveWithThree(Vec2 p1, Vec2 p2, Vec2 p3, int count) {
    auto points = CurveUtils::GetBezierCurveWithThreePoints(p1, p2, p3, count);
    points.pop_back();
    return points;
}

// Writes `value` only when a name matches; ParseEnum relies on the answer to choose its fallback.
bool Utils::FindEnum(const Type& type, std::string_view name, int64_t& value) {
    if (!type.enumNames) return false;
    // Lengths are compared first, since strncasecmp alone would accept an entry that merely begins
    // with the name.
    for (const EnumName& entry : type.enumNames())
        if (entry.name.size() == name.size() && strncasecmp(entry.name.data(), name.data(), name.size()) == 0) {
            value = entry.value;
            return true;
        }
    return false;
}

TimeSpan Utils::TimeLeft(DateTime& mark, TimeSpan length) {
    DateTime now = Session::Get<Clock>().Now();
    // With a length of 5 minutes, a mark 10 minutes ahead of the clock leaves 5 minutes, not 15.
    mark = std::min(mark, now);
    return mark + length - now;
}

TimeSpan Utils::TimeLeft(std::string& mark, TimeSpan length) {
    DateTime written = StringToDateTime(mark), begun = written;
    TimeSpan left = TimeLeft(begun, length);
    // The text is rewritten only when the mark moved, so a caller can compare it to learn whether
    // to save.
    if (begun != written) mark = begun.ToMark();
    return left;
}

Color Utils::StringToColor(std::string_view html) {
    constexpr Color WHITE{1, 1, 1, 1};
    if (!html.starts_with('#') || html.find_first_not_of("0123456789abcdefABCDEF", 1) != html.npos) return WHITE;
    std::string digits;
    // Up to five characters with the '#' is the short form, whose digits are doubled: "#F80"
    // becomes "FF8800", and "#F80C" becomes "FF8800CC".
    for (char digit : html.substr(1)) digits.append(html.size() <= 5 ? 2 : 1, digit);
    if (digits.size() == 6) digits += "FF";
    // Odd lengths end here: "#FF" doubles to four digits and so gives white.
    if (digits.size() != 8) return WHITE;
    Color color = GetColor(digits.substr(0, 6));
    color.a = static_cast<float>(std::stoi(digits.substr(6), nullptr, 16)) / 255;
    return color;
}

bool Utils::WriteFile(const std::string& path, std::string_view text) {
    // The flush comes before the question, as a failed write could otherwise stay in the buffer
    // until after the answer.
    return (std::ofstream(path, std::ios::binary) << text << std::flush).good();
}
