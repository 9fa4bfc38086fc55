/*
 * Plays at random to see what the game makes of it. Each Act draws a finger, a length and a place,
 * does one deed through Input, notes it in words, and then lets the phone run for some frames.
 * Deeds follow from the seed and from what is on the canvas, as AnyPlace looks for active click
 * handlers there.
 */
#include "app/Monkey.h"

#include <fmt/format.h>

#include "engine/scene/Scene.h"
#include "engine/touch/Input.h"

namespace {
constexpr size_t REMEMBERED = 8;
constexpr int FINGERS = 3;
}  // namespace

// Half of the time something that looks as if it could be pressed.
Vec2 Monkey::AnyPlace() {
    Node& canvas = Session::Get<Scene>().Root();
    if (random_.Unit() < 0.5f) {
        auto handlers = canvas.AllInTree<ClickHandler>(Node::Which::Active);
        if (!handlers.empty()) {
            auto* handler = dynamic_cast<Component*>(handlers[size_t(random_.Range(0, int(handlers.size())))]);
            Vec2 middle = handler->node->WorldRect().Center();
            // A handler can lie outside the canvas, in a list scrolled away for example. Then any
            // point will do, as when there is no handler.
            if (canvas.ContainsPoint(middle)) return middle;
        }
    }
    return {random_.Range(0.0f, canvas.Width()), random_.Range(0.0f, canvas.Height())};
}

void Monkey::Act() {
    Input& input = Session::Get<Input>();
    // Drawn for every deed, even one that needs none of them.
    int finger = random_.Range(0, FINGERS), frames = random_.Range(1, 8);
    Vec2 at = AnyPlace();
    std::string deed;
    switch (random_.Range(0, 20)) {
        case 0: {
            static constexpr const char* KEYS[] = {"back", "volume+", "volume-", "enter", "backspace"};
            const char* key = KEYS[random_.Range(0, 5)];
            input.Key(key);
            deed = fmt::format("key {}", key);
            break;
        }
        case 1: {
            Vec2 tilt = random_.InUnitCircle();
            input.Tilt({tilt.x, tilt.y, 0});
            if (random_.Unit() < 0.5f) input.Shake();
            deed = fmt::format("tilt {} {} 0, perhaps a shake", tilt.x, tilt.y);
            break;
        }
        case 2:
            input.Type(random_.Unit() < 0.5f ? "7" : "Ab ü");
            deed = "type";
            break;
        case 3:
            frames = 60;
            deed = "wait 1";
            break;
        case 4:
            input.SetFocus(false);
            // One step in between, so that the game runs a frame without focus.
            phone_.Step();
            input.SetFocus(true);
            deed = "away and back";
            break;
        case 5:  // a finger that stays, until another deed of the same finger
            input.Press(finger, at);
            deed = fmt::format("press with finger {} at {:.0f} {:.0f}", finger, at.x, at.y);
            break;
        case 6:
        case 7:
        case 8:
        case 9: {
            Vec2 to = AnyPlace();
            input.Press(finger, at);
            // With 4 frames the finger goes a quarter of the way each time and ends exactly at
            // `to`. The step comes first, so the press is there for a frame before the finger
            // moves.
            for (int i = 1; i <= frames; ++i) {
                phone_.Step();
                input.MoveTo(finger, Lerp(at, to, float(i) / float(frames)));
            }
            input.Release(finger);
            deed = fmt::format("drag with finger {} from {:.0f} {:.0f} to {:.0f} {:.0f}", finger, at.x, at.y, to.x, to.y);
            break;
        }
        // The numbers 10 to 19 land here, so half of the deeds are taps. No step runs between
        // press and release.
        default:
            input.Press(finger, at);
            input.Release(finger);
            deed = fmt::format("tap with finger {} at {:.0f} {:.0f}", finger, at.x, at.y);
    }
    // Noted before the closing steps, so LastDeeds names this deed already while they run.
    deeds_.push_back(std::move(deed));
    if (deeds_.size() > REMEMBERED) deeds_.pop_front();
    while (frames--) phone_.Step();
}

std::string Monkey::LastDeeds() const {
    std::string all;
    for (auto& deed : deeds_) all += "\n    " + deed;
    return all;
}
