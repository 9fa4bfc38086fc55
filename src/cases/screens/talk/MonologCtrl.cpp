#include "cases/screens/talk/MonologCtrl.h"

#include <fmt/format.h>

#include <algorithm>

#include "cases/engine/panel/CasePanels.h"
#include "cases/engine/records/DecodeCommon.h"
#include "cases/engine/scripts/IJqTriggerAdapter.h"
#include "cases/engine/triggers/JqTrigger.h"
#include "cases/engine/triggers/Passage.h"
#include "cases/engine/triggers/ReadingTime.h"
#include "cases/screens/talk/CaseText.h"
#include "engine/touch/Input.h"
#include "framework/player/TutorialManager.h"

namespace cases {

COMPONENT(MonologCtrl)

namespace {

constexpr float WIDTH_OFF = 18, FRAME_HEIGHT_OFF = 70, TEXT_WIDTH_OFF = 50, MIN_LOG_HEIGHT = 143;
constexpr const char* SUS_DETAIL_FORMAT = "<size=42>{0}</size>\n{1}";

}  // namespace

void MonologCtrl::Woken() {
    ownSize = node->Size();
    suspectBtn->onClick.Add({this, &MonologCtrl::SuspectBtnClick});
    logBtn->onClick.Add({this, &MonologCtrl::LogBtnClick});
    logCloseBtn->onClick.Add({this, &MonologCtrl::CloseBtnClick});
    frameBtn->onClick.Add({this, &MonologCtrl::FrameClick});
    for (auto& button : {suspectBtn, logBtn, logCloseBtn})  // they uncover the room
        button->onClick.Add({this, [] { TheInput().WindowsChange(); }});
}

void MonologCtrl::Started() {
    if (curAsset && suspectBtn->node->IsActive() && !TutorialManager::Data().decodeLevel_suspectCapture) Run(node, ExplainSuspects());
}

Routine MonologCtrl::ExplainSuspects() {
    co_await EndOfFrame();
    ShowCaseTutorial(TutMode::suspectCapture, {suspectBtn->node});
}

void MonologCtrl::Init(JqTrigger* anchor, std::shared_ptr<MonologAsset> asset, Action<> suspectTaken) {
    bool isReading = thing == anchor && logContent->IsActiveInTree();
    if (isReading && asset && curAsset && *asset == *curAsset) return SayAgain();

    thing = anchor;
    curAsset = std::move(asset);
    susBtnClickCall = std::move(suspectTaken);
    if (!thing || !curAsset) return Hide();

    if (curAsset->side == MonologSide::Left) contentScale = {1, 1};
    if (curAsset->side == MonologSide::Right) contentScale = {-1, 1};
    place->GoTo(*thing);
    node->SetScale(contentScale);
    node->SetSize(thing->monologSize == Vec2{} ? ownSize : thing->monologSize);
    lines->node->SetScale(contentScale);  // reads the right way all the same, and so does the tick
    noted->SetScale(contentScale);
    node->SetActive(true);
    CloseBtnClick();
    if (!curAsset->keys.empty() && !curAsset->isSuspect) LogBtnClick();
}

// Who taps on wants the rest of it, not the beginning again. Once all is said, the bubble stirs.
void MonologCtrl::SayAgain() {
    if (lines->IsAppearing()) return lines->EffectEnd();
    Tween::Scale(logContent.Get(), 1.1f, 1, 0.35f);
}

void MonologCtrl::LateFrame() {
    if (!thing || !thing->node->IsActive()) return Hide();
    place->Follow();
    if (lines->IsAppearing() && ReadingTime::I().WasTouchedOn()) lines->EffectEnd();
}

void MonologCtrl::Hide() { Passage::HideSoftly(*node); }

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
    place->Settle();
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

// The first touch, wherever it is, is for those who read fast; the next one here for those who want to see what is behind.
void MonologCtrl::FrameClick() {
    if (ReadingTime::I().WasTouchedOn()) CloseBtnClick();
}

void MonologCtrl::CloseBtnClick() {
    reading.Kill();
    logContent->SetActive(false);
    place->Release();
    ShowBtn();
}

}  // namespace cases
