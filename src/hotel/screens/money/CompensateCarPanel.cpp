#include "hotel/screens/money/CompensateCarPanel.h"

namespace hotel {

COMPONENT(CompensateCarPanel)

void CompensateCarPanel::OnStart() { okBtn->onClick.Add({this, &CompensateCarPanel::Close}); }

}  // namespace hotel
