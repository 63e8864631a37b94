/*
 * Posts requests to a small server in the same process and checks the answers that come back.
 * Client and server share one thread, so Send turns both by hand until the task has ended.
 * Failures come back as answers with Ok false, and only a cancelled token makes the result throw.
 */
#include "engine/web.h"
#include "harness/surroundings/loopback_server.h"
#include "harness/surroundings/manual_frames.h"

#include <gmock/gmock.h>
#include <unistd.h>

using namespace Engine;
using testing::EndsWith;
using testing::HasSubstr;
using testing::Not;

namespace {

const std::string Body = R"({"event": "start"})";

class WebTest : public testing::Test {
protected:
    // Waiting for the task without serving would never end before the timeout, as nobody else
    // answers. Each round serves the connections, gives the network a millisecond and runs a
    // frame, in which the task can go on.
    WebAnswer Send(const std::string& address, float timeout = 10) {
        const Task<WebAnswer> task = _web.Post(address, Body, {{"Content-Type", "application/json"}}, timeout);
        while (!task.HasEnded()) {
            _server.Serve();
            usleep(1000);
            _frames.Run();
        }
        return task.Result();
    }

    LoopbackServer _server;
    ManualFrames _frames;
    Web _web{_frames.Loop};
};

TEST_F(WebTest, BringsBackWhatTheServerSays) {
    _server.Answer = "HTTP/1.1 200 OK\r\nContent-Length: 5\r\n\r\nhello";
    const WebAnswer answer = Send(_server.Address + "/events?key=K");
    EXPECT_TRUE(answer.Ok);
    EXPECT_EQ(answer.Status, 200);
    EXPECT_EQ(answer.Body, "hello");
    EXPECT_THAT(_server.Requests.at(0), HasSubstr("POST /events?key=K HTTP"));
    EXPECT_THAT(_server.Requests.at(0), HasSubstr("Content-Type: application/json\r\n"));
    // The body follows the blank line after the headers and ends the request, so nothing is added
    // to it.
    EXPECT_THAT(_server.Requests.at(0), EndsWith("\r\n\r\n" + Body));
}

TEST_F(WebTest, FailuresAreAnswers) {
    _server.Answer = "HTTP/1.1 403 Forbidden\r\nContent-Length: 2\r\n\r\nno";
    // A refusal keeps its status and its body, so the caller can read the reason.
    const WebAnswer refused = Send(_server.Address);
    EXPECT_FALSE(refused.Ok);
    EXPECT_EQ(refused.Status, 403);
    EXPECT_EQ(refused.Body, "no");

    // In turn a redirect, a body of 2 MiB, a body that ends after 7 of its promised 500 bytes, and
    // something that is not HTTP.
    for (const std::string& answer :
        {LoopbackServer::Http(302, "moved"), LoopbackServer::Http(200, std::string(2 << 20, 'a')),
            std::string("HTTP/1.1 200 OK\r\nContent-Length: 500\r\n\r\ncut off"), std::string("nonsense")}) {
        _server.Answer = answer;
        EXPECT_FALSE(Send(_server.Address).Ok) << answer.substr(0, 40);
    }
    _server.Answer = "";
    // Ended by its timeout of 0.05 seconds: no status came, so it is 0. The error says something
    // but does not repeat the query of the address, where keys stand.
    const WebAnswer late = Send(_server.Address + "/?key=K", 0.05f);
    EXPECT_EQ(late.Status, 0);
    EXPECT_THAT(late.Error, AllOf(Not(""), Not(HasSubstr("key"))));

    // These are turned down inside Post, before a frame runs. Two only look local: in one the
    // loopback address stands before the @, where it is a user name, and in the other "localhost"
    // is just the beginning of a longer name.
    for (const std::string address : {"http://example.org", "file:///etc/passwd", "http://127.0.0.1@example.org",
             "ftp://127.0.0.1", "", "http://localhost.example.org"}) {
        const Task<WebAnswer> task = _web.Post(address, "", {}, 10);
        ASSERT_TRUE(task.HasEnded()) << address;
        EXPECT_FALSE(task.Result().Ok);
    }
}

TEST_F(WebTest, IsCalledOffWithItsToken) {
    CancellationSource source;
    const Task<WebAnswer> task = _web.Post(_server.Address, "", {}, 10, source.Token());
    // The server is not served here, so the request is still open when the token is cancelled. The
    // task ends with the next frame.
    _frames.Run();
    EXPECT_FALSE(task.HasEnded());
    source.Cancel();
    _frames.Run();
    EXPECT_THROW(task.Result(), Cancelled);
    _web.Post(_server.Address, "", {}, 10).Forget(); // outlives the connections
}

} // namespace
