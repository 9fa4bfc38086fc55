/*
 * Hands the slider's value to the bar, unchanged at the start and rounded to hundredths at each
 * change: 0.456 becomes 0.46.
 */
#include "engine/touch/Slider.h"
#include "framework/widgets/SliderPro.h"

// A slider that fills a bar.
class SlidesBar : public Component {
public:
    Ref<Slider> slider;
    Ref<SliderPro> bar;

    void Started() override {
        slider->onChange.Add({this, [this](float value) { bar->SetProcess(std::round(value * 100) / 100); }});
        bar->SetProcess(slider->value);
    }
    FIELDS(SlidesBar, slider, bar)
};
COMPONENT(SlidesBar)
