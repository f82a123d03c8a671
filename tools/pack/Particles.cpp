#include "tools/pack/Particles.h"

#include "tools/pack/Picture.h"

#include <sstream>

namespace pack {

// Each entry begins with its name; indented lines go on with its words, "key=value" all of them.
static std::map<std::string, std::string> readLists(Job& job, const std::string& file)
{
    std::map<std::string, std::string> lists;
    std::string* list = nullptr;
    int number = 0;
    const std::string* text = job.read(file);
    std::istringstream in(text ? *text : "");
    for (std::string line; std::getline(in, line);) {
        number++;
        if (line.empty() || line[0] == '#')
            continue;
        std::istringstream words(line);
        std::string word;
        if (line[0] != ' ' && words >> word)
            list = &lists[word];
        while (words >> word) {
            size_t equals = word.find('=');
            if (!list || equals == std::string::npos)
                job.fail(file + ":" + std::to_string(number) + ": '" + word + "' is no key=value of an entry");
            else
                *list += "<key>" + word.substr(0, equals) + "</key><string>" + word.substr(equals + 1) + "</string>\n";
        }
    }
    return lists;
}

void addParticles(Packer& packer)
{
    Job reader(packer);
    for (const std::string& file : packer.list("particles", ".txt")) {
        for (const auto& [name, nothing] : readLists(reader, file)) {
            packer.add("particles/" + name, [file, name = name](Job& job) {
                return job.write(Artwork + name + ".plist",
                    "<?xml version=\"1.0\" encoding=\"UTF-8\"?>\n<plist version=\"1.0\"><dict>\n"
                        + readLists(job, file)[name] + "</dict></plist>\n");
            });
        }
    }
}

}
