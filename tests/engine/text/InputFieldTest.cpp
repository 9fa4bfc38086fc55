/*
 * Drives a text field through the session's Input the way a player does, with presses, typed text
 * and named keys, and checks its value, label, caret and selection. The fixture builds the field
 * from a template and records what its change and submit events deliver. What goes through Input
 * is checked after a session step, while direct calls such as SetValue and Open show their effect
 * at once.
 */
#include "engine/text/InputField.h"

#include <gtest/gtest.h>

#include "engine/base/Session.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Template.h"
#include "engine/touch/Input.h"

namespace {

constexpr const char* FIELD = R"(
<Image name="field" size="300 80">
  <InputField limit="40"/>
  <Text name="hint" size="280 60" text="Your name"/>
  <Text name="label" size="280 60" align="middleLeft"/>
</Image>)";

class InputFieldTest : public testing::Test {
protected:
    Session session{{.testClock = true}};
    // Members are initialized in the order they are declared, so session has to stand above this
    // line.
    Input& input = Session::Get<Input>();
    InputField* field = nullptr;
    std::string changed, submitted;
    int changes = 0;

    void SetUp() override {
        Templates& templates = Session::Get<Templates>();
        templates.Add("field", FIELD);
        field = templates.Get("field").Make(&Session::Get<Scene>().On(Layer::top))->Get<InputField>();
        field->onChange.Add({field, [this](const std::string& value) { changed = value, ++changes; }});
        field->onSubmit.Add({field, [this](const std::string& value) { submitted = value; }});
    }
    // Press and release both come before the first step, so the finger is already up again when
    // the session runs.
    void Tap(Vec2 point) {
        input.Press(0, point);
        input.Release(0);
        session.Step();
        session.Step();
    }
    // A piece that begins with '<' names a key, and the sign is cut off: "<left" presses "left".
    // Everything else is typed as text. All pieces go in before the one step, so the field has to
    // handle them in their order.
    void Type(std::initializer_list<const char*> pieces) {
        for (std::string piece : pieces) piece.starts_with('<') ? input.Key(piece.substr(1)) : input.Type(piece);
        session.Step();
    }
};

TEST_F(InputFieldTest, TakesWhatIsTypedWhileItIsOpen) {
    Type({"lost"});
    EXPECT_EQ(field->Value(), "");
    EXPECT_TRUE(field->hint->node->IsActive());

    Tap(field->node->Position());
    ASSERT_EQ(InputField::OpenOne(), field);
    // Two steps left put the caret behind "Agat"; backspace takes the t and the e goes in its
    // place, which gives "Agaeha". The last piece arrives as a key called "b>" and changes
    // nothing.
    Type({"Agatha", "<left", "<left", "<backspace", "e", "<end", "<b>"});
    EXPECT_EQ(field->Value(), "Agaeha");
    EXPECT_EQ(field->label->text, "Agaeha");
    EXPECT_EQ(changed, "Agaeha");
    EXPECT_FALSE(field->hint->node->IsActive());

    // This point lies outside the field, and a tap there both closes and submits it.
    Tap({10, 10});
    EXPECT_EQ(InputField::OpenOne(), nullptr);
    EXPECT_EQ(submitted, "Agaeha");
    Type({"lost"});
    EXPECT_EQ(field->Value(), "Agaeha");
}

TEST_F(InputFieldTest, ErasesWholeLetters) {
    field->Open();
    // The last letter here is a single picture made of several code points, and one backspace has
    // to take all of it. The same goes for the e with its separate accent, while f and i are
    // erased one at a time.
    Type({"fi", "e\u0301", "👩‍🔬", "<backspace"});
    EXPECT_EQ(field->Value(), "fie\u0301");
    Type({"<backspace"});
    EXPECT_EQ(field->Value(), "fi");
    Type({"<backspace"});
    EXPECT_EQ(field->Value(), "f");
    Type({"<backspace", "<backspace", "<delete"});
    EXPECT_EQ(field->Value(), "");
    // Three typed pieces and four erasures make 7; the backspace and the delete on the empty field
    // must not count as changes.
    EXPECT_EQ(changes, 7);
}

TEST_F(InputFieldTest, TakesOnlyTheLettersOfItsKind) {
    // Each case gives what is offered and what remains. A decimal number keeps its first point and
    // a minus at the front only, an address keeps one @, and a name loses its leading space as
    // well as digits and the exclamation mark.
    const std::tuple<InputKind, const char*, const char*> cases[] = {{InputKind::decimalNumber, "-1.5.-0x", "-1.50"},
                                                                     {InputKind::alphanumeric, "R2-D2 é", "R2D2"},
                                                                     {InputKind::name, " Zoë O'Hara 3!", "Zoë O'Hara "},
                                                                     {InputKind::emailAddress, "a.b @c@.de,", "a.b@c.de"},
                                                                     {InputKind::password, "s3 cret", "s3 cret"}};
    for (auto& [kind, typed, taken] : cases) {
        field->kind = kind;
        field->SetValue(typed);
        EXPECT_EQ(field->Value(), taken);
    }
    // The value is still "s3 cret" from the last case, so its seven letters show as seven marks.
    // Further down, "né" gives two marks although it takes more than two bytes.
    EXPECT_EQ(field->label->text, "*******");
    field->asterisk = "•";
    field->SetValue("né");
    EXPECT_EQ(field->label->text, "••");
}

TEST_F(InputFieldTest, KeepsToItsKindAndLimit) {
    field->kind = InputKind::wholeNumber;
    field->limit = 5;
    field->Open();
    // The first piece leaves "-123", as the letter, the point and the second minus are refused.
    // The minus counts towards the limit of 5, so only the 4 of the next piece still fits.
    Type({"-1a2.3-", "4567"});
    EXPECT_EQ(field->Value(), "-1234");
    field->SetValue("");
    EXPECT_EQ(changed, "");
    Type({"<enter"});
    EXPECT_FALSE(field->IsOpen());
}

TEST_F(InputFieldTest, TheCaretStaysInView) {
    field->Open();
    Node* label = field->label->node;
    float home = label->Position().x;
    Type({"a name that is far too long for it"});
    Node* caret = label->Child("caret");
    ASSERT_TRUE(caret);
    EXPECT_LT(label->Position().x, home);
    // The label is 280 wide and home is its middle, so its right edge at rest is home + 140; one
    // more unit is allowed for rounding.
    EXPECT_LE(caret->Position().x, home + 141);
    Type({"<home"});
    EXPECT_FLOAT_EQ(label->Position().x, home);
}

TEST_F(InputFieldTest, WhatIsTypedTakesThePlaceOfWhatIsSelected) {
    field->SetValue("twenty two");
    // Gives the world position of the middle of the caret that stands before a letter, so a press
    // there lands exactly between two letters.
    auto before = [&](size_t letter) { return field->label->node->ToWorld(field->label->CaretAt(letter).Center()); };
    // In "twenty two" the last word takes letters 7 to 9, so dragging from 7 to 10 selects it. The
    // steps in between let the field see press, move and release one after the other.
    input.Press(0, before(7));
    session.Step();
    input.MoveTo(0, before(10));
    session.Step();
    input.Release(0);
    session.Step();
    ASSERT_EQ(field->Selected(), "two");
    Rect mark = field->node->Child("selection/line")->WorldRect();
    EXPECT_NEAR(mark.x, before(7).x, 0.01);
    EXPECT_NEAR(mark.Max().x, before(10).x, 0.01);

    Type({"one"});
    EXPECT_EQ(field->Value(), "twenty one");
    // Four steps with shift select " one" with its space, and one backspace removes all four
    // letters.
    Type({"<shift+left", "<shift+left", "<shift+left", "<shift+left", "<backspace"});
    EXPECT_EQ(field->Value(), "twenty");
    field->SelectAll();
    field->kind = InputKind::wholeNumber;
    // A refused letter must leave the selection alone, or a wrong key would wipe the value.
    Type({"x"});
    EXPECT_EQ(field->Selected(), "twenty") << "an x is no number";
    // The digits replace the selected word; then the minus is taken because the caret is back at
    // the front.
    Type({"20", "<home", "-"});
    EXPECT_EQ(field->Value(), "-20");

    field->kind = InputKind::password;
    field->SelectAll();
    EXPECT_EQ(field->Selected(), "") << "nobody copies a password";
}

TEST_F(InputFieldTest, SeveralLines) {
    // The same input goes to each type. A single line drops the \r\n, the other two keep it as one
    // \n, and Enter adds a further \n only in the last type, which is also the one that stays
    // open.
    const std::tuple<LineType, const char*, bool> cases[] = {{LineType::singleLine, "Dear Holly", false},
                                                             {LineType::multiLineSubmit, "Dear\n Holly", false},
                                                             {LineType::multiLineNewline, "Dear\n Holly\n", true}};
    for (auto& [lines, value, stays] : cases) {
        field->Close();
        field->lineType = lines;
        field->label->wrap = lines != LineType::singleLine;
        field->SetValue("");
        field->Open();
        Type({"Dear\r\n Holly", "<enter"});
        EXPECT_EQ(field->Value(), value);
        EXPECT_EQ(field->IsOpen(), stays);
    }
    // The caret starts on the empty third line, so two steps up reach the first, where "My " goes
    // in. Down only gets to the second line; the expected value therefore needs End to go to the
    // end of the whole text and not of that line.
    Type({"<up", "<up", "My ", "<down", "<end", "a third and a fourth"});
    EXPECT_EQ(field->Value(), "My Dear\n Holly\na third and a fourth");
    Node* label = field->label->node;
    Rect caret = label->Child("caret")->WorldRect();
    // y grows upwards, so Rect::y is the lower edge and Max().y the upper one.
    EXPECT_GE(caret.y, field->node->WorldRect().y) << "the text has moved up under the caret";
    Type({"<home"});
    EXPECT_LE(label->Child("caret")->WorldRect().Max().y, field->node->WorldRect().Max().y);
}

TEST_F(InputFieldTest, MayEndWhileItIsOpen) {
    field->Open();
    // Losing its node is not the same as closing: the field must no longer count as the open one,
    // and no submit may be sent.
    field->node->Destroy();
    Type({"nobody listens"});
    EXPECT_EQ(InputField::OpenOne(), nullptr);
    EXPECT_EQ(submitted, "");
}

TEST_F(InputFieldTest, OpeningAnotherFieldSubmitsTheFirst) {
    auto* other = Session::Get<Templates>().Get("field").Make(&Session::Get<Scene>().On(Layer::top))->Get<InputField>();
    field->Open();
    Type({"Ann"});
    other->Open();
    Type({"Ben"});
    // The listener belongs to the first field only, so "Ben" could not overwrite this value.
    EXPECT_EQ(submitted, "Ann");
    EXPECT_EQ(field->Value() + other->Value(), "AnnBen");
}

}  // namespace
