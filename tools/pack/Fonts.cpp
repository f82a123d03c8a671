#include "tools/pack/Fonts.h"

#include "tools/pack/Layout.h"
#include "tools/pack/fonts/Clusters.h"
#include "tools/pack/fonts/Labels.h"
#include "tools/pack/fonts/Utf8.h"

#include <algorithm>
#include <cmath>
#include <set>
#include <sstream>

namespace pack {

static const float spacing = 0.4f; // pixels between letters
static const float lineHeight = 1.25f; // ems

// Lines of fonts.txt by section; each begins with a name.
using Sections = std::map<std::string, std::vector<std::pair<std::string, std::string>>>;

static Sections readSections(Job& job)
{
    Sections sections;
    const std::string* text = job.read("fonts/fonts.txt");
    std::istringstream in(text ? *text : "");
    std::string section;
    for (std::string line; std::getline(in, line);) {
        if (line.starts_with("[") && line.ends_with("]"))
            section = line.substr(1, line.size() - 2);
        else if (!line.empty() && (line[0] != '#' || section == "signs"))
            sections[section].emplace_back(
                line.substr(0, line.find(' ')), line.substr(std::min(line.find(' '), line.size() - 1) + 1));
    }
    return sections;
}

std::optional<std::string> fontFiles(Job& job, const std::string& language, const std::string& thickness)
{
    Sections sections = readSections(job);
    std::map<std::string, std::string> files(sections["files"].begin(), sections["files"].end());
    auto lines = sections["languages"];
    lines.insert(lines.end(), sections["pictures"].begin(), sections["pictures"].end());
    for (const auto& [languages, names] : lines) {
        if (("," + languages + ",").find("," + language + ",") == std::string::npos)
            continue;
        std::string found;
        std::istringstream in(names);
        for (std::string name; in >> name;) {
            std::string file = files[name];
            if (size_t at = file.find("{thickness}"); at != std::string::npos)
                file.replace(at, 11, thickness);
            found += file + " ";
        }
        return found;
    }
    job.fail("fonts/fonts.txt: no font for the language '" + language + "'");
    return std::nullopt;
}

namespace {

struct Glyph {
    char32_t id;
    float advance;
    Label label;
    Picture picture;
};

// One bitmap font: a style in the letters of some languages.
struct Font {
    std::string name, languages;
    std::map<std::string, std::string> words;
};

}

// Every letter that the font must have, and which pairs stand side by side somewhere.
static bool collect(Job& job, const Font& font, const std::vector<std::string>& written,
    std::map<char32_t, std::u32string>& shapes, std::set<std::u32string>& pairs)
{
    std::istringstream in(font.languages + ",En");
    for (std::string language; std::getline(in, language, ',');) {
        if (std::ranges::find(written, language) == written.end())
            continue;
        auto texts = readTexts(job, language);
        if (!texts)
            return false;
        std::vector<std::u32string> joined = clusters(*texts);
        for (size_t i = 0; i < joined.size(); i++)
            shapes[firstCluster + char32_t(i)] = joined[i];
        joinClusters(*texts);
        for (const auto& [table, ids] : *texts) {
            for (const auto& [id, text] : ids) {
                std::u32string all = letters(text);
                for (size_t i = 0; i < all.size(); i++) {
                    shapes.try_emplace(all[i], 1, all[i]);
                    if (i > 0 && all[i] < firstCluster && all[i - 1] < firstCluster)
                        pairs.insert(all.substr(i - 1, 2));
                }
            }
        }
    }
    shapes.erase(U'\n');
    return true;
}

static bool makeFont(Job& job, const Font& font, const std::vector<std::string>& written)
{
    std::map<char32_t, std::u32string> shapes { { U' ', U" " } };
    std::set<std::u32string> pairs;
    Sections sections = readSections(job);
    for (const auto& [signs, nothing] : sections["signs"])
        for (char32_t sign : letters(signs))
            shapes.try_emplace(sign, 1, sign);
    auto files = fontFiles(job, font.languages.substr(0, font.languages.find(',')), font.words.at("thickness"));
    if (!files || !collect(job, font, written, shapes, pairs))
        return false;

    Typeface typeface(job, *files);
    LabelStyle style(job, font.words);
    std::vector<Glyph> glyphs;
    std::vector<Box> boxes;
    std::map<char32_t, float> advances;
    bool sound = true;
    for (const auto& [id, shape] : shapes) {
        auto outline = typeface.outline(shape, style.em(), spacing);
        if (!outline) {
            sound = false;
            continue;
        }
        advances[id] = outline->advance;
        Glyph glyph { id, outline->advance, {}, {} };
        if (!outline->path.empty()) {
            glyph.label = style.glyph(*outline);
            auto picture = render(glyph.label.svg, glyph.label.size);
            if (!picture)
                return job.fail("'" + utf8(shape) + "' cannot be drawn");
            glyph.picture = std::move(*picture);
        }
        boxes.push_back({ 0, 0, glyph.picture.width, glyph.picture.height });
        glyphs.push_back(std::move(glyph));
    }
    if (!sound)
        return false;

    Box area = layOut(boxes);
    if (!area.width)
        return job.fail(font.name + ": too many letters for one picture");
    Picture page(area.width, area.height);
    std::string file = font.name.substr(font.name.rfind('/') + 1);
    float em = style.em();
    int height = int(std::lround(lineHeight * em)), base = int(std::lround((lineHeight + 0.705f) / 2 * em));
    std::ostringstream out;
    out << "info face=\"" << file << "\" size=" << em << " unicode=1\ncommon lineHeight=" << height << " base=" << base
        << " scaleW=" << area.width << " scaleH=" << area.height << " pages=1\npage id=0 file=\"" << file
        << ".png\"\nchars count=" << glyphs.size() << '\n';
    for (size_t i = 0; i < glyphs.size(); i++) {
        const Picture& picture = glyphs[i].picture;
        for (int y = 0; y < picture.height; y++)
            std::copy_n(
                &picture.pixels[size_t(y * picture.width)], picture.width, &page.at(boxes[i].x, boxes[i].y + y));
        out << "char id=" << uint32_t(glyphs[i].id) << " x=" << boxes[i].x << " y=" << boxes[i].y
            << " width=" << picture.width << " height=" << picture.height << " xoffset=" << -glyphs[i].label.x
            << " yoffset=" << float(base) - glyphs[i].label.y << " xadvance=" << std::lround(glyphs[i].advance)
            << " page=0\n";
    }
    std::ostringstream kernings;
    int count = 0;
    for (const std::u32string& pair : pairs) {
        if (!advances.contains(pair[0]) || !advances.contains(pair[1]))
            continue;
        float together = typeface.outline(pair, em, spacing)->advance;
        if (long amount = std::lround(together - advances[pair[0]] - advances[pair[1]])) {
            kernings << "kerning first=" << uint32_t(pair[0]) << " second=" << uint32_t(pair[1]) << " amount=" << amount
                     << '\n';
            count++;
        }
    }
    out << "kernings count=" << count << '\n' << kernings.str();
    return job.write(artwork + font.name + ".fnt", out.str()) && job.write(artwork + font.name + ".png", packed(page));
}

void addFonts(Packer& packer)
{
    std::vector<std::string> written;
    std::string order;
    for (const std::string& file : packer.list("texts", ".txt")) {
        written.push_back(file.substr(6, file.size() - 10));
        order += written.back() + " ";
    }

    packer.add("fonts/FontAr", [](Job& job) {
        auto files = fontFiles(job, "Ar");
        const std::string* font = files ? job.read(files->substr(0, files->find(' '))) : nullptr;
        return font && job.write("Font/FontAr.ttf", *font);
    });

    Job reader(packer);
    Sections sections = readSections(reader);
    for (const auto& [name, look] : sections["styles"]) {
        std::map<std::string, std::string> words;
        if (!Drawings(reader).addWordList(look, words))
            continue;
        for (const auto& [languages, files] : sections["languages"]) {
            Font font { name + "_" + languages.substr(0, languages.find(',')), languages, words };
            packer.add(
                "fonts/" + font.name, [=](Job& job) { return makeFont(job, font, written); }, order + look + languages);
        }
    }
}

}
