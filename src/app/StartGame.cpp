#include "app/StartGame.h"

#include "engine/base/Session.h"
#include "engine/store/Store.h"
#include "standins/AdvertCard.h"

void StartGame(const StartOptions& options) {
    Session::Get<Store>();  // made first, so that it ends last
    Session::Get<standins::Phone>().card = &standins::AdvertCard::Show;
    GameManager::Start(options);
}
