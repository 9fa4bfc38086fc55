#pragma once
#include "cases/screens/chapters/LevelChapter.h"
#include "cases/screens/chapters/LevelEnd.h"
#include "cases/screens/chapters/LevelMultiOption.h"
#include "cases/screens/chapters/LevelSimpleOption.h"
#include "doors/LevelPanel.h"
#include "framework/base/ViewPool.h"
#include "framework/panels/UIPanelBase.h"
#include "framework/widgets/ScrollRectPro.h"

namespace cases {

// The hub's tab of cases: the chapters, one of them spread out, and beside them the murder cases. It is built anew whenever it is
// shown, and then plays what the player has earned meanwhile: a comic, the opening of a chapter, pop-ups.
class LevelPanel : public UIPanelBase {
public:
    void OnAwake() override;
    void Initialized() override;
    void InitLayout() override;
    void UpdatePanel() override;
    void UpdateText() override;
    void OnUpdate() override;

    FIELDS(LevelPanel, festival_ori, festival_halloween, festival_Xmas, ScrollRect_Normal, ScrollRect_Murder, levelSimplePrefab,
           levelMultiPrefab, chapterPrefab, levelEnd)

private:
    void ResourceCompleted();
    void ResourceLoad();
    void CheckSkinCompensate();
    void Fill(LevelOption& option, const std::string& key);
    LevelOption* OptionOf(const std::string& key) const;
    LevelChapter* ChapterOf(const std::string& key) const;
    void ForEachView(void (MonoBase::*work)());

    void ChangeType(CaseListType type);
    void SetScrollViewLayout();
    LevelOption* CaseInPlay() const;
    void FocusOption();

    void OpenChapter(const std::string& key);
    void ChapterClick(LevelChapter& chapter);
    bool TellStory();
    void HideChapter();
    void SpawnChapterChildOption(LevelChapter& chapter);
    void OptionClick(LevelOption& option);
    void UnlockAndEnter(LevelOption& option);
    void Enter(const std::string& key);
    void OptionTimmerEnd(LevelOption& option);

    Ref<Node> festival_ori, festival_halloween, festival_Xmas;
    Ref<ScrollRectPro> ScrollRect_Normal, ScrollRect_Murder;
    Ref<Node> levelSimplePrefab, levelMultiPrefab, chapterPrefab;
    Ref<LevelEnd> levelEnd;

    ViewPool<LevelChapter> chapterPool;
    ViewPool<LevelSimpleOption> simpleOptionPool;
    ViewPool<LevelMultiOption> multiOptionPool;
    Ref<LevelChapter> curChapterOption;  // the one that is spread out
    std::string lastSelectLv;            // the case that the player is on the way into: nothing else can be chosen any more
    CaseListType curType = CaseListType::normal;
    Tween slide;
};

}  // namespace cases
