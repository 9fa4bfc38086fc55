#include "engine/text/Text.h"
#include "engine/touch/Button.h"

// A number that grows with every click on its button.
class CountsTaps : public Component {
public:
    Ref<Button> button;
    Ref<Text> count;

    void Started() override {
        button->onClick.Add({this, [this] { count->SetText(std::to_string(++taps_)); }});
    }
    FIELDS(CountsTaps, button, count)

private:
    int taps_ = 0;
};
COMPONENT(CountsTaps)
