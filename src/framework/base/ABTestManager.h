#pragma once

enum class ABType_RES { A, B };

// The variant of the game that this player gets: "B" has its own tables and rules across the features. Set once at
// start-up from the native library's answer.
class ABTestManager {
public:
    static constexpr const char* NAME_Resource_20230515 = "Resource_20230515";

    // Experiments that have been decided: the piggy bank, the handbook, the longer guide to hiring a waiter.
    static constexpr bool PayIncentive = true, Illu_Flag = true, waiter = false;

    static void SetVariant(ABType_RES type);
    static bool Hotel_RES();  // variant B
};
