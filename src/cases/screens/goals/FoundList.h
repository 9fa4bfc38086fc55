#pragma once
#include "cases/screens/goals/ClueDetailOption.h"
#include "engine/base/OrderedMap.h"

namespace cases {

// A column of cards, one for each clue or suspect that was found, and a question mark for each that is still missing.
class FoundList : public Component {
public:
    enum class Kind { clues, suspects };
    void Show(Kind kind, const std::vector<std::string>& found, size_t all);

    FIELDS(FoundList, card, unknown, unknowGroup, tempTran)

private:
    Ref<ClueDetailOption> card;  // what all cards are copies of
    Ref<Node> unknown;           // the same for question marks
    Ref<Node> unknowGroup;       // holds these
    Ref<Node> tempTran;          // where idle cards wait

    OrderedMap<std::string, Ref<ClueDetailOption>> clueOptionPair;
};

}  // namespace cases
