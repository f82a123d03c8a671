#include "desktop/JavaSide.h"

#include "desktop/Session.h"

#include "framework/core/QVDateKitHelper.h"
#include "stage/java/JavaClass.h"
#include "stage/loop/Application.h"
#include "stage/loop/Loop.h"

#include <dlfcn.h>
#include <iostream>
#include <jni.h>
#include <utility>
#include <vector>

#ifdef __SANITIZE_ADDRESS__
// The machine uses memory faults for itself, and guards pages that the search for leaks would read. Keeping what was
// freed spares a tenth of the tests' time.
extern "C" const char* __asan_default_options()
{
    return "handle_segv=0:allow_user_segv_handler=1:detect_leaks=0:allocator_release_to_os_interval_ms=-1";
}
#endif

namespace desktop {

static constexpr stage::JavaClass Sandbox { "com/quorvane/sandbox/Sandbox" };
static constexpr stage::JavaClass NetworkTime { "com/quorvane/sandbox/NetworkTime" };

static JavaVM* startMachine(std::vector<std::string> options)
{
    // Not linked: the program also runs where this library is missing.
    void* library = dlopen(JAVA_HOME "/lib/server/libjvm.so", RTLD_NOW);
    auto create = library ? reinterpret_cast<decltype(&JNI_CreateJavaVM)>(dlsym(library, "JNI_CreateJavaVM")) : nullptr;
    if (!create)
        return nullptr;
    std::vector<JavaVMOption> list;
    for (auto& option : options)
        list.push_back({ option.data(), nullptr });
    JavaVMInitArgs arguments { JNI_VERSION_1_6, jint(list.size()), list.data(), JNI_FALSE };
    JavaVM* machine = nullptr;
    void* environment = nullptr;
    return create(&machine, &environment, &arguments) == JNI_OK ? machine : nullptr;
}

bool startJava(const std::string& folder, const std::map<std::string, std::string>& settings)
{
    // Quick to start and small. The signals stay the program's own.
    std::vector<std::string> options { "-Xshare:auto", "-XX:TieredStopAtLevel=1", "-XX:+UseSerialGC", "-Xmx128m",
        "-Xrs", "-XX:ErrorFile=" + folder + "/java-crash.log", "-Djava.class.path=" + programFolder() + "java",
        "-Dsandbox.folder=" + folder };
    for (const auto& [name, value] : settings)
        options.push_back("-Dsandbox." + name + "=" + value);
    JavaVM* machine = startMachine(std::move(options));
    if (!machine) {
        std::cerr << "no Java: ads, purchases and the network's time are missing\n";
        return false;
    }
    JNI_OnLoad(machine, nullptr);

    std::string time = NetworkTime.ask("serve", std::string());
    if (!time.empty()) {
        quorvane::kQVDateServerTimeUrl1 = quorvane::kQVDateServerTimeUrl2 = time;
        quorvane::kQVDateServerTimeUrl3.clear();
    }
    // The stage's thread may be another one.
    machine->DetachCurrentThread();
    return true;
}

void pumpJava(bool isMinimised)
{
    static bool rested = false;
    // An ad and the store send the game away, as another app does. What they report waits for its return.
    bool rests = Sandbox.ask("pump", false) || isMinimised;
    if (rests != std::exchange(rested, rests))
        rests ? stage::enterBackground() : stage::enterForeground();
}

}
