#pragma once
#include "hotel/screens/staff/WaiterBuffTip.h"
#include "hotel/screens/staff/WaiterListPanel.h"
#include "store/goods/StoreDetailMultiOption.h"

namespace hotel {

// Recruiting: the theme's waiters one by one, and on a second tab the store's teams of them.
class NewWaiterPanel : public WaiterListPanel {
public:
    void Initialized() override;
    void OnStart() override;
    void UpdatePanel() override;
    void OnAnimationCompleted(PanelActionType type, bool destroy) override;
    bool Escape() override;

    void WaiterGetBtnClock(std::shared_ptr<WaiterData> waiter, ECostType way, int cost);

private:
    enum class Sub { waiters, gifts };

    void Close() override;
    void OpenSub(Sub sub);
    void ListWaiters();
    void ListGifts();
    void RepairWaiterGift(bool paid);

    std::vector<Ref<ButtonPro>> subBtns;
    std::vector<Picture> subSprites;  // open, closed
    std::vector<Color> subTextCols;
    Ref<Node> giftOptionPrefab, tempTran;
    Ref<WaiterBuffTip> waiterBuffTip;
    FIELDS(NewWaiterPanel, subBtns, subSprites, subTextCols, giftOptionPrefab, tempTran, waiterBuffTip)

    ViewPool<store::StoreDetailMultiOption> giftOptionPool;
    Sub curSub{};
};

}  // namespace hotel
