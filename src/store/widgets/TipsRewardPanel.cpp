/*
 * Sends bursts of particles from where a reward was earned to a counter, and reports when the last
 * has landed. Show picks a routine by its first argument; the routine sets up the counters, waits
 * for the end of the frame and calls Burst. Burst takes particles from the pool, and Arrived puts
 * each back and counts down the FlightState that they share.
 */
#include "store/widgets/TipsRewardPanel.h"

#include <fmt/format.h>

#include <algorithm>

#include "doors/Hotel.h"
#include "doors/HotelPanel.h"
#include "engine/base/Random.h"
#include "framework/modules/ModuleManager.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/PropertyManager.h"
#include "framework/widgets/PurseTexts.h"

COMPONENT(TipsRewardPanel)

struct FlightState {
    int count = 0;  // still in the air
    Action<> arrived;
};

void TipsRewardPanel::Show(const Args& args) {
    UIPanelBase::Show(args);
    if (!pool) pool = std::make_unique<ObjPool<CoinParticle>>(coinPrefab->node, tempTran.Get());
    int form = args.Get<int>(0);
    if (form == 0) Run(node, Start(args.Get<TipsRewardData>(1)));
    else if (form == 1) Run(node, Start(args.Get<TipsRewardDatas>(1)));
}

void TipsRewardPanel::InitLayout() {
    UIPanelBase::InitLayout();
    PlaceTopBar(*counters);
}

void TipsRewardPanel::UpdateText() {
    PurseTexts{.coins = coinText, .energy = apText, .diamonds = diamondText}.Refresh();
    if (ModuleManager::I().Foreground(ModuleType::Hotel)) ShowStars();
}

void TipsRewardPanel::ShowStars() {
    constexpr float SHORTEST = 40, LONGEST = 310;
    int level = PropertyManager::UserStarLv(), stars = PropertyManager::ShownStar();
    int target = ModuleManager::I().Invoke(MSG_Hotel_StarTarget, level);
    starLvText->SetText(fmt::format("Lv.{}", level));
    // Without a positive target there is only the bare number, and the bar is full.
    starValueText->SetText(target > 0 ? fmt::format("{}/{}", stars, target) : std::to_string(stars));
    float share = target > 0 ? std::min(1.0f, static_cast<float>(stars) / target) : 1;
    // With 30 stars of 60 the share is 0.5 and the width 40 + 270 * 0.5 = 175; stars beyond the
    // target leave it at 310.
    starRect->SetWidth(SHORTEST + (LONGEST - SHORTEST) * share);
}

Vec2 TipsRewardPanel::TargetOf(const TipsRewardData& reward) const {
    if (reward.SCENE_PANEL.empty()) return reward.tarPos;
    UIPanelManager& panels = UIPanelManager::I();
    // The hub's container counts only for onlyFly and only when it is set; otherwise the panel's
    // own counter is the goal.
    auto choose = [&](const Ref<Node>& ofTheHub, const Ref<Node>& own) {
        return (reward.onlyFly && ofTheHub ? ofTheHub : own)->Position();
    };
    switch (reward.mode) {
        case TipsRewardMode::coin: return choose(panels.CoinContainer, coinObj);
        case TipsRewardMode::ap: return choose(panels.APContainer, apObj);
        case TipsRewardMode::diamond: return diamondObj->Position();
        case TipsRewardMode::star: return choose(panels.StarContainer, starObj);
        default: return {};
    }
}

Routine TipsRewardPanel::Start(TipsRewardData reward) {
    bool overHotel = !reward.onlyFly && reward.SCENE_PANEL == HOTEL_PANEL.name;
    for (auto& counter : {starObj, coinObj, diamondObj}) counter->SetActive(overHotel);
    apObj->SetActive(false);
    co_await EndOfFrame();
    Burst(reward.mode, reward.oriPos, TargetOf(reward), std::make_shared<FlightState>(0, reward.callBack));
}

Routine TipsRewardPanel::Start(TipsRewardDatas rewards) {
    if (rewards.onlyFly)
        for (auto& counter : {starObj, coinObj, diamondObj, apObj}) counter->SetActive(false);
    co_await EndOfFrame();
    // One count for all modes: three modes make 18 particles, and callBack waits for the last of
    // them.
    auto flight = std::make_shared<FlightState>(0, rewards.callBack);
    // The lists run in parallel, so oriPos and tarPos need an entry for every mode.
    for (size_t i = 0; i < rewards.modes.size(); ++i) Burst(rewards.modes[i], rewards.oriPos[i], rewards.tarPos[i], flight);
}

void TipsRewardPanel::Burst(TipsRewardMode mode, Vec2 from, Vec2 to, const Flight& flight) {
    using Kind = CoinParticle::Kind;
    constexpr int NUM_MAX = 6;
    constexpr float RADIUS = 100, FLY_DUATION = 0.5f, DELAY_MIN = 0.05f, DELAY_MAX = 0.12f;
    // The order must match TipsRewardMode; ap flies as a star.
    constexpr Kind KINDS[] = {Kind::coin, Kind::star, Kind::diamond, Kind::star, Kind::clover};  // by mode
    Random& random = Session::Get<Random>();
    // Counted before any of them starts, so the count can't reach zero halfway through the burst.
    flight->count += NUM_MAX;
    for (int i = 0; i < NUM_MAX; ++i) {
        CoinParticle* particle = pool->PopOne();
        particle->node->SetParent(node);
        particle->node->SetAsLast();
        particle->Init(KINDS[static_cast<int>(mode)]);
        // The first leaves at once, the sixth after 0.25 to 0.6 seconds. Each draws its own
        // factor, so a later one may overtake an earlier one.
        particle->Fly(from + random.InUnitCircle() * RADIUS, to, FLY_DUATION, i * random.Range(DELAY_MIN, DELAY_MAX),
                      {this, [this, particle, flight] { Arrived(particle, flight); }});
    }
}

void TipsRewardPanel::Arrived(CoinParticle* particle, const Flight& flight) {
    particle->node->SetParent(tempTran.Get());
    pool->PushOne(particle);
    if (--flight->count == 0) flight->arrived();
}
