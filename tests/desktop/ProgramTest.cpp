/*
 * Runs the finished program as a process of its own and judges it by its exit status and the
 * picture it leaves on disk. A test starts it with a screen size and the times of the pictures,
 * waits for its end and then decodes the file. The command line test needs no process and calls
 * the parser directly.
 */
#include "desktop/Session.h"
#include "stage/draw/Pixels.h"
#include "stage/files/Files.h"

#include <csignal>
#include <filesystem>
#include <gtest/gtest.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

using namespace stage;

namespace {

// The program as a player starts it, without a display.
class TheProgram : public testing::Test {
protected:
    void start(const char* screen, const char* at)
    {
        std::string program = desktop::programFolder() + "driftwell-play";
        // The list must end with a null pointer, which is how posix_spawn finds its end.
        const char* words[] { program.c_str(), "--shot", shot.c_str(), "--screen", screen, "--at", at, nullptr };
        ASSERT_EQ(posix_spawn(&process, words[0], nullptr, nullptr, const_cast<char**>(words), environ), 0);
    }
    // Returns the raw wait status, which is 0 for a normal exit with code 0. A process ended by a
    // signal gives another value.
    int waitForItsEnd() const
    {
        int status = 0;
        waitpid(process, &status, 0);
        return status;
    }
    long threads() const
    {
        // Linux lists one folder per thread here.
        std::filesystem::directory_iterator all("/proc/" + std::to_string(process) + "/task");
        return std::distance(begin(all), end(all));
    }
    Pixels picture(const char* screen)
    {
        start(screen, "0.5");
        EXPECT_EQ(waitForItsEnd(), 0);
        return decodePicture(Files::shared().read(shot).value_or(""));
    }

    std::string shot = Files::shared().writableFolder() + "shot.png";
    pid_t process = 0;
};

}

// Its own end is the one that saves.
TEST_F(TheProgram, EndsByItselfWhenItIsToldTo)
{
    for (auto [signal, times] : { std::pair(SIGTERM, 1), std::pair(SIGINT, 1), std::pair(SIGHUP, 2) }) {
        ASSERT_NO_FATAL_FAILURE(start("90x160", "0,600"));
        // Waits up to 20 seconds for the fourth thread as a sign that the program is up, because a
        // signal that came sooner would test something else.
        for (int tries = 0; tries < 2000 && threads() < 4; ++tries)
            usleep(10000);
        while (times--)
            kill(process, signal);
        int status = waitForItsEnd();
        EXPECT_TRUE(WIFEXITED(status)) << signal;
        // The second picture is due at 600 seconds, and a file wider than one screen would contain
        // it.
        EXPECT_LE(decodePicture(Files::shared().read(shot).value_or("")).width, 90)
            << "it ran on to the second picture";
    }
}

TEST_F(TheProgram, StandsUprightOnAWideScreen)
{
    Pixels upright = picture("198x352"), wide = picture("640x352");
    ASSERT_EQ(upright.width, 198);
    ASSERT_GE(wide.width, 198);
    // The upright stage should stand in the middle, here from column (640 - 198) / 2 = 221 on. One
    // colour channel is compared, and differences of up to 8 are ignored.
    int left = (wide.width - upright.width) / 2, different = 0;
    for (int y = 0; y < upright.height; ++y) {
        for (int x = 0; x < upright.width; ++x)
            different += std::abs(upright.at(x, y)[1] - wide.at(left + x, y)[1]) > 8;
    }
    EXPECT_LT(different, 500);
}

TEST(CommandLine, HelpsAndNamesTheLanguages)
{
    auto parse = [](std::vector<const char*> words) {
        return desktop::Session::parse(int(words.size()), const_cast<char**>(words.data()));
    };
    EXPECT_TRUE(parse({ "play", "--help" }).asksForHelp);
    EXPECT_EQ(parse({ "play", "--language", "ar" }).error, "");
    EXPECT_NE(parse({ "play", "--language", "xx" }).error.find(" ar "), std::string::npos);
}
