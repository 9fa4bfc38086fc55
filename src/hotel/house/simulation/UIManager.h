#pragma once
#include <deque>
#include <string>

#include "framework/base/Manager.h"

namespace hotel {

class Visitor;

// The hotel's short tips, and the pop-ups that introduce new guests, one at a time.
class UIManager : public ManagerOf<UIManager> {
public:
    void Init() override {}

    void ShowTips(const std::string& text);
    // A tip that the player hasn't asked for: it covers no pop-up and no guide, but waits for their end. The latest counts.
    void ShowNews(const std::string& text);
    void EnqueueVisitorPop(Visitor* visitor);
    void DequeueVisitorPop();  // the pop-up calls it when it closes
    void OnUpdate() override;  // shows what had to wait
    // They can do nothing but what it asks for.
    bool GuideHoldsPlayer() const;
    bool HotelIsInView() const;  // no guide and no window covers it
    void PasserByWon() { knowsPassersBy = true; }
    // Before the hotel's panels close for good, so that no pop-up follows.
    void ClearVisitorPops() { visitorPopQueue.clear(); }

private:
    struct Newcomer {
        Ref<Visitor> figure;
        int id;  // while the pop-up waits, the figure may be given to another guest
    };
    bool IsGuideInTheWay() const;
    void TellNews();
    void RemindOfPassersBy();

    std::deque<Newcomer> visitorPopQueue;
    std::string news;
    float roomIsFreeFor = 0;      // seconds of play
    bool knowsPassersBy = false;  // or was told in this run
};

}  // namespace hotel
