/*
 * Runs the pop-ups that ask for a yes. The shared base wires the buttons, and subclasses that act
 * override Confirmed. DeletePanel and EvictPanel first store in Show what Confirmed will need.
 */
#include "travel/screens/Questions.h"

#include "framework/panels/UIPanelManager.h"
#include "travel/logic/PlayerFsmImpl.h"
#include "travel/logic/TravelDataManager.h"
#include "travel/logic/UICommon.h"

namespace travel {

COMPONENT(DeletePanel)
COMPONENT(EvictPanel)
COMPONENT(CloseInvitePanel)
COMPONENT(BeEvictPanel)

void QuestionPanel::OnStart() {
    cancelBtn->onClick.Add({this, &QuestionPanel::Close});
    // A pop-up may have no OK button. Where there is one, the panel closes before the action runs.
    if (okBtn) okBtn->onClick.Add({this, [this] { Close(), Confirmed(); }});
}

void DeletePanel::Show(const Args& args) {
    std::tie(curIndex, photoData) = DELETE_PANEL.Read(args);
    QuestionPanel::Show(args);
}

void DeletePanel::Confirmed() { Data().DelePhoto(curIndex, photoData); }

void EvictPanel::Show(const Args& args) {
    std::tie(tarUid) = EVICT_PANEL.Read(args);
    QuestionPanel::Show(args);
}

void EvictPanel::Confirmed() { PlayerFsmImpl::I().Notification(MsgDefine::EvictRole, tarUid); }

void CloseInvitePanel::Confirmed() { UIPanelManager::I().Notification(Friend_ChangeInvite, false); }

}  // namespace travel
