#pragma once
#include <gtest/gtest.h>

#include "cases/engine/panel/CasePanels.h"
#include "cases/engine/panel/DecodeCtrl.h"
#include "cases/engine/panel/DecodePanel.h"
#include "cases/engine/records/UICommon.h"
#include "cases/engine/triggers/JqTrigger.h"
#include "engine/assets/Catalogue.h"
#include "engine/base/MainQueue.h"
#include "engine/base/Session.h"
#include "engine/draw/Renderer.h"
#include "engine/store/Store.h"
#include "engine/touch/Input.h"
#include "framework/modules/StartUp.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/PropertyManager.h"
#include "framework/player/TutorialManager.h"
#include "helpers/Eventually.h"
#include "helpers/LoggedErrors.h"
#include "helpers/TestFolder.h"
#include "platform/language/I18n.h"

namespace cases {

// The game with nothing but cases in it, and a player's finger.
class CaseTest : public testing::Test {
protected:
    void SetUp() override { Start(); }
    void TearDown() override {
        End();
        EXPECT_EQ(errors.lines, std::vector<std::string>{});
    }

    // ---- the game ----
    void Start() {
        session.emplace(SessionOptions{.contentFolder = "build/content", .saveFile = folder / "save", .testClock = true, .silent = true});
        if (Session::Get<Catalogue>().All().empty()) FAIL() << "build/content is empty: run the content builder first";
        Session::Get<Store>();  // made first, so that it ends last
        I18n::Init(SystemLanguageExtend::English);
        TutorialManager::Init();
        PropertyManager::Init();
        StartUp::RegisterModules();
    }
    void End() { session.reset(); }
    // Ends the game as a player does, or as a phone does that needs its memory.
    void StartAgain(bool killed = false) {
        if (killed) Session::Get<Store>().Abandon();
        End();
        Start();
    }

    void Open(const std::string& key) {
        StartUp::OpenCase(key);
        Arrive();
    }
    // The scene is there, and its goal was read.
    void Arrive() {
        WaitFor([this] { return InARoom() && !Scene()->pause; });
        UIPanelBase* goal = UIPanelManager::I().Live(UICommon::DECODE_TARGET_DETAIL_PANEL.name);
        if (goal && goal->IsShown()) goal->Escape();
    }
    // Where a case begins with its map, the first room is chosen.
    bool InARoom() {
        if (!Scene() && UIPanelManager::I().CheckPanelShow(UICommon::DECODE_SUBLEVEL_PANEL)) {
            UIPanelManager::I().HidePanel(UICommon::DECODE_SUBLEVEL_PANEL);
            UIPanelManager::I().Notification(DecodePanel_switchLevelInvoke, 0);
        }
        return Scene();
    }
    cases::DecodePanel& Panel() { return *static_cast<cases::DecodePanel*>(UIPanelManager::I().Live("DecodePanel")); }
    cases::DecodeCtrl* Scene() { return Panel().Scene().Get(); }
    JqTrigger& Thing(int id) { return *Scene()->GetJqTriggerByID(id); }
    Node& Detective() { return *Scene()->PlayerCtrl->node; }

    // ---- time ----
    // Thrown out of whatever the player is doing, that many frames from now.
    struct Interrupted {};
    int interruptIn = -1;
    void Frame() {
        if (interruptIn == 0) {
            interruptIn = -1;
            throw Interrupted();
        }
        if (interruptIn > 0) --interruptIn;
        AwaitAnswers();
        session->Step();
    }
    void Frames(int count) {
        while (count--) Frame();
    }
    void Seconds(float seconds) { Frames(static_cast<int>(std::lround(seconds * 60))); }
    // At most that many seconds.
    template <class F>
    bool WaitFor(F come, float most = 20) {
        for (int i = 0; i < most * 60; ++i) {
            if (come()) return true;
            Frame();
        }
        ADD_FAILURE() << "It didn't come";
        return false;
    }

    // ---- the finger ----
    Input& FingerFor(Vec2 point) {
        Input& input = Session::Get<Input>();
        while (input.IsSecondTap(point)) Frame();
        return input;
    }
    void Tap(Vec2 point) {
        Input& input = FingerFor(point);
        input.Press(0, point);
        Frames(2);
        input.Release(0);
        Frames(2);
    }
    void Tap(int id) { Tap(Thing(id).GetPicCenterWorldPosition()); }
    // He goes there, and its close-up opens.
    void LookAt(int thing) {
        Tap(thing);
        WaitFor([&] { return Thing(thing).focusTrigger->node->IsActiveInTree(); });
        Seconds(0.5f);
    }
    // In the test case.
    void TakeKey() {
        LookAt(3);
        Tap(11);
        Seconds(1);
    }
    // Taps through the talk that is about to open.
    void HearOut(int lines) {
        WaitFor([this] {
            Node* talk = Panel().node->FindBelow("DialogCtrl");
            return talk && talk->IsActive() && !Panel().ctrlFadeImg->node->IsActive();
        });
        while (lines--) Tap(Scene()->ctrlRect->Position());
    }
    void Drag(Vec2 from, Vec2 to) {
        Input& input = FingerFor(from);
        input.Press(0, from);
        Frames(2);
        for (int i = 1; i <= 10; ++i) {
            input.MoveTo(0, Lerp(from, to, i / 10.0f));
            Frames(1);
        }
        input.Release(0);
        Frames(2);
    }

    // For whoever wants to see it: CASE_PICTURES=/tmp/ build/check/cases_engine_panel_tests
    void Picture(const std::string& name) {
        if (const char* folder = std::getenv("CASE_PICTURES")) Session::Get<Renderer>().SavePicture(folder + name + ".png", 540);
    }

    TestFolder folder;
    std::optional<Session> session;
    LoggedErrors errors;
};

}  // namespace cases
