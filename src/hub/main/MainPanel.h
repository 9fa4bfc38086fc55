/*
 * Holds the parts and the state of the hub and splits its work between taps, tab changes and
 * messages from other features. The message handlers read curSubPanel to learn which screen is
 * meant, or whether to act at all. Buttons at the edges belong to SlidingGroups, and a hotel mode
 * is turned into a MainLayout that HideBtnsWithPanel applies. The two shakes are kept as tweens,
 * so that a later message can end one or see that it still runs.
 */
#pragma once
#include <vector>

#include "cases/engine/panel/CaseViews.h"
#include "engine/motion/Routine.h"
#include "framework/base/Goods.h"
#include "framework/panels/UIPanelBase.h"
#include "hotel/handbook/DiaryGuide.h"
#include "hotel/house/simulation/demands/DemandOptionView.h"
#include "hotel/records/HotelEnums.h"
#include "hub/main/CaseListSwitch.h"
#include "hub/main/Counters.h"
#include "hub/main/HotelEventDetail.h"
#include "hub/main/MainLayout.h"
#include "hub/main/MainTab.h"
#include "hub/main/Transitions.h"
#include "hub/main/TravelButtons.h"

namespace hub {

enum class MainSubPanel { none = -1, store, hotel, decodeLevel, travel, Illustrated };  // also the place in `toggleBtns`

// The game's home: counters above, tabs below, buttons at the edges, and behind them the screen of the chosen tab, which lies on
// the bottom layer. MainLayout.h says what goes with which tab; what other features can tell it is in MainPanelMessages.cpp.
class MainPanel : public UIPanelBase {
public:
    void OnAwake() override;
    void OnStart() override;
    void InitLayout() override;
    void Show(const Args& args) override;
    void UpdatePanel() override;
    void UpdateText() override;
    void OnUpdate() override;
    void OnHide() override;
    bool Escape() override;

    FIELDS(MainPanel, toggleBtns, counters, newStoreBtn, signBtn, passBtn, tfBtn, FirstPayBtn, taskBtn, taskMarkImg, taskMarkSprites,
           serviceBtn, displayBtn, displayCloseBtn, hotelMoreBtn, settingBtn, skinStoreBtn, storeRedMark, skinStoreRedMark, vipMark,
           illuMark, travelMark, con_TT, con_B, con_TLT_B, con_TLB, con_TRT, con_HotelDis, storeGroup, signGroup, taskGroup, caseLists,
           travel, topConRect, botRect, botBgImg, botBgSprites, fesObjs_Xmas, FestivalTransitions, EventDetail, demands, DiaryGuide)

private:
    // ---- tabs ----
    MainTab& Tab(MainSubPanel tab) const { return *toggleBtns.at(static_cast<size_t>(tab)); }
    void StoreBtnClick();
    void HotelBtnClick(bool changeTheme);
    void DecodeBtnClick();
    void TravelBtnClick();
    void IllustratedBtnClick();
    bool ChangeStoreType();
    bool ChangeTab(MainSubPanel tab);  // false: it is chosen already
    void HideLastSubPanel();
    void HideBtnsWithPanel(const MainLayout& layout, bool botHard = false);

    // ---- buttons ----
    void PlaceSignBtn(bool inHotelRow);
    void ShowStore(StoreType type, Action<> hidden = {});
    void DisplayBtnClick();
    void DisplayCloseBtnClick();
    void SkinStoreBtnClick();
    void TaskBtnClick();
    void NewStoreShake();

    // ---- messages ----
    void RefreshLocks();
    Node* IllustratedBtn();
    void RefreshSkinStoreBtn();
    void ModeChange(hotel::HotelMode mode, bool hard);
    void DealFurnitureStar();
    void EventGuide(bool hide);
    void TaskMark(hotel::TaskStatus status);
    void FakeHide(bool hide);
    // A negative number asks for the travel tab itself. Other numbers are positions in
    // TravelButtons, where asking for Go also puts its group in place.
    Node* TravelBtn(int button);
    void RefreshGoCaption();
    Routine DisplayTutorial();
    void PublicityTutorialEnd();
    void TaskTutorial();
    void SkinTutorial();

    // Needs the order of MainSubPanel, store at 0 up to Illustrated at 4, because Tab() uses the
    // value as the index.
    std::vector<Ref<MainTab>> toggleBtns;
    Ref<Counters> counters;
    Ref<ButtonPro> newStoreBtn, signBtn, passBtn, tfBtn, taskBtn, serviceBtn, displayBtn, displayCloseBtn, hotelMoreBtn, settingBtn,
        skinStoreBtn;
    Ref<cases::BankButton> FirstPayBtn;
    Ref<Image> taskMarkImg, botBgImg;
    // TaskMark picks with a bool, so both pictures have to be there, in this order.
    std::vector<Picture> taskMarkSprites;  // done, still to do
    std::vector<Picture> botBgSprites;     // all year, at Christmas
    Ref<Node> storeRedMark, skinStoreRedMark, vipMark, illuMark, travelMark;
    Ref<SlidingGroup> con_TT, con_B, con_TLT_B, con_TLB, con_TRT, con_HotelDis, storeGroup, signGroup, taskGroup;
    Ref<CaseListSwitch> caseLists;
    Ref<TravelButtons> travel;
    Ref<Node> topConRect, botRect;
    std::vector<Ref<Node>> fesObjs_Xmas;
    Ref<hotel::DemandOptionView> demands;
    Ref<hotel::DiaryGuide> DiaryGuide;
    Ref<HotelEventDetail> EventDetail;
    Ref<Transitions> FestivalTransitions;

    // Starts as none, and Tab() must not be called with that: -1 becomes a huge size_t and at()
    // throws.
    MainSubPanel curSubPanel = MainSubPanel::none;
    // Empty until the module hands one over; from then on RefreshSkinStoreBtn only refreshes it.
    Ref<Node> skinBtnObj;  // the detective's head
    // Both repeat without end once started, so they stop only when killed.
    Tween taskShakeTween, storeShakeTween;
};

}  // namespace hub
