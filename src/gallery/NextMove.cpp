/*
 * Counts taps and lets Show play the animation the count points to, with its name as the caption.
 */
#include "engine/skeleton/Skeleton.h"
#include "engine/text/Text.h"
#include "engine/touch/TouchEvent.h"

// Lets a figure show everything it can do, one movement a tap.
class NextMove : public Component, public ClickHandler {
public:
    Ref<Skeleton> figure;
    Ref<Text> caption;

    void Started() override { Show(); }
    void OnClick(const TouchEvent& touch) override {
        ++move_;
        Show();
    }

    FIELDS(NextMove, figure, caption)

private:
    void Show() {
        auto moves = figure->Animations();
        if (moves.empty()) return;
        // The count is wrapped only here: with 3 animations, move_ = 4 plays index 1. An empty
        // list has returned before the division.
        const std::string& move = moves[move_ % moves.size()];
        figure->Play(move, true);
        caption->SetText(move);
    }
    size_t move_ = 0;
};
COMPONENT(NextMove)
