#pragma once
#include <optional>
#include <string>
#include <vector>

#include "engine/base/Fields.h"
#include "framework/base/Common.h"
#include "framework/base/Manager.h"
#include "framework/base/Saved.h"

namespace store {

// The online parameter "IOSTestflight_OnlinePara".
struct TestFlightConfig {
    std::string id;
    int showType = 0;  // 1: new players, 2: old ones, 3: all
    bool switch_on = false;
    int offset = 0;  // cases that must be solved
    int hour = 0;    // that must have passed since the first start
    std::string url;
    FIELDS(TestFlightConfig, id, showType, switch_on, offset, hour, url)
};

// Saved under "TestFlightSaveData".
struct TestFlightData {
    std::vector<std::string> popIDS, clickIDS;  // campaigns that have popped up, and whose link was opened
    FIELDS(TestFlightData, popIDS, clickIDS)
};

// Invites players who have come far enough to test the next edition, until they have opened the link.
class TestFlightManager : public ManagerOf<TestFlightManager> {
public:
    void Init() override;

    bool Enable() const;  // the hub shows its button meanwhile
    bool ShowPanel();     // pops up once a campaign
    std::string Link() const { return config ? config->url : ""; }
    void TestFlightClick();

private:
    std::optional<TestFlightConfig> config;
    Saved<TestFlightData> record{Common::TestFlightSaveDataPath};
};

}  // namespace store
