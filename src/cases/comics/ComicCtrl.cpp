/*
 * Stands between a comic's triggers and its panel: Play gets the comic going, while dialogs and
 * the end go back to the panel it was given.
 */
#include "cases/comics/ComicCtrl.h"

#include "cases/comics/ComicPanel.h"
#include "cases/engine/triggers/ReadingTime.h"

namespace cases {

COMPONENT(ComicCtrl)

void ComicCtrl::Play(cases::ComicPanel& panel, const std::string& chapter) {
    ComicPanel = &panel;
    CtrlType = TriggerCtrlType::comic;
    curKey = chapter;
    // The panel and the chapter are noted first, as OpenDialog, ComicFinish and InitJqTrigger read
    // them.
    ResourcesLoadCompleted();
    pause = false;
}

void ComicCtrl::OpenDialog(std::shared_ptr<DialogAsset> asset) {
    ReadingTime::I().OpenWords(*node, {this, [this, asset] { ComicPanel->OpenDialog(asset); }});
}
void ComicCtrl::ComicFinish() { ComicPanel->HidePanel(true); }

void ComicCtrl::InCtrlContent(MonoCtrlBase& view) {
    view.node->SetParent(DialogContent.Get());
    view.node->SetScale(1);
    view.node->SetActive(false);
    view.InitLayout();
}

}  // namespace cases
