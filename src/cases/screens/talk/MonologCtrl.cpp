#include "cases/screens/talk/MonologCtrl.h"

#include <fmt/format.h>

#include <algorithm>

#include "cases/engine/panel/CasePanels.h"
#include "cases/engine/records/DecodeCommon.h"
#include "cases/engine/scripts/IJqTriggerAdapter.h"
#include "cases/engine/triggers/JqTrigger.h"
#include "cases/engine/walk/TargetCtrl.h"
#include "cases/screens/talk/CaseText.h"
#include "cases/screens/talk/Speaks.h"
#include "cases/screens/talk/Thinks.h"
#include "doors/Decode.h"
#include "engine/draw/Mask.h"
#include "framework/modules/ModuleManager.h"
#include "framework/player/TutorialManager.h"

namespace cases {

COMPONENT(MonologCtrl)

namespace {

constexpr float WIDTH_OFF = 18, FRAME_HEIGHT_OFF = 70, TEXT_WIDTH_OFF = 50, MIN_LOG_HEIGHT = 143;
constexpr const char* SUS_DETAIL_FORMAT = "<size=42>{0}</size>\n{1}";

// How far a bubble must move to the left to come out from under the piggy bank's button, with its cross.
float UnderPiggyBank(Rect bubble) {
    constexpr float CROSS = 48;
    Node* button = ModuleManager::I().Invoke(MSG_Decode_GetFirstPayBtn);
    if (!button || !button->IsActive()) return 0;
    bubble.w += CROSS;
    bubble.h += CROSS;
    return bubble.Overlaps(button->WorldRect()) ? bubble.Max().x - button->WorldRect().x : 0;
}

}  // namespace

void MonologCtrl::Woken() {
    ownSize = node->Size();
    columnPlace = column->LocalPosition();
    suspectBtn->onClick.Add({this, &MonologCtrl::SuspectBtnClick});
    logBtn->onClick.Add({this, &MonologCtrl::LogBtnClick});
    logCloseBtn->onClick.Add({this, &MonologCtrl::CloseBtnClick});
    frameBtn->onClick.Add({this, &MonologCtrl::FrameClick});
}

void MonologCtrl::Started() {
    if (curAsset && suspectBtn->node->IsActive() && !TutorialManager::Data().decodeLevel_suspectCapture) Run(node, ExplainSuspects());
}

Routine MonologCtrl::ExplainSuspects() {
    co_await EndOfFrame();
    ShowCaseTutorial(TutMode::suspectCapture, {suspectBtn->node});
}

void MonologCtrl::Init(JqTrigger* anchor, std::shared_ptr<MonologAsset> asset, Action<> suspectTaken) {
    bool isReading = thing == anchor && curAsset == asset && logContent->IsActiveInTree();
    if (asset && isReading) return lines->EffectEnd();  // who taps on wants the rest of it, not the beginning again

    thing = anchor;
    curAsset = std::move(asset);
    susBtnClickCall = std::move(suspectTaken);
    if (!thing || !curAsset) return Hide();

    if (curAsset->side == MonologSide::Left) contentScale = {1, 1};
    if (curAsset->side == MonologSide::Right) contentScale = {-1, 1};
    node->SetParent(thing->node->Parent());
    StayThere();
    node->SetScale(contentScale);
    node->SetSize(thing->monologSize == Vec2{} ? ownSize : thing->monologSize);
    lines->node->SetScale(contentScale);  // reads the right way all the same
    spike->SetActive(thing->node->Get<Speaks>() != nullptr);
    tail->SetActive(!spike->IsActive());
    node->SetActive(true);
    CloseBtnClick();
    if (!curAsset->keys.empty() && !curAsset->isSuspect) LogBtnClick();
}

void MonologCtrl::LateFrame() {
    if (thing && thing->node->IsActive()) StayThere();
    else Hide();
}

void MonologCtrl::StayThere() {
    node->SetAsLast();
    Vec2 place = Place();
    if (place == node->Position()) return;
    node->SetPosition(place);
    Mask* room = node->GetInParents<Mask>();
    if (room && logContent->IsActive()) StayInRoom(*room->node);  // with somebody who walks
}

Vec2 MonologCtrl::Place() const {
    constexpr float ABOVE_FEET = 290, NEAR = 80;
    Vec2 place = thing->node->ToWorld(thing->monologOffSet);
    const TargetCtrl* figure = thing->window && thing->node->Get<Thinks>() ? thing->window->targetCtrl() : nullptr;
    if (!figure || !figure->node->IsActiveInTree() || figure->PlayerSk->color.a == 0) return place;
    Vec2 feet = figure->node->Position(), awaited = thing->node->ToWorld(thing->monologOffSet - Vec2{0, ABOVE_FEET});
    if (figure->isPlayer && (feet - awaited).Length() < NEAR) return place;
    const Skeleton& body = *figure->PlayerSk;
    return {feet.x, body.node->ToWorld(body.MeshBounds().Max()).y};
}

void MonologCtrl::ShowBtn() {
    suspectBtn->node->SetActive(curAsset->isSuspect && !curAsset->suspectKey.empty());
    noted->SetActive(thing->window && thing->window->SuspectCollect(curAsset->suspectKey));
    logBtn->node->SetActive(!curAsset->keys.empty());
}

float MonologCtrl::WidestText() const { return node->Width() - WIDTH_OFF - TEXT_WIDTH_OFF; }

// In the place of the button that was pressed.
void MonologCtrl::Open(ButtonPro& pressed) {
    ShowBtn();
    pressed.node->SetActive(false);
    logContent->SetActive(true);
    logContent->SetSiblingIndex(pressed.node->SiblingIndex());
}

void MonologCtrl::Fit(Vec2 textSize, float leastHeight) {
    logContent->SetSize({textSize.x + TEXT_WIDTH_OFF, std::max(textSize.y + FRAME_HEIGHT_OFF, leastHeight)});

    column->SetLocalPosition(columnPlace);
    Mask* mask = node->GetInParents<Mask>();
    if (!mask) return;

    // It leaves free what the player may want to touch, if there is room beside or above it.
    constexpr float WORTH_MOVING = 0.2f;
    const Node& room = *mask->node;
    float width = logContent->Width() + columnPlace.x, height = logContent->Height(), least = INFINITY;
    Vec2 best;
    for (Vec2 by : {Vec2{}, {0, height / 2}, {0, height}, {-width / 2, height}, {-width, 0}, {-width, height}}) {
        column->SetLocalPosition(columnPlace + by);
        StayInRoom(room);
        float covered = Covered(room);
        if (covered < least - WORTH_MOVING) least = covered, best = by;
    }
    column->SetLocalPosition(columnPlace + best);
    StayInRoom(room);

    Vec2 from = node->Position(), corner = room.WorldRect().Min();
    from.y += std::min(column->LocalPosition().y - columnPlace.y, 0.0f);  // or a bubble moved down would cover the tail
    tail->SetPosition({std::max(from.x, corner.x), std::max(from.y, corner.y)});
    constexpr float ROUNDED = 70;  // the spike stays on the straight part of the bubble's edge
    spike->SetAnchoredPosition(
        {std::clamp(ROUNDED + columnPlace.x - column->LocalPosition().x, ROUNDED, std::max(ROUNDED, logContent->Width() - ROUNDED)),
         spike->AnchoredPosition().y});
}

// Where the room ends, the bubble moves aside.
void MonologCtrl::StayInRoom(const Node& room) {
    constexpr Vec2 MARGIN{48, 30}, SKIP_BUTTON{110, 130};  // which lies over the upper right corner, not over close-ups
    Vec2 min = room.WorldRect().Min() + MARGIN, max = room.WorldRect().Max() - MARGIN;
    Rect bubble = Bubble();
    bool inRoom = room.Tag() == DecodeCommon::SCENE_TAG;
    if (inRoom && bubble.Max().x > max.x + MARGIN.x - SKIP_BUTTON.x) max.y += MARGIN.y - SKIP_BUTTON.y;
    Vec2 over{std::max(bubble.Max().x - max.x, 0.0f), std::max(bubble.Max().y - max.y, 0.0f)};
    Vec2 under{std::max(min.x - bubble.x, 0.0f), std::max(min.y - bubble.y, 0.0f)};
    column->SetPosition(column->Position() - over + under);
    column->SetPosition(column->Position() - Vec2{UnderPiggyBank(Bubble()), 0});
}

// How many things that answer a touch lie under the bubble; in shares, where it covers only a part of them.
float MonologCtrl::Covered(const Node& room) const {
    constexpr float SLIGHTLY = 0.15f;
    auto area = [](Rect rect) { return rect.w * rect.h; };
    Rect bubble = Bubble();
    float all = 0;
    for (JqTrigger* each : room.AllInTree<JqTrigger>(Node::Which::Active)) {
        const Graphic* body = each->GetGraphic();
        if (!body || !body->takesTouches || !each->AnswersTouch()) continue;
        Rect place = each->node->WorldRect();
        float share = area(place.Common(bubble)) / area(place);
        if (share > SLIGHTLY) all += share;
    }
    return all;
}

void MonologCtrl::LogBtnClick() {
    Open(*logBtn);
    Fit(lines->Show(curAsset->keys, DecodeCommon::LANGUAGE_DECODE, WidestText()), MIN_LOG_HEIGHT);
}

void MonologCtrl::SuspectBtnClick() {
    std::string suspect = curAsset->suspectKey;
    CaseTutorialDone(TutMode::suspectCapture);
    TutorialManager::Change().decodeLevel_suspectCapture = true;
    Open(*suspectBtn);
    susBtnClickCall();

    std::string text =
        fmt::format(SUS_DETAIL_FORMAT, CaseText(DecodeCommon::Suspect_name, suspect), CaseText(DecodeCommon::Suspect_detail, suspect));
    Fit(lines->Show(text, WidestText()), 0);
    constexpr float TIME_TO_READ = 7;
    reading = Tween::Delay(this, TIME_TO_READ).OnComplete({this, &MonologCtrl::CloseBtnClick});
}

// The first tap is for those who read fast, the next for those who want to see what is behind.
void MonologCtrl::FrameClick() { lines->IsAppearing() ? lines->EffectEnd() : CloseBtnClick(); }

void MonologCtrl::CloseBtnClick() {
    reading.Kill();
    logContent->SetActive(false);
    column->SetLocalPosition(columnPlace);  // the bubble may have had to move aside, the buttons need not
    tail->SetPosition(node->Position());
    ShowBtn();
}

}  // namespace cases
