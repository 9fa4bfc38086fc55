#include "framework/panels/UIPanelManager.h"

#include <fmt/format.h>

#include <algorithm>

#include "doors/Main.h"
#include "doors/StorePanels.h"
#include "doors/TutorialPanel.h"
#include "engine/base/Log.h"
#include "engine/base/PlayCommand.h"
#include "engine/scene/Template.h"
#include "engine/touch/Input.h"
#include "framework/base/ABTestManager.h"
#include "framework/base/Utils.h"
#include "framework/modules/ModuleManager.h"
#include "framework/panels/LoadingPanel.h"
#include "framework/panels/UICommon.h"

using namespace UICommon;

namespace {
bool Contains(const std::vector<std::string>& names, const std::string& name) {
    return std::find(names.begin(), names.end(), name) != names.end();
}

bool AnyShown(const std::vector<std::string>& names, const std::string& except = "") {
    return std::ranges::any_of(names, [&](const std::string& name) { return name != except && UIPanelManager::I().CheckPanelShow(name); });
}

std::logic_error Missing(const std::string& name) { return std::logic_error(name + "不存在"); }
}  // namespace

void UIPanelManager::InitCanvas(std::optional<struct SaveArea> saveArea, float screenHeight) {
    saveAreaData = saveArea;
    screenHeight_ = screenHeight;
    for (int i = 0; i < 4; ++i) {
        auto layer = static_cast<PanelLayer>(i);
        LayerNode(layer)->SetName("Canvas_" + std::string(TypeOf<PanelLayer>().EnumNameOf(i)));
    }
}

// ---- panels ----

void UIPanelManager::Push(const std::string& name) {
    if (Contains(panelStackBaseList, name)) panelStack.clear();
    if (!Contains(panelStack, name)) panelStack.push_back(name);
}

UIPanelBase* UIPanelManager::Live(const std::string& name) const {
    auto* panel = panelPair.Get(name);
    return panel ? panel->Get() : nullptr;
}

UIPanelBase* UIPanelManager::ShowLive(const std::string& name, const Args& args) {
    Push(name);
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
    UIPanelBase* panel = ShowPanel(name, args);
    if (panel && panel->layer != layer) {
        panel->layer = layer;
        panel->node->SetParent(LayerNode(layer), Node::Keep::LocalValues);
    }
    return panel;
}

UIPanelBase* UIPanelManager::Make(const std::string& name, const Template& from, const Args& args) {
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
    panelPair[name] = panel;
    panel->Show(args);
    return panel;
}

void UIPanelManager::HidePanel(const std::string& name, bool destroy, bool force) {
    UIPanelBase* panel = Live(name);
    if (!panel) return;
    panel->Hide(destroy, force);
    if (destroy) panelPair.erase(name);
    std::erase(panelStack, name);
    bool makesRoom = Contains(POPWINDOWS, name) && rewardPopQueue.empty() && !AnyShown(POPWINDOWS, name);
    if (makesRoom && !panelPopQueue.empty()) DequeuePanelPop();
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
    return panel && panel->node->IsActive();
}

void UIPanelManager::UpdateTexts() {
    auto panels = panelPair;
    for (auto& [name, panel] : panels)
        if (panel && panel->node->IsActive()) panel->UpdateTextForce();
}

// ---- the back key ----

void UIPanelManager::AddPanelStackBase(const std::string& name) {
    if (!Contains(panelStackBaseList, name)) panelStackBaseList.push_back(name);
}

void UIPanelManager::OnUpdate() {
    if (!panelPopQueue.empty() && !AnyShown(POPWINDOWS)) DequeuePanelPop();  // what it waited for has stepped aside
    if (!Session::Get<Input>().WasPressed("back")) return;
    while (!panelStack.empty()) {
        std::string top = panelStack.back();
        if (UIPanelBase* panel = Live(top); panel && panel->Escape()) return;
        std::erase(panelStack, top);
    }
}

bool UIPanelManager::AppResumeDecode(const std::vector<std::string>& ignored) const {
    return std::none_of(panelStack.begin(), panelStack.end(), [&](const std::string& name) {
        UIPanelBase* panel = Live(name);
        return panel && panel->layer == PanelLayer::top && panel->node->IsActiveInTree() && !Contains(ignored, name) &&
               name != TUTORIAL_PANEL.name;
    });
}

// ---- queues ----

void UIPanelManager::SetPopWindow(const std::string& name) {
    if (!Contains(POPWINDOWS, name)) POPWINDOWS.push_back(name);
}

// Its feature is leaving, so those of its kind that still wait would have nothing to show.
void UIPanelManager::RemovePopWindow(const std::string& name) {
    std::erase(POPWINDOWS, name);
    std::erase_if(panelPopQueue, [&](const PanelPopData& waiting) { return waiting.PanelName == name; });
}

void UIPanelManager::EnqueuePanelPop(const std::string& name, const Args& args) {
    panelPopQueue.push_back({name, args});
    if (!AnyShown(POPWINDOWS)) DequeuePanelPop();
}

void UIPanelManager::DequeuePanelPop() {
    PanelPopData next = std::move(panelPopQueue.front());
    panelPopQueue.pop_front();
    ShowPanel(next.PanelName, next.objs);
}

void UIPanelManager::EnqueueRewardPop(RewardPopData reward) {
    if (reward.para.IsNone()) reward.para = Utils::GetCount(reward.goods);
    rewardPopQueue.push_back(std::move(reward));
    if (!CheckPanelShow(REWARD_PANEL)) DequeueRewardPop();
}

void UIPanelManager::DequeueRewardPop() {
    if (rewardPopQueue.empty()) return;
    RewardPopData next = std::move(rewardPopQueue.front());
    rewardPopQueue.pop_front();
    ShowPanel(REWARD_PANEL, std::move(next));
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
        static constexpr EStoreType TABS[] = {EStoreType::None, EStoreType::None, EStoreType::Diamond,   EStoreType::Tip,
                                              EStoreType::Ap,   EStoreType::Coin, EStoreType::Furniture, EStoreType::None};
        ShowPanel(NEW_STORE_PANEL, TABS[static_cast<int>(type)], hidden, internal && !noBanner);
    } else if (type != StoreType::Ap || pureStore || ABTestManager::Hotel_RES()) {
        ShowPanel(PURE_STORE_PANEL, type, hidden, internal, noBanner);
    } else {
        ShowPanel(AP_GUIDE_PANEL, internal);
    }
}

void UIPanelManager::DecodeExit(bool showLevel) {
    ModuleManager::I().ModuleExit(ModuleType::Decode | ModuleType::Tavg | ModuleType::LvCommon);
    if (showLevel) ModuleManager::I().Notification(MSG_MAIN_PANEL_Open, MAIN_TAB_CASES, false);
}

void UIPanelManager::PropertyRefresh() { ModuleManager::I().Notification(MSG_PROFIT_REFRESH); }

// ---- the loading screen ----

void UIPanelManager::ShowLoading() {
    loadTweener.Kill();
    // Loading goes on without its screen, should that be missing.
    Guarded("the loading screen", [this] { static_cast<LoadingPanel*>(ShowPanel(LOADING_PANEL))->SetProcess(0); });
    loadingShow = true;
}

void UIPanelManager::SetLoadingProcess(float value) {
    auto* panel = static_cast<LoadingPanel*>(Live(LOADING_PANEL.name));
    if (loadingShow && panel) panel->SetProcess(value * 0.9f);  // the last tenth belongs to EndLoading
}

void UIPanelManager::EndLoading(Action<> completed) {
    loadingShow = false;
    auto* panel = static_cast<LoadingPanel*>(Live(LOADING_PANEL.name));
    if (!panel) return completed();
    loadTweener.Kill();
    loadTweener = Tween::Value(panel->GetProcess(), 1, 0.2f, {panel, [panel](float value) { panel->SetProcess(value); }})
                      .Ease(Ease::InOutSine)
                      .OnComplete({this, [this, completed] {
        Guarded("the end of loading", completed);
        if (!loadingShow) HidePanel(LOADING_PANEL, true);  // unless more is being loaded by now
    }});
}

// ---- the canvas ----

Vec2 UIPanelManager::RealCanvasSize() const { return Session::Get<Scene>().CanvasSize(); }
Node* UIPanelManager::LayerNode(PanelLayer layer) const { return &Session::Get<Scene>().On(layer); }
Node* UIPanelManager::CanvasRoot() const { return LayerNode(PanelLayer::overlay); }

Vec2 UIPanelManager::SaveArea() const {
    float unsafe = saveAreaData ? static_cast<float>(saveAreaData->top + saveAreaData->bottom) : 0;
    return {RealCanvasSize().x / RealCanvasSize().y * screenHeight_, screenHeight_ - unsafe};
}

float UIPanelManager::GetSafeAreaTop() {
    if (saveAreaData) tempTOP = std::max(saveAreaData->top / screenHeight_ * RealCanvasSize().y - 28, 0.0f);
    return tempTOP;
}

float UIPanelManager::GetSafeAreaBottom() {
    if (saveAreaData) tempBottom = saveAreaData->bottom / screenHeight_ * RealCanvasSize().y;
    return tempBottom;
}

Node* UIPanelManager::HotelHandleContent() {
    if (!hotelHandleCon) {
        hotelHandleCon = LayerNode(PanelLayer::top)->AddChild("HotelHandleParent");
        hotelHandleCon->SetAsFirst();
    }
    return hotelHandleCon.Get();
}

bool UIPanelManager::Visible(Node* topAnchor, Node* bottomAnchor) const {
    auto [low, high] = boundAnchors();
    return topAnchor->Position().y >= low.y && bottomAnchor->Position().y <= high.y;
}

void UIPanelManager::Shake(Ref<Node>& counter, Tween& running) {
    if (!counter) return;
    running.Kill();
    counter->SetScale(1);
    running = Tween::Scale(counter.Get(), 0.9f, 0.1f).Loops(2, Loop::yoyo);
}

// To look at a panel by itself. Whole numbers are given as such, and - is nothing.
PLAY_COMMAND("panel", "NAME [ARGUMENT...]", [](const PlayWords& words) {
    Args args;
    for (size_t i = 1; i < words.size(); ++i) {
        bool isNumber = !words[i].empty() && words[i].find_first_not_of("0123456789") == std::string::npos;
        args.Add(isNumber ? Value(std::stoi(words[i])) : words[i] == "-" ? Value() : Value(words[i]));
    }
    UIPanelManager::I().ShowPanel(words.at(0), args);
})

static std::vector<std::string> OpenPopUps() {
    std::vector<std::string> open;  // from the lowest
    for (PanelLayer layer : {PanelLayer::center, PanelLayer::top, PanelLayer::overlay})
        for (Node* node : UIPanelManager::I().LayerNode(layer)->Children())
            if (auto* panel = node->Get<UIPanelBase>(); panel && panel->IsShown() && panel->level == PanelLevel::popup)
                open.push_back(panel->PanelName());
    return open;
}
PLAY_COMMAND("expect popups", "[NAME...]", [](const PlayWords& words) {
    auto list = [](const auto& names) { return names.empty() ? "no pop-up" : fmt::format("{}", fmt::join(names, " ")); };
    if (list(OpenPopUps()) != list(words)) throw PlayFailure(list(words), list(OpenPopUps()));
})
PLAY_COMMAND("expect popup", "[NAME]", [](const PlayWords& words) {
    std::string topmost = OpenPopUps().empty() ? "" : OpenPopUps().back();
    if (topmost.empty() || (!words.empty() && words[0] != topmost))
        throw PlayFailure(words.empty() ? "a pop-up" : words[0], topmost.empty() ? "none" : topmost);
})
PLAY_COMMAND("hide panel", "NAME", [](const PlayWords& words) { UIPanelManager::I().HidePanel(words.at(0)); })
