/*
 * Runs the fairground pieces' own motion: a bobbing car, a turning gradient and fireworks that
 * repeat. PlayFireworks plays one and stops the timer, its completion hides the skeleton and
 * starts the timer, and EachFrame plays the next after a second.
 */
#include "hotel/themes/terror/FuncTerrorAmusement.h"

#include "engine/base/Clock.h"
#include "framework/base/ModuleType.h"
#include "hotel/house/simulation/Chance.h"

namespace hotel {

namespace {

constexpr const char* FireWork_ANI = "yanhua";
constexpr float fireWorkInterval = 1, DEGREES_A_SECOND = 50, BOB_SECONDS = 4.5f;

}  // namespace

COMPONENT(FuncTerrorAmusement)

void FuncTerrorAmusement::InitDisplay(hotel::FurnitureType type, int seat) {
    TerrorPiece::InitDisplay(type, seat);
    if (type == hotel::FurnitureType::Terror_Amuse_Coaster && anchors.size() > 1) Bob(anchors[1].Get());
    if (!skeleton) return;
    skeleton->Reset();
    skeleton->onComplete.Add({this, [this] {
        canTimmer = true;
        skeleton->node->SetActive(false);
    }});
    PlayFireworks();
}

void FuncTerrorAmusement::Bob(Node* part) {
    tweener.Kill();
    part->SetAnchoredPosition({0, -10});
    tweener = Tween::AnchoredMoveY(part, 5, BOB_SECONDS).Ease(Ease::InOutSine).Loops(-1, Loop::yoyo).SetModuleType(ModuleType::Hotel);
    // A random start within the 4.5 seconds of one way keeps several cars from bobbing in step.
    tweener.GoTo(Chance().Range(0.0f, BOB_SECONDS));
}

void FuncTerrorAmusement::PlayFireworks() {
    timmer = 0;
    canTimmer = false;
    skeleton->node->SetActive(true);
    skeleton->Play(FireWork_ANI, false);
}

void FuncTerrorAmusement::EachFrame() {
    float seconds = Session::Get<Clock>().Delta();
    // Past 180 the angle goes on from -180, which is the same direction; a full turn takes 360 /
    // 50 = 7.2 seconds.
    if (gradient) gradient->SetRotation((gradient->rotation > 180 ? -180 : gradient->rotation) + seconds * DEGREES_A_SECOND);
    // Without a skeleton canTimmer stays false, so PlayFireworks isn't reached.
    if (canTimmer && (timmer += seconds) >= fireWorkInterval) PlayFireworks();
}

}  // namespace hotel
