#pragma once
#include "engine/motion/TweenState.h"

// Moves all tweens on, once a frame.
class Tweener : public Object {
public:
    Tweener();
    void Run(const std::shared_ptr<TweenState>& tween);
    template <class Matching>
    int Kill(const Matching& matching) {
        int killed = 0;
        for (size_t i = 0; i < running_.size(); ++i)
            if (auto tween = running_[i]; !tween->member) killed += tween->KillMatching(matching);
        return killed;
    }
    std::vector<const Node*> Changing(double since, double longest) const;

private:
    void Step();
    void BeginNew();
    void DropEnded();

    std::vector<std::shared_ptr<TweenState>> running_;  // in the order in which they were started
};
