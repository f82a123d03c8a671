#include "data/DataSource.h"
#include "data/GameUser.h"
#include "data/SaveNow.h"
#include "data/shop/IAPConfig.h"
#include "desktop/Window.h"
#include "shell/root/GameBGLayer.h"
#include "shop/IAPHelper.h"
#include "stage/base/Clock.h"
#include "stage/files/Files.h"
#include "tests/phone/Host.h"

#include <atomic>
#include <functional>
#include <gtest/gtest.h>
#include <jni.h>
#include <memory>
#include <sys/wait.h>
#include <thread>
#include <unistd.h>

using namespace stage;

#define QUESTION(Answer, name) extern "C" Answer Java_com_quorvane_Driftwell_QVJniHelper_##name
QUESTION(jint, getCurrentLanguage)(JNIEnv*, jclass);
QUESTION(jint, getInterstitialPriority)(JNIEnv*, jclass);
QUESTION(jboolean, isVideoAdsSoundEnable)(JNIEnv*, jclass);
QUESTION(jboolean, isIAPUseSystemUI)(JNIEnv*, jclass);
QUESTION(jboolean, isConsumableProduct)(JNIEnv*, jclass, jstring);
QUESTION(void, didPressRateButton)(JNIEnv*, jclass);

namespace {

// The game on a phone: whatever the order of its host's calls, the player keeps what he has.
class Phone : public testing::Test {
protected:
    // As a phone begins a process: the game knows nothing of its device yet.
    void inAProcess(const std::function<void()>& life)
    {
        pid_t process = fork();
        if (!process) {
            device = { .resources = Files::shared().resourceRoot(),
                .folder = Files::shared().writableFolder() + "not/there/yet",
                .screen = { 768, 1280 },
                .language = "de" };
            Files::shared().setResourceRoot({});
            Files::shared().setWritableFolder({});
            host = std::make_unique<Host>();
            life();
            std::_Exit(HasFailure());
        }
        int status = -1;
        waitpid(process, &status, 0);
        EXPECT_EQ(status, 0);
    }

    void open()
    {
        showSurface();
        host->resume();
    }
    void showSurface()
    {
        static desktop::Window surface("phone", device.screen, true);
        host->surfaceCreated();
        ASSERT_TRUE(host->surfaceChanged(device));
    }
    void play(double seconds)
    {
        for (double end = steadyTime() + seconds; steadyTime() < end;)
            ASSERT_TRUE(host->drawFrame());
    }
    static void untilInHub()
    {
        auto& loop = Loop::shared();
        for (int frames = 0; frames < 1000; ++frames) {
            loop.frame(1 / 60.0, nullptr);
            if (!loop.isFading() && as<GameBGLayer>(loop.scene()->children().front().get()))
                return;
        }
        FAIL();
    }
    void earn(int gold)
    {
        gameUser()->addGoldCoinsNum(gold);
        markChanged();
    }
    // Long after the last save.
    void leave()
    {
        setWallTime(wallTime() + 120);
        host->pause();
    }
    // What Java's ads, store and dialogs want to know.
    static void ask()
    {
        Java_com_quorvane_Driftwell_QVJniHelper_getCurrentLanguage(nullptr, nullptr);
        Java_com_quorvane_Driftwell_QVJniHelper_getInterstitialPriority(nullptr, nullptr);
        Java_com_quorvane_Driftwell_QVJniHelper_isVideoAdsSoundEnable(nullptr, nullptr);
        Java_com_quorvane_Driftwell_QVJniHelper_isIAPUseSystemUI(nullptr, nullptr);
        Java_com_quorvane_Driftwell_QVJniHelper_isConsumableProduct(nullptr, nullptr, nullptr);
    }
    void expectEarned(int gold)
    {
        inAProcess([=, this] {
            open();
            EXPECT_EQ(gameUser()->getGoldCoinsNum() - GameUser::create()->getGoldCoinsNum(), gold);
        });
    }

    Device device;
    std::unique_ptr<Host> host;
};

}

TEST_F(Phone, KeepsThePlayerInWhateverOrderItIsCalled)
{
    inAProcess([&] {
        open();
        EXPECT_TRUE(IAPConfig::isConsumable("driftwell.gold1")) << "Java's store settles what was bought last time";
        earn(1000);
        leave();
    });
    expectEarned(1000);

    // Before there is a surface, and before the game knows where the player's files are.
    inAProcess([&] {
        ask();
        Java_com_quorvane_Driftwell_QVJniHelper_didPressRateButton(nullptr, nullptr);
        host->resume();
        host->drawFrame();
        host->pause();
        host->resume();
        open();
        play(0.1);
        earn(100);
        leave();
    });
    expectEarned(1100);

    // The system has thrown the activity away, and makes another in the old process: with the native side that there
    // was, or with a new one.
    inAProcess([&] {
        open();
        play(0.1);
        leave();
        open();
        earn(100);
        leave();
        host = std::make_unique<Host>();
        open();
        play(0.5);
        earn(100);
        leave();
    });
    expectEarned(1300);
}

TEST_F(Phone, AnswersJavaOnAnyThreadWhileItStarts)
{
    inAProcess([&] {
        std::atomic<bool> asking = true;
        std::thread askers[2];
        for (auto& asker : askers)
            asker = std::thread([&] {
                while (asking)
                    ask();
            });
        open();
        play(3);
        asking = false;
        for (auto& asker : askers)
            asker.join();
    });
}

TEST_F(Phone, RestsWhenItWasLockedBeforeItCouldStart)
{
    inAProcess([&] {
        host->resume();
        host->pause();
        showSurface();
        play(0.1);
        EXPECT_EQ(Loop::shared().frameNumber(), 0u);
        host->resume();
        play(0.1);
        EXPECT_GT(Loop::shared().frameNumber(), 0u);
    });
}

TEST_F(Phone, OpensAgainAfterThePlayerHasQuit)
{
    inAProcess([&] {
        open();
        play(0.1);
        Loop::shared().end();
        EXPECT_FALSE(host->drawFrame());
        host->pause();
        // He has unfolded it meanwhile, and holds it on its side. It resumes before it has a surface.
        device.screen = { 2340, 1080 };
        host->resume();
        open();
        EXPECT_EQ(windowSize(), Size(480, 1040));
        play(0.1);
        Loop::shared().end();
        host->resume();
        play(0.1);
    });
}

// The phone keeps the process when the activity ends. What was open then must not lock the next run.
TEST_F(Phone, BeginsAnewInTheOldProcess)
{
    inAProcess([&] {
        open();
        untilInHub();
        Loop::shared().end();
        leave();
        // The old hub greets the player once more.
        open();
        untilInHub();
        EXPECT_FALSE(gameUser()->getDidShowGamePause()) << "the back key is dead";
    });
}

// Java ends the process on a thread of its own, perhaps while the store answers.
TEST_F(Phone, PlaysOnUntilTheProcessHasEnded)
{
    inAProcess([&] {
        // Runs last, when all that the end destroys has gone.
        std::atexit([] { sleep(1); });
        open();
        untilInHub();
        std::thread([] { std::exit(HasFailure()); }).detach();
        while (true) {
            Node::create();
            IAPHelper::sharedIAPHelper()->getProduct("driftwell.gold1");
            Loop::shared().frame(1 / 60.0, nullptr);
        }
    });
}
