#include "framework/widgets/InputFieldBlend.h"

COMPONENT(InputFieldBlend)

void InputFieldBlend::Init() {
    Clear();
    // A TextBlend chooses its direction with each text.
    label->SetText("");
    if (hint) hint->SetText(hint->text);
}
