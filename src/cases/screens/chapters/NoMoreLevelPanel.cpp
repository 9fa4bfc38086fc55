/*
 * Registers the dialog, which apart from Close behaves as NotOpenPanel does.
 */
#include "cases/screens/chapters/NoMoreLevelPanel.h"

namespace cases {

COMPONENT(NoMoreLevelPanel)

}  // namespace cases
