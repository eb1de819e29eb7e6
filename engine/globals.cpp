/*
 * Keeps a row for each listed variable under its name, with a closure that writes the starting
 * value back. The resets run these closures, and find() hands out the field.
 */
#include "globals.hpp"

#include <map>

namespace globals {

namespace {

struct Row {
    Field field;
    Lasts lasts;
    std::function<void()> reset;
};
// Built on first use, so lists in other source files can add rows during static initialization, in
// whatever order they run.
std::map<std::string_view, Row>& rows() {
    static std::map<std::string_view, Row> all;
    return all;
}

}  // namespace

void List::add(const Field& field, Lasts lasts, std::function<void()> reset) { rows().insert_or_assign(field.name, Row{field, lasts, std::move(reset)}); }

void reset() {
    for (auto& [name, row] : rows()) row.reset();
}

void reset_for_new_game() {
    for (auto& [name, row] : rows())
        if (row.lasts == for_a_game) row.reset();
}

void reset(std::string_view name) {
    if (const auto row = rows().find(name); row != rows().end()) row->second.reset();
}

const Field* find(std::string_view name) {
    const auto row = rows().find(name);
    return row == rows().end() ? nullptr : &row->second.field;
}

}  // namespace globals
