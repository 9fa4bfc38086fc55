#include "dressup/screens/SkinPartBtn.h"

namespace dressup {

COMPONENT(SkinPartBtn)

}  // namespace dressup
