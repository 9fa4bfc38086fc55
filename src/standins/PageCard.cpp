/*
 * Puts the title and text of a page on a new card, which okBtn closes.
 */
#include "standins/PageCard.h"

namespace standins {

COMPONENT(PageCard)

void PageCard::Show(const Phone::Page& page) {
    auto& card = Make<PageCard>("standins/PageCard");
    card.title->SetText(page.title);
    card.words->SetText(page.text);
}

void PageCard::Started() {
    PhoneCard::Started();
    okBtn->onClick.Add({this, &PageCard::Close});
}

}  // namespace standins
