// Where all instances of a type stand, frame by frame, and a file that keeps it.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "../object.hpp"

class Trace {
public:
    explicit Trace(std::string_view type);  // its children, too
    void add();                             // this frame
    void keep(const std::string& file) const;
    void compare(const std::string& file) const;  // throws std::runtime_error that names the first frame that differs

private:
    const Type& type;
    std::vector<std::string> frames;  // "301,220 96,14", oldest instance first
};
