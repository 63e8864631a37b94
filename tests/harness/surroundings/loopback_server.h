/*
 * Plays a web server for code under test, with one request per connection. Serve accepts what is
 * waiting, then gives each client a turn: its bytes are gathered until the request is whole, the
 * request is recorded, and once Answer is set it is sent and the connection closed. All of this
 * happens inside Serve, so a test must keep calling it while a client waits.
 */
#pragma once

#include "base/error.h"

#include <arpa/inet.h>
#include <netinet/in.h>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

#include <string>
#include <vector>

// A web server on this machine. It has no thread: it reads and answers when a test calls Serve.
class LoopbackServer {
public:
    LoopbackServer() {
        sockaddr_in address{};
        socklen_t size = sizeof address;
        address.sin_family = AF_INET;
        address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        auto* const any = reinterpret_cast<sockaddr*>(&address);
        // The port was left 0, so the system picks a free one; getsockname writes it back for
        // Address.
        if (bind(_socket, any, size) != 0 || listen(_socket, 16) != 0 || getsockname(_socket, any, &size) != 0)
            throw Vantor::Error("There is no port for the server");
        Address = "http://127.0.0.1:" + std::to_string(ntohs(address.sin_port));
    }
    ~LoopbackServer() {
        for (const Client& client : _clients) close(client.Socket);
        close(_socket);
    }
    LoopbackServer(const LoopbackServer&) = delete;

    void Serve() {
        while (HasNews(_socket)) _clients.push_back({accept(_socket, nullptr, nullptr)});
        std::erase_if(_clients, [this](Client& client) { return IsDoneWith(client) && close(client.Socket) == 0; });
    }

    static std::string Http(int status, const std::string& body) {
        return "HTTP/1.1 " + std::to_string(status) + " So\r\nContent-Length: " + std::to_string(body.size()) +
               "\r\n\r\n" + body;
    }
    static std::string BodyOf(const std::string& request) { return request.substr(request.find("\r\n\r\n") + 4); }

    std::string Address;
    std::string Answer;                // as it goes over the wire; while there is none, requests wait
    std::vector<std::string> Requests; // all that have come whole

private:
    struct Client {
        int Socket;
        std::string Request = {};
        bool IsWhole = false;
    };

    bool IsDoneWith(Client& client) {
        // HasNews also reports a closed connection; read then gives 0 and the client is dropped,
        // answered or not.
        while (HasNews(client.Socket)) {
            char part[4096];
            const ssize_t size = read(client.Socket, part, sizeof part);
            if (size <= 0) return true;
            client.Request.append(part, static_cast<std::size_t>(size));
        }
        // The flag keeps a request that waits for an Answer from being recorded again at the next
        // Serve.
        if (!client.IsWhole && (client.IsWhole = IsWhole(client.Request))) Requests.push_back(client.Request);
        if (!client.IsWhole || Answer.empty()) return false;
        // Without MSG_NOSIGNAL a client that has hung up could end the test program with SIGPIPE.
        send(client.Socket, Answer.data(), Answer.size(), MSG_NOSIGNAL);
        return true;
    }
    // With "Content-Length: 5", five bytes must follow the blank line.
    static bool IsWhole(const std::string& request) {
        const std::string length = "Content-Length: ";
        return request.find("\r\n\r\n") != std::string::npos &&
               BodyOf(request).size() >= std::stoul(request.substr(request.find(length) + length.size()));
    }
    static bool HasNews(int socket) {
        // The timeout of 0 makes poll return at once, so a silent client does not hold up Serve.
        pollfd one{socket, POLLIN, 0};
        return poll(&one, 1, 0) > 0;
    }

    const int _socket = socket(AF_INET, SOCK_STREAM, 0);
    std::vector<Client> _clients;
};
