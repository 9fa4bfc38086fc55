#pragma once

namespace cases {

class JqTrigger;

// A wheel of a lock: a RawImage whose picture is a strip of six faces. Its trigger's number is the face that shows.
class StripWheel {
public:
    // A save keeps a wheel's number but not how far its strip has moved, and may have caught it in mid-turn.
    static void Rest(JqTrigger& wheel);
    // Its number is the next face's at once. It rolls forwards, also from the last face, and takes no taps meanwhile.
    static void Turn(JqTrigger& wheel);
};

}  // namespace cases
