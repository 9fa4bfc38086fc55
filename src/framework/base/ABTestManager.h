#pragma once

enum class ABType_RES { A, B };

// The variant of the game that this player gets: "B" has its own tables and rules across the features. Set once at
// start-up from the native library's answer.
class ABTestManager {
public:
    static constexpr const char* NAME_Resource_20230515 = "Resource_20230515";

    static void SetVariant(ABType_RES type);
    static bool Hotel_RES();  // variant B
};
