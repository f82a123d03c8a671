/*
 * Registers one job for each fragment shader, which copies its text: "shaders/Wave.fsh" goes to
 * "Shaders/Wave.fsh".
 */
#include "tools/pack/Shaders.h"

namespace pack {

void addShaders(Packer& packer)
{
    for (const std::string& file : packer.list("shaders", ".fsh")) {
        packer.add(file, [file](Job& job) {
            const std::string* text = job.read(file);
            return text && job.write("Shaders" + file.substr(file.rfind('/')), *text);
        });
    }
}

}
