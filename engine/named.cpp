#include "named.hpp"

#include <cstdlib>
#include <map>
#include <string>

namespace named {

static std::map<std::string_view, double>& all() {
    static std::map<std::string_view, double> numbers;
    return numbers;
}

bool learn(std::initializer_list<Entry> entries) {
    for (const Entry& entry : entries) all().emplace(entry.name, entry.number);
    return true;
}

std::optional<double> find(std::string_view name) {
    const std::size_t bracket = name.find('[');
    const auto found = all().find(name.substr(0, bracket));
    if (found == all().end()) return {};
    return found->second + (bracket == name.npos ? 0 : std::atoi(std::string(name.substr(bracket + 1)).c_str()));
}

}  // namespace named
