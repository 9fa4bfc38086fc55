/*
 * Measures how fast messages get from foreign threads to a receiver on the main thread. Four
 * threads send through the proxy that the bridge handed out, and the main thread steps the session
 * until the receiver has counted them all.
 */
#include <benchmark/benchmark.h>

#include <thread>

#include "engine/base/Session.h"
#include "platform/bridge/MessageFlow.h"
#include "platform/bridge/NativeBridge.h"
#include "platform/bridge/Schedulers.h"

// Global because the hook that fills it is turned into a plain function pointer by the +, and such
// a lambda can capture nothing.
static NativeBridge::MessageProxy tell;

// 100,000 messages of four threads, until the last has reached its receiver on the main thread.
static void MessagesFromFourThreads(benchmark::State& state) {
    constexpr int SENDERS = 4, EACH = 25'000;
    Session session;
    Session::Get<NativeBridge>().CorvaneStarted = +[] {};
    Session::Get<NativeBridge>().SetMessageProxy = +[](NativeBridge::MessageProxy proxy) { tell = proxy; };
    struct Receiver : Object {
        int count = 0;
        // A plain int will do, as only the stepping thread counts.
        void Receive(const Message&) { ++count; }
    } receiver;
    MessageFlow::Register(1, {&receiver, &Receiver::Receive}, Schedulers::MainNet());
    for (auto _ : state) {
        receiver.count = 0;
        std::vector<std::jthread> senders;
        for (int sender = 0; sender < SENDERS; ++sender)
            senders.emplace_back([sender] {
                for (int i = 0; i < EACH; ++i) tell(1, sender, "a message as long as most", 25, Message::TypeString);
            });
        while (receiver.count < SENDERS * EACH) session.Step();
    }
    state.SetItemsProcessed(state.iterations() * SENDERS * EACH);
}
BENCHMARK(MessagesFromFourThreads)->UseRealTime()->Unit(benchmark::kMillisecond);
