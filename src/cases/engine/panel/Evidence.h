#pragma once
#include <memory>

#include "cases/engine/panel/CaseViews.h"
#include "engine/motion/Routine.h"

namespace cases {

class DecodePanel;

// What the player finds out: the flash and the card of each clue and suspect, and in a murder case whether all of it is enough
// to accuse somebody.
class Evidence {
public:
    explicit Evidence(DecodePanel& panel) : panel_(panel) {}
    void CaseBegins();
    void CaseIsLeft();

    void Capture(std::shared_ptr<PckItemCommand> found);  // the flash; and then what was found, if anything was

    bool AllAnswered() const;  // the questions of a murder case
    bool CanAccuse() const;
    void EnterInterrogatePanel();
    void HideClueReadyGuide();

private:
    void ShowClue(std::shared_ptr<PckItemCommand> found);
    void CheckClueReady(size_t clues, size_t suspects);
    void ClueReady();

    DecodePanel& panel_;
    Ref<CaptureFlash> CaptureCtrl;
    Ref<SuspectCard> SuspectOptionCtrl;
    RoutineHandle clueReadyGuide_;
};

}  // namespace cases
