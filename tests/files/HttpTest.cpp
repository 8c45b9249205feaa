#include "engine/files/Http.h"

#include <gtest/gtest.h>

#include <chrono>
#include <thread>

#include "tests/LogWatch.h"
#include "tests/TestServer.h"

namespace {
/// Answers by the path asked for.
class Pages : public TestServer {
public:
    Pages() : TestServer([this](const Caller& caller, const std::string& request) { Answer(caller, request); }) {}

    std::string lastRequest;

private:
    void Answer(const Caller& caller, const std::string& request) {
        lastRequest = request;
        if (request.starts_with("GET /silent")) {
            caller.WaitUntilLeft();
        } else if (request.starts_with("GET /endless")) {
            caller.Say("HTTP/1.1 200 OK\r\nConnection: close\r\n\r\n");
            while (!caller.isStopping && caller.Say(std::string(10000, 'x'))) continue;
        } else if (request.starts_with("GET /moved")) {
            caller.Answer("302 Found\r\nLocation: /table");
        } else if (request.starts_with("GET /tofile")) {
            caller.Answer("302 Found\r\nLocation: file:///etc/hostname");
        } else if (request.starts_with("GET /table")) {
            caller.Answer("200 OK", "name,health\n");
        } else {
            caller.Answer("404 Not Found", "no such page");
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
    Pages server;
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
    Pages server;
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
    Pages server;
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
