/*
 * Counts down before its confirm button works, then asks for the player's online data to be
 * deleted and reacts when the answer comes. Show starts the guard, OnUpdate runs it down, and
 * ShowConfirm derives the button's text, picture and state from it. Delete only sends the request;
 * Deleted does the rest, and after a failure the panel stays open for another try.
 */
#include "platform/accounts/DeleteTravelDataPanel.h"

#include <fmt/format.h>

#include <cmath>

#include "doors/Account.h"
#include "doors/Travel.h"
#include "engine/base/Clock.h"
#include "engine/base/Session.h"
#include "engine/draw/Image.h"
#include "framework/modules/ModuleManager.h"
#include "framework/panels/UICommon.h"
#include "framework/panels/UIPanelManager.h"
#include "platform/accounts/AccountModule.h"
#include "platform/language/I18n.h"
#include "platform/services/NetworkManager.h"

COMPONENT(DeleteTravelDataPanel)

void DeleteTravelDataPanel::OnStart() {
    confirmBtn->onClick.Add({this, &DeleteTravelDataPanel::Delete});
    otherBtn->onClick.Add({this, &DeleteTravelDataPanel::Close});
}

void DeleteTravelDataPanel::Show(const Args& args) {
    constexpr float GUARD_SECONDS = 10;
    std::tie(deleted) = UICommon::DELETE_TRAVEL_DATA_PANEL.Read(args);
    // Set before the base shows the panel, so that nothing is drawn from an old count.
    guard = GUARD_SECONDS;
    DialogPanel::Show(args);
}

void DeleteTravelDataPanel::UpdateText() { ShowConfirm(); }

void DeleteTravelDataPanel::OnUpdate() {
    // The frame that brings guard to zero or below still reaches ShowConfirm, which frees the
    // button; later frames stop here.
    if (guard <= 0) return;
    guard -= Session::Get<Clock>().Delta();
    ShowConfirm();
}

void DeleteTravelDataPanel::ShowConfirm() {
    bool ready = guard <= 0;
    std::string text = I18n::GetText("Login_continuecancel");
    // Rounded up: 9.3 seconds left show as 10 and 0.2 as 1, so the count never shows 0.
    confirmText->SetText(ready ? text : fmt::format("{} ({})", text, std::ceil(guard)));
    confirmImg->SetPicture(sprites.at(ready));
    confirmBtn->interactable = ready;
}

void DeleteTravelDataPanel::Close() { HideThis(true); }

void DeleteTravelDataPanel::Delete() {
    if (!NetworkManager::I().Workable()) return;
    ModuleManager::I().ModuleEnter(ModuleType::Account);
    ModuleManager::I().Notification(MSG_Travel_DeleteUser, Action<bool>{this, &DeleteTravelDataPanel::Deleted});
}

void DeleteTravelDataPanel::Deleted(bool success) {
    if (!success) return UIPanelManager::I().ShowTips(I18n::GetText("Travel_text_tip5"));
    UIPanelManager::I().ShowTips(I18n::GetText("Login_cancelled"));
    ModuleManager::I().Notification(MSG_Account_Clear);
    bool wasTravelling = ModuleManager::I().Invoke(MSG_GET_Travel_ClearAllData);
    // Runs before Close, which destroys the panel and the callback with it.
    deleted(wasTravelling);
    Close();
}
