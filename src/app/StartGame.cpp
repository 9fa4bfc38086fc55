#include "app/StartGame.h"

#include "engine/base/Session.h"
#include "standins/AdvertCard.h"

void StartGame(const StartOptions& options) {
    Session::Get<standins::Phone>().card = &standins::AdvertCard::Show;
    GameManager::Start(options);
}
