/*
 * One table ties each folder of outside work to the file that holds its licence. addLicences adds
 * a job for each row that copies the licence text out as a product, and hasLicence answers from
 * the same table, so a new folder becomes readable once it has a row.
 */
#include "tools/pack/Licences.h"

#include <algorithm>

namespace pack {

struct Source {
    std::string_view name, folder;
    const char* licence;
};

static constexpr Source Sources[] = {
    { "Nunito", "packages/@fontsource/nunito/", "packages/@fontsource/nunito/LICENSE" },
    { "Cairo", "packages/@expo-google-fonts/cairo/", "packages/@expo-google-fonts/cairo/LICENSE_FONT" },
    { "NotoSans", "/usr/share/fonts/truetype/noto/", "/usr/share/doc/fonts-noto-core/copyright" },
    { "NotoSansCJK", "/usr/share/fonts/opentype/noto/", "/usr/share/doc/fonts-noto-cjk/copyright" },
    // The package names its licence without the text.
    { "NotoEmoji", "packages/@iconify-json/noto/", "/usr/share/common-licenses/Apache-2.0" },
};

void addLicences(Packer& packer)
{
    for (const Source& source : Sources) {
        std::string product = "Licences/" + std::string(source.name) + ".txt";
        packer.add(product, [=](Job& job) {
            const std::string* text = job.read(source.licence);
            return text && job.write(product, *text);
        });
    }
}

bool hasLicence(const std::string& file)
{
    // Only absolute paths and names under packages/ need a row. The licence file must pass by its
    // own name, because the copying job reads it through Job::read and it may lie outside the
    // folder.
    return !(file.starts_with('/') || file.starts_with("packages/"))
        || std::ranges::any_of(
            Sources, [&](const Source& source) { return file.starts_with(source.folder) || file == source.licence; });
}

}
