#include "table.hpp"

#include <algorithm>

namespace resc {

Table::Table(const path& file) {
    int line = 0;
    for (const std::string& text : split(read_text(file), '\n')) {
        if (++line == 1) {
            columns = split(text, '\t');
        } else if (!text.empty()) {
            Row row;
            row.line = line;
            row.table = this;
            row.cells = split(text, '\t');
            rows.push_back(std::move(row));
        }
    }
}

const std::string& Table::Row::operator[](std::string_view column) const {
    static const std::string empty;
    const auto found = std::ranges::find(table->columns, column);
    const auto place = static_cast<std::size_t>(found - table->columns.begin());
    return place < std::min(cells.size(), table->columns.size()) ? cells[place] : empty;
}

}  // namespace resc
