#pragma once
#include <optional>
#include <string>

#include "platform/services/MessageListener.h"
#include "platform/services/SDKAdverts.h"
#include "platform/services/SDKEvents.h"

// The game's door to the phone: the handshake at the start, the return from the background, online parameters, links,
// rating, sharing, the clipboard, error reports, the exit. Adverts and analytics go through the same door, and have a
// header each.
class SDKManager : public SDKAdverts, public SDKEvents {
public:
    // Asks the native library to get ready; `splashAction` runs once when it has answered. Only the first call counts.
    static void Init(Action<> splashAction = {});

    static std::optional<std::string> GetOnlineParam(const std::string& key);
    static void OpenLink(const std::string& url);
    static constexpr const char *Rate_Internal = "1", *Rate_External = "0";
    static void Rate(const std::string& from);
    static void FeedBack();
    static void Share();
    static void CopyPaste(const std::string& text);
    static void PrivatePolicy();
    static void TermsOfService();
    static void LogException(const std::string& report);
    static void CheckScreenTime();
    static void ScreenTimePopUp();
    static void Logout();
    static constexpr const char* DefaultRegion = "Default";  // when the phone tells none
    static std::string CurRegion();
    static void ExitCheck();  // asks the player first
    static void Exit();

    // Runs when the player comes back from another program; once, however often it was added.
    static void AddAppResumeListener(Action<> listener);
    static void RemoveAppResumeListener(const Action<>& listener);
    static class MessageListener& MessageListener();
};
