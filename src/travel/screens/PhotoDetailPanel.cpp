/*
 * Shows one photo in full, with buttons chosen by the mode it was opened in. Show unpacks the
 * arguments into fields before the base class goes on, and UpdatePanel, UpdateText and the button
 * handlers work from those fields. The picture and the heads are pieces borrowed from the display
 * manager, which OnHide gives back.
 */
#include "travel/screens/PhotoDetailPanel.h"

#include "engine/base/Clock.h"
#include "framework/base/Common.h"
#include "framework/base/Utils.h"
#include "framework/panels/UIPanelManager.h"
#include "platform/language/I18n.h"
#include "travel/logic/TravelDataManager.h"

namespace travel {

COMPONENT(PhotoDetailPanel)

void PhotoDetailPanel::OnStart() {
    OkBtn->onClick.Add({this, [this] { Close(), Data().MailToPhoto(photoData, curIndex); }});
    deleBtn->onClick.Add({this, [this] { Close(), UIPanelManager::I().ShowPanel(DELETE_PANEL, curIndex, photoData); }});
    refreshBtn->onClick.Add({this, [this] { Close(), UIPanelManager::I().Notification(House_PhotoWallSelect, curIndex); }});
}

void PhotoDetailPanel::Show(const Args& args) {
    auto [mode, photo, index] = PHOTO_DETAIL_PANEL.Read(args);
    CurMode = mode;
    photoData = photo;
    // The index may be left out; the one from the last showing then stays.
    curIndex = index.value_or(curIndex);
    DialogPanel::Show(args);
}

void PhotoDetailPanel::UpdatePanel() {
    constexpr float POS_X_Head[] = {0, 95.5f, 196.5f};
    // Gives back the pieces of an earlier update first, or a second update would add heads to the
    // old ones.
    OnHide();
    UpdateText();
    timeText->SetText(Utils::ToStringFormat(Session::Get<Clock>().ToLocal(photoData->GetTimeMark()), ::Common::DT_FORMAT_DAY));
    photoHandle.Show(*photoData, mount.Get(), 732, 120);
    OkBtn->node->SetActive(CurMode == PhotoMode::mail);
    deleBtn->node->SetActive(CurMode == PhotoMode::photo);
    refreshBtn->node->SetActive(CurMode == PhotoMode::frame);
    for (auto& [roleId, statue] : photoData->roles) {
        if (heads.size() == std::size(POS_X_Head)) break;
        heads.push_back(Display().RoleStatueHeadPop(statue, headContent.Get()));
        // The head is already in the list, so its slot is the size minus one: the first sits at 0,
        // the second at 95.5.
        heads.back().node->SetLocalPosition({POS_X_Head[heads.size() - 1], 0});
    }
}

void PhotoDetailPanel::UpdateText() {
    titleText->SetText(I18n::GetTextOrNull(photoData->baseTex).value_or(""));
    // Skips the player and roles without a name; "Ann" and "Bob" become "Ann & Bob".
    std::string others;
    for (auto& [roleId, statue] : photoData->roles)
        if (std::string name = Data().NameOf(roleId); !name.empty() && roleId != Me().roleId)
            others += (others.empty() ? "" : " & ") + name;
    othersText->node->SetActive(!others.empty());
    othersText->SetText(I18n::GetFormattedText("Travel_text_with", {others}));
}

void PhotoDetailPanel::OnHide() {
    photoHandle.Clear();
    for (auto& head : std::exchange(heads, {})) Display().Push(head);
}

}  // namespace travel
