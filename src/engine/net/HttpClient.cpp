/*
 * Runs requests with curl's multi interface on a thread of its own and brings the answers back
 * through the main queue. Send leaves a transfer in fresh_ and wakes the thread, which starts it,
 * drives it and posts its answer under the same id. The callbacks wait in waiting_, which the
 * thread never touches; fresh_, cancelled_ and ending_ are shared and need lock_, while running_
 * belongs to the thread until it has ended. Whoever takes the callback out of waiting_ first
 * decides the outcome, so a request is answered once at most.
 */
#include "engine/net/HttpClient.h"

#include <curl/curl.h>

#include <algorithm>

#include "engine/base/Clock.h"
#include "engine/base/PlayCommand.h"
#include "engine/base/Session.h"
#include "engine/net/Network.h"

// 64 MiB, which is 67,108,864 bytes, for the body of one answer.
static constexpr size_t LARGEST_ANSWER = 64 << 20;

// One request on its way, with all that curl needs to find in place until it ends.
struct HttpClient::Transfer {
    Http::Id id;
    HttpRequest request;
    MainQueue::Promise promise;

    HttpAnswer answer;
    CURL* easy = nullptr;
    curl_slist* headers = nullptr;
    curl_mime* form = nullptr;
    char error[CURL_ERROR_SIZE] = "";

    // The handle goes first, since it still refers to the headers and the form. One that was never
    // set up has only null pointers here, which curl accepts.
    ~Transfer() {
        curl_easy_cleanup(easy);
        curl_slist_free_all(headers);
        curl_mime_free(form);
    }

    void SetUp() {
        easy = curl_easy_init();
        // The value passes through a C vararg, so numbers need the exact type curl reads, 1L and
        // not 1, and the lambdas below need their + to become plain function pointers.
        auto set = [this](CURLoption option, auto value) { curl_easy_setopt(easy, option, value); };
        // A request that began encrypted may not be redirected to plain http.
        bool secure = request.url.starts_with("https:");
        set(CURLOPT_PRIVATE, this);
        set(CURLOPT_ERRORBUFFER, error);
        set(CURLOPT_URL, request.url.c_str());
        set(CURLOPT_PROTOCOLS_STR, "http,https");
        set(CURLOPT_REDIR_PROTOCOLS_STR, secure ? "https" : "http,https");
        set(CURLOPT_FOLLOWLOCATION, request.followsRedirects ? 1L : 0L);
        set(CURLOPT_MAXREDIRS, 10L);
        set(CURLOPT_TIMEOUT_MS, std::max(1L, static_cast<long>(request.timeout * 1000)));
        set(CURLOPT_NOSIGNAL, 1L);
        set(CURLOPT_QUICK_EXIT, 1L);  // a look-up that hangs doesn't keep the game from ending
        set(CURLOPT_ACCEPT_ENCODING, "");
        set(CURLOPT_FORBID_REUSE, 1L);  // what a server says too much would answer the next request

        SetUpBody(set);
        // A name with nothing behind the colon takes out a header that curl would add by itself.
        // For the same reason a header with an empty value is written with a semicolon below, or
        // it would not be sent.
        headers = curl_slist_append(headers, "Expect:");  // the body goes out at once
        for (auto& [name, value] : request.headers)
            headers = curl_slist_append(headers, (name + (value.empty() ? ";" : ": " + value)).c_str());
        set(CURLOPT_HTTPHEADER, headers);

        set(CURLOPT_WRITEDATA, this);
        set(CURLOPT_WRITEFUNCTION, +[](char* bytes, size_t, size_t count, Transfer* self) {
            // Taking fewer bytes than offered makes curl stop with CURLE_WRITE_ERROR, which End
            // turns into a dataError.
            if (self->answer.body.size() + count > LARGEST_ANSWER) return size_t(0);
            self->answer.body.append(bytes, count);
            return count;
        });
        set(CURLOPT_HEADERDATA, this);
        set(CURLOPT_HEADERFUNCTION, +[](char* bytes, size_t, size_t count, Transfer* self) {
            self->ReadHeader({bytes, count});
            return count;
        });
    }

    template <class F>
    void SetUpBody(const F& set) {
        // A body or a form makes curl send a POST, whatever the method says. curl doesn't copy the
        // body, so it has to stay in `request` until the transfer ends.
        bool posts = request.method == "POST" || !request.body.empty() || !request.form.empty();
        if (!request.form.empty()) {
            form = curl_mime_init(easy);
            for (auto& field : request.form) {
                curl_mimepart* part = curl_mime_addpart(form);
                curl_mime_name(part, field.name.c_str());
                curl_mime_data(part, field.value.data(), field.value.size());
                if (!field.fileName.empty()) curl_mime_filename(part, field.fileName.c_str());
                if (!field.contentType.empty()) curl_mime_type(part, field.contentType.c_str());
            }
            set(CURLOPT_MIMEPOST, form);
        } else if (posts) {
            set(CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(request.body.size()));
            set(CURLOPT_POSTFIELDS, request.body.data());
        }
        // HEAD needs its own option, or curl would wait for a body that never comes. Another name
        // is set only where it differs from what curl would send: PUT, or a GET with a body.
        if (request.method == "HEAD") set(CURLOPT_NOBODY, 1L);
        else if (request.method != (posts ? "POST" : "GET")) set(CURLOPT_CUSTOMREQUEST, request.method.c_str());
    }

    void ReadHeader(std::string_view line) {
        if (line.starts_with("HTTP/")) answer.headers.clear();  // of the answer that led here
        size_t colon = line.find(':');
        if (colon == line.npos) return;
        std::string_view value = line.substr(colon + 1);
        // A value of nothing but blanks finds no position; min then cuts it to empty. In the next
        // line npos + 1 is 0, with the same result.
        value.remove_prefix(std::min(value.find_first_not_of(" \t"), value.size()));
        value = value.substr(0, value.find_last_not_of(" \t\r\n") + 1);
        answer.headers.emplace_back(line.substr(0, colon), value);
    }
};

HttpClient::HttpClient() : queue_(Session::Get<MainQueue>()) {
    // Both have to be there before the thread starts, as Run uses them at once.
    curl_global_init(CURL_GLOBAL_DEFAULT);
    multi_ = curl_multi_init();
    thread_ = std::thread([this] { Run(); });
    Session::Get<Network>().onLost.Add({this, &HttpClient::CutAll});
    Session::Current().Each(Phase::Background, {this, &HttpClient::HandOverLate});
}

HttpClient::~HttpClient() {
    {
        std::lock_guard hold(lock_);
        ending_ = true;
    }
    // Without this the thread could sit in its poll for up to a minute before it sees ending_.
    // Only after the join may the curl objects go, and the transfers still in fresh_ before curl
    // itself.
    curl_multi_wakeup(multi_);
    thread_.join();
    fresh_.clear();
    curl_multi_cleanup(multi_);
    curl_global_cleanup();
}

Http::Id HttpClient::Send(HttpRequest request, Action<const HttpAnswer&> answered) {
    Http::Id id = ++last_;
    waiting_[id] = std::move(answered);
    // The length is given because the zero byte would otherwise end the list. A line break would
    // let a value start a header of its own, and a zero byte would cut the text short.
    auto breaks = [](const std::string& text) { return text.find_first_of(std::string_view("\r\n\0", 3)) != text.npos; };
    bool broken = breaks(request.url) || breaks(request.method);
    for (auto& [name, value] : request.headers) broken |= breaks(name) || breaks(value);
    if (broken || !Session::Get<Network>().IsOnline()) {
        Post(id, {.error = broken ? "A line break in a header" : "No network"});
        return id;
    }
    // Before the thread gets the request, so that the answer finds its entry in late_; also before
    // `request` is moved away.
    if (!lags_.empty()) Delay(id, request.timeout);
    auto transfer = std::make_unique<Transfer>();
    transfer->id = id;
    transfer->request = std::move(request);
    transfer->promise = queue_.Expect();
    {
        std::lock_guard hold(lock_);
        fresh_.push_back(std::move(transfer));
    }
    curl_multi_wakeup(multi_);
    return id;
}

void HttpClient::Cancel(Http::Id id) {
    // With the callback gone, an answer already on its way finds nobody. An unknown or answered id
    // ends here.
    if (!waiting_.erase(id)) return;
    {
        std::lock_guard hold(lock_);
        cancelled_.push_back(id);
    }
    curl_multi_wakeup(multi_);
}

void HttpClient::CutAll() {
    // Without their entries here the failures are handed over with no lag.
    late_.clear();
    std::lock_guard hold(lock_);
    for (auto& [id, action] : waiting_) {
        cancelled_.push_back(id);
        Post(id, {.error = "The network is gone"});
    }
    curl_multi_wakeup(multi_);
}

void HttpClient::Post(Http::Id id, HttpAnswer answer) {
    queue_.Post([self = Ref(this), id, answer = std::move(answer)] {
        if (!self) return;
        // Looked up when the queue runs this, not when it was posted. A lagging request keeps its
        // first answer, so a time-out set by Delay stands against a real answer that comes later.
        auto late = self->late_.find(id);
        if (late == self->late_.end()) self->HandOver(id, answer);
        else if (!late->second.answer) late->second.answer = answer;
    });
}

void HttpClient::HandOver(Http::Id id, const HttpAnswer& answer) {
    // Taken out before it is called, so that the callback can send or cancel others, and a second
    // answer to this id does nothing.
    if (auto waiting = waiting_.extract(id)) waiting.mapped()(answer);
}

// The lags take turns by id: with lags of 0 and 2, id 5 gets 2 seconds. A lag of 20 against a
// timeout of 15 is due after 15, with the failure already in place; a shorter one waits for both
// the lag and the real answer.
void HttpClient::Delay(Http::Id id, float timeout) {
    float lag = lags_[static_cast<size_t>(id) % lags_.size()];
    late_[id].due = Session::Get<Clock>().RealTime() + std::min(lag, timeout);
    if (lag >= timeout) late_[id].answer = HttpAnswer{.error = "No answer in time"};
}

void HttpClient::HandOverLate() {
    auto isDue = [](auto& entry) { return entry.second.answer && entry.second.due <= Session::Get<Clock>().RealTime(); };
    // Searches from the beginning each time, because a callback may have changed late_.
    for (auto due = late_.end(); (due = std::ranges::find_if(late_, isDue)) != late_.end();) {
        auto late = late_.extract(due);
        HandOver(late.key(), *late.mapped().answer);
    }
}

void HttpClient::Run() {
    while (true) {
        std::vector<std::unique_ptr<Transfer>> fresh;
        std::vector<Http::Id> cancelled;
        {
            std::lock_guard hold(lock_);
            if (ending_) break;
            // Swapped out, so that the lock isn't held during the work. The fresh ones start
            // before the cancelled ones are looked up: a request sent and cancelled in the same
            // round is then found and dropped.
            fresh.swap(fresh_);
            cancelled.swap(cancelled_);
        }
        for (auto& transfer : fresh) Start(std::move(transfer));
        for (auto id : cancelled)
            if (auto found = running_.find(id); found != running_.end()) {
                curl_multi_remove_handle(multi_, found->second->easy);
                running_.erase(found);
            }
        int still = 0, left = 0;
        curl_multi_perform(multi_, &still);
        while (CURLMsg* message = curl_multi_info_read(multi_, &left)) {
            if (message->msg != CURLMSG_DONE) continue;
            Transfer* transfer = nullptr;
            curl_easy_getinfo(message->easy_handle, CURLINFO_PRIVATE, &transfer);
            End(*transfer, message->data.result);
        }
        // Returns early when a socket or a curl timer needs attention, or after a wakeup from
        // Send, Cancel, CutAll or the destructor.
        curl_multi_poll(multi_, nullptr, 0, 60000, nullptr);
    }
    // curl wants a handle out of the multi before it is cleaned up, which clear() does through
    // ~Transfer.
    for (auto& [id, transfer] : running_) curl_multi_remove_handle(multi_, transfer->easy);
    running_.clear();
}

void HttpClient::Start(std::unique_ptr<Transfer> transfer) {
    transfer->SetUp();
    curl_multi_add_handle(multi_, transfer->easy);
    running_[transfer->id] = std::move(transfer);
}

void HttpClient::End(Transfer& transfer, int code) {
    HttpAnswer& answer = transfer.answer;
    long status = 0;
    curl_easy_getinfo(transfer.easy, CURLINFO_RESPONSE_CODE, &status);
    curl_multi_remove_handle(multi_, transfer.easy);
    answer.status = static_cast<int>(status);
    using Result = HttpAnswer::Result;
    // Other failures keep the connectionError that an answer starts with.
    if (code == CURLE_OK) answer.result = status >= 400 ? Result::protocolError : Result::success;
    else if (code == CURLE_BAD_CONTENT_ENCODING || code == CURLE_WRITE_ERROR) answer.result = Result::dataError;
    // The buffer holds the more exact text but may be empty; then the general one for the code is
    // used.
    if (code != CURLE_OK) answer.error = transfer.error[0] ? transfer.error : curl_easy_strerror(static_cast<CURLcode>(code));
    Post(transfer.id, std::move(answer));
    // Destroys the transfer, so neither it nor `answer` may be used after this.
    running_.erase(transfer.id);
}

PLAY_COMMAND("lag", "[SECONDS...]", [](const PlayWords& words) {
    std::vector<float> seconds;
    // std::stof throws on a word that doesn't start with a number.
    for (const std::string& word : words) seconds.push_back(std::stof(word));
    Session::Get<HttpClient>().SetLags(seconds);
}, true)
