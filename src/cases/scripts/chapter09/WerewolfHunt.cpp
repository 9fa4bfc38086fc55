/*
 * Runs the shooting game from Update: it sends one werewolf at a time across the scope, moves
 * those on the wall and times the reload. The lists inScope_ and onWall_ share their indices, so a
 * hit in the scope also marks and cures the figure on the wall. The triggers' numbers hold what
 * must outlast a restart, and Init redraws from them. While tC1MasterRecovering_ is set a cure is
 * playing, and the runner, its successor and the win check in Update wait for it.
 */
#include "cases/scripts/chapter09/WerewolfHunt.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Random.h"
#include "engine/base/Session.h"
#include "engine/skeleton/Skeleton.h"
#include "framework/base/ModuleType.h"
#include "framework/base/Utils.h"

namespace cases {

namespace {
constexpr float ZI_DAN_RELOAD_DUA = 1, MASTER_T_SHOW_CD = 1, CURE_STEP = 1;
// A run from -570 until past 570 at 6 a frame takes 191 frames.
constexpr float MASTER_T_SPEED = 6, MASTER_T_RUN_RANGE = 570;  // in the scope; speeds are for a frame
constexpr float MASTER_C_SPEED = 5, MASTER_C_RUN_RANGE = 360;  // on the wall
constexpr float PRESSED_SCALE = 0.7f;
constexpr const char* ZI_DAN_PCK_ITEM_NAMES[] = {"p3", "p4", "p5", "p6"};
}  // namespace

void WerewolfHunt::Figure::TurnHuman() const {
    wolf->node->SetActive(false);
    human->node->SetActive(true);
}

void WerewolfHunt::Figure::Face(bool left) const { wolf->node->Get<Skeleton>()->SetMirrored(left); }

void WerewolfHunt::Init(IJqTriggerAdapter* adapter, SoundClip shot) {
    adapter_ = adapter;
    audio_tanke_ = shot;
    tA1_ = &Thing("tA1");
    tC1_ = &Thing("tC1");
    tC1_zidan_Group_ = &Thing("tC1_zidan_Group");
    tC1_Btn_shoot_ = &Thing("tC1_Btn_shoot");
    inScope_ = Figures("tC1MasterCons", "tC1MasterAnims", "tC1Humans");
    onWall_ = Figures("sub2Masters", "sub2MasterAnims", "sub2Humans");
    // The last index, so that the first step in SendNextRunner wraps round to 0.
    tC1MasterShowIndex_ = onWall_.size() - 1;

    // A restart may have come in the seconds after a shot.
    tC1_Btn_shoot_->ChangeRaycast(true);
    ShowMagazine();
    for (size_t i = 0; i < onWall_.size(); ++i)
        if (onWall_[i].body->stateValue == HIT) onWall_[i].TurnHuman(), inScope_[i].TurnHuman();
}

std::vector<WerewolfHunt::Figure> WerewolfHunt::Figures(const char* bodies, const char* wolves, const char* humans) const {
    auto group = [this](const char* key) { return adapter_->GetObjInHelpCtrl<JqTrigger*>(key, 0); };
    std::vector<Figure> all;
    // The list's size is read before the body is added, so it is that body's index in all three
    // groups. The other two need at least as many entries, or at() throws.
    for (JqTrigger* body : group(bodies)) all.push_back({body, group(wolves).at(all.size()), group(humans).at(all.size())});
    return all;
}

bool WerewolfHunt::AllHit() const {
    return std::ranges::all_of(onWall_, [](const Figure& figure) { return figure.body->stateValue == HIT; });
}

void WerewolfHunt::Update(float seconds) {
    Reload(seconds);
    if (AllHit() && !tC1MasterRecovering_) Win();  // the game was closed right after the last hit
    if (isFocusC1_ && tC1_->stateValue == 0) {
        SendNextRunner(seconds);
        if (tC1MasterRunning_ && !tC1MasterRecovering_) Run();
    }
    for (const Figure& figure : onWall_)
        if (figure.body->stateValue == PACING) Pace(figure);
}

// ---- the werewolves ----

void WerewolfHunt::OpenScope() {
    for (const Figure& figure : inScope_) figure.body->node->SetActive(false);
    // The first runner comes a full second after the opening. A run left over from last time is
    // dropped, but its werewolf keeps its number and can be chosen again.
    tC1MasterShowCDTimer_ = 0;
    tC1MasterRunning_ = false;
    isFocusC1_ = true;
}

void WerewolfHunt::SendNextRunner(float seconds) {
    // Time adds up during a run too, but EndRun clears it, so the pause counts from there.
    tC1MasterShowCDTimer_ += seconds;
    if (tC1MasterShowCDTimer_ < MASTER_T_SHOW_CD || tC1MasterRunning_ || tC1MasterRecovering_) return;
    // Goes round from the last runner, past those no longer at large, and at most once. Of four,
    // after 1 and with 2 hit, the next is 3.
    for (size_t tried = 0; tried < inScope_.size(); ++tried) {
        tC1MasterShowIndex_ = (tC1MasterShowIndex_ + 1) % inScope_.size();
        if (Runner().body->stateValue == AT_LARGE) break;
    }
    int way = Session::Get<Random>().Range(0, 2) == 1 ? -1 : 1;
    // A way of 1 starts at -570 and runs right, one of -1 starts at 570 and runs left. Run reads
    // the way back from the wolf's number.
    Runner().body->node->SetAnchoredX(-way * MASTER_T_RUN_RANGE);
    Runner().wolf->stateValue = way;
    Runner().Face(way < 0);
    Runner().body->node->SetActive(true);
    tC1MasterRunning_ = true;
}

void WerewolfHunt::Run() {
    Node& body = *Runner().body->node;
    int way = Runner().wolf->stateValue;
    body.SetAnchoredX(body.AnchoredPosition().x + way * MASTER_T_SPEED);
    if (way * body.AnchoredPosition().x > MASTER_T_RUN_RANGE) EndRun();
}

void WerewolfHunt::EndRun() {
    Runner().body->node->SetActive(false);
    tC1MasterRunning_ = false;
    tC1MasterShowCDTimer_ = 0;
}

void WerewolfHunt::Pace(const Figure& figure) {
    bool left = figure.wolf->stateValue != 0;
    figure.Face(left);
    // Measured along the way, so one limit serves both ends. Going left from -357 it comes to 357
    // + 5 = 362, is held at 360, and the wolf stands at -360 and turns.
    float way = left ? -1 : 1, reached = way * figure.body->node->AnchoredPosition().x + MASTER_C_SPEED;
    figure.body->node->SetAnchoredX(way * std::min(reached, MASTER_C_RUN_RANGE));
    if (reached >= MASTER_C_RUN_RANGE) figure.wolf->stateValue = !left;
}

// ---- the popgun ----

void WerewolfHunt::Load() {
    // This number counts the bullets found, the next one those still in the gun; UseBullet
    // compares both to see when the supply is used up.
    ++tA1_->stateValue;
    ++tC1_zidan_Group_->stateValue;
    ShowMagazine();
}

void WerewolfHunt::ShowMagazine() {
    int place = 0;
    for (Node* bullet : adapter_->GetObjInHelpCtrl<Node*>("tC1_zidans", 0)) bullet->SetActive(place++ < tC1_zidan_Group_->stateValue);
}

void WerewolfHunt::Press(const Node* pressed) {
    if (pressed != tC1_Btn_shoot_->node || tC1_zidan_Group_->stateValue <= 0) return;
    Shoot();
    tC1_Btn_shoot_->node->SetScale(PRESSED_SCALE);
}

void WerewolfHunt::Release(const Node* pressed) {
    if (pressed == tC1_Btn_shoot_->node) tC1_Btn_shoot_->node->SetScale(1);
}

void WerewolfHunt::Shoot() {
    // Off until the reload is over or, after a hit, until the cure ends, since a hit starts no
    // reload.
    tC1_Btn_shoot_->ChangeRaycast(false);
    bool fired = UseBullet();
    adapter_->PlaySound(audio_tanke_, false, 1);
    if (fired && tC1MasterRunning_ && Runner().body->stateValue == AT_LARGE &&
        Utils::OverlapsInTheHorizontal(Runner().body->node, Thing("tC1_Check_rect").node))
        return Hit();
    if (tC1_zidan_Group_->stateValue > 0) Thing("missed").ShowItem();
    ziDanReloadTimer_ = 0;
    ziDanNeedReload_ = true;
}

bool WerewolfHunt::UseBullet() {
    auto held = std::ranges::find_if(ZI_DAN_PCK_ITEM_NAMES, [this](const char* item) { return adapter_->PckItemCollect(item); });
    if (held == std::end(ZI_DAN_PCK_ITEM_NAMES)) return false;
    adapter_->UsePckItem(*held);
    --tC1_zidan_Group_->stateValue;
    ShowMagazine();
    // The supply comes back once all four bullets were found and shot. After three found and three
    // shot nothing is reset, as one is still to be found.
    if (tC1_zidan_Group_->stateValue == 0 && tA1_->stateValue == std::ssize(ZI_DAN_PCK_ITEM_NAMES)) {
        tA1_->stateValue = 0;
        for (Node* bullet : adapter_->GetObjInHelpCtrl<Node*>("tA1_zidans", 0)) bullet->SetActive(true);
        Thing("zidan_tips_reset").ShowItem();
    }
    return true;
}

void WerewolfHunt::Reload(float seconds) {
    if (!ziDanNeedReload_) return;
    ziDanReloadTimer_ += seconds;
    if (ziDanReloadTimer_ < ZI_DAN_RELOAD_DUA) return;
    ziDanReloadTimer_ = 0;
    ziDanNeedReload_ = false;
    tC1_Btn_shoot_->ChangeRaycast(true);
}

// ---- the cure ----

void WerewolfHunt::Hit() {
    // Both figures are marked before the cure plays, so AllHit counts this hit and a restart in
    // between finds it done.
    Runner().body->stateValue = onWall_[tC1MasterShowIndex_].body->stateValue = HIT;
    bool won = AllHit();
    auto cure = [this, won] {
        // The index still names the werewolf that was hit, since no new runner is sent during a
        // cure.
        onWall_[tC1MasterShowIndex_].TurnHuman();
        Runner().TurnHuman();
        if (won) adapter_->SwitchPlayerMove(false, false);
    };
    auto afterwards = [this, won] {
        if (won) return Win();
        EndRun();
        tC1MasterRecovering_ = false;
        tC1_Btn_shoot_->ChangeRaycast(true);
    };
    ShowCure({this, cure}, {this, afterwards});
}

void WerewolfHunt::Skip() {
    adapter_->SwitchPlayerMove(false, false);
    for (size_t i = 0; i < inScope_.size(); ++i) inScope_[i].body->stateValue = onWall_[i].body->stateValue = HIT;
    auto cure = [this] {
        for (size_t i = 0; i < inScope_.size(); ++i) inScope_[i].TurnHuman(), onWall_[i].TurnHuman();
    };
    ShowCure({this, cure}, {this, &WerewolfHunt::Win});
}

// The figures change after one second and the ending follows after two.
void WerewolfHunt::ShowCure(Action<> cure, Action<> afterwards) {
    tC1MasterRecovering_ = true;
    // A skip may come while the cure of a shot is playing; the old one must not run its own ending
    // as well.
    masterRecoveringSeq_.Kill();
    masterRecoveringSeq_ =
        Sequence().AppendPause(CURE_STEP).AppendCall(cure).AppendPause(CURE_STEP).SetModuleType(ModuleType::Decode).OnComplete(afterwards);
}

}  // namespace cases
