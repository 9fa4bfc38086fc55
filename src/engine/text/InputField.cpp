#include "engine/text/InputField.h"

#include <unicode/ubrk.h>
#include <unicode/uchar.h>
#include <unicode/utf16.h>

#include "engine/base/Clock.h"
#include "engine/base/Session.h"
#include "engine/draw/Image.h"
#include "engine/text/Markup.h"
#include "engine/touch/Input.h"

COMPONENT(InputField)

namespace {
struct Typing {
    Ref<InputField> field;
};
}  // namespace

void InputField::Woken() {
    label->tags = label->wrap = false;
    home_ = label->node->AnchoredPosition().x;
    label->SetText("");
}

InputField* InputField::OpenOne() { return Session::Get<Typing>().field.Get(); }

void InputField::SetValue(const std::string& value) {
    if (value == value_) return;
    letters_.clear();
    at_ = 0;
    Insert(ReadPlain(value).letters);
    if (letters_.empty()) Changed();
}

// ---- open and closed ----

void InputField::Open() {
    if (IsOpen() || readOnly || !IsWorking()) return;
    if (InputField* other = OpenOne()) other->Close();
    Session::Get<Typing>().field = this;
    Input& input = Session::Get<Input>();
    input.onText.AddOnce({this, &InputField::Type});
    input.onKey.AddOnce({this, &InputField::Press});
    caret_ = label->node->AddChild("caret")->Add<Image>();
    caret_->takesTouches = false;
    caret_->SetColor(caretColor);
    PlaceCaret(letters_.size());
}

void InputField::StopTyping() {
    if (!IsOpen()) return;
    Session::Get<Typing>().field = nullptr;
    Input& input = Session::Get<Input>();
    input.onText.Remove({this, &InputField::Type});
    input.onKey.Remove({this, &InputField::Press});
    caret_->node->Destroy();
    caret_ = nullptr;
}

void InputField::Close() {
    if (!IsOpen()) return;
    StopTyping();
    onSubmit(value_);
}

void InputField::Disabled() { StopTyping(); }

void InputField::OnClick(const TouchEvent& touch) {
    Open();
    if (IsOpen()) PlaceCaret(label->LetterAt(touch.position));
}

void InputField::EachFrame() {
    if (!IsOpen()) return;
    Input& input = Session::Get<Input>();
    for (const Input::Finger& finger : input.Fingers()) {
        if (finger.phase != Input::TouchPhase::began) continue;
        Graphic* hit = input.Hit(finger.position);
        if (!hit || (hit->node != node && !hit->node->IsBelow(node))) return Close();
    }
    double phase = (Session::Get<Clock>().RealTime() - moved_) * blinks;
    caret_->SetAlpha(phase - std::floor(phase) < 0.5 ? caretColor.a : 0);
}

// ---- typing ----

void InputField::Type(const std::string& text) { Insert(ReadPlain(text).letters); }

void InputField::Press(const std::string& key) {
    if (key == "enter") Close();
    else if (key == "backspace") Erase(Beside(-1), at_);
    else if (key == "delete") Erase(at_, Beside(1));
    else if (key == "left") PlaceCaret(Beside(-1));
    else if (key == "right") PlaceCaret(Beside(1));
    else if (key == "home") PlaceCaret(0);
    else if (key == "end") PlaceCaret(letters_.size());
}

bool InputField::Allows(char32_t letter) const {
    auto isFirst = [&](char16_t sign) { return letter == sign && letters_.find(sign) == letters_.npos; };
    bool isPlain = letter < 128 && u_isalnum(letter), inNumber = (isPlain && u_isdigit(letter)) || (at_ == 0 && isFirst('-'));
    switch (kind) {
        case InputKind::wholeNumber: return inNumber;
        case InputKind::decimalNumber: return inNumber || isFirst('.');
        case InputKind::alphanumeric: return isPlain;
        case InputKind::name: return u_isUAlphabetic(letter) || (at_ > 0 && std::u32string_view(U" '-").find(letter) != letters_.npos);
        case InputKind::emailAddress:
            return isPlain || isFirst('@') || std::u32string_view(U".!#$%&'*+-/=?^_`{|}~").find(letter) != letters_.npos;
        default: return letter != '\n';
    }
}

void InputField::Insert(std::u16string_view letters) {
    size_t before = letters_.size();
    for (size_t i = 0, from = 0; i < letters.size(); from = i) {
        UChar32 letter;
        U16_NEXT(letters.data(), i, letters.size(), letter);
        if (!Allows(letter)) continue;
        if (limit > 0 && letters_.size() + (i - from) > static_cast<size_t>(limit)) break;
        letters_.insert(at_, letters.substr(from, i - from));
        at_ += i - from;
    }
    if (letters_.size() != before) Changed();
}

void InputField::Erase(size_t from, size_t to) {
    if (from >= to) return;
    letters_.erase(from, to - from);
    at_ = from;
    Changed();
}

void InputField::Changed() {
    value_ = ToUtf8(letters_);
    std::string hidden;
    for (size_t i = 0; i < letters_.size(); ++i) hidden += asterisk;
    label->SetText(kind == InputKind::password ? hidden : value_);
    if (hint) hint->node->SetActive(letters_.empty());
    PlaceCaret(at_);
    onChange(value_);
}

size_t InputField::Beside(int step) const {
    UErrorCode error = U_ZERO_ERROR;
    UBreakIterator* letters = ubrk_open(UBRK_CHARACTER, "", letters_.data(), static_cast<int32_t>(letters_.size()), &error);
    int32_t at = static_cast<int32_t>(at_);
    int32_t found = step < 0 ? ubrk_preceding(letters, at) : ubrk_following(letters, at);
    ubrk_close(letters);
    return found == UBRK_DONE ? at_ : static_cast<size_t>(found);
}

void InputField::PlaceCaret(size_t letter) {
    at_ = letter;
    if (!IsOpen()) return;
    moved_ = Session::Get<Clock>().RealTime();
    Rect caret = label->CaretAt(at_), room = label->node->LocalRect();
    caret_->node->SetSize({caretWidth, caret.h});
    caret_->node->SetLocalPosition(caret.Center());

    // The label moves so far that the caret is in its room.
    float shift = 0;
    if (label->PreferredWidth() > room.w) {
        float x = caret.x + label->node->AnchoredPosition().x - home_;
        shift = label->node->AnchoredPosition().x - home_ + std::clamp(x, room.x, room.x + room.w) - x;
    }
    label->node->SetAnchoredX(home_ + shift);
}
