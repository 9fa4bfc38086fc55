/*
 * Shows one advert and reports at its end whether it was watched long enough. Show makes the card
 * and hands it the advert, Started sets it up for its kind, EachFrame counts the time, and Close
 * tells the Phone.
 */
#include "standins/AdvertCard.h"

#include "engine/base/Clock.h"
#include "engine/base/Random.h"
#include "engine/base/Session.h"

namespace standins {

COMPONENT(AdvertCard)

namespace {
struct Evening {
    bool shown = false;
};
}  // namespace

void AdvertCard::Show(const Phone::Advert& advert) {
    // A rewarded advert stops at the first test, so it is always shown and doesn't use up the
    // evening's single one.
    bool seen = !advert.IsRewarded() && std::exchange(Session::Get<Evening>().shown, true);
    if (!seen) Make<AdvertCard>("standins/AdvertCard").advert_ = advert;
}

void AdvertCard::Started() {
    PhoneCard::Started();
    // `guests` must have at least one entry.
    const SkeletonAsset& arriving = guests.at(static_cast<size_t>(Session::Get<Random>().Range(0, static_cast<int>(guests.size()))));
    for (Skeleton* figure : {guest.Get(), greeting.Get()}) {
        figure->SetData(arriving);
        figure->Play(figure->animation, true);
    }
    collectBtn->onClick.Add({this, &AdvertCard::Close});
    continueBtn->onClick.Add({this, &AdvertCard::Close});
    reward->SetActive(advert_.IsRewarded());
    closeBtn->node->SetActive(advert_.IsRewarded());
    continueBtn->node->SetActive(!advert_.IsRewarded());
}

void AdvertCard::EachFrame() {
    PhoneCard::EachFrame();
    watched_ += Session::Get<Clock>().RealDelta();
    bar->SetFill(std::min(watched_ / seconds, 1.0f));
    waiting->SetActive(watched_ < seconds);
    collectBtn->node->SetActive(watched_ >= seconds);
}

void AdvertCard::Close() {
    // Told before the card closes. With `seconds` at 5, leaving after 3 reports false.
    Session::Get<Phone>().EndAdvert(advert_, watched_ >= seconds);
    PhoneCard::Close();
}

}  // namespace standins
