#pragma once
#include "engine/text/InputField.h"
#include "garden/flip/ItemOption.h"
#include "garden/flip/PropEffects.h"
#include "garden/model/GardenPanel.h"

namespace garden {

// The flip game: 48 cards over seeds, fertiliser and props. It lays out each board and explains the props; the cards play it.
class FPGamePanel : public GardenPanel {
public:
    void OnAwake() override;
    void Show(const Args& args) override;
    void UpdatePanel() override;
    void OnStart() override;
    void OnHide() override;

    // ---- for its cards ----
    ItemOption* Card(int cell) const { return AllGeZi.at(cell).Get(); }
    Node* AboveCards() const { return aboveCards.Get(); }
    void CountFlip() { ++opeCount; }
    void AddShaLou();
    void PointOutHourglass();  // once all seeds and fertiliser are gathered
    void TapHourglass(ItemOption* card);
    void Explain(ItemOption* card);
    void PlayEffect(FPitem prop, Vec2 at) { effects->Play(prop, at); }
    void ReleaseProps(float afterSeconds);

private:
    void Back() override;
    void Close() override;
    void ShowEnergy();
    void InitGameUI();
    void UpdateGameUIData();  // the next board
    void Confirm();
    void WireDesignerSettings();
    Node* FirstCardWith(FPitem item) const;

    Ref<Node> gameBgGroup, optionPrefab, aboveCards, itemTip, settingUI;
    Ref<ButtonPro> settingBtn, backBtn, apBtn, noBtn, yesBtn, sureBtn, changeBtn;
    Ref<Text> apTxt, tip_title, tip_txt;
    Ref<Image> tip_icon;
    Ref<InputField> dj_num, cw_num, shalou_num;
    Ref<PropEffects> effects;

    std::vector<Ref<ItemOption>> AllGeZi;
    Ref<ItemOption> item_tip;  // that is being explained
    Action<> ClickCall;        // hears once that the player has closed the game
    Tween propLock;
    int opeCount = 0;  // cards turned since it was shown
    FIELDS(FPGamePanel, gameBgGroup, optionPrefab, aboveCards, itemTip, settingUI, settingBtn, backBtn, apBtn, noBtn, yesBtn, sureBtn,
           changeBtn, apTxt, tip_title, tip_txt, tip_icon, dj_num, cw_num, shalou_num, effects)
};

}  // namespace garden
