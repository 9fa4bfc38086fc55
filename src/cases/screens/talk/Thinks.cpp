#include "cases/screens/talk/Thinks.h"

namespace cases {

COMPONENT(Thinks)

}  // namespace cases
