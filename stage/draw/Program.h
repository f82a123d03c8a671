#pragma once

#include "stage/base/Object.h"

#include <map>
#include <span>
#include <string>

namespace stage {

// A GL program of two sources, built on first use and again after the GL context was lost.
class Program : public Object {
public:
    // The attributes of every program: `place`, `color` and `spot`, the place in the texture.
    enum Slot : unsigned { PlaceSlot, ColorSlot, SpotSlot };
    // For what a canvas draws. The fragments get `tint`, the premultiplied colour, and `where`, the place in the
    // texture `picture`.
    static const char* const PictureVertices;
    // The same for a command's own vertices, which `transform` brings onto the surface (Renderer::matrix).
    static const char* const MeshVertices;
    static const char* const PictureFragments;

    static Program* create(std::string vertices, std::string fragments);
    void init() { }
    ~Program() override;
    void setSources(std::string vertices, std::string fragments);

    // 0 without a context, or when a source is faulty.
    unsigned handle();
    void use();
    // Where a uniform lives; -1 when the program has none of that name.
    int uniform(std::string_view name);

private:
    void forget();

    std::string m_vertices;
    std::string m_fragments;
    std::map<std::string, int, std::less<>> m_uniforms;
    unsigned m_handle = 0;
    unsigned m_context = 0;
};

// A program as one picture uses it, with values of its own for the uniforms.
class Shading : public Object {
public:
    static Shading* create(Program* program) { return pooled(new Shading(program)); }

    Program* program() const { return m_program; }
    // One to four floats.
    void set(std::string_view name, std::initializer_list<float> values);
    // Makes the program current, with these values.
    void use() const;

private:
    explicit Shading(Program* program)
        : m_program(program)
    { }
    struct Value {
        int count;
        float floats[4];
    };
    Ref<Program> m_program;
    std::map<std::string, Value, std::less<>> m_values;
};

}
