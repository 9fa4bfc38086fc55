#pragma once
#include "garden/model/GardenPanel.h"
#include "garden/scenes/SeasonScene.h"
#include "garden/scenes/UnlockArchitecturePanel.h"

namespace garden {

// The garden itself: three seasons side by side, each under clouds until the one before it is built, and the counters above them.
// It sends a visitor now and then, and keeps the energy growing.
class GardenMainPanel : public GardenPanel {
public:
    void OnAwake() override;
    void OnStart() override;
    void OnUpdate() override;

private:
    void Back() override;
    void Close() override;
    SeasonScene& SceneOf(GardenType season) const { return *seasons.at(static_cast<int>(season)); }
    void ShowCounters();
    void SwitchSeason(int by);
    void SlideTo(GardenType season, float seconds, Ease ease);
    void ShowOnly(GardenType season);
    void ShowLockAutumn(GardenType season);
    void PartClouds();
    void SendVisitorIn(float seconds);

    Ref<ButtonPro> cloverBtn, zsBtn, apBtn, settingBtn, returnSpringBtn, leftBtn, rightBtn, goFlowerRoomBtn, goFpGameBtn;
    Ref<Text> cloverNum, diamondNum, apNum;
    Ref<Node> strip, bottomBar;  // carries the seasons; carries the buttons that move it
    std::vector<Ref<SeasonScene>> seasons;
    Ref<UnlockArchitecturePanel> unlockArchitecturePanel;
    Ref<Node> lockAutumn, lockAutumnBg, leftYun, rightYun;  // the cover of a season, and its clouds
    Tween slide, nextVisitor;
    FIELDS(GardenMainPanel, cloverBtn, zsBtn, apBtn, settingBtn, returnSpringBtn, leftBtn, rightBtn, goFlowerRoomBtn, goFpGameBtn,
           cloverNum, diamondNum, apNum, strip, bottomBar, seasons, unlockArchitecturePanel, lockAutumn, lockAutumnBg, leftYun, rightYun)
};

}  // namespace garden
