#pragma once
#include "engine/draw/Image.h"
#include "framework/panels/MonoBase.h"
#include "framework/widgets/ButtonPro.h"
#include "garden/model/FPgameManager.h"

namespace garden {

class FPGamePanel;

// A card of the flip game. Turning it costs energy; then its find is collected, or its prop used on the cards around.
// It lasts as long as its board, and whatever it has begun ends with it.
class ItemOption : public MonoBase {
public:
    void Deal(FPGamePanel* screen, int cell);
    void ShowRecord();
    void Appear(int diagonal);  // in the wave over a new board
    void Wobble();
    void UseProp();
    FPitem Item() const { return FPgameManager::I().GetGetPositionData_Item(id); }

private:
    FPgameStatus Status() const { return FPgameManager::I().GetPositionData_Status(id); }
    void SetStatus(FPgameStatus status) { FPgameManager::I().UpdatePositionData(id, status); }

    void ClerZheZhao();
    void GetItem();
    void Collect();  // the record; the rest is shown after it
    void ShowCollected();
    void HideFind();
    void Strike(float swell, float swellSeconds, float lockedAfter);
    void Magnify();
    enum class Hit { nothing, turns, collects, taps };
    Hit TakeHit();
    void ShowHit(Hit hit);
    void SeeThrough();
    void GrowIcon();
    std::vector<Ref<ItemOption>> MarkReach();

    Ref<ButtonPro> zhezhao, itemBtn;  // the cover, and what lies under it
    Ref<Image> icon, icon_fly;
    Ref<Node> xuanzhong;   // marks a card that a prop reaches
    Picture zhezhao_look;  // a cover that can be seen through

    Ref<FPGamePanel> board;
    int id = 0;
    bool isGet = false;  // its find or prop is on its way
    Tween wobble;
    FIELDS(ItemOption, zhezhao, itemBtn, icon, icon_fly, xuanzhong, zhezhao_look)
};

}  // namespace garden
