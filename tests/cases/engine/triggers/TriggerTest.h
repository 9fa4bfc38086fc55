/*
 * Gives the trigger tests a running scene and a finger to touch it with. Open() builds the scene
 * from XML, puts the recording adapter and the Stage on it and starts the triggers; from then on
 * Stage passes frames and touches on to them. The touch helpers each let a frame pass, so their
 * effects can be checked right after the call. Open() replaces `scene`, `adapter` and `stage`, so
 * pointers and references taken before it must be fetched again.
 */
#pragma once
#include <gtest/gtest.h>

#include "RecordingAdapter.h"
#include "cases/engine/triggers/TriggerCtrl.h"
#include "engine/base/Json.h"
#include "engine/base/Session.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Template.h"
#include "engine/touch/Input.h"

namespace cases {

// Hands frames and touches to the triggers, as the controller of a case does.
class Stage : public Component, public PressHandler, public DragHandler {
public:
    TriggerCtrl triggers;
    void EachFrame() override { triggers.OnUpdate(); }
    void OnPress(const TouchEvent& touch) override { triggers.OnPointerDown(touch); }
    void OnRelease(const TouchEvent& touch) override { triggers.OnPointerUp(touch); }
    void OnBeginDrag(const TouchEvent& touch) override { triggers.OnBeginDrag(touch); }
    void OnDrag(const TouchEvent& touch) override { triggers.OnDrag(touch); }
    void OnEndDrag(const TouchEvent& touch) override { triggers.OnEndDrag(touch); }
    FIELDS(Stage)
};

// A scene from its XML with a player in front of it.
class TriggerTest : public testing::Test {
protected:
    explicit TriggerTest(SessionOptions options = {.testClock = true}) : session(options) {}

    // The template is added again only if the XML differs from the last one, which is remembered
    // in `open` for Reopen(). The adapter must be there before Init, which is given it together
    // with the saved data.
    void Open(const std::string& xml, const std::vector<DecodeClipData>& saved = {}, DecodeLevelBase* script = nullptr) {
        if (scene) scene->Destroy();
        if (xml != open) Session::Get<Templates>().Add("scene", open = xml);
        scene = Session::Get<Templates>().Get("scene").Make(&Session::Get<Scene>().On(Layer::center));
        adapter = scene->Add<RecordingAdapter>();
        stage = scene->Add<Stage>();
        stage->triggers.Init(script, adapter, saved);
        if (script) script->Init(adapter);
    }
    // As after a restart of the game.
    void Reopen() { Open(open, stage->triggers.GetCurrentClipDatas()); }

    // Throws with the name in the message, so a misspelt one ends the test instead of leading to a
    // null pointer.
    JqTrigger& At(const std::string& name) {
        Node* found = scene->FindBelow(name);
        if (!found || !found->Get<JqTrigger>()) throw std::logic_error("no trigger " + name);
        return *found->Get<JqTrigger>();
    }
    Vec2 Place(const std::string& name) { return At(name).GetPicCenterWorldPosition(); }
    void Steps(int count = 1) {
        while (count-- > 0) session.Step();
    }
    // Rounds to the nearest frame: 0.9 s are 54 frames.
    void Wait(float seconds) { Steps(static_cast<int>(seconds * 60 + 0.5f)); }
    void Press(Vec2 point, int finger = 0) { input.Press(finger, point), Steps(); }
    void MoveTo(Vec2 point, int finger = 0) { input.MoveTo(finger, point), Steps(); }
    void Release(int finger = 0) { input.Release(finger), Steps(); }
    void Tap(const std::string& name) { Press(Place(name)), Release(); }
    // Goes there in five moves, a frame each, and leaves the finger down; the caller must release
    // it.
    void Drag(const std::string& name, Vec2 by) {
        Vec2 from = Place(name);
        Press(from);
        for (int i = 1; i <= 5; ++i) MoveTo(from + by * (i / 5.0f));
    }

    Session session;
    // Must stay below `session`: members are initialised in their order, and this one asks the
    // session for its input.
    Input& input = Session::Get<Input>();
    std::string open;
    Node* scene = nullptr;
    RecordingAdapter* adapter = nullptr;
    Stage* stage = nullptr;
};

}  // namespace cases
