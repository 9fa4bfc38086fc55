/*
 * Declares the view of a guest's details: a head with hobbies, hearts and tabs, and below it the
 * page that curPage names. Hobbies, tabs and entries come from pools whose prefabs Woken sets, so
 * Woken must run before InitDisplay. The panel drives it from outside through InitDisplay and
 * RefreshPage.
 */
#pragma once
#include "framework/base/ViewPool.h"
#include "hotel/handbook/FavoriteOption.h"
#include "hotel/handbook/Handbook.h"
#include "hotel/handbook/IlluDiaryOption.h"
#include "hotel/handbook/IlluHeart.h"
#include "hotel/handbook/IlluTitleOption.h"

namespace hotel {

// What the handbook says about a guest, below its cell. Page 0 describes it; the others list the entries of its diary.
class IllustratedDetailVisitor : public MonoBase {
public:
    void Woken() override;
    void Started() override;
    void InitDisplay(float arrowX, HandbookGuest shown);
    void TitleClick(int page);
    // Ignored for a page other than the open one.
    void RefreshPage(int page);
    void OnRefreshText() override;

private:
    void FillHead();
    void FillPage();
    float ListEntries();  // their height
    void MarkPageSeen();
    void GuideNextFrame(Node* target);
    void TakeGuestReward();
    void TakePageReward();
    void PayDiamond(const ButtonPro& from);
    void IlluDiaryOptionClick(std::string key);
    // Works because FillHead returns all tabs and then takes them in page order.
    IlluTitleOption& Tab(int page) const { return *tabs.Used().at(page); }

    Ref<ButtonPro> diaryBookBtn, diamondBtn, diamondBtn_page;
    Ref<Node> favoritePrefab, titlePrefab, diaryPrefab, favoriteCon, heartCon, titleCon, conLayout;
    Ref<TextBlend> nameText, favoriteText, likingText, detailText, diaBtnText, diaBtnText_tip, diaBtnText_page;
    Ref<Node> arrowRect, detailArrowRect, detailBgRect, pageRe_dia;
    ViewPool<FavoriteOption> hobbies;
    ViewPool<IlluTitleOption> tabs;
    ViewPool<IlluDiaryOption> entries;
    HandbookGuest guest;
    // Negative until InitDisplay, which keeps RefreshPage and OnRefreshText from touching an empty
    // guest.
    int curPage = -1;
    FIELDS(IllustratedDetailVisitor, diaryBookBtn, diamondBtn, diamondBtn_page, favoritePrefab, titlePrefab, diaryPrefab, favoriteCon,
           heartCon, titleCon, conLayout, nameText, favoriteText, likingText, detailText, diaBtnText, diaBtnText_tip, diaBtnText_page,
           arrowRect, detailArrowRect, detailBgRect, pageRe_dia)
};

}  // namespace hotel
