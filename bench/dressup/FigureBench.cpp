/*
 * Changes the tops of two figures and measures the time of a change and the heap that many changes
 * leave occupied. Fitting owns the session, both figures and a single outfit that they share. Each
 * change goes through Next, which puts the next top into that outfit, and then asks for the
 * skeleton's mesh.
 */
#include <benchmark/benchmark.h>
#include <malloc.h>

#include "dressup/figure/SpawnSkinMgr.h"
#include "dressup/figure/StoreFigure.h"
#include "dressup/outfit/SkinStoreManager.h"
#include "dressup/outfit/SkinStoreResources.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Template.h"

namespace dressup {
namespace {

// A figure of the cases and one of the dressing room, each in another top every time.
class Fitting {
public:
    Fitting() { large_.SetGender(Gender::woman); }
    void DressWalker() {
        SpawnSkinMgr::Replace(walker_, Gender::woman, Next());
        walker_.CurrentMesh();  // which repacks it
    }
    void TryOn() {
        large_.UpdatePlayerSkin(Next());
        large_.node->GetInTree<Skeleton>()->CurrentMesh();
    }

private:
    // Goes round the tops, of which there must be at least one for the modulo. The turn is shared:
    // with four tops and alternating calls, the walker gets tops 0 and 2 and the large figure 1
    // and 3. The returned reference shows the next top after the next call.
    const SkinDic& Next() {
        outfit_[ShopPart::shenti] = tops_[turn_++ % tops_.size()]->skinName;
        return outfit_;
    }

    // Must stay the first member: those below are initialised in this order and already use the
    // session.
    Session session_{{.contentFolder = "build/content", .testClock = true, .silent = true}};
    Skeleton& walker_ = *Session::Get<Scene>().Root().AddChild()->Add<Skeleton>();
    StoreFigure& large_ = *SkinStoreResources::GetPrefabByName("StoreFigure").Make(&Session::Get<Scene>().Root())->Get<StoreFigure>();
    SkinDic outfit_ = SkinStoreManager::GetDefaultPartSkinDic(Gender::woman);
    SkinStoreManager::Items tops_ = SkinStoreManager::I().GetAllCloakDatas(Gender::woman, ShopPart::shenti);
    size_t turn_ = 0;
};

void ComposeAndRepackFigure(benchmark::State& state) {
    Fitting fitting;
    for (auto _ : state) fitting.DressWalker();
}
BENCHMARK(ComposeAndRepackFigure)->Unit(benchmark::kMillisecond);

void TryOnAPart(benchmark::State& state) {
    Fitting fitting;
    for (auto _ : state) fitting.TryOn();
}
BENCHMARK(TryOnAPart)->Unit(benchmark::kMillisecond);

void ThousandChangesOfOutfit(benchmark::State& state) {
    Fitting fitting;
    auto megabytesAfter = [&](int changes) {
        for (int i = 0; i < changes; ++i) fitting.DressWalker(), fitting.TryOn();
        // The word struct is needed because the function of the same name hides the type. The sum
        // below covers bytes in use on the heap and in separately mapped blocks.
        struct mallinfo2 heap = mallinfo2();
        return static_cast<double>(heap.uordblks + heap.hblkhd) / 1e6;
    };
    for (auto _ : state) {
        // Whatever the first 20 changes allocate for good belongs to the baseline. A heap that
        // shrinks from 50 to 48 MB is reported as 0.
        double warm = megabytesAfter(20);
        state.counters["MB"] = std::max(megabytesAfter(1000) - warm, 0.0);
    }
}
BENCHMARK(ThousandChangesOfOutfit)->Iterations(1);

}  // namespace
}  // namespace dressup
