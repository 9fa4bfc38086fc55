/*
 * Fills in a section title by its text key and styles it by type.
 */
#include "framework/widgets/LayoutTitle.h"

#include "platform/language/I18n.h"

COMPONENT(LayoutTitle)

void LayoutTitle::OnRefreshText() { titleText->SetText(I18n::GetTextOrNull(curKey).value_or("")); }

void LayoutTitle::InitText(const std::string& key) {
    // The key is kept so that OnRefreshText can look the text up again.
    curKey = key;
    OnRefreshText();
}

void LayoutTitle::InitDisplay(const std::string& key, Color background, int type) {
    constexpr float HEIGHT_MAX = 117, HEIGHT_MIN = 21;
    node->SetScale(1);
    InitText(key);
    bgImg->node->SetHeight(type == 0 ? HEIGHT_MAX : HEIGHT_MIN);
    // The type is also an index here: at() throws if sprites has no such entry.
    bgImg->SetPicture(sprites.at(type));
    bgImg->SetColor(background);
    SetTextColor(type);
}

void LayoutTitle::SetTextColor(int type) { titleText->SetColor(type == 0 ? Color{1, 1, 1, 1} : Color{0, 0, 0, 1}); }
