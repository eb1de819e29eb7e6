// Tables of tab-separated cells whose first line names the columns.
#pragma once

#include "files.hpp"

namespace resc {

class Table {
public:
    explicit Table(const path& file);
    explicit Table(const std::vector<path>& files);  // one after the other; each begins with its columns

    class Row {
    public:
        // Returns "" if the row or the table has no such column.
        const std::string& operator[](std::string_view column) const;
        int line = 0;

    private:
        friend Table;
        const Table* table = nullptr;
        std::vector<std::string> cells;
    };
    auto begin() const { return rows.begin(); }
    auto end() const { return rows.end(); }

    Table(const Table&) = delete;  // its rows have a pointer to it
    Table& operator=(const Table&) = delete;

private:
    void read(const path& file);
    std::vector<std::string> columns;
    std::vector<Row> rows;
};

// The tables of a folder, one for each family: assets/rooms/couch.tsv.
std::vector<path> tables_in(const path& folder);

// Returns an error message for each value that occurs twice in a column of unique values.
std::vector<std::string> duplicates(const Table&, std::string_view column);

}  // namespace resc
