// Records the positions of all instances of a type, frame by frame, and compares them with a file.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "../object.hpp"

class Trace {
public:
    explicit Trace(std::string_view type);  // includes its child types
    void add();                             // records this frame
    void keep(const std::string& file) const;
    void compare(const std::string& file) const;  // throws std::runtime_error that names the first frame that differs

private:
    const Type& type;
    std::vector<std::string> frames;  // "301,220 96,14", oldest instance first
};
