/*
 * Feeds made-up SDL events to a DesktopPhone and checks what the game's Input, scene and text
 * fields make of them. Events go in through Take with a scale of 0.5 and a window height of 960,
 * and frames are then run before the outcome is read. The fixture holds one session, so the phone,
 * the input and the nodes built by a test all meet there. The tests cover fingers from mouse
 * buttons, pinching and scrolling by wheel, key repeat, the clipboard and loss of focus.
 */
#include "app/DesktopPhone.h"

#include <SDL.h>
#include <gtest/gtest.h>

#include "engine/base/Session.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Template.h"
#include "engine/text/InputField.h"
#include "engine/touch/Button.h"
#include "engine/touch/Input.h"
#include "engine/touch/ScrollView.h"

namespace {

// A window of half the canvas's size, so a mouse at (100, 860) is a finger at (200, 200).
class DesktopPhoneTest : public testing::Test {
protected:
    // Must stay the first member: the next one asks Session::Get for the input, and members are
    // destroyed in reverse order, so the session also outlives the phone.
    Session session{{.testClock = true}};
    Input& input = Session::Get<Input>();
    DesktopPhone phone;

    // For a motion event, button is the mask of buttons held (SDL_BUTTON_LMASK, or 0 for none);
    // otherwise it is a single button number. Window y runs downwards and finger y upwards: (200,
    // 460) gives 200 / 0.5 = 400 and (960 - 460) / 0.5 = 1000.
    void Mouse(Uint32 type, int button, int x, int y) {
        SDL_Event event{};
        event.type = type;
        if (type == SDL_MOUSEMOTION) {
            event.motion.state = Uint32(button);
            event.motion.x = x;
            event.motion.y = y;
        } else {
            event.button.button = Uint8(button);
            event.button.x = x;
            event.button.y = y;
        }
        phone.Take(event, 0.5f, 960);
        Frames(1);
    }
    void Wheel(float turns) {
        SDL_Event event{};
        event.type = SDL_MOUSEWHEEL;
        event.wheel.preciseY = turns;
        phone.Take(event, 0.5f, 960);
        Frames(2);
    }
    void Frames(int count) {
        while (count--) {
            phone.Frame();
            session.Step();
        }
    }
    // Needs two fingers; at() throws if there are fewer.
    float Apart() { return Distance(input.Fingers().at(0).position, input.Fingers().at(1).position); }
};

TEST_F(DesktopPhoneTest, TheLeftButtonIsAFingerAndTheRightOneLeavesFurtherOnes) {
    Mouse(SDL_MOUSEBUTTONDOWN, SDL_BUTTON_RIGHT, 100, 860);
    // Letting go of the right button leaves its finger down, which is why three are counted below,
    // the left one last.
    Mouse(SDL_MOUSEBUTTONUP, SDL_BUTTON_RIGHT, 100, 860);
    Mouse(SDL_MOUSEBUTTONDOWN, SDL_BUTTON_RIGHT, 300, 860);
    Mouse(SDL_MOUSEBUTTONDOWN, SDL_BUTTON_LEFT, 200, 460);
    ASSERT_EQ(input.Fingers().size(), 3u);
    EXPECT_EQ(input.Fingers()[0].position, (Vec2{200, 200}));
    EXPECT_EQ(input.Fingers()[2].position, (Vec2{400, 1000}));
    Mouse(SDL_MOUSEMOTION, SDL_BUTTON_LMASK, 210, 450);
    EXPECT_EQ(input.Fingers()[2].position, (Vec2{420, 1020}));
    Mouse(SDL_MOUSEBUTTONUP, SDL_BUTTON_LEFT, 210, 450);
    // (110, 850) becomes (220, 220), about 28 from the finger at (200, 200). The one at (600, 200)
    // is left alone.
    Mouse(SDL_MOUSEBUTTONDOWN, SDL_BUTTON_RIGHT, 110, 850);  // near the first: takes it away
    Frames(2);
    ASSERT_EQ(input.Fingers().size(), 1u);
    EXPECT_EQ(input.Fingers()[0].position, (Vec2{600, 200}));
}

TEST_F(DesktopPhoneTest, TheWheelPinchesUntilItRests) {
    Mouse(SDL_MOUSEMOTION, 0, 250, 500);
    Wheel(1);
    ASSERT_EQ(input.Fingers().size(), 2u);
    float before = Apart();
    Wheel(4);
    EXPECT_GT(Apart(), before + 50);
    // The turns add up to 1 + 4 - 8 = -3, so the fingers end closer together than after the first
    // turn.
    Wheel(-8);
    EXPECT_LT(Apart(), before);
    Frames(30);
    EXPECT_TRUE(input.Fingers().empty());
}

TEST_F(DesktopPhoneTest, TheWheelScrollsListsAndPressesNoButton) {
    Template screen(R"(<Node stretch="0">
        <Image name="buy" size="900 200" at="0 700"><Button/></Image>
        <Image name="list" size="600 600"><ScrollView/><Node name="content" anchor="top wide" pivot="0.5 1" size="0 1000"/></Image>
    </Node>)",
                    "screen");
    Node* root = screen.Make(&Session::Get<Scene>().On(Layer::top));
    int bought = 0;
    root->GetInTree<Button>()->onClick.Add({root, [&] { ++bought; }});
    // The pointer becomes (540, 1660), which is 700 above the middle of a canvas 1920 high and so
    // on the button.
    Mouse(SDL_MOUSEMOTION, 0, 270, 130);
    Wheel(1);
    // As long as the pinch test waits for its fingers to lift, so a click caused by lifting would
    // be counted too.
    Frames(30);
    EXPECT_EQ(bought, 0);

    Mouse(SDL_MOUSEMOTION, 0, 270, 480);
    // One turn moves the content by 150. It is 1000 high in a view of 600, so only 400 can scroll,
    // and nine more turns must stop at the end, where the normalized position is 0.
    Wheel(-1);
    EXPECT_NEAR(root->Child("list/content")->AnchoredPosition().y, 150, 0.01);
    Wheel(-9);
    EXPECT_NEAR(root->GetInTree<ScrollView>()->NormalizedPosition().y, 0, 0.001);
    EXPECT_TRUE(input.Fingers().empty());
}

TEST_F(DesktopPhoneTest, OnlyKeysThatEditRepeat) {
    Object owner;
    std::string keys;
    input.onKey.Add({&owner, [&](const std::string& key) { keys += key + " "; }});
    // Four events go in: escape reports "back" for its first press only, backspace reports both.
    for (int code : {SDLK_ESCAPE, SDLK_BACKSPACE})
        for (Uint8 repeat : {0, 1}) phone.Take({.key = {.type = SDL_KEYDOWN, .repeat = repeat, .keysym = {.sym = code}}}, 0.5f, 960);
    Frames(1);
    EXPECT_EQ(keys, "back backspace backspace ");
}

TEST_F(DesktopPhoneTest, TheClipboardServesTheFieldThatIsOpen) {
    // The hint has to be set before SDL_VideoInit, which picks the driver.
    SDL_SetHint(SDL_HINT_VIDEODRIVER, "dummy");  // has a clipboard of its own
    ASSERT_EQ(SDL_VideoInit(nullptr), 0);
    Session::Get<Templates>().Add("field", R"(<Node><InputField/><Text name="label"/></Node>)");
    auto* field = Session::Get<Templates>().Get("field").Make(&Session::Get<Scene>().On(Layer::top))->Get<InputField>();
    auto press = [&](std::initializer_list<int> keys, SDL_Keymod held) {
        for (int code : keys) {
            phone.Take({.key = {.type = SDL_KEYDOWN, .keysym = {.sym = code, .mod = Uint16(held)}}}, 0.5f, 960);
            Frames(1);
        }
    };
    field->SetValue("Ada");
    field->Open();
    press({SDLK_a, SDLK_x}, KMOD_LCTRL);
    EXPECT_EQ(field->Value(), "");
    press({SDLK_v, SDLK_v}, KMOD_LCTRL);
    EXPECT_EQ(field->Value(), "AdaAda");
    // Selects the last "da" of "AdaAda". After copying, the first paste replaces the selection
    // with the same letters and the second adds to them, giving "AdaAdada".
    press({SDLK_LEFT, SDLK_LEFT}, KMOD_LSHIFT);
    press({SDLK_c, SDLK_v, SDLK_v}, KMOD_RCTRL);
    EXPECT_EQ(field->Value(), "AdaAdada");
    // Video and hint belong to the whole process, so they are put back for the tests that follow.
    SDL_VideoQuit();
    SDL_ResetHint(SDL_HINT_VIDEODRIVER);
}

TEST_F(DesktopPhoneTest, AWindowThatLosesTheFocusHoldsNothing) {
    Mouse(SDL_MOUSEBUTTONDOWN, SDL_BUTTON_RIGHT, 100, 860);
    SDL_Event event{};
    event.type = SDL_WINDOWEVENT;
    event.window.event = SDL_WINDOWEVENT_FOCUS_LOST;
    phone.Take(event, 0.5f, 960);
    Frames(2);
    EXPECT_TRUE(input.Fingers().empty());
    // The finger's node must leave the scene as well, not just its touch.
    EXPECT_FALSE(Session::Get<Scene>().Find("HeldFinger"));
}

}  // namespace
