// A checksum of the room, and of the sprites and positions of all visible instances. Two runs with the same events have the same one in the same frame.
#pragma once

#include <cstdint>
#include <fstream>
#include <string>

std::uint32_t sum_of_all_seen();

// Writes the checksum and the room to a file every few frames. Compared with the file of an earlier build, it shows
// where a change of the code changed the game.
class Sums {
public:
    explicit Sums(const std::string& file) : out(file) {}
    void add();

private:
    std::ofstream out;
};
