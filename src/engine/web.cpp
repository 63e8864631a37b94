#include "engine/web.h"

#include "base/tasks/promise.h"
#include "base/text/format.h"

#include <curl/curl.h>

namespace Engine {

namespace {

// https to anywhere, http to this machine.
bool IsAllowed(const std::string& address) {
    const std::unique_ptr<CURLU, void (*)(CURLU*)> parts(curl_url(), curl_url_cleanup);
    if (curl_url_set(parts.get(), CURLUPART_URL, address.c_str(), 0) != CURLUE_OK) return false;
    const auto part = [&](CURLUPart which) {
        char* text = nullptr;
        curl_url_get(parts.get(), which, &text, 0);
        const std::unique_ptr<char, void (*)(void*)> owner(text, curl_free);
        return std::string(text ? text : "");
    };
    const std::string scheme = part(CURLUPART_SCHEME), host = part(CURLUPART_HOST);
    return scheme == "https" || (scheme == "http" && (host == "127.0.0.1" || host == "[::1]" || host == "localhost"));
}

// A request on its way. It is called off when this ends.
class Transfer {
public:
    Transfer(std::shared_ptr<void> all, const std::string& address, const std::string& body,
        const Web::Headers& headers, float timeoutSeconds)
        : _all(std::move(all)) {
        for (const auto& [name, value] : headers)
            _headers.reset(curl_slist_append(_headers.release(), (name + ": " + value).c_str()));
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
                whole->append(data, size);
                return size;
            });
        curl_multi_add_handle(_all.get(), _curl.get());
    }
    ~Transfer() { curl_multi_remove_handle(_all.get(), _curl.get()); }
    Transfer(const Transfer&) = delete;

    static void End(CURL* curl, CURLcode result) {
        Transfer* transfer = nullptr;
        curl_easy_getinfo(curl, CURLINFO_PRIVATE, &transfer);
        long status = 0;
        curl_easy_getinfo(curl, CURLINFO_RESPONSE_CODE, &status);
        WebAnswer answer{.Status = static_cast<int>(status), .Body = std::move(transfer->_body)};
        if (result != CURLE_OK)
            answer.Error = curl_easy_strerror(result);
        else if (status >= 400)
            answer.Error = Text::Format("The server refused with status {0}", status);
        else
            answer.Ok = true;
        transfer->Answer.Set(std::move(answer));
    }

    const Promise<WebAnswer> Answer;

private:
    const std::shared_ptr<void> _all;
    std::unique_ptr<CURL, void (*)(CURL*)> _curl{curl_easy_init(), curl_easy_cleanup};
    std::unique_ptr<curl_slist, void (*)(curl_slist*)> _headers{nullptr, curl_slist_free_all};
    std::string _body;
};

} // namespace

Web::Web(FrameLoop& loop)
    : _transfers(curl_multi_init(), curl_multi_cleanup),
      _notices(loop.At(FrameStep::Notices).Subscribe([this] { TakeAnswers(); })) {}

void Web::TakeAnswers() {
    int count = 0;
    curl_multi_perform(_transfers.get(), &count);
    while (const CURLMsg* message = curl_multi_info_read(_transfers.get(), &count)) {
        if (message->msg == CURLMSG_DONE) Transfer::End(message->easy_handle, message->data.result);
    }
}

Task<WebAnswer> Web::Post(
    std::string address, std::string body, Headers headers, float timeoutSeconds, CancellationToken token) {
    token.ThrowIfCancelled();
    if (!IsAllowed(address)) co_return WebAnswer{.Error = "The address is none that the game may send to"};
    Transfer transfer(_transfers, address, body, headers, timeoutSeconds);
    co_return co_await transfer.Answer.Wait(token);
}

} // namespace Engine
