#pragma once

#include "stage/base/Geometry.h"
#include "stage/base/Object.h"
#include "stage/draw/Pixels.h"

#include <map>

namespace stage {

// A picture on the graphics card, filtered linearly and clamped at its edge. It keeps its pixels, or the file they came
// from, so that it can be built again: after the GL context was lost, or after others needed the room.
class Texture : public Object {
public:
    // Pixels that came from a file are let go once they are on the card. Without any it is a texture to draw into.
    explicit Texture(Pixels pixels, std::string path = {});
    ~Texture() override;

    // In pixels of the artwork, of which a fine picture holds several for one.
    int pixelWidth() const { return m_width / m_fineness; }
    int pixelHeight() const { return m_height / m_fineness; }
    // In points: pixels divided by the content scale.
    Size size() const;

    // Replaces a part, placed from the top left, of a texture that came from no file.
    void put(int x, int y, const Pixels& part);

    // Made on first use, on the stage thread; 0 without a context.
    unsigned handle();
    // It is drawn in this frame.
    void markShown();

    // All that are alive, and what those take on the graphics card that have not been put away.
    struct Use {
        int count = 0;
        size_t bytes = 0;
    };
    static const Use& use();

private:
    friend class Textures;
    size_t bytesOnCard() const;
    void putAway();

    int m_width;
    int m_height;
    int m_fineness;
    std::string m_path;
    Pixels m_pixels;
    unsigned m_handle = 0;
    unsigned m_context = 0;
    bool m_isAway = true;
    unsigned m_lastShown = 0;
};

// One texture per file, whether it is named directly or through its sheet. What has been shown once stays for the next
// time, for as long as there is room.
class Textures {
public:
    static Textures& shared();

    // Null when missing or damaged.
    Texture* load(std::string_view file);
    // A picture decoded from memory, under a key of one's own, in place of what was there.
    Texture* add(std::string_view key, std::string_view bytes);
    Texture* find(std::string_view key) const;
    // Takes only the cache's reference: what is in use keeps its pixels.
    void drop(std::string_view file);
    void dropUnused();
    // After each frame drawn. While there is too much, what has not been shown for longest is put away; whoever still
    // holds it gets it back from its file by showing it. What this frame has shown stays.
    void keepWithin(size_t bytes);
    // For runs that hardly draw: a file is decoded once for its size, and again only when it is drawn.
    static void decodeLate(bool on);

private:
    friend class Texture;
    struct Entry {
        std::string path;
        Texture* texture;
        // Null once dropped; the texture then lives as long as its users.
        Ref<Texture> kept;
    };
    void forget(const Texture* texture);

    std::map<std::string, Entry, std::less<>> m_entries;
};

}
