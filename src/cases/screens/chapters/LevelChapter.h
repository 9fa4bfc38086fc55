#pragma once
#include <vector>

#include "cases/engine/records/LevelConfigAsset.h"
#include "cases/screens/chapters/LevelListView.h"
#include "engine/draw/Image.h"
#include "engine/scene/LayoutGroup.h"
#include "framework/widgets/ButtonPro.h"
#include "framework/widgets/TextBlend.h"

namespace cases {

class LevelSimpleOption;

// A chapter in the list: a folder with a picture in it, taped shut until the player gets there. Fetches its pack when that
// isn't on the phone, and spreads the cases that the list gives it below itself.
class LevelChapter : public LevelListView {
public:
    Action<LevelChapter&> ClickCall;
    LevelChapterData curData;
    bool Res_Ready = false;  // it is unlocked, and its cases are on the phone

    using MonoBase::Init;
    void Init(const LevelChapterData& data, bool locked);
    void Completed(bool completed) { markCompleted->SetActive(completed); }
    void PlayOpen();  // the tapes fall off

    Node* GetTopRect() const { return canvasGroup.Get(); }
    Node* GetOptionContent() const { return optionContent->node; }
    void RepairContentHeight();
    void PlayAnimationSpread(float screenHeight);
    void ResetTitle(bool hard);  // as it lies closed

    void Woken() override;
    void OnRefreshText() override;

    FIELDS(LevelChapter, fesObjs_Xmas, topBgImg, topLogoImg, titleRect, titleText, comicBtn, comicBtnSprites, comicGuideText, markCompleted,
           lockObj, lockBgObj, lockTieObj, lockUp, tieL, tieR, downloadObj, downloadImg, downloadText, thisBtn, board, optionContent)

private:
    struct Pose;
    void Place(const Pose& pose);
    void MoveTo(const Pose& pose, Ease ease);
    Tween Shake(int loops);
    void InitDisplay();
    void PlayUnlock(bool play);
    void ClickInvoke();
    void BtnShake();
    void ComicBtnClick();
    void ShowStoryBtn();
    void CheckReady();
    void DownloadProcess(float progress);
    void DownloadResult(bool arrived);

    std::vector<Ref<Node>> fesObjs_Xmas;
    Ref<Node> topBgImg, titleRect, markCompleted, lockObj, lockBgObj, lockTieObj, lockUp, tieL, tieR, downloadObj;
    Ref<Image> topLogoImg, downloadImg;
    Ref<TextBlend> titleText, downloadText, comicGuideText;
    Ref<ButtonPro> thisBtn, comicBtn;
    std::vector<Picture> comicBtnSprites;  // for a story that is new, and one that is known
    Ref<Node> board;                       // on which the cases are pinned
    Ref<GridGroup> optionContent;

    bool isLock = false, click = false;
    const char* notice = nullptr;  // the key of what stands in place of the title
    Tween tweener, titleTweener, unlockSequence;
};

}  // namespace cases
