#include "store/widgets/ADButton.h"

#include "engine/base/Clock.h"
#include "platform/language/I18n.h"
#include "platform/services/SDKManager.h"

namespace {
constexpr Color GREY{0.565f, 0.565f, 0.565f, 1}, DISABLED{0.5f, 0.5f, 0.5f, 1}, WHITE{1, 1, 1, 1};
}

COMPONENT(ADButton)

void ADButton::OnStart() {
    thisBtn->onClick.AddOnce({this, [this] { btnClickCall(); }});
}

void ADButton::Init(const std::string& key1, const std::string& key2, Action<> action, bool withKey) {
    wKey = withKey;
    key_str1 = key1;
    key_str2 = key2;
    btnClickCall = std::move(action);
    thisBtn->interactable = true;
    OnRefreshText();
    SDKManager::AddIncentiveListener({this, &ADButton::UpdateBtn}, true);
}

void ADButton::InitWithDisable(const std::string& key1, bool withKey) {
    wKey = withKey;
    key_str1 = key1;
    thisBtn->interactable = false;
    OnRefreshText();
    OnHide();
    UpdateBtn(false);
    Write(adStr1);
}

void ADButton::OnRefreshText() {
    auto resolve = [this](const std::string& key, std::string& text) {
        if (!key.empty()) text = wKey ? I18n::GetText(key) : key;
    };
    resolve(key_str1, adStr1);
    resolve(key_str2, adStr2);
}

void ADButton::Write(const std::string& text) {
    if (adText) adText->SetText(text);
}

void ADButton::UpdateBtn(bool ready) {
    play = ready;
    adImg->SetColor(ready ? WHITE : GREY);
    Write(ready ? adStr1 : adStr2);
    gradient->SetEnabled(ready);
}

void ADButton::OnUpdate() {
    constexpr float SPEED = 200;  // degrees a second
    if (!play) return;
    float rotation = gradient->rotation > 180 ? -180 : gradient->rotation;
    gradient->SetRotation(rotation + Session::Get<Clock>().Delta() * SPEED);
}

void ADButton::Active(bool active) {
    thisBtn->interactable = active;
    if (active) return;
    OnHide();
    UpdateBtn(false);
    adImg->SetColor(DISABLED);
    Write(adStr1);
}

void ADButton::TutActive() {
    OnHide();
    UpdateBtn(true);
}

void ADButton::OnHide() { SDKManager::RemoveIncentiveListener({this, &ADButton::UpdateBtn}); }
