#pragma once
#include <string>

#include "cases/comics/ComicCtrl.h"
#include "cases/engine/records/UICommon.h"
#include "cases/screens/talk/DialogCtrl.h"
#include "framework/panels/UIPanelBase.h"
#include "framework/widgets/ButtonPro.h"

namespace cases {

constexpr PanelMessage<void(std::string dialogKey)> ComicPanel_balloonRevealed{UICommon::COMIC_PANEL, 1};
constexpr PanelMessage<void(Args)> ComicPanel_openDialog{UICommon::COMIC_PANEL, 7};  // what DialogCtrl::Init takes
constexpr PanelMessage<void()> ComicPanel_finish{UICommon::COMIC_PANEL, 33};

// Loads a chapter's comic and shows it until it ends or is skipped; then the list of cases goes on with what the chapter opens.
class ComicPanel : public UIPanelBase {
public:
    void OnAwake() override;
    void OnStart() override;
    void OnUpdate() override;
    void InitLayout() override;
    void Show(const Args& args) override;
    void UpdatePanel() override;
    void QuitAnimation(bool destroy, bool force) override;
    void OnHide() override;
    bool Escape() override;

    FIELDS(ComicPanel, topCon, skipBtn)

private:
    void CheckCompleted();
    void ResourcesCompleted();
    void OpenDialog(const Args& args);
    void HidePanel(bool success);

    Ref<Node> topCon;
    Ref<ButtonPro> skipBtn;
    Ref<cases::DialogCtrl> DialogCtrl;
    Ref<cases::ComicCtrl> ComicCtrl;
    std::string curKey;
};

}  // namespace cases
