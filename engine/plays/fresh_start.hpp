// How every play begins, and every session that is written down as one: without saved files, with the same luck, on a Monday at noon.
#pragma once

#include <string>

class FreshStart {
public:
    FreshStart();
    ~FreshStart();
    FreshStart(const FreshStart&) = delete;
    FreshStart& operator=(const FreshStart&) = delete;

    static void same_luck();

    // What it has saved, for a copy of the game that goes on with files of its own.
    static std::string copy_files();  // the folder
    static void use_files(const std::string& folder);
    static void remove_files();
};
