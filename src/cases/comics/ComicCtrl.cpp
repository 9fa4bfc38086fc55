#include "cases/comics/ComicCtrl.h"

#include "cases/comics/ComicPanel.h"
#include "cases/engine/records/DecodeCommand.h"
#include "framework/panels/UIPanelManager.h"

namespace cases {

COMPONENT(ComicCtrl)

void ComicCtrl::Init(const Args& args) {
    CtrlType = args.Get<TriggerCtrlType>(0);
    curKey = args.Get<std::string>(1);
    ResourcesLoadCompleted();
    pause = false;
}

void ComicCtrl::Invoke(int id, const Args& args) {
    Action<const std::string&> revealed{&TriggerCtrl, &cases::TriggerCtrl::DialogEffectEnd};
    switch (id) {
        case DecodeCtrl_openDialog: return UIPanelManager::I().Notification(ComicPanel_openDialog, Args{args[0], this, CtrlType, revealed});
        case DecodeCtrl_comicFinish: return UIPanelManager::I().Notification(ComicPanel_finish);
        case DecodeCtrl_changeFocus: return TriggerCtrl.DialogFocusChanged();
        case ComicCtrl_DialogEffectCall: return revealed(args.Get<std::string>(0));
    }
}

void ComicCtrl::InCtrlContent(MonoCtrlBase& view) {
    view.node->SetParent(DialogContent.Get());
    view.node->SetScale(1);
    view.node->SetActive(false);
    view.InitLayout();
}

}  // namespace cases
