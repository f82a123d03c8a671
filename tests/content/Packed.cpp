#include "stage/files/Files.h"
#include "tools/pack/Config.h"

#include <filesystem>
#include <gtest/gtest.h>

// The tests of this room see the configuration as the sources are now, packed into a folder of its own.
class Packed : public testing::Environment {
    void SetUp() override
    {
        std::filesystem::path folder = stage::Files::shared().writableFolder() + "packed";
        // The sizes of the fish come from their packed rigs.
        std::filesystem::create_directories(folder);
        std::filesystem::remove(folder / "768x1280");
        std::filesystem::create_directory_symlink(
            stage::Files::shared().resourceRoot() + "768x1280", folder / "768x1280");
        pack::Packer packer("content", folder);
        pack::addConfig(packer);
        ASSERT_TRUE(packer.run("config"));
        stage::Files::shared().setResourceRoot(folder);
    }
};

static auto* packed = testing::AddGlobalTestEnvironment(new Packed);
