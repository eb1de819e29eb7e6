/*
 * Holds two tables, one of plain numbers and one of places, filled by the learn functions and
 * searched by name. find() prefers a number over a place of the same name.
 */
#include "named.hpp"

#include <cstdlib>
#include <map>
#include <string>

namespace named {

using List = std::map<std::string_view, double>;

static List& numbers() {
    static List all;
    return all;
}
static List& places() {
    static List all;
    return all;
}

static bool learn(List& list, std::initializer_list<Entry> entries) {
    // emplace() keeps the first entry if a name comes twice. The keys are views, so the text of
    // the names has to outlive the tables.
    for (const Entry& entry : entries) list.emplace(entry.name, entry.number);
    return true;
}
bool learn_numbers(std::initializer_list<Entry> entries) { return learn(numbers(), entries); }
bool learn_places(std::initializer_list<Entry> entries) { return learn(places(), entries); }

std::optional<double> find_number(std::string_view name) {
    const auto found = numbers().find(name);
    return found == numbers().end() ? std::nullopt : std::optional(found->second);
}

std::optional<double> find_place(std::string_view name) {
    const std::size_t bracket = name.find('[');
    const auto found = places().find(name.substr(0, bracket));
    if (found == places().end()) return {};
    // If `flag.encounters` is 40, `flag.encounters[2]` gives 42: atoi stops at the closing
    // bracket.
    return found->second + (bracket == name.npos ? 0 : std::atoi(std::string(name.substr(bracket + 1)).c_str()));
}

std::optional<double> find(std::string_view name) {
    const std::optional<double> number = find_number(name);
    return number ? number : find_place(name);
}

}  // namespace named
