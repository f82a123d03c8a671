/*
 * Checks that a request ends in time when the name lookup hangs, and that a server is accepted
 * only once its certificate has been set. The first test relies on a getaddrinfo that replaces the
 * system's in this program.
 */
#include "stage/files/Http.h"

#include "stage/base/Clock.h"
#include "stage/files/Files.h"
#include "stage/loop/Loop.h"

#include <cstdio>
#include <gtest/gtest.h>
#include <netdb.h>
#include <unistd.h>

using namespace stage;

// As on a train: nothing is heard of a name for long.
extern "C" int getaddrinfo(const char*, const char*, const addrinfo*, addrinfo**)
{
    // Ten seconds exceed the limit of five below, so waiting for the lookup to end would fail the
    // test.
    sleep(10);
    return EAI_AGAIN;
}

TEST(Http, AnswersInTimeWhenNamesAreNotFound)
{
    double begun = steadyTime();
    Http::shared().setTimeouts(1, 1);
    Http::shared().get("http://slow.example", [](auto&) {});
    Http::shared().awaitAnswers();
    EXPECT_LT(steadyTime() - begun, 5);
    Http::shared().setTimeouts(30, 60);
}

TEST(Http, TrustsOnlyTheCertificatesThatItWasGiven)
{
    // A server that vouches for itself, and ends after two visits.
    std::string folder = Files::shared().writableFolder();
    std::string command = "exec 2>&1; cd " + folder
        + "; openssl req -x509 -newkey rsa:2048 -nodes -subj /CN=127.0.0.1 -keyout key.pem -out own.pem"
          "; exec timeout 60 openssl s_server -accept 127.0.0.1:0 -naccept 2 -www -key key.pem -cert own.pem";
    // Port 0 lets the system choose a free one, which the server then prints. If it ends without
    // doing so, port stays 0 and said tells why.
    FILE* output = popen(command.c_str(), "r");
    std::string said;
    int port = 0;
    for (char line[200]; !port && fgets(line, sizeof line, output); said += line)
        sscanf(line, "ACCEPT 127.0.0.1:%d", &port);
    ASSERT_TRUE(port) << said;

    auto status = [&] {
        int found = -1;
        Http::shared().get("https://127.0.0.1:" + std::to_string(port),
            [&](const HttpAnswer& answer) { found = answer.succeeded ? answer.status : 0; });
        // The callback writes to the local found, so it has to run before this returns.
        Http::shared().awaitAnswers();
        Loop::shared().frame(1.0 / 60, nullptr);
        return found;
    };
    EXPECT_EQ(status(), 0);
    Http::shared().setCertificates(folder + "own.pem");
    EXPECT_EQ(status(), 200);
    Http::shared().setCertificates("");
    pclose(output);
}
