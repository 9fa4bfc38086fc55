/*
 * Gives the empty answers: one shared empty map, and an adapter that does nothing once the window
 * is gone.
 */
#include "cases/engine/scripts/IJqTriggerAdapter.h"

namespace cases {

const OrderedMap<int, Ref<HelperCtrl>>& IJqTriggerAdapter::HelpCtrlPairs() {
    static const OrderedMap<int, Ref<HelperCtrl>> none;
    return none;
}

IJqTriggerAdapter* SceneWindow::Get() const {
    static IJqTriggerAdapter ended;
    // Not null in either case, so `->` needs no check.
    return window_ ? window_.Get() : &ended;
}

}  // namespace cases
