#pragma once
#include <optional>
#include <vector>

#include "engine/motion/Tween.h"
#include "engine/scene/Node.h"

namespace cases {

// A spider that walks along the threads that are tapped, and what hangs in its web. A thread that was tapped is gone until
// the spider begins again; the rules of a web say where each one leads.
class SpiderWeb : public Object {
public:
    // The spider, what it has caught, then the threads. The last two of those are decoration; the very last has the sound.
    void Init(const std::vector<Node*>& objects);
    void SetUp();
    void Tap(int thread);  // counted from 0

protected:
    SpiderWeb(Vec2 start, size_t caught) : start_(start), caughtCount_(caught) {}
    virtual void ResetRules() = 0;
    virtual void Follow(int thread) = 0;

    enum class Then { goOn, drop, solve };
    void Walk(int thread, std::optional<float> turn, Vec2 to, Then then);
    virtual void Solve();  // the web fades, and what it has caught can be touched

    static constexpr float FADE = 1;
    Ref<Node> spider_;
    std::vector<Ref<Node>> caught_;

private:
    void Arrive(Then then);
    void Shade(Color color);  // the threads are dim while it takes none

    Vec2 start_;
    size_t caughtCount_;
    std::vector<Ref<Node>> threads_;
    Tween walk_;
    bool isClick_ = true;  // it takes a thread
};

// Six threads round the rim, to be walked in their order, and six spokes that lead astray.
class RoundWeb : public SpiderWeb {
public:
    RoundWeb() : SpiderWeb({-219, -204}, 1) {}

private:
    void ResetRules() override { next_ = 0; }
    void Follow(int thread) override;

    int next_ = 0;
};

// Seven threads, of which the first three lead to the goal. Three counters tell where the spider is.
class TangledWeb : public SpiderWeb {
public:
    TangledWeb() : SpiderWeb({-200, -125}, 3) {}

private:
    void ResetRules() override { state_ = START; }
    void Follow(int thread) override;
    void Solve() override;

    static constexpr int START = 110;
    int state_ = START;  // a digit for each counter
};

}  // namespace cases
