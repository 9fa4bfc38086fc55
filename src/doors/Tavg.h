/*
 * Declares the messages the Tavg module takes, numbered from 0; the command can stay
 * forward-declared, as a shared_ptr needs no more here.
 */
#pragma once
#include <memory>

#include "doors/Message.h"

namespace cases {
struct DecodeLevelCommand;
}

// Cases that are played as a chat.
constexpr ModuleMessage<void(std::shared_ptr<cases::DecodeLevelCommand>)> MSG_TAVG_enter{ModuleType::Tavg, 0};
constexpr ModuleMessage<void()> MSG_TAVG_fakeHide{ModuleType::Tavg, 1};
constexpr ModuleMessage<void(bool fromWinPanel)> MSG_TAVG_restart{ModuleType::Tavg, 2};
