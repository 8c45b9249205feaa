#include "engine/files/Http.h"

#include <arpa/inet.h>
#include <gtest/gtest.h>
#include <sys/socket.h>
#include <unistd.h>

#include <atomic>
#include <chrono>
#include <thread>

#include "engine/core/Text.h"
#include "tests/LogWatch.h"

namespace {
constexpr const char* Ending = "\r\nConnection: close\r\n\r\n";

/// A server on this machine that answers by the path asked for, one caller after another.
class TestServer {
public:
    std::string lastRequest;

    TestServer() {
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
    int listening = -1, port = 0;
    std::atomic<bool> isStopping = false;
    std::thread thread;

    void Run() {
        for (int caller; (caller = accept(listening, nullptr, nullptr)) >= 0;) {
            char request[4096] = "";
            if (recv(caller, request, sizeof request - 1, 0) > 0) Answer(caller, lastRequest = request);
            close(caller);
        }
    }

    void Answer(int caller, const std::string& request) {
        if (request.starts_with("GET /silent")) {
            WaitUntilLeft(caller);
        } else if (request.starts_with("GET /endless")) {
            Say(caller, Text("HTTP/1.1 200 OK", Ending));
            while (!isStopping && Say(caller, std::string(10000, 'x'))) continue;
        } else if (request.starts_with("GET /moved")) {
            Say(caller, Text("HTTP/1.1 302 Found\r\nLocation: /table", Ending));
        } else if (request.starts_with("GET /tofile")) {
            Say(caller, Text("HTTP/1.1 302 Found\r\nLocation: file:///etc/hostname", Ending));
        } else if (request.starts_with("GET /table")) {
            Say(caller, Text("HTTP/1.1 200 OK", Ending, "name,health\n"));
        } else {
            Say(caller, Text("HTTP/1.1 404 Not Found", Ending, "no such page"));
        }
    }

    static bool Say(int caller, const std::string& text) {
        return send(caller, text.data(), text.size(), MSG_NOSIGNAL) >= 0;
    }

    void WaitUntilLeft(int caller) {
        char byte;
        while (!isStopping && recv(caller, &byte, 1, MSG_DONTWAIT) != 0) {
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
    }
};

/// Runs frames until the download is done, for ten seconds at most.
const Http::Answer& WaitFor(const Http::Download& download) {
    for (int frame = 0; frame < 10000 && !download.IsDone(); frame++) {
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
        Http::Deliver();
    }
    EXPECT_TRUE(download.IsDone());
    return download.GetAnswer();
}
}  // namespace

TEST(Http, AnAnswerAppearsWhenTheFrameDeliversIt) {
    TestServer server;
    const Http::Download download = Http::Get({.url = server.Url("/moved"), .headers = {"Pragma: no-cache"}});
    std::this_thread::sleep_for(std::chrono::milliseconds(50));
    EXPECT_FALSE(download.IsDone());
    const Http::Answer& answer = WaitFor(download);
    EXPECT_TRUE(answer.IsGood());
    EXPECT_EQ(answer.status, 200);
    EXPECT_EQ(answer.body, "name,health\n");
    EXPECT_NE(server.lastRequest.find("Pragma: no-cache"), std::string::npos);
}

TEST(Http, BadAnswersAreToldAsFailures) {
    TestServer server;
    const struct {
        std::string url;
        int status;
    } cases[] = {
        {server.Url("/missing"), 404},
        {server.Url("/silent"), 0},
        {server.Url("/endless"), 200},
        {server.Url("/tofile"), 302},
        {"file:///etc/hostname", 0},
        {"http://127.0.0.1:1/", 0},
        {"", 0},
    };
    for (const auto& [url, status] : cases) {
        LogWatch log;
        const Http::Download download = Http::Get({.url = url, .timeLimit = 0.5f, .sizeLimit = 100000});
        const Http::Answer& answer = WaitFor(download);
        EXPECT_FALSE(answer.IsGood()) << url;
        EXPECT_EQ(answer.status, status) << url;
        EXPECT_EQ(answer.body, "") << url;
        EXPECT_EQ(log.warnings.size(), 1u) << url;
    }
}

TEST(Http, ADroppedDownloadIsCancelledAndQuittingWaitsForNobody) {
    TestServer server;
    const auto start = std::chrono::steady_clock::now();
    Http::Download download = Http::Get({.url = server.Url("/silent")});
    std::this_thread::sleep_for(std::chrono::milliseconds(50));
    download = Http::Get({.url = server.Url("/table")});  // the server hears this one only after the first has left
    EXPECT_TRUE(WaitFor(download).IsGood());

    download = Http::Get({.url = server.Url("/silent")});
    std::this_thread::sleep_for(std::chrono::milliseconds(50));
    Http::Shutdown();
    Http::Deliver();
    EXPECT_FALSE(download.IsDone());
    EXPECT_LT(std::chrono::steady_clock::now() - start, std::chrono::seconds(5));
}
