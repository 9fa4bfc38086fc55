#include "app/StartGame.h"

#include "engine/assets/Packs.h"
#include "engine/base/Session.h"
#include "standins/AdvertCard.h"
#include "standins/DesktopShop.h"
#include "standins/MobileDataCard.h"
#include "standins/PageCard.h"
#include "standins/backend/BackendLink.h"

void StartGame(const StartOptions& options) {
    auto& phone = Session::Get<standins::Phone>();
    phone.advertCard = &standins::AdvertCard::Show;
    phone.pageCard = &standins::PageCard::Show;
    Session::Get<Packs>().mobileDataQuestion = &standins::MobileDataCard::Show;
    Session::Get<standins::BackendLink>();
    Session::Get<standins::DesktopShop>();
    GameManager::Start(options);
}
