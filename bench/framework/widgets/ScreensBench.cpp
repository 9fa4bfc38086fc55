#include <benchmark/benchmark.h>

#include "engine/base/Session.h"
#include "engine/draw/Image.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Template.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/widgets/RecycleScrollRect.h"

struct BenchPanel : UIPanelBase {
    FIELDS(BenchPanel)
};
COMPONENT(BenchPanel)

struct BenchRow : IItemEntity {
    FIELDS(BenchRow)
};

struct BenchList : Object, ItemManager {
    Node* cell = Session::Get<Scene>().On(Layer::top).AddChild("cell");
    const Node* Prefab() override { return cell; }
    Args GetEntityParams(int) override { return {}; }
};

// What showing and hiding a panel costs beyond its template: the stack, the hooks, the analytics of depth.
static void ShowAndHidePanel(benchmark::State& state) {
    Session session({.testClock = true, .silent = true});
    Session::Get<Templates>().Add("UIPanel/BenchPanel", R"(<BenchPanel level="popup"/>)");
    UIPanelManager& panels = UIPanelManager::I();
    for (auto _ : state) {
        panels.ShowPanel("BenchPanel");
        panels.HidePanel("BenchPanel");
    }
}
BENCHMARK(ShowAndHidePanel)->Unit(benchmark::kMillisecond);

// The same for one that is made and registered first, and destroyed after.
static void MakeAndDestroyPanel(benchmark::State& state) {
    Session session({.testClock = true, .silent = true});
    Session::Get<Templates>().Add("UIPanel/BenchPanel", R"(<BenchPanel level="popup"/>)");
    UIPanelManager& panels = UIPanelManager::I();
    for (auto _ : state) {
        panels.ShowPanel("BenchPanel");
        panels.HidePanel("BenchPanel", true);
        session.Step();
    }
}
BENCHMARK(MakeAndDestroyPanel)->Unit(benchmark::kMillisecond);

// A frame of a list of 5,000 items that is being scrolled: only the visible cells are there.
static void ScrollLongList(benchmark::State& state) {
    Session session({.testClock = true, .silent = true});
    Node& top = Session::Get<Scene>().On(Layer::top);
    Node* view = top.AddChild("view");
    view->SetSize({1000, 1600});
    Node* content = view->AddChild("content");
    content->SetWidth(1000);
    BenchList owner;
    owner.cell->Add<BenchRow>();
    owner.cell->Add<Image>();
    auto* list = view->Add<RecycleScrollRect>();
    list->content = content;
    list->Init(&owner, {.count = 5000, .cellSize = {1000, 130}, .spacing = {0, 10}});
    list->FocusItem(0);
    for (auto _ : state) {
        content->SetPosition(content->Position() + Vec2{0, 97});
        session.Step();
    }
    state.counters["cells"] = static_cast<double>(list->EntityPair().size());
}
BENCHMARK(ScrollLongList)->Unit(benchmark::kMillisecond)->Iterations(5000);
