// The start conditions of every play and every recording: no save files, the same random numbers, Monday at noon.
#pragma once

#include <string>

class FreshStart {
public:
    FreshStart();
    ~FreshStart();
    FreshStart(const FreshStart&) = delete;
    FreshStart& operator=(const FreshStart&) = delete;

    static void reset_random();

    // A copy of the game (copy.hpp) needs save files of its own.
    static std::string copy_files();  // copies the save files to a new folder, and returns the folder
    static void use_files(const std::string& folder);
    static void remove_files();
};
