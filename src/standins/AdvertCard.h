#pragma once
#include "engine/draw/Image.h"
#include "engine/skeleton/Skeleton.h"
#include "standins/Phone.h"
#include "standins/PhoneCard.h"

namespace standins {

// The advert of a desktop: our own hotel. Whoever watches it to the end earns the reward. Between two cases it comes once in a
// run of the game: one evening there is charming, and one after each case is in the way.
class AdvertCard : public PhoneCard {
public:
    float seconds = 5;                  // until the reward is earned
    std::vector<SkeletonAsset> guests;  // one of them arrives

    static void Show(const Phone::Advert& advert);

    void Started() override;
    void EachFrame() override;

private:
    void Close() override;

    Ref<Button> collectBtn;
    Ref<Button> continueBtn;  // of one between two cases
    Ref<Image> bar;
    Ref<Skeleton> guest, greeting;  // the same, on the street and in the hall
    Ref<Node> reward, waiting;      // what only a rewarded one has, and until it is earned
    Phone::Advert advert_{};
    float watched_ = 0;
    FIELDS(AdvertCard, seconds, guests, guest, greeting, collectBtn, continueBtn, bar, reward, waiting)
};

}  // namespace standins
