/*
 * Keeps the panels by name in panelPair and makes each from its template when it is first shown.
 * ShowPanel looks for a live one through ShowLive and falls back on Make; HidePanel starts the way
 * out and then tells the back-key stack and the pop-up queue. Messages go to a live panel by name
 * and number, whether it is shown or hidden. The rest are shortcuts that choose a panel or a
 * module message for the caller.
 */
#include "framework/panels/UIPanelManager.h"

#include <algorithm>

#include "doors/Main.h"
#include "doors/StorePanels.h"
#include "doors/TutorialPanel.h"
#include "engine/base/Log.h"
#include "engine/scene/Template.h"
#include "engine/touch/Input.h"
#include "framework/base/ABTestManager.h"
#include "framework/modules/ModuleManager.h"
#include "framework/panels/LoadingPanel.h"
#include "framework/panels/UICommon.h"

using namespace UICommon;

static std::logic_error Missing(const std::string& name) { return std::logic_error(name + "不存在"); }

// ---- panels ----

UIPanelBase* UIPanelManager::Live(const std::string& name) const {
    auto* panel = panelPair.Get(name);
    return panel ? panel->Get() : nullptr;
}

UIPanelBase* UIPanelManager::ShowLive(const std::string& name, const Args& args) {
    // The name goes on the back-key stack even if there is no live panel, so that the callers
    // which go on to Make needn't add it.
    panelStack.Add(name);
    UIPanelBase* panel = Live(name);
    if (panel) {
        panel->InitLayout();
        panel->Show(args);
    }
    return panel;
}

UIPanelBase* UIPanelManager::ShowPanel(const std::string& name, const Args& args) {
    if (UIPanelBase* live = ShowLive(name, args)) return live;
    auto& templates = Session::Get<Templates>();
    // "TipsPanel" is looked up as "UIPanel/TipsPanel".
    std::string address = "UIPanel/" + name;
    if (!templates.Has(address)) throw Missing(name);
    return Make(name, templates.Get(address), args);
}

UIPanelBase* UIPanelManager::ShowPanel(ModuleType module, const std::string& name, const Args& args) {
    if (UIPanelBase* live = ShowLive(name, args)) return live;
    const Template* from = ModuleManager::I().GetPanelObject(module, name);
    if (!from) throw Missing(name);
    return Make(name, *from, args);
}

UIPanelBase* UIPanelManager::ShowPanel(PanelLayer layer, const std::string& name, const Args& args) {
    // The panel is shown in the layer it has, and then moved with its local values kept. As the
    // new layer is stored in the panel, the next call with the same layer moves nothing.
    UIPanelBase* panel = ShowPanel(name, args);
    if (panel && panel->layer != layer) {
        panel->layer = layer;
        panel->node->SetParent(LayerNode(layer), Node::Keep::LocalValues);
    }
    return panel;
}

UIPanelBase* UIPanelManager::Make(const std::string& name, const Template& from, const Args& args) {
    // The layer is read from the template itself, because the node needs its parent when it is
    // made.
    auto* authored = from.Tree().Get<UIPanelBase>();
    if (!authored) throw std::logic_error("The template of " + name + " has no panel on its root");
    Node* node = from.Make(LayerNode(authored->layer));
    auto* panel = node->Get<UIPanelBase>();
    node->SetName(name);
    node->SetScale(1);
    node->Stretch();
    panel->SetPanelName(name);
    panel->Initialized();
    panel->InitLayout();
    // Entered before Show, so that whatever Show sets off can already find the panel by its name.
    panelPair[name] = panel;
    panel->Show(args);
    return panel;
}

void UIPanelManager::HidePanel(const std::string& name, bool destroy, bool force) {
    UIPanelBase* panel = Live(name);
    if (!panel) return;
    panel->Hide(destroy, force);
    // Forgotten at once, even if the quit animation still plays: a ShowPanel during that time
    // makes a new panel.
    if (destroy) panelPair.erase(name);
    panelStack.Remove(name);
    // Comes last, since it may show the next pop-up right away, and that one changes the stack
    // too.
    popUps.OnHidden(name);
}

void UIPanelManager::Notification(const std::string& name, int id, const Args& args) {
    if (UIPanelBase* panel = Live(name)) panel->Invoke(id, args);
}

Value UIPanelManager::NotificationFunc(const std::string& name, int id, const Args& args) {
    UIPanelBase* panel = Live(name);
    return panel ? panel->InvokeFunc(id, args) : Value();
}

bool UIPanelManager::CheckPanelShow(const std::string& name) const {
    UIPanelBase* panel = Live(name);
    // Asks the node and not IsShown, so a panel counts as shown until its quit animation is over.
    return panel && panel->node->IsActive();
}

void UIPanelManager::UpdateTexts() {
    // Goes through a copy, as a panel that updates its texts might show or destroy others and so
    // change panelPair during the loop.
    auto panels = panelPair;
    for (auto& [name, panel] : panels)
        if (panel && panel->node->IsActive()) panel->UpdateTextForce();
}

void UIPanelManager::OnUpdate() {
    // Before the back key, so that a pop-up which opens in this frame is on the stack when Back
    // runs.
    popUps.OnUpdate();
    if (Session::Get<Input>().WasPressed("back")) panelStack.Back();
}

bool UIPanelManager::AppResumeDecode(const std::vector<std::string>& ignored) const {
    // Only active panels of the top layer count as covering the case; the tutorial never does.
    return std::ranges::none_of(Stack(), [&](const std::string& name) {
        UIPanelBase* panel = Live(name);
        return panel && panel->layer == PanelLayer::top && panel->node->IsActiveInTree() &&
               std::ranges::find(ignored, name) == ignored.end() && name != TUTORIAL_PANEL.name;
    });
}

// ---- ways to well-known panels ----

void UIPanelManager::ShowTips(const std::string& text, TipsMode mode, ModuleType module) {
    if (module == ModuleType::All || ModuleManager::I().Foreground(module)) ShowPanel(TIPS_PANEL, text, mode);
}

void UIPanelManager::ShowTipsReward(Value flight) { ShowPanel(TIPS_REWARD_PANEL, {0, std::move(flight)}); }
void UIPanelManager::ShowTipsRewards(Value flights) { ShowPanel(TIPS_REWARD_PANEL, {1, std::move(flights)}); }
void UIPanelManager::HideTipsReward() { HidePanel(TIPS_REWARD_PANEL); }

void UIPanelManager::ShowStorePanel(StoreType type, bool popUp, bool internal, Action<> hidden, bool noBanner, bool pureStore) {
    if (!popUp) {
        // The number of the StoreType is the index: 2 gives Diamond, 5 gives Coin, and 0, 1 and 7
        // give None. The order must follow that enum, and a value above 7 would read past the end.
        static constexpr EStoreType TABS[] = {EStoreType::None, EStoreType::None, EStoreType::Diamond,   EStoreType::Tip,
                                              EStoreType::Ap,   EStoreType::Coin, EStoreType::Furniture, EStoreType::None};
        ShowPanel(NEW_STORE_PANEL, TABS[static_cast<int>(type)], hidden, internal && !noBanner);
    } else if (type != StoreType::Ap || pureStore || ABTestManager::Hotel_RES()) {
        ShowPanel(PURE_STORE_PANEL, type, hidden, internal, noBanner);
    } else {
        // Reached by a pop-up for Ap alone, when neither pureStore nor Hotel_RES asks for the
        // plain store.
        ShowPanel(AP_GUIDE_PANEL, internal);
    }
}

void UIPanelManager::DecodeExit(bool showLevel) {
    ModuleManager::I().ModuleExit(ModuleType::Decode | ModuleType::Tavg | ModuleType::LvCommon);
    if (showLevel) ModuleManager::I().Notification(MSG_MAIN_PANEL_Open, MAIN_TAB_CASES, false);
}

void UIPanelManager::PropertyRefresh() { ModuleManager::I().Notification(MSG_PROFIT_REFRESH); }

// ---- the loading screen ----

static LoadingPanel* Loading() { return static_cast<LoadingPanel*>(Panels().Live(LOADING_PANEL.name)); }

// Loading goes on without its screen, should that be missing.
void UIPanelManager::ShowLoading() {
    Guarded("the loading screen", [this] { static_cast<LoadingPanel*>(ShowPanel(LOADING_PANEL))->Begin(); });
}

void UIPanelManager::SetLoadingProcess(float value) {
    if (LoadingPanel* panel = Loading()) panel->Advance(value);
}

void UIPanelManager::EndLoading(Action<> completed) {
    if (LoadingPanel* panel = Loading()) panel->End(completed);
    else completed();
}
