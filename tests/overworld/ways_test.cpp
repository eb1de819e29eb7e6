// Checks that all drawn rooms can be reached, through a door or in a scene.
#include <doctest/doctest.h>

#include <filesystem>
#include <fstream>
#include <regex>
#include <set>
#include <string>
#include <vector>

#include "overworld/doors/doors.hpp"
#include "tests/game.hpp"
#include "tests/sources.hpp"

namespace {

// Rooms that can't be reached yet, with the reason. The README names the town and the castle.
const std::set<std::string> families_aside = {"castle", "field", "menus", "tests", "town"};
const std::set<std::string> rooms_aside = {"room_board_3",      // the README names it, too
                                           "room_dw_ch3_man"};  // a ticket leads there, out of a battle

bool is_drawn(const std::string& room) {  // grey rooms lead nowhere yet
    const std::string file = "assets/rooms/" + room;
    return std::filesystem::exists(file + ".tmj") || std::filesystem::exists(file + ".board");
}

std::set<std::string> rooms_of(const std::string& family) {
    std::set<std::string> found;
    std::ifstream table("assets/rooms/" + family + ".tsv");  // tests run in the project's folder
    REQUIRE(table);
    for (std::string line; std::getline(table, line);) found.insert(line.substr(0, line.find('\t')));
    return found;
}

// Returns the rooms that the code names, except in comparisons and in lists of answers: scenes lead there.
std::set<std::string> named_by_scenes() {
    const std::regex name(R"((== |!= )?\b(room_\w+))"), answers(R"(\b(Says|NpcPictures) \w+\{|^\s*\{+room_\w+, *")");
    std::set<std::string> found;
    for (const auto& [file, text] : game_code()) {
        if (!file.ends_with(".cpp") || file.starts_with("debug/")) continue;
        std::istringstream lines(text);
        for (std::string line; std::getline(lines, line);) {
            if (line.find("room_") == std::string::npos || std::regex_search(line, answers)) continue;
            for (std::sregex_iterator it(line.begin(), line.end(), name), end; it != end; ++it)
                if (!(*it)[1].matched) found.insert((*it)[2]);
        }
    }
    return found;
}

}  // namespace

TEST_CASE("every drawn room of this chapter can be reached") {
    const Game game;
    std::set<std::string> reached = named_by_scenes();
    std::vector<std::string> next(reached.begin(), reached.end());
    while (!next.empty()) {
        const Room room = world::room_named(next.back());
        next.pop_back();
        if (!room) continue;
        game.begin();
        world::go_to(room);
        world::run_frame();
        for (const obj_doorparent& door : each<obj_doorparent>())
            if (const std::string there = world::room_name(door.target()); reached.insert(there).second) next.push_back(there);
    }
    std::set<std::string> aside = rooms_aside;
    for (const std::string& family : families_aside) aside.merge(rooms_of(family));
    for (const Room room : world::rooms())
        if (const std::string name = world::room_name(room); is_drawn(name) && !aside.contains(name))
            CHECK_MESSAGE(reached.contains(name), "no door and no scene leads into ", name);
}
