#pragma once

#include "base/tasks/cancellation.h"
#include "base/tasks/task.h"
#include "base/time/frame_loop.h"

#include <memory>
#include <string>
#include <utility>
#include <vector>

namespace Engine {

// What a server answered, or why it did not.
struct WebAnswer {
    bool Ok = false; // it is complete, and the server has accepted the request: a redirection has not
    int Status = 0;
    std::string Body = {};
    std::string Error = {}; // for the log; never holds the address
};

// Sends requests to servers. They run beside the frames, and a failure is an answer like any other.
//
//     WebAnswer answer = co_await web.Post(address, events, {{"Content-Type", "application/json"}}, 3, token);
//
// Addresses begin with https; only a server on this machine may do without. Keys may stand in addresses and headers, so
// neither belongs in a log.
class Web {
public:
    using Headers = std::vector<std::pair<std::string, std::string>>;

    static bool CanReach(const std::string& address); // whether it is one that requests may go to

    explicit Web(FrameLoop& loop);

    Task<WebAnswer> Post(
        std::string address, std::string body, Headers headers, float timeoutSeconds, CancellationToken token = {});

    // For the moments after which no frame may come. Waits for the open requests; those without an answer after so many
    // seconds fail. Their flows go on inside this call.
    void Settle(float seconds);

private:
    class Transfer;
    struct Transfers;

    void OnFrame();
    int TakeAnswers(); // tells how many are still to come

    std::shared_ptr<Transfers> _transfers; // those that are open hold on to it
    Subscription _notices;
};

} // namespace Engine
