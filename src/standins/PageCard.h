#pragma once
#include "engine/text/Text.h"
#include "standins/Phone.h"
#include "standins/PhoneCard.h"

namespace standins {

// What a phone would show in a page of its own: the player's rights, a word of thanks.
class PageCard : public PhoneCard {
public:
    static void Show(const Phone::Page& page);
    void Started() override;

private:
    Ref<Button> okBtn;
    Ref<Text> title, words;
    FIELDS(PageCard, okBtn, title, words)
};

}  // namespace standins
