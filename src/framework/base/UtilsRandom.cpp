/*
 * Draws random numbers, with or without repeats, and picks entries by weight, all from the
 * session's one Random. Draws that avoid repeats keep their memory in a container owned by the
 * caller, which DrawUnseen fills. Weighted picks come in two kinds: one gives each entry a noisy
 * score and takes the best, the other walks through the weights with a single draw. Upper bounds
 * of whole-number ranges are excluded.
 */
#include <algorithm>
#include <numeric>
#include <stdexcept>

#include "engine/base/Random.h"
#include "engine/base/Session.h"
#include "framework/base/Utils.h"

namespace {

Random& Chance() { return Session::Get<Random>(); }

// One more than each weight, so that nothing is impossible.
int TotalOf(const std::vector<int>& weights) {
    // Weights 3, 0 and 5 give 8 + 3 = 11.
    return std::accumulate(weights.begin(), weights.end(), 0) + static_cast<int>(weights.size());
}

// With weights 0 and 9 the total is 11, and the scores run from 1 to 11 and from 10 to 20: the
// lighter one can win, but seldom.
int ScoreOf(int weight, int total) { return weight + 1 + Chance().Range(0, total); }

// These overloads let DrawUnseen treat a set and a vector alike; the vector also keeps the order
// of the draws.
bool Has(const std::set<int>& values, int value) { return values.contains(value); }
bool Has(const std::vector<int>& values, int value) { return std::find(values.begin(), values.end(), value) != values.end(); }
void Keep(std::set<int>& values, int value) { values.insert(value); }
void Keep(std::vector<int>& values, int value) { values.push_back(value); }

template <class Seen>
int DrawUnseen(Seen& values, int dataCount, int firstNum) {
    int value = Chance().Range(firstNum, dataCount);
    // Once as many are held as the range has numbers, a repeat is returned and not stored; the
    // loop below might otherwise never end. Only the count is checked, so the container should
    // hold numbers of this range alone.
    if (static_cast<int>(values.size()) >= dataCount - firstNum) return value;
    while (Has(values, value)) value = Chance().Range(firstNum, dataCount);
    Keep(values, value);
    return value;
}

}  // namespace

std::vector<int> Utils::RandomNum(std::set<int>& values, int wantNum, int dataCount, bool) {
    std::vector<int> drawn;
    if (dataCount <= 0) return drawn;
    while (static_cast<int>(drawn.size()) < wantNum) {
        // Begins a new round in the middle of a request if need be, so the last number of one
        // round may also open the next.
        if (static_cast<int>(values.size()) >= dataCount) values.clear();
        drawn.push_back(DrawUnseen(values, dataCount, 0));
    }
    return drawn;
}

std::vector<int> Utils::RandomNum(int wantNum, int dataCount, bool repeat) {
    std::vector<int> drawn;
    // Five different numbers out of three can't be had, and insisting would loop for ever.
    bool distinct = !repeat && dataCount >= wantNum;
    while (static_cast<int>(drawn.size()) < wantNum) {
        int value = Chance().Range(0, dataCount);
        if (!distinct || !Has(drawn, value)) drawn.push_back(value);
    }
    return drawn;
}

int Utils::RandomNum(int lastNum, int dataCount, int firstNum) {
    // A `lastNum` outside the range, such as -1 for a range from 0, rules nothing out.
    int value = Chance().Range(firstNum, dataCount);
    while (value == lastNum && dataCount - firstNum > 1) value = Chance().Range(firstNum, dataCount);
    return value;
}

// Unlike the list form, these never empty the container: after a full round they return repeats
// until the caller clears it.
int Utils::RandomNum(std::set<int>& values, int dataCount, int firstNum) { return DrawUnseen(values, dataCount, firstNum); }
int Utils::RandomNum(std::vector<int>& values, int dataCount, int firstNum) { return DrawUnseen(values, dataCount, firstNum); }

std::string Utils::GetRandomByWeight(const std::vector<std::string>& ids, const std::vector<int>& weights,
                                     const std::vector<std::string>& hobbies) {
    constexpr int EVEN_WEIGHT = 10;
    // Given weights must be at least as many as the ids, because they are read by the id's index.
    std::vector<int> used = weights.empty() ? std::vector<int>(ids.size(), EVEN_WEIGHT) : weights;
    float total = static_cast<float>(TotalOf(used));
    std::string best;
    int bestScore = -1;
    for (size_t i = 0; i < ids.size(); ++i) {
        float score = Chance().Range(0.0f, total) + used[i] + 1;
        // Two ids of weight 10 make a total of 22, so a hobby adds 6.6 to its score.
        if (std::find(hobbies.begin(), hobbies.end(), ids[i]) != hobbies.end()) score += 0.3f * total;
        // Whole scores are compared, and a tie stays with the earlier id.
        if (static_cast<int>(score) > bestScore) {
            bestScore = static_cast<int>(score);
            best = ids[i];
        }
    }
    return best;
}

int Utils::GetRandomByWeight(const std::vector<int>& weights, bool getMax) {
    int total = TotalOf(weights), best = 0, bestScore = 0;
    for (size_t i = 0; i < weights.size(); ++i) {
        int score = ScoreOf(weights[i], total);
        // The first entry is taken unseen, since no score could fall below the starting 0 when the
        // lowest wins. No weights at all answer 0.
        if (i == 0 || (getMax ? score > bestScore : score < bestScore)) {
            best = static_cast<int>(i);
            bestScore = score;
        }
    }
    return best;
}

int Utils::GetRandomByWeight(const std::vector<int>& ids, const std::vector<int>& weights) {
    if (ids.empty()) return -1;
    // The index comes from the weights, so there mustn't be more of them than ids. A single id
    // needs no draw.
    return ids.size() == 1 ? ids[0] : ids[GetRandomByWeight(weights, true)];
}

std::string Utils::GetRandomByWeightAbsolutely(const std::vector<std::string>& ids, const std::vector<int>& weights) {
    if (ids.size() != weights.size()) throw std::invalid_argument("id,权重 不匹配!");
    if (ids.empty()) return "";
    // With weights 2, 0 and 3 the draw is 0 to 4: 0 and 1 pick the first, 2 to 4 the third, and
    // the zero weight is never picked.
    int left = Chance().Range(0, std::accumulate(weights.begin(), weights.end(), 0));
    for (size_t i = 0; i < ids.size(); ++i) {
        left -= weights[i];
        if (left < 0) return ids[i];
    }
    return ids.back();
}

// The last place is never a partner.
int Utils::ShufflePartner(int count) { return Chance().Range(0, count - 1); }
