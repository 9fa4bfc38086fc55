#pragma once
#include <string>

#include "engine/base/Signal.h"
#include "engine/text/Text.h"
#include "engine/touch/TouchEvent.h"

class Image;

enum class InputKind { text, wholeNumber, decimalNumber, alphanumeric, name, emailAddress, password };
ENUM_NAMES(InputKind, text, wholeNumber, decimalNumber, alphanumeric, name, emailAddress, password)

// In a field of several lines "enter" ends the typing too, or begins the next line.
enum class LineType { singleLine, multiLineSubmit, multiLineNewline };
ENUM_NAMES(LineType, singleLine, multiLineSubmit, multiLineNewline)

// What the player types. A tap opens it for typing, where the caret blinks; a tap elsewhere or the key "enter" ends that.
// A finger that is drawn over letters selects them, and so do the keys that move the caret, with "shift+" before their name:
// what is typed then takes their place. Text larger than the label's rectangle moves along under the caret, so a mask
// belongs around it.
class InputField : public Component, public ClickHandler, public DragHandler {
public:
    Ref<Text> label;      // shows what was typed
    Optional<Text> hint;  // seen while there is nothing
    InputKind kind = InputKind::text;
    std::string asterisk = "*";  // stands for each letter of a password
    int limit = 0;               // the most letters; 0: any number
    LineType lineType = LineType::singleLine;
    bool readOnly = false;
    bool selectsAll = false;  // when a tap opens it, so that what is typed takes the old text's place
    Color caretColor{0.2f, 0.2f, 0.2f, 1}, selectionColor{0.66f, 0.81f, 1, 0.75f};
    float caretWidth = 3;
    float blinks = 0.85f;  // a second

    Signal<const std::string&> onChange, onSubmit;  // the text; submitted whenever typing ends

    const std::string& Value() const { return value_; }
    void SetValue(const std::string& value);
    std::string Selected() const;  // for the clipboard: empty where a password stands
    void SelectAll();

    // At most one field is open for typing.
    void Open();
    void Close();
    bool IsOpen() const { return bool(caret_); }
    static InputField* OpenOne();

    void Woken() override;
    void EachFrame() override;
    void Disabled() override;
    void OnClick(const TouchEvent& touch) override;
    void OnBeginDrag(const TouchEvent& touch) override;
    void OnDrag(const TouchEvent& touch) override;

    FIELDS(InputField, label, hint, kind, asterisk, limit, lineType, readOnly, selectsAll, caretColor, selectionColor, caretWidth, blinks)

private:
    void Type(const std::string& text);
    void Press(const std::string& key);
    bool Allows(char32_t letter) const;  // at the caret
    void Insert(std::u16string_view letters);
    void Erase(int step);  // what is selected, or else the letter before or after the caret
    void Changed();
    void PlaceCaret(size_t letter, bool selects = false);
    void KeepCaretInView(Rect caret);
    void ShowSelection();
    void StopTyping();
    std::pair<size_t, size_t> Selection() const { return std::minmax({at_, selectedFrom_}); }
    size_t Beside(int step) const;  // the letter boundary before or after the caret
    size_t InLine(int step) const;  // the letter above or below it

    std::u16string letters_;
    std::string value_;
    size_t at_ = 0;            // the letter behind the caret
    size_t selectedFrom_ = 0;  // the same letter: nothing is selected
    Ref<Image> caret_;
    Ref<Node> selection_;
    double moved_ = 0;  // when the caret moved last: it is seen right after
    Vec2 home_;         // where the label belongs
};
