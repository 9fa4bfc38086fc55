/*
 * Holds only the component macro for the exhibit, whose anchors the header defines.
 */
#include "hotel/themes/terror/FuncTerrorMuseum.h"

namespace hotel {

COMPONENT(FuncTerrorMuseum)

}  // namespace hotel
