#pragma once
#include <string>

#include "engine/motion/Routine.h"
#include "engine/scene/Component.h"

// What the player opens the game for.
struct StartOptions {
    std::string caseKey;  // straight into that case; empty: as players do
    std::string gallery;  // shows just this template; gallery/Gallery has everything that screens are made of
};

// Brings the game up in its order: settings, language, canvas, switches, modules, sound; then shows the first screen, and
// from then on ticks what runs all the time.
class GameManager : public Component {
public:
    // The first screen of a fresh session.
    static void Start(const StartOptions& options);
    static void AfterSplash();

    void Started() override;
    void EachFrame() override;

    FIELDS(GameManager)

private:
    Routine Begin();
    void GameStart();
    void AskForTime();
    void RegisterFeatures();
    void StartSound();
    void StartPlaying();
    void CheckSkin();
    void FaceMade();
    void PlayGame();

    bool update = false;
};
