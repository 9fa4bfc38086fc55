#pragma once
#include "doors/Message.h"

// Moments at which the player may be offered something. Whoever owns the offer decides whether it is due.
constexpr ModuleMessage<void()> MSG_Main_offerSignIn{ModuleType::Main, 70};           // queues the day's sign-in, unless it is done
constexpr ModuleMessage<void(int floor)> MSG_Main_floorBought{ModuleType::Main, 71};  // counted from 1; a questionnaire may ask about it
