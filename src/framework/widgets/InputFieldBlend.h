#pragma once
#include "engine/text/InputField.h"

// The field to type in of every screen, see content/ui/Field.xml. Its label and its hint are TextBlends, and so follow the
// writing direction of the player's language.
class InputFieldBlend : public InputField {
public:
    void Init();  // empty, and in the direction of the language as it is now
    void Clear() { SetValue(""); }
    void InitPlaceHolder(const std::string& text) { hint->SetText(text); }
    void AddSubmitListener(Action<const std::string&> listener) { onSubmit.AddOnce(std::move(listener)); }
    void AddValueChangedListener(Action<const std::string&> listener) { onChange.AddOnce(std::move(listener)); }

    FIELDS(InputFieldBlend)
};
