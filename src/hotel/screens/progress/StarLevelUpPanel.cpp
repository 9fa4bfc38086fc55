#include "hotel/screens/progress/StarLevelUpPanel.h"

#include "engine/base/Random.h"
#include "framework/panels/UIPanelManager.h"
#include "hotel/economy/HotelResources.h"
#include "hotel/economy/HotelTutorialManager.h"
#include "hotel/records/HotelPanels.h"
#include "hotel/screens/Halo.h"
#include "hotel/screens/progress/StarRow.h"

namespace hotel {

COMPONENT(StarLevelUpPanel)

constexpr float CIRCLE_MIN = 0.2f, CIRCLE_MAX = 2, Y_LOGO_UP = 115, ROTATE_LOGO_ORI = 20, ROTATE_LV_ORI = 15;
constexpr float BEAT = 0.1f, RING_IN_SECONDS = 0.6f, PULSE_SECONDS = 1.2f, SPARK_SECONDS = 1.2f;
constexpr Vec2 SCALE_LOGO_ORI{0.7f, 1}, SCALE_LOGO_MAX{1, 0.8f}, SCALE_LVT_MIN{1, 0};

void StarLevelUpPanel::OnStart() {
    okBtn->onClick.Add({this, [this] {
        if (canClose) HideThis();
    }});
}

void StarLevelUpPanel::Show(const Args& args) {
    std::tie(lastLv, newLv) = STAR_LEVEL_UP_PANEL.Read(args);
    UIPanelBase::Show(args);
}

void StarLevelUpPanel::StopAll() {
    for (Tween& tween : std::exchange(running, {})) tween.Kill();
}

void StarLevelUpPanel::UpdatePanel() {
    Node *logo = logoRect.Get(), *level = lvText->node;
    canClose = false;
    StopAll();
    for (Node* part : {guideText.Get(), holoRect.Get(), level, circleRect1->node, circleRect2->node}) part->SetActive(false);
    for (auto& spark : particleRects) spark->node->SetActive(false);
    logo->SetAnchoredY(0);
    logo->SetScale(SCALE_LOGO_ORI);
    logo->SetAngle(ROTATE_LOGO_ORI);
    level->SetScale(1);
    level->SetAngle(ROTATE_LV_ORI);
    lvText->SetText(LevelLabel(lastLv));

    Sequence show;
    show.Insert(0, Tween::Scale(logo, 1, 2 * BEAT))
        .Insert(0, Tween::Rotate(logo, 0, 2 * BEAT).Ease(Ease::OutBack))
        .InsertCall(0.1f, {this, [level] { level->SetActive(true); }})
        .Insert(0.1f, Tween::Rotate(level, 0, BEAT))
        .InsertCall(0.25f, {this, [this] { DrawIn(*circleRect1, 2), GatherSparks(); }})
        .InsertCall(0.55f, {this, [this] { DrawIn(*circleRect2, 1); }})
        .Insert(1.25f, Tween::AnchoredMoveY(logo, Y_LOGO_UP, BEAT).Loops(2, Loop::yoyo))
        .Insert(1.25f, Tween::Scale(logo, SCALE_LOGO_ORI, BEAT))
        .InsertCall(1.35f, {this, [this] { holoRect->SetActive(true), running.push_back(TurnHalo(*holoRect, -180)); }})
        .Insert(1.45f, Tween::Scale(level, SCALE_LVT_MIN, BEAT).Loops(2, Loop::yoyo))
        .Insert(1.45f, Tween::Scale(logo, SCALE_LOGO_MAX, BEAT))
        .InsertCall(1.55f, {this, [this] { lvText->SetText(LevelLabel(newLv)); }})
        .Insert(1.55f, Tween::Scale(logo, 1, BEAT))
        .InsertCall(1.65f, {this, &StarLevelUpPanel::Finish});
    running.push_back(show.Ease(Ease::Linear).SetModuleType(ModuleType::Hotel));
}

void StarLevelUpPanel::DrawIn(Image& ring, int times) {
    ring.SetAlpha(1);
    ring.node->SetActive(true);
    running.push_back(Tween::Scale(ring.node, CIRCLE_MAX, CIRCLE_MIN, RING_IN_SECONDS).Loops(times));
}

void StarLevelUpPanel::GatherSparks() {
    for (auto& spark : particleRects) {
        Vec2 from = Session::Get<Random>().InUnitCircle();
        float seconds = std::hypot(from.x, from.y) * SPARK_SECONDS, bright = std::max(0.f, seconds - 0.15f);
        Node* dot = spark->node;
        spark->SetAlpha(1);
        dot->SetAnchoredPosition(from * node->Width());
        dot->SetActive(true);
        running.push_back(Tween::AnchoredMove(dot, {}, seconds).OnComplete({dot, [dot] { dot->SetActive(false); }}));
        running.push_back(Tween::Alpha(spark.Get(), 0, (seconds - bright) * 0.8f).After(bright));
    }
}

void StarLevelUpPanel::Pulse(Image& ring, float delay) {
    Tween::KillAll(ring.node);
    ring.node->SetScale(CIRCLE_MIN);
    Tween pulse = Tween::Value(0.f, PULSE_SECONDS, PULSE_SECONDS, {&ring, [&ring](float time) {
        ring.node->SetScale(std::lerp(CIRCLE_MIN, CIRCLE_MAX, time / PULSE_SECONDS));
        ring.SetAlpha(std::min(1.f, (PULSE_SECONDS - time) / (2 * BEAT)));
    }});
    running.push_back(pulse.Ease(Ease::Linear).After(delay).Loops(-1));
}

void StarLevelUpPanel::Finish() {
    canClose = true;
    guideText->SetActive(true);
    Pulse(*circleRect1, 0);
    Pulse(*circleRect2, PULSE_SECONDS / 2);
}

bool StarLevelUpPanel::Escape() {
    HideThis();
    return true;
}

void StarLevelUpPanel::OnHide() {
    StopAll();
    ServiceCounts gifts = HotelResources::I().GetStarRewards(lastLv, newLv);
    if (gifts.empty()) {
        if (!HotelTutorialManager::ThemeUnlock_Terror()) HotelTutorialManager::CheckGardenUnlock();
        return;
    }
    UIPanelManager::I().ShowPanel(SERVICE_REWARD_PANEL, BigNum(), gifts, false, true);
}

}  // namespace hotel
