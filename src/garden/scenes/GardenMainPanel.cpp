/*
 * Runs the garden's main view: a strip of seasons that slides sideways, the counters, the guide's
 * first pointers and a timer that sends visitors. GardenManager holds the current season; SlideTo
 * writes it before it moves the strip, so a visitor due during a slide goes to the season being
 * slid to. Other panels reach this one through the messages taken in OnAwake, while OnStart wires
 * the buttons, opens the scenes and starts from spring.
 */
#include "garden/scenes/GardenMainPanel.h"

#include "framework/modules/ModuleManager.h"
#include "framework/player/PropertyManager.h"
#include "garden/model/GardenManager.h"
#include "garden/model/Guide.h"

namespace garden {

COMPONENT(GardenMainPanel)

using enum GardenType;

namespace {

constexpr float SEASONS_APART = 2305, FIRST_VISITOR_SECONDS = 2, VISITOR_SECONDS = 20;

GardenType CurrentSeason() { return GardenManager::I().Data().currentGardenType; }
// Does not check the range: spring and -1 give -1, which is no season, so callers must test before
// or after.
GardenType Beside(GardenType season, int by) { return static_cast<GardenType>(static_cast<int>(season) + by); }

void GoFlowerRoom() { UIPanelManager::I().ShowPanel(FlowerRoom_Panel); }
void GoFpGame() { UIPanelManager::I().ShowPanel(FPGame_Panel, {}); }

void PointOnceAt(ButtonPro& button, Guide::Step step, TutMode mode, Action<> skipped) {
    if (!Guide::LockFor(step)) return;
    // Marked before it is shown, so the pointer does not come twice even if the player leaves it
    // unfinished. The lock stays on here; a later LockFor on the finished step lifts it.
    Guide::MarkDone(step);
    Guide::Show(mode, button.node, skipped);
}

}  // namespace

void GardenMainPanel::OnAwake() {
    On(Main_UpdateProperty, {this, &GardenMainPanel::ShowCounters});
    On(Tut_goflowerroom,
       {this, [this] { PointOnceAt(*goFlowerRoomBtn, &TutorialData::garden_goflowerroom, TutMode::garden_goflowerroom, &GoFlowerRoom); }});
    for (GardenType season : {spring, autumn, winter})
        On(UpdateArchitectrue[static_cast<int>(season)], {this, [this, season](GardenItemType item, Action<> cloverLanded) {
            SceneOf(season).ShowBuilt(item, cloverBtn->node->Position(), cloverLanded);
        }});
}

void GardenMainPanel::OnStart() {
    GardenPanel::OnStart();
    bottomBar->SetAnchoredY(bottomBar->AnchoredPosition().y + UIPanelManager::I().GetSafeAreaBottom());
    cloverBtn->onClick.Add({this, [] { UIPanelManager::I().ShowPanel(CloverShop_Panel); }});
    apBtn->onClick.Add({this, [] { UIPanelManager::I().ShowPanel(GardenAPGuide_Panel); }});
    settingBtn->onClick.Add({this, [] { UIPanelManager::I().ShowPanel(GardenSetting_Panel); }});
    zsBtn->onClick.Add({this, [] { UIPanelManager::I().ShowStorePanel(StoreType::Diamond, true, true, {}, true); }});
    goFlowerRoomBtn->onClick.Add(&GoFlowerRoom);
    goFpGameBtn->onClick.Add(&GoFpGame);
    leftBtn->onClick.Add({this, [this] { SwitchSeason(-1); }});
    rightBtn->onClick.Add({this, [this] { SwitchSeason(1); }});
    returnSpringBtn->onClick.Add({this, [this] { SlideTo(spring, 0.2f, Ease::Linear); }});
    // A new building brings the next visitor in 2 seconds, whatever was left of the 20.
    unlockArchitecturePanel->onBuilt.Add({this, [this] { SendVisitorIn(FIRST_VISITOR_SECONDS); }});
    for (auto& scene : seasons) scene->Open({unlockArchitecturePanel.Get(), &UnlockArchitecturePanel::Open});

    GardenManager& garden = GardenManager::I();
    garden.UpdateCurrentGardenType(spring);
    garden.ClearVisitorNum();
    ShowOnly(spring);
    ShowCounters();
    SendVisitorIn(FIRST_VISITOR_SECONDS);
    // On the second entry MarkAllDone runs before PointOnceAt below, which then finds its step
    // done and shows nothing.
    if (++garden.Change().EnterGarden_Tut == 2) Guide::MarkAllDone();
    PointOnceAt(*goFpGameBtn, &TutorialData::garden_enter, TutMode::garden_enter, &GoFpGame);
}

void GardenMainPanel::OnUpdate() { GardenManager::I().OnUpdate(); }

void GardenMainPanel::Back() {
    if (unlockArchitecturePanel->node->IsActive()) unlockArchitecturePanel->ClosePanel();
    else Close();
}

void GardenMainPanel::Close() { ModuleManager::I().ModuleExit(ModuleType::Garden); }

void GardenMainPanel::ShowCounters() {
    cloverNum->SetText(GardenManager::I().ShownClover().ToString());
    diamondNum->SetText(BigNum(PropertyManager::UserGetDiamond()).ToString());
    apNum->SetText(BigNum(GardenManager::I().GetGardenAp()).ToString());
}

void GardenMainPanel::SendVisitorIn(float seconds) {
    // One timer at most: a new call replaces the wait still running.
    nextVisitor.Kill();
    nextVisitor = After(seconds, {this, [this] {
        // Sets the next wait before adding this visitor, so the first comes after 2 seconds and
        // the next about 20 later.
        SendVisitorIn(VISITOR_SECONDS);
        SceneOf(CurrentSeason()).AddVisitor();
    }});
}

// ---- the seasons ----

void GardenMainPanel::SwitchSeason(int by) {
    GardenType next = Beside(CurrentSeason(), by);
    // From winter, 1 gives 3, which is past the end, so nothing moves.
    if (next >= spring && next <= winter) SlideTo(next, 1, Ease::OutQuad);
}

void GardenMainPanel::SlideTo(GardenType season, float seconds, Ease ease) {
    GardenManager::I().UpdateCurrentGardenType(season);
    for (auto& scene : seasons) {
        // All are made visible for the slide, as ShowOnly had hidden the neighbours; it hides them
        // again once the strip rests.
        scene->node->SetOpacity(1);
        scene->node->SetTouchable(scene == &SceneOf(season));  // a locked one loses its clouds as it slides away
    }
    returnSpringBtn->node->SetActive(season != spring);
    leftBtn->node->SetActive(season != spring);
    rightBtn->node->SetActive(season != winter);
    slide.Kill();
    // Autumn is 1, so the strip goes to -2305; winter, 2, puts it at -4610.
    slide = Tween::AnchoredMoveX(strip.Get(), -SEASONS_APART * static_cast<int>(season), seconds).Ease(ease);
    slide.OnComplete({this, [this, season] { ShowOnly(season); }});
    ShowLockAutumn(season);
}

void GardenMainPanel::ShowOnly(GardenType season) {
    for (auto& scene : seasons) scene->node->SetOpacity(scene == &SceneOf(season) ? 1 : 0);
}

void GardenMainPanel::ShowLockAutumn(GardenType season) {
    lockAutumn->SetActive(season != spring);
    // Spring has no season before it, so AllUnLock must not be asked.
    if (season == spring) return;
    bool isOpen = GardenManager::I().AllUnLock(Beside(season, -1));
    lockAutumnBg->SetActive(!isOpen);
    if (isOpen) PartClouds();
}

void GardenMainPanel::PartClouds() {
    constexpr float SECONDS = 1;
    float away = UIPanelManager::I().RealCanvasSize().x + 300;
    PlayClip("lockAutumn");
    leftBtn->interactable = rightBtn->interactable = false;
    // Takes the resting positions before the tweens change them, and puts the clouds back once the
    // cover is hidden, so that the next parting starts from the same place.
    auto parted = [this, left = leftYun->LocalPosition(), right = rightYun->LocalPosition()] {
        leftBtn->interactable = rightBtn->interactable = true;
        lockAutumn->SetActive(false);
        leftYun->SetLocalPosition(left);
        rightYun->SetLocalPosition(right);
    };
    Sequence part;
    part.Append(Tween::LocalMoveX(leftYun.Get(), -away, SECONDS).Ease(Ease::InBack));
    part.Join(Tween::LocalMoveX(rightYun.Get(), away, SECONDS).Ease(Ease::InBack));
    part.OnComplete({this, parted});
}

}  // namespace garden
