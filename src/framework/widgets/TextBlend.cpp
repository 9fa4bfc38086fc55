/*
 * Adds three things to Text: a direction chosen anew with each text, sizes taken from the
 * preferred ones, and typing. PlayEffect and ResumeEffect both start Type, and typed_ outlives
 * that routine, which is how typing goes on where it stopped.
 */
#include "framework/widgets/TextBlend.h"

#include "engine/base/Clock.h"
#include "engine/base/Session.h"
#include "framework/player/UserManager.h"

COMPONENT(TextBlend)

void TextBlend::ChooseDirection() {
    // Force wins over Ignore when both are set.
    direction = RTL_Force || (!RTL_Ignore && UserManager::RTL()) ? TextDirection::rightToLeft : TextDirection::automatic;
}

void TextBlend::Woken() {
    ChooseDirection();
    Text::Woken();
}

void TextBlend::SetText(std::string value) {
    TextDirection before = direction;
    ChooseDirection();
    // The direction is settled before the new text goes in, and a restyle is spent on a change
    // alone.
    if (direction != before) Restyle();
    ShowAll();
    Text::SetText(std::move(value));
    if (typing_.IsRunning()) typed_ = LetterCount();  // a new text is there at once
}

void TextBlend::SetLayout(Axis axis) {
    constexpr float ROOM = 2;
    if (axis == Axis::Horizontal) node->SetWidth(PreferredWidth() + ROOM);
    else node->SetHeight(PreferredHeight() + ROOM);
}

void TextBlend::SetAllLayout() {
    SetLayout(Axis::Horizontal);
    SetLayout(Axis::Vertical);
}

void TextBlend::SetLayoutWithFixed(Axis axis, float limit) {
    if (axis == Axis::Horizontal) {
        node->SetWidth(std::min(PreferredWidth(), limit));
        // Asked for after the width is set, since a narrower node can break the text into more
        // lines.
        node->SetHeight(PreferredHeight());
    } else {
        node->SetHeight(std::min(PreferredHeight(), limit));
        node->SetWidth(PreferredWidth());
    }
}

void TextBlend::PlayEffect(Action<> completed) {
    typing_.Stop();
    isAppearing_ = false;
    // An empty text has no letters to wait for, so it completes within this call.
    if (text.empty()) return completed();
    isAppearing_ = true;
    typed_ = 0;
    completed_ = std::move(completed);
    typing_ = Run(node, Type());
}

void TextBlend::ResumeEffect() {
    if (isAppearing_ && !typing_.IsRunning()) typing_ = Run(node, Type());
}

Routine TextBlend::Type() {
    constexpr double INTERVAL = 0.08;
    Clock& clock = Session::Get<Clock>();
    // Set back by what is already there: with 10 letters typed it lies 0.8 seconds ago, so letter
    // 11 gets its usual 0.08 seconds. Each wait is counted from here, so late frames don't add up.
    const double begin = clock.Time() - typed_ * INTERVAL;
    while (typed_ < LetterCount()) {
        ShowLetters(++typed_);
        co_await Seconds(static_cast<float>(begin + typed_ * INTERVAL - clock.Time()));  // as fast on a phone with few frames
    }
    isAppearing_ = false;
    // Emptied before the call, so an action that the callback stores there isn't wiped afterwards.
    std::exchange(completed_, {})();
}
