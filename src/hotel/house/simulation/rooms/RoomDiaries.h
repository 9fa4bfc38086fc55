#pragma once
#include <deque>
#include <string>
#include <vector>

#include "engine/base/Math.h"
#include "engine/base/OrderedMap.h"
#include "engine/base/Ref.h"

namespace hotel {

class DiaryBubbleOption;
class RoomDisplay;

// The pages of their diaries that guests have left in a room. They float there in bubbles until the player opens them.
class RoomDiaries : public Object {
public:
    explicit RoomDiaries(RoomDisplay& room);

    void Burst(int guest, Vec2 position, const std::string& diaryKey);
    void Open(DiaryBubbleOption& bubble);
    DiaryBubbleOption* First() const;  // nullptr for none

private:
    void ShowBubble(int seat);

    RoomDisplay& room;
    std::vector<Vec2> diaryBubblePos;
    std::deque<int> diaryBubbleSeatQueue;  // the free ones
    OrderedMap<int, Ref<DiaryBubbleOption>> diaryBubbleOption;
    int lastDiaryIndex = -1;
};

}  // namespace hotel
