#pragma once
#include <vector>

#include "cases/engine/scripts/IJqTriggerAdapter.h"
#include "cases/engine/triggers/JqTrigger.h"
#include "engine/motion/Tween.h"

namespace cases {

// Werewolves pace on the wall, and run through the popgun's sights one at a time. Who is hit turns human in both places.
// The bullets are items; when all four are spent, they lie on their tray again.
class WerewolfHunt : public Object {
public:
    void Init(IJqTriggerAdapter* adapter, SoundClip shot);
    void Update(float seconds);

    void OpenScope();
    void CloseScope() { isFocusC1_ = false; }
    void Load();
    void Press(const Node* pressed);
    void Release(const Node* pressed);
    void Skip();

private:
    // An officer in one of the two places. The number of `wolf` is the way that he faces.
    struct Figure {
        Ref<JqTrigger> body, wolf, human;

        void TurnHuman() const;
        void Face(bool left) const;
    };
    enum State { AT_LARGE, PACING, HIT };  // the number of a body

    JqTrigger& Thing(const char* key) const { return *adapter_->GetTriggerScriptBySearchKey(key); }
    std::vector<Figure> Figures(const char* bodies, const char* wolves, const char* humans) const;
    const Figure& Runner() const { return inScope_[tC1MasterShowIndex_]; }
    bool AllHit() const;

    void Reload(float seconds);
    void SendNextRunner(float seconds);
    void Run();
    void EndRun();
    static void Pace(const Figure& figure);

    void Shoot();
    bool UseBullet();
    void ShowMagazine();
    void Hit();
    void ShowCure(Action<> cure, Action<> afterwards);
    void Win() { Thing("level_complete").ShowItem(); }

    SceneWindow adapter_;
    std::vector<Figure> inScope_, onWall_;
    Ref<JqTrigger> tA1_;              // the tray; its number counts the bullets taken from it
    Ref<JqTrigger> tC1_;              // the scope; any number stops the game
    Ref<JqTrigger> tC1_zidan_Group_;  // the magazine; its number counts the bullets in it
    Ref<JqTrigger> tC1_Btn_shoot_;
    SoundClip audio_tanke_;
    size_t tC1MasterShowIndex_ = 0;
    float ziDanReloadTimer_ = 0, tC1MasterShowCDTimer_ = 0;
    bool ziDanNeedReload_ = false, isFocusC1_ = false, tC1MasterRunning_ = false, tC1MasterRecovering_ = false;
    Tween masterRecoveringSeq_;
};

}  // namespace cases
