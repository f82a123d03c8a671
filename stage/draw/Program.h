#pragma once

#include "stage/base/Object.h"

#include <map>
#include <string>

namespace stage {

// A GL program of two sources, built on first use and again after the GL context was lost.
class Program : public Object {
public:
    // The attributes of every program: `place`, `color` and `spot`, the place in the texture.
    enum Slot : unsigned { PlaceSlot, ColorSlot, SpotSlot };

    Program(std::string vertexSource, std::string fragmentSource)
        : m_vertexSource(std::move(vertexSource))
        , m_fragmentSource(std::move(fragmentSource))
    { }
    ~Program() override;

    // 0 without a context, or when a source is faulty.
    unsigned handle();
    // Where a uniform lives; -1 when the program has none of that name.
    int uniform(std::string_view name);

private:
    std::string m_vertexSource;
    std::string m_fragmentSource;
    std::map<std::string, int, std::less<>> m_uniforms;
    unsigned m_handle = 0;
    unsigned m_context = 0;
};

}
