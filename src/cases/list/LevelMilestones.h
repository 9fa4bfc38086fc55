#pragma once

namespace cases {

// Tells the attribution service, once each, how far players get.
class LevelMilestones {
public:
    static void Begun(int number, int count);  // the number of a case, from 1, and how many there are
    static void Solved(int number, int count, bool murder);
};

}  // namespace cases
