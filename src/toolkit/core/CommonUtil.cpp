#include "toolkit/core/CommonUtil.h"

#include "toolkit/core/NumberText.h"

namespace toolkit::CommonUtil {
namespace {

template <class Integer>
std::string IntegerString(Integer number) {
    // The most negative number has no magnitude of its own width.
    bool plain = number == std::numeric_limits<Integer>::min() || std::abs(number) < SmallestScientificNumber;
    return plain ? std::to_string(number) : ScientificText(static_cast<int64_t>(number));
}

template <class Real>
std::string RealString(Real number) {
    return std::abs(number) < SmallestScientificNumber ? PlainText(number) : ScientificText(number);
}

}  // namespace

std::string NumberString(int32_t number) { return IntegerString(number); }
std::string NumberString(int64_t number) { return IntegerString(number); }
std::string NumberString(float number) { return RealString(number); }
std::string NumberString(double number) { return RealString(number); }

}  // namespace toolkit::CommonUtil
