#pragma once
#include "doors/Message.h"
#include "engine/base/Action.h"
#include "framework/base/Goods.h"

struct RewardPopData;

namespace store {
struct GoodsInfo;
struct PassPrize;
enum class PassTip;
}  // namespace store

// ---- the stores and the energy guide: UIPanelManager::ShowStorePanel chooses among them ----
constexpr Panel<EStoreType, Action<>, bool> NEW_STORE_PANEL{"NewStorePanel"};  // the section, called when hidden, whether a banner shows
// What it sells, called when it is closed, whether it lies over a case, whether that has no banner.
constexpr Panel<StoreType, Action<>, bool, bool> PURE_STORE_PANEL{"PureStorePanel"};
constexpr Panel<bool> AP_GUIDE_PANEL{"APGuidePanel"};  // whether it lies over a case

// A currency has changed.
constexpr PanelMessage<void()> NewStore_refreshProperty{NEW_STORE_PANEL, 1};
constexpr PanelMessage<void()> PureStore_refreshProperty{PURE_STORE_PANEL, 1};
// A pack of diamonds was bought for the first time.
constexpr PanelMessage<void()> NewStore_InitDisplayOption{NEW_STORE_PANEL, 4};
constexpr PanelMessage<void()> PureStore_InitDisplayOption{PURE_STORE_PANEL, 4};

// ---- offers ----
constexpr Panel<store::GoodsInfo> STORE_DETAIL_PANEL{"StoreDetailPanel"};
constexpr Panel<store::GoodsInfo> STORE_GIFT_GUIDE_PANEL{"StoreGiftGuidePanel"};  // StoreGiftPopManager knows when
constexpr Panel<> DIAMOND_GUIDE_PANEL{"DiamondGuidePanel"};

// ---- rewards ----
constexpr Panel<RewardPopData> REWARD_PANEL{"RewardPanel"};  // through UIPanelManager::EnqueueRewardPop
constexpr Panel<Args> TIPS_REWARD_PANEL{"TipsRewardPanel"};  // through UIPanelManager::ShowTipsReward
constexpr Panel<store::GoodsInfo> NEW_REWARD_PANEL{"NewRewardPanel"};
constexpr Panel<int> COMMON_COMPENSATE_PANEL{"CommonCompensatePanel"};                // diamonds
constexpr Panel<> SIGN_IN_PANEL{"SignInPanel"}, SIGN_IN_TWO_PANEL{"SignInTwoPanel"};  // SignInPanel::ShowPanel chooses

// ---- the pass, and the older stores ----
constexpr Panel<int> PASS_PANEL{"PassPanel"};  // 1: it opens on the last level; more pop-ups: store/pass/PassPanels.h
// The level and its rewards, or the points.
constexpr Panel<store::PassTip, int, std::vector<store::PassPrize>> PASS_TIPS_PANEL{"PassTipsPanel"};
constexpr Panel<std::vector<store::PassPrize>> PASS_REWARD_PANEL{"PassRewardPanel"};
constexpr Panel<StoreType> STORE_PANEL{"StorePanel"};
constexpr PanelMessage<void(bool hide)> Store_fakeHide{STORE_PANEL, 1};
constexpr Panel<StoreType, bool> DECODE_STORE_PANEL{"DecodeStorePanel"};  // what it sells, whether it lies over a case
constexpr PanelMessage<void()> DecodeStore_refreshProfit{DECODE_STORE_PANEL, 1};
constexpr Panel<StoreType, Action<>, bool, bool> MONETIZE_STORE_PANEL{"MonetizeStorePanel"};  // as PURE_STORE_PANEL

// ---- favours that the game asks ----
constexpr Panel<> NEW_RATE_PANEL{"NewRatePanel"}, RATE_PANEL{"RatePanel"};
constexpr Panel<Action<>> QUESTIONNAIRE_PANEL{"QuestionnairePanel"};  // called when hidden; QuestionnaireManager knows when
constexpr Panel<> TEST_FLIGHT_PANEL{"TestFlightPanel"};
