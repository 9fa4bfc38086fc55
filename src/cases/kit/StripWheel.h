#pragma once

namespace cases {

class JqTrigger;

// A wheel of a lock: a RawImage whose picture is a strip of six faces. Its trigger's number is the face that shows.
class StripWheel {
public:
    // A save keeps a wheel's number but not how far its strip has moved, and may have caught it in mid-turn.
    // Once `opened` is seen, the wheel takes no more taps: it shows the right face for good.
    static void Rest(JqTrigger& wheel, const JqTrigger& opened);
    // Its number is the next face's at once. It rolls forwards, also from the last face, and takes no taps meanwhile.
    static void Turn(JqTrigger& wheel, const JqTrigger& opened);
};

}  // namespace cases
