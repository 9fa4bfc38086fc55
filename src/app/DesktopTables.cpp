// What the stand-ins read. They stand below the content check's rules, so they can't say it themselves.
#include "framework/assets/ContentRules.h"
#include "standins/DesktopShop.h"

TABLE("standins/Prices", standins::DesktopShop::Prices)
