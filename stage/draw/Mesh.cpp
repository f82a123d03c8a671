/*
 * Keeps vertex attributes and indices in memory and copies them into GL buffers once they are
 * needed. `set` and `setIndices` drop the old buffer; `point` and `draw` go through `bind`, which
 * uploads again when the handle is 0 or the context number has changed. Attributes have to be
 * pointed and enabled before `draw`.
 */
#include "stage/draw/Mesh.h"

#include "stage/draw/Context.h"

#include <GLES2/gl2.h>

namespace stage {

Mesh::~Mesh()
{
    for (auto& attribute : m_attributes)
        forget(attribute.buffer);
    forget(m_indexBuffer);
}

void Mesh::forget(Buffer& buffer)
{
    // Captures the name by value, since the deletion may run after this mesh is gone.
    context::discard(buffer.context, [name = buffer.handle] { glDeleteBuffers(1, &name); });
    buffer.handle = buffer.context = 0;
}

void Mesh::set(Program::Slot slot, int floatsEach, std::vector<float> values, unsigned usage)
{
    Attribute& attribute = m_attributes[slot];
    forget(attribute.buffer);
    attribute.buffer.usage = usage;
    attribute.floatsEach = floatsEach;
    attribute.values = std::move(values);
}

void Mesh::setIndices(std::vector<uint16_t> indices, unsigned usage)
{
    forget(m_indexBuffer);
    m_indexBuffer.usage = usage;
    m_indices = std::move(indices);
}

template <class T> void Mesh::bind(unsigned kind, Buffer& buffer, const std::vector<T>& values)
{
    if (buffer.handle && buffer.context == context::number())
        return glBindBuffer(kind, buffer.handle);
    // A handle from another context is overwritten, not deleted: it means nothing in this one.
    buffer.context = context::number();
    glGenBuffers(1, &buffer.handle);
    glBindBuffer(kind, buffer.handle);
    glBufferData(kind, values.size() * sizeof(T), values.data(), buffer.usage);
}

void Mesh::point(Program::Slot slot)
{
    Attribute& attribute = m_attributes[slot];
    if (attribute.values.empty())
        return;
    bind(GL_ARRAY_BUFFER, attribute.buffer, attribute.values);
    glVertexAttribPointer(slot, attribute.floatsEach, GL_FLOAT, GL_FALSE, 0, nullptr);
    // The attribute remembers the buffer that was bound when it was pointed, so unbinding does not
    // detach it.
    glBindBuffer(GL_ARRAY_BUFFER, 0);
}

void Mesh::enable(Program::Slot slot, bool on) { (on ? glEnableVertexAttribArray : glDisableVertexAttribArray)(slot); }

bool Mesh::isEnabled(Program::Slot slot)
{
    GLint on = 0;
    glGetVertexAttribiv(slot, GL_VERTEX_ATTRIB_ARRAY_ENABLED, &on);
    return on;
}

void Mesh::draw(unsigned mode)
{
    if (m_indices.empty())
        return;
    bind(GL_ELEMENT_ARRAY_BUFFER, m_indexBuffer, m_indices);
    glDrawElements(mode, indexCount(), GL_UNSIGNED_SHORT, nullptr);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, 0);
}

}
