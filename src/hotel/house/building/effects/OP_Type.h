#pragma once

namespace hotel {

// What floats in a room or flies across the screen; plant is a product, shown by its picture.
enum class OP_Type { coin, star, plant, diary };

}  // namespace hotel
