/*
 * Reads a table line by line into nested dictionaries. The Reader keeps state between lines: the
 * first plain line names the columns, the first indented one names a list and its columns, and
 * later lines are rows or entries of the last row. A heading sends the rows after it into a list.
 * Faults come back as text, which readTable reports with the line's place, and a single one makes
 * the whole table null.
 */
#include "tools/pack/Tables.h"

#include "stage/base/Text.h"
#include "stage/base/Values.h"
#include "tools/pack/Words.h"

#include <charconv>
#include <set>

using namespace stage;

namespace pack {

using Cells = std::vector<std::string>;

// Whole numbers are numbers; everything else stays as it is written, fractions too.
static Object* value(const std::string& cell)
{
    int number;
    auto [end, error] = std::from_chars(cell.data(), cell.data() + cell.size(), number);
    // The number must reach to the end of the cell: "12" is one, while "12.5" stops at the point
    // and stays text, as does a number too large for an int.
    if (error == std::errc() && end == cell.data() + cell.size())
        return IntValue::create(number);
    return Text::create(cell);
}

// Expects as many cells as columns, which the Reader checks before. A "-" leaves its key out, but
// in a "[]" column it gives an empty list. "Tags[]" with "a;b" becomes "Tags" with two texts;
// numbers in such lists stay text.
static Dictionary* row(const Cells& columns, const Cells& cells)
{
    auto* row = Dictionary::create();
    for (size_t i = 0; i < columns.size(); i++) {
        bool empty = cells[i] == "-";
        if (columns[i].ends_with("[]")) {
            auto* list = Array::create();
            for (const std::string& word : split(empty ? "" : cells[i], ";"))
                list->add(Text::create(word));
            row->set(columns[i].substr(0, columns[i].size() - 2), list);
        } else if (!empty)
            row->set(columns[i], value(cells[i]));
    }
    return row;
}

// "FishID" 7 is "Fish7".
static std::string keyOf(const Cells& columns, const Cells& cells)
{
    const std::string& name = columns[0];
    return (name.ends_with("ID") ? name.substr(0, name.size() - 2) : name) + cells[0];
}

namespace {

// Takes the lines of a table one after the other. Each answers what is wrong with it.
class Reader {
public:
    // An empty answer means that the line was good.
    std::string take(const std::string& line)
    {
        Cells cells = split(line, " ");
        if (cells.empty())
            return "";
        if (line[0] == '[')
            return takeHeading(split(line.substr(1, line.find(']') - 1), " "));
        bool indented = line[0] == ' ';
        Cells& names = indented ? m_entryColumns : m_columns;
        // The first line of its kind sets the columns, which stay in force across headings.
        if (names.empty())
            return indented ? takeEntryColumns(cells) : (m_columns = cells, "");
        if (cells.size() != names.size())
            return format("%zu cells for %zu columns", cells.size(), names.size());
        return indented ? takeEntry(cells) : takeRow(cells);
    }

    Ref<Dictionary> table = Dictionary::create();

private:
    // All keys of a heading get the same list: after "[Easy Hard]" a row shows up under both.
    std::string takeHeading(const Cells& keys)
    {
        m_group = Array::create();
        for (const std::string& key : keys)
            table->set(key, m_group);
        return "";
    }
    std::string takeEntryColumns(const Cells& cells)
    {
        if (!cells[0].ends_with(':'))
            return "the list that rows carry needs a name and a colon";
        m_entriesKey = cells[0].substr(0, cells[0].size() - 1);
        m_entryColumns.assign(cells.begin() + 1, cells.end());
        return "";
    }
    std::string takeRow(const Cells& cells)
    {
        auto* record = row(m_columns, cells);
        // The list is attached while still empty, and takeEntry fills it afterwards. So a row
        // without entries has an empty list.
        if (!m_entryColumns.empty())
            record->set(m_entriesKey, m_entries = Array::create());
        // Ids of entries need to differ within one row only.
        m_entryIds.clear();
        // Rows below a heading go into its list without a key, so they may repeat; only rows
        // outside are checked for duplicates.
        if (m_group)
            m_group->add(record);
        else if (std::string key = keyOf(m_columns, cells); table->get(key))
            return m_columns[0] + " " + cells[0] + " stands twice";
        else
            table->set(key, record);
        return "";
    }
    std::string takeEntry(const Cells& cells)
    {
        if (!m_entries)
            return "belongs to no row";
        if (!m_entryIds.insert(cells[0]).second)
            return m_entryColumns[0] + " " + cells[0] + " stands twice";
        m_entries->add(row(m_entryColumns, cells));
        return "";
    }

    Cells m_columns, m_entryColumns;
    std::string m_entriesKey;
    Array* m_group = nullptr; // of the last [heading]
    Array* m_entries = nullptr; // of the last row
    std::set<std::string> m_entryIds;
};

}

Ref<Dictionary> readTable(Job& job, const std::string& file)
{
    auto lines = readLines(job, file);
    if (!lines)
        return nullptr;
    Reader reader;
    bool succeeded = true;
    for (const auto& [line, where] : *lines) {
        // Cuts the line at the first '#', wherever it stands, so no cell can contain one.
        std::string fault = reader.take(line.substr(0, line.find('#')));
        if (!fault.empty())
            succeeded = job.fail(where + ": " + fault);
    }
    return succeeded ? reader.table : nullptr;
}

}
