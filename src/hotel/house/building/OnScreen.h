#pragma once

class Node;

namespace hotel {

// A part of the tower is drawn only while something between its two marks is on the screen.
void DrawWhileOnScreen(Node& group, Node& top, Node& bottom);

}  // namespace hotel
