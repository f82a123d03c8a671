#include "stage/files/Files.h"

#include <cstdlib>
#include <filesystem>
#include <gtest/gtest.h>

// Memory that the graphics driver and SDL leave behind by themselves.
extern "C" const char* __lsan_default_suppressions() { return "leak:libgallium\nleak:libEGL_mesa\nleak:libSDL2\n"; }

// Every test program starts here: the packed resources are there, and what is written goes into a folder of its own.
int main(int argc, char** argv)
{
    testing::InitGoogleTest(&argc, argv);
    std::string scratch = std::filesystem::temp_directory_path() / "driftwell-XXXXXX";
    if (!mkdtemp(scratch.data()))
        return 1;
    // The same on every machine: sounds play for nobody, servers of our own are asked directly, days begin alike.
    setenv("SDL_AUDIODRIVER", "dummy", 1);
    setenv("no_proxy", "127.0.0.1", 1);
    setenv("TZ", "UTC", 1);
    auto& files = stage::Files::shared();
    files.setResourceRoot(std::filesystem::current_path() / "build/resources");
    files.setWritableFolder(scratch);
    int result = RUN_ALL_TESTS();
    std::filesystem::remove_all(scratch);
    return result;
}
