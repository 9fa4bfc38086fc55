#pragma once
#include "engine/motion/Routine.h"
#include "engine/text/Text.h"

// The text of every screen: follows the writing direction of the player's language, takes the size of what it says, and can
// appear letter by letter.
class TextBlend : public Text {
public:
    bool RTL_Ignore = false;  // stays left to right, whatever the language
    bool RTL_Force = false;

    void SetText(std::string value) override;

    enum class Axis { Horizontal, Vertical };
    void SetLayout(Axis axis);  // as large as the text wants
    void SetAllLayout();
    // As large as it wants, up to a limit; the other axis follows.
    void SetLayoutWithFixed(Axis axis, float limit);

    // One more letter every 0.08 seconds; `completed` comes once all are there.
    void PlayEffect(Action<> completed = {});
    // It stops while the node is hidden, and goes on from there when this is called.
    void ResumeEffect();
    // Shows the rest now; `completed` follows at the next step.
    void EffectEnd() { ShowAll(), typed_ = LetterCount(); }

    void Woken() override;
    FIELDS(TextBlend, RTL_Ignore, RTL_Force)

private:
    void ChooseDirection();
    Routine Type();

    RoutineHandle typing_;
    bool isAppearing_ = false;
    size_t typed_ = 0;
    Action<> completed_;
};
