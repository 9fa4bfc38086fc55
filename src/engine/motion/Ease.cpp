/*
 * Turns a share of time into a share of the way, and a time into a curve's value. Eased derives
 * the Out and InOut forms from the In formulas. Curve::FromShort reads points from text and works
 * out their slopes, which Curve::At then uses to blend between two keys.
 */
#include "engine/motion/Ease.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Math.h"
#include "engine/base/Words.h"

namespace {

// Four pieces of one parabola, shifted so that they meet at 1: the dips between go down to 0.75,
// 0.9375 and 0.984375.
float BounceOut(float t) {
    constexpr float STEEP = 7.5625f, WIDTH = 2.75f;
    if (t < 1 / WIDTH) return STEEP * t * t;
    if (t < 2 / WIDTH) return t -= 1.5f / WIDTH, STEEP * t * t + 0.75f;
    if (t < 2.5f / WIDTH) return t -= 2.25f / WIDTH, STEEP * t * t + 0.9375f;
    return t -= 2.625f / WIDTH, STEEP * t * t + 0.984375f;
}

// The "In" form of each family; the others are this one mirrored or put together from its halves.
float In(Ease family, float t) {
    switch (family) {
        case Ease::InSine: return 1 - std::cos(t * PI / 2);
        case Ease::InQuad: return t * t;
        case Ease::InCubic: return t * t * t;
        case Ease::InQuart: return t * t * t * t;
        case Ease::InQuint: return t * t * t * t * t;
        // At 0 the power would still give 1/1024, so the start is set to 0.
        case Ease::InExpo: return t <= 0 ? 0 : std::exp2(10 * (t - 1));
        case Ease::InCirc: return 1 - std::sqrt(std::max(0.0f, 1 - t * t));
        case Ease::InElastic: return t <= 0 || t >= 1 ? t : -std::exp2(10 * (t - 1)) * std::sin((t - 1.075f) * (2 * PI) / 0.3f);
        case Ease::InBack: return t * t * (2.70158f * t - 1.70158f);
        case Ease::InBounce: return 1 - BounceOut(1 - t);
        default: return t;
    }
}

}  // namespace

float Eased(Ease ease, float t) {
    if (ease == Ease::Linear || ease == Ease::Flash) return t;
    if (ease == Ease::OutQuad) return t * (2 - t);
    // The enumeration lists In, Out and InOut of each family in turn.
    int place = static_cast<int>(ease) - 1;
    // Place 4 gives family 4, the second In, and the remainder 1 chooses its Out. The order of the
    // enumeration must therefore stay.
    Ease family = static_cast<enum Ease>(place / 3 * 3 + 1);
    switch (place % 3) {
        case 0: return In(family, t);
        case 1: return 1 - In(family, 1 - t);
        // Each half runs at double speed over half the way: InQuad gives 0.125 at 0.25 and 0.875
        // at 0.75.
        default: return t < 0.5f ? In(family, 2 * t) / 2 : 1 - In(family, 2 - 2 * t) / 2;
    }
}

float Curve::At(float time) const {
    if (keys.empty()) return 0;
    // Finds the first key later than `time`, so at exactly a key's time that key's value already
    // holds. Keys must be sorted; outside them the end values hold.
    auto after = std::upper_bound(keys.begin(), keys.end(), time, [](float t, const CurveKey& key) { return t < key.time; });
    if (after == keys.begin()) return keys.front().value;
    if (after == keys.end()) return keys.back().value;
    const CurveKey &a = after[-1], &b = *after;
    // A step holds its value until the next key; in the formula below, infinity would give no
    // usable number.
    if (std::isinf(a.slopeOut)) return a.value;
    // A cubic Hermite blend. Slopes are per unit of time while `t` runs from 0 to 1, hence the
    // factor `span`.
    float span = b.time - a.time, t = (time - a.time) / span, t2 = t * t, t3 = t2 * t;
    return (2 * t3 - 3 * t2 + 1) * a.value + (t3 - 2 * t2 + t) * span * a.slopeOut + (3 * t2 - 2 * t3) * b.value +
           (t3 - t2) * span * b.slopeIn;
}

bool Curve::FromShort(std::string_view text) {
    std::vector<CurveKey> read;
    std::string_view next = NextWord(text);
    bool linear = next == "linear", steps = next == "steps";
    if (linear || steps) next = NextWord(text);
    for (; !next.empty(); next = NextWord(text)) {
        // Without a colon the split falls on the last character, which keeps both substr calls in
        // range.
        size_t colon = std::min(next.find(':'), next.size() - 1);
        CurveKey key;
        if (!ReadNumber(next.substr(0, colon), key.time) || !ReadNumber(next.substr(colon + 1), key.value)) return false;
        // Times must rise strictly, or the divisions by their difference would meet zero. On
        // failure `keys` stays as it was.
        if (!read.empty() && key.time <= read.back().time) return false;
        read.push_back(key);
    }
    keys = std::move(read);

    size_t count = keys.size();
    auto slope = [&](size_t i) { return (keys[i + 1].value - keys[i].value) / (keys[i + 1].time - keys[i].time); };
    // When the curve ends where it began, its end points take slopes from across the seam, so that
    // it loops smoothly.
    bool repeats = count > 2 && keys.front().value == keys.back().value;
    for (size_t i = 0; i < count; ++i) {
        bool first = i == 0, last = i + 1 == count;
        // For 0:0 1:1 2:4 the middle point has slopes 1 and 3 beside it, and their harmonic mean
        // gives it 1.5.
        float before = !first ? slope(i - 1) : repeats ? slope(count - 2) : 0;
        float after = !last ? slope(i) : repeats ? slope(0) : 0;
        if (linear) keys[i].slopeIn = first ? after : before, keys[i].slopeOut = last ? before : after;
        else if (steps) keys[i].slopeOut = INFINITY;
        // The harmonic mean never swings beyond the points.
        else if (before * after > 0) keys[i].slopeIn = keys[i].slopeOut = 2 * before * after / (before + after);
    }
    return true;
}
