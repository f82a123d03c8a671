/*
 * Builds GL programs from source when they are first needed and sets the uniforms a picture brings
 * along. Both `use` and `uniform` go through `handle`, which compares the context number and
 * compiles anew after a change of context or of sources. `Shading` holds values for one program,
 * which it shares with others, and hands them over each time it is used.
 */
#include "stage/draw/Program.h"

#include "stage/draw/Context.h"

#include <GLES2/gl2.h>
#include <SDL_log.h>
#include <algorithm>

namespace stage {

// A canvas's vertices lie in window points; `scale` brings them onto the surface. In a call with several textures, u
// tells which one is meant: 2 are added for each texture before it.
const char* const Program::PictureVertices = R"(
attribute vec3 place;
attribute vec4 color;
attribute vec2 spot;
uniform vec3 scale;
varying vec4 tint;
varying vec2 where;
varying float page;
void main()
{
    tint = color;
    page = floor(spot.x / 2.0 + 0.25);
    where = vec2(spot.x - page * 2.0, spot.y);
    vec2 at = place.xy * scale.xy - place.z;
    gl_Position = vec4(at.x, at.y * scale.z, 0.0, place.z);
}
)";

// Sets no `page`, so it links only with fragments that do not read one.
const char* const Program::MeshVertices = R"(
attribute vec2 place;
attribute vec4 color;
attribute vec2 spot;
uniform mat4 transform;
varying vec4 tint;
varying vec2 where;
void main()
{
    tint = color;
    where = spot;
    gl_Position = transform * vec4(place, 0.0, 1.0);
}
)";

// Fine pictures have smaller copies: the larger of two that would do looks sharper.
const char* const Program::PictureFragments = R"(
#ifdef GL_FRAGMENT_PRECISION_HIGH
precision highp float;
#else
precision mediump float;
#endif
uniform sampler2D picture;
varying vec4 tint;
varying vec2 where;
void main()
{
    gl_FragColor = tint * texture2D(picture, where, -0.5);
}
)";

Program* Program::create(std::string vertices, std::string fragments)
{
    auto* program = make<Program>();
    program->setSources(std::move(vertices), std::move(fragments));
    return program;
}

Program::~Program() { forget(); }

void Program::forget()
{
    context::discard(m_context, [name = m_handle] { glDeleteProgram(name); });
    m_handle = m_context = 0;
    // Locations belong to one linked program and may differ in the next.
    m_uniforms.clear();
}

void Program::setSources(std::string vertices, std::string fragments)
{
    forget();
    m_vertices = std::move(vertices);
    m_fragments = std::move(fragments);
}

static void attach(GLuint program, GLenum kind, const std::string& source)
{
    GLuint shader = glCreateShader(kind);
    const char* text = source.c_str();
    glShaderSource(shader, 1, &text, nullptr);
    glCompileShader(shader);
    glAttachShader(program, shader);
    // Only marks the shader: GL keeps it for as long as it is attached to the program.
    glDeleteShader(shader);
}

unsigned Program::handle()
{
    if (m_context == context::number())
        return m_handle;
    forget();
    // Noted before the build, so that faulty sources are compiled and logged once per context, not
    // at every use; until then the handle stays 0.
    m_context = context::number();
    GLuint program = glCreateProgram();
    attach(program, GL_VERTEX_SHADER, m_vertices);
    attach(program, GL_FRAGMENT_SHADER, m_fragments);
    // Takes effect at linking, so it must come before. Fixed slots let the same vertex pointers
    // serve every program.
    glBindAttribLocation(program, PlaceSlot, "place");
    glBindAttribLocation(program, ColorSlot, "color");
    glBindAttribLocation(program, SpotSlot, "spot");
    glLinkProgram(program);
    GLint linked = 0;
    glGetProgramiv(program, GL_LINK_STATUS, &linked);
    if (linked)
        return m_handle = program;
    char why[1024] = "";
    glGetProgramInfoLog(program, sizeof why, nullptr, why);
    SDL_Log("GL program: %s", why);
    glDeleteProgram(program);
    return 0;
}

void Program::use() { glUseProgram(handle()); }

int Program::uniform(std::string_view name)
{
    // Comes before the search, because a rebuild empties the map.
    unsigned program = handle();
    if (!program)
        return -1;
    auto found = m_uniforms.find(name);
    // A missing name is remembered as well, with its -1. The copy gives GL the closing zero that a
    // string_view may lack.
    if (found == m_uniforms.end())
        found = m_uniforms.emplace(name, glGetUniformLocation(program, std::string(name).c_str())).first;
    return found->second;
}

void Shading::set(std::string_view name, std::initializer_list<float> values)
{
    // Floats beyond the fourth are ignored; an empty list is stored with count 0 and sets nothing
    // in `use`.
    Value value { int(std::min<size_t>(values.size(), 4)), {} };
    std::copy_n(values.begin(), value.count, value.floats);
    m_values.insert_or_assign(std::string(name), value);
}

void Shading::use() const
{
    // glUniform writes to the current program, so this comes first. GL ignores the location -1.
    // Values stay in the program, so shadings that share one should set the same names.
    m_program->use();
    for (const auto& [name, value] : m_values) {
        int place = m_program->uniform(name);
        const float* floats = value.floats;
        switch (value.count) {
        case 1:
            glUniform1fv(place, 1, floats);
            break;
        case 2:
            glUniform2fv(place, 1, floats);
            break;
        case 3:
            glUniform3fv(place, 1, floats);
            break;
        case 4:
            glUniform4fv(place, 1, floats);
            break;
        }
    }
}

}
