/*
 * Moves the ghost either by chase or by timed rounds from the cage. A round is one leg out to a
 * corner, one leg back and a rest, after which Rest sends her to the next corner. Init must come
 * before all else, and Start before Patrol, since it puts her at the cage and sets the first leg.
 */
#include "cases/scripts/chapter06/TowerGhost.h"

#include <array>

#include "cases/engine/triggers/JqTrigger.h"

namespace cases {

namespace {
constexpr Vec2 GHOST_DEFAULT_POS{0, -130};
constexpr std::array<Vec2, 3> GHOST_PATHS{{{305, 50}, {305, -310}, {-400, -130}}};
constexpr float GHOST_CATCH_DETECTIVE_LENGTH = 2, GHOST_PATH_DUA = 3, GHOST_STAY_DUA = 3;
}  // namespace

void TowerGhost::Init(const std::vector<Node*>& looks, JqTrigger* caged) {
    ghostC_ = looks.at(0);
    ghostInCage_ = looks.at(1);
    ghostT_ = looks.at(2);
    t6_ = caged;
}

void TowerGhost::Start() {
    ghostC_->SetAnchoredPosition(GHOST_DEFAULT_POS);
    ghostPathTimer_ = 0;
    Leave(0);
}

void TowerGhost::Patrol(float seconds) {
    if (isGhostStaying_) return;
    ghostPathTimer_ += seconds;
    // The position comes from the leg's start and the time spent, not from the last frame. Towards
    // {305, 50} the speed is about {101.7, 60} a second, so after 1.5 seconds she is at {152.5,
    // -40}.
    if (ghostPathTimer_ < GHOST_PATH_DUA) return ghostC_->SetAnchoredPosition(legStart_ + ghostPathOffset_ * ghostPathTimer_);
    ghostPathTimer_ = 0;
    // The flag's old value tells the legs apart: false ends the way out and starts the way back,
    // true ends at the cage.
    if (std::exchange(returning_, true)) SetCaged(true);
    else SetLeg(GHOST_PATHS[ghostPathIndex_], GHOST_DEFAULT_POS);
}

void TowerGhost::Chase(Vec2 prey) {
    Vec2 at = ghostC_->AnchoredPosition(), way = prey - at;
    if (way.Length() < GHOST_CATCH_DETECTIVE_LENGTH) return;
    ghostC_->SetAnchoredPosition(at + way.Normalized() * GHOST_CATCH_DETECTIVE_LENGTH);
    Face(way.x < 0);
}

void TowerGhost::Rest(float seconds) {
    if (!isGhostStaying_) return;
    ghostStayTimer_ += seconds;
    // After corner 2 comes corner 0 again.
    if (ghostStayTimer_ >= GHOST_STAY_DUA) Leave((ghostPathIndex_ + 1) % GHOST_PATHS.size());
}

void TowerGhost::Leave(size_t corner) {
    ghostPathIndex_ = corner;
    returning_ = false;
    ghostStayTimer_ = 0;
    SetLeg(GHOST_DEFAULT_POS, GHOST_PATHS[corner]);
    SetCaged(false);
}

void TowerGhost::SetLeg(Vec2 from, Vec2 to) {
    legStart_ = from;
    ghostPathOffset_ = (to - from) / GHOST_PATH_DUA;
    Face(to.x < from.x);
}

void TowerGhost::SetCaged(bool caged) {
    isGhostStaying_ = caged;
    t6_->stateValue = caged;
    ghostC_->SetActive(!caged);
    ghostInCage_->SetActive(caged);
    ghostT_->SetActive(caged);
}

void TowerGhost::Face(bool left) {
    Node* figure = ghostC_->Children().front();
    figure->SetScale(Vec2{left ? -1.0f : 1.0f, figure->Scale().y});
}

}  // namespace cases
