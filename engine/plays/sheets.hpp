// Saves what is seen as sheets of small pictures, each with the number of its frame: a scene can be looked at like a film.
#pragma once

#include "../draw/png.hpp"

class Sheets {
public:
    explicit Sheets(std::string path = "") : path(std::move(path)) {}
    ~Sheets() { save(); }
    void add(const Image& seen, long frame);  // unless nearly nothing has changed

private:
    void save();

    std::string path;  // of the files, without number and ending
    Image last, sheet;
    int pictures = 0, saved = 0;
};
