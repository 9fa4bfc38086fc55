/*
 * Registers message keys with the message flow, all for one handler on the main-thread scheduler,
 * which passes each message on to the listeners.
 */
#include "platform/services/MessageListener.h"

#include "platform/bridge/AgentKeys.h"
#include "platform/bridge/MessageFlow.h"
#include "platform/bridge/Schedulers.h"

MessageListener::MessageListener() {
    Register(MessageKey::Handshake);
    Register(MessageKey::AdvertWatched);
}

void MessageListener::Register(int messageKey) {
    MessageFlow::Register(messageKey, {this, &MessageListener::OnMessageReceived}, Schedulers::MainNet());
}

// Names the same object and method as Register did.
void MessageListener::UnRegister(int messageKey) { MessageFlow::UnRegister(messageKey, {this, &MessageListener::OnMessageReceived}); }
