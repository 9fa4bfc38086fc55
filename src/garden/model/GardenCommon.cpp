/*
 * Gives the garden's screens their shared helpers: texts, sprites and sounds fetched by name,
 * waits, small motions and analytics events. Sprites and clips come through GardenResources, texts
 * from the garden's own language table. Tweens started here carry ModuleType::Garden, the type by
 * which GardenModule kills them when the garden closes.
 */
#include "garden/model/GardenCommon.h"

#include "engine/base/Clock.h"
#include "engine/scene/Node.h"
#include "framework/base/Common.h"
#include "framework/base/Utils.h"
#include "framework/player/AudioManager.h"
#include "garden/model/GardenResources.h"
#include "platform/services/SDKManager.h"
#include "store/widgets/ADButton.h"

namespace garden {

std::string Words(const std::string& key) { return I18n::GetText(key, LANGUAGE_Garden); }

std::string Words(const std::string& key, std::initializer_list<TextArgument> arguments) {
    return I18n::GetFormattedTextFromExt(LANGUAGE_Garden, key, arguments);
}

Picture Sprite(const std::string& name) { return GardenResources::I().GetCommonSprite(name); }
void PlayClip(const std::string& name) { AudioManager::PlayOnce(GardenResources::I().GetAudioClip(name), AudioType::master); }

void OfferAdvert(ADButton& button, const std::string& key, Action<> tapped) {
    button.Init(Words(key), I18n::GetText("Case_text_adloading"), std::move(tapped), false);
}

// The time in mark wins; the text is parsed only while mark is still the default DateTime.
// Whenever the start then differs from mark, both forms are written back together, so that they
// keep naming the same moment.
TimeSpan WaitLeft(DateTimeEx& mark, Mark& text, TimeSpan length) {
    DateTime begun = DateTime(mark) == DateTime() ? Utils::StringToDateTime(text.value_or("")) : DateTime(mark);
    TimeSpan left = Utils::TimeLeft(begun, length);
    if (begun != DateTime(mark)) {
        mark = begun;
        text = Utils::GetDateTimeStr(begun);
    }
    return left;
}

// A wait that is over has a negative rest, which is shown as zero.
std::string Countdown(TimeSpan left) { return Utils::ToStringFormat(std::max(left, TimeSpan()), Common::DT_FORMAT_MINUTE); }

Tween After(float seconds, Action<> action) {
    return Tween::Delay(action.Owner(), seconds).SetModuleType(ModuleType::Garden).OnComplete(action);
}

Wait Ended(Tween tween) {
    return Until([tween] { return !tween.IsRunning(); });
}

void FlyUp(Node* flying, Action<> arrived) {
    constexpr float HEIGHT = 50, SECONDS = 0.5f;
    Vec2 rest = flying->AnchoredPosition();
    auto end = [=] {
        // The node is hidden and back at rest before arrived runs, so the callback can start
        // another flight from the same spot.
        flying->SetActive(false);
        flying->SetAnchoredPosition(rest);
        arrived();
    };
    flying->SetActive(true);
    Tween::AnchoredMoveY(flying, rest.y + HEIGHT, SECONDS).SetModuleType(ModuleType::Garden).OnComplete({flying, end});
}

void ReportCount(const char* what, const std::string& id) {
    SDKManager::OnEventQv_Array({{"event_name", "counting"}, {"target_key", what}, {"target_id", id}});
}

void ReportUnlock(const char* what, const std::string& id) {
    SDKManager::OnEventQv_Array({{"event_name", "unlock"}, {"target_id", id}, {"target_key", what}});
}

}  // namespace garden
