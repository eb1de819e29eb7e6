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

private:
    std::string folder;  // of its own, for what it saves
};
