#pragma once
#include <string>
#include <vector>

#include "framework/widgets/ButtonPro.h"
#include "framework/widgets/TextBlend.h"
#include "hub/main/SlidingGroup.h"

namespace hub {

// The hub's buttons around the house of the travel tab. The house says which are there; each tells the travel module of its tap.
class TravelButtons : public Component {
public:
    void Woken() override;
    void Show(bool left, bool right, bool go);
    void ShowRefresh(int state);  // 0 none, 1 to refresh, above that to leave
    void HideAll();
    void ShowRoomInfo(bool show, std::string text);  // a bubble that goes by itself
    void MarkMail(bool marked) { travelMailRedMark->SetActive(marked); }
    void RefreshGoCaption();
    Node* ForGuide(int button);  // as in `travelBtns`

    FIELDS(TravelButtons, travelBtns, travelRELogos, con_TLT_Travel, con_TRT_Travel, refreshGroup, goGroup, goText, travelMailRedMark,
           travel_RoomInfoRect, travelRoomInfoText)

private:
    std::vector<Ref<ButtonPro>> travelBtns;  // photos, mail, room number, friends, go, refresh or leave
    std::vector<Ref<Node>> travelRELogos;
    Ref<SlidingGroup> con_TLT_Travel, con_TRT_Travel, refreshGroup, goGroup;
    Ref<Node> travelMailRedMark, travel_RoomInfoRect;
    Ref<TextBlend> goText, travelRoomInfoText;

    bool show_TravelRoomInfo = false;
    Tween seq_TravelRoomInfo;
};

}  // namespace hub
