#include "engine/web.h"
#include "harness/manual_time.h"

#include <arpa/inet.h>
#include <gmock/gmock.h>
#include <netinet/in.h>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

using namespace Engine;
using testing::EndsWith;
using testing::HasSubstr;
using testing::Not;

namespace {

// Answers requests on this machine, one after the other, whenever it is asked to.
class Server {
public:
    Server() {
        sockaddr_in address{};
        socklen_t size = sizeof address;
        address.sin_family = AF_INET;
        address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        auto* const any = reinterpret_cast<sockaddr*>(&address);
        if (bind(_socket, any, size) != 0 || listen(_socket, 4) != 0 || getsockname(_socket, any, &size) != 0)
            throw Error("There is no port for the server");
        Address = "http://127.0.0.1:" + std::to_string(ntohs(address.sin_port));
    }
    ~Server() { close(_socket); }
    Server(const Server&) = delete;

    void Serve() {
        if (_client < 0 && HasNews(_socket)) {
            _client = accept(_socket, nullptr, nullptr);
            Request.clear();
        }
        if (_client < 0 || !HasNews(_client)) return;
        char part[4096];
        Request.append(part, static_cast<std::size_t>(std::max<ssize_t>(0, read(_client, part, sizeof part))));
        if (Answer.empty() || !Request.ends_with(Body)) return;
        send(_client, Answer.data(), Answer.size(), MSG_NOSIGNAL);
        close(std::exchange(_client, -1));
    }

    static constexpr std::string_view Body = R"({"event": "start"})";
    std::string Address;
    std::string Answer; // none: it keeps silent
    std::string Request;

private:
    static bool HasNews(int socket) {
        pollfd one{socket, POLLIN, 0};
        return poll(&one, 1, 0) > 0;
    }
    const int _socket = socket(AF_INET, SOCK_STREAM, 0);
    int _client = -1;
};

class WebTest : public testing::Test {
protected:
    WebAnswer Send(const std::string& address, float timeout = 10) {
        const Task<WebAnswer> task =
            _web.Post(address, std::string(Server::Body), {{"Content-Type", "application/json"}}, timeout);
        while (!task.HasEnded()) {
            _server.Serve();
            usleep(1000);
            _frames.Run();
        }
        return task.Result();
    }

    Server _server;
    ManualFrames _frames;
    Web _web{_frames.Loop};
};

TEST_F(WebTest, BringsBackWhatTheServerSays) {
    _server.Answer = "HTTP/1.1 200 OK\r\nContent-Length: 5\r\n\r\nhello";
    const WebAnswer answer = Send(_server.Address + "/events?key=K");
    EXPECT_TRUE(answer.Ok);
    EXPECT_EQ(answer.Status, 200);
    EXPECT_EQ(answer.Body, "hello");
    EXPECT_THAT(_server.Request, HasSubstr("POST /events?key=K HTTP"));
    EXPECT_THAT(_server.Request, HasSubstr("Content-Type: application/json\r\n"));
    EXPECT_THAT(_server.Request, EndsWith("\r\n\r\n" + std::string(Server::Body)));
}

TEST_F(WebTest, FailuresAreAnswers) {
    _server.Answer = "HTTP/1.1 403 Forbidden\r\nContent-Length: 2\r\n\r\nno";
    const WebAnswer refused = Send(_server.Address);
    EXPECT_FALSE(refused.Ok);
    EXPECT_EQ(refused.Status, 403);
    EXPECT_EQ(refused.Body, "no");

    _server.Answer = "HTTP/1.1 200 OK\r\nContent-Length: 500\r\n\r\ncut off";
    EXPECT_FALSE(Send(_server.Address).Ok);
    _server.Answer = "nonsense";
    EXPECT_FALSE(Send(_server.Address).Ok);
    _server.Answer = "";
    const WebAnswer late = Send(_server.Address + "/?key=K", 0.05f);
    EXPECT_EQ(late.Status, 0);
    EXPECT_THAT(late.Error, AllOf(Not(""), Not(HasSubstr("key"))));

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
    _frames.Run();
    EXPECT_FALSE(task.HasEnded());
    source.Cancel();
    _frames.Run();
    EXPECT_THROW(task.Result(), Cancelled);
    _web.Post(_server.Address, "", {}, 10).Forget(); // outlives the connections
}

} // namespace
