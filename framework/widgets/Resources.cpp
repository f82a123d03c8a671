#include "framework/widgets/Resources.h"

#include "stage/draw/Sheets.h"

using namespace stage;

namespace quorvane {

static constexpr std::string_view Sheet = ".plist", SheetTexture = ".pvr.ccz";

Resources::Resources(std::initializer_list<const char*> files)
    : m_files(files.begin(), files.end())
{
    for (const std::string& file : m_files) {
        if (file.ends_with(Sheet))
            Sheets::shared().load(file);
    }
}

Resources::~Resources()
{
    for (std::string& file : m_files) {
        if (file.ends_with(Sheet)) {
            Sheets::shared().drop(file);
            file.replace(file.size() - Sheet.size(), Sheet.size(), SheetTexture);
        }
        Textures::shared().drop(file);
    }
}

}
