#pragma once
#include "framework/base/ViewPool.h"
#include "framework/widgets/ScrollRectPro.h"
#include "hotel/screens/decoration/FurnitureDetail.h"
#include "hotel/screens/decoration/FurnitureDisplayOption.h"
#include "hotel/screens/decoration/FurnitureSlot.h"
#include "hotel/screens/decoration/FurnitureSuitOption.h"

namespace hotel {

// The list of the decoration sheet. Its first tab builds a slot, or sells and places its pieces; the second has whole suits.
class FurnitureDisplayOptionView : public MonoBase {
public:
    using Piece = FurnitureDisplayOption::Piece;

    Signal<const std::string&> pieceClicked;  // after the click was dealt with

    using MonoBase::Init;
    void Woken() override;
    void Started() override;
    void Init(FurnitureSlot place);
    void ScrollActive(bool on) { scrollRect->vertical = on; }
    void HoldAtTop() { scrollRect->HoldAtTop(); }
    void FocusEnd() { scrollRect->SetNormalizedPosition({0, 0}); }
    void GoSuitClick() { ChangeSub(Sub::suits); }
    FurnitureDisplayOption* GetOption(const std::string& id) const;  // null when it isn't listed

private:
    enum class Sub { furniture, suits };

    void ChangeSub(Sub sub);
    void OpenSub();
    void OpenFurnitureView();
    void SpawnDisplay();
    void RefreshOptions();
    void UnlockFurniture();

    void OptionClick(Piece piece, ECostType way);
    void BuyForAdvert(Piece piece);
    void Buy(const FurnitureDisplayData& piece, ECostType way);
    void Grant(const FurnitureDisplayData& piece, int room, const char* paidWith);

    void OpenFurnitureSuit();
    void SuitOptionClick(FurnitureSuitOption& suit);

    Ref<Text> starText, coinText, titleText;
    Ref<ButtonPro> lvUpBtn;
    std::vector<Ref<ButtonPro>> subBtns;
    Ref<Node> displayOptionPrefab, suitOptionPrefab, insertButton;
    Ref<FurnitureDetail> detail;
    Ref<ScrollRectPro> scrollRect;
    FIELDS(FurnitureDisplayOptionView, starText, coinText, titleText, lvUpBtn, subBtns, displayOptionPrefab, suitOptionPrefab, insertButton,
           detail, scrollRect)

    ViewPool<FurnitureDisplayOption> displayPool;
    ViewPool<FurnitureSuitOption> suitPool;
    Ref<FurnitureSuitOption> lastSuitOption;
    FurnitureSlot slot;
    Sub curSubType{};
};

}  // namespace hotel
