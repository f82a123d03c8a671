/*
 * Runs the server time request and the Http client against small servers on the loopback
 * interface, each with a thread of its own. A request tries the three global addresses in turn,
 * and its outcome comes back as a notification, which the fixture counts while runUntil turns the
 * loop. The addresses outlive a test, so each test sets the ones it depends on before it asks.
 */
#include "framework/core/QVDateKitHelper.h"
#include "stage/base/Clock.h"
#include "stage/base/Notifications.h"
#include "stage/files/Http.h"
#include "stage/loop/Loop.h"

#include <arpa/inet.h>
#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <netinet/in.h>
#include <sys/socket.h>
#include <thread>
#include <unistd.h>

using namespace quorvane;
using namespace stage;

namespace {

// Answers every request with the same status and body.
class Server {
public:
    Server(std::string status, std::string body)
        : m_socket(socket(AF_INET, SOCK_STREAM, 0))
    {
        // The port stays 0, so bind picks a free one and getsockname writes it back into the same
        // struct for the url.
        sockaddr_in address {};
        address.sin_family = AF_INET;
        address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        socklen_t size = sizeof address;
        bind(m_socket, reinterpret_cast<sockaddr*>(&address), size);
        getsockname(m_socket, reinterpret_cast<sockaddr*>(&address), &size);
        listen(m_socket, 5);
        url = "http://127.0.0.1:" + std::to_string(ntohs(address.sin_port));
        std::string answer = "HTTP/1.1 " + status + "\r\nContent-Length: " + std::to_string(body.size())
            + "\r\nConnection: close\r\n\r\n" + body;
        m_thread = std::thread([this, answer] {
            // Peers are served one after another, and the loop's step closes each before the next
            // is accepted. A negative result from accept ends the thread.
            for (int peer; (peer = accept(m_socket, nullptr, nullptr)) >= 0; close(peer)) {
                char request[1000];
                ssize_t length = read(peer, request, sizeof request);
                // A failed read gives -1, which counts as no bytes here. Fourteen characters are
                // just the length of "GET / HTTP/1.1".
                firstLine = std::string(request, size_t(std::max<ssize_t>(length, 0))).substr(0, 14);
                ++requests;
                if (write(peer, answer.data(), answer.size()) < 0)
                    break;
            }
        });
    }
    ~Server()
    {
        // The shutdown wakes the thread out of accept. Closing comes after the join, so that the
        // thread cannot call accept on a descriptor that is already gone.
        shutdown(m_socket, SHUT_RDWR);
        m_thread.join();
        close(m_socket);
    }

    std::string url;
    std::string firstLine;
    std::atomic<int> requests = 0;

private:
    int m_socket;
    std::thread m_thread;
};

template <class Condition> bool runUntil(Condition condition)
{
    // The steady clock limits the wait to 20 seconds even if a test moves the wall clock. The
    // sleep gives the server's thread real time to answer between frames.
    for (double end = steadyTime() + 20; !condition() && steadyTime() < end; usleep(1000))
        Loop::shared().frame(1.0 / 60, nullptr);
    return condition();
}

class ServerTime : public testing::Test {
protected:
    ServerTime()
    {
        // Both lambdas hold the fixture, so the destructor must take them out before it goes.
        Notifications::shared().observe(this, kNotificationQVDateKitDidLoadServerTime, [this](Object* date) {
            ++loaded;
            seconds = as<QVDate>(date)->getSecondsSince1970();
        });
        Notifications::shared().observe(this, kNotificationQVDateKitLoadServerTimeFailed, [this] { ++failed; });
    }
    ~ServerTime() override { Notifications::shared().removeAll(this); }

    void request()
    {
        auto* helper = QVDateKitHelper::sharedDateKitHelper();
        helper->requestServerTime();
        EXPECT_TRUE(helper->isLoadingServerTime());
        // Asked again while the first request is under way, the helper must not start another: the
        // tests still count one result and one visit.
        helper->requestServerTime();
        EXPECT_TRUE(runUntil([&] { return !helper->isLoadingServerTime(); }));
    }

    const std::string nowhere = "http://127.0.0.1:1";
    int loaded = 0;
    int failed = 0;
    double seconds = 0;
};

}

TEST_F(ServerTime, ComesFromTheFirstServerThatKnows)
{
    Server broken("500 Sorry", "{\"servertimestamp\":5000}");
    Server knowing("200 OK", "{\"servertimestamp\":1700000000123}");
    Server unasked("200 OK", "{\"servertimestamp\":1}");
    kQVDateServerTimeUrl1 = broken.url;
    kQVDateServerTimeUrl2 = knowing.url;
    kQVDateServerTimeUrl3 = unasked.url;
    request();
    EXPECT_EQ(loaded, 1);
    EXPECT_EQ(failed, 0);
    // The server speaks in milliseconds: 1700000000123 becomes 1700000000.123 seconds. The 5000 of
    // the first server is passed over because of its status.
    EXPECT_EQ(seconds, 1700000000.123);
    EXPECT_EQ(broken.requests, 1);
    EXPECT_EQ(knowing.firstLine, "GET / HTTP/1.1");
    EXPECT_EQ(unasked.requests, 0);
}

TEST_F(ServerTime, FailsOnceWhenNobodyKnows)
{
    // A number in quotes does not count as a time.
    Server silly("200 OK", "{\"servertimestamp\":\"1700000000123\"}");
    kQVDateServerTimeUrl1 = nowhere;
    kQVDateServerTimeUrl2 = "";
    kQVDateServerTimeUrl3 = silly.url;
    request();
    kQVDateServerTimeUrl3 = "";
    request();
    EXPECT_EQ(loaded, 0);
    // One failure for each request, not for each address that was tried.
    EXPECT_EQ(failed, 2);

    kQVDateServerTimeUrl1 = "";
    QVDateKitHelper::sharedDateKitHelper()->requestServerTime();
    // With no address at all the request ends at once, without a frame.
    EXPECT_FALSE(QVDateKitHelper::sharedDateKitHelper()->isLoadingServerTime());
}

TEST_F(ServerTime, IsAskedForAgainWhenTheAnswerCameWhileTheGameWasAway)
{
    Server knowing("200 OK", "{\"servertimestamp\":1700000000123}");
    kQVDateServerTimeUrl1 = knowing.url;
    QVDateKitHelper::sharedDateKitHelper()->requestServerTime();
    // The answer is here but no frame has handed it on. The clock then jumps by an hour, so the
    // helper drops it and asks a second time.
    Http::shared().awaitAnswers();
    setWallTime(wallTime() + 3600);
    EXPECT_TRUE(runUntil([&] { return loaded > 0; }));
    // The set time is global and would otherwise reach into the tests that follow.
    setWallTime(std::nullopt);
    EXPECT_EQ(loaded, 1);
    EXPECT_EQ(knowing.requests, 2);
}

TEST_F(ServerTime, BelievesOnlyWhatCanBeATime)
{
    // The number 1e300 still fits a double but is no date, and 1e999 does not even fit.
    for (auto* answer : { "", "[]", "{}", "{\"servertimestamp\":0}", "{\"servertimestamp\":-5}",
             "{\"servertimestamp\":1e300}", "{\"servertimestamp\":1e999}" })
        EXPECT_EQ(QVDateKitHelper::parseDate(answer), nullptr) << answer;
    emptyPool();
}

TEST(Http, AnswersWithTheBytesAndTheirNumber)
{
    // The length is given because a plain literal would end at its null byte.
    Server server("201 Made", std::string("a\0b", 3));
    HttpAnswer found;
    bool answered = false;
    Http::shared().get(server.url, [&](const HttpAnswer& answer) {
        found = answer;
        answered = true;
    });
    ASSERT_TRUE(runUntil([&] { return answered; }));
    EXPECT_TRUE(found.succeeded);
    EXPECT_EQ(found.status, 201);
    EXPECT_EQ(found.body, std::string("a\0b", 3));
    Http::shared().get("file:///etc/hostname", [&](const HttpAnswer& answer) {
        found = answer;
        // The flag is still true from the first answer, so this one turns it back.
        answered = false;
    });
    ASSERT_TRUE(runUntil([&] { return !answered; }));
    EXPECT_FALSE(found.succeeded);
    EXPECT_EQ(found.body, "");
}
