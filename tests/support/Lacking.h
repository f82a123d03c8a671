#pragma once

// A game of which a part has not arrived.

#include "data/ArchiveKeys.h"
#include "data/GameConfig.h"
#include "framework/core/QVKeyedArchiver.h"
#include "stage/files/Files.h"

#include <filesystem>

// Until the configuration is loaded again.
inline void loseGuideTables()
{
    auto* sections = quorvane::QVKeyedArchiver::unarchiveFromFile(archives::Config.key, archives::Config.file);
    sections->set("GuideConfigDic", stage::Dictionary::create());
    gameConfig()->readTables(sections);
}

// While it lives, an empty file hides each of these rigs.
class BrokenRigs {
public:
    BrokenRigs(std::initializer_list<std::string> rigs)
    {
        std::string folder = files().writableFolder() + "broken/";
        for (const auto& rig : rigs) {
            std::filesystem::create_directories(std::filesystem::path(folder + rig).parent_path());
            files().write(folder + rig + ".json", "", false);
        }
        auto folders = m_folders;
        folders.insert(folders.begin(), folder);
        files().setSearchFolders(folders);
    }
    ~BrokenRigs()
    {
        files().setSearchFolders(m_folders);
        files().takeMissing();
    }

private:
    static stage::Files& files() { return stage::Files::shared(); }

    std::vector<std::string> m_folders = files().searchFolders();
};
