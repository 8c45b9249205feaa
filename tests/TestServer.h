#pragma once
#include <arpa/inet.h>
#include <sys/socket.h>
#include <unistd.h>

#include <atomic>
#include <chrono>
#include <functional>
#include <string>
#include <thread>

#include "engine/core/Text.h"

/// A server on this machine that hears one caller after another. What it answers is up to the test, on another thread.
class TestServer {
public:
    class Caller {
    public:
        bool Say(const std::string& text) const { return send(socket, text.data(), text.size(), MSG_NOSIGNAL) >= 0; }
        /// A whole answer.
        void Answer(const std::string& status, const std::string& body = "") const {
            Say(Text("HTTP/1.1 ", status, "\r\nContent-Length: ", body.size(), "\r\nConnection: close\r\n\r\n", body));
        }
        void WaitUntilLeft() const {
            char byte;
            while (!isStopping && recv(socket, &byte, 1, MSG_DONTWAIT) != 0) {
                std::this_thread::sleep_for(std::chrono::milliseconds(1));
            }
        }

        const int socket;
        const std::atomic<bool>& isStopping;
    };
    using Hear = std::function<void(const Caller& caller, const std::string& request)>;

    explicit TestServer(Hear hear) : hear(std::move(hear)) {
        listening = socket(AF_INET, SOCK_STREAM, 0);
        sockaddr_in address{.sin_family = AF_INET, .sin_port = 0, .sin_addr = {htonl(INADDR_LOOPBACK)}, .sin_zero = {}};
        socklen_t size = sizeof address;
        bind(listening, reinterpret_cast<sockaddr*>(&address), size);
        listen(listening, 8);
        getsockname(listening, reinterpret_cast<sockaddr*>(&address), &size);
        port = ntohs(address.sin_port);
        thread = std::thread([this] { Run(); });
    }
    ~TestServer() {
        isStopping = true;
        shutdown(listening, SHUT_RDWR);
        thread.join();
        close(listening);
    }

    std::string Url(const std::string& path) const { return Text("http://127.0.0.1:", port, path); }

private:
    Hear hear;
    int listening = -1, port = 0;
    std::atomic<bool> isStopping = false;
    std::thread thread;

    void Run() {
        for (int caller; (caller = accept(listening, nullptr, nullptr)) >= 0;) {
            const std::string request = Read(caller);
            if (!request.empty()) hear({caller, isStopping}, request);
            close(caller);
        }
    }

    /// With all that it brings.
    static std::string Read(int caller) {
        constexpr std::string_view Length = "Content-Length: ", End = "\r\n\r\n";
        std::string request;
        char part[4096];
        for (ssize_t got; (got = recv(caller, part, sizeof part, 0)) > 0;) {
            request.append(part, size_t(got));
            const size_t end = request.find(End), length = request.find(Length);
            if (end == request.npos) continue;
            const size_t body = length < end ? size_t(std::stoul(request.substr(length + Length.size()))) : 0;
            if (request.size() >= end + End.size() + body) break;
        }
        return request;
    }
};
