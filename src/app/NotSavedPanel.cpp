#include "engine/base/Session.h"
#include "engine/store/Store.h"
#include "framework/dialogs/DialogPanel.h"
#include "framework/modules/StartUp.h"
#include "framework/panels/UIPanelManager.h"

constexpr Panel<> NOT_SAVED_PANEL{"NotSavedPanel"};

// Tells the player, once in a run, that this game isn't being kept: it runs a second time, or its folder can't be written.
class NotSavedPanel : public DialogPanel {
public:
    void OnStart() override { okBtn->onClick.Add({this, &NotSavedPanel::Close}); }

    static void ShowWhenDue() {
        if (!Session::Get<Store>().IsKept() && !UIPanelManager::I().Live(NOT_SAVED_PANEL.name))
            UIPanelManager::I().ShowPanel(NOT_SAVED_PANEL);
    }

private:
    Ref<ButtonPro> okBtn;
    FIELDS(NotSavedPanel, okBtn)
};

COMPONENT(NotSavedPanel)
START_UP(frame, NotSavedPanel::ShowWhenDue())
