#include "globals.hpp"

#include <map>

namespace globals {

namespace {

struct Row {
    Field field;
    std::function<void()> reset;
};
std::map<std::string_view, Row>& rows() {
    static std::map<std::string_view, Row> all;
    return all;
}

}  // namespace

void List::add(const Field& field, std::function<void()> reset) { rows().insert_or_assign(field.name, Row{field, std::move(reset)}); }

void reset() {
    for (auto& [name, row] : rows()) row.reset();
}

void reset(std::string_view name) {
    if (const auto row = rows().find(name); row != rows().end()) row->second.reset();
}

const Field* find(std::string_view name) {
    const auto row = rows().find(name);
    return row == rows().end() ? nullptr : &row->second.field;
}

std::vector<std::pair<std::string, Value>> snapshot() {
    std::vector<std::pair<std::string, Value>> values;
    for (const auto& [name, row] : rows())
        for (std::size_t i = 0; i < row.field.count; i++)
            values.emplace_back(row.field.count == 1 ? std::string(name) : std::string(name) + "[" + std::to_string(i) + "]", row.field.read(i));
    return values;
}

}  // namespace globals
