#pragma once

#include "stage/draw/Program.h"

#include <array>
#include <cstdint>
#include <vector>

namespace stage {

// Vertices and indices of one's own on the graphics card, drawn within a canvas's command. They are uploaded again
// after the GL context was lost.
class Mesh : public Object {
public:
    ~Mesh() override;

    // So many floats for each vertex, with GL's hint of their use.
    void set(Program::Slot slot, int floatsEach, std::vector<float> values, unsigned usage);
    void setIndices(std::vector<uint16_t> indices, unsigned usage);
    int indexCount() const { return int(m_indices.size()); }

    // Points an attribute at its values.
    void point(Program::Slot slot);
    static void enable(Program::Slot slot, bool on);
    static bool isEnabled(Program::Slot slot);
    // Triangles, lines or whatever GL's mode says. Nothing without indices.
    void draw(unsigned mode);

private:
    struct Buffer {
        unsigned handle = 0;
        unsigned context = 0;
        unsigned usage = 0;
    };
    // Binds it, filled.
    template <class T> void bind(unsigned kind, Buffer& buffer, const std::vector<T>& values);
    static void forget(Buffer& buffer);

    struct Attribute {
        int floatsEach = 0;
        std::vector<float> values;
        Buffer buffer;
    };
    std::array<Attribute, 3> m_attributes;
    std::vector<uint16_t> m_indices;
    Buffer m_indexBuffer;
};

}
