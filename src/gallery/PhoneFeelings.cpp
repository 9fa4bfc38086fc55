/*
 * Reads the input state anew in every frame and writes it into text labels. Key presses alone come
 * as events, through the handler that Started adds.
 */
#include <fmt/format.h>

#include "engine/base/Session.h"
#include "engine/text/Text.h"
#include "engine/touch/Input.h"

// Says what the phone feels: fingers, tilt, shakes, keys, the charger.
class PhoneFeelings : public Component {
public:
    Ref<Text> fingers, tilt, shakes, keys, charger;

    void Started() override {
        Session::Get<Input>().onKey.Add({this, [this](const std::string& key) { keys->SetText("Last key: " + key); }});
    }
    void EachFrame() override {
        Input& input = Session::Get<Input>();
        size_t count = input.Fingers().size();
        fingers->SetText(fmt::format("{} {} on the screen", count, count == 1 ? "finger" : "fingers"));
        Vec3 down = input.Gravity() + Vec3{};  // no "-0.0"
        tilt->SetText(fmt::format("Down is {:.1f}  {:.1f}  {:.1f}", down.x, down.y, down.z));
        // What remains of the acceleration without gravity must be longer than 0.8: with down at
        // (0, -1, 0), a reading of (0.9, -1, 0) counts and (0.5, -1, 0) doesn't.
        if ((input.Acceleration() - down).Length() > 0.8f) shakes->SetText(fmt::format("Shaken {} times", ++shaken_));
        charger->SetText(input.IsCharging() ? "Charging" : "Not charging");
    }
    FIELDS(PhoneFeelings, fingers, tilt, shakes, keys, charger)

private:
    int shaken_ = 0;
};
COMPONENT(PhoneFeelings)
