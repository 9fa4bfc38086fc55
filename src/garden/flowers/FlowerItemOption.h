#pragma once
#include "engine/draw/Image.h"
#include "engine/skeleton/Skeleton.h"
#include "framework/panels/MonoBase.h"
#include "framework/widgets/ButtonPro.h"
#include "framework/widgets/TextBlend.h"
#include "garden/model/GardenTables.h"

namespace garden {

class FlowerRoomPanel;

// A plot of the flower room. A tap feeds or harvests it; what needs a choice or a purchase is left to the room.
// While a tool works on it, it takes no taps and goes on showing what was there before.
class FlowerItemOption : public MonoBase {
public:
    void Place(FlowerRoomPanel* owner, int plot);
    void InitItem();  // shows what the record says
    void EachFrame() override;

    int Number() const { return id; }
    void Choose(bool chosen);  // for sowing
    void Sow(const FlowerData& kind, Action<> sown);
    void Unlock();

private:
    void ItemClick();
    void Feed();
    void Grow(bool wasSeed);
    void Harvest();
    void GetFlower();
    void ShowStage();
    void ShowRest();
    void ShowAnimation(const char* tool, bool loop, float seconds, Action<> ended = {});
    void BeginWork();
    void EndWork();

    Ref<ButtonPro> ItemBtn;
    Ref<Skeleton> flower, ani_land, flower_group;    // bud and bloom; the tool; the sparkle
    Ref<Node> tip_qipao, tip_lock, waitBg, waitBar;  // the bubble; the lock; the rest
    Ref<Image> flower_ty, tip_z_s, tip_img;          // seed and seedling; in the bubble, what to do or the fertiliser
    Ref<Image> soil, get_fly, bar, icon_ani;
    Ref<TextBlend> shifeiNum, waitTimeTxt;
    Picture landImg, lockedImg;

    Ref<FlowerRoomPanel> room;
    int id = 0;
    bool isBusy = false;
    Tween toolTimer;
    FIELDS(FlowerItemOption, ItemBtn, flower, ani_land, flower_group, tip_qipao, tip_lock, waitBg, waitBar, flower_ty, tip_z_s, tip_img,
           soil, get_fly, bar, icon_ani, shifeiNum, waitTimeTxt, landImg, lockedImg)
};

}  // namespace garden
