#include "app/StartGame.h"

#include "engine/assets/Packs.h"
#include "engine/base/Session.h"
#include "engine/store/Store.h"
#include "framework/base/ABTestManager.h"
#include "standins/AdvertCard.h"
#include "standins/DesktopShop.h"
#include "standins/MobileDataCard.h"
#include "standins/PageCard.h"
#include "standins/backend/BackendLink.h"

namespace {

// New players get the variant in which coins buy furniture. The save remembers that; whoever began earlier keeps the first one.
void JoinVariant(AgentControls& phone) {
    constexpr const char* VARIANT = "PhoneVariant";
    Store& store = Session::Get<Store>();
    // Has to come before anything else is written to the save: a single key makes the player count
    // as an earlier one, who gets no variant here.
    if (store.Keys().empty()) store.SetText(VARIANT, ABTestManager::ABTYPE_B);
    if (auto variant = store.GetText(VARIANT)) phone.SetGroupUnlessNamed(ABTestManager::NAME_Resource_20230515, *variant);
}

}  // namespace

void StartGame(const StartOptions& options) {
    auto& phone = Session::Get<standins::Phone>();
    // A start straight into a case or the gallery leaves the save's variant alone.
    if (options.caseKey.empty() && options.gallery.empty()) JoinVariant(phone.Library());
    phone.advertCard = &standins::AdvertCard::Show;
    phone.pageCard = &standins::PageCard::Show;
    Session::Get<Packs>().mobileDataQuestion = &standins::MobileDataCard::Show;
    Session::Get<standins::BackendLink>();
    Session::Get<standins::DesktopShop>();
    GameManager::Start(options);
}
