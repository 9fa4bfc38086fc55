#pragma once
#include "engine/draw/Image.h"
#include "engine/touch/Button.h"
#include "standins/Phone.h"

namespace standins {

// The advert of a desktop: a card of our own over the whole screen. Whoever watches it to the end earns the reward; the
// cross and the back key close it at any time.
class AdvertCard : public Component {
public:
    float seconds = 5;  // until the reward is earned

    static void Show(const Phone::Advert& advert);

    void Started() override;
    void EachFrame() override;

private:
    void Close();
    void TakeKey(const std::string& key);

    Ref<Button> closeBtn, collectBtn;
    Ref<Image> bar;
    Ref<Node> reward, waiting;  // what only a rewarded one has, and until it is earned
    Phone::Advert advert_{};
    float watched_ = 0;
    FIELDS(AdvertCard, seconds, closeBtn, collectBtn, bar, reward, waiting)
};

}  // namespace standins
