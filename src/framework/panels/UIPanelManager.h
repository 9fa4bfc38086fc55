#pragma once
#include <string>
#include <vector>

#include "engine/base/OrderedMap.h"
#include "engine/base/Signal.h"
#include "framework/base/Manager.h"
#include "framework/base/ModuleType.h"
#include "framework/panels/BackKeyStack.h"
#include "framework/panels/HubCounters.h"
#include "framework/panels/PanelCanvas.h"
#include "framework/panels/PopUpQueue.h"
#include "framework/panels/UIPanelBase.h"

class Template;

enum class TipsMode { normal, decode, service, bottom };

// Opens and closes every screen by its name, and carries their messages. Panels stay alive while hidden, until they are hidden
// with destroy. It is also the door to the canvas that they lie on, and to the hub's counters.
class UIPanelManager : public ManagerOf<UIPanelManager>, public PanelCanvas, public HubCounters {
public:
    void Init() override {}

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

    void OnUpdate() override;

    // ---- the back key ----
    void AddPanelStackBase(const std::string& name) { panelStack.AddBase(name); }  // showing one clears the stack
    const std::vector<std::string>& Stack() const { return panelStack.Names(); }
    // False while a pop-up that isn't among the ignored ones covers the case that the player comes back to.
    bool AppResumeDecode(const std::vector<std::string>& ignored) const;

    // ---- pop-ups that open unasked, one at a time ----
    void SetPopWindow(const std::string& name) { popUps.SetPopWindow(name); }
    void RemovePopWindow(const std::string& name) { popUps.RemovePopWindow(name); }
    void EnqueuePanelPop(const std::string& name, const Args& args = {}) { popUps.Enqueue(name, args); }
    template <class... A>
    void EnqueuePanelPop(const Panel<A...>& panel, doors::Declared<A>... values) {
        EnqueuePanelPop(panel.name, panel.Write(std::move(values)...));
    }
    bool PopQueueIsClear() const { return popUps.IsClear(); }
    bool PopWindowShown(const std::string& except) const { return popUps.AnyShown(except); }
    void EnqueueRewardPop(RewardPopData reward) { popUps.EnqueueReward(std::move(reward)); }
    void DequeueRewardPop() { popUps.DequeueReward(); }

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

    // A scene or pop-up was shown or hidden: name, level, shown.
    Signal<const std::string&, PanelLevel, bool> onDepth;

private:
    UIPanelBase* ShowLive(const std::string& name, const Args& args);
    UIPanelBase* Make(const std::string& name, const Template& from, const Args& args);

    OrderedMap<std::string, Ref<UIPanelBase>> panelPair;
    BackKeyStack panelStack;
    PopUpQueue popUps;
};

inline UIPanelManager& Panels() { return UIPanelManager::I(); }
