#pragma once
#include "framework/base/ViewPool.h"
#include "framework/dialogs/DialogPanel.h"
#include "framework/widgets/ScrollRectPro.h"
#include "hotel/economy/Table.h"
#include "hotel/screens/staff/WaiterCell.h"

namespace hotel {

// Base of the pop-ups that list the staff: keeps the rows in step with the waiters' shifts.
class WaiterListPanel : public DialogPanel {
public:
    void Initialized() override { optionPool.Copies(optionPrefab.Get()); }
    void UpdatePanel() override;
    void OnUpdate() override;
    void OnHide() override;

protected:
    static Rows<WaiterData> Waiters();  // of the shown theme

    Ref<Node> optionPrefab;
    Ref<ScrollRectPro> scrollRect;
    FIELDS(WaiterListPanel, optionPrefab, scrollRect)

    ViewPool<WaiterCell> optionPool;

private:
    void WaiterStatusChanged(int id);
};

}  // namespace hotel
