#pragma once
#include <array>
#include <deque>
#include <optional>
#include <string>
#include <vector>

#include "engine/base/OrderedMap.h"
#include "engine/base/Signal.h"
#include "framework/base/Goods.h"
#include "framework/base/Manager.h"
#include "framework/base/ModuleType.h"
#include "framework/panels/UIPanelBase.h"

class Template;

enum class TipsMode { normal, decode, service, bottom };

// The heights of the screen's unsafe bands, in its own pixels, as the native library tells them.
struct SaveArea {
    int top = 0, bottom = 0;
    FIELDS(SaveArea, top, bottom)
};

// A reward waiting for its pop-up.
struct RewardPopData {
    IncentiveType type = IncentiveType::none;
    GoodsEnum goods = GoodsEnum::none;
    Value para;  // the amount or the content
    OrderedMap<LevelRewardType, int> levelReward;
    Action<> callBack;
    float botOffY = 0;
};

// Opens and closes every screen by its name, carries their messages, and knows the canvas. Panels stay alive while hidden,
// until they are hidden with destroy.
class UIPanelManager : public ManagerOf<UIPanelManager> {
public:
    void Init() override {}
    // With what the phone says of its edges; the canvas may have grown since.
    void InitCanvas(std::optional<struct SaveArea> saveArea, float screenHeight);

    // ---- panels ----
    // Raises when the panel has no template.
    template <class... A>
    UIPanelBase* ShowPanel(const Panel<A...>& panel, doors::Declared<A>... values) {
        Args args = panel.Write(std::move(values)...);
        return panel.provider ? ShowPanel(*panel.provider, panel.name, args) : ShowPanel(panel.name, args);
    }
    void HidePanel(const AnyPanel& panel, bool destroy = false, bool force = false) { HidePanel(panel.name, destroy, force); }
    bool CheckPanelShow(const AnyPanel& panel) const { return CheckPanelShow(panel.name); }
    // To the live panel, shown or hidden. Without one nothing happens.
    template <class... A>
    void Notification(const PanelMessage<void(A...)>& message, doors::Declared<A>... values) {
        Notification(message.panel, message.id, message.Write(std::move(values)...));
    }
    template <class R, class... A>
    R NotificationFunc(const PanelMessage<R(A...)>& query, doors::Declared<A>... values) {
        return doors::Unpack<R>(NotificationFunc(query.panel, query.id, query.Write(std::move(values)...)));
    }

    // ---- the same by name and number, for what is known only as the game runs ----
    UIPanelBase* ShowPanel(const std::string& name, const Args& args = {});
    UIPanelBase* ShowPanel(ModuleType module, const std::string& name, const Args& args = {});
    UIPanelBase* ShowPanel(PanelLayer layer, const std::string& name, const Args& args = {});
    void HidePanel(const std::string& name, bool destroy = false, bool force = false);
    void Notification(const std::string& name, int id, const Args& args = {});
    Value NotificationFunc(const std::string& name, int id, const Args& args = {});
    bool CheckPanelShow(const std::string& name) const;
    UIPanelBase* Live(const std::string& name) const;
    void UpdateTexts();  // of every active panel, after a change of language

    // ---- the back key ----
    void AddPanelStackBase(const std::string& name);  // showing one clears the stack
    void OnUpdate() override;
    const std::vector<std::string>& Stack() const { return panelStack; }
    // False while a pop-up that isn't among the ignored ones covers the case that the player comes back to.
    bool AppResumeDecode(const std::vector<std::string>& ignored) const;

    // ---- queues: one pop-up at a time ----
    void SetPopWindow(const std::string& name);
    void RemovePopWindow(const std::string& name);
    void EnqueuePanelPop(const std::string& name, const Args& args = {});
    template <class... A>
    void EnqueuePanelPop(const Panel<A...>& panel, doors::Declared<A>... values) {
        EnqueuePanelPop(panel.name, panel.Write(std::move(values)...));
    }
    bool PopQueueIsClear() const { return panelPopQueue.empty(); }
    void EnqueueRewardPop(RewardPopData reward);
    void DequeueRewardPop();

    // ---- ways to well-known panels ----
    void ShowTips(const std::string& text, TipsMode mode = TipsMode::normal, ModuleType module = ModuleType::All);
    void ShowTipsReward(Value flight);
    void ShowTipsRewards(Value flights);
    void HideTipsReward();
    void ShowStorePanel(StoreType type, bool popUp, bool internal, Action<> hidden = {}, bool noBanner = false, bool pureStore = false);
    void DecodeExit(bool showLevel);
    void PropertyRefresh();

    // ---- the loading screen ----
    void ShowLoading();
    void SetLoadingProcess(float value);
    void EndLoading(Action<> completed = {});

    // ---- the canvas ----
    static constexpr Vec2 StandardSize{1080, 1920};  // that screens are designed for
    Vec2 RealCanvasSize() const;
    float ScreenHeight() const { return screenHeight_; }  // in its own pixels
    Vec2 CanvasScale() const { return {1, 1}; }
    Vec2 SaveArea() const;  // what is safe of the screen, in its own pixels
    float GetSafeAreaTop();
    float GetSafeAreaBottom();
    // The hub's lower bar, which the screens inside the hub leave free.
    float MAIN_BOTTOM_HEIGHT() { return 158 + GetSafeAreaBottom(); }
    Node* CanvasRoot() const;
    // The lower left and the upper right corner of what is seen.
    std::array<Vec2, 2> boundAnchors() const { return {Vec2{}, RealCanvasSize()}; }
    Node* LayerNode(PanelLayer layer) const;
    Node* HotelHandleContent();
    bool Visible(Node* topAnchor, Node* bottomAnchor) const;
    float FixRectWithCanvas(float value) const { return value; }
    float FixRectWithHotel(float value) const { return value * hotelScale; }
    float hotelScale = 1;

    // The hub's counters, which rewards fly to.
    Ref<Node> CoinContainer, APContainer, StarContainer, DiamondContainer;
    void CoinContainerShake() { Shake(CoinContainer, coinTweener); }
    void StarContainerShake() { Shake(StarContainer, starTweener); }

    // A scene or pop-up was shown or hidden: name, level, shown.
    Signal<const std::string&, PanelLevel, bool> onDepth;

private:
    struct PanelPopData {
        std::string PanelName;
        Args objs;
    };
    UIPanelBase* ShowLive(const std::string& name, const Args& args);
    UIPanelBase* Make(const std::string& name, const Template& from, const Args& args);
    void Push(const std::string& name);
    void DequeuePanelPop();
    static void Shake(Ref<Node>& counter, Tween& running);

    OrderedMap<std::string, Ref<UIPanelBase>> panelPair;
    std::vector<std::string> panelStack, panelStackBaseList, POPWINDOWS;
    std::deque<PanelPopData> panelPopQueue;
    std::deque<RewardPopData> rewardPopQueue;
    Ref<Node> hotelHandleCon;
    Tween coinTweener, starTweener, loadTweener;
    bool loadingShow = false;

    std::optional<struct SaveArea> saveAreaData;
    float screenHeight_ = 1920;
    float tempTOP = -1, tempBottom = -1;
};

inline UIPanelManager& Panels() { return UIPanelManager::I(); }
