/*
 * Shows one of two nodes by mode: the loading one sets no end for itself, while the error one
 * fades and closes the panel.
 */
#include "framework/dialogs/NetworkTipsPanel.h"

#include "framework/panels/UICommon.h"
#include "platform/services/NetworkManager.h"

COMPONENT(NetworkTipsPanel)

void NetworkTipsPanel::Show(const Args& args) {
    UIPanelBase::Show(args);
    auto [mode] = UICommon::NETWORK_TIPS_PANEL.Read(args);
    bool isLoading = mode == NetworkTipsMode::loading;
    loading->SetActive(isLoading);
    error->SetActive(!isLoading);
    if (isLoading) Tweener_.Kill();  // of an earlier notice, which would close this
    else FadeAway(error.Get());
}
