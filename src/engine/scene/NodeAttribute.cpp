/*
 * Turns the text of a template's attribute into a change of a node, such as its name, size or
 * anchors. A constant table pairs attribute names with functions; Find looks a name up, and the
 * caller hands the entry's function a node and the text. Simple values go through Plain and Set to
 * one setter of Node, while scale, stretch and anchor take apart several numbers or words
 * themselves. The whole text is read before the node is touched, so text that doesn't fit returns
 * false and changes nothing.
 */
#include "engine/scene/NodeAttribute.h"

#include <algorithm>
#include <sstream>
#include <type_traits>
#include <vector>

#include "engine/scene/FieldText.h"
#include "engine/scene/Node.h"

namespace {

template <class Value>
bool Set(Node& node, void (Node::*setter)(Value), std::string_view text) {
    // Without reference and const, so that a setter taking a const reference still gets a plain
    // local to parse into.
    std::decay_t<Value> value{};
    if (!ReadFieldText(text, &value, TypeOf<std::decay_t<Value>>())) return false;
    (node.*setter)(std::move(value));
    return true;
}

// Sets what one value says.
template <auto setter>
bool Plain(Node& node, std::string_view text) {
    return Set(node, setter, text);
}

// Numbers with spaces between them; none when anything else is there.
std::vector<float> Numbers(std::string_view text) {
    // An empty result stands for empty text as well as for a word that isn't a number; callers
    // refuse both by the size.
    std::vector<float> numbers;
    std::istringstream words{std::string(text)};
    for (std::string word; words >> word;)
        if (!ReadFieldText(word, &numbers.emplace_back(), TypeOf<float>())) return {};
    return numbers;
}

bool SetScale(Node& node, std::string_view text) {
    std::vector<float> scale = Numbers(text);
    if (scale.empty() || scale.size() > 2) return false;
    // With one number front and back are the same element, so "2" scales both axes by 2.
    node.SetScale({scale.front(), scale.back()});
    return true;
}

bool Stretch(Node& node, std::string_view text) {
    std::vector<float> distances = Numbers(text);
    if (distances.size() == 1) distances.resize(4, distances[0]);
    if (distances.size() != 4) return false;
    node.SetAnchors({0, 0}, {1, 1});
    // Right and top are negated because they count inwards: "10 20 30 40" gives the offsets (10,
    // 20) and (-30, -40).
    node.SetOffsets({distances[0], distances[1]}, {-distances[2], -distances[3]});
    return true;
}

bool AnchorByWords(Node& node, std::string_view text) {
    // Starts in the centre, and a word moves one axis: "top" gives the point (0.5, 1), "top wide"
    // the span from (0, 1) to (1, 1).
    Vec2 min{0.5f, 0.5f}, max = min;
    std::istringstream words{std::string(text)};
    for (std::string word; words >> word;) {
        if (word == "left") min.x = max.x = 0;
        else if (word == "right") min.x = max.x = 1;
        else if (word == "bottom") min.y = max.y = 0;
        else if (word == "top") min.y = max.y = 1;
        else if (word == "wide") min.x = 0, max.x = 1;
        else if (word == "tall") min.y = 0, max.y = 1;
        else if (word != "center") return false;
    }
    node.SetAnchors(min, max);
    return true;
}

bool SetAnchor(Node& node, std::string_view text) {
    if (!text.empty() && std::isalpha(static_cast<unsigned char>(text[0]))) return AnchorByWords(node, text);
    std::vector<float> at = Numbers(text);
    if (at.size() != 2 && at.size() != 4) return false;
    // Two numbers are used for both corners, which makes a point; of four, the last two are the
    // second corner.
    node.SetAnchors({at[0], at[1]}, {at[at.size() - 2], at[at.size() - 1]});
    return true;
}

constexpr NodeAttribute ALL[] = {
    {"name", Plain<&Node::SetName>},
    {"tag", Plain<&Node::SetTag>},
    {"active", Plain<&Node::SetActive>},
    {"at", Plain<&Node::SetAnchoredPosition>},
    {"size", Plain<&Node::SetSizeDelta>},
    {"pivot", Plain<&Node::SetPivot>},
    {"angle", Plain<&Node::SetAngle>},
    {"angles", Plain<&Node::SetAngles>},
    {"opacity", Plain<&Node::SetOpacity>},
    {"touchable", Plain<&Node::SetTouchable>},
    {"ignoresLayout", Plain<&Node::SetIgnoresLayout>},
    {"scale", SetScale, "one number or two"},
    {"stretch", Stretch, "one distance, or left, bottom, right and top"},
    {"anchor", SetAnchor, "words like \"top left\", a point, or two points between which the node stretches"},
};

}  // namespace

const NodeAttribute* NodeAttribute::Find(std::string_view name) {
    auto* found = std::ranges::find(ALL, name, &NodeAttribute::name);
    return found == std::end(ALL) ? nullptr : found;
}
