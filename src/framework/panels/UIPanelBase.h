#pragma once
#include "doors/Receiver.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Node.h"
#include "engine/scene/Scene.h"
#include "framework/base/Value.h"

using PanelLayer = Layer;
enum class PanelLevel { none, scene, toggle, popup };  // its role in the analytics of screen depth
ENUM_NAMES(PanelLevel, none, scene, toggle, popup)
enum class PanelActionType { enter, quit };

// Base of every screen and pop-up. UIPanelManager makes it from its template, shows and hides it; it stays alive while
// hidden and goes on receiving messages. See docs/panels.md.
class UIPanelBase : public Component, protected Receiver<PanelMessage> {
public:
    PanelLayer layer = PanelLayer::top;
    PanelLevel level = PanelLevel::none;
    Optional<Node> TweenTarget;  // what the panel's own animations move or scale

    // ---- what a panel overrides ----
    virtual void OnAwake() {}   // it was made: says with On what it does on each message
    virtual void OnStart() {}   // once, before its first frame and so after its first Show: wires its buttons
    virtual void OnUpdate() {}  // each frame, from the end of its enter animation until it is hidden
    virtual void EnterAnimation() { OnAnimationCompleted(PanelActionType::enter, false); }
    virtual void QuitAnimation(bool destroy, bool force) { OnAnimationCompleted(PanelActionType::quit, destroy); }
    virtual void OnAnimationCompleted(PanelActionType type, bool destroy);
    virtual void DestroyThis(bool destroy);
    virtual void InitLayout();                    // fills its layer
    virtual void Initialized() {}                 // once, before its first Show
    virtual void UpdatePanel() { UpdateText(); }  // fills itself, on every Show
    virtual void UpdateText() {}                  // sets its texts; also when the language changes
    virtual void OnHide() {}                      // the quit animation is over
    virtual void EventDepth(bool showOrHide);
    virtual void UpdateTextForce() { UpdateText(); }
    virtual void Show(const Args& args);     // a panel reads its arguments, then calls this
    virtual bool Escape() { return false; }  // true: it has dealt with the back key
    virtual void Invoke(int id, const Args& args) { Hear(id, args); }
    virtual Value InvokeFunc(int id, const Args& args) { return Answer(id, args); }

    void Hide(bool destroy, bool force);

    const std::string& PanelName() const { return panelName_.empty() ? node->Name() : panelName_; }
    void SetPanelName(std::string name) { panelName_ = std::move(name); }
    bool IsShown() const { return isShow; }

    void Woken() override { OnAwake(); }
    void Started() override { OnStart(); }
    void EachFrame() override;

    FIELDS(UIPanelBase, layer, level, TweenTarget)

protected:
    void HideThis(bool destroy = false);  // as UIPanelManager does it
    // Of screens with a bar at their upper edge: puts it below the phone's camera, and what follows below the bar.
    void PlaceTopBar(Node& bar, Node* below = nullptr);
    // The enter animation of nearly every pop-up: TweenTarget grows from half its size.
    void EnterByScale();

    bool isHide = false, isShow = false;
    Tween Tweener_;

private:
    void TellOfChange();

    std::string panelName_;
    bool if_update = false;
};
