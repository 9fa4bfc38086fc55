/*
 * Gives each prop its sound and its animation at the place it is used. The hammer and the
 * magnifier share one skeleton, and everything else launches the one pair of rockets, so each
 * start first clears what the last one left.
 */
#include "garden/flip/PropEffects.h"

#include "framework/panels/UIPanelManager.h"
#include "garden/model/FPitem.h"
#include "garden/model/GardenCommon.h"

namespace garden {

COMPONENT(PropEffects)

void PropEffects::Play(FPitem prop, Vec2 at) {
    if (prop == FPitem::ChuiZi) {
        PlayClip("useChuiZi");
        PlayFigure("all", 0.8f, at);
    } else if (prop == FPitem::FangDaJing) {
        PlayClip("useFangDaJing");
        PlayFigure("texiao", 1, at);
    } else {
        PlayClip("useZhaDan");
        LaunchRockets(prop == FPitem::ZhaDan_a, at);
    }
}

void PropEffects::PlayFigure(const char* animation, float speed, Vec2 at) {
    skeleton_chuizi->node->SetActive(true);
    skeleton_chuizi->node->SetPosition(at);
    // The skeleton may still be in the pose of the last prop, so it is reset before the new
    // animation.
    skeleton_chuizi->Reset();
    skeleton_chuizi->speed = speed;
    skeleton_chuizi->Play(animation, false);
}

void PropEffects::LaunchRockets(bool sideways, Vec2 at) {
    constexpr float IGNITION = 0.3f, FLIGHT = 1.5f, START = 125;
    Vec2 canvas = UIPanelManager::I().RealCanvasSize();
    // An earlier flight that ran on would hide the rockets at its end, in the middle of the new
    // one.
    flight.Kill();
    tx_rocket->SetActive(true);
    // The rockets move along their parent's own y axis, so a quarter turn sends them sideways.
    tx_rocket->SetAngle(sideways ? 90 : 0);
    tx_rocket->SetPosition(at);
    guanyin->SetActive(true);
    guanyin->SetScale(1);

    Sequence launch;
    launch.Insert(0, Tween::ScaleY(guanyin.Get(), 2, IGNITION));
    launch.InsertCall(IGNITION, {this, [this] { guanyin->SetActive(false); }});
    // The sign mirrors the pair: rocket_top starts at y = -125 and flies towards plus, rocket_down
    // starts at 125 and flies towards minus.
    for (auto [rocket, way] : {std::pair{rocket_top.Get(), 1.0f}, {rocket_down.Get(), -1.0f}}) {
        rocket->SetOpacity(0);
        rocket->SetScale({1, 0.5f});
        rocket->SetLocalPosition({0, -way * START});
        launch.Insert(0, Tween::Opacity(rocket, 1, IGNITION).Ease(Ease::InCubic));
        launch.Insert(0, Tween::ScaleY(rocket, 1, IGNITION).Ease(Ease::InCubic));
        // The distance is the canvas side along the flight: on a canvas of 1000 by 2000 it is 1000
        // sideways and 2000 upright.
        launch.Insert(IGNITION, Tween::LocalMoveY(rocket, way * (sideways ? canvas.x : canvas.y), FLIGHT));
    }
    flight = launch.OnComplete({this, [this] { tx_rocket->SetActive(false); }});
}

}  // namespace garden
