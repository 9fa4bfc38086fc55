#pragma once
#include <condition_variable>
#include <map>
#include <memory>
#include <mutex>
#include <optional>
#include <thread>
#include <vector>

#include "engine/base/MainQueue.h"
#include "engine/net/Http.h"

// Carries out the requests of Http, all on one thread of its own. The actions that wait for answers stay here, on the
// main thread: only numbers travel.
class HttpClient : public Object {
public:
    HttpClient();
    ~HttpClient() override;

    Http::Id Send(HttpRequest request, Action<const HttpAnswer&> answered);
    void Cancel(Http::Id id);

    // For tests and scripts: the next answers take these many seconds of frames, in turn. One that would come after its request's
    // timeout never does, though the server has heard the request.
    void SetLags(std::vector<float> seconds) { lags_ = std::move(seconds); }

private:
    struct Transfer;
    struct Late {
        double due = 0;
        std::optional<HttpAnswer> answer;
    };
    void Delay(Http::Id id, float timeout);
    void HandOver(Http::Id id, const HttpAnswer& answer);
    void HandOverLate();
    void Run();
    void Start(std::unique_ptr<Transfer> transfer);
    void End(Transfer& transfer, int code);
    void Post(Http::Id id, HttpAnswer answer);
    void CutAll();

    MainQueue& queue_;
    std::map<Http::Id, Action<const HttpAnswer&>> waiting_;
    Http::Id last_ = 0;
    std::vector<float> lags_;
    std::map<Http::Id, Late> late_;

    std::mutex lock_;  // for the three below
    std::vector<std::unique_ptr<Transfer>> fresh_;
    std::vector<Http::Id> cancelled_;
    bool ending_ = false;

    void* multi_;
    std::map<Http::Id, std::unique_ptr<Transfer>> running_;  // the thread's own
    std::thread thread_;
};
