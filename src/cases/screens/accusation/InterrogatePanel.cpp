/*
 * Runs the accusation of a murder case, from the line-up to the way into the next case.
 * UpdatePanel resets what an earlier round left behind, then builds questions, figures and signs.
 * Taps on figures change selectSuspect, and ShowPicked brings the screen in line with it.
 * OkBtnClick compares the choice with the culprits: a wrong one opens the lose panel, a right one
 * books the success and calls Win. From there the routine ShowEnding sets the pace, waiting on
 * effectPlay and touched, which OnClick and the winning text change, until the reward is given and
 * the ways on appear.
 */
#include "cases/screens/accusation/InterrogatePanel.h"

#include <fmt/format.h>

#include <algorithm>

#include "cases/engine/panel/CasePanels.h"
#include "cases/engine/panel/CaseReward.h"
#include "cases/engine/records/DecodeCommon.h"
#include "cases/engine/records/UICommand.h"
#include "cases/engine/records/UICommon.h"
#include "cases/list/LevelManager.h"
#include "cases/screens/talk/CaseText.h"
#include "framework/assets/AddressablesUtils.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/AudioManager.h"
#include "framework/player/PropertyManager.h"
#include "framework/player/TutorialManager.h"
#include "platform/language/I18n.h"
#include "platform/services/EventManager.h"
#include "platform/services/ProfitReport.h"
#include "platform/services/RewardedAdvert.h"
#include "platform/services/SDKManager.h"

namespace cases {

namespace {

const RewardedAdvert HINT{"提示_通关界面,指认", "ad_case_hint", "adjust_ad_case_hint"};

// Gives the x positions for a line-up. A single figure also gets the two places, of which it uses
// the first, and more than four figures still get four, so callers must watch the size of the
// result.
std::vector<float> PlacesFor(size_t figures) {
    if (figures < 3) return {-181.5f, 181.5f};
    if (figures == 3) return {-301.5f, 2.5f, 304.5f};
    return {-384.75f, -128.25f, 128.25f, 384.75f};
}

bool Has(const std::vector<std::string>& list, const std::string& entry) {
    return std::find(list.begin(), list.end(), entry) != list.end();
}

}  // namespace

// ---- a panel's ----

void InterrogatePanel::OnStart() {
    pauseBtn->onClick.Add({this, [this] { Escape(); }});
    restartBtn->onClick.Add({this, [] { UIPanelManager::I().ShowPanel(UICommon::DECODE_RESTART_PANEL, {}); }});
    okBtn->onClick.Add({this, &InterrogatePanel::OkBtnClick});
    nextBtn->onClick.Add({this, &InterrogatePanel::NextBtnClick});
    closeBtn->onClick.Add({this, [] {
        LevelManager::I().ChapterUnlock(true);
        UIPanelManager::I().DecodeExit(true);
    }});
    // Until the tutorial is done, closing an answer leads on to the first culprit in targetKey,
    // whose figure the player is to tap.
    clueListDetail->CloseClick = {this, [this] {
        DeselectQuestions();
        if (TutorialManager::Data().decodeLevel_inter) return;
        const std::string& shown = command.asset->targetKey.front();
        if (Has(selectSuspect, shown)) TutorialManager::Change().decodeLevel_inter = true;  // the guide's tap would take them back
        else if (auto* culprit = suspectItems.Get(shown)) ShowCaseTutorial(TutMode::interrogate, {(*culprit)->node});
    }};
}

void InterrogatePanel::Show(const Args& args) {
    std::tie(command) = UICommon::INTERROGATE_PANEL.Read(args);
    UIPanelBase::Show(args);
}

void InterrogatePanel::InitLayout() {
    UIPanelBase::InitLayout();
    PlaceTopBar(*topConRect);
    constexpr float TOPOFF = 155, VIEW_BOTTOM = 160, ORIPOSY = 2.5f;
    auto& panels = UIPanelManager::I();
    float top = panels.GetSafeAreaTop(), bottom = panels.GetSafeAreaBottom() + SDKManager::GetBannerHeight();
    // The view shrinks to fit but is never enlarged. A canvas 1600 high with insets of 50 and 150
    // leaves 1245, so a view of 1500 is scaled to 0.83.
    view->SetScale(std::min(1.0f, (panels.RealCanvasSize().y - TOPOFF - top - bottom) / view->Height()));
    // Half of each inset moves the centre: down for the top one, up for what the bottom one has
    // beyond 160. Insets of 50 and 160 give 2.5 - 25 + 0 = -22.5.
    view->SetAnchoredY(ORIPOSY - top / 2 + (bottom - VIEW_BOTTOM) / 2);
}

void InterrogatePanel::UpdateText() {
    winText->SetText(CaseText(DecodeCommon::Level_win_guide_interrogate));
    nextText->SetText(I18n::GetText("Case_text_nextcase"));
}

void InterrogatePanel::UpdatePanel() {
    if (!command.asset) return;
    UIPanelBase::UpdatePanel();
    UIPanelManager::I().Notification(DecodePanel_muteAllAudio, true);
    UIPanelManager::I().Notification(DecodePanel_fakeHide, false);
    levelListData = LevelManager::I().GetLevelData(command.lvConfig->key);
    // The panel can be shown again after a win, so the choice, the lock of the next button and all
    // that Win has hidden or switched off are set back here.
    nextClick = false;
    selectSuspect.clear();
    apReduceGuide->Hide();
    clueListDetail->Hide();
    winGroup->SetActive(false);
    waysOn->SetActive(false);
    for (Node* shown :
         {pauseBtn->node, restartBtn->node, adButton->node, okBtn->node, suspectDetail.Get(), qaTypeContent.Get(), signRow.Get()})
        shown->SetActive(true);
    personLine->SetTouchable(true);
    room->Open(command.asset->ending);
    ShowQuestions();
    title->SetText(I18n::GetText("Identity_button_findsuspect"));
    // ShowPicked walks through the figures and signs, so LineUp has to make them first. The empty
    // key means that nobody has been tapped yet.
    LineUp();
    ShowPicked("");
    HINT.Offered();
    EventManager::identity_show(command.lvConfig->key);
    adButton->Init("Case_button_lens", "Case_text_adloading", {this, &InterrogatePanel::AdBtnClick}, true);
    if (TutorialManager::Data().decodeLevel_interClue) return;
    Run(node, {this, [this]() -> Routine {
        co_await EndOfFrame();
        if (qaTypeContent->ChildCount() > 0) ShowCaseTutorial(TutMode::interClue, {qaTypeContent->Child(size_t{0})});
    }});
}

// A touch serves two waits of ShowEnding: it ends the winning text while that plays, and it skips
// the clip of the epilogue that is running.
void InterrogatePanel::OnClick(const TouchEvent&) {
    touched = true;
    if (effectPlay) winText->EffectEnd();
}

void InterrogatePanel::OnHide() {
    // Win has lowered the music, and this brings it back however the panel is left.
    AudioManager::LowerMusic(false);
    // The figures were made by AddressablesUtils::Instantiate and are given back through its
    // counterpart. The map is emptied first, so it holds no released figure.
    for (auto& [key, figure] : std::exchange(suspectItems, {}))
        if (figure) AddressablesUtils::ReleaseInstance(figure->node);
    room->ClearEpilogue();
}

bool InterrogatePanel::Escape() {
    // Between the win and the ways on, the back key counts as a touch, so the player can't leave
    // before the reward. At other times it opens the pause panel.
    bool rewardIsToCome = winGroup->IsActive() && !waysOn->IsActive();
    if (rewardIsToCome) OnClick({});
    else UIPanelManager::I().ShowPanel(UICommon::DECODE_PAUSE_PANEL, true);
    return true;
}

// ---- who stands there ----

void InterrogatePanel::LineUp() {
    constexpr float SIGN_Y = -242;
    for (auto& [key, figure] : std::exchange(suspectItems, {}))
        if (figure) AddressablesUtils::ReleaseInstance(figure->node);
    signRow->DestroyChildren();
    suspectSigns.clear();
    const InterrogateAsset& asset = *command.asset;
    // Passers-by are listed among the suspects but don't stand in the line: five entries with two
    // passers-by need three places.
    auto places = PlacesFor(asset.datas.size() - asset.passerbyKeys.size());
    for (const InterrogateAssetData& suspect : asset.datas) {
        // The number of figures made so far is the next free place. Skipped entries don't raise
        // it, so _Index has no gaps and is also the figure's index in suspectSigns, on which
        // ShowPicked and MoveFigures rely.
        size_t place = suspectItems.size();
        if (Has(asset.passerbyKeys, suspect.key) || place >= places.size()) continue;
        Node* made = AddressablesUtils::Instantiate(ResourcesType::decode, suspect.key, personLine.Get());
        auto* figure = made ? made->Get<SuspectItem>() : nullptr;
        // A line-up without one of its suspects might not be solvable, so a missing figure stops
        // here with its key.
        if (!figure) throw std::runtime_error("There is no figure of the suspect " + suspect.key);
        figure->_Index = static_cast<int>(place);
        made->SetAnchoredPosition({places[place], 0});
        figure->Init(suspect);
        figure->ClickCall = {this, &InterrogatePanel::SelectSuspect};
        suspectItems[suspect.key] = figure;

        auto* sign = signPrefab->node->Clone(signRow.Get())->Get<SuspectSign>();
        sign->node->SetActive(true);
        sign->node->SetAnchoredPosition({places[place], SIGN_Y});
        sign->Init(CaseText(DecodeCommon::Suspect_name, suspect.key));
        suspectSigns.push_back(sign);
    }
}

void InterrogatePanel::ShowQuestions() {
    qaTypeContent->DestroyChildren();
    for (const QAAssetData& question : command.asset->QADatas) {
        auto* option = clueTypeOption->node->Clone(qaTypeContent.Get())->Get<ClueTypeOption>();
        option->node->SetActive(true);
        option->Init(question);
        option->clickCall = {this, [this, option](const QAAssetData& clicked) {
            CaseTutorialDone(TutMode::interClue);
            // The answer of a selected question is open already, so another tap changes nothing.
            if (option->Selected()) return;
            for (Node* other : qaTypeContent->Children()) other->Get<ClueTypeOption>()->SetSelected(other == option->node);
            clueListDetail->Show(*option->node, clicked);
        }};
    }
}

// A selected question ignores taps, so it has to be deselected when its answer is closed, or it
// couldn't be opened again.
void InterrogatePanel::DeselectQuestions() {
    for (Node* option : qaTypeContent->Children()) option->Get<ClueTypeOption>()->SetSelected(false);
}

// ---- accusing ----

// Another tap takes a suspect back. One more than there are culprits takes the place of the first.
void InterrogatePanel::SelectSuspect(SuspectItem*, const InterrogateAssetData& suspect) {
    CaseTutorialDone(TutMode::interrogate);
    clueListDetail->Hide();  // an open answer covers the button that accuses
    DeselectQuestions();
    if (Has(selectSuspect, suspect.key)) {
        std::erase(selectSuspect, suspect.key);
    } else {
        // With two culprits, tapping A, B and then C leaves B and C. The key is appended at the
        // end, so the front is the oldest choice.
        if (selectSuspect.size() >= command.asset->targetKey.size()) selectSuspect.erase(selectSuspect.begin());
        selectSuspect.push_back(suspect.key);
    }
    // Also after a suspect has been taken back, their name and description stay on show.
    ShowPicked(suspect.key);
}

// Keeps two things apart: the effect marks everybody in selectSuspect, while name, description and
// the large sign follow the suspect tapped last. That one's small sign is hidden, and signTran
// moves to the same x in its stead. With an empty key all small signs are visible and signTran is
// not.
void InterrogatePanel::ShowPicked(const std::string& last) {
    size_t culprits = command.asset->targetKey.size();
    for (auto& [key, figure] : suspectItems) {
        figure->ShowEffect(Has(selectSuspect, key));
        suspectSigns[static_cast<size_t>(figure->_Index)]->node->SetActive(key != last);
        if (key == last) signTran->SetAnchoredX(figure->node->AnchoredPosition().x);
    }
    signTran->SetActive(!last.empty());
    for (auto& text : {nameText, signText}) text->SetText(last.empty() ? "" : CaseText(DecodeCommon::Suspect_name, last));
    detailText->SetText(last.empty() ? I18n::GetText("Case_text_identity") : CaseText(DecodeCommon::Suspect_detail, last));
    std::string label = I18n::GetText(last.empty() ? "Case_button_choice" : "Case_button_identity");
    // The count appears only if there are several culprits, for example "(1/2)" after the first
    // choice.
    okText->SetText(culprits > 1 ? fmt::format("{} ({}/{})", label, selectSuspect.size(), culprits) : label);
    okBtn->node->Get<Image>()->SetPicture(Picture::Find(selectSuspect.size() == culprits ? "ui/button_orange" : "ui/button_grey"));
}

void InterrogatePanel::OkBtnClick() {
    const auto& culprits = command.asset->targetKey;
    // Nobody is in selectSuspect twice, so with equal sizes it is enough that each chosen key is a
    // culprit; the order of the taps doesn't matter.
    if (selectSuspect.size() != culprits.size()) return ShowCaseTip("Case_text_chooseSuspect");
    if (!std::all_of(selectSuspect.begin(), selectSuspect.end(), [&](auto& key) { return Has(culprits, key); })) {
        UIPanelManager::I().ShowPanel(UICommon::LOSE_PANEL, LoseType::Interrogate, command.lvConfig->key);
        return;
    }
    // Without an entry in the level list there is no progress to book, but the case is still paid
    // and its ending told.
    if (levelListData) {
        if (levelListData->success()) levelListData->Complete();  // played again, for nobody but the player
        else LevelManager::I().LevelCompleted(*levelListData, true);
        LevelManager::I().NextLevelWaitUnlock(*levelListData, true);
        LevelManager::I().CheckTut(*levelListData);
    }
    // Paid before Win, because Reward asks CaseReward for the coins at the end of the story.
    CaseReward::I().Pay(*command.lvConfig);
    AudioManager::PlayFanfare("hse_casesucceed");
    EventManager::identity_sucess(command.lvConfig->key);
    Win();
}

// ---- solved ----

void InterrogatePanel::Win() {
    AudioManager::LowerMusic(true);  // it belongs to the search; now the solution is told
    clueListDetail->Hide();
    title->SetText(CaseText(DecodeCommon::Level_title));
    for (Node* hidden :
         {pauseBtn->node, restartBtn->node, adButton->node, okBtn->node, suspectDetail.Get(), qaTypeContent.Get(), signTran.Get()})
        hidden->SetActive(false);
    personLine->SetTouchable(false);  // nobody is picked any more
    for (auto& [key, figure] : suspectItems) figure->ShowEffect(false);
    MoveFigures();
    winGroup->SetActive(true);
    // Set before the text starts and cleared by its callback. ShowEnding waits for it, and OnClick
    // may cut the text short only while it is set.
    effectPlay = true;
    winText->PlayEffect({this, [this] { effectPlay = false; }});
    Run(node, {this, &InterrogatePanel::ShowEnding});
}

// The culprits come to the middle, everybody else leaves.
void InterrogatePanel::MoveFigures() {
    // Walks through suspectItems: whatever comes before the first culprit leaves to the left, what
    // follows to the right. If the third of four is the culprit, the first two go left and the
    // fourth right. Signs leave in the same way, the first culprit's to the left.
    constexpr float SECONDS = 0.4f, GROW = 0.2f, SCALE = 1.2f, UP = 34;
    float width = UIPanelManager::I().RealCanvasSize().x;
    // PlacesFor has no place in the middle, so a single culprit gets 0. Two stand at -181.5 and
    // 181.5.
    auto places = selectSuspect.size() == 1 ? std::vector<float>{0} : PlacesFor(selectSuspect.size());
    size_t next = 0;
    for (auto& [key, figure] : suspectItems) {
        Node* sign = suspectSigns[static_cast<size_t>(figure->_Index)]->node;
        bool culprit = Has(selectSuspect, key), left = next == 0;
        Tween::AnchoredMoveX(sign, sign->AnchoredPosition().x + (left ? -width : width), SECONDS);
        if (!culprit) {
            Tween::AnchoredMoveX(figure->node, figure->node->AnchoredPosition().x + (left ? -width : width), SECONDS);
            continue;
        }
        // If there were more culprits than places, the rest would share the last one.
        Tween::AnchoredMove(figure->node, {places[std::min(next++, places.size() - 1)], UP}, SECONDS);
        Tween::Scale(figure->node, SCALE, GROW);
        figure->Caught();
    }
}

// The coins wait until the solution is told, and the ways on until the coins are taken.
Routine InterrogatePanel::ShowEnding() {
    constexpr float FADE = 0.4f, LOOK_AT_CULPRITS = 5, LEAST_LOOK = 2.5f, SILENCE = 1.5f;
    // Starts unseen and at 80 percent of its height; both tweens bring it to normal within FADE.
    winGroup->SetOpacity(0);
    winGroup->SetScale({1, 0.8f});
    Tween::Scale(winGroup.Get(), Vec2{1, 1}, FADE);
    Tween::Opacity(winGroup.Get(), 1, FADE);
    co_await Seconds(FADE);
    Tween closing = room->Close();
    co_await Until([closing] { return !closing.IsRunning(); });
    // Measured only now: MoveFigures takes 0.4 seconds, as long as the wait for FADE, so the
    // culprits have arrived. The smallest x among them is where the last words are placed.
    float leftmost = INFINITY;
    for (const std::string& key : selectSuspect) leftmost = std::min(leftmost, suspectItems[key]->node->Position().x);
    room->SayLastWords(leftmost);
    Tween look = Tween::Delay(this, LOOK_AT_CULPRITS);
    co_await Seconds(LEAST_LOOK);  // also for whoever has tapped "Accuse!" twice
    // The look at the culprits lasts 2.5 seconds at least. After that it ends with the winning
    // text, or after 5 seconds in all if the text is still playing.
    co_await Until([this, look] { return !effectPlay || !look.IsRunning(); });
    Ref<Animator> picture = room->ShowEpilogue();
    // The epilogue may already be visible behind the text, but its clips wait until the text has
    // ended or been cut short.
    co_await Until([this] { return !effectPlay; });
    for (const char* clip : {"offered", "told"}) {  // what a touch will do, and what moves last
        // A picture may be absent or lack one of the clips; then the story simply goes on.
        if (!picture || picture->LengthOf(clip) == 0) continue;
        // Reset for each clip, so an earlier touch doesn't skip it and one touch skips one clip
        // only. The picture is tested again during the wait, since it may vanish meanwhile.
        touched = false;
        picture->Play(clip);
        co_await Until([this, picture] { return touched || !picture || !picture->IsPlaying(); });
    }
    co_await Seconds(SILENCE);
    Reward();
    // If Reward opened no reward panel, there is nothing to wait for and the ways on appear at
    // once.
    co_await Until([] { return !UIPanelManager::I().CheckPanelShow(UICommon::MULTI_REWARD_PANEL); });
    waysOn->SetActive(true);
}

void InterrogatePanel::Reward() {
    // Murder cases count on from MurderUnlockLv: with 10 there, the entry with index 3 gives 13.
    // Without an entry the index counts as 0.
    int place = LevelManager::I().MurderUnlockLv + (levelListData ? levelListData->index : 0);
    bool paid = CaseReward::I().Coins() > 0;
    if (paid) UIPanelManager::I().ShowPanel(UICommon::MULTI_REWARD_PANEL, place);
    bool asked = EventManager::ShowNewRate(static_cast<int>(LevelManager::I().CompletedLevelList.size()));
    // An interstitial comes only if the player has neither been shown coins nor been asked for a
    // rating.
    if (!paid && !asked) SDKManager::ShowInterstitialAds(place, Common::InterstitialAd_completed);
}

void InterrogatePanel::NextBtnClick() {
    // Further taps are ignored until UpdatePanel sets nextClick back, so the next case can't be
    // entered or paid for twice.
    if (std::exchange(nextClick, true)) return;
    auto next = LevelManager::I().DecodeNextReady(true);
    Action<> enter{&LevelManager::I(), [] { LevelManager::I().DecodeNextEnter(true); }};
    // With no next case ready the player leaves. A case without cost is entered at once; otherwise
    // the guide shows the price, such as "-5", and is handed the action that enters.
    if (next.stop) UIPanelManager::I().DecodeExit(true);
    else if (next.cost == 0) enter();
    else apReduceGuide->Play(fmt::format("<sprite=0>-{}", next.cost), enter);
}

void InterrogatePanel::AdBtnClick() {
    HINT.Watch({this, [this] {
        // The same single hint is added, announced and reported, so the three amounts have to be
        // changed together.
        PropertyManager::UserAddTips(1);
        UIPanelManager::I().EnqueueRewardPop({IncentiveType::tips, GoodsEnum::tip_1, 1});
        ProfitReport{HINT.adID, {}, command.lvConfig->key}.Gained({{LevelRewardType::hint, 1}});
    }});
}

COMPONENT(InterrogatePanel)

}  // namespace cases
