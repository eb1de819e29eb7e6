// A story flag is a number that is kept in saves. Each flag has one name, in the header of its area:
//
//     inline constexpr Flag flag_points{1044};             global::flag[flag_points] += 10;
//     inline constexpr FlagRow flag_cafe_seats{800, 4};    global::flag[flag_cafe_seats + seat] = guest;
//
// A test fails if two names have the same number.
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
    std::array<Number, Flag::count> all{};  // by number: for saves, plays and code that loops over all flags
};

// A temporary flag lasts until the program ends. Saves don't contain it, and loading doesn't change it. All of them are in flags/temporary.hpp.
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
