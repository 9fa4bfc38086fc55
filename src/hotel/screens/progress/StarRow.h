/*
 * Holds what the rows of the star ladder share; a derived row calls StarRow::Init from its own
 * Init and then adds its own pictures and texts.
 */
#pragma once
#include "engine/draw/Image.h"
#include "engine/motion/Tween.h"
#include "framework/panels/MonoBase.h"
#include "framework/widgets/TextBlend.h"
#include "hotel/records/RoomNames.h"

namespace hotel {

inline std::string LevelLabel(int level) { return "Lv." + std::to_string(level); }

// One level in the list of star levels, with what it opens.
class StarRow : public MonoBase {
public:
    Action<> chosen;

    void Started() override;
    using MonoBase::Init;
    virtual void Init(int level, StarRewardType reward);
    void OnHide() override { holoTweener.Kill(); }
    void ShowArrow(bool show) { arrowObj->SetActive(show); }

protected:
    // Each derived class has its own order: StarLvDetailOption indexes by reward minus 1,
    // StarThemeDetail by 0 to 2.
    std::vector<Picture> logoSprites;
    Ref<Image> logoImg;
    Ref<Node> arrowObj, lockMark, holoRect;
    FIELDS(StarRow, logoSprites, logoImg, arrowObj, lockMark, holoRect)

private:
    Tween holoTweener;
};

}  // namespace hotel
