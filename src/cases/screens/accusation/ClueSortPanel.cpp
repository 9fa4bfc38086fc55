/*
 * Copies a cell for each clue of its command into two rows, and passes that command on when the
 * dialog closes.
 */
#include "cases/screens/accusation/ClueSortPanel.h"

#include "cases/engine/records/UICommon.h"
#include "cases/screens/views/ItemPictures.h"
#include "framework/panels/UIPanelManager.h"

namespace cases {

void ClueSortPanel::Show(const Args& args) {
    std::tie(command) = UICommon::CLUE_SORT_PANEL.Read(args);
    DialogPanel::Show(args);
}

void ClueSortPanel::UpdatePanel() {
    constexpr size_t COLUMN = 3;
    for (auto& row : horCons) row->DestroyChildren();
    for (size_t i = 0; i < command.clues.size(); ++i) {
        // The first row takes three clues, the second all others: of five clues, numbers 0 to 2
        // and 3 to 4.
        Node* cell = ClueHandle->Clone(horCons[i < COLUMN ? 0 : 1].Get());
        cell->SetActive(true);
        if (PckItem* picture = MakeItemPicture(command.clues[i], cell)) FitItemPicture(*picture, cell, 192, 24);
    }
}

void ClueSortPanel::Close() {
    DialogPanel::Close();
    UIPanelManager::I().ShowPanel(UICommon::INTERROGATE_PANEL, command);
}

COMPONENT(ClueSortPanel)

}  // namespace cases
