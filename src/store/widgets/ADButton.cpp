/*
 * Shows whether a rewarded video is ready, with one text for yes and another for no, and a turning
 * gradient while it is. Init sets texts and action and starts listening; Active(false) and
 * TutActive stop that and fix the look. Changes of state go through UpdateBtn, which also resolves
 * the texts.
 */
#include "store/widgets/ADButton.h"

#include "engine/base/Clock.h"
#include "platform/language/I18n.h"
#include "platform/services/SDKManager.h"

namespace {
constexpr Color grayCol{0.565f, 0.565f, 0.565f, 1}, DISABLED{0.5f, 0.5f, 0.5f, 1}, WHITE{1, 1, 1, 1};
}

COMPONENT(ADButton)

void ADButton::Started() {
    // Looks up the action at the time of the tap, so a later Init can replace it.
    thisBtn->onClick.Add({this, [this] { btnClickCall(); }});
}

void ADButton::Init(const std::string& key1, const std::string& key2, Action<> action, bool withKey) {
    wKey = withKey;
    key_str1 = key1;
    key_str2 = key2;
    btnClickCall = std::move(action);
    thisBtn->interactable = true;
    Listen(true);
}

void ADButton::InitWithDisable(const std::string& key1, bool withKey) {
    wKey = withKey;
    key_str1 = key1;
    Active(false);
    // Comes last, because Active leaves the picture in the DISABLED colour.
    adImg->SetColor(grayCol);
}

void ADButton::Active(bool active) {
    thisBtn->interactable = active;
    if (active) return;
    Listen(false);
    UpdateBtn(false);
    Effect(false);
    // UpdateBtn has just resolved the texts and written the second; a button switched off shows
    // the first.
    Write(adStr1);
}

void ADButton::TutActive() {
    // Without the listener, no later news of a video can take back the ready look.
    Listen(false);
    UpdateBtn(true);
}

void ADButton::Effect(bool on) {
    gradient->SetEnabled(on);
    if (!on) adImg->SetColor(DISABLED);
}

void ADButton::OnRefreshText() {
    auto resolve = [this](const std::string& key, std::string& text) {
        // An empty key keeps the text from before.
        if (!key.empty()) text = wKey ? I18n::GetText(key) : key;
    };
    resolve(key_str1, adStr1);
    resolve(key_str2, adStr2);
}

void ADButton::Listen(bool on) {
    // Kept even while the button isn't working, so that Enabled knows to add the listener again.
    listens = on;
    if (on) UpdateBtn(SDKManager::HasIncentiveVideo());
    if (on && IsWorking()) SDKManager::AddIncentiveListener({this, &ADButton::UpdateBtn}, true);
    else Disabled();
}

void ADButton::Enabled() {
    if (listens) Listen(true);
}

void ADButton::Disabled() { SDKManager::RemoveIncentiveListener({this, &ADButton::UpdateBtn}); }

void ADButton::UpdateBtn(bool ready) {
    play = ready;
    adImg->SetColor(ready ? WHITE : grayCol);
    gradient->SetEnabled(ready);
    OnRefreshText();
    Write(ready ? adStr1 : adStr2);
}

void ADButton::Write(const std::string& text) {
    if (adText && !text.empty()) adText->SetText(text);
}

void ADButton::EachFrame() {
    constexpr float speed = 200;  // degrees a second
    if (!play) return;
    // Past 180 the turn goes on from -180, the same angle: at 190, a frame of 0.1 seconds gives
    // -160.
    float rotation = gradient->rotation > 180 ? -180 : gradient->rotation;
    gradient->SetRotation(rotation + Session::Get<Clock>().Delta() * speed);
}
