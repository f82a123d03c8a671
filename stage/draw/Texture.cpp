/*
 * Puts pictures on the graphics card and caches them by name. A texture is uploaded when its
 * handle is asked for and the GL context is not the one it was made in; pixels that can be read
 * from a file again are let go afterwards. The cache holds a plain pointer beside a counted one,
 * so that a dropped texture can be found again while others use it, and the destructor takes its
 * entry out. The running total of bytes and the frame counter decide what keepWithin puts away
 * after a frame.
 */
#include "stage/draw/Texture.h"

#include "stage/draw/Context.h"
#include "stage/files/Files.h"
#include "stage/loop/View.h"

#include <GLES2/gl2.h>
#include <algorithm>
#include <cstring>
#include <utility>

namespace stage {

static Texture::Use s_use;
static unsigned s_frame = 1;

const Texture::Use& Texture::use() { return s_use; }

Texture::Texture(Pixels pixels, std::string path)
    : m_width(pixels.width)
    , m_height(pixels.height)
    , m_fineness(pixels.fineness)
    , m_path(std::move(path))
    , m_pixels(std::move(pixels))
{
    ++s_use.count;
    // Counts the bytes before there is an upload, and stamps the texture with this frame, so that
    // keepWithin spares it.
    markShown();
}

Texture::~Texture()
{
    --s_use.count;
    putAway();
    Textures::shared().forget(this);
}

// The smaller copies of a fine picture add a third.
size_t Texture::bytesOnCard() const
{
    // Four bytes a pixel: 1024 by 1024 is 4194304, or 5592405 with the smaller copies. The size is
    // fixed at construction, so putAway subtracts exactly what markShown added.
    size_t bytes = size_t(m_width) * size_t(m_height) * 4;
    return m_fineness > 1 ? bytes + bytes / 3 : bytes;
}

void Texture::markShown()
{
    m_lastShown = s_frame;
    // Only the step from away to present adds bytes; further showings just renew the stamp.
    if (std::exchange(m_isAway, false))
        s_use.bytes += bytesOnCard();
}

void Texture::putAway()
{
    if (std::exchange(m_isAway, true))
        return;
    s_use.bytes -= bytesOnCard();
    // The closure has its own copy of the name, since the fields are cleared next and the texture
    // may be on its way out.
    context::discard(m_context, [name = m_handle] { glDeleteTextures(1, &name); });
    m_handle = m_context = 0;
    m_pixels = {};
}

Size Texture::size() const
{
    return Size { float(pixelWidth()), float(pixelHeight()) } / View::shared().getContentScale();
}

void Texture::put(int x, int y, const Pixels& part)
{
    // A texture from a file has no pixels left after its upload, so it is passed over here.
    if (!m_pixels || !part || x < 0 || y < 0 || x + part.width > m_width || y + part.height > m_height)
        return;
    // The kept pixels change first, so that a rebuild includes the part. At width 256, x 10 and y
    // 2 the first row goes to byte (2 * 256 + 10) * 4 = 2088.
    for (int row = 0; row < part.height; ++row)
        std::copy_n(part.at(0, row), size_t(part.width) * 4, &m_pixels.rgba[(size_t(y + row) * m_width + x) * 4]);
    // Not uploaded in this context yet: handle() will send the whole picture.
    if (!m_handle || m_context != context::number())
        return;
    glBindTexture(GL_TEXTURE_2D, m_handle);
    glTexSubImage2D(GL_TEXTURE_2D, 0, x, y, part.width, part.height, GL_RGBA, GL_UNSIGNED_BYTE, part.rgba.data());
}

// Smaller copies for small showings, which the oldest chips only make of sides that are powers of two.
static bool shrinksAnySize()
{
    auto* able = reinterpret_cast<const char*>(glGetString(GL_EXTENSIONS));
    return able && std::strstr(able, "GL_OES_texture_npot");
}

unsigned Texture::handle()
{
    // This way out does not stamp the texture as shown; markShown has to be called for that.
    if (m_context == context::number())
        return m_handle;
    markShown();
    m_context = context::number();
    // A name from a lost context means nothing in the new one, so it is overwritten, not deleted.
    m_handle = 0;
    if (!m_context)
        return 0;
    // Pixels are absent after an earlier upload, or from the start when only the size was
    // remembered.
    if (!m_pixels && !m_path.empty()) {
        if (auto bytes = Files::shared().read(m_path))
            m_pixels = decodePicture(*bytes);
        // The file may have changed since.
        if (m_pixels.width != m_width || m_pixels.height != m_height)
            m_pixels = {};
    }
    glGenTextures(1, &m_handle);
    glBindTexture(GL_TEXTURE_2D, m_handle);
    // By default GL expects smaller copies and repeats at the edges; on ES 2 a picture of uneven
    // size would then be sampled as black.
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
    // Null reserves the room without filling it.
    const void* rows = m_pixels ? m_pixels.rgba.data() : nullptr;
    glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA, m_width, m_height, 0, GL_RGBA, GL_UNSIGNED_BYTE, rows);
    if (m_fineness > 1 && shrinksAnySize()) {
        glGenerateMipmap(GL_TEXTURE_2D);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR_MIPMAP_NEAREST);
    }
    if (!m_path.empty())
        m_pixels = {};
    return m_handle;
}

Textures& Textures::shared()
{
    static auto* textures = new Textures;
    return *textures;
}

static bool decodesLate = false;

// By path, without their colours.
static std::map<std::string, Pixels>& sizes()
{
    static auto* known = new std::map<std::string, Pixels>;
    return *known;
}

void Textures::decodeLate(bool on) { decodesLate = on; }

Texture* Textures::load(std::string_view file)
{
    auto found = m_entries.find(file);
    std::string path = Files::shared().find(file);
    // Search folders may have changed since; a picture added by hand has no path.
    if (found != m_entries.end() && (found->second.path == path || found->second.path.empty())) {
        // The entry goes when its texture does, so the plain pointer still holds after a drop; the
        // cache takes its reference again.
        found->second.kept = found->second.texture;
        return found->second.texture;
    }
    auto known = decodesLate ? sizes().find(path) : sizes().end();
    Pixels pixels;
    if (known != sizes().end()) {
        // The file is not even opened; handle() decodes it if it is ever drawn.
        pixels = known->second;
    } else {
        auto bytes = Files::shared().read(file);
        if (!bytes || !(pixels = decodePicture(*bytes)))
            return nullptr;
        if (decodesLate) {
            pixels.rgba = decltype(pixels.rgba)();
            sizes()[path] = pixels;
        }
    }
    auto texture = Ref<Texture>::adopt(new Texture(std::move(pixels), path));
    // Fields are assigned in order: `texture` is already the new one when the old `kept` is
    // released, so the old texture's destructor does not erase this entry.
    m_entries[std::string(file)] = { path, texture, texture };
    return texture;
}

Texture* Textures::add(std::string_view key, std::string_view bytes)
{
    auto pixels = decodePicture(bytes);
    if (!pixels)
        return nullptr;
    auto texture = Ref<Texture>::adopt(new Texture(std::move(pixels)));
    m_entries[std::string(key)] = { {}, texture, texture };
    return texture;
}

Texture* Textures::find(std::string_view key) const
{
    auto found = m_entries.find(key);
    return found == m_entries.end() ? nullptr : found->second.kept.get();
}

// The reference is moved out first, because the destructor erases the very entry that held it.
void Textures::drop(std::string_view file)
{
    // The texture's destructor removes the entry.
    if (auto found = m_entries.find(file); found != m_entries.end())
        Ref<Texture> leaving = std::move(found->second.kept);
}

void Textures::dropUnused()
{
    // Destructors erase from m_entries, so the textures are collected and released only after the
    // loop.
    std::vector<Ref<Texture>> leaving;
    for (auto& [key, entry] : m_entries) {
        if (entry.kept && entry.kept->references() == 1)
            leaving.push_back(std::move(entry.kept));
    }
}

void Textures::keepWithin(size_t bytes)
{
    while (s_use.bytes > bytes) {
        Texture* oldest = nullptr;
        for (auto& [key, entry] : m_entries) {
            bool isOlder = !oldest || entry.texture->m_lastShown < oldest->m_lastShown;
            // What has no path could not be read again, so it is never put away here.
            if (isOlder && !entry.texture->m_isAway && !entry.path.empty())
                oldest = entry.texture;
        }
        // With the counter at 7 and stamps 3, 5 and 7, the first two may go; then it stops, even
        // if still over the limit.
        if (!oldest || oldest->m_lastShown == s_frame)
            break;
        oldest->putAway();
    }
    ++s_frame;
}

void Textures::forget(const Texture* texture)
{
    std::erase_if(m_entries, [texture](const auto& entry) { return entry.second.texture == texture; });
}

}
