/*
 * Lets a desktop computer stand in for a phone: mouse, wheel, keyboard and battery become fingers,
 * keys, tilt and charger of TheInput(). Take() handles each SDL event as it comes, while Frame()
 * does what depends on time or on keys being held, and is to be called once a frame. The two share
 * the state of the pinch: apart_ is the distance of its fingers, or 0 when there is none. mouse_
 * keeps the last place of the pointer for the wheel, which is told none.
 */
#include "app/DesktopPhone.h"

#include <SDL.h>

#include <algorithm>
#include <cctype>
#include <utility>

#include "engine/base/Session.h"
#include "engine/draw/Image.h"
#include "engine/scene/Scene.h"
#include "engine/text/InputField.h"
#include "engine/touch/Input.h"
#include "engine/touch/ScrollView.h"

namespace {

// The ranges must not meet: the mouse is 0, the pinch 1 and 2, touches on a screen 16 to 1015, and
// held fingers start at 2000.
constexpr int MOUSE = 0, PINCH = 1, SCREEN = 16, FIRST_HELD = 2000;  // numbers of fingers
constexpr float FINGER_WIDTH = 100;
constexpr float PINCH_BEGINS = 240, PINCH_TURN = 24, PINCH_LEAST = 40, PINCH_MOST = 900;
constexpr float SCROLL_TURN = 150;
constexpr int PINCH_ENDS = 20;  // frames without a turn of the wheel

// Shows where the finger rests.
Node* Mark(Vec2 at) {
    Node* mark = Session::Get<Scene>().Root().AddChild("HeldFinger");
    mark->SetSize({FINGER_WIDTH, FINGER_WIDTH});
    mark->SetPosition(at);
    // Otherwise the mark would catch the touches meant for what lies under it.
    mark->SetTouchable(false);
    Image* ring = mark->Add<Image>();
    ring->SetPicture(Picture::Find("ui/ring"));
    ring->SetAlpha(0.6f);
    return mark;
}

std::string NameOf(int code) {
    switch (code) {
        case SDLK_ESCAPE: return "back";
        case SDLK_PAGEUP: return "volume+";
        case SDLK_PAGEDOWN: return "volume-";
        case SDLK_RETURN:
        case SDLK_KP_ENTER: return "enter";
    }
    std::string name = SDL_GetKeyName(code);
    // unsigned char, since tolower is undefined for negative values. SDL's "Backspace" becomes
    // "backspace", the name that UseClipboard() sends as well.
    std::transform(name.begin(), name.end(), name.begin(), [](unsigned char letter) { return std::tolower(letter); });
    return name;
}

}  // namespace

void DesktopPhone::Take(const SDL_Event& event, float canvasUnit, float height) {
    // SDL counts y downwards, the canvas upwards. With a height of 1000 and a unit of 2, the pixel
    // (100, 200) becomes (50, 400).
    auto point = [&](float x, float y) { return Vec2{x, height - y} / canvasUnit; };
    switch (event.type) {
        case SDL_MOUSEBUTTONDOWN:
            // SDL also reports touches as a mouse; they come in as fingers below and would count
            // twice.
            if (event.button.which == SDL_TOUCH_MOUSEID) break;
            mouse_ = point(float(event.button.x), float(event.button.y));
            if (event.button.button == SDL_BUTTON_LEFT) TheInput().Press(MOUSE, mouse_);
            if (event.button.button == SDL_BUTTON_RIGHT) HoldOrLift(mouse_);
            break;
        case SDL_MOUSEBUTTONUP:
            if (event.button.which != SDL_TOUCH_MOUSEID && event.button.button == SDL_BUTTON_LEFT) TheInput().Release(MOUSE);
            break;
        case SDL_MOUSEMOTION: {
            if (event.motion.which == SDL_TOUCH_MOUSEID) break;
            Vec2 to = point(float(event.motion.x), float(event.motion.y));
            if (event.motion.state & SDL_BUTTON_LMASK) {
                TheInput().MoveTo(MOUSE, to);
                // Needs the old mouse_ for the distance, so mouse_ is only updated afterwards.
                if (SDL_GetModState() & KMOD_SHIFT) MoveHeld(to - mouse_);
            }
            mouse_ = to;
            break;
        }
        case SDL_MOUSEWHEEL: TurnWheel(event.wheel.preciseY); break;
        case SDL_FINGERDOWN:
        case SDL_FINGERMOTION:
        case SDL_FINGERUP: {
            int finger = SCREEN + int(event.tfinger.fingerId % 1000);
            // SDL gives touches as shares of the window, from 0 to 1, so they are scaled by the
            // canvas size and not by the unit.
            Vec2 at = Vec2{event.tfinger.x, 1 - event.tfinger.y} * Session::Get<Scene>().CanvasSize();
            if (event.type == SDL_FINGERDOWN) TheInput().Press(finger, at);
            else if (event.type == SDL_FINGERMOTION) TheInput().MoveTo(finger, at);
            else TheInput().Release(finger);
            break;
        }
        case SDL_KEYDOWN: PressKey(event.key.keysym.sym, event.key.keysym.mod, event.key.repeat); break;
        case SDL_TEXTINPUT: TheInput().Type(event.text.text); break;
        case SDL_WINDOWEVENT:
            if (event.window.event == SDL_WINDOWEVENT_FOCUS_LOST) {
                // Without the window's focus no held finger stays down. Each call gets the place
                // of a finger that is held, so it finds one to lift and the loop comes to an end.
                TheInput().SetFocus(false);
                while (!held_.empty()) HoldOrLift(held_.back().at);
            }
            if (event.window.event == SDL_WINDOWEVENT_FOCUS_GAINED) TheInput().SetFocus(true);
            break;
    }
}

// One click does both: within FINGER_WIDTH of a held finger it lifts that one, anywhere else it
// puts down a new one.
void DesktopPhone::HoldOrLift(Vec2 at) {
    auto near = std::find_if(held_.begin(), held_.end(), [&](const Held& held) { return Distance(held.at, at) < FINGER_WIDTH; });
    if (near != held_.end()) {
        TheInput().Release(near->finger);
        if (near->mark) near->mark->Destroy();
        held_.erase(near);
        return;
    }
    // The last finger has the highest number, so the next is free: with 2000 and 2001 down and
    // 2000 lifted, the new one is 2002.
    int finger = held_.empty() ? FIRST_HELD : held_.back().finger + 1;
    TheInput().Press(finger, at);
    held_.push_back({finger, at, Mark(at)});
}

void DesktopPhone::MoveHeld(Vec2 by) {
    for (Held& held : held_) {
        held.at += by;
        TheInput().MoveTo(held.finger, held.at);
        if (held.mark) held.mark->SetPosition(held.at);
    }
}

// Over a list it scrolls, anywhere else it pinches.
void DesktopPhone::TurnWheel(float turns) {
    // Once a pinch has begun, the wheel goes on with it, even if the pointer is over a list by
    // now.
    Graphic* hit = apart_ == 0 ? TheInput().Hit(mouse_) : nullptr;
    ScrollView* view = hit ? hit->node->GetInParents<ScrollView>() : nullptr;
    if (!view) return Pinch(turns);
    // A list that is not working still swallows the turn, and no pinch begins.
    if (view->IsWorking()) view->ScrollBy((view->vertical ? Vec2{0, -turns} : Vec2{turns, 0}) * SCROLL_TURN);
}

// The first turn puts down two fingers 240 apart and moves them at once: one turn forward makes
// 264, so each is 132 from the middle. The middle stays where the pinch began, even if the mouse
// moves on. Every turn sets the rest back to 0, so that Frame() does not end the pinch.
void DesktopPhone::Pinch(float turns) {
    if (apart_ == 0) {
        apart_ = PINCH_BEGINS;
        pinchAt_ = mouse_;
        TheInput().Press(PINCH, pinchAt_ - Vec2{apart_ / 2, 0});
        TheInput().Press(PINCH + 1, pinchAt_ + Vec2{apart_ / 2, 0});
    }
    apart_ = std::clamp(apart_ + turns * PINCH_TURN, PINCH_LEAST, PINCH_MOST);
    TheInput().MoveTo(PINCH, pinchAt_ - Vec2{apart_ / 2, 0});
    TheInput().MoveTo(PINCH + 1, pinchAt_ + Vec2{apart_ / 2, 0});
    restedFor_ = 0;
}

void DesktopPhone::PressKey(int code, int modifiers, bool repeated) {
    static constexpr int EDITING[] = {SDLK_BACKSPACE, SDLK_DELETE, SDLK_LEFT, SDLK_RIGHT, SDLK_UP, SDLK_DOWN, SDLK_HOME, SDLK_END};
    bool edits = std::find(std::begin(EDITING), std::end(EDITING), code) != std::end(EDITING);
    // A key that is held repeats only in a field: "back" must not close one screen after the other.
    if (repeated && !edits) return;
    // These keys work the phone itself and are not passed on as keys.
    switch (code) {
        case SDLK_F1: return TheInput().Shake();
        case SDLK_F2: ++quarterTurns_; return;
        case SDLK_F3: return TheInput().SetCharging(!TheInput().IsCharging());
    }
    // If the clipboard has no use for the key, it goes on as an ordinary one.
    if (modifiers & KMOD_CTRL && UseClipboard(code)) return;
    TheInput().Key((edits && modifiers & KMOD_SHIFT ? "shift+" : "") + NameOf(code));
}

// Tells whether the key is used up. Pasting always is; with a field open so is every other key,
// even one that does nothing here.
bool DesktopPhone::UseClipboard(int code) {
    if (code == SDLK_v) {
        char* text = SDL_GetClipboardText();
        TheInput().Type(text);
        // SDL hands over the text as the caller's own, to be freed with SDL_free.
        SDL_free(text);
        return true;
    }
    InputField* field = InputField::OpenOne();
    if (!field) return false;
    if (code == SDLK_a) field->SelectAll();
    // With nothing selected, the clipboard keeps what it has.
    bool copies = (code == SDLK_c || code == SDLK_x) && !field->Selected().empty();
    if (copies) SDL_SetClipboardText(field->Selected().c_str());
    // Cutting is copying and then erasing, in this order, as the selection is needed for the copy.
    if (copies && code == SDLK_x) TheInput().Key("backspace");
    return true;
}

void DesktopPhone::FeelCharger() {
    constexpr int FRAMES = 60;
    // Asks for the power only at every 60th call.
    if (++chargerAge_ < FRAMES) return;
    chargerAge_ = 0;
    SDL_PowerState power = SDL_GetPowerInfo(nullptr, nullptr);
    bool isPlugged = power == SDL_POWERSTATE_CHARGING || power == SDL_POWERSTATE_CHARGED;  // neither without a battery
    // Only a change is passed on, so that a charger switched by F3 stays as it is until the real
    // one changes.
    if (isPlugged != std::exchange(isPlugged_, isPlugged)) TheInput().SetCharging(isPlugged);
}

void DesktopPhone::Frame() {
    FeelCharger();
    // The 21st frame in a row without a turn ends the pinch; the fingers are cancelled, not
    // released.
    if (apart_ > 0 && ++restedFor_ > PINCH_ENDS) {
        apart_ = 0;
        TheInput().Cancel(PINCH + 1);
        TheInput().Cancel(PINCH);
    }
    // Upright, on its side, upside down; and leant over by half a right angle while an arrow key is held.
    static constexpr Vec2 DOWN[] = {{0, -1}, {1, 0}, {0, 1}, {-1, 0}};
    const Uint8* keys = SDL_GetKeyboardState(nullptr);
    // Each key is 0 or 1, so two opposite arrows cancel each other out.
    Vec2 lean{float(keys[SDL_SCANCODE_RIGHT] - keys[SDL_SCANCODE_LEFT]), float(keys[SDL_SCANCODE_UP] - keys[SDL_SCANCODE_DOWN])};
    // Four presses of F2 come back to upright.
    Vec2 down = DOWN[quarterTurns_ % 4];
    // Upright with the right arrow held, this is (1, -1, 0), which the division by its length
    // turns into about (0.71, -0.71, 0).
    Vec3 gravity{down.x + lean.x, down.y, -lean.y};
    TheInput().Tilt(gravity / gravity.Length());
}
