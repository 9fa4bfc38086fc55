#pragma once
#include <string>
#include <vector>

#include "doors/TutorialPanel.h"
#include "engine/base/Math.h"
#include "framework/base/Direction.h"
#include "framework/player/TutorialData.h"

namespace hub {

// How far a guide has come, and what it was told on the way.
struct GuideRun {
    Args opening;     // what it was shown with
    Args message;     // what led to this step; in the first one, the same
    int curStep = 1;  // counts every message, also those that no step answers
};

// Where a step finds a node or a number.
using Source = Value (*)(const GuideRun&);
template <size_t INDEX>
Value Given(const GuideRun& run) {
    return run.opening[INDEX];
}
template <size_t INDEX>
Value Sent(const GuideRun& run) {
    return run.message[INDEX];
}

enum class Veil { none, clear, dim };      // a clear one takes touches as a dim one does
enum class Place { beside, bottom, top };  // where the words stand, as long as they cover nothing there
enum class Hand { none, tap, mirrored, drag, swipeDown };
enum class Ending { none, keep, destroy };

// One line of a guide's table, written as a sentence:
//
//     Dim(Given<1>, 100).Tap().Say("Garden_text_guide7").Report("3_1")
struct GuideStep {
    Veil veil = Veil::none;
    Source target = nullptr;  // all that can be touched through the veil
    Source second = nullptr;  // and this too
    Source holeOn = nullptr;  // when that isn't the target
    Vec2 holeAside;           // so far from the middle of what it lies on
    Source scale = nullptr;
    float radius = 0;
    Vec2 corner, cornerShare;  // half of the hole's straight sides: in units, and in shares of what it lies on
    float radiusShare = 0;     // of that one's width

    Hand hand = Hand::none;
    Source handOn = nullptr;  // when that isn't the target; where a drag ends
    Source relayTo = nullptr;

    const char* textKey = nullptr;
    Place place = Place::beside;
    Direction speaker = Direction::Left;  // the helper's side of the bubble; None: a bubble alone
    bool skippable = false;
    bool toFront = false;

    const char* tag = nullptr;  // the message that names it leads here, whatever came before
    bool needsTarget = false;   // a message without one doesn't count
    const char* report = nullptr;
    Ending ending = Ending::none;
    std::vector<bool TutorialData::*> marks;
    void (*then)(const GuideRun&) = nullptr;

    GuideStep& Also(Source other) { return second = other, *this; }
    GuideStep& Around(Source other, Vec2 aside = {}) { return holeOn = other, holeAside = aside, *this; }
    GuideStep& Scaled(Source factor) { return scale = factor, *this; }
    GuideStep& Grown(Vec2 ofSize, float ofWidth = 0) { return cornerShare = ofSize, radiusShare = ofWidth, *this; }
    GuideStep& Tap(Source other = nullptr) { return hand = Hand::tap, handOn = other, *this; }
    GuideStep& TapMirrored() { return hand = Hand::mirrored, *this; }
    GuideStep& DragTo(Source goal) { return hand = Hand::drag, handOn = goal, *this; }
    GuideStep& SwipeDown(Source receiver) { return hand = Hand::swipeDown, relayTo = receiver, *this; }
    GuideStep& Say(const char* key, Place where = Place::beside) { return textKey = key, place = where, *this; }
    GuideStep& FromRight() { return speaker = Direction::Right, *this; }
    GuideStep& Note(const char* key) { return textKey = key, speaker = Direction::None, *this; }
    GuideStep& Skippable() { return skippable = true, *this; }
    GuideStep& InFront() { return toFront = true, *this; }
    GuideStep& On(const char* name) { return tag = name, *this; }
    GuideStep& OnlyWithTarget() { return needsTarget = true, *this; }
    GuideStep& Report(const char* id) { return report = id, *this; }
    GuideStep& Mark(bool TutorialData::* flag) { return marks.push_back(flag), *this; }
    GuideStep& Then(void (*action)(const GuideRun&)) { return then = action, *this; }
};

// The screen is dimmed, but for a hole over the target.
inline GuideStep Dim(Source target, float radius, Vec2 corner = {}) {
    return {.veil = Veil::dim, .target = target, .radius = radius, .corner = corner};
}
// Nothing is dimmed, and only the target can be touched; without one, nothing.
inline GuideStep Clear(Source target = nullptr) { return {.veil = Veil::clear, .target = target}; }
// Everything can be touched.
inline GuideStep Open(Source target = nullptr) { return {.target = target}; }
inline GuideStep Close() { return {.ending = Ending::keep}; }
inline GuideStep Destroy() { return {.ending = Ending::destroy}; }

struct Guide {
    TutMode mode = TutMode::none;
    void (*report)(const std::string& id) = nullptr;
    std::vector<GuideStep> steps;                // in their order; those with a tag last
    void (*counted)(const GuideRun&) = nullptr;  // at its start, and at every message
    void (*brokenOff)() = nullptr;               // frees what its feature holds still for it
};

std::vector<Guide> CaseGuides();
std::vector<Guide> HotelGuides();
std::vector<Guide> DiaryGuides();
std::vector<Guide> TravelGuides();
std::vector<Guide> DressingGuides();
std::vector<Guide> GardenGuides();

// As it runs in this player's variant of the game.
Guide GuideOf(TutMode mode);

}  // namespace hub
