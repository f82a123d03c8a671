#pragma once

#include "stage/files/Files.h"
#include "tools/pack/Packer.h"

#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>

// A content folder of a test's own, and what the packer makes of it.
class Content {
public:
    Content() { std::filesystem::remove_all(folder); }

    void write(const std::string& file, const std::string& text)
    {
        std::filesystem::create_directories((folder / "content" / file).parent_path());
        std::ofstream(folder / "content" / file) << text;
    }

    // Packs one kind of content and answers what went wrong; `done` counts the jobs that ran.
    std::string pack(void (*add)(pack::Packer&))
    {
        pack::Packer packer(folder / "content", folder / "out");
        testing::internal::CaptureStderr();
        add(packer);
        succeeded = packer.run();
        done = packer.done();
        return testing::internal::GetCapturedStderr();
    }

    std::string product(const std::string& file) const { return folder / "out" / file; }
    std::string read(const std::string& file) const
    {
        std::ifstream in(product(file), std::ios::binary);
        return { std::istreambuf_iterator<char>(in), {} };
    }

    std::filesystem::path folder = std::filesystem::path(stage::Files::shared().writableFolder()) / "pack";
    bool succeeded = false;
    int done = 0;
};
