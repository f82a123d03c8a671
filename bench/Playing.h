#pragma once

#include "desktop/Window.h"
#include "framework/core/QVDateKitHelper.h"
#include "shell/startup/GameApplication.h"
#include "stage/files/Files.h"
#include "tools/month/Profiles.h"

#include <filesystem>

inline constexpr double FrameTime = 1.0 / 60;

// A window without a display, the packed resources of build/resources, and the save of such a player.
inline void prepareGame(std::string_view profile)
{
    static desktop::Window window("bench", { 768, 1280 }, true);
    std::filesystem::path folder = std::filesystem::temp_directory_path() / "driftwell-bench";
    std::filesystem::create_directories(folder);
    stage::Files::shared().setResourceRoot(std::filesystem::absolute("build/resources"));
    stage::Files::shared().setWritableFolder(folder);
    quorvane::kQVDateServerTimeUrl1.clear();
    GameApplication::fitResolution();
    month::playAs(profile);
    stage::emptyPool();
}
