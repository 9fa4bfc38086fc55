#pragma once
#include <memory>
#include <vector>

#include "cases/screens/views/PckGridOption.h"
#include "cases/screens/views/PckItemDetail.h"
#include "engine/scene/LayoutGroup.h"
#include "engine/touch/ScrollView.h"
#include "framework/base/ObjPool.h"
#include "framework/widgets/ButtonPro.h"
#include "framework/widgets/TextBlend.h"

namespace cases {

// The shelf at the bottom of a case, with what the player has taken and can use. It shows its last row until it is opened.
// What is found flies into its cell.
class PckOptionView : public InventoryBar {
public:
    void OnStart() override;
    void Init(Component& touched) override;
    void Refresh(const PckItemCommand& change) override;
    void ShowTips(const std::string& tag) override;
    void CloseTips() override;
    void Fit(float heightOff) override;
    Node* GetFirstGridOption() override;
    void OnDestrory() override;

    FIELDS(PckOptionView, shelf, cell, tempTran, scroll, contentTop, openBtn, arrow, numObj, numText, detail)

private:
    void Add(const PckItemCommand& command);
    void Remove(const std::string& tag);
    PckGridOption* AddCell(const std::string& tag);
    void Park(PckGridOption* cell);
    void ArrangeCells();
    void FlyIn(const PckItemCommand& command, PckGridOption* cell);
    static void PutBack(JqTrigger& trigger, Vec2 scale);
    void OpenBtnClick();
    void FitHeight();
    int Columns() const;

    Ref<Node> shelf;          // all of it, above what covers the screen's edge
    Ref<PckGridOption> cell;  // what all cells are copies of
    Ref<Node> tempTran;       // idle cells wait in it
    Ref<ScrollView> scroll;
    Ref<GridGroup> contentTop;
    Ref<ButtonPro> openBtn;
    Ref<Node> arrow, numObj;
    Ref<TextBlend> numText;
    Ref<PckItemDetail> detail;

    OrderedMap<std::string, Ref<PckGridOption>> PckOptionPair;  // by tag
    std::vector<Ref<PckGridOption>> optionList;                 // empty cells that fill the last row
    std::vector<Ref<Node>> gcList;                              // things of the scene that flew here
    std::unique_ptr<ObjPool<PckGridOption>> optionPool;
    bool isOpen = false;
    float bannerOFF = 0;
};

}  // namespace cases
