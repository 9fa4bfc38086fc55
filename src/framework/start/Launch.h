#pragma once
#include "engine/skeleton/Skeleton.h"

// The splash: waits until the native library is ready, plays its animation and goes on to the game.
class Launch : public Component {
public:
    void Started() override;

private:
    void Play();
    void Finish();

    Ref<Skeleton> splash;
    FIELDS(Launch, splash)
};
