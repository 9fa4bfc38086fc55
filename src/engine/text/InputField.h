#pragma once
#include <string>

#include "engine/base/Signal.h"
#include "engine/text/Text.h"
#include "engine/touch/TouchEvent.h"

class Image;

enum class InputKind { text, wholeNumber, decimalNumber, alphanumeric, name, emailAddress, password };
ENUM_NAMES(InputKind, text, wholeNumber, decimalNumber, alphanumeric, name, emailAddress, password)

// One line that the player types. A tap opens it for typing, where the caret blinks; a tap elsewhere or the key "enter"
// ends that. Text longer than the label's rectangle moves along under the caret, so a mask belongs around it.
class InputField : public Component, public ClickHandler {
public:
    Ref<Text> label;      // shows what was typed
    Optional<Text> hint;  // seen while there is nothing
    InputKind kind = InputKind::text;
    std::string asterisk = "*";  // stands for each letter of a password
    int limit = 0;               // the most letters; 0: any number
    bool readOnly = false;
    Color caretColor{0.2f, 0.2f, 0.2f, 1};
    float caretWidth = 3;
    float blinks = 0.85f;  // a second

    Signal<const std::string&> onChange, onSubmit;  // the text; submitted whenever typing ends

    const std::string& Value() const { return value_; }
    void SetValue(const std::string& value);

    // At most one field is open for typing.
    void Open();
    void Close();
    bool IsOpen() const { return bool(caret_); }
    static InputField* OpenOne();

    void Woken() override;
    void EachFrame() override;
    void Disabled() override;
    void OnClick(const TouchEvent& touch) override;

    FIELDS(InputField, label, hint, kind, asterisk, limit, readOnly, caretColor, caretWidth, blinks)

private:
    void Type(const std::string& text);
    void Press(const std::string& key);
    bool Allows(char32_t letter) const;  // at the caret
    void Insert(std::u16string_view letters);
    void Erase(size_t from, size_t to);
    void Changed();
    void PlaceCaret(size_t letter);
    void StopTyping();
    size_t Beside(int step) const;  // the letter boundary before or after the caret

    std::u16string letters_;
    std::string value_;
    size_t at_ = 0;  // the letter behind the caret
    Ref<Image> caret_;
    double moved_ = 0;  // when the caret moved last: it is seen right after
    float home_ = 0;    // where the label belongs
};
