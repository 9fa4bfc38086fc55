#pragma once
#include <cmath>

#include "framework/base/BigNum.h"

namespace Extend {

inline BigNum ToBigNum(int value) { return BigNum(value); }
inline float ToPercent(float share) { return std::round(share * 10000) / 100; }  // with two decimals

}  // namespace Extend
