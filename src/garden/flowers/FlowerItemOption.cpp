/*
 * Draws one plot from the record kept by the flower room manager and plays the work done on it. A
 * tap is sorted by the plot's status: feeding and harvesting start here, while sowing, unlocking
 * and the tip on lacking fertiliser go through the room panel. Work changes the record at its
 * start, but BeginWork holds back the redraw until the animation is over and EndWork shows the new
 * state. Each piece of work must therefore reach EndWork, or the plot stays deaf to taps.
 */
#include "garden/flowers/FlowerItemOption.h"

#include "garden/flowers/FlowerRoomPanel.h"
#include "garden/model/FlowerRoomManager.h"
#include "garden/model/GardenResources.h"
#include "garden/model/Guide.h"

namespace garden {

COMPONENT(FlowerItemOption)

namespace {
constexpr float POUR_SECONDS = 0.65f, GROW_SECONDS = 2;

FlowerRoomManager& Plots() { return FlowerRoomManager::I(); }

void ShowPicture(Image& image, Picture picture) {
    image.SetPicture(picture);
    image.node->SetActive(true);
}
}  // namespace

void FlowerItemOption::Place(FlowerRoomPanel* owner, int plot) {
    room = owner;
    id = plot;
    node->SetName(std::to_string(plot));
    node->SetActive(true);
    ItemBtn->onClick.Add({this, &FlowerItemOption::ItemClick});
    InitItem();
}

// ---- what it shows ----

void FlowerItemOption::InitItem() {
    // During work the record is already ahead of the picture. A redraw now, such as the one
    // GoFPGame asks of the whole room, would give away the result and hide the moving parts.
    if (isBusy) return;
    LandStatus land = Plots().GetLandStatus(id);
    for (Node* part : {flower->node, flower_ty->node, tip_z_s->node, tip_img->node, icon_ani->node}) part->SetActive(false);
    // GetFlower shrinks the flower to nothing, so the next plant needs its size back.
    flower->node->SetScale(1);
    soil->SetPicture(land == LandStatus::isLock ? lockedImg : landImg);
    tip_lock->SetActive(land == LandStatus::isLock);
    waitBg->SetActive(land == LandStatus::wait);
    tip_qipao->SetActive(land == LandStatus::noLock);
    if (land == LandStatus::noLock) ShowStage();
    if (land == LandStatus::wait) ShowRest();
}

void FlowerItemOption::ShowStage() {
    const FlowerConsumeData* stage = Plots().StageOf(id);
    if (!stage) return ShowPicture(*tip_z_s, Sprite("f_r_plant"));
    FlowerStatus status = Plots().GetFlowerStatus(id);
    if (status == FlowerStatus::bearFruit) {
        ShowPicture(*tip_z_s, Sprite("f_r_harvest"));
    } else {
        ShowPicture(*tip_img, Sprite(NameOf(stage->FertilizerID)));
        shifeiNum->SetText(std::to_string(stage->Value));
    }
    // Relies on the order of FlowerStatus: up to seedling a still picture is enough, beyond it the
    // skeleton plays.
    if (status <= FlowerStatus::seedling) return ShowPicture(*flower_ty, Sprite(stage->StepTexture));
    flower->node->SetActive(true);
    flower->Play(stage->SpineName, true);
}

void FlowerItemOption::ShowRest() {
    constexpr float SHORTEST = 30, FULL = 135, HEIGHT = 40;
    TimeSpan left = Plots().RestLeft(id);
    if (left <= TimeSpan()) {
        // The record must change before the redraw: InitItem calls ShowRest for a resting plot, so
        // the two would otherwise call each other without end.
        Plots().UpdateLandData(id, LandStatus::noLock);
        return InitItem();
    }
    // At least one second, so that the division below can't be by zero.
    double rest = std::max(1.0, Plots().GetTimeColdTS(id).TotalSeconds());
    // With 300 of 600 seconds left the bar is 135 * 0.5 = 67.5 wide; with 540 left it would be
    // 13.5 and is held at 30.
    waitBar->SetSize({std::max(SHORTEST, FULL * static_cast<float>(1 - left.TotalSeconds() / rest)), HEIGHT});
    waitTimeTxt->SetText(Countdown(left));
}

void FlowerItemOption::EachFrame() {
    // InitItem switches waitBg on for a resting plot, so the countdown doesn't begin while a
    // harvest is still being played.
    if (waitBg->IsActive()) ShowRest();
}

// ---- work ----

void FlowerItemOption::BeginWork() {
    isBusy = true;
    tip_qipao->SetActive(false);
}

void FlowerItemOption::EndWork() {
    isBusy = false;
    InitItem();
}

void FlowerItemOption::ShowAnimation(const char* tool, bool loop, float seconds, Action<> ended) {
    ani_land->node->SetActive(true);
    ani_land->Reset();
    ani_land->Play(tool, loop);
    // Choose starts a timer of 0.67 seconds. Left running, it would hide the tool of a sowing
    // begun within that time.
    toolTimer.Kill();
    toolTimer = After(seconds, {this, [this, ended] {
        ani_land->node->SetActive(false);
        ended();
    }});
}

void FlowerItemOption::ItemClick() {
    LandStatus land = Plots().GetLandStatus(id);
    if (isBusy) return;
    if (land == LandStatus::wait) return UIPanelManager::I().ShowTips(Words("Garden_tip_rest"));
    // By now the plot is neither busy nor resting. An unlocked plot without a flower must go to
    // the drawer before feeding is considered; a stage that can't be fed is answered with the tip
    // on its fertiliser.
    const FlowerConsumeData* stage = Plots().StageOf(id);
    if (land == LandStatus::isLock) room->OfferPlot();
    else if (Plots().GetFlowerStatus(id) == FlowerStatus::none) room->OpenDrawer(this);
    else if (Plots().GetFlowerStatus(id) == FlowerStatus::bearFruit) Harvest();
    else if (Plots().CanFeed(id)) Feed();
    else if (stage) room->LackTipShow(stage->FertilizerID);
}

void FlowerItemOption::Choose(bool chosen) {
    tip_qipao->SetActive(!chosen);
    if (chosen) ShowAnimation("chanzi", false, 0.67f);
    else ani_land->node->SetActive(false);
}

void FlowerItemOption::Sow(const FlowerData& kind, Action<> sown) {
    BeginWork();
    ShowPicture(*icon_ani, Sprite(kind.SeedTexture));
    PlayClip("bozhongSeed");
    Plots().Plant(id, kind);
    ShowAnimation("zhongzi", true, POUR_SECONDS, {this, [this, sown] {
        PlayClip("bozhongSuccess");
        // The plot is redrawn before the caller hears of it, so the guide that follows points at
        // the finished picture.
        EndWork();
        sown();
    }});
}

void FlowerItemOption::Unlock() {
    BeginWork();
    // Hidden by hand, since InitItem is held back; the soil keeps its locked picture until
    // EndWork.
    tip_lock->SetActive(false);
    PlayClip("watu");
    Plots().UpdateLandData(id, LandStatus::noLock);
    ShowAnimation("chutou", true, 2, {this, [this] {
        PlayClip("unLockLand");
        EndWork();
    }});
}

void FlowerItemOption::Feed() {
    // Read before the record is fed, after which the status may have moved on. The same goes for
    // the fertiliser's picture below.
    bool isSeed = Plots().GetFlowerStatus(id) == FlowerStatus::seed;
    if (isSeed) Guide::AdvancePlanting(node, "plant_5");
    BeginWork();
    PlayClip("shifeiSuccess");
    ShowPicture(*icon_ani, Sprite(NameOf(Plots().StageOf(id)->FertilizerID)));
    Plots().Feed(id);
    ShowAnimation("feiliao", true, POUR_SECONDS, {this, [this, isSeed] { Grow(isSeed); }});
}

void FlowerItemOption::Grow(bool wasSeed) {
    constexpr float SPARKLE_SECONDS = 0.9f;
    icon_ani->node->SetActive(false);
    bar->SetFill(0);
    bar->node->Parent()->SetActive(true);
    Tween::Fill(bar.Get(), 1, GROW_SECONDS).Ease(Ease::Linear);
    After(GROW_SECONDS, {this, [this, wasSeed] {
        bar->node->Parent()->SetActive(false);
        flower_group->node->SetActive(true);
        flower_group->Play(flower_group->animation, false);
        PlayClip("zhiwuGroup");
        EndWork();
        if (wasSeed) room->GuideAfterFirstFeeding();
    }});
    // Both timers start together: the sparkle appears after 2 seconds and goes after 2.9, while
    // the plot already takes taps again.
    After(GROW_SECONDS + SPARKLE_SECONDS, {this, [this] { flower_group->node->SetActive(false); }});
}

void FlowerItemOption::Harvest() {
    BeginWork();
    Plots().Harvest(id);
    PlayClip("getFlower");
    ShowAnimation("jiandao", true, 2, {this, &FlowerItemOption::GetFlower});
}

void FlowerItemOption::GetFlower() {
    // Runs when the flower has flown up. The room looks at its red mark again, as the new flower
    // may complete what an order needs.
    Action<> stock{this, [this] {
        UIPanelManager::I().Notification(UpdateRedTip_Order);
        EndWork();
    }};
    get_fly->SetPicture(GardenResources::I().FlowerPicture(Plots().GetFlowerType(id)));
    Tween::Scale(flower->node, 0, 0.3f).OnComplete({this, [this, stock] { FlyUp(get_fly->node, stock); }});
}

}  // namespace garden
