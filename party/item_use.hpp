// Using items and key items from the field menu.
#pragma once

#include <array>
#include <string>

struct ItemUse {
    bool used_up = false;
    int becomes = 0;                       // the item that replaces it; 0: none
    std::array<std::string, 3> remarks{};  // by party slot
};

// Uses an item on the member global::charselect, or on the whole party. If that opens a text box, the menu closes.
ItemUse scr_itemuse(int item);
void use_key_item(int key, int place);  // `place`: position in the list, which sets the pitch of Dizura's sound
