/*
 * Shows waiting photos in a grid, or journeys in a column, both from a snapshot taken in Select.
 * Select sets the tab before it starts the lists, because Prefab reads that tab to choose the
 * cell. When a mail is removed the snapshot isn't shortened: the notice just redraws cells, and
 * one whose hash has left the saved mail turns dark.
 */
#include "travel/screens/MailPanel.h"

#include "framework/panels/UIPanelManager.h"
#include "travel/logic/TravelDataManager.h"
#include "travel/logic/TravelLogicManager.h"
#include "travel/logic/UICommon.h"

namespace travel {

COMPONENT(MailPrefab)
COMPONENT(TravelPrefab)
COMPONENT(MailPanel)

void MailPrefab::Refresh(const Args&) { SetGone(!Data().AllMailSaveData->contains(photoData->Hash())); }

void TravelPrefab::ItemShow(const Args& args) {
    // Kept so that ItemHide takes off the listener of this same journey.
    hash = args.Get<Photo>(0)->Hash();
    Data().AddTravelListener(hash, {timmerText, &TextBlend::SetText});
}

void TravelPrefab::ItemHide() { Data().RemoveTravelListener(hash); }

void MailPanel::OnAwake() {
    On(Mail_RemoveMail, {this, [this](std::optional<int> cell) {
        RefreshCell(*scrollRect_Mail, cell);
        // Looks at the listed mails rather than at all saved ones, so the button goes once none on
        // the list can still be taken.
        bool anyWaits = std::ranges::any_of(listed, [](const Photo& mail) { return Data().AllMailSaveData->contains(mail->Hash()); });
        mailOkBtn->node->SetActive(anyWaits);
    }});
}

void MailPanel::OnStart() {
    mailTab->onClick.Add({this, [this] { Select(MAILS); }});
    travelTab->onClick.Add({this, [this] { Select(JOURNEYS); }});
    mailOkBtn->onClick.Add({this, [this] { Data().MailToPhotoAll(listed); }});
    guideBtn->onClick.Add({this, [this] { Close(), Logic().OpenFriendPanel(); }});
}

void MailPanel::UpdatePanel() {
    // Without this reset, a panel opened again on the mail tab would return early from Select and
    // keep its old list.
    curType = NONE;
    Select(MAILS);
    travelTab->node->SetActive(false);
}

void MailPanel::Select(Tab tab) {
    if (std::exchange(curType, tab) == tab) return;
    bool mails = tab == MAILS;
    StyleTab(*mailTab->node, mails);
    StyleTab(*travelTab->node, !mails);

    listed = FirstOf(mails ? *Data().AllMailSaveData : *Data().AllTravelSaveData, Common::TRAVEL_TASK_MAX_COUNT);
    int count = static_cast<int>(listed.size());
    guideObj->SetActive(count == 0);
    guideBtn->node->SetActive(!mails);
    mailOkBtn->node->SetActive(mails && count > 0);
    // At least one of the two counts is 0, which makes StartList hide that list: with 3 mails the
    // grid gets 3 and the column 0.
    StartList(*scrollRect_Mail, this, {mails ? count : 0, ItemLayout::Grid, {358, 282}, {22, 22}, {30, 30, 45, 45}});
    StartList(*scrollRect_Travel, this, {mails ? 0 : count, ItemLayout::Vertical, {788, 172}, {0, 16}, {0, 0, 16, 16}});
}

void MailPanel::StyleTab(Node& tab, bool focused) {
    tab.Get<Image>()->SetPicture(Picture::Find(focused ? "ui/tab_on" : "ui/tab_off"));
    tab.SetSize(focused ? Vec2{289, 105} : Vec2{216, 96.2f});
    auto* label = tab.GetInTree<TextBlend>();
    label->SetFontSize(focused ? 48 : 40);
    label->SetColor(focused ? focuCol : unFocuCol);
}

Args MailPanel::GetEntityParams(int index) {
    auto open = [](Photo photo, int cell) { UIPanelManager::I().ShowPanel(PHOTO_DETAIL_PANEL, PhotoMode::mail, photo, cell); };
    return {listed.at(index), PhotoCell::Tapped{this, open}};
}

void MailPanel::OnHide() {
    scrollRect_Mail->OnHide();
    scrollRect_Travel->OnHide();
}

}  // namespace travel
