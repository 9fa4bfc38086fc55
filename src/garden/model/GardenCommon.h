#pragma once
#include <string>

#include "engine/assets/Picture.h"
#include "engine/base/Clock.h"
#include "engine/motion/Routine.h"
#include "engine/motion/Tween.h"
#include "framework/base/DateTimeEx.h"
#include "platform/language/I18n.h"

class ADButton;

// What all of the garden's screens do the same way.
namespace garden {

using Mark = std::optional<std::string>;  // a moment, as saves write it

constexpr const char* LANGUAGE_Garden = "GardenLanguage";

std::string Words(const std::string& key);
std::string Words(const std::string& key, std::initializer_list<TextArgument> arguments);
Picture Sprite(const std::string& name);
void PlayClip(const std::string& name);
void OfferAdvert(ADButton& button, const std::string& key, Action<> tapped);

// Of a wait that began at the mark, which saves hold as a time and as a text. A clock that was set back doesn't lengthen it.
TimeSpan WaitLeft(DateTimeEx& mark, Mark& text, TimeSpan length);
std::string Countdown(TimeSpan left);  // "04:59"

// Also while the owner is hidden, but never after the garden was left.
Tween After(float seconds, Action<> action);
// For a routine to await.
Wait Ended(Tween tween);
// Shows the node, lifts it, and hides it again where it was.
void FlyUp(Node* flying, Action<> arrived = {});

// For analytics.
void ReportCount(const char* what, const std::string& id);
void ReportUnlock(const char* what, const std::string& id);

}  // namespace garden
