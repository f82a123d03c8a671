/*
 * Looks up texts by id in tables that are loaded on first use and reduced to one language. Both
 * public lookups go through find() under the same lock, and find() loads a table that is not there
 * yet. Dropping the cache replaces the whole set of tables, so the next lookup loads its table in
 * the language then in force.
 */
#include "framework/core/QVLocalizedString.h"

#include "framework/core/QVLanguageHelper.h"
#include "framework/core/QVLocalizedFile.h"
#include "stage/files/Files.h"
#include "stage/files/PropertyList.h"

using namespace stage;

namespace quorvane {

QVLocalizedString* QVLocalizedString::sharedInstance()
{
    static auto* instance = new QVLocalizedString;
    return instance;
}

Text* QVLocalizedString::getLocalizedString(std::string_view textId, std::string_view file)
{
    std::lock_guard guard(m_lock);
    auto* text = find(textId, file);
    if (!text)
        Files::shared().missing("text " + std::string(textId));
    return text ? text : Text::create();
}

std::string QVLocalizedString::getLocalizedStringThreadSafe(std::string_view textId, std::string_view file)
{
    std::lock_guard guard(m_lock);
    auto* text = find(textId, file);
    // Copied while the lock is held, since another thread may drop the tables right after.
    return text ? text->str() : std::string();
}

// The caller must hold m_lock. A table that failed to load is not remembered, so the next request
// tries the file again.
Text* QVLocalizedString::find(std::string_view textId, std::string_view file)
{
    auto* table = m_tables->get<Dictionary>(file);
    if (!table)
        table = loadLocalziedStringFile(file);
    return table ? table->get<Text>(textId) : nullptr;
}

// May run on another thread: nothing here goes into the pool.
Dictionary* QVLocalizedString::loadLocalziedStringFile(std::string_view file)
{
    auto entries = loadPropertyList(file);
    if (!entries)
        return nullptr;
    auto codes = QVLanguageHelper::codes(QVLanguageHelper::getCurrentLanguage());
    auto table = Ref<Dictionary>::adopt(new Dictionary);
    for (const auto& entry : *entries) {
        auto* languages = as<Dictionary>(entry.value.get());
        Text* text = nullptr;
        for (size_t i = 0; languages && !text && i < codes.size(); ++i)
            text = languages->get<Text>(codes[i]);
        table->set(entry.text, text);
    }
    // From here on m_tables keeps the table alive, as the local reference ends with this method.
    m_tables->set(file, table);
    return table;
}

void QVLocalizedString::releaseCacheData()
{
    std::lock_guard guard(m_lock);
    // Whoever has just asked for a text may still be reading it.
    keepForFrame(m_tables.get());
    m_tables = Ref<Dictionary>::adopt(new Dictionary);
}

std::string QVLocalizedString::getLocalizedFntName(std::string_view fontBase)
{
    // Fonts go by the file suffixes, not by the language codes: Russian gives _ru, a language
    // without a suffix _en.
    auto suffix = QVLocalizedFile::sharedInstance()->getSuffix(QVLanguageHelper::getCurrentLanguage());
    return std::string(fontBase) + (suffix.empty() ? "_en" : suffix) + ".fnt";
}

}
