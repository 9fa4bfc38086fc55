#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Math.h"

class Node;

// The screen as a player knows it: what is there to be seen, read and touched.
namespace Sight {

// Whether something of it, or of what lies below it, is drawn on the screen.
bool IsVisible(const Node& node);

// The nodes that a path names, visible or not. Names from any node down, "ExitPanel/okBtn" or just "okBtn"; steps between
// may be left out, and a number is the child at that place, for lists: "Rows/3/buyBtn".
std::vector<Node*> Named(std::string_view path);
// The one visible node of that path. Raises PlayFailure when there is none, or more than one.
Node& Find(std::string_view path);

// The text that is read there, without tags and inline pictures.
std::string TextOf(const Node& node);

// What is seen in it, from the back to the front: texts and the names of pictures, each followed by its colour unless that is
// white, by "grey" where it is greyed out, and by how it is turned: "mirrored", "turned-left", "turned-right", "upside-down". Of a
// figure, what it does and all that it wears.
std::vector<std::string> LookOf(const Node& node);

// Every visible node, a line each: name, text, place, and who takes a tap there.
std::string Describe();

}  // namespace Sight
