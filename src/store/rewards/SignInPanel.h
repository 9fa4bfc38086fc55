#pragma once
#include "framework/dialogs/DialogPanel.h"
#include "platform/services/UnstableTimeManager.h"
#include "store/rewards/SignInData.h"

class ADButton;
class MessageBoxLite;

namespace store {

class SignInCard;

// The daily gift: a week of seven cards, of which the player takes the next one, or twice as much for an advert. Pays nothing
// until the trusted time is known. "SignInPanel" is the first week, "SignInTwoPanel" every later one.
class SignInPanel : public DialogPanel {
public:
    using StoredData = SignInData;
    static const StoredData& Instance();
    static StoredData& Change();
    static void ShowPanel(bool pop);  // the right one of the two; `pop`: in its turn among the pop-ups

    void OnStart() override;
    void UpdatePanel() override;

private:
    void Close() override { HideThis(true); }
    void OnTime(UnstableTimeManager::State state);
    void InitAd();
    bool Load();  // false when the week is over: it has closed
    void OnAdClick();
    void SignIn(bool doubled);

    bool firstMode = true;
    Ref<ADButton> ad;
    Ref<ButtonPro> obtain, signed_, networkError;
    Ref<Node> loading;
    std::vector<Ref<SignInCard>> days;
    Ref<MessageBoxLite> messageBox;

    std::vector<DayConfig> configs;
    FIELDS(SignInPanel, firstMode, ad, obtain, signed_, networkError, loading, days, messageBox)
};

}  // namespace store
