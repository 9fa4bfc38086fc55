#pragma once
#include "engine/draw/Image.h"
#include "framework/panels/MonoBase.h"

namespace hotel {

// The bubble over the handbook's tab: the head of a guest whose finished diary waits to be read.
class DiaryGuide : public MonoBase {
public:
    void ShowLatest(bool show);  // hides when no diary waits
    void InitDisplay(int guest);
    void Hide() { node->SetActive(false); }

private:
    Ref<Image> headImg;
    FIELDS(DiaryGuide, headImg)
};

}  // namespace hotel
