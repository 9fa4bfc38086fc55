#include <malloc.h>

// Runs before main: a thread that has begun keeps the heap that it was given.
[[gnu::constructor]] static void SetUpHeap() {
    // With a heap for each thread, what one has freed is of no use to the others, and the game grows with every screen.
    mallopt(M_ARENA_MAX, 1);
    // Left to itself the allocator raises this limit, and then keeps the room of every picture that a thread has unpacked.
    constexpr int GIVEN_BACK_FROM_BYTES = 128 * 1024;
    mallopt(M_MMAP_THRESHOLD, GIVEN_BACK_FROM_BYTES);
    // What a graphics driver without a card takes and gives back in each draw stays at hand: a frame of the hotel took 30 ms in place of 6.
    constexpr int KEPT_BYTES = 32 * 1024 * 1024;
    mallopt(M_TRIM_THRESHOLD, KEPT_BYTES);
}
