/*
 * Reads the texts of all languages and writes one property list for each English table except the
 * one for pictures. Everything is read and checked before the first file is written: an id must
 * exist in English and have the same placeholders there, while a text that a language lacks brings
 * only a warning. Apart from this, textOf fetches a single text for a picture and falls back to
 * English.
 */
#include "tools/pack/Texts.h"

#include "stage/base/Text.h"
#include "stage/fonts/LineBreaks.h"
#include "tools/pack/Words.h"
#include "tools/pack/fonts/Clusters.h"

#include <cstdio>

namespace pack {

static const std::string Reference = "En";
// In English and Chinese only.
static const std::string DevelopersTexts = "TestText";

// Quotes around a text keep blanks at its ends, which reading would otherwise drop; one pair is
// taken off. The two characters "\n" become a line break and '|' becomes the word mark.
static std::string unescaped(std::string text)
{
    if (text.size() > 1 && text.front() == '"' && text.back() == '"')
        text = text.substr(1, text.size() - 2);
    for (size_t at = 0; (at = text.find("\\n", at)) != std::string::npos;)
        text.replace(at, 2, "\n");
    std::string wordMark;
    stage::appendUtf8(wordMark, stage::WordMark);
    // The search goes on at the place just replaced, so the word mark must not contain '|' itself.
    for (size_t at = 0; (at = text.find('|', at)) != std::string::npos;)
        text.replace(at, 1, wordMark);
    return text;
}

std::vector<std::string> writtenLanguages(const Packer& packer)
{
    std::vector<std::string> languages;
    for (const std::string& file : packer.list("texts", ".txt"))
        languages.push_back(std::filesystem::path(file).stem());
    return languages;
}

static std::optional<Texts> readTextsOf(Job& job, const std::string& file)
{
    auto lines = readLines(job, file);
    if (!lines)
        return std::nullopt;
    Texts texts;
    std::map<std::string, std::string>* table = nullptr;
    bool succeeded = true;
    for (const auto& [line, where] : *lines) {
        // Looks for " =" without a blank after it, because readLines strips the end of the line:
        // "Title =" is a valid line with an empty text.
        size_t equals = line.find(" =");
        // A heading that comes again goes on with the same table, so duplicates are found across
        // both places.
        if (line.front() == '[' && line.back() == ']')
            table = &texts[line.substr(1, line.size() - 2)];
        else if (!table || equals == std::string::npos)
            succeeded = job.fail(where + ": not 'id = text'");
        else if (size_t start = line.find_first_not_of(" =", equals); //
                 !table->emplace(line.substr(0, equals), start < line.size() ? unescaped(line.substr(start)) : "")
                      .second)
            succeeded = job.fail(where + ": '" + line.substr(0, equals) + "' stands twice");
    }
    return succeeded ? std::optional(texts) : std::nullopt;
}

std::optional<Texts> readTexts(Job& job, const std::string& language)
{
    return readTextsOf(job, "texts/" + language + ".txt");
}

std::optional<std::string> textOf(Job& job, const std::string& id, const std::string& language)
{
    for (const std::string& code : { language, Reference }) {
        auto texts = readTextsOf(job, "texts/" + code + ".txt#" + id);
        // A file that cannot be read ends the search; only a missing id leads on to English.
        if (!texts)
            return std::nullopt;
        if (auto found = (*texts)[PictureTexts].find(id); found != (*texts)[PictureTexts].end())
            return found->second;
    }
    job.fail("texts/En.txt: no '" + id + "' in [" + PictureTexts + "]");
    return std::nullopt;
}

// "%d of %s" gives "%d%s". The game fills texts through these: another order would read the wrong memory.
static std::string placeholders(const std::string& text)
{
    std::string found;
    for (size_t at = 0; (at = text.find('%', at)) != std::string::npos;) {
        // Skips width and precision, so "%5.2f" is taken whole. In "50% off" the piece is "% ",
        // which is no placeholder and is dropped. "%%" is taken as one piece, or else its second
        // sign would begin another.
        size_t end = text.find_first_not_of("0123456789.", at + 1);
        std::string one = text.substr(at, end == std::string::npos ? end : end - at + 1);
        if (one == "%d" || one == "%s" || one == "%%" || one.size() > 2)
            found += one;
        at += one.size();
    }
    return found;
}

static std::string escaped(const std::string& text)
{
    std::string out;
    for (char c : text)
        out += c == '&' ? "&amp;" : c == '<' ? "&lt;" : c == '>' ? "&gt;" : std::string(1, c);
    return out;
}

static bool makeTexts(Job& job, const std::vector<std::string>& languages)
{
    // English is read on its own as the measure for all languages; the texts that get written come
    // from `all`.
    auto english = readTexts(job, Reference);
    bool succeeded = bool(english);
    std::map<std::string, Texts> all;
    for (const std::string& language : languages) {
        auto texts = readTexts(job, language);
        if (!texts || !english) {
            succeeded = false;
            continue;
        }
        size_t lacking = 0;
        for (const auto& [table, ids] : *english)
            for (const auto& [id, text] : ids)
                lacking += table != DevelopersTexts && !(*texts)[table].contains(id);
        if (lacking)
            std::fprintf(stderr, "pack: texts/%s.txt lacks %zu texts; English stands in\n", language.c_str(), lacking);
        for (const auto& [table, ids] : *texts) {
            for (const auto& [id, text] : ids) {
                // A table that English lacks comes into being empty here, so its ids are reported
                // one by one.
                auto& wanted = (*english)[table];
                if (!wanted.contains(id))
                    succeeded = job.fail("texts/" + language + ".txt: English has no '" + id + "' in [" + table + "]");
                else if (placeholders(text) != placeholders(wanted[id]))
                    succeeded = job.fail("texts/" + language + ".txt: '" + id + "' must have '"
                        + placeholders(wanted[id]) + "' in this order");
            }
        }
        // Comes after the comparison, which thus sees the texts as they were read.
        joinClusters(*texts);
        all[language] = std::move(*texts);
    }
    if (!succeeded)
        return false;

    // English decides which tables and ids are written.
    for (const auto& [table, ids] : *english) {
        if (table == PictureTexts)
            continue;
        std::string out;
        for (const auto& [id, text] : ids) {
            out += "<key>" + escaped(id) + "</key><dict>";
            // A language without the text gets no key in the entry.
            for (auto& [language, texts] : all)
                if (auto found = texts[table].find(id); found != texts[table].end())
                    out += "<key>" + language + "</key><string>" + escaped(found->second) + "</string>";
            out += "</dict>\n";
        }
        if (!job.write("Text/" + table + ".plist", propertyList(out)))
            return false;
    }
    return true;
}

void addTexts(Packer& packer)
{
    std::vector<std::string> languages = writtenLanguages(packer);
    // The list of languages goes along with the job, so it differs once a language is added or
    // removed.
    packer.add(
        "texts", [=](Job& job) { return makeTexts(job, languages); }, joined(languages, " "));
}

}
