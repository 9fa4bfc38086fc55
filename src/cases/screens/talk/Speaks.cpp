#include "cases/screens/talk/Speaks.h"

namespace cases {

COMPONENT(Speaks)

}  // namespace cases
