#pragma once

// For what the world outside gives only once: a purchase, a watched advert, a photo of a journey. All that this frame changes
// is on the disk before the frame is seen, instead of within a second.
void KeepAtOnce();
