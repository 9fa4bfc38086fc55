#pragma once
#include "engine/draw/Image.h"
#include "engine/text/Text.h"
#include "framework/panels/MonoBase.h"
#include "framework/widgets/ButtonPro.h"
#include "hotel/house/simulation/Commands.h"
#include "hotel/records/HotelSaveData.h"
#include "hotel/records/HotelTables.h"
#include "store/widgets/ADButton.h"
#include "store/widgets/DiamondButton.h"

namespace hotel {

// Base of a waiter's row in a list of staff: who it is, how far it is hired, and how long its shift or its rest still lasts.
class WaiterCell : public MonoBase {
public:
    using HireCall = Action<std::shared_ptr<WaiterData>, ECostType, int>;

    using MonoBase::Init;
    void Init(std::shared_ptr<WaiterData> data, int price, HireCall hire);
    void RefreshDisplay();
    void OnUpdate() override;
    int ID() const { return waiter->id; }
    Node* GetTutAdBtn() const { return adButton->node; }

protected:
    virtual void ShowBadges() = 0;
    virtual void UpdateStatus() = 0;

    // Badges that the theme has no room for are left out. The others stand for the classes of income, in their order.
    struct Badge {
        Ref<Node> node;
        size_t incomeClass;
        float percent;
    };
    std::vector<Badge> FillBadges(size_t unusedAfterFirst);
    void ShowProgress(bool show, float shortest, float longest);
    bool IsIdle() const { return waiterStatus == WaiterStatus::idle; }
    int StepsLeft() const { return waiter->adMax - saveDataInfo->adTimes; }

    Ref<Image> headImg, headLogo, markImg, stateLogo;
    Ref<Text> nameText, detailText, timeText, processText;
    Ref<Node> btnCon, processCon, processBar, buffCon;
    std::vector<Ref<Node>> buffRects;
    Ref<ADButton> adButton;
    Ref<DiamondButton> diamondBtn;
    std::vector<Color> markCols;  // at work, resting
    std::vector<Picture> sprites;
    FIELDS(WaiterCell, headImg, headLogo, markImg, stateLogo, nameText, detailText, timeText, processText, btnCon, processCon, processBar,
           buffCon, buffRects, adButton, diamondBtn, markCols, sprites)

    std::shared_ptr<WaiterData> waiter;
    std::shared_ptr<WaiterSaveDataInfo> saveDataInfo;
    WaiterStatus waiterStatus{};
};

}  // namespace hotel
