#include "framework/dialogs/NetworkTipsPanel.h"

#include "platform/services/NetworkManager.h"

COMPONENT(NetworkTipsPanel)

void NetworkTipsPanel::Show(const Args& args) {
    UIPanelBase::Show(args);
    bool isLoading = args.Get<NetworkTipsMode>(0) == NetworkTipsMode::loading;
    loading->SetActive(isLoading);
    error->SetActive(!isLoading);
    if (isLoading) Tweener_.Kill();  // of an earlier notice, which would close this
    else FadeAway(error.Get());
}
