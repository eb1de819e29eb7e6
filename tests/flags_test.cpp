// Checks that each flag number has one name, in flags/. If two parts of the game shared a number by mistake, they would overwrite each other's state.
#include <doctest/doctest.h>

#include <map>
#include <regex>

#include "tests/sources.hpp"

namespace fs = std::filesystem;

TEST_CASE("no flag has two names") {
    // Matches `flag_name{12}` and `flag_name{12, 3}`; the optional second number is the length of
    // a row of flags.
    const std::regex named(R"((flag_\w+)\{(\d+)(?:, *(\d+))?\})");
    std::map<int, std::string> owners;
    // The path is relative, so the tests must run in the folder that contains flags/.
    for (const auto& header : fs::directory_iterator("flags")) {
        // Needs a variable of its own: the iterators below point into this text and would dangle
        // if it were a temporary.
        const std::string text = text_of_file(header);
        for (std::sregex_iterator it(text.begin(), text.end(), named), end; it != end; ++it) {
            const std::string name = (*it)[1];
            if (header.path().filename() == "flag.hpp") continue;  // its examples
            // A row owns each of its numbers: `{40, 3}` takes 40, 41 and 42, so an overlap with
            // another row is found as well.
            const int first = std::stoi((*it)[2]), count = (*it)[3].matched ? std::stoi((*it)[3]) : 1;
            for (int number = first; number < first + count; number++) {
                // emplace() leaves an existing entry alone, so on a clash `owner` is still the
                // first name and the message can give both.
                const auto [owner, is_new] = owners.emplace(number, name);
                CHECK_MESSAGE(is_new, "flag ", number, " is called ", owner->second, " and ", name);
            }
        }
    }
    CHECK(owners.size() > 100);  // else the regular expression no longer matches
}

TEST_CASE("flags get their names in flags/ only") {
    // Finds a digit right after `Flag(`, `Flag{` or `Flag name{`, also with Temp before or Row
    // after the word. A name in that place doesn't match.
    const std::regex elsewhere(R"(\b(Temp)?Flag(Row)?(\(| \w+\{|\{)\d)");
    for (const auto& [name, text] : game_code())
        if (!name.starts_with("flags/")) CHECK_MESSAGE(!std::regex_search(text, elsewhere), name, " has a flag without a name: give it one in flags/");
}

// All story points are defined in flags/plot.hpp, in the story's order.
TEST_CASE("all points of the story have names in flags/plot.hpp") {
    const std::string list = text_of_file(fs::path("flags/plot.hpp"));
    const std::regex point(R"((\w+) = (\d+)[,;])");
    // Starts below zero so that the first point may be 0. Each number must be greater than the
    // last, which rules out duplicates too.
    int last = -1, points = 0;
    for (std::sregex_iterator it(list.begin(), list.end(), point), end; it != end; ++it, points++) {
        CHECK_MESSAGE(std::stoi((*it)[2]) > last, (*it)[1].str(), " isn't in the order of the numbers, or has the number of another point");
        last = std::stoi((*it)[2]);
    }
    CHECK(points > 30);  // else the regular expression no longer matches

    // The first finds a comparison, an assignment or a comma between global::plot and a digit. The
    // second stays within one statement, because it can't cross a semicolon.
    const std::regex bare(R"(global::plot *([=!<>]=?|,) *\d)"), other_list(R"(constexpr [^;]*\bplot_\w+ = \d)");
    for (const auto& [name, text] : game_code()) {
        CHECK_MESSAGE(!std::regex_search(text, bare), name, " compares the story with a bare number: use a name of flags/plot.hpp");
        CHECK_MESSAGE(!std::regex_search(text, other_list), name, " defines story points: move them to flags/plot.hpp");
    }
}

TEST_CASE("rooms and boards refer to flags and items by name") {
    // Covers both ways to write a property, `itemflag=12` in a text and the JSON form with name,
    // type and value. It needs two digits, so a single digit passes.
    const std::regex number(R"(flag(_on)?(=|","type":"\w+","value":)[0-9]{2})");
    // The second group stops at the dot: `itemtype=item itemidchest=item.hat` gives `item` twice
    // and passes, while a bare number in place of the name differs from the type and fails.
    const std::regex gift(
        R"re(itemtype(?:=|","type":"string","value":")(item|armor|weapon|key)(?: itemidchest=|"\},\{"name":"itemidchest","type":"\w+","value":"?)(\w+))re");
    int rooms = 0, gifts = 0;
    for (const auto& file : fs::directory_iterator("assets/rooms")) {
        if (file.path().extension() == ".tsv") continue;
        const std::string text = text_of_file(file.path());
        CHECK_MESSAGE(!std::regex_search(text, number), file.path().string(), " refers to a flag by number: write its name, as in `itemflag=flag.hall_chest`");
        rooms += text.find("itemflag") != text.npos;
        for (std::sregex_iterator it(text.begin(), text.end(), gift), end; it != end; ++it, gifts++)
            CHECK_MESSAGE((*it)[1] == (*it)[2], file.path().string(), " has itemtype=", (*it)[1].str(), ", so itemidchest must be ", (*it)[1].str(), ".NAME");
    }
    CHECK(rooms > 5);  // else the regular expression no longer matches
    CHECK(gifts > 5);
}

TEST_CASE("plays refer to flags by name") {
    // Only a digit straight after the bracket counts, so `flag[flag.hall_chest]` passes.
    const std::regex number(R"(flag\[[0-9])");
    for (const auto& file : fs::recursive_directory_iterator("tests/plays"))
        if (file.path().extension() == ".play")
            CHECK_MESSAGE(!std::regex_search(text_of_file(file.path()), number), file.path().string(),
                          " refers to a flag by number: write its name, as in `flag.hall_chest`");
}
