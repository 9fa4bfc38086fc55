#pragma once
#include "framework/dialogs/NotOpenPanel.h"

namespace cases {

// Tells that the last case there is was solved.
class NoMoreLevelPanel : public NotOpenPanel {
public:
    FIELDS(NoMoreLevelPanel)

protected:
    void Close() override { HideThis(true); }
};

}  // namespace cases
