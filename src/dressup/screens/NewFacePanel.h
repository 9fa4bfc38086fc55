#pragma once
#include "dressup/screens/GenderChooseItem.h"
#include "dressup/screens/NewFaceRandomItem.h"
#include "dressup/screens/UpdateSkinPanel.h"
#include "framework/widgets/TextBlend.h"

namespace dressup {

// The set-up, in which a new player makes their detective: a gender, then one of three heads or a head of their own. Nothing
// is stored before they confirm, and there is no other way out.
class NewFacePanel : public UpdateSkinPanel {
public:
    void OnAwake() override;
    void OnStart() override;
    void InitLayout() override;
    void Show(const Args& args) override;
    void UpdatePanel() override;
    void OnHide() override;

private:
    enum class Step { gender, suggestions, custom };
    void ShowStep(Step step);
    void ChooseGender(Gender gender);
    void AskForGender();
    void BeginFace();
    void SuggestHeads();
    void ChooseHead(NewFaceRandomItem& head);
    void BeginCustom();
    void ShowPart(ShopPart part, bool animate);
    void ChooseItem(const CloakData& item);
    void Finish();

    Ref<Node> genderCon, faceCon, randomCon, customCon;
    Ref<ButtonPro> closeBtn, genderNextBtn, backBtn, randomBtn, customBtn, randomSaveBtn, customNextBtn;
    Ref<TextBlend> genderNextBtnText;
    Ref<GenderChooseItem> manChooseItem, womanChooseItem;
    std::vector<Ref<NewFaceRandomItem>> randomItems;

    Gender selectGender = Gender::none;
    CloakTryOnData curSkinConfig;
    int randomHeadCount = 0;
    Tween zoom_;
    Action<> hideCall;

    FIELDS(NewFacePanel, genderCon, faceCon, randomCon, customCon, closeBtn, genderNextBtn, backBtn, randomBtn, customBtn, randomSaveBtn,
           customNextBtn, genderNextBtnText, manChooseItem, womanChooseItem, randomItems)
};

}  // namespace dressup
