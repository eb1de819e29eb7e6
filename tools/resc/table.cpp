/*
 * Reads tab-separated files into one table. The first line of each file names its columns, and
 * files with different columns or another order are merged by these names. A row stores its cells
 * in the table's order and finds them by name through its pointer to the table. duplicates uses
 * this access to compare rows.
 */
#include "table.hpp"

#include <fmt/format.h>

#include <algorithm>
#include <map>

namespace resc {

Table::Table(const path& file) { read(file); }
Table::Table(const std::vector<path>& files) {
    for (const path& file : files) read(file);
}

void Table::read(const path& file) {
    int line = 0;
    std::vector<std::size_t> places;  // of this file's columns among all
    for (const std::string& text : split(read_text(file), '\n')) {
        const std::vector<std::string> cells = split(text, '\t');
        if (++line == 1) {
            for (const std::string& column : cells) {
                // For an unknown name, find returns the end, which is the index that the new
                // column gets on the next line. If id and name are known, a file with name and
                // price has the places 1 and 2.
                places.push_back(static_cast<std::size_t>(std::ranges::find(columns, column) - columns.begin()));
                if (places.back() == columns.size()) columns.push_back(column);
            }
        } else if (!text.empty()) {
            const bool has_blanks = cells.size() == 1 && places.size() > 1 && text.find(' ') != std::string::npos;
            if (has_blanks) throw std::runtime_error(fmt::format("{}:{}: the cells must be separated by tabs, not by blanks", file.string(), line));
            Row row;
            row.line = line;
            row.table = this;
            row.cells.resize(columns.size());
            // Missing cells stay empty, and cells beyond the headings are dropped.
            for (std::size_t i = 0; i < std::min(cells.size(), places.size()); i++) row.cells[places[i]] = cells[i];
            rows.push_back(std::move(row));
        }
    }
}

const std::string& Table::Row::operator[](std::string_view column) const {
    static const std::string empty;
    const auto found = std::ranges::find(table->columns, column);
    const auto place = static_cast<std::size_t>(found - table->columns.begin());
    // Rows read before a later file added columns are shorter, so the place is checked against
    // both sizes. An unknown column gives an empty text as well.
    return place < std::min(cells.size(), table->columns.size()) ? cells[place] : empty;
}

std::vector<path> tables_in(const path& folder) {
    std::vector<path> tables;
    for (const auto& entry : std::filesystem::directory_iterator(folder))
        if (entry.path().extension() == ".tsv") tables.push_back(entry.path());
    // The order of a directory isn't fixed; sorting makes the tables come in the same order
    // everywhere.
    std::ranges::sort(tables);
    return tables;
}

// Suggests the next number after the highest; "" for a column of words.
static std::string free_number(const Table& table, std::string_view column) {
    long highest = 0;
    // strtol returns 0 for words, so they don't count. With 3 and 7, 8 is suggested.
    for (const Table::Row& row : table) highest = std::max(highest, std::strtol(row[column].c_str(), nullptr, 10));
    return highest ? fmt::format(" ({} is free)", highest + 1) : "";
}

std::vector<std::string> duplicates(const Table& table, std::string_view column) {
    std::vector<std::string> found;
    std::map<std::string, std::string> owners;
    // The first row with a value stays its owner: three equal rows give two messages, both naming
    // the first. Empty cells are never duplicates.
    for (const Table::Row& row : table)
        if (const auto [owner, is_new] = owners.emplace(row[column], row["name"]); !is_new && !row[column].empty())
            found.push_back(fmt::format("{} and {} have the same {}: {}{}", owner->second, row["name"], column, row[column], free_number(table, column)));
    return found;
}

}  // namespace resc
