#pragma once
#include <string>
#include <vector>

#include "engine/base/Fields.h"
#include "engine/base/OrderedMap.h"

namespace cases {

// One message of a chat, one reply that is offered, or an end.
struct TAVGNode {
    static constexpr int START = 1, SUCCESS_CODE = -999;

    int ID = 0;                // below 0: an end
    int roleID = 0;            // who speaks; of an end, SUCCESS_CODE when it is the good one
    std::string contents;      // a text's key, or a picture's name
    std::string contentsType;  // "text", "img", or "null" for no bubble at all
    std::string optionType;    // as a reply: "normal", "truth" or "lie"
    std::vector<int> nextID;   // two where the player chooses

    bool IsEnd() const { return ID < 0; }
    bool IsSuccess() const { return roleID == SUCCESS_CODE; }
    bool IsTruthOrLie() const { return optionType == "truth" || optionType == "lie"; }

    FIELDS(TAVGNode, ID, roleID, contents, contentsType, optionType, nextID)
};

// All ways that a chat can take: cases/KEY/Chat.json.
struct TAVGData {
    int protagonist = 0;                              // the detective's role
    OrderedMap<int, std::string> headPair, namePair;  // by role: its portrait, and the key of its name
    std::vector<TAVGNode> nodes;

    const TAVGNode* Find(int id) const;  // of two with one id the later
    // A line for each mistake: those at which the chat would break off,
    std::vector<std::string> BrokenLinks() const;
    // and nodes that no player sees or that lead to no end, and the lack of a good end.
    std::vector<std::string> StrayNodes() const;

    FIELDS(TAVGData, protagonist, headPair, namePair, nodes)
};

}  // namespace cases
