/*
 * Fills one diary entry's button: a found entry shows the start of its text, another the unknown
 * caption, and a tap hands the key to the owner's callback either way.
 */
#include "hotel/handbook/IlluDiaryOption.h"

#include "hotel/handbook/Handbook.h"

namespace hotel {

COMPONENT(IlluDiaryOption)

void IlluDiaryOption::Started() {
    button->onClick.Add({this, [this] { btnClickCall(titltKey); }});
}

void IlluDiaryOption::InitDisplay(const std::string& key, bool collected, Action<std::string> chosen) {
    titltKey = key;
    btnClickCall = std::move(chosen);
    logoImg->SetColor(collected ? col_logo_Got : col_logo_Nor);
    bgColImg->SetColor(collected ? col_Got : col_Nor);
    markObj->SetActive(collected);
    collected ? ShowFirstWords() : titleText->SetText(Handbook::Unknown());
}

void IlluDiaryOption::ShowFirstWords() {
    constexpr float ROOM = 280;
    std::string text = Handbook::DiaryText(titltKey);
    titleText->SetText(text);
    float width = titleText->WantedSize(ROOM).x;
    std::vector<size_t> letters;  // where each begins
    // Bytes of the form 10xxxxxx continue a UTF-8 letter, so cutting at a listed index never
    // splits one.
    for (size_t at = 0; at < text.size(); ++at)
        if ((text[at] & 0xC0) != 0x80) letters.push_back(at);
    if (width > 0) {
        // Forty letters 560 wide give 280 * 40 / 560 = 20, less one: 19 stay. Ten letters 140 wide
        // give 19 too, more than there are, so the text stays whole.
        auto fitting = static_cast<size_t>(std::max(ROOM * static_cast<float>(letters.size()) / width, 1.0f)) - 1;
        if (fitting < letters.size()) text.resize(letters[fitting]);
    }
    titleText->SetText(text + "...");
}

}  // namespace hotel
