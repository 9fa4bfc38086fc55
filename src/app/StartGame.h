#pragma once
#include "framework/start/GameManager.h"

// Puts the first screen of a fresh session on the canvas. A desktop stands in for the phone around it.
void StartGame(const StartOptions& options);
