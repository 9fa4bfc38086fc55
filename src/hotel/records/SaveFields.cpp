#include "hotel/records/SaveFields.h"

#include "engine/base/Clock.h"
#include "engine/base/Session.h"
#include "framework/base/Utils.h"

namespace hotel {

DateTime TimeMark::OrFirstAsked() const {
    if (!marked_ && time_ == DateTime()) time_ = Now();
    return time_;
}

TimeSpan TimeMark::Left(TimeSpan length) const { return Utils::TimeLeft(time_, length); }

bool TimeMark::FromText(std::string_view text) {
    clear();
    marked_ = time_.FromMark(text);
    return true;  // one mark that can't be read isn't worth the whole record
}

}  // namespace hotel
