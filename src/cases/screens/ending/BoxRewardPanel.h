#pragma once
#include "cases/list/LevelRewardData.h"
#include "engine/draw/Image.h"
#include "engine/skeleton/Skeleton.h"
#include "framework/panels/UIPanelBase.h"
#include "store/widgets/ADButton.h"

namespace cases {

// The treasure boxes that come after every few solved cases: the player opens one, or all of them for a video.
class BoxRewardPanel : public UIPanelBase {
public:
    void OnStart() override;
    void Show(const Args& args) override;
    void UpdatePanel() override;
    void OnHide() override;
    bool Escape() override;

    FIELDS(BoxRewardPanel, boxImgs, boxAnims, adButton, processCon, fillRect, btnCon, boxCon, boxMask, closeBtn, processText)

private:
    using Table = OrderedMap<LevelRewardType, int>;
    void OkBtnClick();
    void Open(const std::vector<const Table*>& tables, bool allBox);
    void Tell(bool allBox) const;

    std::vector<Ref<Image>> boxImgs;
    std::vector<Ref<Skeleton>> boxAnims;  // each takes the place of its picture when it opens
    Ref<ADButton> adButton;
    Ref<Node> processCon, fillRect, btnCon, boxCon;
    Ref<Image> boxMask;
    Ref<ButtonPro> closeBtn;  // opens one
    Ref<TextBlend> processText;

    cases::LevelRewardData LevelRewardData;
    Action<> CloseCall;
    float nativeHeight = 0;
    Table tempRewardPair;  // all that was paid
    bool opened = false;
    std::optional<size_t> tapped;  // the one that opens, if not any
    Tween sequence;
};

}  // namespace cases
