#pragma once
#include "engine/base/Signal.h"
#include "engine/scene/Component.h"

class Text;
struct IConfigures;

// Keeps the text beside it in the player's language, or the first one below it:
//
//     <Text name="title"><Localization key="Main_button_shop"/></Text>
//     <Use template="ui/Button" name="okBtn"><Localization key="Hotel_btn_iknow"/></Use>
class Localization : public Component {
public:
    std::string key;
    std::string extName;       // the package that has the text; empty: the main texts
    bool immuneError = false;  // a text that isn't there is empty instead of an error

    void SetKey(std::string value);
    void SetExtName(std::string value);
    void RefreshText();
    void OnConfiguresChange(const IConfigures& configures);

    // Who listens gets the text instead of the display.
    Signal<Localization&, const std::string&> transformText;

    void Woken() override;  // panels size themselves by their texts when they are first shown
    void Started() override { RefreshText(); }
    FIELDS(Localization, key, extName, immuneError)
};
