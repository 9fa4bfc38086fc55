#pragma once
#include "cases/engine/records/PckItem.h"

namespace cases {

enum class ClueSortGridOptionStatus { Normal, TipsUnknown, Tips };  // TipsUnknown: an answer that wasn't found yet

// A clue that can be dragged into an answer.
class ClueSortGridOption : public Component {
public:
    std::string Value;  // the clue
    ClueSortGridOptionStatus Status = ClueSortGridOptionStatus::Normal;
    void Init(const std::string& clue, ClueSortGridOptionStatus status);
    PckItem* Picture() const { return curPckItem.Get(); }
    void RecoveItem();  // the picture comes back from the finger

    FIELDS(ClueSortGridOption, mask, tipsMask, unknownIcon)

private:
    Ref<Node> mask, tipsMask, unknownIcon;  // frames: usual, marked by a hint; and the sign of what isn't found
    Ref<PckItem> curPckItem;
};

}  // namespace cases
