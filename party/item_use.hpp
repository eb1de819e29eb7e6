// What happens when something is used from the field menu.
#pragma once

#include <array>
#include <string>

struct ItemUse {
    bool used_up = false;
    int becomes = 0;                       // what lies in its place now
    std::array<std::string, 3> remarks{};  // by places in the party
};

// For the member that global::charselect picks, or for everybody. When a thing talks, the menu closes for it.
ItemUse scr_itemuse(int item);
void use_key_item(int key, int place);  // the sound of some depends on where they lie
