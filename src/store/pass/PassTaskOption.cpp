/*
 * Fills a task's row from its progress. Reaching the target changes the colours, but only `done`
 * swaps the button for the mark, so a reached task keeps its button until then.
 */
#include "store/pass/PassTaskOption.h"

#include <algorithm>

#include "platform/language/I18n.h"

namespace store {

COMPONENT(PassTaskOption)

void PassTaskOption::InitDisplay(const Progress& task, Action<> go) {
    constexpr float TEXT_HEIGHT_MIN = 110, HEIGHT_OFF = 106;
    constexpr Color COL_BLACK{73 / 255.f, 18 / 255.f, 18 / 255.f, 1}, WHITE{1, 1, 1, 1};
    bool reached = task.current >= task.target;
    clickCall = std::move(go);
    guideText->SetText(I18n::GetFormattedText(task.des, {task.target}));
    guideText->SetColor(reached ? WHITE : COL_BLACK);
    // The row grows with its text: 150 high makes a row of 256, and anything up to 110 makes 216.
    guideText->node->SetHeight(std::max(guideText->WantedSize(guideText->node->Width()).y, TEXT_HEIGHT_MIN));
    node->SetHeight(guideText->node->Height() + HEIGHT_OFF);
    valueText->SetText("+" + std::to_string(task.points));
    bar->Show(task.current, task.target);
    bgImg->SetPicture(bgSps.at(reached));
    getBtn->node->SetActive(!task.done);
    gotMark->SetActive(task.done);
}

}  // namespace store
