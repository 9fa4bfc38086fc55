#include "cases/screens/talk/CaseText.h"

#include <algorithm>

#include "cases/engine/records/DecodeCommon.h"
#include "cases/engine/records/LevelCommon.h"
#include "platform/language/I18n.h"

namespace cases {

std::string CaseText(const std::string& key, const std::string& about) {
    std::string text = I18n::GetTextOrNull(CorvaneSDKTextUtils::Format(key, {about}), DecodeCommon::LANGUAGE_DECODE).value_or("");
    std::ranges::replace(text, LevelCommon::LANGUAGE_NEWLINE_MARK, LevelCommon::LANGUAGE_NEWLINE);
    return text;
}

}  // namespace cases
