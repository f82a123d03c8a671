#include "tools/gallery/Gallery.h"

#include <cstdio>

namespace gallery {

static std::vector<Entry*>& known()
{
    static std::vector<Entry*> entries;
    return entries;
}

Entry::Entry(std::string name, std::string about, std::function<stage::Node*()> build)
    : name(std::move(name))
    , about(std::move(about))
    , build(std::move(build))
{
    known().push_back(this);
}

const std::vector<Entry*>& entries() { return known(); }

static std::string theSubject;

void setSubject(std::string word) { theSubject = std::move(word); }
std::string subject() { return theSubject; }

int number(int otherwise)
{
    std::sscanf(theSubject.c_str(), "%d", &otherwise);
    return otherwise;
}

}
