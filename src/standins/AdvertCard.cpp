#include "standins/AdvertCard.h"

#include "engine/base/Clock.h"
#include "engine/base/Session.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Template.h"
#include "engine/touch/Input.h"

namespace standins {

COMPONENT(AdvertCard)

void AdvertCard::Show(const Phone::Advert& advert) {
    Node* card = Session::Get<Templates>().Get("standins/AdvertCard").Make(&Session::Get<Scene>().Root());  // over all layers
    card->GetInTree<AdvertCard>()->advert_ = advert;
}

void AdvertCard::Started() {
    closeBtn->onClick.Add({this, &AdvertCard::Close});
    collectBtn->onClick.Add({this, &AdvertCard::Close});
    Session::Get<Input>().onKey.Add({this, &AdvertCard::TakeKey});
    reward->SetActive(advert_.IsRewarded());
}

void AdvertCard::EachFrame() {
    watched_ += Session::Get<Clock>().RealDelta();
    bar->SetFill(std::min(watched_ / seconds, 1.0f));
    waiting->SetActive(watched_ < seconds);
    collectBtn->node->SetActive(watched_ >= seconds);
}

void AdvertCard::Close() {
    Session::Get<Phone>().EndAdvert(advert_, watched_ >= seconds);
    node->Destroy();
}

// The game behind it must not hear of keys.
void AdvertCard::TakeKey(const std::string& key) {
    Session::Get<Input>().Swallow(key);
    if (key == "back") Close();
}

}  // namespace standins
