// Writes down what the player sees and hears, and reports what goes wrong from one frame to the next.
#include <fstream>

#include "tests/pilots/pilots.hpp"
#include "tests/watcher/rules.hpp"

namespace {

constexpr char list_of_meant[] = "tests/plays/stories/meant.txt";

// Returns the beginnings of the faults that are meant: "room_dw_snow_zone darud leaps".
std::vector<std::string> read_meant() {
    std::ifstream file(list_of_meant);
    if (!file) throw std::runtime_error(fmt::format("can't read {}: run this program from the project's folder", list_of_meant));
    std::vector<std::string> meant;
    for (std::string line; std::getline(file, line);)
        if (!line.empty() && line[0] != '#') meant.push_back(line.substr(0, line.find(':')));
    return meant;
}

}  // namespace

std::vector<std::string> watch(std::ostream& log) {
    static const std::vector<std::string> meant = read_meant();
    static Sight before;
    static AllRules rules;
    Sight now = sight_now();
    for (const std::string& line : changes(before, now)) log << line << '\n';
    std::vector<std::string> faults;
    for (const std::string& fault : rules.check(before, now)) {
        const std::string where = now.room + " " + fault;
        if (std::ranges::none_of(meant, [&](const std::string& it) { return where.starts_with(it); })) faults.push_back(where);
    }
    before = std::move(now);
    return faults;
}
