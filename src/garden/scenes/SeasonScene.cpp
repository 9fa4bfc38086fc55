/*
 * Runs one season's scene: Open wires the building sites and the bell, ShowBuilt plays the burst
 * and sends clover flying once an item is built, and AddVisitor sends a random visitor to a free
 * item. Open has to come first, since it fills the list of sites that the other methods search.
 * Each frame the visitors are put in drawing order by their height on the screen.
 */
#include "garden/scenes/SeasonScene.h"

#include "engine/base/Random.h"
#include "engine/draw/Image.h"
#include "framework/panels/UIPanelManager.h"
#include "garden/model/GardenCommon.h"
#include "garden/model/GardenManager.h"
#include "garden/model/GardenTables.h"
#include "garden/model/UICommon.h"
#include "store/widgets/TipsRewardData.h"

namespace garden {

COMPONENT(SeasonScene)

namespace {

constexpr int FIRST_VISITOR = 300001, LAST_VISITOR = 300019;

void CloverArrived() {
    PlayClip("getClover");
    if (GardenManager::I().NewlyReachedSteps().empty()) return;
    PlayClip("getReward");
    // The panel is shown before GetReward is sent, because it ignores the notice while it is
    // inactive.
    UIPanelManager::I().ShowPanel(GardenReward_Panel);
    UIPanelManager::I().Notification(GetReward, RewardType::architecture, 0, 0, false);
}

}  // namespace

void SeasonScene::Open(Action<GardenItemType> siteTapped) {
    sites = node->AllInTree<BuildSite>();
    for (BuildSite* site : sites) {
        site->lockBtn->onClick.Add({site, [=] { siteTapped(site->item); }});
        site->Refresh();
    }
    addVisitorBtn->onClick.Add({this, &SeasonScene::RingBell});
    ShowBell();
}

// Only where there is something to visit.
void SeasonScene::ShowBell() {
    auto isBuilt = [](BuildSite* site) { return GardenManager::I().GetLock(site->item); };
    addVisitorBtn->node->SetActive(std::ranges::any_of(sites, isBuilt));
}

void SeasonScene::RingBell() {
    // AddVisitor makes the same check, but silently; here the player is told why nobody comes.
    if (GardenManager::I().GetNooneArchitecture(season).empty()) return UIPanelManager::I().ShowTips(Words("Garden_tip_full"));
    AddVisitor();
}

void SeasonScene::RestBell() {
    constexpr float SECONDS = 3;
    auto setRinging = [this](bool rings) {
        addVisitorBtn->interactable = rings;
        addVisitorBtn->node->Get<Image>()->SetColor(rings ? Color() : Color{0.5f, 0.5f, 0.5f});
    };
    setRinging(false);
    After(SECONDS, {this, [=] { setRinging(true); }});
}

BuildSite* SeasonScene::SiteOf(GardenItemType item) const {
    auto found = std::ranges::find(sites, item, &BuildSite::item);
    return found == sites.end() ? nullptr : *found;
}

void SeasonScene::ShowBuilt(GardenItemType item, Vec2 cloverCounter, Action<> cloverLanded) {
    BuildSite* site = SiteOf(item);
    if (!site) return;
    site->Refresh();
    ShowBell();
    Vec2 place = site->lockBtn->node->Position();
    architectureAdd->node->SetPosition(place);
    architectureAdd->node->SetActive(true);
    architectureAdd->Play(architectureAdd->animation, false);
    // Without this, the timer of an item built a second earlier would hide the new burst after 0.5
    // seconds instead of 1.5.
    burst.Kill();
    burst = After(1.5f, {this, [this] { architectureAdd->node->SetActive(false); }});
    UIPanelManager::I().ShowTipsReward(TipsRewardData{.mode = TipsRewardMode::clover,
                                                      .oriPos = place + Vec2{0, 200},
                                                      .onlyFly = true,
                                                      .tarPos = cloverCounter,
                                                      .callBack = {this, [cloverLanded] {
        cloverLanded();
        CloverArrived();
    }}});
}

// One who is here already gives way to the next, whether that one is here or not.
int SeasonScene::DrawVisitorId() const {
    // The upper bound is exclusive, hence the + 1. If 300005 is drawn and already here, 300006
    // comes, and 300019 wraps round to 300001.
    int id = Session::Get<Random>().Range(FIRST_VISITOR, LAST_VISITOR + 1);
    if (!std::ranges::count(node->AllInTree<GardenVisitor>(), id, &GardenVisitor::Id)) return id;
    return id == LAST_VISITOR ? FIRST_VISITOR : id + 1;
}

void SeasonScene::AddVisitor() {
    constexpr float BEYOND_THE_EDGE = 100;
    auto free = GardenManager::I().GetNooneArchitecture(season);
    if (free.empty()) return;
    RestBell();
    int id = DrawVisitorId();
    BuildSite* site = SiteOf(free[Session::Get<Random>().Range(0, static_cast<int>(free.size()))]);
    if (!site) return;
    Node* visitor = visitorPrefab->Clone(site->visitorLayer ? site->visitorLayer.Get() : visitorContent.Get());
    visitor->SetName("visitor");
    // Starts 100 beyond half the canvas width, so at x = 640 on a canvas 1080 wide, level with the
    // first point of the path, which must not be empty.
    visitor->SetLocalPosition({UIPanelManager::I().RealCanvasSize().x / 2 + BEYOND_THE_EDGE, site->path.at(0).y});
    enterVisitorList.push_back(visitor);
    visitor->Get<GardenVisitor>()->Visit(id, site, site->path);
}

void SeasonScene::EachFrame() {
    // Nodes that are gone are dropped first, as the sort reads the position of each one left.
    std::erase_if(enterVisitorList, [](auto& piece) { return !piece; });
    // Moving each piece to the first place in turn reverses the order: with y at 10, 40 and 90,
    // the one at 90 ends up first and is drawn behind the rest. The stable sort keeps pieces of
    // equal height from swapping between frames.
    std::ranges::stable_sort(enterVisitorList, {}, [](auto& piece) { return piece->LocalPosition().y; });
    for (auto& piece : enterVisitorList) piece->SetAsFirst();
}

}  // namespace garden
