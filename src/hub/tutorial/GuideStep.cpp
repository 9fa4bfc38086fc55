/*
 * Finds the guide of a mode by building the tables in turn and taking the first match.
 */
#include "hub/tutorial/GuideStep.h"

namespace hub {

Guide GuideOf(TutMode mode) {
    // Tables are built anew for each search, so moving a row out harms no later one.
    for (auto* table : {CaseGuides, HotelGuides, DiaryGuides, TravelGuides, DressingGuides, GardenGuides})
        for (Guide& guide : table())
            if (guide.mode == mode) return std::move(guide);
    return {TutMode::none, nullptr, {Clear()}};
}

}  // namespace hub
