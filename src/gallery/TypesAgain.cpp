#include "framework/widgets/ButtonPro.h"
#include "framework/widgets/TextBlend.h"

// A text that appears letter by letter, and again at every tap.
class TypesAgain : public Component {
public:
    Ref<ButtonPro> again;
    Ref<TextBlend> words;

    void Started() override {
        again->onClick.Add({this, &TypesAgain::Type});
        Type();
    }
    void Type() { words->PlayEffect(); }

    FIELDS(TypesAgain, again, words)
};
COMPONENT(TypesAgain)
