/*
 * Fills a bubble with texts and pictures, sizes it and lets the texts appear. Both Show overloads
 * clear what stood there, add the new lines and pass on to Arrange, which measures them, tells
 * ReadingTime and starts the effects. As texts finish, `hidden` counts down, and at zero
 * AllRevealed runs the caller's action. GoOn covers what no effect would bring to an end, such as
 * a bubble of pictures alone.
 */
#include "cases/screens/talk/SpokenLines.h"

#include <algorithm>

#include "cases/engine/triggers/ReadingTime.h"
#include "framework/assets/AddressablesUtils.h"
#include "platform/language/I18n.h"

namespace cases {

COMPONENT(SpokenLines)

Vec2 SpokenLines::Show(const std::vector<std::string>& keys, std::string_view package, float widest, Action<> revealed) {
    Clear();
    for (const std::string& key : keys) {
        if (!key.starts_with("p_")) Add(I18n::GetText(key, package));
        else if (Node* picture = AddressablesUtils::Instantiate(ResourcesType::decode, key, node)) pictures.push_back(picture);
    }
    return Arrange(widest, std::move(revealed));
}

Vec2 SpokenLines::Show(const std::string& text, float widest, Action<> revealed) {
    Clear();
    Add(text);
    return Arrange(widest, std::move(revealed));
}

void SpokenLines::Clear() {
    // The texts are clones and are destroyed, while pictures go back to Addressables, which made
    // them.
    for (auto& text : std::exchange(texts, {})) text->node->Destroy();
    for (auto& picture : std::exchange(pictures, {})) AddressablesUtils::ReleaseInstance(picture.Get());
}

void SpokenLines::Add(const std::string& text) {
    auto* line = textPrefab->node->Clone(node)->Get<TextBlend>();
    line->node->SetActive(true);
    line->SetText(text);
    texts.push_back(line);
}

Vec2 SpokenLines::Arrange(float widest, Action<> revealed) {
    Vec2 size;
    // Heights of texts must wait until the width is fixed, as it decides where they wrap. Texts
    // 180.4 and 250.2 wide give 251, and with `widest` at 240 both are laid out at 240.
    for (auto& text : texts) size.x = std::max(size.x, std::ceil(text->PreferredWidth()));
    for (auto& picture : pictures) size = {std::max(size.x, picture->Width()), size.y + picture->Height()};
    size.x = std::min(size.x, widest);
    for (auto& text : texts) {
        text->node->SetWidth(size.x);
        text->SetLayout(TextBlend::Axis::Vertical);
        size.y += text->node->Height();
    }
    node->SetSize(size);

    ReadingTime::I().Says(*this);
    revealed_ = std::move(revealed);
    // Must be set before the effects start: TextRevealed counts down from it, and an unsigned 0
    // would wrap around.
    hidden = texts.size();
    isSaid_ = false;
    if (!hidden) Run(node, GoOn());
    for (size_t i = 0; i < texts.size(); ++i) texts[i]->PlayEffect({this, &SpokenLines::TextRevealed});
    return size;
}

// Whoever speaks was out of sight before all was said.
void SpokenLines::Enabled() {
    if (!isSaid_) Run(node, GoOn());
}

// Not at once: the texts aren't active yet, and the trigger that opened a dialogue must get to the clause that waits for its end.
Routine SpokenLines::GoOn() {
    co_await NextFrame();
    // Arrange and Enabled can both have started this routine, and isSaid_ keeps the second run
    // from reporting again.
    if (!hidden && !isSaid_) AllRevealed();
    for (auto& text : texts) text->ResumeEffect();
}

void SpokenLines::TextRevealed() {
    if (--hidden == 0) AllRevealed();
}

void SpokenLines::AllRevealed() {
    isSaid_ = true;
    size_t letters = 0;
    for (auto& text : texts) letters += text->LetterCount();
    ReadingTime::I().HasSaid(letters);
    // Taken out before the call, so the action can call Show and its new action isn't overwritten
    // afterwards.
    std::exchange(revealed_, {})();
}

void SpokenLines::EffectEnd() {
    if (IsAppearing()) ReadingTime::I().ShowsAllLetters();
    for (auto& text : texts) text->EffectEnd();
}

}  // namespace cases
