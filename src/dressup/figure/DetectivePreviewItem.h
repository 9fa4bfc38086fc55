#pragma once
#include "dressup/figure/StillPicture.h"

namespace dressup {

// The detective as a still figure, 300 high with the feet at its origin. Each Create raises when the layout is missing.
class DetectivePreviewItem : public StillPicture {
public:
    void Create(const SkinDic& outfit, Gender gender, ViewEnum view = ViewEnum::zm);  // zm or bc
    void CreateHead(const SkinDic& outfit, Gender gender);                            // with the shoulders
    void CreateTravel(const SkinDic& outfit, Gender gender, int posture);
    void ShowMood(const std::string& mood);  // of tools/art/people.py, in the place of the own expression

    FIELDS(DetectivePreviewItem)

private:
    void Draw(const SkinDic& outfit, Gender gender, const SkinImageInfo* layout, const std::string& postureKey, bool isHead);
};

}  // namespace dressup
