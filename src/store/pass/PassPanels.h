#pragma once
#include "doors/StorePanels.h"
#include "engine/scene/Node.h"
#include "store/pass/PassClaim.h"

namespace store {

constexpr PanelMessage<void()> Pass_refreshRedMark{PASS_PANEL, 1};

enum class PassTip { none = -1, levelUp, task };

enum class PassOffer { all, decode, skin, character, bought };          // what it speaks of
constexpr Panel<PassOffer, Action<>> PASS_SALE_PANEL{"PassSalePanel"};  // called once it is paid
constexpr Panel<bool, Node*> PASS_GUIDE_PANEL{"PassGuidePanel"};        // whether it leads to the pass, and then where it flies
constexpr Panel<> PASS_SALE_GUIDE_PANEL{"PassSaleGuidePanel"};

enum class PassUnlock { reward, guest };
constexpr Panel<PassUnlock, Picture> PASS_UNLOCK_GUIDE_PANEL{"PassUnlockGuidePanel"};

}  // namespace store
