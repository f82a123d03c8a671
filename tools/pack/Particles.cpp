/*
 * Adds a job for each entry of the lists, which writes that entry as a property list. The files
 * are read here to learn the names, and again inside each job, so that the job's own stamp records
 * the file it depends on.
 */
#include "tools/pack/Particles.h"

#include "tools/pack/Picture.h"
#include "tools/pack/Words.h"

namespace pack {

// Each entry begins with its name; indented lines go on with its words, "key=value" all of them.
static std::map<std::string, std::string> readLists(Job& job, const std::string& file)
{
    std::map<std::string, std::string> lists;
    // Stays valid while the map grows, as std::map does not move its values. A name that comes
    // twice goes on with the same list.
    std::string* list = nullptr;
    for (const auto& [line, where] : readLines(job, file).value_or(Lines())) {
        std::vector<std::string> words = split(line, " ");
        bool named = line[0] != ' ';
        if (named)
            list = &lists[words[0]];
        // Starts at 1 on a line with a name, to skip it, and at 0 on an indented one.
        for (size_t i = named; i < words.size(); i++) {
            const std::string& word = words[i];
            // The first equals sign divides: "a=b=c" gives the key "a" and the value "b=c".
            size_t equals = word.find('=');
            if (!list || equals == std::string::npos)
                job.fail(where + ": '" + word + "' is no key=value of an entry");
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
                return job.write(Artwork + name + ".plist", propertyList(readLists(job, file)[name]));
            });
        }
    }
}

}
