/*
 * Runs POST requests through one curl multi handle, which moves on with the frames. Post() keeps a
 * Transfer among its locals and waits in a list that all requests share. In each frame
 * TakeAnswers() lets curl work and End() turns what has finished into an answer, then OnFrame()
 * releases the waiting flows. Settle() does the same in a loop of its own when no more frames will
 * come.
 */
#include "engine/web.h"

#include "base/tasks/wait_list.h"
#include "base/text/format.h"

#include <curl/curl.h>

#include <chrono>
#include <optional>

namespace Engine {

namespace {

constexpr std::size_t LongestBody = 1 << 20; // bytes; a longer answer is a failure

} // namespace

// https to anywhere, http to this machine.
bool Web::CanReach(const std::string& address) {
    // Curl's own parser takes the address apart, so the host checked here is the one that curl
    // reads from it. An address without a scheme does not parse and is turned down.
    const std::unique_ptr<CURLU, void (*)(CURLU*)> parts(curl_url(), curl_url_cleanup);
    if (curl_url_set(parts.get(), CURLUPART_URL, address.c_str(), 0) != CURLUE_OK) return false;
    const auto part = [&](CURLUPart which) {
        char* text = nullptr;
        curl_url_get(parts.get(), which, &text, 0);
        // Curl allocates the text, so curl_free has to release it. It stays null when the address
        // lacks the part.
        const std::unique_ptr<char, void (*)(void*)> owner(text, curl_free);
        return std::string(text ? text : "");
    };
    const std::string scheme = part(CURLUPART_SCHEME), host = part(CURLUPART_HOST);
    // Hosts are compared whole: one that merely begins with "localhost" does not pass for http.
    return scheme == "https" || (scheme == "http" && (host == "127.0.0.1" || host == "[::1]" || host == "localhost"));
}

// Web and every Transfer hold this together, so the multi handle lasts until the last request has
// been taken out of it, even if Web ends earlier.
struct Web::Transfers {
    const std::unique_ptr<CURLM, CURLMcode (*)(CURLM*)> Curl{curl_multi_init(), curl_multi_cleanup};
    std::vector<Transfer*> Open;
    WaitList Waits; // the flows of all of them
};

// A request on its way. It is called off when this ends.
class Web::Transfer {
public:
    Transfer(std::shared_ptr<Transfers> all, const std::string& address, const std::string& body,
        const Web::Headers& headers, float timeoutSeconds)
        : _all(std::move(all)) {
        // Appending returns the head of the list, mostly the same pointer as before. Without
        // release() the reset would free the list that it is about to keep.
        for (const auto& [name, value] : headers)
            _headers.reset(curl_slist_append(_headers.release(), (name + ": " + value).c_str()));
        // The order matters for the body: COPYPOSTFIELDS copies at once and goes by the size set
        // before it, else it would stop at the first zero byte. Curl does not copy the header
        // list, so _headers keeps it. The timeout covers the whole transfer, 2.5 seconds being
        // 2500 ms; 0 would mean no limit.
        const auto set = [this](CURLoption option, auto value) { curl_easy_setopt(_curl.get(), option, value); };
        set(CURLOPT_URL, address.c_str());
        set(CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(body.size()));
        set(CURLOPT_COPYPOSTFIELDS, body.data());
        set(CURLOPT_HTTPHEADER, _headers.get());
        set(CURLOPT_TIMEOUT_MS, static_cast<long>(timeoutSeconds * 1000));
        set(CURLOPT_NOSIGNAL, 1L);
        set(CURLOPT_QUICK_EXIT, 1L); // or the frame would wait for a slow name server when the request is called off
        if (address.starts_with("http:")) set(CURLOPT_PROXY, ""); // this machine needs none
        set(CURLOPT_PRIVATE, this);
        set(CURLOPT_WRITEDATA, &_body);
        set(
            CURLOPT_WRITEFUNCTION, +[](char* data, std::size_t, std::size_t size, std::string* whole) {
                // Taking fewer bytes than offered makes curl break off with an error, which End()
                // passes on. Exactly 1048576 bytes still fit.
                if (whole->size() + size > LongestBody) return std::size_t(0);
                whole->append(data, size);
                return size;
            });
        curl_multi_add_handle(_all->Curl.get(), _curl.get());
        _all->Open.push_back(this);
    }
    ~Transfer() {
        // The handle must leave the multi handle before _curl cleans it up, which happens after
        // this body.
        std::erase(_all->Open, this);
        curl_multi_remove_handle(_all->Curl.get(), _curl.get());
    }
    // Curl and Open hold the addresses of this object and its _body, so it must stay where it was
    // made.
    Transfer(const Transfer&) = delete;

    static void End(CURL* curl, CURLcode result) {
        Transfer* transfer = nullptr;
        curl_easy_getinfo(curl, CURLINFO_PRIVATE, &transfer);
        long status = 0;
        curl_easy_getinfo(curl, CURLINFO_RESPONSE_CODE, &status);
        // Status and body are handed over in failures too. Redirections are not followed, as curl
        // does so only on request: 302 / 100 is 3, a refusal.
        WebAnswer answer{.Status = static_cast<int>(status), .Body = std::move(transfer->_body)};
        if (result != CURLE_OK)
            answer.Error = curl_easy_strerror(result);
        else if (status / 100 != 2)
            answer.Error = Text::Format("The server refused with status {0}", status);
        else
            answer.Ok = true;
        transfer->Answer = std::move(answer);
    }

    // Empty until the request has ended, well or badly; Post() waits for that.
    std::optional<WebAnswer> Answer;

private:
    // Stands first so that it is released last, after the easy handle is gone.
    const std::shared_ptr<Transfers> _all;
    std::unique_ptr<CURL, void (*)(CURL*)> _curl{curl_easy_init(), curl_easy_cleanup};
    std::unique_ptr<curl_slist, void (*)(curl_slist*)> _headers{nullptr, curl_slist_free_all};
    std::string _body;
};

Web::Web(FrameLoop& loop)
    : _transfers(std::make_shared<Transfers>()),
      _notices(loop.At(FrameStep::Notices).Subscribe([this] { OnFrame(); })) {}

void Web::OnFrame() {
    TakeAnswers();
    for (const Transfer* transfer : _transfers->Open)
        if (transfer->Answer) _transfers->Waits.Release();
}

int Web::TakeAnswers() {
    int running = 0, waiting = 0;
    curl_multi_perform(_transfers->Curl.get(), &running);
    // End() only stores the answer. Removing a handle here would make its message invalid while it
    // is being read.
    while (const CURLMsg* message = curl_multi_info_read(_transfers->Curl.get(), &waiting)) {
        if (message->msg == CURLMSG_DONE) Transfer::End(message->easy_handle, message->data.result);
    }
    return running;
}

void Web::Settle(float seconds) {
    using Machine = std::chrono::steady_clock;
    // Each poll rests for 10 ms at most, so the wait runs over by little. Even with 0 seconds curl
    // gets one turn.
    const auto end = Machine::now() + std::chrono::duration<double>(seconds);
    while (TakeAnswers() > 0 && Machine::now() < end) curl_multi_poll(_transfers->Curl.get(), nullptr, 0, 10, nullptr);
    // Without an answer a released flow would join the list again, for a frame that never comes.
    for (Transfer* transfer : _transfers->Open)
        if (!transfer->Answer) transfer->Answer = WebAnswer{.Error = "The game could not wait for the answer"};
    _transfers->Waits.ReleaseAtOnce();
}

Task<WebAnswer> Web::Post(
    std::string address, std::string body, Headers headers, float timeoutSeconds, CancellationToken token) {
    token.ThrowIfCancelled();
    if (!CanReach(address)) co_return WebAnswer{.Error = "The address is none that the game may send to"};
    // From here on the flow uses its own locals and not Web. A release may be meant for another
    // request, so it looks for its own answer each time and joins again if there is none.
    const std::shared_ptr<Transfers> all = _transfers;
    Transfer transfer(all, address, body, headers, timeoutSeconds);
    while (!transfer.Answer) co_await all->Waits.Join(token);
    co_return std::move(*transfer.Answer);
}

} // namespace Engine
