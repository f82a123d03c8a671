/*
 * Registers one job for each sound in the score lists, passing over the list of instruments. A job
 * reads its whole list again, picks its sound by file name, renders and encodes it.
 */
#include "tools/pack/Sounds.h"

#include "tools/pack/sounds/SoundFile.h"

#include <algorithm>

namespace pack {

static bool makeSound(Job& job, const std::string& list, const std::string& name)
{
    auto score = readScore(job, list);
    if (!score)
        return false;
    auto sound = std::ranges::find(score->sounds, name, &Sound::file);
    // An empty result means that encoding failed.
    std::string file = encode(render(*sound), name);
    return !file.empty() ? job.write("Sound/" + name, file) : job.fail(list + ": '" + name + "' cannot be encoded");
}

void addSounds(Packer& packer)
{
    Job reader(packer);
    for (const std::string& list : packer.list("sounds", ".txt"))
        if (list != "sounds/instruments.txt")
            for (const Sound& sound : readScore(reader, list).value_or(Score()).sounds)
                packer.add(
                    "sounds/" + sound.file, [=, name = sound.file](Job& job) { return makeSound(job, list, name); });
}

}
