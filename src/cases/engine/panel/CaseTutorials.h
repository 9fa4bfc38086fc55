#pragma once
#include <string>

#include "cases/engine/panel/CaseViews.h"

namespace cases {

class DecodePanel;

// What new players are shown while they play: the guide that leads through the first case, and single lessons, each once and in
// the case that is made for it.
class CaseTutorials {
public:
    explicit CaseTutorials(DecodePanel& panel) : panel_(panel) {}

    enum class Lesson { firstCase, hints, map, capture, murder };
    void ShowTutorial(Lesson lesson, const std::string& value = {});
    void TutorialNextStep(const std::string& value);  // a trigger says so
    void OnRefreshText();
    void CaseIsLeft();

    bool IsNewPlayersCase() const;  // the guide leads through it
    bool HintsAreNew() const;       // this case shows them

private:
    void LeadThrough();

    DecodePanel& panel_;
    Ref<FirstCaseGuide> tutorialCtrl;
};

}  // namespace cases
