#pragma once
#include "cases/engine/panel/CaseViews.h"

namespace cases {

// One cell of the inventory bar: empty, or with an item that can be tapped and dragged out.
class PckGridOption : public InventoryCell {
public:
    void Init(const std::string& tag, PckItem* picture);  // without a tag it only fills the row
    void ChangeMask(bool mask) override;
    void RecoveItem() override;
    void ShowPckItem(bool show);

    FIELDS(PckGridOption, gridImg, pckBgImg, clueMaskImg)

private:
    Ref<Node> gridImg;      // the hollow that an item leaves
    Ref<Node> pckBgImg;     // behind something to use
    Ref<Node> clueMaskImg;  // over a clue
};

}  // namespace cases
