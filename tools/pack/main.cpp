// Turns the sources in content/ into the resource files that the game reads.

#include "tools/pack/Cast.h"
#include "tools/pack/Config.h"
#include "tools/pack/Fonts.h"
#include "tools/pack/Licences.h"
#include "tools/pack/Particles.h"
#include "tools/pack/Rigs.h"
#include "tools/pack/Shaders.h"
#include "tools/pack/Sheets.h"
#include "tools/pack/Sounds.h"
#include "tools/pack/Texts.h"

#include <cstdio>

int main(int count, char** arguments)
{
    if (count < 3) {
        std::fprintf(
            stderr, "usage: pack CONTENT OUT [WORD]    with a word, only the jobs that have it in their name\n");
        return 2;
    }
    // Its count is followed through a pipe.
    std::setvbuf(stdout, nullptr, _IOLBF, 0);
    pack::Packer packer(arguments[1], arguments[2]);

    // Each kind of content adds its jobs here.
    pack::addSheets(packer);
    pack::addSounds(packer);
    pack::addTexts(packer);
    pack::addFonts(packer);
    pack::addRigs(packer);
    pack::addCast(packer);
    pack::addConfig(packer);
    pack::addParticles(packer);
    pack::addShaders(packer);
    pack::addLicences(packer);

    return packer.run(count > 3 ? arguments[3] : "") ? 0 : 1;
}
