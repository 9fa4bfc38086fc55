#pragma once
#include <fmt/format.h>

#include "app/PlayScript.h"
#include "app/Sight.h"
#include "doors/Hotel.h"
#include "doors/LvCommon.h"
#include "doors/Skin.h"
#include "doors/StorePanels.h"
#include "framework/base/ABTestManager.h"
#include "framework/modules/ModuleManager.h"
#include "framework/modules/StartUp.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/PropertyManager.h"
#include "framework/player/TutorialManager.h"
#include "framework/player/UserManager.h"
#include "helpers/PlayLines.h"
#include "platform/language/I18n.h"
#include "platform/services/EventManager.h"
#include "platform/services/SDKManager.h"
#include "store/core/StoreManager.h"

namespace store {

// All that the store asks of the other features, and what it has told them.
struct Neighbours {
    // Read anew at each message, so a test may change them while the game runs.
    int coinsAnHour = 1000, gender = 0, advertsForEachWaiter = 0, solvedCases = 0;
    OrderedMap<std::string, int> ownedFurniture;  // with its price
    std::vector<std::string> granted;
};

// The game with nothing but the store in it, played with the commands of play scripts.
class StoreGame {
public:
    explicit StoreGame(const std::string& shots = "/tmp") : script("store.play", "build/content", shots) {
        script.Run("gallery ui/Background");
    }

    // After the game was made or closed.
    void Start() {
        script.Run("wait 0.02");
        // The variant is read here only; setting it later has no effect until the next Start().
        ABTestManager::SetVariant(variant);
        UserManager::Init();
        I18n::Init(UserManager::curLanguage());
        Panels().InitCanvas({}, Panels().RealCanvasSize().y);
        SDKManager::Init();
        // One class plays all four parts, and the type decides which messages it answers. All
        // share the same neighbours by reference.
        for (ModuleType type : {ModuleType::Main, ModuleType::Hotel, ModuleType::Skin, ModuleType::LvCommon})
            ModuleManager::I().AddModule(type, std::make_shared<Neighbour>(type, neighbours));
        StartUp::Run(StartStep::questionnaire);
        StartUp::Run(StartStep::store);
        PropertyManager::Init();
        TutorialManager::Init();
        EventManager::Init();
        Session::Current().Each(Phase::Frame, +[] {
            Panels().OnUpdate();
            PropertyManager::OnUpdate();
            SDKManager::OnUpdate();
            StoreManager::OnUpdate();
        });
        script.Run("wait 0.1");
    }
    void Play(const std::string& lines) { PlayLines(script, lines); }

    ABType_RES variant = ABType_RES::A;
    Neighbours neighbours;

private:
    class Neighbour : public IModule {
    public:
        Neighbour(ModuleType type, Neighbours& all) {
            if (type == ModuleType::Main) {
                On(MSG_PROFIT_REFRESH, +[] {
                    Panels().Notification(NewStore_refreshProperty);
                    Panels().Notification(PureStore_refreshProperty);
                });
            } else if (type == ModuleType::Hotel) {
                // Whole hours only: 7200 seconds bring 2000 coins at the usual rate, 5400 bring
                // 1000 and 3599 none.
                On(MSG_Hotel_ProfitOfSeconds, {this, [&all](int seconds) { return BigNum(all.coinsAnHour * (seconds / 3600)); }});
                On(MSG_Hotel_WaiterAdTimes, {this, [&all](int) { return all.advertsForEachWaiter; }});
                On(MSG_Hotel_Grant, {this, [&all](int, std::string id) { all.granted.push_back(id); }});
                On(MSG_Hotel_FurnitureOffer, {this, [&all](std::string id) {
                    // Furniture that isn't listed gets an empty offer.
                    return all.ownedFurniture.contains(id) ? FurnitureOffer{true, all.ownedFurniture[id]} : FurnitureOffer{};
                }});
            } else if (type == ModuleType::Skin) {
                On(MSG_Skin_Config, {this, [&all] { return SkinConfig{all.gender}; }});
                On(MSG_Skin_StoreResourcesReady, +[] { return true; });
                On(MSG_Skin_Pay_Package_Skin, {this, [&all] { all.granted.push_back("royal outfit"); }});
                // push_back returns nothing, so the comma adds an empty Value as the answer.
                On(MSG_Skin_Get_Sign_Skin, {this, [&all] { return all.granted.push_back("daily outfit"), Value(); }});
            } else {
                // Only the number of cases matters here; their names are empty strings.
                On(MSG_LvCommon_CompletedLevels, {this, [&all] { return std::vector<std::string>(all.solvedCases); }});
            }
        }
    };

    // Declared last and so destroyed first, while the neighbours that the modules refer to still
    // exist.
    PlayScript script;
};

}  // namespace store
