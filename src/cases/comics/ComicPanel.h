#pragma once
#include <string>

#include "cases/comics/ComicCtrl.h"
#include "cases/engine/records/UICommon.h"
#include "cases/screens/talk/DialogCtrl.h"
#include "framework/panels/UIPanelBase.h"
#include "framework/widgets/ButtonPro.h"

namespace cases {

constexpr PanelMessage<void(std::string dialogKey)> ComicPanel_balloonRevealed{UICommon::COMIC_PANEL, 1};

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

    // ---- for the comic ----
    void OpenDialog(std::shared_ptr<DialogAsset> asset);
    void HidePanel(bool success);

    FIELDS(ComicPanel, topCon, skipBtn)

private:
    void CheckCompleted();
    void ResourcesCompleted();

    Ref<Node> topCon;
    Ref<ButtonPro> skipBtn;
    Ref<cases::DialogCtrl> DialogCtrl;
    Ref<cases::ComicCtrl> ComicCtrl;
    std::string curKey;
};

}  // namespace cases
