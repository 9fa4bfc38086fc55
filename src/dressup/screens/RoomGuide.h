#pragma once

class Node;

// The guided first visit of the dressing room: a free top to put on, then the list of what is owned, then the face.
namespace dressup::RoomGuide {

void Entered();  // gives the free item when the hub's guide has led here
bool WearIsDue();
void PointAtNextButton(Node* mineButton, Node* modeButton);
void PointAtFreeItem(Node* cell, Node* saveButton);  // nothing without a cell
void ItemTried(Node* freeCell, Node* keepButton);    // by wearing or buying it; nullptr when there is nothing to keep
void ActionPressed();
void MineOpened();
void FaceOpened();

}  // namespace dressup::RoomGuide
