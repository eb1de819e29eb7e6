// Using items and key items from the field menu.
#pragma once

#include <array>
#include <string>

struct ItemUse {
    bool used_up = false;
    int becomes = 0;                       // the item that replaces it; 0: none
    std::array<std::string, 3> remarks{};  // by places in the party
};

// Uses an item on the member global::charselect, or on the whole party. If the item has a text, the menu closes.
ItemUse scr_itemuse(int item);
void use_key_item(int key, int place);  // `place`: in the list; the sound of some depends on it
