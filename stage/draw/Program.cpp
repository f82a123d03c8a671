#include "stage/draw/Program.h"

#include "stage/draw/Context.h"

#include <GLES2/gl2.h>
#include <iostream>

namespace stage {

Program::~Program()
{
    if (m_handle && m_context == context::number())
        glDeleteProgram(m_handle);
}

static void attach(GLuint program, GLenum kind, const std::string& source)
{
    GLuint shader = glCreateShader(kind);
    const char* text = source.c_str();
    glShaderSource(shader, 1, &text, nullptr);
    glCompileShader(shader);
    glAttachShader(program, shader);
    glDeleteShader(shader);
}

unsigned Program::handle()
{
    if (m_context == context::number())
        return m_handle;
    m_context = context::number();
    m_handle = 0;
    m_uniforms.clear();
    if (!m_context)
        return 0;
    GLuint program = glCreateProgram();
    attach(program, GL_VERTEX_SHADER, m_vertexSource);
    attach(program, GL_FRAGMENT_SHADER, m_fragmentSource);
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
    std::cerr << "GL program: " << why << '\n';
    glDeleteProgram(program);
    return 0;
}

int Program::uniform(std::string_view name)
{
    unsigned program = handle();
    if (!program)
        return -1;
    auto found = m_uniforms.find(name);
    if (found == m_uniforms.end())
        found = m_uniforms.emplace(name, glGetUniformLocation(program, std::string(name).c_str())).first;
    return found->second;
}

}
