/*
 * Builds the lists of chapters and cases from the config and the save, and leads a tap on a case
 * to its unlocking and start. UpdatePanel empties the view pools, then ResourceLoad repairs the
 * save, takes views and scrolls to the case in play. Simple options exist just for the chapter in
 * curChapterOption, so a lookup by key finds a normal case only while its chapter is spread.
 * lastSelectLv blocks taps on cases and chapters from the moment a case is being entered until the
 * panel is built again or the entry is called off.
 */
#include "cases/screens/chapters/LevelPanel.h"

#include <algorithm>

#include "cases/engine/records/UICommon.h"
#include "cases/list/LevelManager.h"
#include "cases/screens/chapters/FreezePanel.h"
#include "doors/Hotel.h"
#include "doors/Main.h"
#include "doors/Offers.h"
#include "doors/Skin.h"
#include "doors/TutorialPanel.h"
#include "engine/base/Random.h"
#include "framework/assets/APEffect.h"
#include "framework/assets/CommonResourcesManager.h"
#include "framework/base/FestivalManager.h"
#include "framework/modules/ModuleManager.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/TutorialManager.h"
#include "framework/player/UserManager.h"
#include "platform/language/I18n.h"
#include "store/rewards/QuestionnaireManager.h"

namespace cases {

COMPONENT(LevelPanel)

namespace {

LevelManager& Levels() { return LevelManager::I(); }

// A name on the stack may have no live panel, so the pointer is tested before the panel's state
// and level are read.
bool PopUpIsOpen() {
    return std::ranges::any_of(Panels().Stack(), [](const std::string& name) {
        UIPanelBase* panel = Panels().Live(name);
        return panel && panel->IsShown() && panel->level == PanelLevel::popup;
    });
}

// Searches only the views in use, and gives null when none of them shows the key, so callers must
// test the result.
template <class T>
T* WithKey(const ViewPool<T>& views, auto keyOf, const std::string& key) {
    for (auto& view : views.Used())
        if (keyOf(*view) == key) return view.Get();
    return nullptr;
}

}  // namespace

void LevelPanel::OnAwake() {
    chapterPool.Copies(chapterPrefab.Get());
    simpleOptionPool.Copies(levelSimplePrefab.Get());
    multiOptionPool.Copies(levelMultiPrefab.Get());
    On(Level_ChangeType, {this, &LevelPanel::ChangeType});
    On(Level_fakeHide, {this, [this](bool hide) { node->SetActive(!hide); }});
    // The key may belong to a case that has no view now, for example one in a folded chapter; the
    // click is then dropped.
    On(Level_OptionClick, {this, [this](std::string key) {
        if (LevelOption* option = OptionOf(key)) OptionClick(*option);
    }});
    On(Level_ChapterOpen, {this, &LevelPanel::OpenChapter});
}

void LevelPanel::Initialized() {
    for (ScrollRectPro* list : {ScrollRect_Normal.Get(), ScrollRect_Murder.Get()}) {
        auto* layout = list->content->Get<VerticalGroup>();
        // The height is added to the padding that the layout already has, so running this twice
        // would leave a double gap at the bottom.
        layout->padding.bottom += static_cast<int>(Panels().MAIN_BOTTOM_HEIGHT());
        layout->Rebuild();
    }
    // The murder list waits one canvas width to the right. With a width of 1080 it stands at 1080,
    // and ChangeType later brings it to 0.
    ScrollRect_Murder->Viewport().SetAnchoredX(Panels().RealCanvasSize().x);
}

void LevelPanel::InitLayout() {
    UIPanelBase::InitLayout();
    for (Node* view : {&ScrollRect_Normal->Viewport(), &ScrollRect_Murder->Viewport()})
        view->SetOffsets(view->OffsetMin(), {view->OffsetMax().x, -Panels().GetSafeAreaTop()});
}

void LevelPanel::UpdateText() { ForEachView(&MonoBase::OnRefreshText); }
void LevelPanel::OnUpdate() { ForEachView(&MonoBase::OnUpdate); }

// The call goes through a pointer to a MonoBase method, so each view runs its own override. Parked
// views are left out, and they may hold records of an earlier build.
void LevelPanel::ForEachView(void (MonoBase::*work)()) {
    for (auto& chapter : chapterPool.Used()) (*chapter.*work)();
    for (auto& option : simpleOptionPool.Used()) (*option.*work)();
    for (auto& option : multiOptionPool.Used()) (*option.*work)();
    (*levelEnd.*work)();
}

LevelOption* LevelPanel::OptionOf(const std::string& key) const {
    auto keyOf = [](LevelOption& option) { return option.curData->key; };
    if (LevelOption* normal = WithKey(simpleOptionPool, keyOf, key)) return normal;
    return WithKey(multiOptionPool, keyOf, key);
}

LevelChapter* LevelPanel::ChapterOf(const std::string& key) const {
    return WithKey(chapterPool, [](LevelChapter& chapter) { return chapter.curData.key; }, key);
}

// ---- building the lists ----

void LevelPanel::UpdatePanel() {
    festival_ori->SetActive(FestivalManager::Current() == EFestival::None);
    festival_halloween->SetActive(FestivalManager::Current() == EFestival::Halloween);
    festival_Xmas->SetActive(FestivalManager::Current() == EFestival::Xmas);
    // A slide still under way is brought to its end before the views that it moves are replaced.
    slide.Complete();
    lastSelectLv.clear();
    curChapterOption = nullptr;
    // The simple options hang inside a chapter's content, so they are parked before the chapter
    // itself is.
    multiOptionPool.ReturnAll();
    simpleOptionPool.ReturnAll();
    chapterPool.ReturnAll();
    // With the config in memory the lists are built at once; otherwise the loading screen stays up
    // until ResourceCompleted has built them.
    if (LevelListResources::LevelConfigAsset()) {
        ResourceLoad();
        CheckSkinCompensate();
    } else {
        Panels().ShowLoading();
        ModuleManager::I().Notification(MSG_Hotel_LoadCrossResources, false);
        LevelListResources::LoadResources(true, {this, &LevelPanel::ResourceCompleted});
    }
}

// A new player's first case starts by itself, behind the loading screen.
void LevelPanel::ResourceCompleted() {
    ResourceLoad();
    LevelOption* first = TutorialManager::Data().decodeLevel_1 ? nullptr : OptionOf(TutorialManager::TUT_1_LEVEL);
    if (first && first->levelData->success()) {  // the game ended before the case's last screen could note that
        TutorialManager::Change().decodeLevel_1 = true;
    } else if (first && first->levelData->status == LevelStatus::open) {
        // Returning here skips EndLoading below, and with it the compensation and sign-in notices.
        return OptionClick(*first);
    }
    Panels().EndLoading({this, [this] {
        CheckSkinCompensate();
        if (!TutorialManager::Now().PopDaily) ModuleManager::I().Notification(MSG_Main_offerSignIn);
    }});
}

void LevelPanel::ResourceLoad() {
    auto asset = LevelListResources::LevelConfigAsset();
    if (!asset || asset->chapters.empty()) return;
    LevelManager& levels = Levels();
    // The save is repaired against the config, and wiped where the clear asset asks for it, before
    // the reached and completed chapters are worked out from it.
    levels.RepairListData(*asset);
    if (auto wipes = LevelListResources::LevelDataClearAsset()) levels.NewVersionClearLevelData(*wipes);
    auto [reached, completed] = levels.GetUnlockAndCompleted(asset->chapters);
    const std::string spread = levels.LevelSaveData().curChapterSpread;

    for (const LevelChapterData& data : asset->chapters) {
        if (!std::ranges::count(levels.ChapterList(), data.key)) continue;
        LevelChapter& chapter = chapterPool.Take(ScrollRect_Normal->content.Get());
        // Each chapter goes in front of the earlier ones, so A, B, C in the config lie as C, B, A
        // from the top.
        chapter.node->SetAsFirst();  // the story climbs
        // The flag is true unless the chapter is both reached and opened; being reached alone is
        // not enough.
        chapter.Init(data, !std::ranges::count(reached, data.key) || !levels.ChapterIsOpend(data.key));
        chapter.Completed(std::ranges::count(completed, data.key));
        chapter.ClickCall = {this, &LevelPanel::ChapterClick};
        // Just the chapter that the save names as spread gets its cases here, and only if
        // Res_Ready is set. The others have their height set without any.
        if (data.key == spread && chapter.Res_Ready) SpawnChapterChildOption(chapter);
        else chapter.RepairContentHeight();
    }
    for (const std::string& key : levels.MurderList()) Fill(multiOptionPool.Take(ScrollRect_Murder->content.Get()), key);
    SetScrollViewLayout();

    // A comic has precedence: when one is told, the checks for the hotel and for a new chapter
    // wait for a later build of the panel.
    if (!TellStory()) {
        levels.CheckHotelOpen2();
        levels.CheckChapterOpen();
    }
    levels.InvokeBackCall();
    levels.PackDownloadPreview();
    levels.CheckTut_Init();
    ModuleManager::I().Notification(MSG_Main_TestFlightBtn);  // testers must have solved so many cases
}

void LevelPanel::CheckSkinCompensate() {
    if (UserManager::UserData().CompensateSkin) ModuleManager::I().Notification(MSG_Skin_Compensate);
    ModuleManager::I().Notification(MSG_Skin_DataRepair);
}

// Views come back from the pool with their old callbacks, so these are assigned rather than added;
// a reused view still reports a tap once.
void LevelPanel::Fill(LevelOption& option, const std::string& key) {
    option.Init(Levels().GetLevelConfig(key), Levels().GetLevelData(key));
    option.ClickCall = {this, &LevelPanel::OptionClick};
    option.TimmerEndCall = {this, &LevelPanel::OptionTimmerEnd};
}

// ---- what is in view ----

void LevelPanel::ChangeType(CaseListType type) {
    constexpr float TWEEN_DURATION = 0.3f;
    // The new type is stored even while a slide is running; choosing the list that is already
    // current does nothing.
    if (std::exchange(curType, type) == type) return;
    bool murder = type == CaseListType::murder;
    if (murder) Levels().MurderRedMarkSet(2);
    ScrollRectPro *coming = ScrollRect_Murder.Get(), *going = ScrollRect_Normal.Get();
    if (!murder) std::swap(coming, going);
    // The normal list leaves to the left and the murder list to the right. At a width of 1080,
    // going to murder sends normal to -1080, and going back sends murder to 1080.
    float away = Panels().RealCanvasSize().x * (murder ? -1 : 1);
    coming->node->SetActive(true);
    // The earlier slide has to go, or its end could switch off the list that is now coming in.
    slide.Kill();
    Sequence both;
    both.Append(Tween::AnchoredMoveX(&coming->Viewport(), 0, TWEEN_DURATION).Ease(Ease::OutSine));
    both.Join(Tween::AnchoredMoveX(&going->Viewport(), away, TWEEN_DURATION).Ease(Ease::OutSine));
    slide = both.OnComplete({going, [going] { going->node->SetActive(false); }});
    SetScrollViewLayout();
}

// The end piece is placed and fitted before FocusOption, which measures the height of the content.
// It belongs to the normal list, so the murder list skips it.
void LevelPanel::SetScrollViewLayout() {
    if (curType == CaseListType::normal) {
        levelEnd->node->SetAsFirst();
        levelEnd->Fit();
    }
    ModuleManager::I().Notification(MSG_Main_murderRedMark);
    FocusOption();
}

// The one that the player was at or, once that is solved, the next.
LevelOption* LevelPanel::CaseInPlay() const {
    const LevelListSaveData& saved = Levels().LevelSaveData();
    bool murder = curType == CaseListType::murder;
    // This is null when the saved case has no view, and the search below then decides alone.
    LevelOption* last = OptionOf(murder ? saved.curLvKeyMurder : saved.curLvKey);
    if (last && !last->levelData->success()) return last;
    // Cases are tried in list order and those without a view are passed over. Waiting, open and
    // frozen ones count as playable; locked ones do not.
    for (const std::string& key : murder ? Levels().MurderList() : Levels().NormalList())
        if (LevelOption* next = OptionOf(key); next && !next->levelData->success() && next->levelData->status != LevelStatus::lock)
            return next;
    // Nothing is left to play, so the solved case keeps the focus, or null tells FocusOption to
    // turn to the chapter.
    return last;
}

// The case in play comes to the middle; the head of a spread chapter higher up, so that its cases are seen.
void LevelPanel::FocusOption() {
    const LevelListSaveData& saved = Levels().LevelSaveData();
    bool murder = curType == CaseListType::murder;
    ScrollRectPro& list = murder ? *ScrollRect_Murder : *ScrollRect_Normal;
    float view = list.Viewport().Height(), hidden = list.content->Height() - view;
    // Local y falls towards the bottom, so the sign is turned to get a depth that grows downwards.
    auto depthOf = [&](Node* target) { return -list.content->FromWorld(target->Position()).y; };
    float middle = 0;
    if (LevelOption* option = CaseInPlay()) {
        option->Select(true);
        middle = depthOf(option->node);
    } else if (LevelChapter* chapter = murder ? nullptr : ChapterOf(saved.curChapter)) {
        // In a view of 1000 the extra 250 makes the scroll position depth - 250 instead of depth -
        // 500, so the head stands a quarter of the way down.
        middle = depthOf(chapter->GetTopRect()) + (saved.curChapterSpread == saved.curChapter ? view / 4 : 0);
    }
    list.StopMoving();
    // With a view of 1000 and a content of 3000, a middle of 1800 scrolls to 1300, 200 stops at 0
    // and 2900 stops at 2000. Content shorter than the view makes hidden negative; raising it to 0
    // keeps the clamp's bounds in order.
    list.content->SetAnchoredY(std::clamp(middle - view / 2, 0.0f, std::max(hidden, 0.0f)));
}

// ---- chapters ----

// The list moves on to it, as it would open out of sight above the chapter that has just been solved. From the next time on its
// cases lie spread out.
void LevelPanel::OpenChapter(const std::string& key) {
    LevelChapter* chapter = ChapterOf(key);
    if (!chapter) return;
    LevelListSaveData& saved = Levels().Change();
    saved.curChapterSpread = saved.curChapter = key;
    // Without a saved case, the focus falls to the new chapter as long as the views on show hold
    // no playable case.
    saved.curLvKey.clear();
    FocusOption();
    chapter->PlayOpen();
}

void LevelPanel::ChapterClick(LevelChapter& chapter) {
    if (!lastSelectLv.empty()) return;
    // This must be noted before HideChapter clears curChapterOption. A tap on the spread chapter
    // only folds it; the save still names it, so the next build spreads it again.
    bool wasSpread = curChapterOption == &chapter;
    HideChapter();
    if (wasSpread) return FocusOption();

    const std::string& key = chapter.curData.key;
    LevelListSaveData& saved = Levels().Change();
    saved.curChapterSpread = saved.curChapter = key;
    saved.curLvKey.clear();
    Levels().ChapterOpen(key);
    // The cases are put in before FocusOption, which looks for the one in play among their views
    // and measures the grown content.
    SpawnChapterChildOption(chapter);
    FocusOption();
    Action<> comic{this, [this] { TellStory(); }};
    // If no questionnaire is shown, the comic is started here; otherwise it is left to the
    // callback that was handed over.
    if (!store::QuestionnaireManager::ShowPanel(store::QuestionnaireTrigger::chapter, key, comic)) comic();
}

// Of the chapter that is spread out, once.
bool LevelPanel::TellStory() {
    bool told = Levels().CheckComicShow(Levels().LevelSaveData().curChapterSpread);
    if (told) UpdateText();  // whose button is a small one from now on
    return told;
}

// The cases are parked before the height is repaired, so that the chapter is measured without
// them. Calling this with nothing spread is harmless.
void LevelPanel::HideChapter() {
    if (!curChapterOption) return;
    simpleOptionPool.ReturnAll();
    curChapterOption->ResetTitle(false);
    curChapterOption->RepairContentHeight();
    curChapterOption = nullptr;
}

void LevelPanel::SpawnChapterChildOption(LevelChapter& chapter) {
    constexpr float SIMPLE_ROTATE = 3, SIMPLE_ROTATE_LIMIT = 4;  // degrees of one photograph, and of two side by side
    curChapterOption = &chapter;
    float angle = 0;
    for (const std::string& key : Levels().NormalList()) {
        if (Levels().GetLevelData(key)->chapterID != chapter.curData.key) continue;
        // The pool must be empty at the start, as its count tells left from right. A first
        // photograph at 2.5 degrees leaves the second 4 - 2.5 = 1.5 either way, while one at 0.5
        // leaves it 3.5.
        float most = simpleOptionPool.Used().size() % 2 ? SIMPLE_ROTATE_LIMIT - std::abs(angle) : SIMPLE_ROTATE;
        angle = Session::Get<Random>().Range(-most, most);
        LevelSimpleOption& option = simpleOptionPool.Take(chapter.GetOptionContent());
        Fill(option, key);
        option.SetRotate(angle);
    }
    // The height is set once all the cases are in, before the animation starts.
    chapter.RepairContentHeight();
    chapter.PlayAnimationSpread(ScrollRect_Normal->Viewport().Height());
}

// ---- cases ----

void LevelPanel::OptionClick(LevelOption& option) {
    if (!lastSelectLv.empty() || slide.IsRunning()) return;  // a double tap on the button that slides the lists meets a case
    switch (option.levelData->status) {
        case LevelStatus::lock: return Panels().ShowTips(I18n::GetText("Case_text_notnow"));
        case LevelStatus::waitUnlock: return UnlockAndEnter(option);
        case LevelStatus::open: return Enter(option.curData->key);
        case LevelStatus::freeze:
            // When the panel calls back, the freeze is lifted first, so the repeated click finds
            // the case open and enters it instead of showing the panel again.
            Panels().ShowPanel(UICommon::FREEZE_PANEL, option.levelData, {&option, [this, &option] {
                OptionTimmerEnd(option);
                OptionClick(option);
            }});
    }
}

void LevelPanel::UnlockAndEnter(LevelOption& option) {
    if (Levels().DecodeUnlock(*option.levelData, *option.curData).stop) return;
    // Set before the effect starts, so that no other case or chapter can be chosen while the
    // energy flies.
    lastSelectLv = option.curData->key;
    APEffect* energy = CommonResourcesManager::PopAPEffect();
    energy->node->SetParent(Panels().CanvasRoot());
    energy->node->SetPosition((Panels().APContainer ? *Panels().APContainer : *node).Position());
    energy->Play({&option,
                  [this, &option, key = lastSelectLv] {
        // The unlocking has already happened, so the view is refreshed even if the case is not
        // entered after all.
        option.RefreshData();
        // A rebuild of the panel clears lastSelectLv, and an effect that ends after that must not
        // open its case.
        if (lastSelectLv != key) return;
        // The player may have gone to another tab or the dressing room meanwhile, or opened a pop-up, which would lie over the case.
        if (IsShown() && node->IsActive() && !PopUpIsOpen()) Enter(key);
        else lastSelectLv.clear();
    }},
                 option.node);
}

void LevelPanel::Enter(const std::string& key) {
    Panels().Notification(Tutorial_nextStep, {TutMode::hotel_enter});
    // An open case comes here straight from the tap, without UnlockAndEnter, so the block on
    // further taps is set here too.
    lastSelectLv = key;
    Levels().DecodeEnter(Levels().GetLevelData(key), Levels().GetLevelConfig(key));
}

// Serves both the countdown in the list and the freeze panel's callback. The record is changed
// before the refresh, which reads the status from it.
void LevelPanel::OptionTimmerEnd(LevelOption& option) {
    option.levelData->Change().status = LevelStatus::open;
    option.levelData->timeCold = 0;
    option.RefreshData();
}

}  // namespace cases
