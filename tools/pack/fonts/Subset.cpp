/*
 * Cuts a small font out of a large collection with HarfBuzz, keeping Latin letters, punctuation,
 * full-width forms and the Chinese letters of GB2312. The letters to keep are gathered in a set
 * that belongs to the subset request, then the request is run on one face of the collection. The
 * answer is a copy of the new font's bytes, or null if HarfBuzz makes none.
 */
#include "tools/pack/fonts/Subset.h"

#include <hb-subset.h>
#include <iconv.h>

namespace pack {

// The oldest Chinese character set lists just these.
static void addChinese(hb_set_t* letters)
{
    // The little-endian form is named so that iconv writes no byte order mark and the four bytes
    // can land straight in a char32_t.
    iconv_t toUnicode = iconv_open("UTF-32LE", "GB2312");
    for (int row = 0xB0; row <= 0xF7; row++) {
        for (int cell = 0xA1; cell <= 0xFE; cell++) {
            char sign[] = { char(row), char(cell) };
            char32_t letter = 0;
            char *in = sign, *out = reinterpret_cast<char*>(&letter);
            size_t inLeft = sizeof sign, outLeft = sizeof letter;
            // The 72 rows of 94 cells make 6768 pairs, a few of which stand for no letter. iconv
            // refuses those, and they are skipped.
            if (iconv(toUnicode, &in, &inLeft, &out, &outLeft) == 0 && outLeft == 0)
                hb_set_add(letters, letter);
        }
    }
    iconv_close(toUnicode);
}

std::optional<std::string> everydayLetters(const std::string& collection, unsigned index)
{
    // The blob only points into the collection, which therefore has to stay unchanged until the
    // blob is released below.
    hb_blob_t* bytes
        = hb_blob_create(collection.data(), unsigned(collection.size()), HB_MEMORY_MODE_READONLY, nullptr, nullptr);
    hb_face_t* face = hb_face_create(bytes, index);
    hb_subset_input_t* wanted = hb_subset_input_create_or_fail();
    // The set belongs to the request and goes with it, so it is not destroyed here.
    hb_set_t* letters = hb_subset_input_unicode_set(wanted);
    hb_set_add_range(letters, 0x20, 0x24F);
    hb_set_add_range(letters, 0x2010, 0x206F);
    hb_set_add_range(letters, 0x3000, 0x303F);
    hb_set_add_range(letters, 0xFF00, 0xFF5E);
    addChinese(letters);

    std::optional<std::string> result;
    if (hb_face_t* small = hb_subset_or_fail(face, wanted)) {
        hb_blob_t* made = hb_face_reference_blob(small);
        unsigned length = 0;
        const char* data = hb_blob_get_data(made, &length);
        // The bytes belong to the blob, so they are copied before it is destroyed.
        if (length)
            result.emplace(data, length);
        hb_blob_destroy(made);
        hb_face_destroy(small);
    }
    hb_subset_input_destroy(wanted);
    hb_face_destroy(face);
    hb_blob_destroy(bytes);
    return result;
}

}
