#include <doctest/doctest.h>

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <map>
#include <regex>
#include <set>
#include <sstream>
#include <string>
#include <vector>

namespace {

// Returns the folders by layer, the lowest first. A folder may only include those before it. If a lower folder needs something of a higher one, the
// higher one registers it: enemies their rows (battle/monsters.hpp), places their answers (overworld/answers/says.hpp) and rules of battle
// (battle/rules.hpp). Or it derives from a type of the lower folder.
std::vector<std::string> folders() {
    std::vector<std::string> found;
    std::ifstream list("folders.txt");  // tests run in the project's folder
    for (std::string line; std::getline(list, line);)
        if (!line.starts_with("#") && line != "debug") found.push_back(line);  // developer tools may include everything
    return found;
}
const std::vector<std::string> order = folders();

struct File {
    std::string name, text;
    std::size_t level;
};

std::size_t level_of(const std::string& file) {
    std::size_t found = order.size();
    for (std::size_t i = 0; i < order.size(); i++)
        if (file.starts_with(order[i] + "/") && (found == order.size() || order[i].size() > order[found].size())) found = i;
    return found;
}

void read_folder(const std::string& folder, std::vector<File>& files) {
    REQUIRE(std::filesystem::exists(folder));
    for (const auto& file : std::filesystem::recursive_directory_iterator(folder)) {
        const std::string name = file.path().generic_string();
        if (file.is_regular_file()) files.push_back({name, (std::ostringstream() << std::ifstream(name).rdbuf()).str(), level_of(name)});
    }
}
std::vector<File> all_files() {
    REQUIRE(!order.empty());
    std::vector<File> files;
    for (const std::string& folder : order)
        if (folder.find('/') == std::string::npos) read_folder(folder, files);  // otherwise its parent folder covers it
    return files;
}

const std::regex type_defined(R"((?:^|\n)struct (obj_\w+)\s*:)");

}  // namespace

TEST_CASE("Every folder with code is in folders.txt, or is no part of the game") {
    const std::vector<std::string> others = {"debug", "tests", "tools"};
    for (const auto& folder : std::filesystem::directory_iterator(".")) {
        const std::string name = folder.path().filename();
        if (!folder.is_directory() || name.starts_with(".") || name.starts_with("build") || std::ranges::count(others, name)) continue;
        for (const auto& file : std::filesystem::recursive_directory_iterator(folder))
            if (file.path().extension() == ".cpp" && !std::ranges::count(order, name)) FAIL_CHECK(file.path(), " isn't built: add its folder to folders.txt");
    }
}

TEST_CASE("lower folders use neither headers nor types of higher ones") {
    const std::regex named(R"((?:^|\n)struct (obj_\w+);|(?:^|\n)#include "([^"]+)\")");
    const std::vector<File> files = all_files();
    std::map<std::string, std::size_t> homes;
    for (const File& file : files)
        for (std::sregex_iterator it(file.text.begin(), file.text.end(), type_defined), end; it != end; ++it) homes[(*it)[1]] = file.level;

    for (const File& file : files)
        for (std::sregex_iterator it(file.text.begin(), file.text.end(), named), end; it != end; ++it) {
            const std::string what = (*it)[1].matched ? (*it)[1] : (*it)[2];
            const auto home = homes.find(what);
            const std::size_t there = home != homes.end() ? home->second : level_of(what);
            if (there != order.size() && there > file.level) FAIL_CHECK(file.name, " uses ", what, " of the higher folder ", order[there]);
        }
}

// `struct obj_ketle; make<obj_ketle>(0, 0);` compiles, and makes an instance that does nothing.
TEST_CASE("every declared type is defined") {
    const std::regex declared(R"((?:^|\n)struct (obj_\w+);)");
    std::vector<File> files = all_files();
    read_folder("debug", files);
    std::set<std::string> types;
    for (const File& file : files)
        for (std::sregex_iterator it(file.text.begin(), file.text.end(), type_defined), end; it != end; ++it) types.insert((*it)[1]);

    for (const File& file : files) {
        if (file.name.starts_with("enemies/old_")) continue;  // rows of enemies that this chapter doesn't have
        for (std::sregex_iterator it(file.text.begin(), file.text.end(), declared), end; it != end; ++it)
            if (!types.contains((*it)[1])) FAIL_CHECK(file.name, " declares ", (*it)[1].str(), ", which is defined nowhere");
    }
}

TEST_CASE("only core/held.cpp changes global::interact") {
    const std::regex written(R"(global::interact\s*(=[^=]|[-+]))");
    for (const File& file : all_files())
        if (file.name != "core/held.cpp" && std::regex_search(file.text, written))
            FAIL_CHECK(file.name, " changes global::interact: use the functions of core/held.hpp");
}

// A lower folder asks for a property of the room, not for its name: the room's file says `has machine_takes=dollars`,
// the code reads a Fact (engine/fact.hpp).
TEST_CASE("only the show and the folders above it refer to single rooms") {
    const std::size_t show = level_of("show/");
    for (const File& file : all_files())
        if (file.level < show && file.text.find("#include \"rooms/") != std::string::npos)
            FAIL_CHECK(file.name, " refers to a single room: use a Fact (engine/fact.hpp)");
}
