/*
 * Draws a picture from a list of batches, each a run of quads with its texture, blending, clip and
 * perhaps a shading or a command. `send` first lets `plan` rewrite the batches and vertices and
 * join neighbours into few calls, then `draw` uploads all vertices at once and issues the calls in
 * order. Calls point into the batches, so these must stay in place until `send` returns. State is
 * set up at the start and again after each command; the target stored by `send` gives the scale
 * for clips, uniforms and `matrix`.
 */
#include "stage/draw/Renderer.h"

#include "stage/draw/Canvas.h"
#include "stage/draw/Context.h"
#include "stage/loop/View.h"

#include <GLES2/gl2.h>
#include <algorithm>
#include <cmath>
#include <cstddef>

namespace stage {

static_assert(GL_ONE_MINUS_SRC_ALPHA == Blend::Normal.destination);

// The most that 16-bit indices reach.
static constexpr int QuadsPerCall = 65536 / 4;

// As the vertex program expects it.
static constexpr float PageStep = 2;

// GLSL ES need not allow a computed index for samplers, hence the chain. `page` arrives
// interpolated, so it is compared with the halves between whole numbers.
static constexpr const char* MixedFragments = R"(
#ifdef GL_FRAGMENT_PRECISION_HIGH
precision highp float;
#else
precision mediump float;
#endif
varying vec4 tint;
varying vec2 where;
varying float page;
uniform sampler2D pages[4];
void main()
{
    vec4 texel;
    if (page < 0.5)
        texel = texture2D(pages[0], where, -0.5);
    else if (page < 1.5)
        texel = texture2D(pages[1], where, -0.5);
    else if (page < 2.5)
        texel = texture2D(pages[2], where, -0.5);
    else
        texel = texture2D(pages[3], where, -0.5);
    gl_FragColor = tint * texel;
}
)";

Renderer& Renderer::shared()
{
    static auto* renderer = new Renderer;
    return *renderer;
}

Renderer::Renderer()
    : m_single(Program::create(Program::PictureVertices, Program::PictureFragments))
    , m_mixed(Program::create(Program::PictureVertices, MixedFragments))
    , m_white({ 1, 1, { 255, 255, 255, 255 } })
{ }

Target Target::window()
{
    const View& view = View::shared();
    return { 0, view.viewport(), view.getDesignSize(), false, { 0, 0, 0, 1 } };
}

int Renderer::send(const Target& target, std::span<Batch> batches, std::span<Vertex> vertices)
{
    m_target = target;
    plan(batches, vertices);
    if (context::number())
        draw(vertices);
    // Commands have no pages and are not counted. The number is that of the plan, even when there
    // was no context to draw in.
    return int(std::count_if(m_calls.begin(), m_calls.end(), [](const Call& call) { return call.pageCount > 0; }));
}

void Renderer::plan(std::span<Batch> batches, std::span<Vertex> vertices)
{
    // A batch stores only its first quad; it ends where the next begins, or with the vertices,
    // four to a quad.
    auto endOf = [&](size_t i) { return i + 1 < batches.size() ? batches[i + 1].first : int(vertices.size() / 4); };
    auto verticesOf = [&](size_t i) {
        return vertices.subspan(size_t(batches[i].first) * 4, size_t(endOf(i) - batches[i].first) * 4);
    };
    // Colours without alpha add up under the normal blending, too, and need no call of their own.
    for (size_t i = 0; i < batches.size(); ++i) {
        // Normal blending weighs what is already there by 1 - alpha. With alpha 0 that is 1, so 50
        // over 100 gives 150. A shading's fragments may use the alpha in their own way, so those
        // batches are left alone.
        if (batches[i].blend != Blend::Add || batches[i].shading)
            continue;
        batches[i].blend = Blend::Normal;
        for (Vertex& vertex : verticesOf(i))
            vertex.color[3] = 0;
    }

    m_calls.clear();
    for (size_t i = 0; i < batches.size();) {
        Call call { &batches[i], {}, 0, batches[i].first, 0 };
        size_t end = i + (batches[i].command ? 1 : takeTurns(batches.subspan(i), call));
        for (; i < end; ++i) {
            auto page = std::find(call.pages.begin(), call.pages.end(), batches[i].texture) - call.pages.begin();
            if (page == 0 || call.pageCount == 0)
                continue;
            // The vertex program takes it apart again: u 0.5 on page 1 becomes 2.5, and floor(1.25
            // + 0.25) = 1. This holds for u from -0.5 up to, but not including, 1.5.
            for (Vertex& vertex : verticesOf(i))
                vertex.u += PageStep * float(page);
        }
        call.end = endOf(end - 1);
        // Indices reach only so far.
        for (; call.end - call.first > QuadsPerCall; call.first += QuadsPerCall) {
            // 40000 quads become 0 to 16384, 16384 to 32768 and, pushed after the loop, 32768 to
            // 40000.
            m_calls.push_back(call);
            m_calls.back().end = call.first + QuadsPerCall;
        }
        m_calls.push_back(call);
    }
}

// How many batches the first one's call can take, and which textures it needs for them. It goes on for as long as
// textures come again: one that does not would gain nothing.
size_t Renderer::takeTurns(std::span<const Batch> batches, Call& call)
{
    // Textures A B A B C take four batches with two pages: C is seen but never returns. A B B
    // takes only the first, since A does not come again, and leaves B B to a call with a single
    // texture. `taken` and `pageCount` therefore move only when a texture is found again.
    size_t taken = 1;
    int seen = 0;
    bool firstReturns = false;
    call.pageCount = 1;
    for (size_t i = 0; i < batches.size(); ++i) {
        const Batch& batch = batches[i];
        if (batch.command || batch.blend != batches[0].blend || batch.clip != batches[0].clip
            || batch.shading != batches[0].shading)
            break;
        auto end = call.pages.begin() + seen;
        auto found = std::find(call.pages.begin(), end, batch.texture);
        if (found != end) {
            firstReturns |= found == call.pages.begin();
            taken = i + 1;
            // A shading's program gets one texture, so a second one ends its call.
            call.pageCount = seen;
        } else if (seen < (batch.shading ? 1 : MostPages)) {
            call.pages[seen++] = batch.texture;
        } else {
            break;
        }
    }
    if (firstReturns)
        return taken;
    call.pageCount = 1;
    return 1;
}

void Renderer::build()
{
    m_context = context::number();
    std::vector<uint16_t> order;
    order.reserve(QuadsPerCall * 6);
    // Two triangles for each quad, sharing the edge between corners 1 and 2: quad 1 gets 4 5 6, 6
    // 5 7. The last index is 65535. Buffers of an earlier context are gone with it and need no
    // deletion.
    for (int corner = 0; corner < QuadsPerCall * 4; corner += 4) {
        for (int offset : { 0, 1, 2, 2, 1, 3 })
            order.push_back(uint16_t(corner + offset));
    }
    glGenBuffers(1, &m_indices);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, m_indices);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, order.size() * sizeof(uint16_t), order.data(), GL_STATIC_DRAW);
    glGenBuffers(1, &m_vertices);
}

// Everything that a command may have changed.
void Renderer::setState() const
{
    const Rect& area = m_target.area;
    glBindFramebuffer(GL_FRAMEBUFFER, m_target.framebuffer);
    glViewport(GLint(std::lround(area.x)), GLint(std::lround(area.y)), GLsizei(std::lround(area.width)),
        GLsizei(std::lround(area.height)));
    glBindBuffer(GL_ARRAY_BUFFER, m_vertices);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, m_indices);
    for (GLuint slot : { Program::PlaceSlot, Program::ColorSlot, Program::SpotSlot })
        glEnableVertexAttribArray(slot);
    glEnable(GL_BLEND);
    glBlendEquation(GL_FUNC_ADD);
    glDisable(GL_DEPTH_TEST);
    glDisable(GL_CULL_FACE);
    // glClear obeys the write masks, so they must be open before `draw` clears.
    glDepthMask(GL_TRUE);
    glStencilMask(0xff);
}

void Renderer::apply(const Clip& clip) const
{
    if (clip.scissor) {
        const Rect &area = m_target.area, &cut = *clip.scissor;
        float scale = area.width / m_target.points.width;
        float low = m_target.isTexture ? m_target.points.height - cut.top() : cut.y;
        // Rounds the edges, not the size, so that neighbouring clips meet: at scale 1.5, points 1
        // to 2 and 2 to 3 become pixels 2 to 3 and 3 to 5. GL refuses negative sizes, hence the 0
        // below.
        long left = std::lround(area.x + cut.x * scale), right = std::lround(area.x + cut.right() * scale);
        long bottom = std::lround(area.y + low * scale), top = std::lround(area.y + (low + cut.height) * scale);
        glEnable(GL_SCISSOR_TEST);
        glScissor(GLint(left), GLint(bottom), GLsizei(std::max(right - left, 0l)), GLsizei(std::max(top - bottom, 0l)));
    } else {
        glDisable(GL_SCISSOR_TEST);
    }

    GLboolean colors = clip.use == Clip::Show;
    glColorMask(colors, colors, colors, colors);
    if (clip.use == Clip::Show && clip.depth == 0)
        return glDisable(GL_STENCIL_TEST);
    glEnable(GL_STENCIL_TEST);
    // Shape raises the stencil from `depth` to `depth + 1` where it equals `depth`, so overlapping
    // quads count once. Show draws only where it equals `depth`. Erase sets everything greater
    // than `depth` back to it. A clip at the lowest level is thus Shape with 0, Show with 1, Erase
    // with 0.
    glStencilFunc(clip.use == Clip::Erase ? GL_LESS : GL_EQUAL, clip.depth, 0xff);
    glStencilOp(GL_KEEP, GL_KEEP, clip.use == Clip::Show ? GL_KEEP : clip.use == Clip::Shape ? GL_INCR : GL_REPLACE);
}

void Renderer::use(const Call& call)
{
    // Making a texture binds it, so all of them come first.
    GLuint handles[MostPages];
    for (int i = 0; i < call.pageCount; ++i)
        handles[i] = (call.pages[i] ? *call.pages[i] : m_white).handle();
    // Backwards, so that unit 0 is active at the end: textures made later bind there, and a
    // sampler that was never set reads it.
    for (int i = call.pageCount - 1; i >= 0; --i) {
        glActiveTexture(GL_TEXTURE0 + i);
        glBindTexture(GL_TEXTURE_2D, handles[i]);
    }

    const Shading* shading = call.look->shading;
    Program* program = shading ? shading->program() : (call.pageCount > 1 ? m_mixed : m_single).get();
    shading ? shading->use() : program->use();
    static constexpr GLint units[MostPages] = { 0, 1, 2, 3 };
    if (program == m_mixed)
        glUniform1iv(program->uniform("pages"), MostPages, units);
    Size points = m_target.points;
    // Brings 0 to width onto -1 to 1: of 960 points, 480 gives 480 * 2 / 960 - 1 = 0. Textures are
    // drawn upside down, hence the -1.
    glUniform3f(program->uniform("scale"), 2 / points.width, 2 / points.height, m_target.isTexture ? -1 : 1);
    glBlendFunc(call.look->blend.source, call.look->blend.destination);
}

std::array<float, 16> Renderer::matrix(const Transform& transform, const Lens* lens) const
{
    Lens way = (lens ? *lens : Lens {}).after(transform);
    float right = 2 / m_target.points.width, up = 2 / m_target.points.height, turned = m_target.isTexture ? -1 : 1;
    std::array<float, 16> matrix {};
    // Of x, of y, and the constant part.
    for (auto [from, to] : { std::pair(0, 0), { 1, 4 }, { 2, 12 } }) {
        // The same sum as in the picture vertices, by columns. Column 8 and each column's third
        // number stay 0, as these vertices have no depth.
        float x = way.m[from], y = way.m[from + 3], w = way.m[from + 6];
        matrix[to] = x * right - w;
        matrix[to + 1] = (y * up - w) * turned;
        matrix[to + 3] = w;
    }
    return matrix;
}

// Where in the vertex buffer the indices of the next calls begin.
static void pointAt(int firstQuad)
{
    // GL ES 2 cannot add an offset to indices, so the attribute pointers move instead. They refer
    // to the buffer bound at this moment.
    auto at = [base = size_t(firstQuad) * 4 * sizeof(Vertex)](
                  size_t offset) { return reinterpret_cast<const void*>(base + offset); };
    glVertexAttribPointer(Program::PlaceSlot, 3, GL_FLOAT, GL_FALSE, sizeof(Vertex), at(offsetof(Vertex, x)));
    glVertexAttribPointer(
        Program::ColorSlot, 4, GL_UNSIGNED_BYTE, GL_TRUE, sizeof(Vertex), at(offsetof(Vertex, color)));
    glVertexAttribPointer(Program::SpotSlot, 2, GL_FLOAT, GL_FALSE, sizeof(Vertex), at(offsetof(Vertex, u)));
}

void Renderer::draw(std::span<const Vertex> vertices)
{
    if (m_context != context::number())
        build();
    setState();
    // Scissor and colour mask would limit the clearing, so an empty clip goes first.
    apply({});
    glClearColor(m_target.background.r, m_target.background.g, m_target.background.b, m_target.background.a);
    glClear(GL_COLOR_BUFFER_BIT | GL_STENCIL_BUFFER_BIT | GL_DEPTH_BUFFER_BIT);
    glBufferData(GL_ARRAY_BUFFER, vertices.size_bytes(), vertices.data(), GL_STREAM_DRAW);

    int base = 0;
    pointAt(base);
    const Clip* clip = nullptr;
    for (const Call& call : m_calls) {
        if (!clip || *clip != call.look->clip)
            apply(call.look->clip);
        clip = &call.look->clip;
        if (call.look->command) {
            call.look->command();
            setState();
            pointAt(base);
            // The command may have changed scissor, stencil or colour mask, so the next call must
            // apply its clip even if it is the same.
            clip = nullptr;
            continue;
        }
        use(call);
        // Moves the pointers only when the indices no longer reach. With calls 0 to 10000, 10000
        // to 20000 and 20000 to 25000, the second ends beyond 16384 and moves the base to 10000;
        // the third ends before 26384 and starts 10000 * 6 * 2 = 120000 bytes into the indices.
        if (call.end > base + QuadsPerCall)
            pointAt(base = call.first);
        auto offset = size_t(call.first - base) * 6 * sizeof(uint16_t);
        glDrawElements(
            GL_TRIANGLES, (call.end - call.first) * 6, GL_UNSIGNED_SHORT, reinterpret_cast<const void*>(offset));
    }
}

}
