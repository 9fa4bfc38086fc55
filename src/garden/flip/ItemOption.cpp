/*
 * Plays a single card: a tap on the cover turns it for one point of energy, and a tap on what lies
 * beneath collects the find or sets off the prop. Its status lies in FPgameManager and goes from
 * Noclick, or Noclick_Look once magnified, to ClickNoget and then ClickGet. The record changes
 * first, and tweens and timers show it afterwards. Meanwhile isGet bars another tap on the same
 * find, and the shared canClick bars other props.
 */
#include "garden/flip/ItemOption.h"

#include "doors/Garden.h"
#include "framework/modules/ModuleManager.h"
#include "garden/flip/FPGamePanel.h"
#include "garden/model/GardenManager.h"
#include "garden/model/GardenResources.h"
#include "garden/model/Guide.h"

namespace garden {

COMPONENT(ItemOption)

using enum FPgameStatus;

namespace {

constexpr float TURN_SECONDS = 0.2f;

FPgameData& Record() { return FPgameManager::I().Change(); }

// Gives a reference, so that GetItem can read and clear the flag in one exchange. Items without a
// case of their own share the last flag.
bool& IsUnexplained(FPitem prop) {
    switch (prop) {
        case FPitem::ChuiZi: return Record().isone_chuizi;
        case FPitem::FangDaJing: return Record().isone_fangdajing;
        case FPitem::ZhaDan_a: return Record().isone_zhadan1;
        default: return Record().isone_zhadan2;
    }
}

void GuideAfterTurning() {
    for (auto [step, mode] :
         {std::pair{&TutorialData::garden_getseed, TutMode::garden_getseed}, {&TutorialData::garden_get, TutMode::garden_get}}) {
        // At most one step is shown for a turn: the first in the list that LockFor grants.
        if (!Guide::LockFor(step)) continue;
        Guide::MarkDone(step);
        return Guide::Show(mode);
    }
}

// The guide waits for two finds, and then leads on to the flower room.
void GuideAfterTaking() {
    TutorialData& shown = TutorialManager::Change();
    // With garden_getseed true and the step at 1, a find makes them false and 2. A find in that
    // state makes them true and 3, hides the panel and leads on. Step 3 matches neither value, so
    // later finds return here.
    if (shown.garden_goflowerroom || shown.garden_getTutStep != (shown.garden_getseed ? 1 : 2)) return;
    ++shown.garden_getTutStep;
    shown.garden_getseed = !shown.garden_getseed;
    if (!shown.garden_getseed) return;
    UIPanelManager::I().HidePanel(FPGame_Panel);
    if (GardenManager::HasOrders()) UIPanelManager::I().Notification(Tut_plant);
    else ModuleManager::I().Notification(MSG_Garden_Tut_goflowerroom);
}

}  // namespace

void ItemOption::Deal(FPGamePanel* screen, int cell) {
    board = screen;
    // Must be set before ShowRecord, because Item and Status look the card up by it.
    id = cell;
    node->SetName(std::to_string(cell));
    node->SetActive(true);
    zhezhao->onClick.Add({this, &ItemOption::ClerZheZhao});
    itemBtn->onClick.Add({this, &ItemOption::GetItem});
    ShowRecord();
}

void ItemOption::ShowRecord() {
    Picture picture = GardenResources::I().ItemPicture(Item());
    icon->SetPicture(picture);
    icon_fly->SetPicture(picture);
    icon->node->SetActive(Item() != FPitem::none && Status() != ClickGet);
    // Under a closed cover the icon waits at scale 0 for GrowIcon; under one that can be seen
    // through it has its full size.
    icon->node->SetScale(Status() == Noclick ? 0 : 1);
    itemBtn->node->SetActive(Status() != ClickGet);
    zhezhao->node->SetActive(Status() == Noclick || Status() == Noclick_Look);
    if (Status() == Noclick_Look) zhezhao->node->Get<Image>()->SetPicture(zhezhao_look);
}

void ItemOption::Appear(int diagonal) {
    Image* cover = zhezhao->node->Get<Image>();
    cover->SetAlpha(0);
    Tween::Alpha(cover, 1, 0.2f).After(diagonal * 0.08f);
    // Two yoyo loops make one swell: up to 1.2 and back again.
    Tween::Scale(cover->node, 1.2f, 0.15f).After(diagonal * 0.09f).Loops(2, Loop::yoyo);
}

void ItemOption::Wobble() {
    // Asked for repeatedly while the hourglass waits, so a wobble that is running is left alone.
    // It has no end of its own.
    if (!wobble.IsRunning()) wobble = Tween::Rotate(icon->node, -30, 0.5f).Ease(Ease::InBack).Loops(-1, Loop::yoyo);
}

void ItemOption::GrowIcon() {
    // A find tapped within the 0.2 seconds of the turn is already shrinking, and the turn's timer
    // must not grow it again.
    if (!isGet) Tween::Scale(icon->node, 1, TURN_SECONDS);
}

void ItemOption::ClerZheZhao() {
    if (Status() != Noclick && Status() != Noclick_Look) return;  // a second tap on a cover that is still fading
    if (GardenManager::I().GetGardenAp() < 1) {
        UIPanelManager::I().ShowPanel(GardenAPGuide_Panel);
        return;
    }
    board->CountFlip();
    // An empty card is finished once turned; any other waits for a tap on its item.
    SetStatus(Item() == FPitem::none ? ClickGet : ClickNoget);
    PlayClip("fpClick");
    Tween::Opacity(zhezhao->node, 0, TURN_SECONDS);
    Tween::Scale(zhezhao->node, 0, TURN_SECONDS);
    After(TURN_SECONDS, {this, [this] {
        zhezhao->node->SetActive(false);
        GrowIcon();
    }});
    board->AddShaLou();
    board->PointOutHourglass();
    GardenManager::I().ReduceGardenAp(1);
    GuideAfterTurning();
}

void ItemOption::GetItem() {
    FPitem item = Item();
    if (isGet || item == FPitem::none || Status() != ClickNoget) return;
    if (IsCollectable(item)) {
        Collect();
        ShowCollected();
    }
    GuideAfterTaking();
    if (item == FPitem::ShaLou) return board->TapHourglass(this);
    // canClick belongs to the whole board: while one prop is explained or at work, a tap on
    // another ends here. Finds and the hourglass don't depend on it.
    if (IsCollectable(item) || !Record().canClick) return;
    Record().canClick = false;
    // The exchange clears the flag as it reads it, so the explanation comes at the first use and
    // later taps go straight to UseProp.
    if (std::exchange(IsUnexplained(item), false)) board->Explain(this);
    else UseProp();
}

void ItemOption::Collect() {
    SetStatus(ClickGet);
    FPgameManager::I().UpdateBackData_Add(Item(), 1);
}

void ItemOption::ShowCollected() {
    constexpr float SECONDS = 0.3f;
    isGet = true;
    // Ends the wobble and any growth still running, which would work against the shrinking.
    Tween::KillAll(icon->node);
    Tween::Scale(icon->node, 0, SECONDS);
    After(SECONDS, {this, [this] {
        FlyUp(icon_fly->node);
        HideFind();
        board->PointOutHourglass();
    }});
}

void ItemOption::HideFind() {
    itemBtn->node->SetActive(false);
    icon->node->SetActive(false);
}

// ---- props ----

// What a prop does stands on the board's record before its fuse burns; the cards show it when they are hit.
void ItemOption::UseProp() {
    isGet = true;
    Record().canClick = false;
    SetStatus(ClickGet);
    if (Item() == FPitem::FangDaJing) Magnify();
    else if (Item() == FPitem::ChuiZi) Strike(1.3f, 0.3f, 0);
    else Strike(1.5f, 0.2f, 0.8f);
}

std::vector<Ref<ItemOption>> ItemOption::MarkReach() {
    std::vector<Ref<ItemOption>> reach;
    for (int cell : FPgameManager::ReachOf(Item(), id)) {
        reach.push_back(board->Card(cell));
        reach.back()->xuanzhong->SetActive(true);
    }
    return reach;
}

void ItemOption::Strike(float swell, float swellSeconds, float lockedAfter) {
    constexpr float FUSE = 1;
    // Each outcome is kept beside its card because the status can't tell it later: a card turned
    // by this strike and one turned before it both stand at ClickNoget.
    std::vector<std::pair<Ref<ItemOption>, Hit>> hits;
    for (auto& card : MarkReach()) hits.emplace_back(card, card->TakeHit());
    board->AddShaLou();
    Tween::Scale(icon->node, swell, swellSeconds);
    After(swellSeconds, {this, [this] {
        board->PlayEffect(Item(), node->Position());
        HideFind();
    }});
    After(swellSeconds + FUSE, {this, [this, lockedAfter, hits] {
        for (auto& [card, hit] : hits) {
            card->ShowHit(hit);
            if (!IsHere()) return;  // it has hit the hourglass, and the next board lies there
        }
        board->ReleaseProps(lockedAfter);
        board->PointOutHourglass();
    }});
}

ItemOption::Hit ItemOption::TakeHit() {
    // A covered card is only turned, whatever it holds, and a prop that turns it costs no energy
    // and counts no flip. A find lying open is collected.
    if (Status() == Noclick || Status() == Noclick_Look) return SetStatus(ClickNoget), Hit::turns;
    if (Status() == ClickGet) return Hit::nothing;
    if (!IsCollectable(Item())) return Hit::taps;
    Collect();
    return Hit::collects;
}

void ItemOption::ShowHit(Hit hit) {
    xuanzhong->SetActive(false);
    zhezhao->node->SetActive(false);
    GrowIcon();
    // On the hourglass this can bring the next board. Another prop doesn't go off, as canClick
    // stays false until the strike has been shown.
    if (hit == Hit::taps) GetItem();
    if (hit != Hit::collects) return;
    ShowCollected();
    GuideAfterTaking();
}

void ItemOption::Magnify() {
    constexpr float RADIUS = 75, SECONDS = 2.5f;
    Vec2 middle = node->Position();
    board->PlayEffect(Item(), middle);
    // Moved above the cards, so that the icon isn't hidden by neighbours on its way round.
    icon->node->SetParent(board->AboveCards());
    std::vector<Vec2> round;
    // The path starts and ends in the middle: from (0, 0) it runs through (0, 75), (75, 0), (0,
    // -75), (-75, 0) and (0, 75) back to (0, 0).
    for (Vec2 way : {Vec2{}, {0, 1}, {1, 0}, {0, -1}, {-1, 0}, {0, 1}, {}}) round.push_back(middle + way * RADIUS);
    Tween::Path(icon->node, round, SECONDS, {.smooth = true});
    std::vector<Ref<ItemOption>> reach = MarkReach();
    for (auto& card : reach)
        if (card->Status() == Noclick) card->SetStatus(Noclick_Look);
    board->AddShaLou();
    After(SECONDS, {this, [this, reach] {
        for (auto& card : reach) card->SeeThrough();
        HideFind();
        board->ReleaseProps(0);
        board->PointOutHourglass();
    }});
}

void ItemOption::SeeThrough() {
    xuanzhong->SetActive(false);
    // The player can turn a card during the 2.5 seconds of the magnifier; its cover is then left
    // as it is.
    if (Status() != Noclick_Look) return;
    zhezhao->node->Get<Image>()->SetPicture(zhezhao_look);
    GrowIcon();
}

}  // namespace garden
