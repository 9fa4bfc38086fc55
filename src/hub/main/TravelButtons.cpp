/*
 * Passes taps on to the travel module and slides the groups of travel buttons in and out. A
 * button's place in travelBtns chooses its message from TAPS, so the two orders must match, and GO
 * relies on the same order.
 */
#include "hub/main/TravelButtons.h"

#include "doors/Travel.h"
#include "engine/draw/Image.h"
#include "framework/modules/ModuleManager.h"

namespace hub {

COMPONENT(TravelButtons)

namespace {

constexpr ModuleMessage<void()> TAPS[] = {MSG_Travel_OpenAlbum,   MSG_Travel_OpenMail, MSG_Travel_OpenRoomInfo,
                                          MSG_Travel_OpenFriends, MSG_Travel_Go,       MSG_Travel_RefreshOrLeave};
constexpr int GO = 4;

}  // namespace

void TravelButtons::Woken() {
    for (size_t i = 0; i < std::size(TAPS); ++i) travelBtns.at(i)->onClick.Add({this, [i] { ModuleManager::I().Notification(TAPS[i]); }});
}

void TravelButtons::Show(bool left, bool right, bool go) {
    con_TLT_Travel->Slide(left);
    con_TRT_Travel->Slide(right);
    goGroup->Slide(go);
}

void TravelButtons::ShowRefresh(int state) {
    // At 0 the logos stay as they are, so the button keeps its face while it slides out.
    if (state >= 1) {
        travelRELogos.at(0)->SetActive(state == 1);
        travelRELogos.at(1)->SetActive(state > 1);
    }
    refreshGroup->Slide(state > 0);
}

void TravelButtons::HideAll() {
    Show(false, false, false);
    ShowRefresh(0);
}

void TravelButtons::ShowRoomInfo(bool show, std::string text) {
    constexpr float SECONDS = 0.2f, STAY = 3;
    // Showing it again while it is up neither changes the text nor prolongs the stay.
    if (std::exchange(show_TravelRoomInfo, show) == show) return;
    seq_TravelRoomInfo.Kill();
    Node* bubble = travel_RoomInfoRect.Get();
    bubble->SetActive(true);
    Sequence life;
    if (show) {
        travelRoomInfoText->SetText(std::move(text));
        bubble->SetScale(0);
        life.Append(Tween::Scale(bubble, 1, SECONDS)).AppendPause(STAY);
    }
    // Showing lasts 0.2 + 3 + 0.2 = 3.4 seconds in all; hiding is this last step alone.
    life.Append(Tween::Scale(bubble, 0, SECONDS));
    seq_TravelRoomInfo = life.OnComplete({this, [this] {
        // The bubble also closes by itself, and without this the next show would count as a
        // repeat.
        show_TravelRoomInfo = false;
        travel_RoomInfoRect->SetActive(false);
    }});
}

void TravelButtons::RefreshGoCaption() {
    // Without an answer the old caption stays.
    if (auto caption = ModuleManager::I().Invoke(MSG_Travel_GoCaption)) goText->SetText(*caption);
    bool waits = ModuleManager::I().Invoke(MSG_Travel_OthersDecide);
    travelBtns.at(GO)->node->Get<Image>()->SetPicture(Picture::Find(waits ? "ui/button_grey" : "ui/button_orange"));
}

Node* TravelButtons::ForGuide(int button) {
    // Set in place at once, so that the guide does not point at a button still sliding.
    if (button == GO) goGroup->Place(true);
    return travelBtns.at(button)->node;
}

}  // namespace hub
