#pragma once

enum class ABType_RES { A, B };

// The variant of the game that this player gets: "B" has its own tables and rules across the features. Set once at
// start-up from the native library's answer.
class ABTestManager {
public:
    static constexpr const char* NAME_Resource_20230515 = "Resource_20230515";

    // Earlier experiments, as the server knows them. None of them is asked for any more.
    static constexpr const char *NAME_Plant = "2_plant_20210907", *NAME_ApCost = "stamina_20210926", *NAME_ApAD = "stamina_adLimit",
                                *NAME_Diary = "Diary", *NAME_Garden = "garden_20220308", *NAME_Store = "shop_20220401",
                                *NAME_ServiceCar = "carspeed_20220401", *NAME_Pass = "shop_20220506", *NAME_Monetize = "GPshop_20220607",
                                *NAME_RV = "Hotel_RV_20221227", *Name_Resource_20230222 = "Resource_20230222";
    static constexpr const char *ABTYPE_A = "A", *ABTYPE_B = "B", *ABTYPE_C = "C";

    // Experiments that have been decided: the piggy bank, the handbook, the longer guide to hiring a waiter.
    static constexpr bool PayIncentive = true, Illu_Flag = true, waiter = false;

    static void SetVariant(ABType_RES type);
    static bool Hotel_RES();  // variant B
};
