/*
 * Edits one line or several lines of text and shows them in a label, with a caret and coloured
 * stripes for what is selected. Typed text and keys arrive by signals that are connected only
 * while the field is open; they change the letters through Insert and Erase, and both end in
 * Changed, which refreshes the value, the label, the hint and the caret before it tells listeners.
 * The selection lies between the caret and a second position that stays behind when the caret
 * moves with selecting on. Positions count UTF-16 units, in the letters and in the label alike.
 */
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
// The session holds one of these, which is how a field that opens finds the one it has to close.
struct Typing {
    Ref<InputField> field;
};
}  // namespace

void InputField::Woken() {
    // A typed "<b>" has to be seen as it is; read as a tag it would also shift the label's
    // positions against those of letters_.
    label->tags = false;
    label->wrap = lineType != LineType::singleLine;
    // Taken before any scrolling, since KeepCaretInView counts each move from here.
    home_ = label->node->AnchoredPosition();
    label->SetText("");
}

InputField* InputField::OpenOne() { return Session::Get<Typing>().field.Get(); }

void InputField::SetValue(const std::string& value) {
    if (value == value_) return;
    letters_.clear();
    // Both go back before Insert, which would otherwise erase a selection that reaches beyond the
    // emptied text.
    at_ = selectedFrom_ = 0;
    Insert(ReadPlain(value).letters);
    // Insert reports only what it could put in. An empty value, or one of which no letter is
    // allowed, is reported here.
    if (letters_.empty()) Changed();
}

// ---- open and closed ----

void InputField::Open() {
    if (IsOpen() || readOnly || !IsWorking()) return;
    // The other field submits its text before this one takes over the session's place for the open
    // field.
    if (InputField* other = OpenOne()) other->Close();
    Session::Get<Typing>().field = this;
    Input& input = Session::Get<Input>();
    input.onText.AddOnce({this, &InputField::Type});
    input.onKey.AddOnce({this, &InputField::Press});
    // As the label's child the caret moves along with it. From here on IsOpen holds, so selection_
    // must exist too before PlaceCaret runs.
    caret_ = label->node->AddChild("caret")->Add<Image>();
    caret_->takesTouches = false;
    caret_->SetColor(caretColor);
    selection_ = label->node->Parent()->AddChild("selection");
    selection_->SetIgnoresLayout(true);
    selection_->SetAsFirst();  // behind the letters
    PlaceCaret(letters_.size());
}

// Ends the typing without onSubmit, which Close adds; a field that is disabled comes straight
// here.
void InputField::StopTyping() {
    if (!IsOpen()) return;
    Session::Get<Typing>().field = nullptr;
    Input& input = Session::Get<Input>();
    input.onText.Remove({this, &InputField::Type});
    input.onKey.Remove({this, &InputField::Press});
    caret_->node->Destroy();
    caret_ = nullptr;
    if (selection_) selection_->Destroy();
}

void InputField::Close() {
    if (!IsOpen()) return;
    StopTyping();
    // Comes last, so a listener finds the field closed and may open it again or open another.
    onSubmit(value_);
}

void InputField::Disabled() { StopTyping(); }

void InputField::OnClick(const TouchEvent& touch) {
    // Asked before Open changes it: only the tap that opens the field can select everything, and
    // later ones place the caret.
    bool opens = !IsOpen();
    Open();
    if (!IsOpen()) return;
    if (opens && selectsAll) SelectAll();
    else PlaceCaret(label->LetterAt(touch.position));
}

void InputField::OnBeginDrag(const TouchEvent& touch) {
    Open();
    // The finger has already moved when a drag begins, so the selection starts where it was
    // pressed. OnDrag then moves the caret alone and leaves that start in place.
    if (IsOpen()) PlaceCaret(label->LetterAt(touch.pressPosition));
}

void InputField::OnDrag(const TouchEvent& touch) {
    if (IsOpen()) PlaceCaret(label->LetterAt(touch.position), true);
}

void InputField::EachFrame() {
    if (!IsOpen()) return;
    Input& input = Session::Get<Input>();
    for (const Input::Finger& finger : input.Fingers()) {
        if (finger.phase != Input::TouchPhase::began) continue;
        Graphic* hit = input.Hit(finger.position);
        // Touches on the field's own node or below it don't end the typing. Close removes the
        // caret, so nothing after it may run in this frame.
        if (!hit || (hit->node != node && !hit->node->IsBelow(node))) return Close();
    }
    // With 0.85 blinks a second a round lasts about 1.18 seconds, and the caret is seen in its
    // first half. Each move starts a new round.
    double phase = (Session::Get<Clock>().RealTime() - moved_) * blinks;
    caret_->SetAlpha(phase - std::floor(phase) < 0.5 ? caretColor.a : 0);
}

// ---- typing ----

void InputField::Type(const std::string& text) { Insert(ReadPlain(text).letters); }

void InputField::Press(const std::string& key) {
    constexpr std::string_view SHIFT = "shift+";
    bool selects = key.starts_with(SHIFT);
    std::string_view plain = selects ? std::string_view(key).substr(SHIFT.size()) : key;
    auto [from, to] = Selection();
    // With letters 2 to 5 selected, "left" goes to 2 and "right" to 5, wherever the caret is,
    // instead of one step on from it.
    bool leavesSelection = from < to && !selects;
    if (plain == "enter") lineType == LineType::multiLineNewline ? Insert(u"\n") : Close();
    else if (plain == "backspace") Erase(-1);
    else if (plain == "delete") Erase(1);
    else if (plain == "left") PlaceCaret(leavesSelection ? from : Beside(-1), selects);
    else if (plain == "right") PlaceCaret(leavesSelection ? to : Beside(1), selects);
    else if (plain == "up") PlaceCaret(InLine(-1), selects);
    else if (plain == "down") PlaceCaret(InLine(1), selects);
    else if (plain == "home") PlaceCaret(0, selects);
    else if (plain == "end") PlaceCaret(letters_.size(), selects);
}

bool InputField::Allows(char32_t letter) const {
    // Looks at the whole text, so a second "@" or "." is refused wherever the caret stands.
    auto isFirst = [&](char16_t sign) { return letter == sign && letters_.find(sign) == letters_.npos; };
    // Only ASCII letters and digits are plain. A minus needs the caret at the very front and no
    // other minus in the text.
    bool isPlain = letter < 128 && u_isalnum(letter), inNumber = (isPlain && u_isdigit(letter)) || (at_ == 0 && isFirst('-'));
    switch (kind) {
        case InputKind::wholeNumber: return inNumber;
        case InputKind::decimalNumber: return inNumber || isFirst('.');
        case InputKind::alphanumeric: return isPlain;
        // A space, apostrophe or hyphen may not begin a name.
        case InputKind::name: return u_isUAlphabetic(letter) || (at_ > 0 && std::u32string_view(U" '-").find(letter) != letters_.npos);
        case InputKind::emailAddress:
            return isPlain || isFirst('@') || std::u32string_view(U".!#$%&'*+-/=?^_`{|}~").find(letter) != letters_.npos;
        default: return letter != '\r' && (letter != '\n' || lineType != LineType::singleLine);
    }
}

// Replaces the selection by those letters that are allowed, one code point at a time: "12a3" in a
// field for whole numbers gives "123". The selection goes first, so that Allows and the limit
// judge the text as it will stand.
void InputField::Insert(std::u16string_view letters) {
    std::u16string before = letters_;
    auto [first, end] = Selection();
    letters_.erase(first, end - first);
    size_t caret = std::exchange(at_, first);
    for (size_t i = 0, from = 0; i < letters.size(); from = i) {
        UChar32 letter;
        U16_NEXT(letters.data(), i, letters.size(), letter);
        if (!Allows(letter)) continue;
        // The limit counts UTF-16 units, so an emoji of two doesn't fit when one is left. Nothing
        // after it is tried, or the text would have a gap.
        if (limit > 0 && letters_.size() + (i - from) > static_cast<size_t>(limit)) break;
        letters_.insert(at_, letters.substr(from, i - from));
        at_ += i - from;
    }
    if (at_ > first) return Changed();
    letters_ = std::move(before);  // nothing of it can stand here, so what was selected stays
    at_ = caret;
}

void InputField::Erase(int step) {
    auto [from, to] = Selection();
    // With nothing selected, the range grows to the neighbouring boundary; at either end of the
    // text it stays empty and nothing happens.
    if (from == to) (step < 0 ? from : to) = Beside(step);
    if (from == to) return;
    letters_.erase(from, to - from);
    at_ = from;
    Changed();
}

void InputField::Changed() {
    value_ = ToUtf8(letters_);
    std::string hidden;
    // One asterisk for each UTF-16 unit keeps the label's positions equal to those in letters_, as
    // long as the asterisk itself is one unit.
    for (size_t i = 0; i < letters_.size(); ++i) hidden += asterisk;
    label->SetText(kind == InputKind::password ? hidden : value_);
    if (hint) hint->node->SetActive(letters_.empty());
    // Needs the label's new text to measure the caret, and drops the selection.
    PlaceCaret(at_);
    onChange(value_);
}

// Steps over what a reader takes for one letter: an "e" with a combining accent behind it is
// passed as a whole. At either end of the text the caret's own place comes back.
size_t InputField::Beside(int step) const {
    UErrorCode error = U_ZERO_ERROR;
    UBreakIterator* letters = ubrk_open(UBRK_CHARACTER, "", letters_.data(), static_cast<int32_t>(letters_.size()), &error);
    int32_t at = static_cast<int32_t>(at_);
    int32_t found = step < 0 ? ubrk_preceding(letters, at) : ubrk_following(letters, at);
    ubrk_close(letters);
    return found == UBRK_DONE ? at_ : static_cast<size_t>(found);
}

size_t InputField::InLine(int step) const {
    Rect caret = label->CaretAt(at_);
    // y points up, so a step of 1 looks one caret height lower and -1 one higher.
    return label->LetterAt(label->node->ToWorld(caret.Center() - Vec2{0, step * caret.h}));
}

// The letter must lie within 0 and letters_.size(), since Insert and Erase cut there. While the
// field is closed only the positions are kept.
void InputField::PlaceCaret(size_t letter, bool selects) {
    at_ = letter;
    if (!selects) selectedFrom_ = letter;
    if (!IsOpen()) return;
    moved_ = Session::Get<Clock>().RealTime();
    Rect caret = label->CaretAt(at_);
    caret_->node->SetSize({caretWidth, caret.h});
    caret_->node->SetLocalPosition(caret.Center());
    // Comes before ShowSelection, which lays the stripes where the label is after this move.
    KeepCaretInView(caret);
    ShowSelection();
}

// The label moves so far that the caret is in its room: sideways, or up and down where there are several lines.
void InputField::KeepCaretInView(Rect caret) {
    Rect room = label->node->LocalRect();
    auto into = [](float moved, float at, float size, float from, float width) {
        // In a room from 0 to 200, a caret at 250 moves the label by 200 - 250 = -50. Going back
        // to 230 it stands at 180, which is inside, so the label stays at -50. The inner max keeps
        // the bounds in order when the caret is higher than the room.
        return std::clamp(at + moved, from, std::max(from, from + width - size)) - at;
    };
    Vec2 moved = label->node->AnchoredPosition() - home_, wanted;
    if (!label->wrap && label->PreferredWidth() > room.w) wanted.x = into(moved.x, caret.x, 0, room.x, room.w);
    if (label->wrap && label->PreferredHeight() > room.h) wanted.y = into(moved.y, caret.y, caret.h, room.y, room.h);
    label->node->SetAnchoredPosition(home_ + wanted);
}

// ---- what is selected ----

std::string InputField::Selected() const {
    auto [from, to] = Selection();
    return kind == InputKind::password ? "" : ToUtf8(std::u16string_view(letters_).substr(from, to - from));
}

void InputField::SelectAll() {
    // Sets the start of the selection, which the second call leaves behind.
    PlaceCaret(0);
    PlaceCaret(letters_.size(), true);
}

void InputField::ShowSelection() {
    selection_->DestroyChildren();
    // The places below are in the label's coordinates, so the node that holds the stripes has to
    // stand exactly where the label does.
    selection_->SetPosition(label->node->Position());
    auto [from, to] = Selection();
    if (from == to) return;
    for (const Rect& place : label->PlacesOf(from, to)) {
        auto* line = selection_->AddChild("line")->Add<Image>();
        line->takesTouches = false;
        line->SetColor(selectionColor);
        line->node->SetSize(place.Size());
        line->node->SetLocalPosition(place.Center());
    }
}
