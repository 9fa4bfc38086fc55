/*
 * Offers two ways to a chat group: one button copies the number from the settings and shows a tip,
 * the other opens a further panel.
 */
#include "hub/dialogs/SocialPanel.h"

#include "framework/panels/UICommon.h"
#include "framework/panels/UIPanelManager.h"
#include "platform/services/SDKManager.h"
#include "platform/services/Settings.h"

namespace hub {

COMPONENT(SocialPanel)

static void CopyGroupNumber() {
    SDKManager::CopyPaste(Settings::Get("QQ"));
    UIPanelManager::I().ShowTips("Q群号码已复制", TipsMode::bottom);
}

void SocialPanel::OnStart() {
    DialogPanel::OnStart();
    qqBtn->onClick.Add(&CopyGroupNumber);
    weChatBtn->onClick.Add({this, [this] {
        // This dialog closes first, so the next panel doesn't open on top of it.
        Close();
        UIPanelManager::I().ShowPanel(UICommon::WECHAT_PANEL);
    }});
}

}  // namespace hub
