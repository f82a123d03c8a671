/*
 * Keeps the corners of a shape in typed lists and passes them on to a mesh in GL buffers. The
 * submit methods flatten a list of structs into bare numbers and hand them to the base class under
 * a slot. The pointer and enable methods address those same slots, so positions, texture
 * coordinates and colours can be set and switched separately.
 */
#pragma once

#include "stage/draw/Mesh.h"

namespace quorvane {

// Only floats, with no padding between them: flat() reads a list of these as one run of numbers.
// Another kind of field would break the upload.
struct QVv2 {
    float x;
    float y;
};
struct QVv4 {
    float r;
    float g;
    float b;
    float a;
};
// Indices have 16 bits, so a triangle can reach corners 0 to 65535.
struct QVGLIDTriangle {
    uint16_t corners[3];
};
struct QVGLIDLine {
    uint16_t ends[2];
};

// The corners of a shape and what connects them.
template <class Index> class QVGLMeshOf : public stage::Object {
public:
    static QVGLMeshOf* create() { return stage::pooled(new QVGLMeshOf); }

    // Entry i of the positions, texture coordinates and colours describes corner i, and the
    // indices count into them.
    std::vector<QVv2> positions;
    std::vector<QVv2> texCoords;
    std::vector<QVv4> colors;
    std::vector<Index> indices;
};
using QVGLMesh = QVGLMeshOf<QVGLIDTriangle>;
using QVGLMeshWire = QVGLMeshOf<QVGLIDLine>;
using QVGLMeshGeneral = QVGLMeshOf<uint16_t>;

// Such a shape on the graphics card, to be drawn within a canvas's command.
class QVGLIndexVBO : public stage::Mesh {
public:
    using Program = stage::Program;
    static QVGLIndexVBO* create() { return stage::pooled(new QVGLIndexVBO); }

    // With GL's hint of their use. Empty lists change nothing, but without indices nothing is drawn.
    void submitPos(const std::vector<QVv2>& values, unsigned usage) { submit(Program::PlaceSlot, values, usage); }
    void submitTexCoord(const std::vector<QVv2>& values, unsigned usage) { submit(Program::SpotSlot, values, usage); }
    void submitColor(const std::vector<QVv4>& values, unsigned usage) { submit(Program::ColorSlot, values, usage); }
    template <class Index> void submitIndex(const std::vector<Index>& indices, unsigned usage)
    {
        // Triangles, lines and single indices all end up as one run of 16-bit numbers: two
        // triangles give six.
        setIndices(flat<uint16_t>(indices), usage);
    }

    void setPointer_position() { point(Program::PlaceSlot); }
    void setPointer_texCoord() { point(Program::SpotSlot); }
    void setPointer_color() { point(Program::ColorSlot); }
    static void enableAttribArray_position(bool on) { enable(Program::PlaceSlot, on); }
    static void enableAttribArray_texCoord(bool on) { enable(Program::SpotSlot, on); }
    static void enableAttribArray_color(bool on) { enable(Program::ColorSlot, on); }
    static bool isEnabledAttribArray_position() { return isEnabled(Program::PlaceSlot); }
    static bool isEnabledAttribArray_texCoord() { return isEnabled(Program::SpotSlot); }
    static bool isEnabledAttribArray_color() { return isEnabled(Program::ColorSlot); }

private:
    // Nothing but numbers, one after the other.
    template <class Number, class T> static std::vector<Number> flat(const std::vector<T>& values)
    {
        auto* first = reinterpret_cast<const Number*>(values.data());
        // The size of T sets how many numbers each entry yields: three QVv4 of four floats give
        // 12. An empty list gives an empty one.
        return { first, first + values.size() * (sizeof(T) / sizeof(Number)) };
    }
    template <class T> void submit(Program::Slot slot, const std::vector<T>& values, unsigned usage)
    {
        // The type also tells the numbers for each corner, 2 for QVv2 and 4 for QVv4.
        if (!values.empty())
            set(slot, sizeof(T) / sizeof(float), flat<float>(values), usage);
    }
};

}
