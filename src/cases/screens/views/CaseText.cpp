/*
 * Puts `about` into the key, looks up the text and turns every '#' into a line break; an unknown
 * key gives an empty string.
 */
#include "cases/screens/views/CaseText.h"

#include "cases/engine/records/DecodeCommon.h"
#include "platform/language/I18n.h"

namespace cases {

std::string CaseText(const std::string& key, const std::string& about) {
    std::string text = I18n::GetTextOrNull(CorvaneSDKTextUtils::Format(key, {about}), DecodeCommon::LANGUAGE_DECODE).value_or("");
    for (char& letter : text)
        if (letter == '#') letter = '\n';
    return text;
}

}  // namespace cases
