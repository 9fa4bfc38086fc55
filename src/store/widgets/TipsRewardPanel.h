#pragma once
#include <memory>

#include "framework/base/ObjPool.h"
#include "framework/panels/UIPanelBase.h"
#include "framework/widgets/TextBlend.h"
#include "store/widgets/CoinParticle.h"
#include "store/widgets/TipsRewardData.h"

// Lets what the player earns fly from where it was earned to its counter. It pays nothing itself.
class TipsRewardPanel : public UIPanelBase {
public:
    void Show(const Args& args) override;  // [0, TipsRewardData] or [1, TipsRewardDatas]
    void UpdateText() override;
    void InitLayout() override;

    FIELDS(TipsRewardPanel, coinPrefab, tempTran, counters, coinObj, diamondObj, apObj, starObj, coinText, diamondText, apText, starLvText,
           starValueText, starRect)

private:
    using Flight = std::shared_ptr<struct FlightState>;  // all that one reward sends
    Routine Start(TipsRewardData reward);
    Routine Start(TipsRewardDatas rewards);
    void Burst(TipsRewardMode mode, Vec2 from, Vec2 to, const Flight& flight);
    Vec2 TargetOf(const TipsRewardData& reward) const;
    void Arrived(CoinParticle* particle, const Flight& flight);
    void ShowStars();

    Ref<CoinParticle> coinPrefab;
    Ref<Node> tempTran;                                       // where idle ones wait
    Ref<Node> counters, coinObj, diamondObj, apObj, starObj;  // its own, over those of the hotel
    Ref<TextBlend> coinText, diamondText, apText, starLvText, starValueText;
    Ref<Node> starRect;
    std::unique_ptr<ObjPool<CoinParticle>> pool;
};
