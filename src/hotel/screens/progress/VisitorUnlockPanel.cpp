/*
 * Fills a card with a visitor's name, stamp, diary text and hobbies, and sees it off when closed.
 * Show stores the visitor and its data before handing over to KeepsakePanel, because UpdatePanel
 * and UpdateText read them. The close button's active state doubles as the sign that the card is
 * still open.
 */
#include "hotel/screens/progress/VisitorUnlockPanel.h"

#include "doors/Main.h"
#include "framework/modules/ModuleManager.h"
#include "framework/panels/UIPanelManager.h"
#include "hotel/economy/HotelResources.h"
#include "hotel/house/simulation/UIManager.h"
#include "hotel/house/simulation/figures/Visitor.h"
#include "hotel/records/HotelPanels.h"
#include "platform/language/I18n.h"

namespace hotel {

COMPONENT(VisitorUnlockPanel)

constexpr Vec2 FRAME_DEFAULT_SIZE{868, 1179}, CONTENT_DEFAULT_SIZE{756, 514};
constexpr float TEXT_MAX_WIDTH = 646, DETAIL_TEXT_DEFAULT_HEIGHT = 77, DETAIL_TEXT_TB_OFF = 10, HOBBY_TITLE_TOP_OFF = 40,
                FAVORITE_CON_TOP_OFF = 10;

void VisitorUnlockPanel::Show(const Args& args) {
    auto [visitor] = VISITOR_UNLOCK_PANEL.Read(args);
    curVisitor = visitor;
    vdd = visitor->displayData;
    visitorData = visitor->visitorData;
    KeepsakePanel::Show(args);
}

void VisitorUnlockPanel::UpdatePanel() {
    UpdateText();
    panelBG->SetColor(panelCol);
    closeBtn->node->SetActive(true);
    Present(*frameRect);
    detailImg->SetPicture(HotelResources::I().GetStampSpriteVisitor(vdd->stamp));
}

void VisitorUnlockPanel::UpdateText() {
    HotelResources& resources = HotelResources::I();
    auto diary = resources.GetVisitorDiaryData(vdd->ID);
    nameText->SetText(I18n::GetText(vdd->nameKey));
    // A visitor without a diary entry gets an empty description, and FitDescription still runs to
    // restore the default height.
    detailText->SetText(diary ? I18n::GetText(diary->des, HotelCommon::LANGUAGE_DIARY) : "");
    FitDescription();
    // The cells of the last visitor go back first, or a repeated UpdateText would pile up hobbies.
    // Ids without service data are skipped.
    favoritePool.ReturnAll();
    for (auto& id : visitorData->hobbies)
        if (auto service = resources.GetServiceData(id)) favoritePool.Take(favoriteRect.Get()).InitDisplay(*service);
}

// Stacks title and hobbies below the text and grows the card by the extra height. A text 100 high
// gets 110, so content and frame both grow by 33, the frame to 868 x 1212. Sizes start from the
// defaults each time, so growth doesn't add up.
void VisitorUnlockPanel::FitDescription() {
    float wanted = detailText->WantedSize(TEXT_MAX_WIDTH).y;
    float height = wanted > DETAIL_TEXT_DEFAULT_HEIGHT ? wanted + DETAIL_TEXT_TB_OFF : DETAIL_TEXT_DEFAULT_HEIGHT;
    detailText->node->SetSize({TEXT_MAX_WIDTH, height});
    favoriteTitleText->SetAnchoredY(detailText->node->AnchoredPosition().y - height - HOBBY_TITLE_TOP_OFF);
    favoriteRect->SetAnchoredY(favoriteTitleText->AnchoredPosition().y - favoriteTitleText->Height() - FAVORITE_CON_TOP_OFF);
    Vec2 growth{0, height - DETAIL_TEXT_DEFAULT_HEIGHT};
    contentRect->SetSize(CONTENT_DEFAULT_SIZE + growth);
    frameRect->SetSize(FRAME_DEFAULT_SIZE + growth);
}

void VisitorUnlockPanel::CloseBtnClick() {
    // A second tap or Escape during the flight stops here, so the callback below isn't queued
    // twice.
    if (!closeBtn->node->IsActive()) return;
    panelBG->SetAlpha(0);
    closeBtn->node->SetActive(false);
    PutAway(*frameRect, ModuleManager::I().Invoke(MSG_Main_getIllustratedBtn), {this, [this] {
        HideThis();
        UIManager::I().DequeueVisitorPop();
    }});
    // Sent as soon as closing begins, without waiting for the callback that hides the card.
    if (curVisitor) UIPanelManager::I().Notification(Hotel_visitorDetailClosed, curVisitor.Get());
}

bool VisitorUnlockPanel::Escape() {
    CloseBtnClick();
    return true;
}

}  // namespace hotel
