/*
 * Registers the jobs that make the game's fonts, all driven by the sections of fonts.txt.
 * addFonts() reads the styles and languages up front, because it needs them to know which jobs
 * there are. Each bitmap job then runs makeFont(), which gathers the signs that the texts use,
 * asks fontFiles() for the files to draw them with, and hands both to a BitmapFont. Other jobs
 * write whole font files or a reduced one.
 */
#include "tools/pack/Fonts.h"

#include "stage/base/Text.h"
#include "stage/fonts/LineBreaks.h"
#include "tools/pack/fonts/BitmapFont.h"
#include "tools/pack/fonts/Clusters.h"
#include "tools/pack/fonts/Subset.h"

#include <algorithm>
#include <set>
#include <sstream>

namespace pack {

// Lines of fonts.txt by section; each begins with a name.
using Sections = std::map<std::string, std::vector<std::pair<std::string, std::string>>>;

static Sections readSections(Job& job)
{
    Sections sections;
    std::string section;
    for (const auto& [line, where] : readLines(job, "fonts/fonts.txt").value_or(Lines())) {
        // A heading such as "[styles]" opens a section. Other lines are cut at their first space;
        // a line without one becomes a name with an empty rest, since the start is then clamped to
        // the line's end.
        if (line.starts_with("[") && line.ends_with("]"))
            section = line.substr(1, line.size() - 2);
        else
            sections[section].emplace_back(
                line.substr(0, line.find(' ')), line.substr(std::min(line.find(' '), line.size() - 1) + 1));
    }
    return sections;
}

std::optional<std::string> fontFiles(Job& job, const std::string& language, const std::string& thickness)
{
    Sections sections = readSections(job);
    std::map<std::string, std::string> files(sections["files"].begin(), sections["files"].end());
    // Languages come before pictures, and the first line that matches decides.
    auto lines = sections["languages"];
    lines.insert(lines.end(), sections["pictures"].begin(), sections["pictures"].end());
    for (const auto& [languages, names] : lines) {
        // The added commas make whole names match: ",Zht," does not contain ",Zh,".
        if (("," + languages + ",").find("," + language + ",") == std::string::npos)
            continue;
        // Each file is followed by a space, even the last, so a caller can cut out the first one
        // at the first space.
        std::string found;
        std::istringstream in(names);
        for (std::string name; in >> name;) {
            std::string file = files[name];
            // 11 is the length of "{thickness}". For a thickness other than 900, what follows a ~
            // in the entry is dropped below.
            if (size_t at = file.find("{thickness}"); at != std::string::npos)
                file.replace(at, 11, thickness);
            // Thin texts stay as their designers drew them.
            found += file.substr(0, thickness == "900" ? file.npos : file.find('~')) + " ";
        }
        return found;
    }
    job.fail("fonts/fonts.txt: no font for the language '" + language + "'");
    return std::nullopt;
}

static bool makeFont(Job& job, const std::string& name, const std::string& languages, const Words& words,
    const std::vector<std::string>& written)
{
    // Every sign that the font must have with the letters it shows, and which signs stand side by side somewhere.
    std::map<char32_t, std::u32string> signs { { U' ', U" " } };
    std::set<std::pair<char32_t, char32_t>> neighbours;
    Sections sections = readSections(job);
    for (const auto& [line, nothing] : sections["signs"])
        for (char32_t sign : stage::toCodepoints(line))
            signs.try_emplace(sign, 1, sign);
    // English texts count for each font, whatever its languages. With an empty `written`, as for
    // prices, the font has just the space and the signs section.
    for (const std::string& language : written) {
        if (("," + languages + ",En,").find("," + language + ",") == std::string::npos)
            continue;
        auto texts = readTexts(job, language);
        if (!texts)
            return false;
        if (language == "Zh") {
            // Both kinds of Chinese show the traditional text where there is one.
            auto shown = readTexts(job, "Zht");
            // Texts that exist in Zht are dropped here, so their Zh versions add no signs. If Zht
            // cannot be read, all of them stay.
            for (auto& [table, ids] : *texts)
                std::erase_if(ids, [&](const auto& text) { return shown && (*shown)[table].contains(text.first); });
        }
        std::vector<std::u32string> joined = clusters(*texts);
        // A cluster gets a code of its own and is drawn as the string it stands for: the second
        // one is FirstCluster + 1.
        for (size_t i = 0; i < joined.size(); i++)
            signs[FirstCluster + char32_t(i)] = joined[i];
        joinClusters(*texts);
        for (const auto& [table, ids] : *texts) {
            if (!isForLabels(table))
                continue;
            for (const auto& [id, text] : ids) {
                // Starts anew for each text, so no pair spans two texts: "AVA" gives A-V and V-A.
                char32_t before = 0;
                for (char32_t sign : stage::toCodepoints(text)) {
                    // try_emplace leaves a cluster's entry alone, which has to be in the map by
                    // now; otherwise its bare code would be drawn.
                    signs.try_emplace(sign, 1, sign);
                    if (before && sign < FirstCluster && before < FirstCluster)
                        neighbours.emplace(before, sign);
                    before = sign;
                }
            }
        }
    }
    // Line feeds and word marks occur in texts but get no picture in the font.
    signs.erase(U'\n');
    signs.erase(stage::WordMark);

    // The first language of the list picks the files for all of them. at() throws without a
    // thickness, so each line under styles and prices has to set one.
    auto files = fontFiles(job, languages.substr(0, languages.find(',')), words.at("thickness"));
    if (!files)
        return false;
    BitmapFont font(job, name, words, *files);
    bool succeeded = true;
    // add() stands before && so that it runs for every sign even after a failure; the font is
    // written only if all succeeded.
    for (const auto& [sign, shown] : signs)
        succeeded = font.add(sign, shown) && succeeded;
    for (auto [left, right] : neighbours)
        font.kern(left, right);
    return succeeded && font.write();
}

void addFonts(Packer& packer)
{
    std::vector<std::string> written = writtenLanguages(packer);

    // The first file of a language, as it is: for Arabic labels, and for labels from font files, which no screen has
    // yet.
    for (std::string name : { "FontAr", "BangoPro_En" }) {
        packer.add("fonts/" + name, [=](Job& job) {
            // The last two letters of the name are the language: Ar or En.
            auto files = fontFiles(job, name.substr(name.size() - 2));
            const std::string* font = files ? job.read(files->substr(0, files->find(' '))) : nullptr;
            return font && job.write("Font/" + name + ".ttf", *font);
        });
    }
    packer.add("fonts/Font_Zht", [](Job& job) {
        // An absolute path, so the machine that packs must have this font installed there.
        const std::string* collection = job.read("/usr/share/fonts/opentype/noto/NotoSansCJK-Bold.ttc");
        constexpr unsigned Chinese = 2;
        auto font = collection ? everydayLetters(*collection, Chinese) : std::nullopt;
        return collection && (font ? job.write("Font/Font_Zht.ttf", *font) : job.fail("Font_Zht: cannot be made"));
    });

    Job reader(packer);
    Sections sections = readSections(reader);
    for (const auto& [name, look] : sections["styles"]) {
        Words words;
        // A style with faulty words is skipped, and the others still get their jobs.
        if (!Drawings(reader).addWordList(look, words))
            continue;
        for (const auto& [languages, files] : sections["languages"]) {
            // Named after the first language alone: style "Big" for "Zh,Zht" gives "Big_Zh".
            std::string font = name + "_" + languages.substr(0, languages.find(','));
            packer.add(
                "fonts/" + font, [=](Job& job) { return makeFont(job, font, languages, words, written); },
                joined(written, " ") + " " + look + languages);
        }
    }
    // A price font keeps its name without a language and uses the font files for Ru.
    for (const auto& [name, look] : sections["prices"]) {
        Words words;
        if (Drawings(reader).addWordList(look, words))
            packer.add(
                "fonts/" + name, [=, name = name](Job& job) { return makeFont(job, name, "Ru", words, {}); }, look);
    }
}

}
