// A story flag is a number that the game remembers, and saves. Each has one name, in the header of its area:
//
//     inline constexpr Flag flag_points{1044};             global::flag[flag_points] += 10;
//     inline constexpr FlagRow flag_cafe_seats{800, 4};    global::flag[flag_cafe_seats + seat] = guest;
//
// Two names for one number are refused by a test.
#pragma once

#include <array>
#include <stdexcept>

#include "engine/types.hpp"

struct Flag {
    static constexpr int count = 9999;
    int number;
    constexpr explicit Flag(int number) : number(number) {
        if (number < 0 || number >= count) throw std::out_of_range("no flag has this number");
    }
};

struct FlagRow {
    int first, count;
    constexpr FlagRow(int first, int count) : first(Flag(first).number), count(Flag(first + count - 1).number + 1 - first) {}
    constexpr Flag operator+(int i) const {
        if (i < 0 || i >= count) throw std::out_of_range("a flag beyond its row");
        return Flag(first + i);
    }
};

class Flags {
public:
    Number& operator[](Flag flag) { return all[static_cast<std::size_t>(flag.number)]; }
    std::array<Number, Flag::count> all{};  // by number: for saves, plays and what goes through all of them
};

// The same for what lasts only as long as the program runs: no file keeps it, no load takes it back. flags/temporary.hpp has all of them.
struct TempFlag {
    static constexpr int count = 100;
    int number;
    constexpr explicit TempFlag(int number) : number(number) {
        if (number < 0 || number >= count) throw std::out_of_range("no temporary flag has this number");
    }
    constexpr TempFlag operator+(int i) const { return TempFlag(number + i); }
};

class TempFlags {
public:
    Number& operator[](TempFlag flag) { return all[static_cast<std::size_t>(flag.number)]; }
    std::array<Number, TempFlag::count> all{};
};
