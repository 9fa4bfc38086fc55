#pragma once
#include "engine/base/Signal.h"
#include "platform/messages/Message.h"

// The receiver of native messages that all features share: SDKManager::MessageListener(). Every listener gets every message
// that somebody has registered for, on the main thread, and picks its own by their key.
class MessageListener : public Object {
public:
    // Registers for the handshake and for adverts that were watched to their end.
    MessageListener();

    void Register(int messageKey);
    void UnRegister(int messageKey);
    void AddMessageReceivedListener(IMessageCallback listener) { MessageReceivedListener.AddOnce(std::move(listener)); }
    void RemoveMessageReceivedListener(const IMessageCallback& listener) { MessageReceivedListener.Remove(listener); }

private:
    void OnMessageReceived(const Message& message) { MessageReceivedListener(message); }

    Signal<const Message&> MessageReceivedListener;
};
