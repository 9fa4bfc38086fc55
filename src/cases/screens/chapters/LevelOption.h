#pragma once
#include <memory>

#include "cases/engine/records/LevelConfigAsset.h"
#include "cases/engine/records/LevelListData.h"
#include "cases/screens/chapters/LevelListView.h"
#include "engine/draw/Image.h"
#include "framework/widgets/ButtonPro.h"
#include "framework/widgets/GreyEffect.h"
#include "framework/widgets/TextBlend.h"

namespace cases {

// One case in a list: locked, waiting for its energy, open, or frozen with the time that is left. It only shows; the list acts.
class LevelOption : public LevelListView {
public:
    Action<LevelOption&> ClickCall, TimmerEndCall;
    std::shared_ptr<LevelConfigAssetData> curData;
    std::shared_ptr<LevelListData> levelData;

    using MonoBase::Init;
    virtual void Init(std::shared_ptr<LevelConfigAssetData> config, std::shared_ptr<LevelListData> data);
    virtual void RefreshData();
    virtual void Select(bool selected) {}  // as the case that the player is at

    void Woken() override;
    void OnUpdate() override;
    void OnRefreshText() override;

    FIELDS(LevelOption, uIEffect, detailImg, bgImg, markFreeze, markLock, markWait, markCompleted, timmerText, nameText, apText, thisBtn)

protected:
    int Number() const { return levelData->index_display + 1; }
    Picture Stamp() const { return curData->stamp ? curData->stamp : curData->targetStamp; }

    Ref<GreyEffect> uIEffect;
    Ref<Image> detailImg;
    Ref<Node> bgImg, markFreeze, markLock, markWait, markCompleted;
    Ref<TextBlend> timmerText, nameText, apText;
    Ref<ButtonPro> thisBtn;
};

}  // namespace cases
