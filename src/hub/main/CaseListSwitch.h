#pragma once
#include "doors/LevelPanel.h"
#include "framework/widgets/ButtonPro.h"
#include "framework/widgets/GreyEffect.h"
#include "framework/widgets/TextBlend.h"
#include "hub/main/SlidingGroup.h"
#include "platform/language/Localization.h"

namespace hub {

// The two buttons that lead from the chapters to the murder cases and back. The first also fetches the murder cases' pack, and
// is grey until that is on the phone.
class CaseListSwitch : public Component {
public:
    Ref<ButtonPro> listBtn_murder;

    void Woken() override;
    void Show(bool show);  // the one that leads to the other list
    void Refresh();        // the list has news of the murder cases

    FIELDS(CaseListSwitch, listBtn_murder, listBtn_normal, murderGroup, normalGroup, murderRedMark, murderUIEffect, murderDownProcess,
           murderCaption)

private:
    void SwitchTo(CaseListType type);
    void ListBtnMurderClick();
    void ShowMurderBtn();
    void FetchPack();
    void MurderDownloadProcess(float fraction);
    void SetMurderReady(bool ready);

    Ref<ButtonPro> listBtn_normal;
    Ref<SlidingGroup> murderGroup, normalGroup;
    Ref<Node> murderRedMark;
    Ref<GreyEffect> murderUIEffect;
    Ref<TextBlend> murderDownProcess;
    Ref<Localization> murderCaption;

    CaseListType curListType = CaseListType::normal;
    bool murderReady = false;
};

}  // namespace hub
