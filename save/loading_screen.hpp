// The screen that consoles show while the next chapter's program starts.
#pragma once

#include "engine/engine.hpp"

struct obj_screen_loading : Object<obj_screen_loading> {
    int chapter = -1;  // 0: the selection of chapters; -1: nothing is shown yet
    FIELDS(chapter)

    // Unlocks the pending trophies, then calls `callback`.
    void show_loading_screen(int chapter, std::function<void(int)> callback);
    void alarm0() override;
    void draw() override;

private:
    std::function<void(int)> callback;
};
