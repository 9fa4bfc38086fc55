#include <filesystem>

#include "engine/base/Session.h"
#include "engine/store/Store.h"
#include "framework/dialogs/DialogPanel.h"
#include "framework/modules/StartUp.h"
#include "framework/panels/UIPanelManager.h"

// Tells the player what is wrong with their save. Queued pop-ups wait for it.
class SaveNoticePanel : public DialogPanel {
public:
    void Initialized() override { DialogPanel::Initialized(), UIPanelManager::I().SetPopWindow(PanelName()); }
    void OnStart() override { okBtn->onClick.Add({this, &SaveNoticePanel::Close}); }

private:
    Ref<ButtonPro> okBtn;
    FIELDS(SaveNoticePanel, okBtn)
};

COMPONENT(SaveNoticePanel)

namespace {

constexpr Panel<> NOT_SAVED_PANEL{"NotSavedPanel"}, SAVE_DAMAGED_PANEL{"SaveDamagedPanel"};

// Once in a run: the game runs a second time, or its folder can't be written.
void TellWhenNotKept() {
    if (!Session::Get<Store>().IsKept() && !UIPanelManager::I().Live(NOT_SAVED_PANEL.name)) UIPanelManager::I().ShowPanel(NOT_SAVED_PANEL);
}

// Once for each file that was set aside as damaged. Such a file is known by the time of its last change.
void TellOfDamage() {
    constexpr const char* TOLD = "DamagedSaveTold";
    std::error_code none;
    auto changed = std::filesystem::last_write_time(Session::Current().Options().saveFile + ".damaged", none);
    std::string file = std::to_string(changed.time_since_epoch().count());
    if (none || Session::Get<Store>().GetText(TOLD) == file) return;
    Session::Get<Store>().SetText(TOLD, file);
    UIPanelManager::I().ShowPanel(SAVE_DAMAGED_PANEL);
}

void TellWhatIsDue() {
    struct Start {
        bool checked = false;
    };
    if (!std::exchange(Session::Get<Start>().checked, true)) TellOfDamage();
    TellWhenNotKept();
}

}  // namespace

START_UP(frame, TellWhatIsDue())
