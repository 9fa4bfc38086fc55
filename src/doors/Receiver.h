#pragma once
#include <functional>
#include <vector>

#include "doors/Message.h"
#include "engine/base/Action.h"

// Who gets messages of one kind, ModuleMessage or PanelMessage. It says once what it does on each:
//
//     On(MSG_Skin_Statue, {this, &SkinModule::Statue});
template <template <class> class Message>
class Receiver {
protected:
    template <class R, class... A>
    void On(const Message<R(A...)>& message, doors::Declared<Callback<R, A...>> handler) {
        auto handle = [handler](const Args& args) -> Value {
            if constexpr (std::is_void_v<R>) return std::apply(handler, doors::Arguments<A...>::Read(args)), Value();
            else return doors::Pack<R>(std::apply(handler, doors::Arguments<A...>::Read(args)));
        };
        (std::is_void_v<R> ? notifications_ : queries_).push_back({message.id, handle});
    }

    void Hear(int id, const Args& args) const { Deliver(notifications_, id, args); }
    Value Answer(int id, const Args& args) const { return Deliver(queries_, id, args); }

private:
    struct Handler {
        int id;
        std::function<Value(const Args&)> handle;
    };
    static Value Deliver(const std::vector<Handler>& handlers, int id, const Args& args) {
        for (const Handler& handler : handlers)
            if (handler.id == id) return handler.handle(args);
        return {};
    }

    std::vector<Handler> notifications_, queries_;
};
