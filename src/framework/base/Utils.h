#pragma once
#include <set>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Action.h"
#include "engine/base/DateTime.h"
#include "engine/base/Fields.h"
#include "engine/motion/Routine.h"
#include "framework/base/Goods.h"
#include "framework/base/ModuleType.h"

class Node;

// What every feature needs now and then.
class Utils {
public:
    // ---- work that ends with its module ----
    // The hidden node that hosts the module's routines.
    static Node* GetMono(ModuleType module);
    static void StopAllCoroutineWithType(ModuleType module);
    static void KillAllTween(ModuleType module);
    // Brings a node to another, which may itself move, and then calls. Ends silently when either is gone.
    static RoutineHandle MoveTo(ModuleType module, Node* moving, Node* target, float seconds, Action<> arrived);

    // ---- time as saves and screens write it ----
    static std::string GetDateTimeStr(DateTime time) { return time.ToMark(); }
    static DateTime StringToDateTime(std::string_view mark);  // nothing and nonsense read as the first moment there is
    static std::string GetTimeSpanStr(TimeSpan span) { return span.ToText(); }
    static TimeSpan ToTimeSpan(std::string_view text);  // nonsense reads as zero
    static TimeSpan ToTimeSpan(int seconds) { return {seconds * TimeSpan::SECOND}; }
    // Of a timer that began at the mark; negative once it has run out. Never more than its length: when the clock was set back
    // behind the mark, the mark moves to now, and is worth saving.
    static TimeSpan TimeLeft(DateTime& mark, TimeSpan length);
    static TimeSpan TimeLeft(std::string& mark, TimeSpan length);
    // By a pattern such as "mm\:ss" or "yyyy\/MM\/dd": letters are parts, a backslash keeps the next character.
    static std::string ToStringFormat(TimeSpan span, std::string_view pattern);
    static std::string ToStringFormat(DateTime time, std::string_view pattern);

    // Dotted numbers, part by part: -1, 0 or 1. An empty one equals everything.
    static int CompareVersion(std::string_view a, std::string_view b);

    // ---- goods ----
    static int Index(GoodsEnum goods);     // its place in the catalogue's tables
    static int GetCount(GoodsEnum goods);  // how much one piece of it is: 75 diamonds, 5 hints, 12000 coins
    static int StoreGizmosIndex(GoodsEnum goods);
    static std::string GetFurnitureSuitKey(EFurniture suit);
    static std::string GetFurnitureSuitKey(GoodsEnum goods) { return GetFurnitureSuitKey(SuitOf(goods)); }

    // ---- chance ----
    // `values` remembers what came before: everything comes once before anything comes again.
    static std::vector<int> RandomNum(std::set<int>& values, int wantNum, int dataCount, bool repeat);
    // Different ones, unless repeats are wanted or there aren't enough.
    static std::vector<int> RandomNum(int wantNum, int dataCount, bool repeat);
    // Another than the last one, when there is another.
    static int RandomNum(int lastNum, int dataCount, int firstNum = 0);
    static int RandomNum(std::set<int>& values, int dataCount, int firstNum = 0);
    static int RandomNum(std::vector<int>& values, int dataCount, int firstNum = 0);
    // By a noisy score: heavier ones win more often, but not in proportion.
    static std::string GetRandomByWeight(const std::vector<std::string>& ids, const std::vector<int>& weights,
                                         const std::vector<std::string>& hobbies = {});
    static int GetRandomByWeight(const std::vector<int>& weights, bool getMax);
    static int GetRandomByWeight(const std::vector<int>& ids, const std::vector<int>& weights);
    // In proportion to the weight.
    static std::string GetRandomByWeightAbsolutely(const std::vector<std::string>& ids, const std::vector<int>& weights);
    template <class T>
    static void ListRandom(std::vector<T>& list) {
        for (size_t i = 0; i < list.size(); ++i) std::swap(list[i], list[ShufflePartner(static_cast<int>(list.size()))]);
    }

    // ---- rectangles and colours ----
    static bool Overlaps(const Node* a, const Node* b);  // on the screen
    // Whether they share some width, touching edges included. Both in the same parent, with centred pivots.
    static bool OverlapsInTheHorizontal(const Node* a, const Node* b);
    static Color GetColor(std::string_view rrggbb);
    static Color StringToColor(std::string_view html);  // "#F80", "#FF8000", either with opacity; white for anything else
    static std::vector<Vec2> BezierCurveWithThree(Vec2 p1, Vec2 p2, Vec2 p3, int count);  // may stop one step short of p3

    static bool WriteFile(const std::string& path, std::string_view text);  // false when it can't be written

    // The value of an enumeration by its name, whatever its case; `otherwise` when there is none.
    template <class E>
    static E ParseEnum(std::string_view name, E otherwise = {}) {
        int64_t value = 0;
        return FindEnum(TypeOf<E>(), name, value) ? static_cast<E>(value) : otherwise;
    }

private:
    static int ShufflePartner(int count);
    static bool FindEnum(const Type& type, std::string_view name, int64_t& value);
};
