#include <gtest/gtest.h>

#include "engine/base/Random.h"
#include "engine/base/Session.h"
#include "engine/scene/Template.h"
#include "engine/touch/Input.h"
#include "framework/base/ABTestManager.h"
#include "framework/modules/ModuleManager.h"
#include "framework/panels/UIPanelManager.h"

// Tells what happens to it; "Stay" in its name makes it answer the back key.
class TellingPanel : public UIPanelBase {
public:
    static inline std::string story;  // what all panels told, in order
    void Tell(const std::string& what) { story += PanelName() + "." + what + " "; }

    void OnStart() override { Tell("start"); }
    void OnUpdate() override { Tell("tick"); }
    void UpdateText() override { Tell("text"); }
    void OnHide() override { Tell("hidden"); }
    bool Escape() override { return PanelName().find("Stay") != std::string::npos; }
    void Show(const Args& args) override {
        shown = args;
        UIPanelBase::Show(args);
    }
    void EnterAnimation() override { EnterByScale(); }
    Args shown;

    FIELDS(TellingPanel)
};
COMPONENT(TellingPanel)

namespace {

class PanelTest : public testing::Test {
protected:
    void SetUp() override {
        for (const char* name : {"A", "B", "StayPanel", "MainPanel", "SignInPanel", "SignInTwoPanel", "RewardPanel", "APGuidePanel", "PureStorePanel", "TipsPanel"})
            Session::Get<Templates>().Add(std::string("UIPanel/") + name, R"(<TellingPanel level="popup" TweenTarget="body"><Node name="body"/></TellingPanel>)");
        TellingPanel::story.clear();
    }
    std::string Told() { return std::exchange(TellingPanel::story, ""); }
    void Frames(int count) {
        while (count--) session.Step();
    }
    void Back() {
        Session::Get<Input>().Key("back");
        session.Step();
    }
    TellingPanel* Live(const char* name) { return static_cast<TellingPanel*>(panels.Live(name)); }

    Session session{{.testClock = true}};
    UIPanelManager& panels = UIPanelManager::I();
};

TEST_F(PanelTest, LivesThroughItsHooksInOrder) {
    int shownEvents = 0, hiddenEvents = 0;
    panels.onDepth.Add({&panels, [&](const std::string&, PanelLevel, bool shown) { ++(shown ? shownEvents : hiddenEvents); }});
    panels.ShowPanel("A");
    EXPECT_EQ(Told(), "A.text ");
    Frames(10);
    EXPECT_EQ(Told(), "A.start ");
    panels.ShowPanel("A");  // a refresh, without another enter animation
    EXPECT_EQ(Told(), "A.text ");
    Frames(15);
    EXPECT_NE(Told().find("A.tick"), std::string::npos);

    panels.HidePanel("A");
    EXPECT_EQ(Told(), "A.hidden ");
    Frames(3);
    EXPECT_EQ(Told(), "");
    EXPECT_TRUE(panels.Live("A"));
    EXPECT_FALSE(panels.CheckPanelShow("A"));
    panels.ShowPanel("A");
    panels.HidePanel("A", true);
    EXPECT_FALSE(panels.Live("A"));
    EXPECT_EQ(shownEvents, 3);
    EXPECT_EQ(hiddenEvents, 2);
    Frames(30);
}

TEST_F(PanelTest, MissingTemplatesRaiseWithTheirName) {
    try {
        panels.ShowPanel("Nowhere");
        FAIL();
    } catch (const std::logic_error& error) {
        EXPECT_STREQ(error.what(), "Nowhere不存在");
    }
    panels.Notification("Nowhere", 1);
    EXPECT_TRUE(panels.NotificationFunc("Nowhere", 1).IsNone());
}

TEST_F(PanelTest, TheBackKeyWalksTheStackFromTheTop) {
    panels.AddPanelStackBase("MainPanel");
    session.Each(Phase::Frame, {&panels, [this] { panels.OnUpdate(); }});
    panels.ShowPanel("A");
    panels.ShowPanel("B");
    panels.ShowPanel("MainPanel");
    panels.ShowPanel("StayPanel");
    panels.ShowPanel("A");
    panels.ShowPanel("StayPanel");
    EXPECT_EQ(panels.Stack(), (std::vector<std::string>{"MainPanel", "StayPanel", "A"}));
    Back();
    EXPECT_EQ(panels.Stack(), (std::vector<std::string>{"MainPanel", "StayPanel"}));
    EXPECT_TRUE(panels.CheckPanelShow("A"));
}

TEST_F(PanelTest, PopUpsWaitForEachOther) {
    panels.SetPopWindow("SignInPanel");
    panels.SetPopWindow("SignInTwoPanel");
    panels.EnqueuePanelPop("SignInPanel");
    panels.EnqueuePanelPop("SignInTwoPanel", {7});
    EXPECT_FALSE(panels.CheckPanelShow("SignInTwoPanel"));
    panels.HidePanel("SignInPanel");
    EXPECT_EQ(Live("SignInTwoPanel")->shown.Get<int>(0), 7);
    EXPECT_TRUE(panels.PopQueueIsClear());

    panels.EnqueueRewardPop({.type = IncentiveType::ap, .goods = GoodsEnum::ap_30});
    panels.EnqueueRewardPop({.type = IncentiveType::coin, .goods = GoodsEnum::coins_1});
    EXPECT_EQ(Live("RewardPanel")->shown.Get<RewardPopData>(0).para.As<int>(), 30);
    panels.HidePanel("RewardPanel");
    panels.DequeueRewardPop();
    EXPECT_EQ(Live("RewardPanel")->shown.Get<RewardPopData>(0).para.As<int>(), 2400);
}

// Fifty panels, shown and hidden in any order, some from inside another's Show, some while they are still leaving. A plain
// list of names plays the rules beside the real thing.
struct BusyPanel : TellingPanel {
    std::string alsoShows;
    void UpdatePanel() override {
        if (!alsoShows.empty()) UIPanelManager::I().ShowPanel(std::exchange(alsoShows, ""));
    }
    void QuitAnimation(bool destroy, bool force) override {
        if (force) return UIPanelBase::QuitAnimation(destroy, force);
        Tweener_ = Tween::Delay(this, 0.1f).OnComplete({this, [this, destroy] { UIPanelBase::QuitAnimation(destroy, false); }});
    }
    FIELDS(BusyPanel)
};
COMPONENT(BusyPanel)

TEST_F(PanelTest, FiftyPanelsInAnyOrderKeepTheRules) {
    auto& random = Session::Get<Random>();
    std::vector<std::string> names, stack;
    for (int i = 0; i < 50; ++i) {
        names.push_back("Busy" + std::to_string(i));
        Session::Get<Templates>().Add("UIPanel/" + names.back(), R"(<BusyPanel TweenTarget="body"><Node name="body"/></BusyPanel>)");
    }
    panels.AddPanelStackBase("Busy0");
    auto shown = [&](const std::string& name) {
        if (name == "Busy0") stack.clear();
        if (std::find(stack.begin(), stack.end(), name) == stack.end()) stack.push_back(name);
    };
    for (int step = 0; step < 3000; ++step) {
        std::string name = names[random.Range(0, 50)], other = names[random.Range(0, 50)];
        switch (random.Range(0, 4)) {
            case 0:
                if (auto* panel = static_cast<BusyPanel*>(panels.Live(name)); panel && name != other) {
                    panel->alsoShows = other;
                    shown(name);
                    shown(other);
                    panels.ShowPanel(name);
                    break;
                }
                [[fallthrough]];
            case 1:
                shown(name);
                panels.ShowPanel(name);
                EXPECT_EQ(panels.LayerNode(PanelLayer::top)->Children().back(), panels.Live(name)->node);
                break;
            case 2:
                if (!panels.Live(name)) break;
                std::erase(stack, name);
                panels.HidePanel(name, random.Range(0, 2), random.Range(0, 2));
                EXPECT_FALSE(panels.Live(name) && panels.Live(name)->IsShown());
                break;
            default: Frames(random.Range(0, 12));
        }
        ASSERT_EQ(panels.Stack(), stack) << "step " << step;
    }
    Frames(30);
    for (auto& name : names)
        if (auto* panel = panels.Live(name)) EXPECT_EQ(panel->node->IsActive(), panel->IsShown()) << name;
}

TEST_F(PanelTest, TheEnergyShortcutIsForVariantAOnly) {
    panels.ShowStorePanel(StoreType::Ap, true, true);
    EXPECT_TRUE(panels.CheckPanelShow("APGuidePanel"));
    ABTestManager::SetVariant(ABType_RES::B);
    panels.ShowStorePanel(StoreType::Ap, true, true, {}, true);
    EXPECT_EQ(Live("PureStorePanel")->shown.Get<StoreType>(0), StoreType::Ap);
    EXPECT_TRUE(Live("PureStorePanel")->shown.Get<bool>(3));
}

TEST_F(PanelTest, TipsBelongToTheForeground) {
    panels.ShowTips("no", TipsMode::normal, ModuleType::Hotel);
    EXPECT_FALSE(panels.Live("TipsPanel"));
    panels.ShowTips("yes");
    EXPECT_EQ(Live("TipsPanel")->shown.Get<std::string>(0), "yes");
}

TEST_F(PanelTest, TheLoadingScreenGoesWhenNothingIsLoadedAnyMore) {
    Session::Get<Templates>().Add("UIPanel/LoadingPanel", R"(<LoadingPanel><Node name="spotLightRect"/><Image name="fillImg"/></LoadingPanel>)");
    panels.ShowLoading();
    panels.EndLoading({&panels, [] { throw std::runtime_error("the next screen is broken"); }});
    Frames(20);
    EXPECT_FALSE(panels.Live("LoadingPanel"));

    panels.ShowLoading();
    panels.EndLoading({&panels, [&] { panels.ShowLoading(); }});
    Frames(20);
    EXPECT_TRUE(panels.CheckPanelShow("LoadingPanel"));
}

TEST_F(PanelTest, InsetsFollowThePhone) {
    EXPECT_EQ(panels.GetSafeAreaTop(), -1);
    Session::Get<Scene>().SetWindowShape(1080, 2400);
    panels.InitCanvas(SaveArea{128, 60}, 2400);
    EXPECT_FLOAT_EQ(panels.GetSafeAreaTop(), 100);
    EXPECT_FLOAT_EQ(panels.GetSafeAreaBottom(), 60);
    EXPECT_FLOAT_EQ(panels.MAIN_BOTTOM_HEIGHT(), 218);
    EXPECT_EQ(panels.SaveArea(), (Vec2{1080, 2212}));
    EXPECT_EQ(panels.RealCanvasSize(), (Vec2{1080, 2400}));
    panels.InitCanvas(SaveArea{0, 0}, 2400);
    EXPECT_FLOAT_EQ(panels.GetSafeAreaTop(), 0) << "bars never rise over the edge";
}

}  // namespace
