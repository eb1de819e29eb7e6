// Tables of tab-separated cells whose first line names the columns.
#pragma once

#include "files.hpp"

namespace resc {

class Table {
public:
    explicit Table(const path& file);

    class Row {
    public:
        // An empty text when the row or the table has no such column.
        const std::string& operator[](std::string_view column) const;
        int line = 0;

    private:
        friend Table;
        const Table* table = nullptr;
        std::vector<std::string> cells;
    };
    auto begin() const { return rows.begin(); }
    auto end() const { return rows.end(); }

    Table(const Table&) = delete;  // its rows know where it is
    Table& operator=(const Table&) = delete;

private:
    std::vector<std::string> columns;
    std::vector<Row> rows;
};

}  // namespace resc
